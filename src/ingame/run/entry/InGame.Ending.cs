/*
 * Closes a run. EndGame is the shared path for a win, a loss and a return to the title, and
 * ReturnTitle only saves before going through it. It ends saving first, then plays the epilogue of
 * a win, settles the current cell and the dungeon, and lets the action chain run dry or throws it
 * away. Result and the log are built after that but before TearDown, because both read the live
 * player and the histories that TearDown wipes. Home is told to leave the run once the teardown is
 * done.
 */
using Teka.Theatre;
using TekaTalkPart;

namespace Teka;

static partial class InGame
{
    const float longestChain = 20;

    /// <summary>The one way out of a run, however it ends.</summary>
    public static IEnumerator<Wait> EndGame(EGameResult gameResult)
    {
        // isInDungeon is also the guard against ending twice: it is cleared below before the first
        // wait, so a second call made while this one still runs stops here. Continue looks at it
        // too and gives up if the run was ended during its delay.
        if (!isInDungeon)
            yield break;
        GameState.Start(EGameState.EndingGame);
        isInDungeon = isContinueReady = false;
        AutoSave.End();
        GameSave.Finish();
        // A run that is only loaded to be closed starts its loading without waiting for it, so
        // that load may still be under way here.
        while (GameSave.IsLoading())
            yield return default;
        if (gameResult == EGameResult.PlayerWin)
            yield return Wait.For(PlayEpilogue());
        if (!isContinueCancel)
            yield return Wait.For(Intermission.Close());
        DamagePreview.Clear();
        yield return Wait.For(LeaveCell(gameResult));
        if (Dungeon.Instance is { IsEnded: false } dungeon)
            yield return Wait.For(GameTick.RunCoroutine(dungeon.ResolveEnd()));
        GameEvents.RemoveEventListener<FloorSetupEvent>(OnFloorSetup);
        if (GameState.IsOngoing(EGameState.IAP))
            ActionChain.Trash();
        else
            yield return Wait.For(GameTick.WaitUntil(() => !ActionChain.IsBusy(), longestChain));

        Result = new GameResult(gameResult, GameView.IsNull ? null : Player.Hero, ScoreLog.ScoreList);
        if (GameModel?.IsForceTutorial == true)
            TutorialDatabase.EndTutorial();
        // NeedResult reads the Result set just above, so a return to the title creates no results.
        // The cast cuts off the fraction of the play time: 125.9 becomes 125.
        if (NeedResult())
            Home.Current.CreateResults(new(FinishedCells, PlayerInventory.GetMaterialsID(), PickedCards, PickedPotions, PickedTalismans, MakeLog(), (int)(Player.Instance?.PlayTime ?? 0)));
        while (Window.IsAnyOpen())
        {
            // a finger that still lies on a thing may open one more
            Window.CloseAll();
            yield return default;
        }
        TearDown();
        Home.Current.LeaveGame(gameResult);
        if (gameResult == EGameResult.PlayerWin)
            TalkPartBoot.Instance.CurrentChapter = TalkPart.TalkPartEvent.Instance.EndScenarioLabel;
    }

    /// <summary>Leaves the run for later.</summary>
    public static IEnumerator<Wait> ReturnTitle()
    {
        TalkPartBoot.Instance.TalkEnd();
        // Has to come before EndGame, which ends saving and takes the run apart.
        if (!GameState.IsOngoing(EGameState.Tutorial))
            GameSave.Save();
        yield return Wait.For(GameTick.RunCoroutine(EndGame(EGameResult.ReturnToTitle)));
    }

    static IEnumerator<Wait> PlayEpilogue()
    {
        string label = TalkPart.TalkPartEvent.Instance.ExistAfterLastBattleScenario;
        if (label.Length == 0)
            yield break;
        TalkPartBoot.Instance.BeginTalkPart(label, null, null);
        ScreenFader.FadeIn(0.1f);
        while (TalkPartBoot.Instance.Talking || TalkPartBoot.Instance.Loading)
            yield return default;
    }

    /// <summary>A fight that was not won leaves its cell locked and not cleared; every other cell counts as cleared.</summary>
    static IEnumerator<Wait> LeaveCell(EGameResult gameResult)
    {
        IDungeonCell? cell = Floor.CurrentCell;
        // Only a fight of this very cell counts, with no result yet and not already resolving. It
        // decides the case where the Battling state is off.
        bool isUnfinished = Battle.GetCurrent() is { BattleResult: EGameResult.None, IsResolvingEnd: false } battle && battle.Cell == cell;
        if (Battle.GetCurrent() is { } current && GameState.IsOngoing(EGameState.Battling))
        {
            if (GameState.IsOngoing(EGameState.MapPreview))
                GameState.End(EGameState.MapPreview);
            if (gameResult is EGameResult.PlayerLose or EGameResult.ReturnToTitle)
                cell?.SetLocked(true);
            yield return Wait.For(current.ResolveEnd());
            // Comes after ResolveEnd, so that the loss has the last word on the cell.
            if (gameResult == EGameResult.PlayerLose)
                cell?.SetCleared(false);
        }
        else if (isUnfinished)
        {
            cell?.SetLocked(true);
            cell?.SetCleared(false);
        }
        else
        {
            cell?.SetCleared(true);
        }
    }

    /// <summary>
    /// Must be called before TearDown: the most played cards are counted from the round history at
    /// the moment of reading. Without a hero, both HP values are 0.
    /// </summary>
    static DungeonLog MakeLog() => new()
    {
        CurrentHP = Player.Hero?.GetHP()?.CurrentValue ?? 0,
        MaxHP = Player.Hero?.GetHP()?.MaxValue ?? 0,
        TalismansOwn = PlayerInventory.GetRelics()?.Count ?? 0,
        PotionsPicked = PickedPotions.Count,
        MH = PlayerInventory.Gold,
        CardsOwn = PlayerInventory.GetCardsInDeck()?.Count ?? 0,
        MaxPlayedPerTurn = MaximumNumberOfPlayedCardsPerTurn,
        AssistPlayed = AssistsPlayed,
        TechnicalPlayed = TechicalPlayed,
    };

    /// <summary>
    /// Leaves GameModel and Result alone, since they outlive the run. mostPlayedCards and DropMap
    /// are not cleared here either; the RunScope reset of the next run does that.
    /// </summary>
    static void TearDown()
    {
        DungeonRules.Disable();
        Player.LeaveGame();
        Happening.ClearRestrictions();
        Floor.ClearHistory();
        Dungeon.ClearHistory();
        Round.EndCycle();
        Turn.EndCycle();
        Round.ClearHistory();
        Turn.ClearHistory();
        SFX.UnloadAll();
        VFX.UnloadAll();
        GameResources.Clear();
        BackgroundSet.Unload();
        VoiceActor.Disable();
        CutInSystem.CutIn.ClearPool();
        CellNavigator.Clear();
        GameView.Trash();
        GameEvents.Trash();
        GameState.Clear();
        ActionChain.Trash();
    }
}
