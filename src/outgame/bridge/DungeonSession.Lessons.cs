using Teka.Common;
using Teka.TutorialSystem;
using EHero = Teka.Cards.EHero;
using InGame = Teka.InGame;

namespace Outgame.UI.Core;

// The home's part in the lessons: who is guided, and the way into the opening battle and out of it.
sealed partial class DungeonSession
{
    const float OpeningFade = 1;

    /// <summary>The run's reasons for keeping the pointer off the home's screens.</summary>
    readonly HashSet<string> inputBlocks = [];

    Action? onOpeningFinished;

    static bool IsOpeningBattle => InGame.GameModel?.DungeonID == TutorialSampleBattleDungeonID;

    public bool IsFirstVisit(string dungeonID) => Table<Dungeon>().GetItem(dungeonID) is not { ClearCount: > 0 };

    public void BlockInput(string key, bool isBlocked)
    {
        _ = isBlocked ? inputBlocks.Add(key) : inputBlocks.Remove(key);
        InputManager.IsDisable = inputBlocks.Count > 0;
    }

    /// <summary>Leads from the loading screen straight into the opening battle. The server hears nothing of it.</summary>
    /// <param name="onFinished">Told when its story has been played; it ends the run.</param>
    public void TransitionTutorialDungeon(UserInfo user, Action onFinished)
    {
        onOpeningFinished = onFinished;
        (party, Status) = (null, DungeonStatus.StartingDungeon);
        FadeOutMusic();
        InGame.Start(new(new()
        {
            DungeonID = TutorialSampleBattleDungeonID,
            PlayerName = user.UserName,
            Hero = EHero.Avrel,
            IsForceTutorial = true,
        }));
        entering = UI.StartRoutine(TransitionTutorialDungeonSequence());
    }

    public IEnumerator<Wait> TellOpeningStory(string chapter, Action onComplete) => InGameScenarioLoader.StartScenario(chapter, onComplete + onOpeningFinished);

    static IEnumerator<Wait> TransitionTutorialDungeonSequence()
    {
        yield return Wait.For(TutorialStep_01.EnterBattle());
        yield return Wait.For(InGameScenarioLoader.Fade(ScreenFader.FadeOut, OpeningFade));
        UI.CloseAllLayouts();
        UI.ForceClose(ScreenEnumerations.ScreenOutgameBackground);
        UI.ForceClose(ScreenEnumerations.ScreenLoading);
        yield return Wait.For(InGameScenarioLoader.Fade(ScreenFader.FadeIn, OpeningFade));
        TutorialDatabase.IsPauseInGame = false;
    }
}
