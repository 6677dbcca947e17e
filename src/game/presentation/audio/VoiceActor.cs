namespace Teka.VoiceActing;

/// <summary>A line that a heroine says when something happens.</summary>
class VoiceModel(string? id, string? name, EHero hero, Sound? clip, float volume, BaseTrigger? trigger, int priority, string? voiceAssetPath) : EntityModel(id, name)
{
    public EHero Hero { get; } = hero;
    public Sound? Clip { get; private set; } = clip;
    public float Volume { get; } = volume > 0 ? volume : 1;
    public BaseTrigger? Trigger { get; } = trigger;
    public int Priority { get; } = priority;
    public string VoiceAssetPath { get; } = voiceAssetPath ?? "";

    public void UpdateAssetReference(Sound? clip) => Clip = clip;
}

/// <summary>The lines that answer one kind of event.</summary>
class VoiceSelection
{
    public List<VoiceModel> VoiceClips { get; } = [];
    public void AddVoice(VoiceModel? line) { }
    public void Play(BaseEvent? gameEvent) { }
    public void Enable() { }
    public void Disable() { }
}

/// <summary>Speaks for the heroine of the run.</summary>
static class VoiceActor
{
    public static SoundSource? AudioSource => null;
    public static Sound? LoadClip(string? clipName, EHero hero) => null;
    public static void Enable() { }
    public static void Disable() { }
    public static void SetVolume(float volume) { }
}
