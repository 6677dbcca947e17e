using Popup = Outgame.UI.Data.PopupInfo.Popup;

namespace Outgame.UI.Utility;

/// <summary>
/// Lets the button or toggle on its object lead on only while a condition holds. Otherwise that lies in shade, and a press says why.
/// It starts the <see cref="ScreenChange"/> on the same object.
/// </summary>
sealed class ConditionButton : Component
{
    /// <summary>For so long after its close an event can still be visited.</summary>
    public static readonly TimeSpan EventGrace = TimeSpan.FromDays(7);

    static readonly Colour shade = new(0.5f, 0.5f, 0.5f);

    /// <summary>The condition, and the popup that is shown where it fails.</summary>
    [Authored] Popup popupType = Popup.CBT;

    /// <summary>Chapter, episode and number of the dungeon that has to be cleared.</summary>
    [Authored] string[] contents = [];

    [Authored] bool checkIfAnEventIsOpen;

    /// <summary>Shown while the condition fails, such as a lock.</summary>
    [Authored] SceneObject? whenLocked;

    /// <summary>What is tinted; without a list, all that lies on it but the lock.</summary>
    [Authored] List<Graphic> images = [];

    Colour[]? ownTints;
    bool isAnEventActive = true;

    /// <summary>Told of a press that the condition lets through.</summary>
    public Signal Clicked { get; } = new();

    public bool IsChangeScreen() => popupType switch
    {
        Popup.ServiceFinished => false,
        Popup.UnlockAtStoryClear => CommonDialogController.DungeonOf(contents)?.ClearCount > 0 && (!checkIfAnEventIsOpen || (isAnEventActive = IsAnEventOpen())),
        _ => true,
    };

    /// <summary>Looks at the condition again, as it does whenever it is shown.</summary>
    public void Refresh()
    {
        bool isAllowed = IsChangeScreen();
        if (images.Count == 0)
            images = [.. Object.GetAll<Graphic>().Where(graphic => whenLocked == null || !graphic.Object.IsUnder(whenLocked))];
        ownTints ??= [.. images.Select(graphic => graphic.Tint)];
        foreach (var (graphic, tint) in images.Zip(ownTints))
            graphic.Tint = isAllowed ? tint : tint * shade;
        whenLocked?.Switch(!isAllowed);
        Get<WidgetToggleChild>()?.IsDisable = !isAllowed;
        Get<PWidgetToggleImage>()?.IsDisable = !isAllowed;
    }

    protected override void OnCreate()
    {
        Get<Button>()?.Clicked.Add(Press);
        Get<Toggle>()?.Changed.Add(isOn =>
        {
            if (isOn)
                Press();
        });
    }

    protected override void OnEnable() => Refresh();

    static bool IsAnEventOpen() => NetworkDataStorage.Table<Event>().Rows.Any(row => GameTime.IsValidTime(row.OpenAt, row.CloseAt, EventGrace));

    void Press()
    {
        if (!IsChangeScreen())
        {
            CommonDialogController.Show(checkIfAnEventIsOpen && !isAnEventActive ? Popup.NoActiveEvent : popupType, contents);
            return;
        }
        if (Get<ScreenChange>() is { IsManual: false } change)
            change.ChangeScreen();
        Clicked.Raise();
    }
}

/// <summary>Says why something cannot be done now.</summary>
static class CommonDialogController
{
    /// <param name="contents">For <see cref="Popup.UnlockAtStoryClear"/>: chapter, episode and number of the dungeon.</param>
    public static void Show(Popup type, params string[] contents)
    {
        PopupInfo.PopupData? texts = PopupInfo.Instance.Get(type);
        string? body = type == Popup.UnlockAtStoryClear
            ? string.Format(texts!.BodyText, contents.ElementAtOrDefault(0), contents.ElementAtOrDefault(1), DungeonOf(contents)?.Name)
            : texts?.BodyText;
        UIDataStorage.Instance.Set(new PScreenDialogCommonPopup()).SetupMessage(texts?.HeaderText, body);
    }

    public static Dungeon.Item? DungeonOf(string[] contents)
        => contents is [var chapter, var episode, var number] ? NetworkDataStorage.Table<Dungeon>().GetItem($"c{chapter}-e{episode}-{number}") : null;
}
