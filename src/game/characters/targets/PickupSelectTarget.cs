/*
 * Lets the player pick cards or potions as the target of an ability. The interface hides the type
 * of item from callers, the generic base holds the shared behaviour, and the two subclasses supply
 * only the fitting window. The window receives the target itself.
 */
namespace Teka.Targets;

/// <summary>A choice of cards or potions in a window.</summary>
interface IPickupSelectTarget
{
    /// <summary>
    /// The generic class doesn't declare this itself; the method inherited from BaseTarget fulfils
    /// it.
    /// </summary>
    BaseAction? GetSourceAction();
    int GetAmount();
    void CancelSelection();
    void TryAcceptSelection();
    void AutoPreviewSelection(BaseAbility baseAbility);
    List<IPickable> FindSelectable();
    bool IsReady();
    bool IsReadyOrSelecting();
}

static class PickupSelectTarget
{
    /// <summary>Opens the choice that the ability needs before it acts; answers whether it waits now.</summary>
    public static bool TryAutoPreview(BaseAbility ability) => false;
}

/// <summary>
/// The priority of -10 lies below the -1 of SelectTarget and the usual 1, so when targets are taken
/// from the highest down, this choice comes after those.
/// </summary>
abstract class PickupSelectTarget<T>(BaseTargetModel targetModel) : Target(targetModel, -10), IPickupSelectTarget where T : class, IPickable
{
    protected abstract IPickupSelectWindow<T> NewSelectWindow();

    /// <summary>
    /// Reads the target's own Amount, so a change made after construction counts here.
    /// </summary>
    public virtual int GetAmount() => Amount;
    public virtual void CancelSelection() { }
    public virtual void TryAcceptSelection() { }
    public virtual void AutoPreviewSelection(BaseAbility baseAbility) { }
    public virtual List<IPickable> FindSelectable() => [];
    public virtual bool IsReady() => false;
    public virtual bool IsReadyOrSelecting() => false;
    public override IEnumerator<Wait> Select() { yield break; }
    protected override List<ITargetable>? PreSelect() => [];
    public override void StartPreview() { }
    public override void ClearPreview() { }
    public override void Clear() { }
}

class CardSelectTarget(BaseTargetModel targetModel) : PickupSelectTarget<Card>(targetModel)
{
    protected override IPickupSelectWindow<Card> NewSelectWindow() => new CardSelectWindow(this);
}

class PotionSelectTarget(BaseTargetModel targetModel) : PickupSelectTarget<Potion>(targetModel)
{
    protected override IPickupSelectWindow<Potion> NewSelectWindow() => new PotionSelectWindow(this);
}
