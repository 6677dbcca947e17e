namespace Teka.ActionSystem;

/// <summary>Shows the player what comes, goes and changes. Each waits until the window is closed.</summary>
static class PickupWindows
{
    static WindowButton OkButton => new("OK", (Action?)null);

    public static IEnumerator<Wait> ShowObtained<T>(T item) where T : class, IPickable
        => UntilClosed(item is Card card ? new ItemWindow<Card>(card, new($"{card.GetPickupType()}ゲット")) : new ItemDetailWindow<T>(item));

    /// <param name="cause">What throws it away.</param>
    public static IEnumerator<Wait> ShowDisposed<T>(T item, IAbilityContainer? cause) where T : class, IPickable => item switch
    {
        Card card => UntilClosed(new ItemWindow<Card>(card, new("カード削除", $"<color=red>{cause?.GetName()}</color>の効果", acceptButton: OkButton))),
        // The player sees it go from the belt.
        Potion when PlayerInventory.IsShowingPotions() => UntilClosed(null),
        _ => UntilClosed(new ItemDetailWindow<T>(item, new($"{item.GetPickupType()}削除", acceptButton: OkButton))),
    };

    public static IEnumerator<Wait> ShowCopied(Card copy) => UntilClosed(new ItemWindow<Card>(copy, new("コピー完了。", $"{copy.GetName()}をコピーしました。")));

    public static IEnumerator<Wait> ShowChanged(IEntity before, IEntity after)
        => UntilClosed(new ItemCompareWindow<IEntity>(before, after, new("カード変更", $"{before.GetName()}を{after.GetName()}にしました。")));

    static IEnumerator<Wait> UntilClosed(IBaseWindow? window) => Window.UntilClosed(Window.Show(window));
}
