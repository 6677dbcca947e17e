/*
 * Ties three sliders to SoundSettings and passes each move on through Changed.
 */
namespace Teka.Theatre;

/// <summary>Three riders on their rails: music, sounds and voices.</summary>
class VolumeSheet : Component
{
    [Authored(Required = true)] Slider music = null!, sounds = null!, voices = null!;
    [Authored(Required = true)] Button close = null!;

    public Signal Changed { get; } = new();

    public void Open()
    {
        Object.Switch(true);
        Get<TweenPlayer>()?.Restart("OnShow");
    }

    protected override void OnCreate()
    {
        (music.Value, sounds.Value, voices.Value) = (SoundSettings.BGM, SoundSettings.SE, SoundSettings.Voice);
        // Bound after the riders got their values, so that filling them in stores nothing. The
        // cast drops fractions: 7.9 is stored as 7.
        music.Changed.Add(static value => SoundSettings.BGM = (int)value);
        sounds.Changed.Add(static value => SoundSettings.SE = (int)value);
        voices.Changed.Add(static value => SoundSettings.Voice = (int)value);
        // Added after the handlers that store, because listeners of Changed read SoundSettings
        // back and need the new value.
        foreach (Slider slider in (Slider[])[music, sounds, voices])
            slider.Changed.Add(_ => Changed.Raise());
        close.Clicked.Add(() => Object.Switch(false));
    }
}
