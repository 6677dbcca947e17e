namespace Outgame.UI.Core;

/// <summary>Scenes that are played from the list of an episode, and the way back to it.</summary>
static class StoryScenes
{
    /// <summary>The campaign id of a dungeon that is only its scenes.</summary>
    public const string Epilogue = "Epilogue";

    static UIManager UI => UIManager.Instance;

    public static void Play(Dungeon.Item dungeon, Action? afterwards = null)
    {
        LayoutEnumerations page = UI.CurrentLayoutID > 0 ? UI.CurrentLayoutID : LayoutEnumerations.MainMenu;
        UI.ShowStory(dungeon.StoryList ?? [], loaded: EndLoading, onFinished: () =>
        {
            afterwards?.Invoke();
            UI.ShowLayout(page);
        });
    }

    static void EndLoading()
    {
        UI.Record<PScreenLoading>().LoadingFinished = UI.IsVisible(ScreenEnumerations.ScreenLoading);
        UI.UpdateScreen(ScreenEnumerations.ScreenLoading);
    }
}
