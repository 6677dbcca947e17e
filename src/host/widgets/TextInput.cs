using System.Globalization;
using System.Numerics;

namespace Host;

/// <summary>A line that somebody can write in. One at a time is written in: the one that was pressed last.</summary>
public class TextInput : Control, IUpdate, ILateUpdate
{
    const float Blink = 0.53f;

    const char Dot = '●';

    int caret;
    double stillSince;
    float? labelHome;
    (int Stamp, int From, int To) measured;
    float begin, end;
    bool hasJustBegun;

    /// <summary>The one that is being written in. Keys belong to it meanwhile.</summary>
    public static TextInput? Active { get; private set; }

    /// <summary>Told the text whenever it was changed by hand.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Told the text when Enter is pressed.</summary>
    public Signal<string> Submitted { get; } = new();

    [Authored]
    public string Text
    {
        get;
        set
        {
            field = Shortened(value ?? "");
            caret = field.Length;
        }
    } = "";

    /// <summary>How many characters fit; 0 any number.</summary>
    [Authored] public int MaxLength { get; set; }

    /// <summary>Shows dots in place of what is written.</summary>
    [Authored] public bool IsSecret { get; set; }

    /// <summary>Where the text shows.</summary>
    [Authored(Required = true)] public Label? Label { get; set; }

    /// <summary>Shown while nothing is written.</summary>
    [Authored] public SceneObject? Hint { get; set; }

    /// <summary>Blinks where the next character goes.</summary>
    [Authored] public SceneObject? Caret { get; set; }

    /// <summary>Lies under what an input method is still putting together.</summary>
    [Authored] public SceneObject? Underline { get; set; }

    /// <summary>The line to which Tab leads.</summary>
    public TextInput? Following { get; set; }

    public void Begin()
    {
        if (!IsUsable || Active == this)
            return;
        Active?.End();
        Active = this;
        stillSince = Clock.RealNow;
        caret = Text.Length;
        hasJustBegun = true;
    }

    public void End()
    {
        if (Active != this)
            return;
        Active = null;
        Keyboard.WritingAt = null;
    }

    public void Update()
    {
        if (Active != this)
            return;
        // A light tap goes down and up within one frame: the press that has begun it is not one beside it.
        if (!IsUsable || (Pointer.HasGoneDown && !hasJustBegun && Pointer.Find(Pointer.Position)?.IsUnder(Object) != true))
        {
            End();
            return;
        }
        hasJustBegun = false;
        string before = Text;
        if (Keyboard.Typed != "")
            Write(Keyboard.Typed);
        // While an input method puts characters together, the keys are its own.
        if (Keyboard.Composition == "")
            ReadKeys();
        if (Text != before)
            Changed.Raise(Text);
    }

    public void LateUpdate() => Show();

    protected override void OnPress(PointerEvent pointer)
    {
        Begin();
        if (Label is not { } label || IsSecret)
            return;
        Show();
        // The gap between two characters that lies nearest.
        float x = label.Object.FromWorld(pointer.Position).X - Start(label), nearest = float.MaxValue;
        for (int at = 0; ; at = Next(at))
        {
            float away = Math.Abs(label.WidthBefore(Count(Text.AsSpan(0, at))) - x);
            if (away < nearest)
                (nearest, caret) = (away, at);
            if (at >= Text.Length)
                break;
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        End();
    }

    void Write(string typed)
    {
        string clean = string.Concat(typed.Where(character => !char.IsControl(character)));
        int room = MaxLength > 0 ? MaxLength - new StringInfo(Text).LengthInTextElements : int.MaxValue;
        if (new StringInfo(clean).LengthInTextElements > room)
            clean = room > 0 ? new StringInfo(clean).SubstringByTextElements(0, room) : "";
        Change(Text.Insert(caret, clean), caret + clean.Length);
    }

    /// <summary>In the order in which they were pressed; one that is held down comes again and again.</summary>
    void ReadKeys()
    {
        for (int i = 0; i < Keyboard.Pressed.Count && Active == this; i++)
        {
            switch (Keyboard.Pressed[i])
            {
                case Key.Backspace when caret > 0: Change(Text.Remove(Previous(caret), caret - Previous(caret)), Previous(caret)); break;
                case Key.Delete when caret < Text.Length: Change(Text.Remove(caret, Next(caret) - caret), caret); break;
                case Key.Left: Change(Text, Previous(caret)); break;
                case Key.Right: Change(Text, Next(caret)); break;
                case Key.Home: Change(Text, 0); break;
                case Key.End: Change(Text, Text.Length); break;
                case Key.Enter:
                    End();
                    Keyboard.UseUp();
                    Submitted.Raise(Text);
                    break;
                case Key.Tab when Following != null:
                    Keyboard.UseUp();
                    Following.Begin();
                    break;
                case Key.Escape:
                    End();
                    Keyboard.UseUp();
                    break;
                case Key.Paste: Write(Clipboard.Text.Trim()); break;
                // Nothing can be marked, so the whole line is meant.
                case Key.Copy when !IsSecret && Text != "": Clipboard.Text = Text; break;
                case Key.Cut when !IsSecret && Text != "":
                    Clipboard.Text = Text;
                    Change("", 0);
                    break;
            }
        }
    }

    void Change(string text, int place)
    {
        Text = text;
        caret = place;
        stillSince = Clock.RealNow;
    }

    void Show()
    {
        if (Label is not { } label)
            return;
        string composed = Active == this ? Keyboard.Composition : "";
        label.ReadsTags = false;
        if (IsSecret)
            label.Text = label.Text.Length == Text.Length && !label.Text.AsSpan().ContainsAnyExcept(Dot) ? label.Text : new(Dot, Text.Length);
        else
            label.Text = composed == "" ? Text : Text.Insert(caret, composed);
        Hint?.Switch(label.Text == "");
        bool isLit = Active == this && (Clock.RealNow - stillSince) % (2 * Blink) < Blink;
        Caret?.Switch(isLit);
        Underline?.Switch(composed != "");
        if (Active != this)
            return;
        int from = IsSecret ? caret : Count(Text.AsSpan(0, caret)), to = IsSecret ? caret : from + Count(composed);
        if (measured != (label.Stamp, from, to))
        {
            (begin, end) = (label.WidthBefore(from), label.WidthBefore(to));
            measured = (label.Stamp, from, to);
        }
        Scroll(label, end);
        float start = Start(label), middle = label.Object.Corner.Y + label.Object.Size.Y / 2, foot = middle - label.FontSize * 0.6f;
        Matrix3x2 toWorld = label.Object.ToWorld;
        Keyboard.WritingAt = Vector2.Transform(new(start + end, foot), toWorld);
        if (isLit && Caret != null)
            Caret.Position = Vector2.Transform(new(start + end, middle), toWorld);
        if (composed == "" || Underline == null)
            return;
        Underline.Size = Underline.Size with { X = end - begin };
        Underline.Position = Vector2.Transform(new(start + (begin + end) / 2, foot), toWorld);
    }

    /// <summary>Moves a text that is longer than its label, so that the caret stays in sight.</summary>
    void Scroll(Label label, float place)
    {
        SceneObject at = label.Object;
        float home = labelHome ??= at.AnchoredPosition.X, shift = at.AnchoredPosition.X - home, width = at.Size.X;
        float start = Start(label) - at.Corner.X;
        if (start + place + shift > width)
            shift = width - start - place;
        else if (start + place + shift < 0)
            shift = -start - place;
        if (label.PreferredSize.X <= width)
            shift = 0;
        at.AnchoredPosition = at.AnchoredPosition with { X = home + shift };
    }

    /// <summary>Where the text begins, seen from the label's pivot.</summary>
    static float Start(Label label) => label.Object.Corner.X + (label.Object.Size.X - label.PreferredSize.X) * label.Align.Shares().X;

    string Shortened(string text) => MaxLength > 0 && new StringInfo(text) is { } whole && whole.LengthInTextElements > MaxLength ? whole.SubstringByTextElements(0, MaxLength) : text;

    int Next(int at) => at >= Text.Length ? Text.Length : at + StringInfo.GetNextTextElementLength(Text, at);

    int Previous(int at)
    {
        int before = 0;
        for (int next = 0; next < at; next = Next(next))
            before = next;
        return before;
    }

    /// <summary>The layout counts whole characters, not the halves of rare ones.</summary>
    static int Count(ReadOnlySpan<char> text)
    {
        int count = 0;
        foreach (char half in text)
            count += char.IsLowSurrogate(half) ? 0 : 1;
        return count;
    }
}
