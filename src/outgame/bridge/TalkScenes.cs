using ABSystem;
using Outgame.UI.Core;
using TekaTalkPart;

namespace Outgame;

/// <summary>The home's stories are played by the run's player.</summary>
sealed class TalkScenes : ITalkScenes
{
    public void BeginTalkPart(string chapter, Action talkEnd, Action? onLoad, bool ignoreAssetLoad, bool ignoreAssetUnload)
    {
        // The launcher refuses these without a word, and the home would wait for ever.
        if (chapter == "" || TalkPartBoot.Instance.Talking)
        {
            talkEnd();
            return;
        }
        if (!ignoreAssetLoad)
            ABAssetControl.AddPhase(NeedLoaded.Story);
        TalkPartBoot.Instance.BeginTalkPart(chapter, () =>
        {
            if (!ignoreAssetUnload)
                ABAssetControl.RemovePhase(NeedLoaded.Story);
            talkEnd();
        }, onLoad, ignoreAssetLoad, ignoreAssetUnload);
    }

    public void TalkEnd() => TalkPartBoot.Instance.TalkEnd();
}
