namespace Host;

/// <summary>The ears of a scene. Where there are some and all of them are switched off, nothing is heard; everything goes on playing.</summary>
public sealed class SoundListener : Component
{
    static readonly List<SoundListener> all = [];

    internal static bool IsListening { get; private set; } = true;

    protected override void OnCreate()
    {
        all.Add(this);
        Look();
    }

    protected override void OnEnable() => Look();

    protected override void OnDisable() => Look();

    protected override void OnDestroy()
    {
        all.Remove(this);
        Look();
    }

    static void Look() => IsListening = all.Count == 0 || all.Exists(listener => listener.IsActive);
}
