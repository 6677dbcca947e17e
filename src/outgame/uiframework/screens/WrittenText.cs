namespace Outgame.UI.Core;

/// <summary>Texts that a template wrote and code fills in or replaces for a while.</summary>
static class WrittenText
{
    /// <summary>Takes the text that the template wrote as a format, at the first time and at every later one.</summary>
    public static void Fill(this Label label, params ReadOnlySpan<object?> values) => label.Text = string.Format(Written(label), values);

    /// <summary>Changes the first text on a button; nothing brings the template's back.</summary>
    public static void SetCaption(this Button button, string? caption)
    {
        if (button.Object.GetBelow<Label>() is not { } label)
            return;
        string written = Written(label);
        label.Text = string.IsNullOrEmpty(caption) ? written : caption;
    }

    static string Written(Label label) => label.Object.Force<Memory>().Text ??= label.Text;

    sealed class Memory : Component
    {
        public string? Text { get; set; }
    }
}
