using TekaFirebaseApi;
using RankType = Outgame.UI.Data.EventLeagueSeasonRank.RankType;

namespace Outgame.UI.Screens;

/// <summary>Where the player stands in an event. It rises when the server has said so.</summary>
abstract class EventPlate : Component
{
    public void PlayInAnimation()
    {
        Object.Switch(true);
        Get<TweenPlayer>()?.Restart();
    }
}

sealed class EventMarathonPlateWidget : EventPlate
{
    [Authored(Required = true), Format(1)] Label score = null!, rank = null!;

    public void Prepare(int userScore, int? userRank)
    {
        score.Fill(userScore);
        rank.FillOrDash(userRank);
    }
}

sealed class EventLeaguePlateWidget : EventPlate
{
    [Authored(Required = true)] Label score = null!, league = null!, rank = null!;
    [Authored(Required = true)] Image outlook = null!;

    public void SetData(FetchRanking.RankingRecord? record, long totalScore, string leagueName, RankType? prediction)
    {
        (score.Text, league.Text) = ($"{totalScore:N0}", leagueName);
        SetData(record, prediction);
    }

    /// <param name="prediction">None takes the sign down: one who has no place yet must not be promised that she stays.</param>
    public void SetData(FetchRanking.RankingRecord? record, RankType? prediction)
    {
        rank.Text = record == null ? "" : $"{record.rank:D}位";
        outlook.Object.Switch(prediction != null);
        outlook.Sprite = ABResourceLoadFactory.Load<Sprite>($"icon_league/icon_league_{prediction ?? RankType.Stay}".ToLowerInvariant());
    }
}

/// <summary>The points for the box gacha. Its badge counts the single draws that they pay for.</summary>
sealed class EventGachaPlateWidget : EventPlate
{
    public const int MaxBadgeCount = 99;

    [Authored(Required = true), Format(1)] Label gachaBadgeText = null!, currentPointsText = null!;
    [Authored(Required = true)] Label pointsName = null!;
    [Authored(Required = true)] Image gachaPointIcon = null!;

    public void Prepare(int pointsCount, int purchasePrice, Currency.Item currency)
    {
        int draws = purchasePrice > 0 ? pointsCount / purchasePrice : 0;
        (gachaPointIcon.Sprite, pointsName.Text) = (currency.GetIcon(), currency.Name);
        gachaBadgeText.Fill(draws > MaxBadgeCount ? $"{MaxBadgeCount}+" : draws);
        gachaBadgeText.Object.Parent!.Switch(draws > 0);
        currentPointsText.Fill(pointsCount);
    }
}

static class Placings
{
    /// <summary>A dash for one who is not in the ranking.</summary>
    public static void FillOrDash(this Label label, int? place)
    {
        label.Fill(place);
        if (place == null)
            label.Text = "-";
    }
}
