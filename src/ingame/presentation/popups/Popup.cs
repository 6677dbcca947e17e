namespace Teka.Popups;

/// <summary>
/// A short message that flies off something: a number, a word, an icon. Each anchor shows its popups one after another.
/// This file shows them, the others hold what kinds there are and how they queue.
/// </summary>
partial class Popup(PopupModel? model, string? message, Sprite? icon, Sprite? background, EPopupAnim anim)
{
    const string SettingsPath = "ScriptableObjects/PopupSettings";
    const int SortingOrder = 100;

    static readonly Dictionary<SceneObject, PopupQueue> popupQueue = [];
    static PopupSettings? settings;

    static Popup() => RunScope.OnReset(ClearQueue);

    public PopupModel? Model { get; } = model;
    public string Message { get; } = message ?? "";
    public Sprite? Icon { get; } = icon;
    public Sprite? Background { get; } = background;
    public EPopupAnim Anim { get; } = anim;

    /// <summary>How each kind looks; popups without it are bare.</summary>
    public static PopupSettings? Settings
    {
        get
        {
            if (settings == null)
                PreloadSettings();
            return settings;
        }
    }

    public static void PreloadSettings() => settings = ABResourceLoadFactory.Load<PopupSettings>(SettingsPath);

    /// <summary>Builds a popup, has it wait for its turn, and answers it.</summary>
    public static Popup MessagePopup(string? message, EPopupAnim anim, Sprite? icon, PopupModel? model, SceneObject? root)
    {
        var popup = new Popup(model, message, model is { OverrideIcon: true } ? model.Icon : icon, model is { OverrideBackground: true } ? model.Background : null, anim);
        Enqueue(popup, root);
        return popup;
    }

    /// <summary>Without an anchor there is nothing to see.</summary>
    public static void Enqueue(Popup? popup, SceneObject? root)
    {
        if (popup == null || !root.Exists())
            return;
        if (!popupQueue.TryGetValue(root, out PopupQueue? queue))
            popupQueue.Add(root, queue = new(root));
        queue.Enqueue(popup);
    }

    /// <summary>The popup still waits to be shown.</summary>
    public static bool IsInQueue(Popup? popup, SceneObject? root) => popup != null && root.Exists() && popupQueue.GetValueOrDefault(root)?.Contains(popup) == true;

    public static void ClearQueue()
    {
        foreach (PopupQueue queue in popupQueue.Values)
            queue.Clear();
        popupQueue.Clear();
    }

    /// <summary>Shows a popup at once, outside any queue.</summary>
    public static void Display(Popup? popup, SceneObject? root)
    {
        if (popup == null || !root.Exists() || GameView.Fetch<PopupView>() is not { } view)
            return;
        popup.Model?.FontSettings?.Apply(view.MessageText);
        view.SetMessage(popup.Message);
        view.SetIcon(popup.Icon, popup.Icon != null);
        view.SetBackground(popup.Background);
        view.Show(root, default);
        view.EnableSorting(GameState.IsOngoing(EGameState.Battling) ? ESortingLayer.ActionVFX : ESortingLayer.VFX, SortingOrder);
        if (popup.Anim != EPopupAnim.None)
            GameTick.RunCoroutine(view.StartAnimation(popup.Anim));
    }
}
