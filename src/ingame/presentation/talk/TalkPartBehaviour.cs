namespace TekaTalkPart;

/// <summary>Plays scenarios by name. The story's scene has one; where there is none, stories are over before they begin.</summary>
interface IScenarioPlayer
{
    bool IsReady { get; }
    /// <summary>Also true for a scenario that nobody knows.</summary>
    bool HasEnded { get; }
    void JumpTo(string scenario);
    void SetVolumes(float music, float sounds, float voices);
}

/// <summary>Leads the scenario player of the story's scene through one scenario.</summary>
class TalkPartBehaviour : Component
{
    const string TemplatePath = "Stories/TalkPart";

    static TalkPartBoot Boot => TalkPartBoot.Instance;

    protected override void OnEnable() => StartRoutine(Play());

    /// <summary>Whatever has swept the scene away, nobody waits for it for ever.</summary>
    protected override void OnDestroy()
    {
        if (Boot.Talking)
            Boot.TalkEnd();
    }

    IEnumerator<Wait> Play()
    {
        yield return default;
        IScenarioPlayer? player = ABResourceLoadFactory.Load<Template>(TemplatePath)?.Make(Object).GetBelow<IScenarioPlayer>();
        while (player is { IsReady: false })
            yield return default;
        Log.Info($"Begin Talk : {Boot.CurrentChapter}");
        Boot.LoadCallBack();
        player?.JumpTo(Boot.CurrentChapter);
        player?.SetVolumes(Boot.BGMVolume, Boot.SEVolume, Boot.VoiceVolume);
        while (player is { HasEnded: false })
            yield return default;
        if (Boot.Talking)
            Boot.TalkEnd();
    }
}
