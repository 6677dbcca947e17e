namespace TekaTalkPart;

/// <summary>Leads the player of the story's scene through one scenario. One that nobody knows is over before it begins.</summary>
class TalkPartBehaviour : Component
{
    const string TemplatePath = "Stories/TalkPart";

    static TalkPartBehaviour? current;

    StoryPlayer? engine;
    bool hasEnded;

    /// <summary>The player of the scene that is on, if any.</summary>
    public static StoryPlayer? Engine => current.Exists() && !current.hasEnded ? current.engine : null;

    static TalkPartBoot Boot => TalkPartBoot.Instance;

    protected override void OnEnable()
    {
        current = this;
        StartRoutine(Play());
    }

    /// <summary>Whatever has swept the scene away, nobody waits for it for ever.</summary>
    protected override void OnDestroy() => End();

    IEnumerator<Wait> Play()
    {
        yield return default;
        Log.Info($"Begin Talk : {Boot.CurrentChapter}");
        if (Story.Find(Boot.CurrentChapter) is { } story)
        {
            engine = ABResourceLoadFactory.Load<Template>(TemplatePath)?.Make<StoryPlayer>(Object);
            engine?.SetVolumes(Boot.BGMVolume, Boot.SEVolume, Boot.VoiceVolume);
            engine?.JumpTo(story);
        }
        // Whoever hid the stage until now lets go only when the story's own curtain hangs before it.
        while (engine is { HidesAll: false, HasEnded: false })
            yield return default;
        Boot.LoadCallBack();
        while (engine is { HasEnded: false })
            yield return Wait.Watching;
        End();
    }

    /// <summary>Once only: by the time that this scene is gone, the next may have been asked for.</summary>
    void End()
    {
        if (hasEnded)
            return;
        hasEnded = true;
        if (Boot.Talking)
            Boot.TalkEnd();
    }
}
