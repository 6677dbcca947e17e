/*
 * Plays the score of a run, its event points and the gain in player rank, then reports and
 * announces what was reached. ResultStep calls Prepare first, which adds the score lines hidden
 * and sets the figures to zero. Play slides the lines in, counts the figures up, fills the rank
 * gauge, and only then opens dialogs for marathon rewards and a new rank, each waiting for the one
 * before.
 */
using Protocol.Rules;
using Kind = Outgame.UI.Data.DungeonBlock.Item.Type;

namespace Outgame.UI.Core;

sealed class PScreenBattleResultScore : ResultProperties;

sealed class WidgetItemBoxResultScore : WidgetItemBox<DungeonScore.Item>;

sealed class PWidgetItemBoxResultScore : PWidgetItemBoxItem<DungeonScore.Item>
{
    [Authored(Required = true)] Label Name = null!, NameTec = null!, Times = null!, Modifier = null!;
    [Authored(Required = true)] CanvasGroup ToFade = null!;

    public override void Reset(DungeonScore.Item? record)
    {
        base.Reset(record);
        Name.Text = NameTec.Text = record?.Name ?? "";
        // Both labels hold the same name and exactly one is enabled; an empty record leaves the
        // plain one on, without text.
        NameTec.Enabled = record?.ScoreType == DungeonScore.Item.Type.TechincalPoint;
        Name.Enabled = !NameTec.Enabled;
        Times.Text = record?.ScoreType == DungeonScore.Item.Type.BasePoint ? $"（{record.Times}）" : "";
        Modifier.Text = $"{record?.TotalValue:n0}";
        SlideIn(0);
    }

    /// <summary>
    /// At 0 the line is invisible and 60 to the side, at 0.5 half faded in and 30 away, at 1 in
    /// place.
    /// </summary>
    public void SlideIn(float part) => (ToFade.Alpha, ToFade.Object.AnchoredPosition) = (part, new(MathF.Round(60 * (1 - part)), 0));
}

/// <summary>The first leaf: the score line by line, what it is worth in an event, and the player's rank.</summary>
sealed class ScreenBattleResultScore : ResultStep<PScreenBattleResultScore>
{
    const float LineDelay = 0.07f, LineTime = 0.25f, CountTime = 0.8f;

    /// <summary>
    /// Must run from high to low, because the search in Play takes the first step that the score
    /// reaches.
    /// </summary>
    static readonly int[] examSteps = [8001, 7001, 6001, 5001, 4001];

    [Authored(Required = true)] WidgetItemBoxResultScore ScoreBoard = null!;
    [Authored(Required = true)] Label Total = null!, PlayerName = null!, eventNames = null!, eventValues = null!;
    [Authored(Required = true)] SceneObject RankBPBonus = null!, eventPlate = null!;
    [Authored(Required = true)] GrowthGauge rank = null!;

    List<PWidgetItemBoxResultScore> lines = [];

    /// <summary>
    /// A run without a ranking score counts as 0.
    /// </summary>
    long EventTotal => Report.Earned.ranking_score ?? 0;

    /// <summary>
    /// not used
    /// </summary>
    int Boost => Scores.EventBoostRate(Report.BoostBP);

    (string Name, long Value)[] EventFigures => Report.Party.Kind switch
    {
        Kind.Gacha =>
        [
            ("基本の福引券", Report.GachaPoint), ($"切符 +{Report.CardBoost}% で", Report.GachaCardPoint), ($"BP ×{Boost} で、獲得", Report.Earned.event_point),
        ],
        Kind.Marathon => [(Boost > 1 ? $"獲得pt（BP ×{Boost}）" : "獲得pt", Report.Earned.event_point), ("累計pt", EventTotal)],
        Kind.League => [("シーズン合計", EventTotal)],
        _ => [],
    };

    protected override void Prepare()
    {
        ScoreBoard.RemoveAll();
        // Lines worth less than 1 are left out, and the rest are created in order of priority,
        // which is also the order in which they slide in.
        lines = [.. Report.Lines.Where(line => line.TotalValue >= 1).OrderBy(line => line.DisplayPriority).Select(line => (PWidgetItemBoxResultScore)ScoreBoard.Add(line))];
        lines.ForEach(line => line.Object.MoveToFront());
        PlayerName.Text = NetworkDataStorage.Table<UserInfo>().UserName;
        RankBPBonus.Switch(Report.RankBPBonus);
        eventPlate.Switch(EventFigures.Length > 0);
        // Names and values are two labels with one line per figure. CountUp has to go through the
        // same figures in the same order, or values would stand beside the wrong names.
        eventNames.Text = string.Join('\n', EventFigures.Select(figure => figure.Name));
        CountUp(0);
        rank.Prepare(Report.Before.Rank, Report.Before.RankPoints, Report.Earned.rank_point, static level => NetworkDataStorage.Table<UserRank>().GetItem(level)?.RankPoint);
    }

    protected override IEnumerator<Wait> Play()
    {
        // With ten lines this is 0.95 seconds; the last one starts at 0.63 and is in place by
        // 0.88.
        float inAll = LineTime + LineDelay * lines.Count;
        Time.Sound("quill");
        yield return Time.Over(inAll, part =>
        {
            foreach ((int place, PWidgetItemBoxResultScore line) in lines.Index())
                line.SlideIn(Showtime.Settling(Math.Clamp((part * inAll - place * LineDelay) / LineTime, 0, 1)));
        });
        yield return Time.Over(CountTime, part => CountUp(Showtime.Settling(part)));
        Time.Sound("se_227_coin");
        yield return Time.Over(0.2f, part => Total.Object.Scale = new(1.25f - part / 4));
        yield return Wait.For(rank.Play(Time));

        // A score of 6500 is reported as 6001～7000, while the top step has no upper end. Below
        // 4001 the search gives 0 and nothing is sent.
        if (Report.Party.Kind == Kind.Exam && Array.Find(examSteps, step => Report.TotalScore >= step) is > 0 and var reached)
            AnalyticsManager.TrackEvent("exam_score", $"{Report.Party.Dungeon.CampaignID}_{reached}～{(reached == examSteps[0] ? "" : reached + 999)}");
        // The total already includes this run, so taking off its points gives the total before it.
        if (Report.Party.Kind == Kind.Marathon && PScreenResultEventItem.Reached(Report.Party.Dungeon.GetParentID(), EventTotal - Report.Earned.event_point, EventTotal) is { } rewards)
            yield return Tell(rewards);
        if (Report.After.Rank != Report.Before.Rank)
            yield return Tell(new PScreenRankUp { rankBefore = Report.Before.Rank, rankAfter = Report.After.Rank, bpBefore = Report.Before.BP, bpAfter = Report.After.BP });
    }

    void CountUp(float part)
    {
        // Multiplied as double, since a float can't hold every whole number above 16,777,216 and
        // large totals would end on wrong digits.
        Total.Text = $"{Report.TotalScore * (double)part:n0}";
        eventValues.Text = string.Join('\n', EventFigures.Select(figure => $"{figure.Value * (double)part:n0}"));
    }
}
