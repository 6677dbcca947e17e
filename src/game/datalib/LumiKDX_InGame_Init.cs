namespace LumiKDX;

/// <summary>Makes the data library ready. To be called once, before the first scene is loaded.</summary>
public static class LumiKDX_InGame_Init
{
    /// <summary>Tables are assets that load as their bytes, for <see cref="LKDX.FromKDX"/>.</summary>
    public static void RegisterLumiKDX() => Assets.Register(".table", file => File.ReadAllBytes(file.Path));
}
