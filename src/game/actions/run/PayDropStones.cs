namespace Teka.ActionSystem;

/// <summary>Offers another action for premium stones: a revival unless told otherwise.</summary>
class PayDropStones : GameAction
{
    public PayDropStones(IActionUser? actionUser, int intensity, int repeats) : base(actionUser, intensity, repeats) { }

    public PayDropStones(int price, BaseAction? purchaseAction) : base(null, 0, 1)
    {
        Price = price;
        PurchaseAction = purchaseAction;
    }

    public int Price { get; }
    public BaseAction? PurchaseAction { get; }

    /// <summary>Carries out what was paid for and books the payment.</summary>
    public IEnumerator<Wait> ResolvePurchase() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
