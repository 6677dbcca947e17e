namespace Outgame.UI.Data;

/// <summary>How each effect of a draw is played.</summary>
class GachaSoundSetting : Sheet
{
    [Authored] public List<GachaSound> Settings { get; set; } = [];

    public GachaSound? GetSetting(string name) => Settings.Find(setting => setting.ClipName == name);
}

class GachaSound
{
    [Authored(Required = true)] public string ClipName { get; set; } = "";

    [Authored] public Sound? AudioClip { get; set; }

    /// <summary>Multiplies the volume of effects.</summary>
    [Authored] public float Magnificate { get; set; } = 1;

    [Authored] public bool IsLoop { get; set; }

    /// <summary>Frames to wait before it is played.</summary>
    [Authored] public int DelayFrame { get; set; }
}
