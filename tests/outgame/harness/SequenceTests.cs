/*
 * Runs the harness's scripted sequences against the test server and checks which calls arrived,
 * which were refused and how each sequence ended. Pass demands that a sequence finishes without
 * failure, while Refusals collects every error the API reports, so a sequence can pass although
 * some of its steps were refused. Refusals set up with Server.Refuse are used up one per call.
 */
using Protocol;
using TekaFirebaseApi;
using TekaFirebaseTest;
using TekaFirebaseWrapper;
using static TekaFirebaseTest.ApiTest;
using Sequence = TekaFirebaseTest.ApiTest.Sequence;

namespace Outgame.Tests;

public sealed class SequenceTests : HarnessTest
{
    [Fact]
    public void The_full_pass_is_refused_nothing_and_leaves_the_players_folder_alone()
    {
        Pass(Sequence.AllSequenceAsync());
        Assert.Empty(Refusals);
        Assert.Equal((4, 1, 1), (Server.Count(ApiName.FetchRanking), Server.Count(ApiName.GetUserProfile), Server.Count(ApiName.Takeover)));

        // She goes on from the device that has taken her over.
        Assert.Equal(Unit.DeviceId, Server.Last<GetCustomToken.Request>(ApiName.GetCustomToken).device_id);
        // A fresh login still finds the player's name, so the take-over left her account usable
        // from this device.
        Assert.Equal("てすとゆーざー", Run(Unit.LoginAsync()).Response!.user!.info!.profile!.simple!.name);
        Pass(Sequence.UpgradeLoopAsync());
        Assert.Equal(12, Server.Count(ApiName.ChangeEquipmentEffect));
        Assert.Empty(Refusals);
        // The harness's own folder is the only entry, so nothing was written beside it.
        Assert.Equal(["harness"], Directory.GetFileSystemEntries(PlayersFolder).Select(Path.GetFileName));
    }

    [Fact]
    public void Exams_and_events_are_played_on_their_days()
    {
        SignUp();
        for (int day = 0; day < 7; day++)
        {
            Pass(Sequence.ExamSequenceAsync());
            // 25 hours always reach the next day and also shift the hour, so the seven passes do
            // not start at the same time of day.
            Server.Clock.Advance(TimeSpan.FromHours(25));
        }
        GoToDay("夜通し興行");
        Pass(Sequence.MarathonEventAsync());
        GoToDay("一座くらべ");
        Pass(Sequence.LeagueEventAsync());
        Assert.Empty(Refusals);

        // It is still the league's day, so the marathon is closed. Two steps are refused, yet the
        // sequence runs to its end.
        Pass(Sequence.MarathonEventAsync());
        Assert.Equal(2, Refusals.Count);
    }

    [Fact]
    public void Only_a_step_whose_answer_is_needed_ends_a_sequence()
    {
        Server.Refuse(ApiName.IsUserRegistered, ApiErrorCode.BadRequest);
        // The answer to this call decides how to go on, so its refusal ends the sequence and
        // nothing is sent after it.
        Assert.NotNull(Run(Sequence.AllSequenceAsync()).Failure);
        Assert.Equal(ApiName.IsUserRegistered, Calls[^1]);

        SignUp();
        // One refusal is queued for each of the four ranking calls. The sequence carries on, but
        // without a ranking it asks for no profile.
        for (int time = 0; time < 4; time++)
            Server.Refuse(ApiName.FetchRanking, ApiErrorCode.BadRequest);
        Pass(Sequence.ExamSequenceAsync());
        Assert.Equal((4, 0), (Server.Count(ApiName.FetchRanking), Server.Count(ApiName.GetUserProfile)));
    }

    [Fact]
    public void The_exam_loop_finds_another_name_and_outlives_a_pass_that_fails()
    {
        Server.Refuse(ApiName.GetCustomToken, ApiErrorCode.BadRequest);
        Server.Refuse(ApiName.UserRegister, ApiErrorCode.NgWord);
        Pass(Sequence.LoopExamSequenceAsync());
        Assert.Matches("^BOTxx[A-Za-z0-9]{5}$", Server.Last<UserRegister.Request>(ApiName.UserRegister).name);
        // The first token request is refused and costs a pass before its login, hence three token
        // requests but two logins. The refused name is replaced within its pass.
        Assert.Equal((3, 2), (Server.Count(ApiName.GetCustomToken), Server.Count(ApiName.Login)));
        Assert.Equal(ApiName.DungeonEnd, Calls[^1]);
    }

    /// <summary>
    /// The first press starts the loop and each later one flips the switch. Two presses leave it
    /// off, so the pass under way is the last. Three leave it on again, and it runs until stopped.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 3)]
    public void The_endless_loop_is_a_switch(int presses, int passes)
    {
        ApiResult loop = Sequence.InfinityLoopExamSequenceAsyncMain();
        // Only the first press returns the running loop; later ones return a result that is
        // already done.
        for (int press = 1; press < presses; press++)
            Assert.True(Sequence.InfinityLoopExamSequenceAsyncMain().IsDone);
        // After an odd number of presses the loop is still on, and one more press is needed before
        // Pass can see it finish.
        if (!Driver.Until(() => Server.Count(ApiName.UserRegister) == passes) || presses % 2 == 1)
            Sequence.InfinityLoopExamSequenceAsyncMain();
        Pass(loop);
        // As many dungeon ends as passes shows that switching off lets the current pass finish.
        Assert.Equal(passes, Server.Count(ApiName.DungeonEnd));
        Assert.Empty(Refusals);
    }

    [Fact]
    public void Only_a_development_server_answers_the_development_calls()
    {
        SignUp();
        Pass(Unit.DevelopmentOnly.VerySlowAsync(1));
        Pass(Unit.DevelopmentOnly.UnlockAsync(new() { user = new() { rank = 9 }, card = new() { picked = true, progress = true }, dungeon = new() { category = 3 } }));
        User.Info before = Run(Unit.LoginAsync()).Response!.user!.info!;
        // The rank arrives as user_level, and unlocking category 3 records dungeon 300002 as
        // cleared once.
        Assert.Equal((9, 1), (before.profile!.simple!.user_level, before.dungeon_history![300002].clear_count));
        Assert.Empty(Refusals);

        Server = new(isShared: true, isDevelopment: false);
        Run(Unit.DevelopmentOnly.UnlockAsync());
        Run(Unit.DevelopmentOnly.VerySlowAsync(1));
        Run(Unit.DevelopmentOnly.GachaMasterAsync(TestData.Gacha));
        Assert.Equal(3, Refusals.Count);
        // The paid stones are unchanged, so the refused unlock had no effect on the account.
        Assert.Equal(before.currency_list![PackedId.PaidStones].num, Run(Unit.LoginAsync()).Response!.user!.info!.currency_list![PackedId.PaidStones].num);
    }

    [Fact]
    public void A_sample_run_signs_in_as_somebody_new_or_does_not_begin()
    {
        List<string> users = [];
        Server.Refuse(ApiName.GetCustomToken, ApiErrorCode.BadRequest);
        for (int time = 0; time < 3; time++)
        {
            Harness.DebugLogin(() => users.Add(TekaFirebase.Instance.CurrentUser!.UserId));
            // Gives each run time to finish before the next begins. The first is refused its
            // token, so its callback is never called and three runs give two users.
            Driver.Frames(60);
        }
        Assert.Equal((2, 2), (users.Count, users.Distinct().Count()));
        Assert.Equal(1, Complaints.RemoveAll(complaint => complaint.Contains("sample run")));
    }
}
