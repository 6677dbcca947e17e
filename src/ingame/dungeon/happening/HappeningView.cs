namespace Teka.Encounters;

class HappeningView : EncounterView, ISingletonView
{
    public const float DefaultSpinSpeed = 10;

    /// <summary>On the wheel.</summary>
    const int Fields = 8;
    const float FieldAngle = 360f / Fields;

    [Authored] SceneObject? rouletteRoot, episodeRoot, wheel;
    [Authored] Button? rouletteHandler;
    /// <summary>The ticket beside the wheel, which turns it too.</summary>
    [Authored] Button? spinButton;
    /// <summary>On the wheel, clockwise from the top: each shows a scene at which it may stop.</summary>
    [Authored] List<Image> scenes = [];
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
        if (Happening.Spinning == null)
            LayScenes(list, wheel.Exists() ? wheel.Turn : 0);
    }

    public void ShowSpinButton() => rouletteHandler.Turn(true);
    public void HideSpinButton() => rouletteHandler.Turn(false);

    public void EnableSpinButton()
    {
        if (!rouletteHandler.Exists())
            return;
        rouletteHandler.Interactable = true;
        spinButton?.Interactable = true;
        ShowSpinButton();
    }

    public void DisableSpinButton()
    {
        if (rouletteHandler.Exists())
            rouletteHandler.Interactable = false;
        spinButton?.Interactable = false;
    }

    public void ShowRoulette()
    {
        rouletteRoot.Turn(true);
        episodeRoot.Turn(false);
    }

    /// <summary>The wheel runs on until the pointer stands in the middle of a field, which shows the first of the list.</summary>
    public void SettleWheel(List<HappeningModel> list)
    {
        if (!wheel.Exists())
            return;
        float rest = (MathF.Floor(wheel.Turn / FieldAngle) - 1) * FieldAngle;
        LayScenes(list, rest);
        Tweens.Turn(wheel, rest, 0.35f).Eased(Ease.OutCubic);
    }

    public void ShowEpisode() => episodeRoot.Turn(true);
    public void SetTitle(string text) => title.Write(text);
    public void SetStoryText(string text) => description.Write(text);
    public void SetSrotyArt(Sprite? sprite) => artwork.Picture(sprite);

    protected override void OnCreate()
    {
        base.OnCreate();
        rouletteHandler.AddOnPointerDown(() => Happening.StartRoulette());
        spinButton.AddOnPointerDown(() => Happening.StartRoulette());
    }

    /// <param name="turn">How the wheel stands when the first of the list is under the pointer.</param>
    void LayScenes(List<HappeningModel> list, float turn)
    {
        int top = (int)MathF.Round(turn / FieldAngle) % Fields;
        for (int i = 0; i < scenes.Count && list.Count > 0; i++)
            scenes[i].Picture(list[(i - top + Fields) % Fields % list.Count].Icon);
    }
}
