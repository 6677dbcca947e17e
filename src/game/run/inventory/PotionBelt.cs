/*
 * Fits the general item belt to potions: PotionBelt ties ItemBelt to the potion, its model and its
 * view, and its constructors pass all they get to that base.
 */
namespace Teka;

class PotionBeltModel : ItemBeltModel
{
    public PotionBeltModel() { }

    public PotionBeltModel(int capacity) : base(capacity) { }

    public PotionBeltModel(int capacity, int maxCapacity) : base(capacity, maxCapacity) { }
}

class PotionBelt : ItemBelt<Potion, PotionBeltModel, PotionBeltView>
{
    public const int DefaultCapacity = 3;
    public const int DefaultMaxCapacity = 5;

    /// <summary>
    /// Makes a model with no capacity given, which leaves the choice to ItemBeltModel and not to
    /// the constants above. Null potions are passed on as null.
    /// </summary>
    public PotionBelt(List<Potion>? potions = null) : this(new PotionBeltModel(), potions) { }

    public PotionBelt(PotionBeltModel? model, List<Potion>? potions) : base(model, potions) { }

    public PotionBelt(PotionBeltModel? model, PotionBeltView? view, List<Potion>? potions) : base(model, view, potions) { }

    /// <summary>
    /// This and the empty overrides below do not call the base, so nothing that ItemBelt does in
    /// these methods runs for potions.
    /// </summary>
    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    protected override void OnAdd(Potion entity) { }

    public override IEnumerator<Wait> Open() { yield break; }

    protected override void CloseDetails() { }
}

class PotionBeltView : ItemBeltView
{
    public Canvas? RootCanvas => null;

    public void SetSortingLayer(string name) { }

    public void SetEnableTapReceivers(bool enable) { }

    public PotionView? GetPotionView(int index) => null;
}

/// <summary>
/// Adds nothing to EntitySlot but a type of its own.
/// </summary>
class PotionSlot : EntitySlot;
