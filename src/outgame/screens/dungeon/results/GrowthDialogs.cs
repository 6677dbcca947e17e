/*
 * Celebrates what a run has raised: the player's rank, a heroine's level, the cards that level
 * unlocks, and the rewards of a marathon event. GrowthDialog gives the rank and level dialogs
 * their common course: sound and text when the properties are set, confetti once shown, and the
 * OnClose callback once hidden. A dismissed level dialog opens the card dialog itself if there are
 * cards to show. The marathon dialog is fed by PScreenResultEventItem.Reached, which works out
 * from two totals what was passed and returns null if there is nothing to tell.
 */
namespace Outgame.UI.Core;

abstract class GrowthProperties : DialogProperties
{
    /// <summary>Runs once, when the dialog has gone.</summary>
    public Action? OnClose;
}

/// <summary>A number has gone up, with a fanfare.</summary>
abstract class GrowthDialog<T> : DialogController<T> where T : GrowthProperties, new()
{
    [Authored(Required = true)] Particles confetti = null!;
    [Authored] string fanfare = "", risenColour = "FFFFFF";

    protected abstract void Write();

    /// <summary>
    /// Only the new number is coloured: with the default colour, 4 and 5 give a plain 4, a wide gap
    /// and a white 5.
    /// </summary>
    protected string Rise(int before, int after) => $"{before}　　　　<color=#{risenColour}>{after}</color>";

    protected override void OnPropertiesSet()
    {
        AudioManager.Instance.PlaySE(fanfare);
        Write();
    }

    protected override void OnShowAnimationEnd() => confetti.Play();

    /// <summary>
    /// The callback is taken out of the properties before it is called. It therefore can't run a
    /// second time, and if it shows this dialog again with an OnClose of its own, that one isn't
    /// wiped out.
    /// </summary>
    protected override void OnHideAnimationEnd()
    {
        confetti.Clear();
        (Action? then, Properties.OnClose) = (Properties.OnClose, null);
        then?.Invoke();
    }
}

sealed class PScreenRankUp : GrowthProperties
{
    public int rankBefore, rankAfter, bpBefore, bpAfter;
}

sealed class ScreenRankUp : GrowthDialog<PScreenRankUp>
{
    [Authored(Required = true)] Label Rank = null!, BP = null!, Unlock = null!, medal = null!;
    [Authored(Required = true)] SceneObject unlockLine = null!;

    protected override void Write()
    {
        (Rank.Text, BP.Text) = (Rise(Properties.rankBefore, Properties.rankAfter), Rise(Properties.bpBefore, Properties.bpAfter));
        medal.Text = $"{Properties.rankAfter}";
        int places = NetworkDataStorage.Table<RankUnlock>().GetNumberOfUnlocks(Properties.rankAfter, Properties.rankBefore, RankUnlock.Item.Type.CardNumber);
        Unlock.Text = $"カードの持ち込み　{places}枚目";
        // The line about card places stays hidden until there is more than one place.
        unlockLine.Switch(places > 1);
        // Reports each multiple of ten that was reached. The old rank is left out, as the rise
        // that led to it has covered it: from 9 to 20 reports 10 and 20, from 20 to 21 nothing.
        for (int rank = Properties.rankBefore + 1; rank <= Properties.rankAfter; rank++)
        {
            if (rank % 10 == 0)
                AnalyticsManager.TrackEvent("level", $"level_{rank}");
        }
    }
}

sealed class PScreenLevelUp : GrowthProperties
{
    public int levelBefore, levelAfter;
    public Character.Type CharacterType;
}

sealed class ScreenLevelUp : GrowthDialog<PScreenLevelUp>
{
    [Authored(Required = true)] Label Level = null!, heroineName = null!;
    [Authored(Required = true)] Puppet heroine = null!;

    protected override void Write()
    {
        // If the table has no row for this type, the name stays empty and the puppet gets no
        // figure.
        Character.Item? her = NetworkDataStorage.Table<Character>().GetItem(Properties.CharacterType);
        (Level.Text, heroineName.Text, heroine.Figure) = (Rise(Properties.levelBefore, Properties.levelAfter), her?.Name ?? "", her?.Figure);
        heroine.Take("win");
    }

    /// <summary>
    /// Dismissing leads on to the new cards, and without any it simply closes. The results wait for
    /// this dialog and then for the card dialog, so both have to keep this order.
    /// </summary>
    public override void OnDismiss()
    {
        // The old level is excluded and the new one included: from 4 to 6 takes cards with unlock
        // level 5 or 6, but not those of level 4, which were there before.
        List<Card.Item> cards = [.. NetworkDataStorage.Table<Card>().Rows
            .Where(card => card.IsFor(Properties.CharacterType) && card.UnlockLevel > Properties.levelBefore && card.UnlockLevel <= Properties.levelAfter)];
        Close();
        if (cards.Count > 0)
            UI.Show(new PScreenLevelUpCard { Cards = cards });
    }
}

sealed class PScreenLevelUpCard : DialogProperties
{
    public List<Card.Item> Cards = [];
}

/// <summary>The cards that a heroine can find from her new level on.</summary>
sealed class ScreenLevelUpCard : DialogController<PScreenLevelUpCard>
{
    [Authored(Required = true)] Label CardNum = null!;
    [Authored(Required = true)] WidgetItemBoxCommonItem PrepareCards = null!;

    protected override void OnPropertiesSet()
    {
        CardNum.Text = $"カードが{Properties.Cards.Count}枚アンロックされました";
        // Cleared first, or cards from an earlier showing would stay in the list.
        PrepareCards.RemoveAll();
        Properties.Cards.ForEach(card => PrepareCards.Add(card).Object.MoveToFront());
    }
}

sealed class PScreenResultEventItem : DialogProperties
{
    public List<EventMarathonReward.Item> RewardItem = [];
    public EventMarathonStory.Item? StoryItem;
    public long TotalScore;

    /// <summary>What a marathon gives for the points between two totals; null where that is nothing.</summary>
    public static PScreenResultEventItem? Reached(int block, long before, long after)
    {
        // A threshold counts if it lies above the old total and not above the new one: from 900 to
        // 1200, thresholds of 1000 and 1200 pass and 900 does not. Thresholds of zero or less
        // never pass, nor does a missing one, since comparing null gives false.
        bool IsPassed(int? point) => point > Math.Max(0, before) && point <= after;
        int? eventID = NetworkDataStorage.Table<Event>().Rows.FirstOrDefault(row => row.DungeonBlockID == block)?.ID;
        var reached = new PScreenResultEventItem
        {
            TotalScore = after,
            RewardItem = [.. NetworkDataStorage.Table<EventMarathonReward>().Rows.Where(row => row.DungeonBlockID == block && IsPassed(row.Point))],
            StoryItem = NetworkDataStorage.Table<EventMarathonStory>().Rows.LastOrDefault(row => row.EventID == eventID && row.ScenarioType == EventMarathonStory.Type.Point && IsPassed(row.Unlock)),
        };
        // Null tells the caller to show no dialog. All rewards that were passed are listed, but of
        // the stories just the last matching row of the table.
        return reached is { RewardItem: [], StoryItem: null } ? null : reached;
    }
}

sealed class WidgetItemBoxResultEventItem : WidgetItemBox<EventMarathonReward.Item>;

sealed class PWidgetItemBoxResultEventItem : PWidgetItemBoxItem<EventMarathonReward.Item>
{
    [Authored(Required = true)] ItemFace prize = null!;
    [Authored(Required = true)] Label prizeName = null!;
    [Authored(Required = true), Format(1)] Label count = null!, score = null!;

    /// <summary>
    /// Looked up anew at each access; an empty cell asks for ID 0, and the other members cope with
    /// a null result.
    /// </summary>
    IInventoryStorable? Prize => NetworkDataStorage.Instance.GetByID(Item?.ItemID ?? 0);

    public override void Reset(EventMarathonReward.Item? record)
    {
        base.Reset(record);
        prize.Show(Prize);
        prizeName.Text = Prize?.GetName() ?? "";
        count.Fill(record?.Num);
        score.Fill(record?.Point);
    }

    /// <summary>
    /// Marks the prize and returns the same answer. An empty cell has no threshold, so the
    /// comparison is false and nothing is marked.
    /// </summary>
    public bool ActivateIfObtainable(long playerScore) => prize.IsGot = playerScore >= Item?.Point;

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Prize);
}

sealed class ScreenResultEventItem : DialogController<PScreenResultEventItem>
{
    [Authored(Required = true), Format(1)] Label TotalScore = null!, StoryName = null!, UnlockScore = null!;
    [Authored(Required = true)] SceneObject Story = null!;
    [Authored(Required = true)] WidgetItemBoxResultEventItem EventScoreItem = null!;

    protected override void OnPropertiesSet()
    {
        TotalScore.Fill(Properties.TotalScore);
        EventScoreItem.RemoveAll();
        Properties.RewardItem.ForEach(reward => EventScoreItem.Add(reward).Object.MoveToFront());
        // The story plate is shown only if a story was passed; the fills below pass null
        // otherwise.
        Story.Switch(Properties.StoryItem != null);
        StoryName.Fill(Properties.StoryItem?.ScenarioName);
        UnlockScore.Fill(Properties.StoryItem?.Unlock);
    }
}
