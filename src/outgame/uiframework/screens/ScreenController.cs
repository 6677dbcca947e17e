using ESortingLayer = Teka.ESortingLayer;

namespace Outgame.UI.Core;

/// <summary>
/// The component at the root of a screen's template. A screen derives from one of its three kinds and overrides the hooks that it needs;
/// all of them are empty here. It is made once and shown many times.
/// </summary>
abstract class ScreenController : Component
{
    /// <summary>How it comes and goes, in one word.</summary>
    [Authored] protected TransitionPreset transition;

    /// <summary>Another way to go than back where it came from.</summary>
    [Authored] TransitionPreset? transitionOut;

    /// <summary>Parts that take the place of the presets, for a screen with an entrance of its own.</summary>
    [Authored] TransitionComponent? animIn, animOut;

    [Authored] protected ESortingLayer canvasLayer = ESortingLayer.UIPanel;

    /// <summary>Among equals a panel lies where its layout lists it, and a dialog in front of those before it.</summary>
    [Authored] protected int sortingOrder;

    /// <summary>What transitions move: it lies between the sheet and the screen, so that the dimmer stays and the template's own place is never touched.</summary>
    SceneObject? mover;

    public ScreenEnumerations ID { get; private set; }

    /// <summary>False in the first <see cref="OnPropertiesSet"/> of a showing, true in those of its updates.</summary>
    public bool IsBeingShown { get; private set; }

    public bool IsTransitioning { get; private set; }

    /// <summary>From the moment it is asked to go until it has gone.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>The sheet on which it lies. None in a preview.</summary>
    public Canvas? Canvas { get; private set; }

    public float InTime => animIn?.GetAnimationTime() ?? 0;

    public float OutTime => animOut?.GetAnimationTime() ?? 0;

    protected static UIManager UI => UIManager.Instance;

    /// <summary>Closes it; if it is still coming, as soon as it has come.</summary>
    public void Close() => UI.ForceClose(ID);

    /// <summary>The player wants it gone: a press beside the dialog, or on a button with <see cref="Dismiss"/>.</summary>
    public virtual void OnDismiss() => Close();

    /// <summary>Plays only the entrance. Refused, without calling back, while a transition runs.</summary>
    public void AnimateIn(Action? then = null)
    {
        if (!IsTransitioning)
            Play(animIn, then);
    }

    /// <inheritdoc cref="AnimateIn"/>
    public void AnimateOut(Action? then = null)
    {
        if (!IsTransitioning)
            Play(animOut, then);
    }

    /// <summary>Moves it to another sorting layer for this showing; nothing means the template's.</summary>
    public void SetSortingLayer(string? layer) => Canvas?.Layer = string.IsNullOrEmpty(layer) ? canvasLayer.ToString() : layer;

    /// <summary>At every show and every update: build the view from the record.</summary>
    protected virtual void OnPropertiesSet() { }

    protected virtual void OnShowAnimationEnd() { }

    /// <summary>It begins to go.</summary>
    protected virtual void CheckProperties() { }

    protected virtual void OnHideAnimationEnd() { }

    /// <summary>What a kind of screen does as it comes and as it goes.</summary>
    private protected virtual void Announce(bool comes) { }

    /// <summary>Takes its record from the store.</summary>
    private protected abstract ScreenProperties TakeRecord();

    // What the layers do with it

    /// <summary>Makes a screen on a sheet of its own, which is switched off. Null where the template is no screen.</summary>
    internal static ScreenController? Make(ScreenEnumerations id, Template template, SceneObject pool)
    {
        var sheet = new SceneObject(id.ToString(), pool);
        sheet.Switch(false);
        sheet.Stretch();
        var mover = new SceneObject("mover", sheet);
        mover.Stretch();
        if (template.Make<ScreenController>(mover) is not { } screen)
        {
            sheet.Destroy();
            return null;
        }
        (screen.ID, screen.mover, screen.Canvas) = (id, mover, sheet.Add<Canvas>());
        screen.SetSortingLayer(null);
        screen.Canvas.Order = screen.sortingOrder;
        screen.animIn ??= TweenAnime.On(mover, screen.transition, isOut: false);
        screen.animOut ??= TweenAnime.On(mover, screen.transitionOut ?? screen.transition, isOut: true);
        screen.TakeRecord();
        return screen;
    }

    /// <summary>Lets its components be created although it is not shown yet.</summary>
    internal void Wake()
    {
        if (Canvas!.Object.IsOn)
            return;
        Canvas.Object.Switch(true);
        Canvas.Object.Switch(false);
    }

    internal void Show()
    {
        IsTransitioning = true;
        SetSortingLayer(null);
        Canvas!.Order = sortingOrder;
        ScreenProperties record = TakeRecord();
        Canvas.Object.Switch(true);
        Log.Attempt(OnPropertiesSet, $"showing {ID}");
        IsBeingShown = true;
        Announce(comes: true);
        SetTransition(record);
        Play(animIn, OnShowAnimationEnd);
    }

    internal void Refresh()
    {
        TakeRecord();
        Log.Attempt(OnPropertiesSet, $"updating {ID}");
    }

    /// <summary>Goes as soon as no transition runs.</summary>
    internal void Hide(Action whenGone)
    {
        IsClosing = true;
        UI.StartRoutine(Leave(whenGone));
    }

    IEnumerator<Wait> Leave(Action whenGone)
    {
        while (IsTransitioning)
            yield return default;
        IsBeingShown = false;
        Announce(comes: false);
        Log.Attempt(CheckProperties, $"hiding {ID}");
        Play(animOut, () =>
        {
            Log.Attempt(OnHideAnimationEnd, $"hiding {ID}");
            Canvas!.Object.Switch(false);
            IsClosing = false;
            whenGone();
        });
    }

    void SetTransition(ScreenProperties record)
    {
        if (animIn is not TweenAnime entrance || animOut is not TweenAnime exit)
            return;
        if (record.InAnimID > 0)
            entrance.ID = record.InAnimID;
        if (record.OutAnimID > 0)
            exit.ID = record.OutAnimID;
        record.InAnimID = record.OutAnimID = TransitionPreset.None;
    }

    void Play(TransitionComponent? motion, Action? then)
    {
        IsTransitioning = true;
        if (motion == null)
        {
            Finish();
            return;
        }
        if (this is not ICustomScreen)
            UI.RegisterTransition(ID, motion.GetAnimationTime());
        motion.Animate(mover ?? Object, Finish);

        void Finish()
        {
            IsTransitioning = false;
            if (then != null)
                Log.Attempt(then, $"after a transition of {ID}");
        }
    }
}

/// <summary>A screen with its class of records.</summary>
abstract class AScreenController<T> : ScreenController where T : ScreenProperties, new()
{
    /// <summary>The record that it got at its last show or update.</summary>
    public T Properties
    {
        get => field ??= new();
        private set;
    }

    private protected override ScreenProperties TakeRecord() => Properties = UIDataStorage.Instance.Get<T>(ID);
}

/// <summary>A part of a page. Layouts say which are shown together.</summary>
abstract class PanelController<T> : AScreenController<T>, IPanelScreen where T : PanelProperties, new()
{
    protected PanelController() => transition = TransitionPreset.Fade;
}

/// <summary>Stands outside of pages and dialogs, and never blocks input: the spinner, the background.</summary>
abstract class CustomController<T> : AScreenController<T>, ICustomScreen where T : CustomProperties, new();

interface IPanelScreen;

interface ICustomScreen;

interface IDialogScreen;

/// <summary>For templates that need no code.</summary>
sealed class ScreenPanelDefault : PanelController<PanelProperties>;

/// <inheritdoc cref="ScreenPanelDefault"/>
sealed class ScreenDialogDefault : DialogController<DialogProperties>;
