/*
 * Lays player records from the server over master rows and checks what the tables then report.
 * Rows are filled first, because a record only changes items that have one. Store.ApplyLogin takes
 * a whole login reply, while Store.Apply takes a partial record and the categories to update.
 * Items keep their identity across these calls, so a test can hold one and watch it change. Some
 * tables read others, such as dungeon blocks reading dungeons, so the order of updating matters.
 */
using Protocol;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.Tests.Tables;

public sealed class PlayerRecordTests : TableTest
{
    [Fact]
    public void A_login_reaches_the_tables_that_read_each_other()
    {
        var dungeons = Fill<Dungeon>("""
            {ID: 1000002, ParentDungeonBlockID1: 11}, {ID: 1000003, ParentDungeonBlockID1: 12, UnlockDungeonID: 1000002},
            {ID: 1000004, ParentDungeonBlockID1: 12, UnlockDungeonID: 1000003}, {ID: 300001, ParentDungeonBlockID1: 3}
            """);
        // Here UnlockDungeonID names a block: 12 opens once block 11 is complete. Block 20 waits
        // for block 10, which is complete only when its children 11 and 12 are.
        var blocks = Fill<DungeonBlock>("""
            {ID: 3, Category: 3}, {ID: 10}, {ID: 11, ParentDungeonBlockID: 10}, {ID: 12, ParentDungeonBlockID: 10, UnlockDungeonID: 11},
            {ID: 20, UnlockDungeonID: 10}, {ID: 30, UnlockDungeonID: 99}
            """);
        Fill<LoginBonus>("{ID: 5, Name: '木戸銭', Type: 'normal'}");
        var prizes = Fill<LoginBonusPrize>("{LoginBonusID: 5, Date: 3, Num: 33}");

        // Block 30's key expires one minute after the test clock's start. The second argument
        // gives the day reached per login bonus, and bonus 6 has no row, so it must do no harm.
        Store.ApplyLogin(Read<User>("""
            support_id: 'S1', info: {
              profile: {simple: {name: '座長', user_level: 2}, details: {free_dungeon: {best_time: 2147483647, high_score: 900}}},
              dungeon_history: {'1000002': {clear_count: 1, challenge_count: 3, mission_flag: 5}, '300001': {challenge_count: 1}},
              unlocked_dungeon_list: {'30': {expiration: 1800000060000}},
              login_status: {login_bonus_list: {'5': {history: {'3': true}}}},
              present_list: {a: {message_id: 1, message: '5|3', item_list: {'1': 1}}}}
            """), new Dictionary<int, int> { [5] = 3, [6] = 1 });

        // Clearing 1000002 opens 1000003. That one is not cleared yet, so 1000004 stays shut.
        Assert.Equal([true, true, false, true], dungeons.Rows.Select(row => row.IsUnlocked));
        // Block 30 is missing although its key is valid, because IsUnlocked and IsUnlockedByKey
        // are separate answers.
        Assert.Equal([3, 10, 11, 12], blocks.Rows.Where(row => row.IsUnlocked).Select(row => row.ID));
        // The mission flags are bits: 5 is binary 101, so missions 1 and 3 are cleared and 2 is
        // not.
        Assert.Equal((true, false, true), (dungeons.Rows[0].MissionClearedID1, dungeons.Rows[0].MissionClearedID2, dungeons.Rows[0].MissionClearedID3));
        // A best time of 2147483647, the largest int, is reported as 0, while the high score
        // passes through unchanged.
        Assert.Equal((0, 900), (dungeons.Rows[3].BestTime, dungeons.Rows[3].HighScore));
        UserInfo user = Store.Get<UserInfo>();
        // The challenge count sums all dungeons, here 3 + 1. LastStoryID is the cleared 1000002
        // and not the other dungeon in the history.
        Assert.Equal(("S1", "座長", 1000002, 4), (user.UserId, user.UserName, user.LastStoryID, user.DungeonHistory.ChallengeCount));
        // The present's message '5|3' begins with the bonus id, and the description is taken from
        // that bonus's row. LoginBonus must be filled before the login for this.
        Assert.Equal("木戸銭", Store.Get<Storage>().storageContainer.Single().Description);
        Assert.True(Store.Get<LoginBonus>().loginBonusHistory!.login_bonus_list![5].history![3]);
        // The tuple is evaluated from left to right. Fetching takes the prize off the list, so the
        // same question is answered true before and false after.
        Assert.Equal((true, 33, false), (prizes.NeedProcessing(), prizes.FetchFromProcessList()!.Num, prizes.NeedProcessing()));

        Assert.True(blocks.GetItem(30)!.IsUnlockedByKey);
        // Two minutes take the clock past the key's one minute. No new record is applied, so
        // expiry is judged at the moment of reading.
        Time.Advance(TimeSpan.FromMinutes(2));
        Assert.False(blocks.GetItem(30)!.IsUnlockedByKey);

        // Named in the wrong order, the blocks still follow the dungeons; what the reply leaves out stays.
        Store.Apply(Record("dungeon_history: {'1000003': {clear_count: 1}, '1000004': {clear_count: 1}}"), Category.UserInfo, Category.DungeonBlock, Category.Dungeon);
        // Clearing 1000003 and 1000004 completes block 12. Block 11 still counts from the login,
        // so block 10 is complete and 20 opens.
        Assert.Equal((true, "座長", 2), (blocks.GetItem(20)!.IsUnlocked, user.UserName, user.UserLevel));
    }

    [Fact]
    public void Every_counted_list_reaches_its_table_and_is_new_only_once()
    {
        int ore = Id(DataClass.Material, 1);
        (string List, int Id)[] held =
        [
            ("currency", Fill<Currency>($"{{ID: {PackedId.Giff}}}").Rows[0].ID), ("material", Fill<Material>($"{{ID: {ore}}}").Rows[0].ID),
            ("research_ticket", Fill<ResearchTicket>($"{{ID: {Id(DataClass.Researchticket, 1)}}}").Rows[0].ID),
            ("gacha_ticket", Fill<GachaTicket>($"{{ID: {Id(DataClass.GachaTicket, 1)}}}").Rows[0].ID),
            ("recovery_ticket", Fill<RecoveryItem>($"{{ID: {Id(DataClass.RecoveryItem, 1)}}}").Rows[0].ID),
            ("strengthen_ticket", Fill<StrengthenTicket>($"{{ID: {Id(DataClass.Strengthenticket, 1)}}}").Rows[0].ID),
            ("skip_ticket", Fill<DungeonSkipTicket>($"{{ID: {Id(DataClass.DungeonSkipTicket, 1)}}}").Rows[0].ID),
            ("dungeon_unlock_key", Fill<DungeonUnlockKey>($"{{ID: {Id(DataClass.DungeonUnlockKey, 1)}}}").Rows[0].ID),
        ];
        // Each list also carries an id '1' that has no master row. Such entries must be passed
        // over without disturbing the item that has one.
        User.Info reply = Record(string.Join(',', held.Select(item => $"{item.List}_list: {{'{item.Id}': {{num: 7}}, '1': {{num: 1}}}}")));

        Store.Apply(reply, [.. NetworkDataStorage.Holdings, Category.Material]);
        // An empty record says nothing about the lists, so the counts must stay at 7 and not fall
        // to 0.
        Store.Apply(new(), NetworkDataStorage.Holdings);
        Assert.All(held, item => Assert.Equal(7, Store.GetByID(item.Id)!.GetNumber()));
        Assert.True(Store.GetByID(ore)!.GetIsNew());
        // The same record again brings nothing new, which ends the material's new mark.
        Store.Apply(reply, Category.Material);
        Assert.False(Store.GetByID(ore)!.GetIsNew());
    }

    [Fact]
    public void Cards_and_equipment_keep_their_progress_and_potions_take_the_servers()
    {
        (Card.Item card, Potion.Item potion) = (Fill<Card>("{ID: 1}").Rows[0], Fill<Potion>("{ID: 1}").Rows[0]);
        // AttachedCardId ties the sword to the card above, so its SpecialType depends on more than
        // the equipment list.
        Equipment.Item sword = Fill<Equipment>("{ID: 1, AttachedCardId: 1}").Rows[0];
        // Progress first reaches 100 and then falls to 40. The card stays unlocked after the drop,
        // whereas the potion goes by the latest value and is locked again.
        foreach (int progress in new[] { 100, 40 })
        {
            string entry = $"{{'1': {{progress: {progress}, slot_list: {{slot2: {{effect: 5}}}}}}}}";
            Store.Apply(Record($"card_list: {entry}, potion_list: {entry}, equip_list: {entry}"), NetworkDataStorage.Holdings);
        }

        Assert.Equal((true, false, 40), (card.IsUnlocked, potion.IsUnlocked, potion.Progress));
        Assert.Equal(Equipment.SpecialEquipType.CanDropAndBringUpgradedCard, sword.SpecialType);
        // The draft call takes over only draft_effect: EffectID stays 5 although the record says
        // 6. Slot 1 was never listed and so remains locked.
        Store.Get<Equipment>().FirebaseUserInfoDraft(Record("equip_list: {'1': {slot_list: {slot2: {effect: 6, draft_effect: 9}}}}"));
        Assert.Equal((false, 5, 9), (sword.Slot1.IsUnlock, sword.Slot2.EffectID, sword.Slot2.DraftEffectID));

        User.Info found = Record("card_list: {'1': {picked: true, picked_time: 7, research_end_time: 5}}");
        // With isOverridePick false, the record's picked flag does not reach PickedUp, but
        // picked_time is still taken.
        Store.Get<Card>().FirebaseUserInfo(found, isOverridePick: false);
        Assert.Equal((true, false, 7), (card.IsNew, card.PickedUp, card.PickedTime));
    }

    [Fact]
    public void After_a_take_over_cards_and_choices_go_by_the_new_account()
    {
        int avrel = Id(DataClass.Character, 0, type: 1), nimsa = Id(DataClass.Character, 0, type: 2), herDress = Id(DataClass.Costume, 0, type: 2);
        // The choices live in preferences, outside the tables, so they survive InitBaseClasses and
        // must be checked against whichever account logs in.
        Preferences.Set(Character.ChosenKey, 2);
        Preferences.Set(Costume.ChosenKey, herDress);
        (Character.Type, int, bool) LogIn(string heroines)
        {
            // Emptying the tables stands for the change of account. Rows have to be filled again
            // before ApplyLogin, or the record would find nothing to apply to.
            Store.InitBaseClasses();
            Fill<Character>($"{{ID: {avrel}}}, {{ID: {nimsa}}}");
            Fill<Costume>($"{{ID: {Costume.DefaultID}}}, {{ID: {herDress}}}");
            Card.Item card = Fill<Card>("{ID: 1, UnlockLevel: 5}").Rows[0];
            Store.ApplyLogin(new() { info = Record($"character_list: {{{heroines}}}, costume_list: {{'{Costume.DefaultID}': true, '{herDress}': false}}") }, null);
            return (Store.Get<Character>().Chosen, Store.Get<Costume>().Chosen, card.GetIsAbleToPickUp());
        }

        // Her dress is chosen although its entry is false, so being listed is what counts. Levels
        // 1 and 5 are enough for the card's UnlockLevel of 5.
        Assert.Equal((Character.Type.Nimsa, herDress, true), LogIn($"'{avrel}': {{level: 1}}, '{nimsa}': {{level: 5}}"));
        // Nimsa is not in this account, so the stored choice falls back to Avrel and the default
        // costume, even with the dress still listed. Level 1 alone does not reach 5.
        Assert.Equal((Character.Type.Avrel, Costume.DefaultID, false), LogIn($"'{avrel}': {{level: 1}}"));
    }

    [Fact]
    public void A_daily_mission_only_grows_until_the_next_day_begins()
    {
        // The row is matched along CategoryID, TypeID and SubID, which are the record's nested
        // keys '1', '2' and '0'. Calls build on each other, because the mission keeps its value
        // between them.
        Mission.Item mission = Fill<Mission>("{ID: 4, CategoryID: 1, TypeID: 2, SubID: 0, Goal: 10}").Rows[0];
        (float, bool, bool) After(int expiration, string counted)
        {
            Store.Apply(Record($"mission_list: {{'1': {{expiration: {expiration}, container: {{'2': {{'0': {{{counted}}}}}}}}}}}"), Category.Mission);
            return (mission.Value, mission.IsClear, mission.IsReceived);
        }

        Assert.Equal((5, false, false), After(100, "value: 5"));
        // Under the same expiration a lower count is taken as stale, so 5 stands against 3.
        Assert.Equal((5, false, false), After(100, "value: 3"));
        // Being listed as fulfilled lifts the value to the goal of 10, whatever the counted value
        // says.
        Assert.Equal((10, true, true), After(100, "value: 3, fulfilled_list: {'4': true}, reward_received_list: {'4': true}"));
        // A later expiration starts a new day: value and both flags begin afresh, and going down
        // from 10 to 1 is allowed.
        Assert.Equal((1, false, false), After(200, "value: 1"));
        Assert.Equal(200, mission.Expiration);
    }

    [Fact]
    public void A_present_is_in_the_box_once_and_leaves_with_all_its_items()
    {
        User.Info first = Record("present_list: {a: {message_id: 7, item_list: {'1': 1, '2': 5}}}");
        Store.Apply(first, Category.Storage);
        // Present a is already in the box, so its repeat adds nothing. Its two items make two rows
        // and b adds one.
        Store.Apply(Record("present_list: {a: {item_list: {'1': 1}}, b: {message_id: 2, item_list: {'3': 1}}}"), Category.Storage);
        Assert.Equal(["a", "a", "b"], Store.Get<Storage>().storageContainer.Select(row => row.PresentID));

        // Removal goes by present id, so both rows of a leave. Only b remains, and its description
        // comes from message_id 2.
        Store.Get<Storage>().RemoveFirebaseUserInfo(first);
        Assert.Equal("シナリオ報酬", Store.Get<Storage>().storageContainer.Single().Description);
    }

    [Fact]
    public void Events_are_found_by_their_block_and_a_new_seasons_scores_replace_the_old()
    {
        var league = Fill<EventLeague>("{DungeonBlockID: 60}", "'DungeonBlockID'").GetItem(60)!;
        // Season 2 closes exactly at the clock's time and is still the season reported.
        Fill<EventLeagueSeason>($"{{DungeonBlockID: 60, Season: 1, OpenAt: 0, CloseAt: 1}}, {{DungeonBlockID: 60, Season: 2, OpenAt: 1, CloseAt: {Now}}}", "'DungeonBlockID', 'Season'");
        var marathon = Fill<EventMarathon>("{DungeonBlockID: 50}", "'DungeonBlockID'").GetItem(50)!;
        var milestones = Fill<EventMarathonReward>("{DungeonBlockID: 50, Number: 1}, {DungeonBlockID: 50, Number: 2}", "'DungeonBlockID', 'Number'");

        Store.ApplyLogin(new()
        {
            info = Record("""
                event_data: {league: {'60': {now_league_rank_id: 2, score_list: {'0': {score: 9}, '1': {score: 8}}}},
                  marathon: {'50': {score: 70, received_number: {'2': true}}}}
                """),
        }, null);
        // The score list is replaced as a whole. If the login's entry '1' survived, Single below
        // would throw.
        Store.Apply(Record("event_data: {league: {'60': {score_list: {'0': {score: 1}}}}}"), Category.EventLeague);

        Assert.Equal(("Aリーグ", "Bリーグ", 2, 1), (league.LeagueName, league.BestLeagueName, league.Season, league.ScoreList.Values.Single().score));
        // Only the number listed as received marks its milestone, so row 1 stays open.
        Assert.Equal((70, 2), (marathon.UserScore, milestones.Rows.Single(row => row.HasBeenReceived).Number));
    }

    [Fact]
    public void A_prizes_stock_goes_to_the_gacha_or_to_the_box()
    {
        const string Prize = "{PrizeListID: 12, ItemID: 5}";
        var (plain, boxed) = (Fill<GachaPrizeTable>(Prize).Rows[0], Fill<BoxGachaPrizeTable>(Prize).Rows[0]);
        // A list without prize_list_id goes by its own key, 12, to the plain gacha. One that
        // carries prize_list_id goes by that number to the box, whatever its key.
        Store.ApplyLogin(Read<User>("gacha: {prize_list: {'12': {card_list: {'5': {remain: 3}}}, '1': {prize_list_id: 12, equip_list: {'5': {remain: 8}}}}}"), null);
        Assert.Equal((3u, 8u), (plain.Remain, boxed.Remain));
    }

    /// <summary>
    /// The flags hold one bit per mission. 29 of 50 life is exactly 58 percent and meets mission 2,
    /// so rounding down would break the first row; 28 is 56 percent and leaves 5. In the last row
    /// the run was not cleared, which leaves only the life mission, bit 2.
    /// </summary>
    [Theory]
    [InlineData(0, 29, 0, 7)]
    [InlineData(0, 28, 0, 5)]
    [InlineData(0, 29, 1, 6)]
    [InlineData(2, 29, 0, 2)]
    public void A_run_completes_the_missions_that_are_still_open(int result, int life, int before, int flags)
    {
        Fill<DungeonMission>("""
            {ID: 1, MissionType: 1, Operation: 1, ConditionNum: 1}, {ID: 2, MissionType: 2, Operation: 1, ConditionNum: 58},
            {ID: 3, MissionType: 14, Operation: 2, ConditionNum: 0, NeedClear: true}
            """);
        Dungeon.Item dungeon = Fill<Dungeon>("{ID: 1, DungeonMissionID1: 1, DungeonMissionID2: 2, DungeonMissionID3: 3}").Rows[0];
        // Missions completed earlier are left out of the result: with bit 1 set before, the run
        // reports 6 and not 7.
        dungeon.MissionFlags = before;
        Assert.Equal(flags, (int)DungeonMission.LogBookParsing(dungeon, null, new() { Result = result, CurrentHP = life, MaxHP = 50 }));
    }
}
