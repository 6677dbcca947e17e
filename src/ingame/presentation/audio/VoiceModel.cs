namespace Teka.VoiceActing;

/// <summary>A line that a heroine says when something happens.</summary>
class VoiceModel(string? id, string? name, EHero hero, Sound? clip, float volume, BaseTrigger? trigger, int priority, string? voiceAssetPath) : EntityModel(id, name)
{
    public EHero Hero { get; } = hero;
    public Sound? Clip { get; private set; } = clip;
    public float Volume { get; } = volume > 0 ? volume : 1;
    public BaseTrigger? Trigger { get; } = trigger;
    /// <summary>Of the lines that would fit, those with the highest come into question.</summary>
    public int Priority { get; } = priority;
    public string VoiceAssetPath { get; } = voiceAssetPath ?? "";

    public void UpdateAssetReference(Sound? clip) => Clip = clip;
}

/// <summary>The lines that answer one kind of event. The first one's trigger hears it for all of them.</summary>
class VoiceSelection(BaseTrigger sharedTrigger)
{
    public List<VoiceModel> VoiceClips { get; } = [];

    public void AddVoice(VoiceModel? line)
    {
        if (line != null && sharedTrigger.IsSimilar(line.Trigger) && !VoiceClips.Contains(line))
            VoiceClips.Add(line);
    }

    /// <summary>One of the lines that fit and matter most.</summary>
    public void Play(GameplayEvent gameEvent)
    {
        List<VoiceModel> fitting = VoiceClips.FindAll(line => line.Trigger?.TriggerCondition.IsMatchOrEmpty(gameEvent) == true);
        if (fitting.Count == 0)
            return;
        int highest = fitting.Max(line => line.Priority);
        VoiceModel chosen = Chance.Looks.Pick(fitting.FindAll(line => line.Priority == highest))!;
        VoiceActor.AudioSource.PlayOnce(chosen.Clip, chosen.Volume);
    }

    public void Enable() => sharedTrigger.EnableVoiceTrigger(this);

    public void Disable() => sharedTrigger.DisableTrigger();
}
