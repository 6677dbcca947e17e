/*
 * Plays the opening of the box after a draw and leads on to the result. OnPropertiesSet works out
 * the results, and OnShowAnimationEnd picks the animator and starts its clip. The clip's end,
 * which the receiver passes on, a press on the hurry button and a dismissal all meet in
 * OnTreasureAnimationEnd, where isPlaying lets only the first of them open the result.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenEventGachaMain : DialogProperties
{
    public BoxGachaLottery.States? States;
    public List<int> PickUpItemIDList = [];
}

/// <summary>The box drops onto the boards and bursts open; a featured prize brings the golden one. A press leads straight to the result.</summary>
sealed class ScreenEventGachaMain : DialogController<PScreenEventGachaMain>
{
    [Authored(Required = true), States("Drop"), Calls(nameof(BoxGachaTreasureAnimationEventReceiver.PlayEffect), nameof(OnTreasureAnimationEnd))]
    Animator commonSet = null!, superRareSet = null!;

    [Authored(Required = true)] Button hurry = null!;

    List<BoxGachaResultInfo> results = [];
    bool isPlaying;

    public override void OnDismiss() => OnTreasureAnimationEnd();

    public void OnTreasureAnimationEnd()
    {
        // False until the show animation has ended, so an earlier press does nothing.
        if (isPlaying)
            UI.Show(new PScreenEventGachaResult { ResultInfoList = results });
        isPlaying = false;
    }

    protected override void OnCreate() => hurry.Clicked.Add(OnTreasureAnimationEnd);

    protected override void OnPropertiesSet()
    {
        results = BoxGachaResultInfo.Of(Properties.States, Properties.PickUpItemIDList);
        // Either box may still be on from the last show, so both are put away before one is
        // picked.
        commonSet.Object.Switch(false);
        superRareSet.Object.Switch(false);
    }

    protected override void OnShowAnimationEnd()
    {
        isPlaying = true;
        // One featured prize among the results is enough for the golden box, however many lots
        // were drawn.
        Animator box = results.Exists(line => line.IsPickUpItem) ? superRareSet : commonSet;
        // The receiver has to know this screen before the clip starts; while its screen is null it
        // drops the call that ends the show.
        box.Get<BoxGachaTreasureAnimationEventReceiver>()?.Prepare(this);
        box.Object.Switch(true);
        box.Play("Drop");
    }

    /// <summary>
    /// From here on, a late call from the clip no longer opens a result.
    /// </summary>
    protected override void CheckProperties() => isPlaying = false;
}

/// <summary>Hears the calls of a box's clip.</summary>
sealed class BoxGachaTreasureAnimationEventReceiver : Component
{
    [Authored(Required = true)] Particles particle = null!;
    [Authored] string fanfare = "";

    ScreenEventGachaMain? screen;

    public void Prepare(ScreenEventGachaMain gachaMain) => screen = gachaMain;

    public void PlaySFX(string sound) => AudioManager.Instance.PlaySE(sound);

    public void PlayEffect()
    {
        particle.Play();
        PlaySFX(fanfare);
    }

    public void OnTreasureAnimationEnd() => screen?.OnTreasureAnimationEnd();
}
