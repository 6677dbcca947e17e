/*
 * Holds the state of story playback in one shared object, which is made at the first read of
 * Instance.
 */
namespace TekaTalkPart;

/// <summary>Starts and ends the scenes of the story.</summary>
class TalkPartBoot
{
    static TalkPartBoot? instance;

    public static TalkPartBoot Instance => instance ??= new TalkPartBoot();

    /// <summary>
    /// The setter is private, as for Loading and NeedAssetUnload, so outside code can read these
    /// flags but not change them.
    /// </summary>
    public bool Talking { get; private set; }
    public bool Loading { get; private set; }
    public bool NeedAssetUnload { get; private set; }
    public string CurrentChapter { get; set; } = "";
    public float BGMVolume { get; set; } = 0.5f;
    public float SEVolume { get; set; } = 0.5f;
    public float VoiceVolume { get; set; } = 0.5f;

    public void BeginTalkPart(string? chapter, Action? endCallback, Action? loadAction, bool skipAssetLoad = false, bool keepAssets = false) { }
    public void BeginTalkPart(Action? endCallback, Action? loadAction) { }
    public void LoadCallBack() { }
    public void TalkEnd() { }
}
