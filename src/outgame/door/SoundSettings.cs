namespace Teka;

/// <summary>How loud the player wants it, from 0 to 10.</summary>
static class SoundSettings
{
    public const int Loudest = 10;
    const int usual = 8;

    public static int BGM { get => Get(nameof(BGM)); set => Set(nameof(BGM), value); }
    public static int SE { get => Get(nameof(SE)); set => Set(nameof(SE), value); }
    public static int Voice { get => Get(nameof(Voice)); set => Set(nameof(Voice), value); }

    /// <summary>What a source is to be set to.</summary>
    public static float Share(int loudness) => (float)loudness / Loudest;

    static int Get(string key) => Math.Clamp(Preferences.GetInt($"Volume{key}", usual), 0, Loudest);

    static void Set(string key, int value)
    {
        Preferences.Set($"Volume{key}", value);
        InGame.InitializeGameSettings();
    }
}
