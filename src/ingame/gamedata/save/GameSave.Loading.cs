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
            isLoading = false;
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
        byte[] bytes = ReadSound(saveFile, saveHash) ?? ReadSound(backupFile, backupHash) ?? throw new InvalidDataException("Backup Save File is also Corrupted !!");
        GameSave save = Open(bytes);
        (InGamePurchases.PurchaseCount, InGamePurchases.PurchaseItem) = (save.PurchaseCount, save.PurchaseItem);
        yield return Wait.For(ScoreLog.Load(save.ScoreSave));
        yield return Wait.For(Player.ContinueGame(save));
        yield return Wait.For(Dungeon.Load(save, save.DungeonSave));
        yield return Wait.For(PlayerInventory.Load(save));
        yield return Wait.For(Player.LoadHeroStats(save));
        if (!InGame.isContinueCancel)
            yield return Wait.For(Battle.Load(save, save.BattleSave));
        else if (save.BattleSave is { IsWon: false } abandoned)
            // nobody fights it any more, but it is not won either
            new Battle(abandoned).SetAsCurrent();
        yield return Wait.For(save.EncounterSave?.Load(save));
        isLoading = false;
        TalkPart.TalkPartEvent.Instance.Init(Dungeon.Instance?.TalkPartLabels);
        DungeonRules.EnableFor(Dungeon.Instance);
        if (InGamePurchases.IsAnyPending(save))
            yield return Wait.For(InGamePurchases.ResolvePendingPurchase(save));
        TryGameOver();
    }

    /// <summary>A run that was saved at the last moment ends as it would have.</summary>
    static void TryGameOver()
    {
        if (Player.Hero is { } hero && hero.IsDead())
            BaseAction.Post(new StartDying(hero, hero, 100));
        else if (GameState.IsOngoing(EGameState.Battling) && Battle.IsEmpty())
            GameTick.RunCoroutine(Battle.ShowResults(EGameResult.PlayerWin));
    }
}
