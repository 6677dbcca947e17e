using Outgame.UI.Screens;

namespace Outgame.UI.Core;

/// <summary>Scenes that are played from the list of an episode, and the way back to it.</summary>
static class StoryScenes
{
    /// <summary>The campaign id of a dungeon that is only its scenes.</summary>
    public const string Epilogue = "Epilogue";

    static UIManager UI => UIManager.Instance;

    static DungeonSession Session => DungeonSession.Instance;

    public static void Play(Dungeon.Item dungeon, Action? afterwards = null)
    {
        LayoutEnumerations page = UI.CurrentLayoutID > 0 ? UI.CurrentLayoutID : LayoutEnumerations.MainMenu;
        UI.ShowStory(dungeon.StoryList ?? [], loaded: EndLoading, onFinished: () =>
        {
            UI.ShowLayout(page);
            afterwards?.Invoke();
        });
    }

    /// <summary>The server books it as cleared behind the curtain; then its scenes play, and the credits follow.</summary>
    public static void PlayEpilogue(Dungeon.Item dungeon)
    {
        if (dungeon.StoryList is { Count: > 0 } && Session.Status == DungeonSession.DungeonStatus.NotPlaying)
            UI.Show(new PScreenLoading(Tips.ShowPlace.Any) { OnStarted = () => Session.EpilogueStarted(dungeon, () => Play(dungeon, EndEpilogue), onFailure: EndLoading) });
    }

    static void EndEpilogue()
    {
        Session.Status = DungeonSession.DungeonStatus.NotPlaying;
        ScreenDialogSupportCenter.ShowPage(PopupInfo.Popup.Credit, "credits");
    }

    public static void EndLoading()
    {
        UI.Record<PScreenLoading>().LoadingFinished = UI.IsVisible(ScreenEnumerations.ScreenLoading);
        UI.UpdateScreen(ScreenEnumerations.ScreenLoading);
    }
}
