namespace Outgame;

/// <summary>What the home's tutorials hold back from a new player.</summary>
sealed class TutorialManager
{
    bool blocksLoginBonus;

    /// <summary>While this is set, granted login bonuses wait to be shown.</summary>
    public static bool BlockLoginBonus
    {
        get => OutgameContext.Get<TutorialManager>().blocksLoginBonus;
        set => OutgameContext.Get<TutorialManager>().blocksLoginBonus = value;
    }
}
