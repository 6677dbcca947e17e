namespace Outgame.UI.Core;

/// <summary>Plays talk scenes for the screen manager. It is put into the <see cref="OutgameContext"/>.</summary>
interface ITalkScenes
{
    void BeginTalkPart(string chapter, Action talkEnd, Action? onLoad, bool ignoreAssetLoad, bool ignoreAssetUnload);

    /// <summary>Breaks off the scene that plays, if any.</summary>
    void TalkEnd();
}

// Stories between two pages.
sealed partial class UIManager
{
    const float SettlingMargin = 0.1f;

    Routine? story;

    public void ShowStory(string? storyID, Action? onFinished = null, Action? loaded = null)
    {
        if (!string.IsNullOrEmpty(storyID))
            ShowStory([storyID], onFinished, loaded);
    }

    /// <summary>Clears the stage and plays chapters in turn. No page is open afterwards: <paramref name="onFinished"/> opens the next.</summary>
    public void ShowStory(IReadOnlyList<string> chapters, Action? onFinished = null, Action? loaded = null)
    {
        if (chapters.Count > 0)
            story = StartRoutine(Story([.. chapters], onFinished, loaded));
    }

    IEnumerator<Wait> Story(string[] chapters, Action? onFinished, Action? loaded)
    {
        AudioManager.Instance.EasedStopBGM(Ease.OutQuad, 1);
        yield return CloseAllLayouts().Select(panel => Find(panel)?.OutTime ?? 0).DefaultIfEmpty().Max() + SettlingMargin;
        if (OutgameContext.Find<ITalkScenes>() is { } scenes)
        {
            Show(Loading);
            for (int i = 0; i < chapters.Length; i++)
            {
                Close(ScreenEnumerations.ScreenOutgameBackground);
                bool hasEnded = false;
                scenes.BeginTalkPart(chapters[i], () =>
                {
                    ForceClose(Loading);
                    hasEnded = true;
                }, loaded, ignoreAssetLoad: i > 0, ignoreAssetUnload: i < chapters.Length - 1);
                yield return Wait.For(Wait.Until(() => hasEnded));
            }
        }
        Show(ScreenEnumerations.ScreenOutgameBackground);
        onFinished?.Invoke();
    }

    /// <summary>The sequence first: the scene's end would start the next chapter.</summary>
    void CancelStory()
    {
        story?.Stop();
        OutgameContext.Find<ITalkScenes>()?.TalkEnd();
    }
}
