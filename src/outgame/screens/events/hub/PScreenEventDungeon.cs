using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenEventDungeon : PanelProperties
{
    public DungeonBlock DungeonBlock = null!;
    public Event Event = null!;
    public EventGacha EventGacha = null!;
    public EventLeague EventLeague = null!;
    public EventLeagueSeason EventLeagueSeason = null!;
    public EventLeagueSeasonRank EventLeagueSeasonRank = null!;
    public EventMarathon EventMarathon = null!;
    public Ranking Ranking = null!;
    public UserInfo UserInfo = null!;

    /// <summary>The event that the player has chosen.</summary>
    public Event.Item? EventData;

    /// <summary>What the league's ranking has seen of her since the plate was written.</summary>
    public FetchRanking.RankingRecord? LeagueUserRecord;

    public int TotalRecordNum;

    /// <summary>Set with the two above; the plate takes them and clears it.</summary>
    public bool IsUpdate;

    /// <summary>For the box gacha, which keeps its points up to date.</summary>
    public EventGachaPlateWidget? GachaInfoPlateWidget;
}
