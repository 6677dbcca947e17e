namespace Audio.Core;

/// <summary>Says what the button or toggle beside it sounds like. Without one, all that lies on a screen of the home has the default sound.</summary>
class AudioInjector : Component
{
    public enum AssetClip { None = 0, ButtonDefault = 1, ButtonYes = 2, ButtonNo = 3, CashSound = 4 }

    static readonly Dictionary<AssetClip, string> clips = new()
    {
        [AssetClip.ButtonDefault] = "se_100_b_push_s",
        [AssetClip.ButtonYes] = "se_101_b_push_y",
        [AssetClip.ButtonNo] = "se_102_b_push_n",
        [AssetClip.CashSound] = "se_227_coin",
    };

    [Authored] public AssetClip ClipType { get; set; } = AssetClip.ButtonDefault;

    /// <summary>A sound of its own, in place of a common one.</summary>
    [Authored] public Sound? Clip { get; set; }

    public static Sound? ClipOf(AssetClip type) => clips.TryGetValue(type, out string? name) ? AudioManager.Effect(name) : null;

    /// <summary>The run's buttons make their sounds themselves.</summary>
    public static Sound? ClipOf(Control control) =>
        control.Get<AudioInjector>() is { } own ? own.Clip ?? ClipOf(own.ClipType)
        : control.Object.GetAbove<ScreenController>() != null ? ClipOf(AssetClip.ButtonDefault)
        : null;
}
