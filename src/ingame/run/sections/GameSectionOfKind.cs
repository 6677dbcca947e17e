using System.Reflection;

namespace Teka.GameCycle;

/// <summary>The sections of one kind: which one is current, and all that were.</summary>
abstract class GameSection<T> : GameSection, IGameSection<T> where T : GameSection
{
    protected GameSection(GameSectionModel? model = null, GameSectionView? view = null, LogBook? log = null) : base(model, view, log) { }

    protected static SectionRecord<T> Record { get; } = new((local, section) => local.IsLocal<T>(section));

    static LogBook? CurrentLog => Record.Current?.GetLog();

    public static T? GetCurrent() => Record.Current;

    /// <summary>The live history, or a new list of the sections that are local to the given one.</summary>
    public static List<T> GetHistory(T? local = null) => Record.Get(local);

    public static int GetCount(T? local = null) => GetHistory(local).Count;

    public static T? GetAt(int index, T? local = null) => Record.At(index, local);

    public static U? GetAt<U>(int index) where U : class => Record.At<U>(index);

    /// <summary>0 is the last one, 1 the one before it.</summary>
    public static T? GetPrevious(int count, T? local = null) => Record.Previous(count, local);

    public static U? GetPrevious<U>(int index) where U : class => Record.Previous<U>(index);

    /// <summary>0 is the current one; below 0 counts back, above 0 from the start.</summary>
    public static T? Find<U>(int index, T? local = null) where U : class, T => Record.Find<U>(index, local);

    /// <summary>There is no current section afterwards.</summary>
    public static void ClearHistory() => Record.Clear();

    /// <summary>Makes the section that was saved and lets it go on. It makes itself current. What goes wrong there reaches whoever loads the run.</summary>
    public static IEnumerator<Wait> Load<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave == null)
            yield break;
        ConstructorInfo? constructor = typeof(T).GetConstructor([typeof(U)]);
        if (constructor?.Invoke([sectionSave]) is T section)
            yield return Wait.For(section.Continue(gameSave, sectionSave));
        else
            Log.Error($"no {typeof(T).Name} can be made from a {typeof(U).Name}");
    }

    public static List<U> GetPickupLog<U>(EntityMatch? match = null) where U : class, IPickable => CurrentLog?.GetPickedUp<U>(match) ?? [];

    public static List<Card> GetCardLog(ECardHistory history, CardMatch? match = null) => CurrentLog?.GetCards(history, match) ?? [];

    public static int GetDamageLog(EDamageHistory history) => CurrentLog?.GetDamage(history) ?? 0;

    public static List<Potion> GetPotionLog(PotionMatch? match = null) => CurrentLog?.GetPlayedPotions(match) ?? [];

    public static int GetKillCount(ECharacterCategory category) => CurrentLog?.CountKills(category) ?? 0;

    public static int GetKillCount(AiCharacterMatch? killMatch) => CurrentLog?.CountKills(killMatch) ?? 0;

    public static int GetEventCount<U>() where U : BaseEvent => CurrentLog?.Count<U>() ?? 0;

    public virtual bool IsLocal(T? section) => IsLocal<T>(section);

    public virtual T? Clone() => NewClone() as T;

    public override int GetTotalCount() => GetCount();

    public override void SetAsCurrent()
    {
        CurrentSection = this;
        Record.Current = this as T;
        if (this is T section && (Record.History.Count == 0 || Record.History[^1] != section))
            Record.History.Add(section);
        GetLog().StartTracking();
    }

    public override IEnumerator<Wait> ResolveStart()
    {
        GameView.Instance?.SetRaycastBlockerForDungeonMap(false);
        SetAsCurrent();
        yield return Wait.For(GameTick.RunCoroutine(Start()));
    }

    public override IEnumerator<Wait> ResolveEnd()
    {
        yield return Wait.For(GameTick.RunCoroutine(End()));
        GetLog().StopTracking();
    }
}
