/*
 * Turns the lots of a draw into prizes and decides by chance how the show will tease them. The
 * constructor builds the list, then plans either a freeze or some held-back rarities, never both.
 * The stages of the show later ask RarityAfter, GetHighestRarity and Timing what they may reveal.
 */
using Drawn = TekaFirebaseApi.GachaLottery.States.Items;

namespace Outgame.UI.Screens;

sealed record GachaCardInfo(IInventoryStorable Item, int Rarity, bool IsNew)
{
    /// <summary>Until this stage it passes for one rarity less.</summary>
    public GachaInfo.GradeUpTiming Timing { get; set; }

    public int PreviousRarity => Rarity - 1;

    /// <summary>The card that a piece of equipment carries.</summary>
    public Card.Item? AttachedCard => (Item as Equipment.Item)?.AttachedCard;

    /// <summary>
    /// An SSR timed for Cylinder answers 3 after Stone and 4 after Cylinder. None is the lowest
    /// value, so such a card always shows its true rarity.
    /// </summary>
    public int RarityAfter(GachaInfo.GradeUpTiming stage) => Timing > stage ? PreviousRarity : Rarity;
}

/// <summary>The plan of one draw's show: what is held back, and whether the owl stops dead. It changes nothing about the prizes.</summary>
sealed class GachaInfo
{
    public enum FreezeTiming { None, Display, Body, Mixer }

    /// <summary>
    /// The order matters: RarityAfter compares these as numbers, and the planner casts 1 to 3 into
    /// them.
    /// </summary>
    public enum GradeUpTiming { None, Stone, Cylinder, Card }

    public const int R = 2, SR = 3, SSR = 4;

    const int MinSsrCountForFreeze = 3, MinSsrCountForGradeUp = 1;

    public GachaInfo(IEnumerable<Drawn> items, Chance chance)
    {
        foreach (Drawn drawn in items.Where(drawn => !drawn.is_extra_ticket))
        {
            // Lots whose item is not found are left out. Rarities are forced into 2 to 4, so a 1
            // passes as R.
            if (GachaPurchaseCommon.Item(drawn.items_id) is { } item)
                CardInfoList.Add(new(item, Math.Clamp(drawn.rarity, R, SSR), drawn.picked));
        }
        int ssr = CardInfoList.Count(card => card.Rarity == SSR);
        // If the coin falls the other way, three SSRs still go on to the grade-up plan below.
        if (ssr >= MinSsrCountForFreeze && chance.Range(0, 2) == 0)
            Timing = (FreezeTiming)(1 + chance.Range(0, 3));
        else if (ssr >= MinSsrCountForGradeUp)
            PlanGradeUps(chance);
    }

    public List<GachaCardInfo> CardInfoList { get; } = [];

    public FreezeTiming Timing { get; init; }

    public bool IsSingle => CardInfoList.Count == 1;

    /// <summary>
    /// An empty draw counts as R.
    /// </summary>
    public int GetHighestRarity(GradeUpTiming stage) => CardInfoList.Select(card => card.RarityAfter(stage)).DefaultIfEmpty(R).Max();

    public bool IsGradeUpTimingContained(GradeUpTiming stage) => CardInfoList.Exists(card => card.Timing == stage);

    void PlanGradeUps(Chance chance)
    {
        // R is left out because it has no lower rarity to pass for. The list holds the same card
        // objects as CardInfoList, so a timing set here shows there.
        List<GachaCardInfo> candidates = CardInfoList.FindAll(card => card.Rarity > R);
        chance.Shuffle(candidates);
        foreach (GachaCardInfo card in candidates.Take(chance.Range(0, 4)))
        {
            var stage = (GradeUpTiming)(1 + chance.Range(0, 3));
            // A lone prize has no row of glasses to grade up in, so that pick becomes no grade-up.
            card.Timing = IsSingle && stage == GradeUpTiming.Cylinder ? GradeUpTiming.None : stage;
        }
    }
}
