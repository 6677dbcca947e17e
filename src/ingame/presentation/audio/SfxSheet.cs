namespace Teka;

/// <summary>What the fixed moments of a run sound like.</summary>
class SfxSheet : Sheet
{
    [Authored] public float GlobalVolume { get; set; } = 1;
    [Authored] public float SheetVolumeScale { get; set; } = 1;
    [Authored] public float ActionSfxVolumeScale { get; set; } = 1;
    /// <summary>Seconds from one queued sound to the next.</summary>
    [Authored] public float IntervalCooldown { get; set; } = 0.1f;
    /// <summary>Seconds beyond its own length that a sound waits in the queue.</summary>
    [Authored] public float MaxClipStretch { get; set; } = 0.25f;
    /// <summary>From this damage on a hit sounds critical.</summary>
    [Authored] public int CriticalThreshold { get; set; } = 20;
    [Authored] public List<SfxClip> Clips { get; set; } = [];

    public SfxClip? Find(ESFX kind) => Clips.Find(clip => clip.Kind == kind);
}

class SfxClip
{
    [Authored] public ESFX Kind { get; set; }
    [Authored] public Sound? Clip { get; set; }
    [Authored] public float VolumeScale { get; set; } = 1;
}
