namespace Teka.Theatre;

/// <summary>Three riders on their rails: music, sounds and voices.</summary>
class VolumeSheet : Component
{
    [Authored(Required = true)] Slider music = null!, sounds = null!, voices = null!;
    [Authored(Required = true)] Button close = null!;

    public Signal Changed { get; } = new();

    /// <summary>Lets a button of the run open a sheet of its own. It ends with the run.</summary>
    public static void OpenBy(Button? button)
    {
        VolumeSheet? sheet = null;
        button?.Clicked.Add(() =>
        {
            if (!sheet.Exists())
                sheet = Assets.Load<Template>("stage", "volumes")?.Make<VolumeSheet>(GameView.CanvasTransform);
            sheet?.Open();
        });
    }

    public void Open()
    {
        Object.Switch(true);
        Get<TweenPlayer>()?.Restart("OnShow");
    }

    protected override void OnCreate()
    {
        (music.Value, sounds.Value, voices.Value) = (SoundSettings.BGM, SoundSettings.SE, SoundSettings.Voice);
        music.Changed.Add(static value => SoundSettings.BGM = (int)value);
        sounds.Changed.Add(static value => SoundSettings.SE = (int)value);
        voices.Changed.Add(static value => SoundSettings.Voice = (int)value);
        foreach (Slider slider in (Slider[])[music, sounds, voices])
            slider.Changed.Add(_ => Changed.Raise());
        close.Clicked.Add(() => Object.Switch(false));
    }
}
