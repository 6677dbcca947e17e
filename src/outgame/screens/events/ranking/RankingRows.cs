using Outgame.UI.Screens;
using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Widget;

/// <summary>One row of a ranking.</summary>
/// <param name="League">For a league's row.</param>
sealed record RankingSlot(FetchRanking.RankingRecord Record, bool IsUser, RankingSlot.LeagueInfo? League)
{
    public sealed record LeagueInfo(string LeagueName, int TotalRecordNum, int RankingRewardID);
}

/// <summary>A page of a ranking.</summary>
sealed class WidgetItemBoxRanking : WidgetItemBoxReusable<RankingSlot>
{
    /// <summary>Rows that are seen above the player's: those she has to beat next.</summary>
    const int RowsAbove = 2;

    public void SetNotParticipatedMessage(string text) => EmptyText = text;

    /// <param name="page">None, where it did not come, is an empty one.</param>
    public void PopulateList(FetchRanking.Response? page, string userID, RankingSlot.LeagueInfo? league = null)
        => Fill((page?.records ?? []).Where(record => record.profile != null).Select(record => new RankingSlot(record, record.support_id == userID, league)));

    /// <param name="isUserRank">Scrolls to the player's row rather than to the first.</param>
    public void ResetInitialPosition(bool isUserRank)
    {
        ScrollView!.StopMovement();
        ScrollView.NormalizedPosition = new(0, 1);
        if (!isUserRank || box.FindIndex(cell => cell.Item!.IsUser) is not (>= 0 and var own))
            return;
        Reveal(box[^1]);
        Reveal(box[Math.Max(0, own - RowsAbove)]);
    }
}

/// <summary>A place, who holds it and with what score. A press opens her profile.</summary>
sealed class PWidgetItemBoxRank : PWidgetItemBoxItem<RankingSlot>
{
    [Authored(Required = true)] List<SceneObject> medals = [];
    [Authored(Required = true)] SceneObject you = null!, ownPaper = null!;
    [Authored(Required = true), Format(1)] Label playerRank = null!, playerLevel = null!, playerScore = null!;
    [Authored(Required = true)] Label leagueRank = null!, playerName = null!, scoreLabel = null!;
    [Authored(Required = true)] Image playerIcon = null!;
    [Authored(Required = true)] TitlePlate degree = null!;

    /// <summary>The end of the band that a place lies in, such as "~10位" or "~30%"; empty outside of all.</summary>
    public static string GetRankRate(int rank, int totalRecordNum, int rankingRewardID)
    {
        int percent = totalRecordNum > 0 ? (int)(rank / (float)totalRecordNum * 100) : int.MaxValue;
        return NetworkDataStorage.Table<RankingReward>().GetBands(rankingRewardID).Select(band => band.TypeID switch
        {
            RankBands.OnePlace => rank == band.Place ? $"~{band.Place}位" : null,
            RankBands.Places => rank <= band.SubPlace ? $"~{band.SubPlace}位" : null,
            RankBands.Percentages => percent >= band.Place && percent <= band.SubPlace ? $"~{band.SubPlace}%" : null,
            _ => percent <= band.Place ? $"~{band.Place}%" : null,
        }).FirstOrDefault(text => text != null) ?? "";
    }

    public override void Reset(RankingSlot? record)
    {
        base.Reset(record);
        if (record is not { Record: { profile: { } profile } line })
            return;
        foreach ((int index, SceneObject medal) in medals.Index())
            medal.Switch(record.League == null && line.rank == index + 1);
        playerRank.Fill(line.rank);
        playerRank.Object.Switch(record.League == null && line.rank > medals.Count);
        leagueRank.Text = record.League is { } league
            ? $"{league.LeagueName}\n<style=placing>{line.rank:N0}</style>\n({GetRankRate(line.rank, league.TotalRecordNum, league.RankingRewardID)})" : "";
        playerName.Text = profile.name ?? "";
        playerLevel.Fill(profile.user_level ?? 0);
        scoreLabel.Text = record.League != null ? "スコア" : "ポイント";
        playerScore.Fill(line.score);
        playerIcon.Sprite = NetworkDataStorage.Table<Icon>().GetItem(profile.icon)?.GetIcon() ?? Icon.DefaultIcon;
        you.Switch(record.IsUser);
        ownPaper.Switch(record.IsUser);

        Degree titles = NetworkDataStorage.Table<Degree>();
        degree.Show(titles.GetItem(profile.degree_03),
            profile is { degree_03: 0, degree_01: not 0, degree_02: not 0 } ? titles.GetItem(profile.degree_01)?.Word + titles.GetItem(profile.degree_02)?.Word : "");
    }

    public override void ShortPress() => GetProfileHelper.GetProfileInfo(Item!.Record.support_id ?? "", Item.IsUser);

    /// <summary>A slow click is still a click.</summary>
    public override void LongPress() => ShortPress();
}
