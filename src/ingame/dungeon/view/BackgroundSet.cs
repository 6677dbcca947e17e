namespace Teka;

enum EBackgroundType
{
    None = 0,
    NormalBackground = 1,
    BattleBackground = 2,
    BossBackground = 3,
    ShopBackground = 4,
}

/// <summary>
/// The backdrops of a dungeon's encounters. It holds the paths of the pictures, since they are large and only one is seen at a time.
/// The choice is saved with the encounter, so that a continued run shows the same one.
/// </summary>
class BackgroundSet : Sheet
{
    public const string Directory = "ScriptableObjects/BackgroundSets/";
    public const string DefaultName = "BackgroundSet_Default";

    static BackgroundSet? defaultSet;
    static EncounterBackgroundData? currentBackgroundData;

    static BackgroundSet() => RunScope.OnReset(() =>
    {
        Unload();
        currentBackgroundData = null;
    });

    [Authored] public List<string> NormalBackgrounds { get; set; } = [];
    [Authored] public List<string> BattleBackrounds { get; set; } = [];
    [Authored] public List<string> BossBackgrounds { get; set; } = [];
    [Authored] public List<string> ShopBackgrounds { get; set; } = [];

    /// <summary>What lies behind the floor's book and before it.</summary>
    [Authored] public Sprite? MapBackground { get; set; }
    [Authored] public Sprite? MapLight { get; set; }
    /// <summary>The folds of the book, laid in turns, and what stands along their far edge.</summary>
    [Authored] public List<Template> MapFolds { get; set; } = [];
    [Authored] public Template? MapEdge { get; set; }

    /// <summary>The layers of the place where its fights are played. They are made ready while the first map opens.</summary>
    [Authored] public Template? Scenery { get; set; }

    public static BackgroundSet? DefaultSet => defaultSet ??= ABResourceLoadFactory.Load<BackgroundSet>(Directory + DefaultName);

    public static void Unload() => defaultSet = null;

    /// <summary>The record of the last picture that was picked or restored.</summary>
    public static EncounterBackgroundData? ToSaveData() => currentBackgroundData;

    public Sprite? GetRandom(EBackgroundType kind)
    {
        List<string> paths = Of(kind);
        string? pick = Chance.Looks.Pick(paths);
        currentBackgroundData = new()
        {
            BackgroundType = UtilEnum.NameOf(kind),
            Name = pick == null ? "" : ABUtils.GetFileName(pick),
            Index = pick == null ? -1 : paths.IndexOf(pick),
        };
        return ABResourceLoadFactory.Load<Sprite>(pick);
    }

    /// <summary>The picture at the place that was saved, or the one of that name where the set has become shorter since.</summary>
    public Sprite? Load(EncounterBackgroundData? record)
    {
        if (!UtilEnum.TryParse(record?.BackgroundType, out EBackgroundType kind) || Of(kind) is not { Count: > 0 } paths)
            return null;
        currentBackgroundData = record;
        return ABResourceLoadFactory.Load<Sprite>(paths.IsValidIndex(record!.Index) ? paths[record.Index] : paths.Find(path => ABUtils.GetFileName(path) == record.Name));
    }

    List<string> Of(EBackgroundType kind) => kind switch
    {
        EBackgroundType.NormalBackground => NormalBackgrounds,
        EBackgroundType.BattleBackground => BattleBackrounds,
        EBackgroundType.BossBackground => BossBackgrounds,
        EBackgroundType.ShopBackground => ShopBackgrounds,
        _ => [],
    };
}
