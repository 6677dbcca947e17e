namespace Teka;

enum EPurchaseResult
{
    None = 0,
    Success = 1,
    NotEnoughGems = 2,
    Fail = 3,
    Error = 4,
}

/// <summary>What is paid with drop stones during a run.</summary>
static class InGamePurchases
{
    static InGamePurchases() => RunScope.OnReset(() => (PurchaseCount, PurchaseItem) = (0, ""));

    public static bool IsBusy => false;
    public static int PurchaseCount { get; set; }
    /// <summary>The id of what is being paid for; empty otherwise.</summary>
    public static string PurchaseItem { get; set; } = "";

    public static void Clear() => (PurchaseCount, PurchaseItem) = (0, "");

    public static bool CanPay(int amount) => false;

    public static int UserDropStones() => 0;

    public static void RegisterPurchaseAttempt(BaseAction action) { }

    public static void RegisterPuchaseSucess() { }

    public static IEnumerator<Wait> PayOrBuyGemsFor(BaseAction action, int amount, Action<EPurchaseResult> onResult) { yield break; }
}
