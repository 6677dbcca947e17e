using System.Runtime.CompilerServices;

namespace LumiKDX;

/// <summary>Makes the data library ready.</summary>
public static class LumiKDX_InGame_Init
{
#pragma warning disable CA2255 // whoever plays, tests or measures the game needs its tables and would otherwise have to remember this
    /// <summary>Tables are assets that load as their bytes. Runs by itself, before anything else of the game does.</summary>
    [ModuleInitializer]
    public static void RegisterLumiKDX() => Assets.Register(TableAssets.Extension, file => File.ReadAllBytes(file.Path));
#pragma warning restore CA2255
}
