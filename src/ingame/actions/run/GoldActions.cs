/*
 * Adds or takes gold and holds the action until the counting is over. Both constructors raise a
 * negative amount to 0, so it can't turn a gain into a loss.
 */
namespace Teka.ActionSystem;

class GainGold(int amount) : GameAction(Player.Hero, Math.Max(0, amount), 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        PlayerInventory.AddGold(Intensity);
        return LoseGold.UntilCounted();
    }
}

class LoseGold(int amount) : GameAction(Player.Hero, Math.Max(0, amount), 1), ICrossCombatAction
{
    /// <summary>Takes the gold and waits until it has been counted in front of the player.</summary>
    public static IEnumerator<Wait> Take(int amount)
    {
        PlayerInventory.RemoveGold(amount);
        return UntilCounted();
    }

    public static IEnumerator<Wait> UntilCounted()
    {
        // Yields once before IsTransaction is first asked, even when nothing is being counted.
        do
            yield return default;
        while (PlayerInventory.IsTransaction);
    }

    protected override IEnumerator<Wait> DoResolve() => Take(Intensity);
}
