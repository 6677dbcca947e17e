namespace Outgame.UI.Core;

/// <summary>Keeps the pointer off everything while any block lasts. Blocks have keys, so that those who set them need not know of each other.</summary>
sealed class InputManager : SingletonComponent<InputManager>
{
    public enum BlockerType
    {
        /// <summary>Lasts until it is removed.</summary>
        NetworkCommunication = 0,

        /// <summary>Ends by itself, a tenth of a second after its time.</summary>
        ScreenChange = 1,

        /// <summary>Ends after its time; without one it lasts until it is removed.</summary>
        Etc = 2,
    }

    const float ScreenChangeMargin = 0.1f;

    /// <summary>With the timer that ends each, if any.</summary>
    readonly Dictionary<string, Routine?> _events = [];

    /// <summary>The home's own screens are off, whatever the blocks say. A run below them can still be played.</summary>
    public static bool IsDisable
    {
        get => Instance.Gate.IsShut;
        set => Instance.Gate.IsShut = value;
    }

    public bool IsBlocked => _events.Count > 0;

    HomeGate Gate => Object.Root.Force<HomeGate>();

    /// <summary>The keys of the blocks that last now.</summary>
    public IReadOnlyCollection<string> Keys => _events.Keys;

    /// <summary>Nothing happens while a block of that key lasts.</summary>
    public void AddBlockingEvent(BlockerType reason, string key, float inputBlockTime = 0)
    {
        if (_events.ContainsKey(key))
            return;
        float seconds = reason switch { BlockerType.ScreenChange => Math.Max(0, inputBlockTime) + ScreenChangeMargin, BlockerType.Etc => inputBlockTime, _ => 0 };
        _events[key] = seconds > 0 ? StartRoutine(Lapse(key, seconds)) : null;
        Apply();
    }

    public void RemoveBlockingEvents(string key)
    {
        if (_events.Remove(key, out Routine? timer))
            timer?.Stop();
        Apply();
    }

    public void RemoveAllBlockingEvents()
    {
        foreach (string key in _events.Keys.ToArray())
            RemoveBlockingEvents(key);
    }

    IEnumerator<Wait> Lapse(string key, float seconds)
    {
        yield return Wait.Real(seconds);
        RemoveBlockingEvents(key);
    }

    void Apply() => Pointer.IsBlocked = IsBlocked;

    /// <summary>Lies above all screens. A story is read at the player's own pace, with its dialogs, whoever has shut them out.</summary>
    sealed class HomeGate : Component, IPointerFilter
    {
        public bool IsShut { get; set; }

        public bool Admits(SceneObject thing) => !IsShut || TekaTalkPart.TalkPartBoot.Instance.Talking;
    }
}
