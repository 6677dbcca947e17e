/*
 * Runs the treasure encounter, from the closed chest through its opening to leaving. Opening rolls
 * a rarity for each relic, shows the relic in the view and listens for its being taken; once
 * nothing obtainable is left, the encounter leaves by itself. The contents and the open flag are
 * static and shared by whichever chest is current, so Start, End and a run reset clear them. A
 * continued run refills the chest from its save instead of rolling again.
 */
namespace Teka.Encounters;

class TreasureModel() : EncounterModel("Treasure", "Treasure");

/// <summary>A chest with a talisman, or with more where an effect says so.</summary>
class Treasure : Encounter<Treasure, TreasureModel, TreasureView>
{
    /// <summary>What never lies in a chest is missing.</summary>
    static readonly (ERarity Rarity, int Weight)[] rarities = [(ERarity.Common, 50), (ERarity.Rare, 30), (ERarity.SuperRare, 20)];

    /// <summary>What lies in the open chest.</summary>
    static readonly List<Relic> shown = [];

    static Treasure() => RunScope.OnReset(() =>
    {
        ForgetContents();
        TreasureCount.ClearModifiers(EEffectAffinity.All);
    });

    public Treasure() : this(new TreasureModel()) { }

    public Treasure(IDungeonCell? cell) : base(new TreasureModel(), cell) { }

    /// <summary>
    /// The save is not read here; Continue puts the contents back.
    /// </summary>
    public Treasure(TreasureSave? treasureSave) : this(Floor.CurrentCell) { }

    public Treasure(TreasureModel? model) : base(model, null) { }

    public static bool IsOpen { get; private set; }
    /// <summary>
    /// A live look at the list, so it shrinks as relics are taken.
    /// </summary>
    public static IReadOnlyList<Relic> Items => shown;
    /// <summary>The last talisman that lies in the open chest.</summary>
    public static Relic? Item => shown.LastItem();
    /// <summary>How many talismans a chest holds.</summary>
    public static VariableStat TreasureCount { get; } = new(1);

    public override BaseEncounterEvent? StartEvent => new TreasureEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new TreasureLeaveEvent(this);
    public override EGameState EncounterState => EGameState.InTreassure;

    public static void Enter(IDungeonCell? cell) => GameTick.RunCoroutine(new Treasure(cell).ResolveStart());

    public static void OpenTreasureBox()
    {
        // Leaving also stands for a chest that has been opened.
        if (IsLeaving)
            return;
        // GetRarity is asked anew on each turn because Show adds to the list it excludes, which
        // keeps one model from appearing twice. With a count of 3 but two obtainable relics left,
        // the loop ends after two.
        for (int i = 0; i < TreasureCount.Value && GetRarity(out List<RelicModel> available) is not ERarity.None and var rarity; i++)
            Show(new Relic(available.FindAll(relic => relic.Rarity == rarity).GetRandom()));
        GameEvents.RaiseEvent(new TreasureOpenEvent(GetCurrent()));
        // Set before saving, so that the chest already counts as opened by then; it also makes a
        // second press return at the top.
        IsLeaving = true;
        GameSave.Save();
    }

    /// <param name="contents">What was still in it when the run was saved.</param>
    public static void OpenTreasureBox(List<Relic> contents)
    {
        // Without contents Show never runs, so the view has to be told separately to open an empty
        // chest.
        if (contents.Count == 0)
            GetCurrent()?.AttachedView?.OpenChest(null, true);
        contents.ForEach(Show);
        IsOpen = IsLeaving = true;
    }

    /// <summary>Rarities of which nothing is left leave their chances to the others; none when nothing is left at all.</summary>
    public static ERarity GetRarity(out List<RelicModel> availableRelics)
    {
        // Models already in the chest are filtered out here, and the same list goes to the caller
        // to pick from.
        List<RelicModel> available = availableRelics = Pickup.GetObtainableList<RelicModel>(null).FindAll(model => !shown.Exists(relic => relic.Model == model));
        (ERarity Rarity, int Weight)[] left = [.. rarities.Where(entry => available.Exists(relic => relic.Rarity == entry.Rarity))];
        if (left.Length == 0)
            return ERarity.None;
        // If no Rare is left, Common 50 and SuperRare 20 make a total of 70: a roll up to 50 gives
        // Common, 51 to 70 gives SuperRare. The running sum grows inside the lambda, which relies
        // on First going through the entries in order.
        int roll = Chance.Rules.Range(1, left.Sum(entry => entry.Weight) + 1), passed = 0;
        return left.First(entry => (passed += entry.Weight) >= roll).Rarity;
    }

    /// <summary>
    /// The count is read while the chest is being opened, so a modifier added later does not fill
    /// an open one.
    /// </summary>
    public static IEnumerator<Wait> AddTreasure(int amount, BaseDuration? duration = null)
    {
        yield return default;
        TreasureCount.AddModifier(new Modifier(EStat.None, amount, EModifierType.Addition), duration);
    }

    public override IEnumerator<Wait> Start()
    {
        ForgetContents();
        GetAndConvertView()?.CloseChest();
        yield return Wait.For(base.Start());
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        // Any other kind of save ends the coroutine before the base gets to continue.
        if (sectionSave is not TreasureSave treasureSave)
            yield break;
        yield return Wait.For(base.Continue(gameSave, gameSave?.EncounterSave));
        if (treasureSave.IsOpen)
            OpenTreasureBox(treasureSave.Items);
        else
            AttachedView?.CloseChest();
        yield return default;
    }

    public override IEnumerator<Wait> End()
    {
        GameEvents.RemoveEventListener<ObtainEvent<Relic>>(OnGetItem);
        ForgetContents();
        // Waits at least once, then for as long as a window is open, before the base ends the
        // encounter.
        do
            yield return default;
        while (Window.IsAnyOpen());
        yield return Wait.For(base.End());
    }

    static void ForgetContents()
    {
        IsOpen = false;
        shown.Clear();
    }

    static void Show(Relic relic)
    {
        shown.Add(relic);
        GetCurrent()?.AttachedView?.OpenChest(new LootItem<Relic>(new LootItemModel(relic.GetID(), relic.GetName()), relic, null), false);
        IsOpen = true;
        GameEvents.AddEventListener<ObtainEvent<Relic>>(OnGetItem);
    }

    static void OnGetItem(ObtainEvent<Relic> get)
    {
        // Remove fails for a relic that did not lie in this chest or was already taken, so such
        // events start nothing. Relics left behind that cannot be obtained do not hold the
        // encounter open.
        if (get.GetPickup() is { } got && shown.Remove(got) && !shown.Exists(relic => relic.CanObtain()))
            GameTick.RunCoroutine(AutoLeave(got));
    }

    /// <summary>Nothing is left to do here.</summary>
    static IEnumerator<Wait> AutoLeave(Relic got)
    {
        Treasure? treasure = GetCurrent();
        // The event can come before the relic is in the inventory, so this waits for it, but gives
        // up once the encounter is ending.
        while (!PlayerInventory.HasRelic(got) && treasure is { IsResolvingEnd: false })
            yield return default;
        yield return GameTick.wait1Second;
        while (ActionChain.IsBusy() || Window.IsAnyOpen())
            yield return default;
        // Asked again because the encounter may have begun to end during the waits.
        if (treasure is { IsResolvingEnd: false })
            Leave();
    }
}
