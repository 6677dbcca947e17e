/*
 * Tests a dungeon run from start to end: what a start may ask for, what floors offer, and what the
 * end pays. Start and OneFight build a valid request, and each test changes only what it is about.
 * A run must be started before floors or an end can be reported, and ending it closes it. Rewards
 * are read from the report in the reply, while drops, stamina and presents come from the player's
 * info.
 */
using Floor = System.Collections.Generic.OrderedDictionary<int, System.Collections.Generic.OrderedDictionary<int, int>>;

namespace Tests.Backends;

public sealed class RunTests : BackendTest
{
    DungeonRow First => Server.Tables.All<DungeonRow>().Single(row => row.CampaignID == "c1-e1-1");

    DungeonRow Free => Server.Tables.Get<DungeonRow>(300001);

    [Theory]
    [InlineData("a locked dungeon")]
    [InlineData("too much boost")]
    [InlineData("a heroine who has not joined")]
    [InlineData("a card that is not researched")]
    [InlineData("equipment that is not hers")]
    public void A_start_is_refused_for(string fault)
    {
        DungeonStart.Request start = Start(First);
        // Each case spoils one field of an otherwise valid start, so the refusal can only come
        // from that field. The equipment case is the default branch.
        Action spoil = fault switch
        {
            "a locked dungeon" => () => start.dungeon_id = 1005203,
            "too much boost" => () => start.use_bp = 6,
            "a heroine who has not joined" => () => start.character_id = Server.Tables.All<CharacterRow>().First(row => Player.Count(row.ID) == 0).ID,
            "a card that is not researched" => () => start.pickup_cards = [Server.Id("スピニング")],
            _ => () => start.pickup_equipments = [Server.Id("半券のお守り")],
        };
        spoil();
        Player.IsRefused(ApiName.DungeonStart, start);
    }

    [Fact]
    public void No_more_comes_home_than_the_floors_have_offered_however_many_are_announced()
    {
        Player.Do(call => call.Info.dungeon_history!.Entry(Free.ID).clear_count = 1);
        Player.Call(ApiName.DungeonStart, Start(Free));
        // The start already named the fight of column 0, so reports go on from column 1 to 19.
        for (int floor = 1; floor < 20; floor++)
            Player.Call(ApiName.DungeonFloorEnd, new DungeonFloorEnd.Request { enemies = OneFight(floor) });
        var drops = Player.Info.active_dungeon!.drop_list![19][0];
        // Reporting floor 19 again must return the drops already rolled, or a client could repeat
        // a floor for better ones.
        Assert.Equal(drops, Player.Call<User.Info>(ApiName.DungeonFloorEnd, new DungeonFloorEnd.Request { enemies = OneFight(19) }).active_dungeon!.drop_list![19][0]);

        var greed = new DungeonEnd.Request { status = DungeonEnd.Status.Retire, hold_item_list = new(Server.Tables.All<MaterialRow>().Select(row => KeyValuePair.Create(row.ID, 999))) };
        // The request claims 999 of every material, but only what was offered comes home, in total
        // one piece per floor.
        Assert.Equal(Free.FloorNum, Player.Call<DungeonEnd.Response>(ApiName.DungeonEnd, greed).dungeon_report!.drop_item!.Values.Sum());
        // The first end closed the run, so the same request has nothing left to end.
        Player.IsRefused(ApiName.DungeonEnd, greed);
    }

    [Fact]
    public void A_first_clear_and_a_star_are_paid_once_and_a_lost_run_pays_no_wages()
    {
        DungeonEnd.DungeonReport Play(DungeonEnd.Status status)
        {
            Player.Call(ApiName.DungeonStart, Start(First));
            return Player.Call<DungeonEnd.Response>(ApiName.DungeonEnd, new DungeonEnd.Request { status = status, room_count = 1, mission_flag = User.DungeonHistory.MissionFlag.Mission1 }).dungeon_report!;
        }

        static (bool, bool, bool) Paid(DungeonEnd.DungeonReport report) => (report.first_clear_reward?.Count > 0, report.mission_clear_reward?.Count > 0, report.giff > 0);
        // The three runs are played in the order written. The lost one reports the star as well
        // but gets nothing; the first clear pays all three; the second clear pays only wages.
        Assert.Equal([(false, false, false), (true, true, true), (false, false, true)], [Paid(Play(DungeonEnd.Status.Failed)), Paid(Play(DungeonEnd.Status.Clear)), Paid(Play(DungeonEnd.Status.Clear))]);
    }

    /// <summary>
    /// Two points of stamina double the rank points for Clear and for Retire alike, while Failed
    /// gets the same as a run without stamina.
    /// </summary>
    [Theory]
    [InlineData(DungeonEnd.Status.Clear, 2)]
    [InlineData(DungeonEnd.Status.Retire, 2)]
    [InlineData(DungeonEnd.Status.Failed, 1)]
    public void Stamina_multiplies_the_rewards_unless_the_run_is_lost_or_given_up(DungeonEnd.Status status, int times)
    {
        int Points(int bp)
        {
            DungeonStart.Request start = Start(First);
            start.use_bp = bp;
            Player.Call(ApiName.DungeonStart, start);
            return Player.Call<DungeonEnd.Response>(ApiName.DungeonEnd, new DungeonEnd.Request { status = status, room_count = 1 }).dungeon_report!.rank_point;
        }

        Assert.Equal(times * Points(0), Points(2));
    }

    [Fact]
    public void A_run_whose_start_was_never_answered_gives_back_its_price_once_a_day()
    {
        int card = Server.Id("スピニング");
        Player.Do(call =>
        {
            call.Purse.Grant(card);
            call.Purse.Research(card, 100);
            call.Purse.Grant(Server.Id("ヨハネスブルー"), 9);
        });
        // Plays one run with a boost and a card, then tells whether a present arrived. Stamina is
        // read just before the start, so what recovers over passed days does not disturb the
        // comparison.
        bool IsGivenBack(DungeonEnd.Request end)
        {
            (int presents, int before) = (Player.Info.present_list!.Count, Player.Info.bp!.Value);
            DungeonStart.Request start = Start(First);
            (start.use_bp, start.pickup_cards) = (1, [card]);
            Player.Call(ApiName.DungeonStart, start);
            Player.Call(ApiName.DungeonEnd, end);
            bool isBack = Player.Info.present_list!.Count > presents;
            // Both must go together: stamina is back at its old value exactly when a present has
            // come.
            Assert.Equal(isBack, Player.Info.bp!.Value == before);
            return isBack;
        }

        // A Retire with no rooms and no time is how a client ends a run it knows nothing about.
        // With a room and a minute reported, or with Failed, nothing is returned.
        var unknown = new DungeonEnd.Request { status = DungeonEnd.Status.Retire };
        Assert.False(IsGivenBack(new() { status = DungeonEnd.Status.Failed }));
        Assert.False(IsGivenBack(new() { status = DungeonEnd.Status.Retire, room_count = 1, time = 60_000 }));
        // Evaluated in order, so the first is given back and the second on the same day is not.
        Assert.Equal([true, false], [IsGivenBack(unknown), IsGivenBack(unknown)]);
        Assert.Contains(Player.Info.present_list!.Values, present => present.item_list!.ContainsKey(PackedId.Giff) && present.item_list.Count > 1);
        Server.Pass(days: 1);
        Assert.True(IsGivenBack(unknown));
    }

    DungeonStart.Request Start(DungeonRow dungeon) => new() { dungeon_id = dungeon.ID, character_id = (int)Player.Info.character_list!.Keys.First(), enemies = OneFight(0) };

    /// <summary>
    /// Maps the column to a single fight in row 0, using the first enemy group of the table.
    /// </summary>
    Floor OneFight(int column) => new() { [column] = new() { [0] = Server.Tables.All<EnemyGroupRow>()[0].ID } };
}
