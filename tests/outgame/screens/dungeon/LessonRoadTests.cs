using Teka.TestDebug;
using Teka.TutorialSystem;
using TekaFirebaseApi;
using TekaNetwork;
using TekaTalkPart;
using InGame = Teka.InGame;

namespace Tests.Screens;

/// <summary>The home's side of the lessons.</summary>
public sealed class LessonRoadTests : HomeTest
{
    readonly StandIn player = new();

    [Fact]
    public void The_opening_battle_leads_through_its_story_to_the_home_and_the_server_hears_nothing_of_it()
    {
        StartupSequence.ShowLoading(Tips.ShowPlace.GameStart);
        // The callback ends the battle as a completed tutorial, which leads back to the home
        // scene.
        DungeonSession.Instance.TransitionTutorialDungeon(Table<UserInfo>(), static () => Teka.GameTick.RunCoroutine(InGame.EndGame(Teka.EGameResult.TutorialComplete)));
        Visitor.Await(() => Visitor.Reads("戦うしか無いって事なの"), "her first line");
        Assert.False(UI.IsVisible(ScreenEnumerations.ScreenLoading));

        // First waits for the story to begin and then for its talk to end; the second wait alone
        // could pass before any talk.
        PlayUntil(() => TalkPartBoot.Instance.CurrentChapter == TutorialStep_01.Story);
        PlayUntil(() => !TalkPartBoot.Instance.Talking);
        Assert.True(Driver.Until(() => Scenes.Active.Name == Teka.Home.Scene, 4));
        StartupSequence.Instance.WantLogin = true;
        Visitor.Await(() => UI.CurrentLayoutID == LayoutEnumerations.MainMenu, "the home");
        Driver.Play(5);
        // A pointer at the default position must hit the home's interface, so nothing from the
        // battle may still cover it.
        Assert.NotNull(Pointer.Find(default)?.GetAbove<UIManager>());
        Assert.Equal((0, 0), (Server.Count(ApiName.DungeonStart), Server.Count(ApiName.DungeonEnd)));
    }

    [Fact]
    public void The_materials_of_their_lesson_come_home_and_a_second_visit_is_not_guided()
    {
        Visitor.Clear("c1-e1-3");
        Visitor.Enter("c1-e1-4");
        PlayUntil(() => Visitor.IsOpen(ScreenEnumerations.ScreenBattleResultScore));
        Assert.All((string[])["鉄晶石", "ヨハネスブルー", "カミツェレ"], name => Assert.Contains(Table<Material>().GetItem(name)!.ID, DungeonSession.Instance.Report!.Earned.drop_item!.Keys));
        // The lesson must hand the input back when it ends.
        Assert.False(InputManager.IsDisable);

        Assert.False(DungeonSession.Instance.IsFirstVisit("c1-e1-4"));
    }

    void PlayUntil(Func<bool> holds)
    {
        Assert.True(Driver.Until(() =>
        {
            if (!holds())
                player.Act();
            // Asks again after the move, so a condition that the move fulfilled ends the wait at
            // once.
            return holds();
        }, 600), TutorialDatabase.CurrentStepID);
        player.LetGo();
    }
}
