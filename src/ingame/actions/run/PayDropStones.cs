using System.Globalization;

namespace Teka.ActionSystem;

/// <summary>Offers another action for premium stones while the heroine lies dead: her revival unless told otherwise.</summary>
class PayDropStones : GameAction, ICrossCombatAction
{
    const int RevivalHeal = 30;

    /// <summary>Before all that waits: what belongs to the fight is held while she lies there, and would hold the offer behind it.</summary>
    const int First = 1;

    readonly int? price;

    public PayDropStones(IActionUser? actionUser, int intensity, int repeats) : base(actionUser, intensity, repeats)
    {
        PurchaseAction = new Revive(Player.Hero, new Target(EZone.HeroZone, ETargetSelection.Hero), RevivalHeal, true, EZone.HeroZone);
        Priority = First;
    }

    public PayDropStones(int price, BaseAction? purchaseAction) : base(null, 0, 1)
    {
        this.price = price;
        PurchaseAction = purchaseAction;
        Priority = First;
    }

    /// <summary>What the home will take, unless the table names a price.</summary>
    public int Price => price ?? Home.Current.RevivalPrice;
    public BaseAction? PurchaseAction { get; }

    /// <summary>Carries out what was paid for and books the payment.</summary>
    public IEnumerator<Wait> ResolvePurchase()
    {
        yield return Wait.For(PurchaseAction?.ResolveFor(SourceAbility));
        InGamePurchases.RegisterPuchaseSucess();
        GameState.EndAllOf(EGameState.IAP);
    }

    /// <summary>The payment itself goes on beside the chain: the state holds the run until it is settled.</summary>
    protected override IEnumerator<Wait> DoResolve()
    {
        if (InGamePurchases.IsBusy || PurchaseAction is Revive && ActionChain.Contains<Revive>() || Player.Hero?.IsDead() != true)
            yield break;
        if (InGamePurchases.TryRedeem())
        {
            Popup.SystemPopup("支払い済み", Player.Hero.GetPopupCenter(), null);
            yield return Wait.For(PurchaseAction?.ResolveFor(SourceAbility));
            yield break;
        }
        GameState.Start(EGameState.IAP);
        yield return Wait.For(Window.UntilClosed(Window.Show(MakePurchaseWindow())));
    }

    ValueCompareWindow MakePurchaseWindow()
    {
        const string Bright = "<color=#F18219>";
        int owned = InGamePurchases.UserDropStones(), rest = owned - Price;
        string description = string.Create(CultureInfo.InvariantCulture, $"{Bright}雫石</color>を{Price}個消費して\n{SourceAbility?.Source?.GetDescriptionDisplay()}");
        var (before, after) = rest < 0 ? ($"<color=red>{owned}</color>", "<color=red>X</color>") : ($"{owned}", $"{Bright}{rest}</color>");
        return new(new("確認", description, "雫石", before, after, null,
            new("キャンセル", () => GameState.EndAllOf(EGameState.IAP)),
            new(rest < 0 ? "ショップ" : "決定", () => GameTick.RunCoroutine(TryPurchase()))));
    }

    IEnumerator<Wait> TryPurchase()
    {
        if (InGamePurchases.IsBusy)
            yield break;
        EPurchaseResult result = EPurchaseResult.None;
        yield return Wait.For(InGamePurchases.PayOrBuyGemsFor(Price, answer => result = answer));
        // After anything but success the player is asked again.
        yield return Wait.For(result == EPurchaseResult.Success ? ResolvePurchase() : DoResolve());
    }
}
