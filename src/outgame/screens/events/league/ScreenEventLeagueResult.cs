/*
 * Plays the player's change of league at a season's end and shows what a promotion brings. Setting
 * the panel's properties fills the texts, stores a mark under Key and starts Sequence, which moves
 * the gray-out, the steps and the caption in turn. Sequence then waits for a press, opens the
 * bonus dialog if PromotionReward finds a reward, and closes the panel. The dialog only lists the
 * package whose ID it is handed.
 */
using Ranks = Outgame.UI.Data.EventLeague.Item.Ranks;

namespace Outgame.UI.Screens;

/// <summary>A season's end, shown once: the heroine leaves her league's step for the next one up or down, or stays.</summary>
sealed class ScreenEventLeagueResult : PanelController<PScreenEventLeagueResult>
{
    /// <summary>
    /// Lets the pauses be written as counts of sixtieths: 35 * Frame is about 0.58.
    /// </summary>
    const float Frame = 1 / 60f;

    [Authored(Required = true)] Image seasonImage = null!, beforeImage = null!, afterImage = null!;
    [Authored(Required = true)] Label scoreText = null!, rankText = null!, verdict = null!;
    [Authored(Required = true), States("Enter", "Exit")] Animator grayOut = null!;
    [Authored(Required = true), States("Reset", "Enter")] Animator caption = null!;
    [Authored(Required = true)] Button pressArea = null!;

    /// <summary>S, A and B.</summary>
    [Authored(Required = true)] List<LeagueStep> steps = [];

    Routine? sequence;
    /// <summary>
    /// Set by each press at any time, and cleared by Sequence just before it starts to wait.
    /// </summary>
    bool isTapped;

    /// <summary>
    /// A smaller number is a higher league: from 2 to 1 is up, from 2 to 3 is down.
    /// </summary>
    bool IsUp => Properties.AfterRank < Properties.BeforeRank;

    string Heroine => $"{Properties.Character.GetChosenCharacter()?.DataType}".ToLowerInvariant();

    protected override void OnCreate() => pressArea.Clicked.Add(() => isTapped = true);

    protected override void OnPropertiesSet()
    {
        seasonImage.Sprite = Picture($"step_text_{Properties.Season}");
        (beforeImage.Sprite, afterImage.Sprite) = (Picture($"step_text_{(Ranks)Properties.BeforeRank}"), Picture($"step_text_{(Ranks)Properties.AfterRank}"));
        (scoreText.Text, rankText.Text) = ($"{Properties.Score:N0}", $"{Properties.Rank:N0}位");
        verdict.Text = IsUp ? "昇格！" : Properties.AfterRank == Properties.BeforeRank ? "残留" : "降格";
        // Stored before the animation starts, so the mark is kept even if the sequence is cut
        // short.
        Preferences.Set(Properties.Key, 1);
        Preferences.Save();
        // A sequence still running from earlier properties would play on the same animators as the
        // new one.
        sequence?.Stop();
        sequence = StartRoutine(Sequence());
    }

    protected override void CheckProperties() => sequence?.Stop();

    static Sprite? Picture(string name) => ABResourceLoadFactory.Load<Sprite>($"league_step/league_{name}".ToLowerInvariant());

    /// <summary>
    /// Starts a state and lasts until it has run to its end or the animator has left it. The two
    /// empty turns give the animator time to enter the state; without them the loop could still see
    /// the previous one and end at once.
    /// </summary>
    static IEnumerator<Wait> Played(Animator animator, string state)
    {
        animator.Play(state);
        yield return default;
        yield return default;
        while (animator.State == state && animator.StateProgress < 1)
            yield return default;
    }

    /// <summary>
    /// Both ranks must lie between 1 and the number of steps, as they index the list less 1: a move
    /// from 2 to 1 goes from steps[1] to steps[0].
    /// </summary>
    IEnumerator<Wait> Sequence()
    {
        (LeagueStep before, LeagueStep after) = (steps[Properties.BeforeRank - 1], steps[Properties.AfterRank - 1]);
        // Each step may still be in the state where an earlier showing left it, so all go back
        // before one gets the heroine.
        steps.ForEach(step => step.Motion.Play("Reset"));
        caption.Play("Reset");
        before.Character.Sprite = Picture($"{Heroine}_stay");
        before.Motion.Play("Stay");
        AudioManager.Instance.PlaySE("curtain");
        yield return Wait.For(Played(grayOut, "Enter"));
        yield return 0.4f;

        // Equal ranks pick the same step, so a player who stays goes straight on to the caption.
        if (before != after)
        {
            before.Motion.Play("Out");
            yield return 4 * Frame;
            before.Leaving.Play();
            AudioManager.Instance.PlaySE("smoke");
            yield return 35 * Frame;
            (IsUp ? after.Arriving : after.Leaving).Play();
            yield return 5 * Frame;
            after.Character.Sprite = Picture($"{Heroine}_{(IsUp ? "up" : "down")}");
            AudioManager.Instance.PlaySE(IsUp ? "se_109_itemg_ssr" : "fall-small");
            yield return Wait.For(Played(after.Motion, "In"));
        }
        AudioManager.Instance.PlaySE("se_114_gacha_stamp");
        yield return Wait.For(Played(caption, "Enter"));

        // Presses made during the animation are dropped here, so they cannot skip the result.
        for (isTapped = false; !isTapped;)
            yield return default;
        // PromotionReward gives null if another season's history already holds this league or a
        // higher one: with AfterRank 2, a past 1 or 2 rules it out, a past 3 does not. Without a
        // LeagueItem the reward table alone decides.
        if (IsUp && PromotionReward() is { } reward)
        {
            UI.Show(new PScreenLeagueBonus { Rank = Properties.AfterRank, RewardPackageID = reward.PackageID });
            // The panel stays behind the dialog until that is closed, and only then fades out.
            yield return UI.UntilClosed(ScreenEnumerations.ScreenLeagueBonus);
        }
        yield return Wait.For(Played(grayOut, "Exit"));
        Close();
    }

    /// <summary>A league pays for being reached only once a round.</summary>
    EventLeagueRankUpReward.Item? PromotionReward()
        => Properties.LeagueItem?.HistoryList.Any(past => past.Key != Properties.Season && past.Value.league_rank_id <= Properties.AfterRank) == true ? null
            : Properties.EventLeagueRankUpReward.GetItem([(uint)Properties.DungeonBlockID, (uint)Properties.AfterRank]);
}

/// <summary>One league's step on the stage, with the place where the heroine stands on it.</summary>
sealed class LeagueStep : Component
{
    [Authored(Required = true)] public Image Character { get; set; } = null!;
    /// <summary>
    /// Also played on the step she arrives at when she moves down; Arriving is for promotions.
    /// </summary>
    [Authored(Required = true)] public Particles Leaving { get; set; } = null!;
    [Authored(Required = true)] public Particles Arriving { get; set; } = null!;
    [Authored(Required = true), States("Reset", "Stay", "Out", "In")] public Animator Motion { get; set; } = null!;
}

/// <summary>What a promotion has put into the present box.</summary>
sealed class ScreenLeagueBonus : DialogController<PScreenLeagueBonus>
{
    [Authored(Required = true)] WidgetItemBoxLeagueEventResultBonus rewards = null!;
    [Authored(Required = true)] Label description = null!;
    [Authored(Required = true)] Image crest = null!;

    protected override void OnPropertiesSet()
    {
        rewards.Fill(Properties.EventLeagueRewardPackage.GetRewardList(Properties.RewardPackageID));
        description.Text = $"{(Ranks)Properties.Rank}リーグ昇格の報酬を獲得しました。";
        crest.Sprite = ABResourceLoadFactory.Load<Sprite>($"icon_ranking/league_rank_{(Ranks)Properties.Rank}_text".ToLowerInvariant());
    }

    /// <summary>
    /// The rows go only after the hide animation, so the dialog does not empty while it is still
    /// seen.
    /// </summary>
    protected override void OnHideAnimationEnd() => rewards.RemoveAll();
}

sealed class WidgetItemBoxLeagueEventResultBonus : WidgetItemBoxReusable<RewardPackages.Item>;

sealed class PWidgetItemBoxLeagueEventResultBonus : PWidgetItemBoxItem<RewardPackages.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label itemName = null!, countText = null!;

    /// <summary>
    /// No record is looked up as item 0; where no item is found, both the name and the count stay
    /// blank.
    /// </summary>
    public override void Reset(RewardPackages.Item? record)
    {
        base.Reset(record);
        IInventoryStorable? item = NetworkDataStorage.Instance.GetByID(record?.ItemID ?? 0);
        itemFace.Show(item);
        (itemName.Text, countText.Text) = (item?.GetName() ?? "", item == null ? "" : $"×{record!.Num}");
    }
}
