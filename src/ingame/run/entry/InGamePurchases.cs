namespace Teka;

enum EPurchaseResult
{
    None = 0,
    Success = 1,
    NotEnoughGems = 2,
    Fail = 3,
    Error = 4,
}

/// <summary>
/// What is paid with drop stones during a run. A run that is cut off goes back to a rest before the heroine fell, but the home
/// remembers the payment: what it has booked and the save does not know of is owed to her, and given when she falls again.
/// </summary>
static class InGamePurchases
{
    const float screenAlpha = 0.25f;

    static InGamePurchases() => RunScope.OnReset(() =>
    {
        Clear();
        IsBusy = false;
    });

    public static bool IsBusy { get; private set; }
    public static int PurchaseCount { get; private set; }
    /// <summary>Paid for, and not yet had.</summary>
    public static int Owed { get; private set; }

    public static void Clear() => (PurchaseCount, Owed) = (0, 0);

    public static bool CanPay(int amount) => UserDropStones() >= amount;

    public static int UserDropStones() => Home.Current.Stones;

    public static void RegisterPuchaseSucess() => PurchaseCount++;

    public static bool TryRedeem()
    {
        if (Owed < 1)
            return false;
        Owed--;
        return true;
    }

    /// <summary>A second payment meanwhile is refused without an answer.</summary>
    public static IEnumerator<Wait> PayOrBuyGemsFor(int amount, Action<EPurchaseResult> onResult)
    {
        if (IsBusy)
            yield break;
        IsBusy = true;
        if (!CanPay(amount))
            yield return Wait.For(GameTick.RunCoroutine(BuyGemsFromOutGame()));
        if (!CanPay(amount))
        {
            IsBusy = false;
            onResult(EPurchaseResult.NotEnoughGems);
            yield break;
        }
        LoadingScreen? screen = GameView.ShowLoadingScreen(screenAlpha);
        EPurchaseResult result = EPurchaseResult.Error;
        yield return Wait.For(GameTick.RunCoroutine(Home.Current.PayStones(amount, isPaid => result = isPaid ? EPurchaseResult.Success : EPurchaseResult.Error)));
        if (screen.Exists())
            screen.Hide();
        IsBusy = false;
        onResult(result);
    }

    public static IEnumerator<Wait> BuyGemsFromOutGame() => Home.Current.VisitStoneShop();

    /// <summary>Where the save's count and the home's differ, the home's holds.</summary>
    public static void ResolvePendingPurchase(GameSave save)
    {
        PurchaseCount = Home.Current.PaidInRun;
        Owed = save.PurchasesOwed + Math.Max(0, PurchaseCount - save.PurchaseCount);
    }
}
