/*
 * Drives real runs, cuts them off at chosen moments, starts the program again in the same folder
 * and compares what the heroine owns before and after. The tests bring the game to a state, leave
 * it by quitting or by simply starting a new program, and let GoOn read the save back. Because a
 * restart replaces the game's objects, the comparisons rest on texts such as the one Holdings
 * builds, or on values noted beforehand. A save that is tampered with is changed only after
 * StartProgram has ended the old program, since that one could still write to it.
 */
namespace Tests.Run;

/// <summary>No moment of quitting costs or pays anything.</summary>
public class QuittingTests : RunFixture
{
    /// <summary>
    /// The first three are names inside the run's folder and only become paths through FileOf;
    /// Enemy is the key by which Fight looks up the enemy group.
    /// </summary>
    const string Main = "SaveData.bin", Backup = "BackupSaveData.bin", Prefs = "preferences.txt", Enemy = "こぼれたインク";

    /// <summary>
    /// Asks for the hero at each use, so after a restart it reads the life of the new hero and not
    /// of the one left behind.
    /// </summary>
    static VitalStat Life => Player.Hero!.GetHP()!;

    /// <summary>
    /// Collects each different save that quitting produces while a choice takes effect, then
    /// continues from each of them. The result may be the holdings from before or from after the
    /// choice, but no mixture, such as gold paid without the card.
    /// </summary>
    [Theory]
    [InlineData("rest")]
    [InlineData("search")]
    [InlineData("forget")]
    [InlineData("removal")]
    [InlineData("removal and away")]
    [InlineData("purchase")]
    [InlineData("answer")]
    [InlineData("loot")]
    public void A_choice_is_saved_whole_or_not_at_all(string choice)
    {
        Begin();
        Life.CurrentValue = 40;
        PlayerInventory.SetGold(500);
        // The pattern binds tighter than the conjunction: rest is needed in both states, InMap and
        // Idle. Arrange may replace this condition for choices that end elsewhere.
        Func<bool> isDone = () => Rest.IsReached && GameState.GetFirst() is EGameState.InMap or EGameState.Idle;
        // Only the lead-up happens here. The presses are returned as an action, so that the
        // holdings can be noted before anything is chosen.
        Action choose = Arrange(choice, ref isDone);
        Driver.Play(5);
        string before = Holdings();
        var files = new List<byte[]>();
        choose();
        // the window may be closed in any frame
        PlayUntil(() =>
        {
            // The condition doubles as a probe: whenever it is checked it announces a quit, which
            // writes the save, and the run then plays on as if nothing had happened.
            GameEvents.RaiseEvent(new ApplicationQuitEvent());
            byte[] file = File.ReadAllBytes(FileOf(Main));
            // Compares contents, not references. Equal saves are kept once, which spares a restart
            // for each repeated one, and the list stays in order of time.
            if (!files.Exists(file.SequenceEqual))
                files.Add(file);
            return isDone();
        });
        string after = Holdings();
        // A choice that changed nothing would satisfy the comparisons below without proving
        // anything.
        Assert.NotEqual(before, after);
        List<string> found = files.ConvertAll(file =>
        {
            // The running program has to end before its save is replaced. GoOn then starts another
            // one, which reads the file just written.
            StartProgram(1);
            File.WriteAllBytes(FileOf(Main), file);
            GoOn();
            Driver.Play(10);
            return Holdings();
        });
        // Distinct keeps first appearances in order, so before, before, after shrinks to before,
        // after, while a half-done state would add a third text. Prepending covers a choice whose
        // very first save already holds the outcome.
        Assert.Equal([before, after], found.Prepend(before).Distinct());
        // Distinct would also accept a relapse such as before, after, before; the last save must
        // therefore hold the finished choice.
        Assert.Equal(after, found[^1]);
    }

    [Fact]
    public void The_loot_is_the_same_however_often_it_is_left()
    {
        Begin();
        Fight(Enemy);
        // Stolen gold belongs to this one fight and cannot be worked out again from the enemy
        // group, so it has to come back from the save. It is added before Win, while the loot is
        // not yet made up.
        Battle.GetCurrent()!.EnemyGroup.AddStolen(77);
        Win();
        string loot = Loot();
        // The second round leaves a fight that was itself restored, which shows whether anything
        // gets lost or added with each save.
        for (int i = 0; i < 2; i++)
        {
            QuitAndGoOn();
            Until(() => Battle.IsAllowLeave);
            Assert.Equal(loot, Loot());
        }

        string Loot()
        {
            Driver.Play(5);
            // A pack is listed by the things inside it and any other item by its own ID, so a pack
            // with the same name but other contents is noticed. Holdings in front shows that
            // nothing was taken yet.
            return $"{Holdings()} " + string.Join(' ', Battle.GetCurrent()!.BattleLoot!.PickableItems.SelectMany(item => (item as ILootPack)?.GetContents().Select(thing => thing.GetID()) ?? [item.GetID()]));
        }
    }

    [Fact]
    public void A_fight_that_is_left_in_its_first_turn_begins_as_it_did()
    {
        Begin();
        // Noted before the cell is entered, as the groups waiting on the map must also be the same
        // after the return.
        string waiting = Waiting();
        Floor.CurrentCell!.GetBranches()[0].Destination!.Enter();
        string first = FirstTurn();
        // GoOn starts with another seed, so equal hands and enemies cannot come from rolling the
        // same dice again.
        QuitAndGoOn();
        Assert.Equal((waiting, first), (Waiting(), FirstTurn()));

        static string Waiting() => string.Join(' ', Floor.GetFixedGroups().SelectMany(column => column.Value.Values));

        string FirstTurn()
        {
            // With only one of these conditions the hand could be read while cards are still being
            // dealt or actions are still changing the enemies.
            Until(() => Turn.IsPlayAllowed() && Hand.CardCount > 0 && !ActionChain.IsBusy());
            return string.Join(' ', Hand.Instance!.GetEntities().Select(card => card.GetID()).Concat(Battle.GetCurrent()!.EnemyGroup.GetEnemies().Select(enemy => $"{enemy.GetID()} {enemy.GetHP()}")));
        }
    }

    [Fact]
    public void A_later_page_and_a_rich_chest_come_back()
    {
        Begin();
        GameTick.RunCoroutine(Treasure.AddTreasure(2));
        Treasure.Enter(null);
        Press("treasureButton");
        // The IDs are copied into a list now, because Treasure.Items is asked again after the
        // restart.
        List<string> inside = [.. Treasure.Items.Select(relic => relic.GetID())];
        QuitAndGoOn();
        // Adding two treasures makes three relics in the chest. The count proves that the rich
        // chest was really there to be saved, and the joined IDs compare both contents and order.
        Assert.Equal((3, string.Join(' ', inside)), (inside.Count, string.Join(' ', Treasure.Items.Select(relic => relic.GetID()))));
        Treasure.Leave();
        Until(() => !GameState.IsOngoing(EGameState.InTreassure) && Rest.IsReached);

        // A page outside the floor's own list can be reached only through the story, so the
        // current page must be restored by itself and not picked from that list.
        HappeningModel later = DatabaseManager.GetAll<HappeningModel>().First(page => !Floor.GetHappeningList()!.Contains(page));
        Meet(Floor.GetHappeningList()![0]);
        BaseAction.Post(new ContinueStory(later.ID));
        Driver.Play(2);
        QuitAndGoOn();
        // Compares references: the restored happening must point at the model held by the
        // database, not at a copy with equal values.
        Assert.Same(later, Happening.CurrentModel);
        Assert.NotEmpty(Happening.GetCurrent()!.OptionsHistory);
    }

    [Fact]
    public void The_next_floor_heals_whenever_the_last_is_left()
    {
        Begin();
        Life.CurrentValue = 5;
        // Leaving any cell of the last row ends the floor, so the run jumps there instead of
        // playing all the rows.
        Floor first = Floor.GetCurrent()!;
        (Floor.CurrentCell = first.GetRow(first.Rows - 1).First(cell => cell != null))!.Leave();
        Until(() => Floor.GetCurrent() != first);
        // The next floor already exists but has not opened. A quit at this point must still save
        // the floor that was left, so that going on repeats the passage and its healing.
        GameEvents.RaiseEvent(new ApplicationQuitEvent());
        Assert.Equal(first.GetID(), Saved().DungeonSave.FloorSave.FloorID);
        Until(() => Floor.GetCurrent()!.HasOpened);
        QuitAndGoOn();
        // Life was set to 5, so a full bar on floor 2 shows that the healing happened and was
        // kept.
        Assert.Equal((2, Life.MaxValue), (Dungeon.Instance!.CurrentFloorNumber, Life.CurrentValue));
    }

    [Fact]
    public void What_she_has_is_as_it_was()
    {
        Begin();
        List<Relic> relics = [.. DatabaseManager.GetAll<RelicModel>().Take(3).Select(model => new Relic(model))];
        relics.ForEach(relic => relic.ObtainImmediate());
        PlayerInventory.RelicDisc!.FocusOn(relics[0]);
        // The belt has to be widened before the loop below puts five potions into it.
        PlayerInventory.PotionBelt!.SetCapacity(5);
        for (int i = 0; i < 5; i++)
            new Potion(DatabaseManager.GetAll<PotionModel>()[i]).ObtainImmediate();
        InGame.MaximumNumberOfPlayedCardsPerTurn = 7;
        // What the relics do on being obtained has to be over before life is read, or the
        // difference of 30 would not hold.
        PlayUntil(() => Rest.IsReached);
        int life = Life.CurrentValue;
        GameTick.RunCoroutine(Player.Hero!.LoseHP(30, null, false));
        QuitAndGoOn();
        Assert.Equal((life - 30, 5, 7), (Life.CurrentValue, PlayerInventory.PotionCount, InGame.MaximumNumberOfPlayedCardsPerTurn));
        Assert.Equal(relics.Select(relic => relic.GetID()), PlayerInventory.GetRelics()!.Select(relic => relic.GetID()));
    }

    [Fact]
    public void An_enemy_with_one_skill_twice_keeps_the_one_it_announced()
    {
        // Looks for an enemy with at least two skill options of the same ID. An intent saved by ID
        // alone would lead back to the first of them.
        AiCharacterModel model = DatabaseManager.GetAll<AiCharacterModel>().First(enemy => enemy.SkillOptions.CountBy(option => option.GetID()).Any(count => count.Value > 1));
        var enemy = new AiCharacter(model, ECharacterAlliance.Enemy);
        enemy.InitSkills();
        foreach (SkillOption option in enemy.SkillOptions)
        {
            enemy.SetIntent(option.GetSkill(enemy));
            // Sends the enemy through its saved form and back for each option in turn; the second
            // of two equal IDs must return its own model, not its twin's.
            Assert.Same(option.SkillModel, new EnemySave(new EnemySave(enemy).GetSaveData()).GetEnemy(true)!.Intent!.Model);
        }
    }

    [Fact]
    public void A_run_is_saved_as_its_start_is_answered_and_what_she_brought_still_works()
    {
        // A stat change on obtaining leaves a modifier that can be counted. If the effect were
        // lost, or applied again on loading, Stats would differ.
        RelicModel bringing = DatabaseManager.GetAll<RelicModel>().First(relic => relic.Abilities.Exists(ability =>
            ability is { Action: ModifyStat, Trigger.TriggerCategory: ETriggerCategory.OnObtain }));
        Bring();
        Until(() => Dungeon.IsReady && Rest.IsReached);
        string whole = Stats();
        // The first run gave the expected text. The second is cut off once it counts as playing,
        // while its map is not ready, so its save has to come from answering the start.
        StartProgram(1);
        Bring();
        Assert.False(Dungeon.IsReady);
        // The second pass continues from what the first one left on disk, without any orderly quit
        // between them.
        for (int i = 0; i < 2; i++)
        {
            GoOn();
            Until(() => Rest.IsReached);
            Driver.Play(1);
            Assert.Equal(whole, Stats());
        }

        void Bring()
        {
            Begin(isAwaited: false);
            Until(() => InGame.isInDungeon);
            // The relic must be among the equipment before the run begins to play. Hence Begin
            // does not wait for the map here, and this line stands between the two waits.
            InGame.GameModel!.EquipmentModel!.Relics.Add(bringing.ID);
            Until(() => Rehearsal.Current.Status == Rehearsal.Stage.Playing);
        }

        static string Stats() => $"{Holdings()} {string.Join(' ', Player.Hero!.GetAllModifiers().Select(modifier => $"{modifier.TargetStat}{modifier.Value}"))}";
    }

    [Theory]
    [InlineData("stale digests", 222)]
    [InlineData("no digests", 222)]
    [InlineData("damaged main file", 111)]
    public void A_whole_file_goes_on_whatever_the_digests_say(string mishap, int gold)
    {
        Begin();
        PlayerInventory.SetGold(111);
        // The backup holds 111 gold and the main file will later hold 222, so the gold at the end
        // tells which of them was read.
        GameSave.SaveBackup();
        StartProgram(1);
        // These preferences were written for the earlier save. Put back later, they carry digests
        // that do not fit the newer main file.
        string[] early = File.ReadAllLines(FileOf(Prefs));
        GoOn();
        PlayerInventory.SetGold(222);
        Frame.Quit();
        StartProgram(1);
        byte[] file = File.ReadAllBytes(FileOf(Main));
        // XOR with 1 flips the lowest bit of the middle byte, while XOR with 0 leaves the file
        // whole. A single bit is enough to make the game turn to the backup.
        file[file.Length / 2] ^= (byte)(mishap == "damaged main file" ? 1 : 0);
        File.WriteAllBytes(FileOf(Main), file);
        // Lines are dropped only in the case without digests; the other two cases get the early
        // preferences complete.
        File.WriteAllLines(FileOf(Prefs), early.Where(line => mishap != "no digests" || !line.Contains("IntegrityHash")));
        GoOn();
        Assert.Equal(gold, PlayerInventory.Gold);
    }

    [Fact]
    public void A_save_that_cannot_be_written_is_said_once_and_leaves_the_old_one()
    {
        Begin();
        Driver.Play(1);
        GameSave.Finish();
        string digest = Preferences.GetText("SaveIntegrityHash"), before = Holdings();
        // A folder of this name stands where the new save would be written, so writing fails
        // before the old file is touched.
        Directory.CreateDirectory(FileOf(Main + ".new"));
        // The first failure must show the message and the second must stay silent. The window is
        // closed in between, or its text would still be read in the second pass.
        foreach (bool isSaid in (bool[])[true, false])
        {
            PlayerInventory.SetGold(999);
            GameSave.Save();
            GameSave.Finish();
            Driver.Play(1);
            Assert.Equal(isSaid, Driver.Reads("セーブできません"));
            if (isSaid)
                Press("closeButton");
            Driver.Play(1);
        }
        // The digest must keep describing the old file, which is still the one on disk.
        Assert.Equal(digest, Preferences.GetText("SaveIntegrityHash"));
        Directory.Delete(FileOf(Main + ".new"));
        GoOn();
        Assert.Equal(before, Holdings());
        // These errors were provoked. Only those naming the main file are taken out, so others
        // remain in the list.
        Errors.RemoveAll(error => error.Contains(Main));
    }

    [Fact]
    public void Going_on_without_a_readable_save_ends_with_a_result()
    {
        Begin();
        StartProgram(1);
        File.WriteAllText(FileOf(Main), "rubbish");
        // With the backup gone there is nothing left to fall back on.
        File.Delete(FileOf(Backup));
        CoroutineHandler.StartStaticCoroutine(InGame.Continue(new(null), "key", 1, false));
        // Continue enters the dungeon before its first wait, so the flag is already set here and
        // has to be taken back when reading fails.
        Assert.True(InGame.isInDungeon);
        Driver.Play(2);
        Assert.Equal((EGameResult.ServerFail, true, false), (InGame.Result?.Result, InGame.isContinueReady, InGame.isInDungeon));
        Errors.Remove("the saved run cannot be read");
    }

    /// <summary>Leads up to a choice, and answers the presses that make it.</summary>
    Action Arrange(string choice, ref Func<bool> isDone)
    {
        switch (choice)
        {
            case "rest" or "search" or "forget":
                // The options are added before the camp is entered, since the presses below look
                // for their buttons.
                Camp.AddOption(ECampOption.FindRelic);
                Camp.AddOption(ECampOption.RemoveCards);
                Camp.Enter(null);
                return () =>
                {
                    Press(choice switch { "rest" => "healButton", "search" => "findRelicButton", _ => "removeCardButton" });
                    // The map's state may still satisfy isDone just after the press, so the action
                    // returns only once the choice has opened something.
                    Until(() => Window.IsAnyOpen() || GameState.IsOngoing(EGameState.Inspector));
                };
            case "removal":
                Shop.Enter(null);
                // The shop stays open after a removal, so the end is told by its count and not by
                // a return to the map.
                isDone = () => Shop.RemovalCount == 1 && Rest.IsReached;
                return () =>
                {
                    Press("removeCardButton");
                    Until(() => GameState.IsOngoing(EGameState.Inspector));
                };
            case "removal and away":
                Shop.Enter(null);
                isDone = () => Shop.RemovalCount == 1 && Rest.IsReached;
                return () =>
                {
                    Press("removeCardButton");
                    Until(() => GameState.IsOngoing(EGameState.Inspector));
                    // Waits for the short span in which the card has been chosen but the shop is
                    // still at work, and leaves in the midst of it.
                    PlayUntil(() => Shop.GetCurrent()!.IsBusy() && !CardRemove.IsOngoing);
                    Shop.Leave();
                    // and no step further
                    GameView.Instance!.SetRaycastBlockerForInGame(true);
                };
            case "purchase":
                Shop.Enter(null);
                isDone = () => Rest.IsReached;
                return () => Press("buyButton");
            case "answer":
                // Such a page costs life and gives a relic, so an answer saved by halves shows in
                // Holdings as one without the other.
                HappeningModel page = DatabaseManager.GetAll<HappeningModel>().First(page => page.OptionList.Exists(IsTrade));
                Meet(page);
                return () => Press(Happening.GetCurrent()!.OptionsHistory.First(option => IsTrade(option.Model!)).GetTransform);
            default:
                Fight(Enemy);
                Win();
                return () => { };
        }

        static bool IsTrade(HappeningOptionModel option) => option.Abilities.Exists(ability => ability.Action is LoseHP) && option.Abilities.Exists(ability => ability.Action is Obtain<Relic>);
    }

    void Meet(HappeningModel page)
    {
        // The happening has to be entered and at rest before its list is touched. The page joins
        // the list first, then the roulette is started on it, so chance does not decide which one
        // comes.
        Happening.Enter(null);
        Until(() => GameState.IsOngoing(EGameState.InHappening) && Rest.IsReached);
        Happening.GetCurrent()!.HappeningList.Add(page);
        Happening.StartRoulette(page);
        Until(() => Happening.CurrentModel == page);
    }

    /// <summary>
    /// Reads the main file from disk with the game's key and leaves the running game as it is.
    /// </summary>
    static GameSave Saved() => new SaveFile(Main, "", new() { CryptKey = GameSave.CryptoKey }).Read()!;

    /// <summary>
    /// Puts life, gold and the IDs of cards, relics and potions into one text. Their order counts,
    /// so a reshuffled deck is a difference too.
    /// </summary>
    static string Holdings() => $"{Life}, {PlayerInventory.TransactionResult} gold, "
        + string.Join(' ', [.. PlayerInventory.GetCardsInDeck()!.Select(card => card.GetID()), .. PlayerInventory.GetRelics()!.Select(relic => relic.GetID()), .. PlayerInventory.GetPotions().Select(potion => potion.GetID())]);
}
