/*
 * Ties the shop encounter to its model, its view, its two events and its game state. The public
 * constructors are short forms that end in one of two base constructors, one taking a cell and one
 * taking a view. Run-wide values such as the removal count and the discount are static and outlive
 * a single shop, which is why the static constructor has them reset with the run.
 */
namespace Teka.Encounters;

enum EShopTab
{
    /// <summary>
    /// As the zero value this is also the default of the enum, so a field that was never set reads
    /// as no tab.
    /// </summary>
    None = 0,
    Cards = 1,
    Potions = 2,
    Relics = 3,
}

class ShopModel() : EncounterModel("Shop", "Shop");

/// <summary>Sells cards, potions and talismans, and removes a card from the deck. Its wares and their prices have a file each.</summary>
partial class Shop : Encounter<Shop, ShopModel, ShopView>, IDeckEditor
{
    /// <summary>
    /// Runs once, before the first use of the type, and after the static stats have been created,
    /// so Clear finds them in place whenever the run is reset.
    /// </summary>
    static Shop() => RunScope.OnReset(Clear);

    public Shop() : this(new ShopModel()) { }

    public Shop(IDungeonCell? cell) : base(new ShopModel(), cell) { }

    /// <summary>
    /// Takes the floor's current cell at the moment of the call, so the floor must already stand
    /// where the saved shop was.
    /// </summary>
    public Shop(ShopSave? shopSave) : this(Floor.CurrentCell) { }

    public Shop(ShopModel? model) : this(model, null) { }

    public Shop(ShopModel? model, ShopView? view) : base(model, view, null) { }

    public static bool IsRemoveAvailable => false;

    /// <summary>
    /// Builds a new event on each read; keep the result if the same object is needed twice.
    /// </summary>
    public override BaseEncounterEvent? StartEvent => new ShopEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new ShopLeaveEvent(this);
    public override EGameState EncounterState => EGameState.Shopping;

    public static void Enter(IDungeonCell? cell) { }
    public static void RemoveCards() { }
    /// <summary>A removal has begun: closes the service unless it is unlimited.</summary>
    public static bool TryDisableCardRemove() => false;
    public static void BeginCardScroll(PointerEvent pointer) { }
    public static void TickCardScroll(PointerEvent pointer) { }
    public static void EndCardScroll(PointerEvent pointer) { }

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    public override void HideView() { }
    public override void TrashView() { }
    public override IEnumerator<Wait> Start() { yield break; }
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    public override IEnumerator<Wait> End() { yield break; }

    public void OnEdit() { }
    public bool IsBusy() => false;
    public IEnumerator<Wait> CleanupEdit() { yield break; }
}
