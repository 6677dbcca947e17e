namespace Teka.GameCycle;

/// <summary>The sections of one kind: which one is current, and all that were.</summary>
abstract class GameSection<T> : GameSection, IGameSection<T> where T : GameSection
{
    protected GameSection(GameSectionModel? model = null, GameSectionView? view = null, LogBook? log = null) : base(model, view, log) { }

    public static T? GetCurrent() => null;

    /// <summary>The live history, or a new list of the sections that are local to the given one.</summary>
    public static List<T> GetHistory(T? local = null) => [];

    public static int GetCount(T? local = null) => GetHistory(local).Count;

    public static T? GetAt(int index, T? local = null) => null;

    public static U? GetAt<U>(int index) where U : class => null;

    /// <summary>0 is the last one, 1 the one before it.</summary>
    public static T? GetPrevious(int count, T? local = null) => null;

    public static U? GetPrevious<U>(int index) where U : class => null;

    /// <summary>0 is the current one; below 0 counts back, above 0 from the start.</summary>
    public static T? Find<U>(int index, T? local = null) where U : T => null;

    public static void ClearHistory() { }

    /// <summary>Makes the section that was saved and lets it go on.</summary>
    public static IEnumerator<Wait> Load<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }

    public static List<U> GetPickupLog<U>(EntityMatch? match = null) where U : class, IPickable => [];

    public static List<Card> GetCardLog(ECardHistory history, CardMatch? match = null) => [];

    public static int GetDamageLog(EDamageHistory history) => 0;

    public static List<Potion> GetPotionLog(PotionMatch? match = null) => [];

    public static int GetKillCount(ECharacterCategory category) => 0;

    public static int GetKillCount(AiCharacterMatch? killMatch) => 0;

    public static int GetEventCount<U>() where U : BaseEvent => 0;

    public virtual bool IsLocal(T? section) => IsLocal<T>(section);

    public virtual T? Clone() => null;

    public override int GetTotalCount() => GetCount();

    public override void SetAsCurrent() { }

    public override IEnumerator<Wait> ResolveStart() { yield break; }

    public override IEnumerator<Wait> ResolveEnd() { yield break; }
}
