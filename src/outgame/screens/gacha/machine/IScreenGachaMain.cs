namespace Outgame.UI.Screens;

/// <summary>What the machine and its parts ask of the screen on which they stand.</summary>
interface IScreenGachaMain
{
    void ChangeScreen();

    bool IsGotoGachaResult();

    /// <summary>Answers its channel; 0 for one that begins later.</summary>
    int PlaySE(string clipName);

    void StopSE(string clipName);

    void StopSE();

    void FadeOutSE(int exceptIndex, float interval);

    void PlayBGM(string clipName);

    /// <summary>The music plays on for a while, and then dies away.</summary>
    void StopBGM();

    void StopImmediatelyBGM();
}

/// <summary>What the mixer and the freeze ask of the machine.</summary>
interface IMachine
{
    void PlayFlashWhiteCurtain();

    /// <summary>These three are waited for: the first until it has passed, the others until nothing can be seen.</summary>
    Wait FlashWhiteCurtain();

    Wait PlayInWhiteCurtain();

    Wait PlayInLongWhiteCurtain();

    void ChangeAnimationState(GachaMachine.AnimationState next);

    void CameraAnimation(string animationName);
}
