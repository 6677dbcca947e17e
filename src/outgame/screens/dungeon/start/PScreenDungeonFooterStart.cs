namespace Outgame.UI.Core;

sealed class PScreenDungeonFooterStart : PanelProperties
{
    public UserInfo userInfo = null!;
    public Dungeon Dungeon = null!;
    public BoostRate BoostRate = null!;
    public DungeonSkip DungeonSkip = null!;
    public DungeonSkipTicket DungeonSkipTicket = null!;
    public GameSettings GameSettings = null!;

    /// <summary>For a league's dungeon: the league, whose season must still be on at the start.</summary>
    public EventLeague.Item? LeagueItem;

    public int DungeonID, ChosenBp, ChosenTickets;

    /// <summary>The footer has gone only for the party screen: she comes back to the boost and the level that she had chosen.</summary>
    public bool IsPacking;

    /// <summary>Her usual boost. Unless she wants to be asked to recover, it is no more than she has.</summary>
    public int SetChosenBp()
        => ChosenBp = GameSettings.BPConfirmation ? GameSettings.BPUsage : Math.Clamp(userInfo.BP ?? 0, ScreenDungeonFooterStart.MIN_BOOST_PRICE, GameSettings.BPUsage);
}
