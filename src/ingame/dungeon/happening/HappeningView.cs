namespace Teka.Encounters;

class HappeningView : EncounterView, ISingletonView
{
    public const float DefaultSpinSpeed = 10;

    /// <summary>On the wheel.</summary>
    const int Fields = 8;

    [Authored] SceneObject? rouletteRoot, episodeRoot, wheel;
    [Authored] Button? rouletteHandler;
    [Authored] Image? upperSlot, centerSlot, lowerSlot, artwork;
    [Authored] Label? title, description;
    /// <summary>Carries the three pictures one place down.</summary>
    [Authored] TweenPlayer? reel;

    /// <summary>Steps of the roulette a second.</summary>
    [Authored] public float SpinSpeed { get => Math.Max(0, field); set; } = DefaultSpinSpeed;
    [Authored] public SceneObject? OptionsLayout { get; private set; }

    /// <summary>The pictures run downwards: the last one is the next.</summary>
    public void SetRoulette(List<HappeningModel> list)
    {
        if (list.Count == 0)
            return;
        centerSlot.Picture(list[0].Icon);
        upperSlot.Picture(list[^1].Icon);
        lowerSlot.Picture(list[Math.Min(1, list.Count - 1)].Icon);
        if (Happening.Spinning != null && reel.Exists())
            reel.Restart();
    }

    public void ShowSpinButton() => rouletteHandler.Turn(true);
    public void HideSpinButton() => rouletteHandler.Turn(false);

    public void EnableSpinButton()
    {
        if (!rouletteHandler.Exists())
            return;
        rouletteHandler.Interactable = true;
        ShowSpinButton();
    }

    public void DisableSpinButton()
    {
        if (rouletteHandler.Exists())
            rouletteHandler.Interactable = false;
    }

    public void ShowRoulette()
    {
        rouletteRoot.Turn(true);
        episodeRoot.Turn(false);
    }

    /// <summary>The wheel runs on until the pointer stands in the middle of a field.</summary>
    public void SettleWheel()
    {
        const float field = 360f / Fields;
        if (wheel.Exists())
            Tweens.Turn(wheel, (MathF.Floor(wheel.Turn / field) - 1) * field, 0.35f).Eased(Ease.OutCubic);
    }

    public void ShowEpisode() => episodeRoot.Turn(true);
    public void SetTitle(string text) => title.Write(text);
    public void SetStoryText(string text) => description.Write(text);
    public void SetSrotyArt(Sprite? sprite) => artwork.Picture(sprite);

    protected override void OnCreate()
    {
        base.OnCreate();
        rouletteHandler.AddOnPointerDown(() => Happening.StartRoulette());
    }
}
