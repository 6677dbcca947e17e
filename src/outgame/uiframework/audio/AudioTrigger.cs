namespace Audio.Core;

/// <summary>A voice that an animation starts: <c>&lt;Call method="Play"/&gt;</c>.</summary>
class AudioTrigger : Component
{
    [Authored] public Sound? Clip { get; set; }

    public void Play() => AudioManager.Instance.PlayVoice(Clip);

    public void Stop()
    {
        if (Clip != null)
            AudioManager.Instance.StopVoice(Clip.Name);
    }
}
