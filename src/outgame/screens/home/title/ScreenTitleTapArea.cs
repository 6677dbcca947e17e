using Outgame.UI.Error;
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenTitleTapArea : PanelProperties
{
    public bool IsLogging;
}

/// <summary>All of the title is one button. While the title still comes in, a press only hurries it.</summary>
sealed class ScreenTitleTapArea : PanelController<PScreenTitleTapArea>
{
    /// <summary>Seconds that the title's panels take to come in.</summary>
    [Authored] float entrance = 1;

    [Authored(Required = true)] Button area = null!;
    [Authored(Required = true)] TweenPlayer ticket = null!;

    Tween? coming;

    public bool isEnded { get; private set; }

    protected override void OnCreate()
    {
        area.Clicked.Add(Login);
        UI.LayoutChanged.Add(Unlock);
    }

    protected override void OnDestroy() => OutgameContext.Find<UIManager>()?.LayoutChanged.Remove(Unlock);

    protected override void OnPropertiesSet()
    {
        Properties.IsLogging = isEnded = false;
        coming?.Kill();
        coming = Tweens.Pause(entrance, Object).Then(EndTitleAnim);
    }

    protected override void CheckProperties() => Properties.IsLogging = false;

    /// <summary>A login that fails turns to the title, which has never gone.</summary>
    void Unlock(SignalUpdateLayoutInfo page) => Properties.IsLogging = false;

    void EndTitleAnim()
    {
        isEnded = true;
        // While she looks at the title, what comes after it is made ready.
        WarmUp.Begin(nameof(Teka.ESortingLayer.Hidden));
        if (!StartupSequence.GameStarted && UI.CurrentLayoutID == LayoutEnumerations.Title)
            UI.ReadAhead(StartupSequence.StartingLayout, ScreenEnumerations.ScreenLoginBonus);
    }

    void Login()
    {
        if (!isEnded)
        {
            Tweens.CompleteAll();
            EndTitleAnim();
            return;
        }
        if (Properties.IsLogging)
            return;
        ticket.Restart("Pressed");
        if (!StartupSequence.Instance.ServiceOpen)
        {
            ErrorHandling.Register(PopupInfo.Instance.Get(PopupInfo.Popup.ServiceFinishedLoginError)!, new(CommError.ErrorType.Critical));
        }
        else if (UI.CurrentLayoutID == LayoutEnumerations.Start)
        {
            UI.Show(StartupSequence.Reception);
        }
        else
        {
            Properties.IsLogging = true;
            StartupSequence.Instance.Enter();
        }
    }
}
