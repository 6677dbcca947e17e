using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Teka;
using Character = Outgame.UI.Data.Character;
using Dungeon = Outgame.UI.Data.Dungeon;
using RunDungeon = Teka.DungeonMap.Dungeon;

namespace Tests;

// Into a run and out of it, past the screens that choose one.
sealed partial class Visitor
{
    public static bool IsInRun => InGame.isInDungeon && RunDungeon.IsReady && !UIManager.Instance.IsVisible(ScreenEnumerations.ScreenLoading);

    /// <summary>Avrel sets out, wearing all the equipment that is owned. Nothing is waited for.</summary>
    public void SetOut(string dungeon, int boost = 0, List<int>? cards = null, List<int>? potions = null, Character.Type heroine = Character.Type.Avrel)
    {
        Dungeon.Item row = NetworkDataStorage.Table<Dungeon>().GetItem(dungeon) ?? throw new FormatException($"{dungeon}: no such dungeon");
        List<int> equipment = [.. NetworkDataStorage.Table<Equipment>().Rows.Where(piece => piece.IsUnlocked).Select(piece => piece.ID)];
        DungeonSession.Instance.CreatePlayer(PlayerName, row.ID, heroine, Math.Max(boost, row.BPCost ?? 0), IntelligenceDeckOptions.DeckTypes.Add,
            cards ?? [], [], equipment, potions ?? [], [], null, null);
        DungeonSession.Instance.StartGame();
    }

    /// <summary>The same, up to the first map.</summary>
    public void Enter(string dungeon)
    {
        SetOut(dungeon);
        Await(() => IsInRun, "the first floor");
    }

    /// <summary>Ends the run where it stands, and waits until the results begin.</summary>
    public void EndRun(EGameResult result)
    {
        GameTick.RunCoroutine(InGame.EndGame(result));
        Await(() => IsOpen(ScreenEnumerations.ScreenBattleResultScore), "the results");
    }

    /// <summary>Lets the stand-in play the run that is beginning to its end, and waits until the results begin.</summary>
    /// <param name="thinking">Seconds before each thing that it does: time counts in a score.</param>
    /// <returns>Null if it comes to no end.</returns>
    public RunReport? PlayThrough(ulong seed = 1, double thinking = 0)
    {
        Await(() => IsInRun, "the first floor");
        var player = new Teka.TestDebug.StandIn(seed);
        double next = 0;
        Driver.Until(() =>
        {
            if (player.IsPressing || Clock.Now >= next)
            {
                player.Act();
                next = Clock.Now + thinking;
            }
            return !InGame.isInDungeon;
        }, 7200);
        player.LetGo();
        return Driver.Until(() => IsOpen(ScreenEnumerations.ScreenBattleResultScore)) ? DungeonSession.Instance.Report : null;
    }

    public void Await(Func<bool> holds, string what)
    {
        if (!Driver.Until(() => !IsSkipping && holds()))
            throw new InvalidOperationException($"she has waited in vain for {what}");
    }
}
