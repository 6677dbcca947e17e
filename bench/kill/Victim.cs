/*
 * Plays runs without end and says what is held at each save, so that RunWitness can compare it
 * with what a later process continues with. Play goes on with an open run or begins one, then has
 * the driver repeat Step until the dungeon is left. GameSave.Writing calls OnWriting, which leaves
 * word for Step in isWriting and resting. Step completes the write before it presses anything.
 */
namespace Bench;

/// <summary>Plays run after run until it is killed, and tells all the while what it holds whenever it is saved.</summary>
sealed class Victim(int seed, string folder)
{
    /// <summary>Seconds for which nothing is pressed after a save, and the longest that a run may take.</summary>
    const double Quiet = 2, Longest = 7200;

    readonly StandIn player = new((ulong)seed);
    bool isWriting;
    (string Held, double Until)? resting;

    public void Play()
    {
        Witness.SayErrors();
        HeadlessDriver driver = PlayedRun.Open(seed, folder);
        if (Rehearsal.Current.HasOpenRun)
        {
            Rehearsal.Current.ContinueGame(false);
            driver.Until(() => InGame.isInDungeon && Dungeon.IsReady && !GameSave.IsLoading());
            Witness.Say("continued", Holdings());
        }
        // Added only after the continued run is reported, so saves during loading are not
        // announced as new ones.
        GameSave.Writing += OnWriting;
        for (int run = seed; ; run++)
        {
            if (!InGame.isInDungeon)
            {
                List<DungeonModel> dungeons = PlayedRun.Dungeons();
                Witness.Say("begun");
                // Dungeon and hero both turn with the run: run 7 takes the hero 7 % 3 = 1 after
                // Avrel.
                Rehearsal.Current.CreatePlayer("kill", dungeons[run % dungeons.Count].ID, (EHero)(run % 3 + (int)EHero.Avrel));
                Rehearsal.Current.StartGame();
                driver.Until(() => InGame.isInDungeon);
            }
            Receipts.Keep();
            if (!driver.Until(Step, Longest))
            {
                Witness.Say("fault", $"the run stands still: {GameState.GetFirst()}");
                return;
            }
            // Said before the way back, since from here on RunWitness no longer demands that this
            // run goes on.
            Witness.Say("ending");
            PlayedRun.ComeBack(driver);
        }
    }

    void OnWriting()
    {
        string held = Holdings();
        Witness.Say("writing", held);
        isWriting = true;
        // fights and emptied chests go on by themselves, and a finger that is down has chosen already
        bool isWaiting = Rest.IsReached && !player.IsPressing && !GameState.IsOngoing(EGameState.InTreassure);
        // Further saves during a rest keep the first holdings and the first deadline, so they
        // cannot prolong it. A save at which the game is not waiting ends the rest.
        resting = isWaiting ? resting ?? (held, Clock.Now + Quiet) : null;
    }

    /// <summary>Answers whether the run is over.</summary>
    bool Step()
    {
        if (isWriting)
        {
            GameSave.Finish();
            // RunWitness now drops all but the newest holdings; until this word, the older ones
            // count as possible too.
            Witness.Say("written");
            isWriting = false;
        }
        if (resting is not var (held, until))
        {
            player.Act();
        }
        else if (Clock.Now >= until)
        {
            // Nothing was pressed since the save, so a difference means that the game went on by
            // itself from a state it had already saved.
            if (Holdings() != held)
                Witness.Say("fault", $"half a choice was saved ({GameState.GetFirst()}): {held} became {Holdings()}");
            resting = null;
        }
        return !InGame.isInDungeon;
    }

    static string Holdings()
    {
        // The texts are compared whole, so the order of the cards, relics and potions counts as
        // well.
        IEnumerable<IEntity> things = [.. PlayerInventory.GetCardsInDeck()!, .. PlayerInventory.RelicDisc!.InOrder, .. PlayerInventory.GetPotions()];
        IEnumerable<AiCharacter> enemies = GameState.IsOngoing(EGameState.Battling) ? Battle.GetCurrent()!.EnemyGroup.GetEnemies() : [];
        return $"floor {Dungeon.Instance?.CurrentFloorNumber} at {Floor.CurrentCell?.GetColRowString()}, {Player.Hero!.GetHpLossTarget()}/{Player.Hero.GetHP()!.MaxValue}, "
            + $"{PlayerInventory.TransactionResult} gold, {string.Join(' ', things.Select(thing => thing.GetID()))}; "
            + string.Join(' ', enemies.Select(enemy => $"{enemy.GetID()} {enemy.GetHpLossTarget()} {enemy.Intent?.GetID()}"));
    }
}
