namespace Teka;

enum EBackgroundType
{
    None = 0,
    NormalBackground = 1,
    BattleBackground = 2,
    BossBackground = 3,
    ShopBackground = 4,
}

/// <summary>The backdrops of a dungeon's encounters.</summary>
class BackgroundSet : Sheet
{
    public const string Directory = "ScriptableObjects/BackgroundSets/";
    public const string DefaultName = "BackgroundSet_Default";

    public static BackgroundSet? DefaultSet => null;

    public static void Unload() { }

    public Sprite? GetRandom(EBackgroundType kind) => null;

    public Sprite? Load(EncounterBackgroundData? record) => null;

    /// <summary>The record of the last picture that was picked or restored.</summary>
    public static EncounterBackgroundData? ToSaveData() => null;
}
