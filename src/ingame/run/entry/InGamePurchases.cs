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
/// What is paid with drop stones during a run. The save names what is being paid for before anything is charged, so that a payment
/// is never lost when the game ends in the middle of it.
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
    public static int PurchaseCount { get; set; }
    /// <summary>The id of what is being paid for; empty otherwise.</summary>
    public static string PurchaseItem { get; set; } = "";

    public static void Clear() => (PurchaseCount, PurchaseItem) = (0, "");

    public static bool CanPay(int amount) => UserDropStones() >= amount;

    public static int UserDropStones() => Home.Current.Stones;

    public static void RegisterPurchaseAttempt(BaseAction? action) => PurchaseItem = action?.SourceAbility?.Source?.GetID() ?? "";

    public static void RegisterPuchaseSucess()
    {
        PurchaseCount++;
        PurchaseItem = "";
    }

    /// <summary>A second payment meanwhile is refused without an answer.</summary>
    public static IEnumerator<Wait> PayOrBuyGemsFor(BaseAction action, int amount, Action<EPurchaseResult> onResult)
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
        RegisterPurchaseAttempt(action);
        GameSave.Save();
        LoadingScreen? screen = GameView.ShowLoadingScreen(screenAlpha);
        EPurchaseResult result = EPurchaseResult.Error;
        yield return Wait.For(GameTick.RunCoroutine(Home.Current.PayStones(amount, isPaid => result = isPaid ? EPurchaseResult.Success : EPurchaseResult.Error)));
        if (screen.Exists())
            screen.Hide();
        IsBusy = false;
        onResult(result);
    }

    public static IEnumerator<Wait> BuyGemsFromOutGame() => Home.Current.VisitStoneShop();

    /// <summary>More was paid for than the save knows of.</summary>
    public static bool IsAnyPending(GameSave? save) => save != null && Home.Current.PaidInRun != save.PurchaseCount;

    /// <summary>Gives the player what was paid for when the game ended. It counts once.</summary>
    public static IEnumerator<Wait> ResolvePendingPurchase(GameSave save)
    {
        int before = PurchaseCount;
        if (DatabaseManager.Find<DungeonRuleModel>(save.PurchaseItem) is { } model)
        {
            var rule = new DungeonRule(model);
            rule.SetUser(Player.Hero);
            foreach (BaseAbility ability in rule.GetAbilities())
            {
                if (ability.Action is not PayDropStones payment)
                    continue;
                payment.SourceAbility = ability;
                yield return Wait.For(payment.ResolvePurchase());
            }
            rule.DisableAbilities();
        }
        while (ActionChain.IsBusy())
            yield return default;
        if (PurchaseCount == before)
            RegisterPuchaseSucess();
        GameSave.Save();
    }
}
