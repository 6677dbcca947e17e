using System.Collections.Concurrent;
using System.Reflection;

namespace Outgame.UI.Core;

/// <summary>
/// The record of a screen: the only way in which data reaches it. It is called like its screen's id with a P in front.
/// Its fields of a table's type, or of a local record's, are filled by the frame.
/// </summary>
abstract class ScreenProperties
{
    static readonly ConcurrentDictionary<Type, ScreenEnumerations> ids = new();

    protected ScreenProperties() => ID = IdOf(GetType());

    public ScreenEnumerations ID { get; set; }

    /// <summary>Another entrance than the template's, from the next showing on.</summary>
    public TransitionPreset InAnimID { get; set; }

    public TransitionPreset OutAnimID { get; set; }

    public bool IsTransitionSet => InAnimID > 0 || OutAnimID > 0;

    /// <summary>The screen that a class of records belongs to; none for one that serves several.</summary>
    public static ScreenEnumerations IdOf(Type record) => ids.GetOrAdd(record, static record
        => record.GetCustomAttribute<RecordOfAttribute>()?.Screen ?? (Enum.TryParse(record.Name[1..], out ScreenEnumerations id) ? id : default));

    /// <summary>Null until the screen has been made.</summary>
    public ScreenController? GetScreenReference() => UIManager.Instance.Find(ID);
}

/// <summary>Names the screen of a record that is not called like it.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class RecordOfAttribute(ScreenEnumerations screen) : Attribute
{
    public ScreenEnumerations Screen => screen;
}

class DialogProperties : ScreenProperties
{
    /// <summary>Dims what lies behind the dialog, and keeps pointers off it.</summary>
    public bool blocker = true;

    public Colour fadeColor = new(0, 0, 0, 120 / 255f);
    public float fadeTime = 0.1f;
    public Ease fadeCurve = Ease.Linear;
    public bool clickBackgroundToClose = true;
}

class PanelProperties : ScreenProperties;

class CustomProperties : ScreenProperties;
