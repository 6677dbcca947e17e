namespace Teka.SaveSystem;

partial class GameSave
{
    /// <summary>Loads behind the loading screen. Whatever goes wrong ends the run as lost: half a run cannot be played.</summary>
    public static IEnumerator<Wait> TryLoad()
    {
        LoadingScreen? screen = GameView.ShowLoadingScreen(1);
        Routine? loading = GameTick.RunCoroutine(Load());
        yield return Wait.For(loading);
        if (loading?.Error != null)
        {
            isLoading = isLock = false;
            GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose));
        }
        if (screen.Exists())
            screen.Hide();
    }

    public static IEnumerator<Wait> Load()
    {
        if (IsTutorial())
        {
            ClearAndDisable();
            yield break;
        }
        if (!IsSaved())
            yield break;
        isLoading = true;
        GameSave save = Read() ?? throw new InvalidDataException("Backup Save File is also Corrupted !!");
        InGamePurchases.ResolvePendingPurchase(save);
        InGame.MaximumNumberOfPlayedCardsPerTurn = save.saveData.MostPlayedCards;
        yield return Wait.For(ScoreLog.Load(save.ScoreSave));
        yield return Wait.For(Player.ContinueGame(save));
        yield return Wait.For(Dungeon.Load(save, save.DungeonSave));
        bool isOpening = save.saveData.IsOpening && !InGame.isContinueCancel;
        if (!isOpening)
            yield return Wait.For(PlayerInventory.Load(save));
        yield return Wait.For(Player.LoadHeroStats(save));
        if (!InGame.isContinueCancel && save.BattleSave is { IsStarting: false })
            yield return Wait.For(Battle.Load(save, save.BattleSave));
        else if (InGame.isContinueCancel && save.BattleSave is { IsWon: false } abandoned)
            // nobody fights it any more, but it is not won either
            new Battle(abandoned).SetAsCurrent();
        yield return Wait.For(save.EncounterSave?.Load(save));
        isLoading = false;
        // last of all, since making things anew has rolled them
        if (ulong.TryParse(save.saveData.Dice, out ulong dice))
            Chance.Rules.State = dice;
        DungeonRules.EnableFor(Dungeon.Instance);
        if (isOpening)
            yield return Wait.For(Unpack(save));
        TalkPart.TalkPartEvent.Instance.Init(Dungeon.Instance?.TalkPartLabels);
        if (!InGame.isContinueCancel)
            GoOn(save);
    }

    /// <summary>The run had been paid for, but nothing had happened yet: what she has brought works as it does at any start.</summary>
    static IEnumerator<Wait> Unpack(GameSave save)
    {
        Lock();
        yield return Wait.For(PlayerInventory.Load(save));
        GameEvents.RaiseEvent(new FloorStartEvent(Floor.GetCurrent()!));
        Unlock();
    }

    /// <summary>What was about to happen when the run was saved.</summary>
    static void GoOn(GameSave save)
    {
        if (Player.Hero is { } hero && hero.IsDead())
            BaseAction.Post(new StartDying(hero, hero, 100));
        else if (save.BattleSave is { IsStarting: true } ahead)
            Battle.EnterAgain(ahead.BattleType);
        else if (GameState.IsOngoing(EGameState.Battling) && Battle.IsEmpty())
            GameTick.RunCoroutine(Battle.ShowResults(EGameResult.PlayerWin, isTakenUp: true));
    }
}
