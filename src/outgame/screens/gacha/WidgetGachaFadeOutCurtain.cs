namespace Outgame.UI.Widget;

/// <summary>Lets a confirmation go dark before its draw is sent. It stays black until it is put away.</summary>
sealed class WidgetGachaFadeOutCurtain : Component
{
    [Authored] float fadeOutTime = 0.4f;

    public void StartFadeOut(Action send)
    {
        if (Object.IsOn)
            return;
        SetActive(true);
        Tweens.Fade(Get<Veil>()!, 1, fadeOutTime).From(0f).Eased(Ease.Linear).Then(send);
    }

    public void SetActive(bool isActive) => Object.Switch(isActive);
}
