using Outgame.UI.Screens;
using Teka;
using TekaNetwork;

namespace Outgame;

/// <summary>What the program does first, and the scenes that there are.</summary>
public static class Opening
{
    /// <summary>Whether the title has come in and waits for a press.</summary>
    public static bool Stands => OutgameContext.Find<UIManager>()?.Find(ScreenEnumerations.ScreenTitleTapArea) is ScreenTitleTapArea { IsBeingShown: true, isEnded: true };

    /// <summary>Whether a battle has begun and waits for her first card.</summary>
    public static bool IsInBattle => InGame.isInDungeon && Teka.Cards.Hand.CardCount > 0 && !UIManager.Instance.IsVisible(ScreenEnumerations.ScreenLoading);

    /// <summary>Reads what the intro needs. Runs beside the opening of the window, so it touches no scene.</summary>
    public static void Prepare() => IntroControl.Template?.Prepare();

    /// <param name="arguments">What stood behind the program's name. Players need none.</param>
    public static void Begin(params string[] arguments)
    {
        DefineScenes();
#if DEBUG
        if (Teka.TestDebug.Shortcut.TryTake(arguments))
            return;
#endif
        Scenes.Load(IntroControl.Scene);
    }

    internal static void DefineScenes()
    {
        InGame.DefineScene();
        OutgameContext.Set<ITalkScenes>(new TalkScenes());
        Scenes.Define(IntroControl.Scene, IntroControl.Make);
        Scenes.Define(Home.Scene, static () => StartupSequence.Instance.RestartGame());
    }
}
