using ESortingLayer = Teka.ESortingLayer;

namespace Outgame.UI.Core;

/// <summary>A screen over the page, which it dims. A press beside it is <see cref="ScreenController.OnDismiss"/>.</summary>
abstract class DialogController<T> : AScreenController<T>, IDialogScreen where T : DialogProperties, new()
{
    public const int MINIMUM_USERNAME_LENGTH = 2, MINIMUM_PASSWORD_LENGTH = 3;

    /// <summary>Off in the template, they are off whatever the record says.</summary>
    [Authored] bool blocker = true, clickBackgroundToClose = true;

    [Authored] bool NeedSound = true;

    /// <summary>In place of the usual ones.</summary>
    [Authored] Sound? OpenSound, CloseSound;

    Veil? _backgroundBlocker;

    protected DialogController() => (transition, canvasLayer) = (TransitionPreset.Drop, ESortingLayer.UIDialog);

    /// <summary>An answer: closes the dialog and then does what was chosen. One counts in a showing, and none before the dialog stands.</summary>
    protected void CloseWith(Action? callback)
    {
        if (IsTransitioning || !IsBeingShown)
            return;
        Close();
        callback?.Invoke();
    }

    private protected override void Announce(bool comes)
    {
        if (comes)
            LockBackground();
        else
            UnlockBackground();
        if (NeedSound)
            AudioManager.Instance.PlaySE((comes ? OpenSound : CloseSound) ?? AudioManager.Effect(comes ? "se_103_popup_op" : "se_104_popup_cl"));
    }

    void LockBackground()
    {
        _backgroundBlocker?.Object.Switch(false);
        if (!blocker || !Properties.blocker)
            return;
        _backgroundBlocker ??= MakeDimmer();
        _backgroundBlocker.Object.Switch(true);
        _backgroundBlocker.Tint = Properties.fadeColor.WithAlpha(0);
        Dim(Properties.fadeColor);
    }

    void UnlockBackground() => Dim(Properties.fadeColor.WithAlpha(0));

    void Dim(Colour to)
    {
        if (_backgroundBlocker == null)
            return;
        Tweens.Kill(_backgroundBlocker.Object);
        Tweens.Tint(_backgroundBlocker, to, Properties.fadeTime).Eased(Properties.fadeCurve);
    }

    Veil MakeDimmer()
    {
        var dimmer = new SceneObject("Blacking", Canvas!.Object);
        dimmer.Stretch();
        dimmer.MoveToBack();
        dimmer.Add(new Background(() =>
        {
            if (clickBackgroundToClose && Properties.clickBackgroundToClose && IsBeingShown && !IsTransitioning)
                OnDismiss();
        }));
        return dimmer.Add<Veil>();
    }

    /// <summary>No button: it neither sinks nor makes the pointer a hand.</summary>
    sealed class Background(Action pressed) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => pressed();
    }
}
