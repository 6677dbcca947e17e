namespace TekaTalkPart;

/// <summary>Starts and ends the scenes of the story. They are played beside whatever else is loaded.</summary>
class TalkPartBoot
{
    const string SceneName = "TalkPartRemote";

    static TalkPartBoot? instance;

    Action? talkEndCallback, talkLoadCallback;

    static TalkPartBoot() => ProgramScope.OnReset(static () => instance = null);

    TalkPartBoot() => Scenes.Define(SceneName, static () => new SceneObject(SceneName).Add<TalkPartBehaviour>());

    public static TalkPartBoot Instance => instance ??= new TalkPartBoot();

    public bool Talking { get; private set; }
    /// <summary>Waits for the story's content.</summary>
    public bool Loading { get; private set; }
    public bool NeedAssetUnload { get; private set; }
    /// <summary>The scenario that was asked for last; empty when it has ended. One that is set from outside waits until somebody plays it.</summary>
    public string CurrentChapter { get; set; } = "";
    public float BGMVolume { get; set; } = 0.5f;
    public float SEVolume { get; set; } = 0.5f;
    public float VoiceVolume { get; set; } = 0.5f;

    /// <summary>Refused, without any callback, when the chapter has no name or another one is being played.</summary>
    /// <param name="skipAssetLoad">Of no consequence as long as stories are read from this machine when they are needed.</param>
    /// <param name="keepAssets">Another story follows at once.</param>
    public void BeginTalkPart(string? chapter, Action? endCallback, Action? loadAction, bool skipAssetLoad = false, bool keepAssets = false)
    {
        if (string.IsNullOrEmpty(chapter) || IsTaken())
            return;
        CurrentChapter = chapter;
        NeedAssetUnload = !keepAssets;
        BeginTalkPart(endCallback, loadAction);
    }

    /// <summary>Plays <see cref="CurrentChapter"/>.</summary>
    public void BeginTalkPart(Action? endCallback, Action? loadAction)
    {
        if (CurrentChapter == "")
        {
            Log.Info("トーク名が指定されていません。処理を中断します。");
            return;
        }
        if (IsTaken())
            return;
        Talking = true;
        Log.Info("トークシーン起動します。");
        (talkEndCallback, talkLoadCallback) = (endCallback, loadAction);
        Scenes.LoadBeside(SceneName);
    }

    /// <summary>The scenario begins.</summary>
    public void LoadCallBack()
    {
        Action? callback = talkLoadCallback;
        talkLoadCallback = null;
        callback?.Invoke();
    }

    public void TalkEnd()
    {
        if (!Talking)
        {
            Log.Info("トークは開かれていません。");
            return;
        }
        Talking = false;
        CurrentChapter = "";
        Log.Info("トークシーンを終了します。");
        Action? callback = talkEndCallback;
        (talkEndCallback, talkLoadCallback) = (null, null);
        Scenes.Unload(SceneName);
        if (NeedAssetUnload)
            Assets.Unload(Story.Bundle);
        // Last, since it may begin the next story.
        callback?.Invoke();
    }

    bool IsTaken()
    {
        if (Talking)
            Log.Warning("既に会話が行われています。");
        return Talking;
    }
}
