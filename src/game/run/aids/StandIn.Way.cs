namespace Teka.TestDebug;

partial class StandIn
{
    /// <summary>Between fights it takes nothing and goes on by any way that is open.</summary>
    static void WalkOn()
    {
        if (Window.IsAnyOpen())
            Window.CloseAll();
        else if (!(Pass<Battle>(EGameState.BattleResults) || Pass<Camp>(EGameState.Camping) || Pass<Shop>(EGameState.Shopping) || Pass<Treasure>(EGameState.InTreassure) || Pass<Happening>(EGameState.InHappening))
            && Dungeon.IsReady && CellNavigator.Entering == null && Floor.CurrentCell is { } here)
            (Chance.Looks.Pick(here.GetBranches().FindAll(way => way.Destination?.IsReachable() == true))?.Destination as IClickableEntity)?.OnTap(new TapEvent(null, null));
    }

    /// <summary>Leaves an encounter, and answers whether there is one.</summary>
    static bool Pass<T>(EGameState state) where T : GameSection
    {
        if (!GameState.IsOngoing(state))
            return false;
        if (!Encounter<T>.IsLeaving)
            Encounter<T>.Leave();
        return true;
    }
}
