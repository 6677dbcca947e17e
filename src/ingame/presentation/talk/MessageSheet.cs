namespace TekaTalkPart;

/// <summary>The sheet before the stage on which lines are written out, letter by letter.</summary>
class MessageSheet : Component
{
    const float LetterTime = 0.032f, Sunk = -340;

    [Authored(Required = true)] SceneObject paper = null!, plate = null!, next = null!;
    [Authored(Required = true)] Label words = null!, direction = null!, speaker = null!;

    bool isUp;

    /// <summary>Lines are written in small letters, as they are whispered.</summary>
    public bool IsSmall { get; set; }

    /// <summary>Somebody's words on light paper; without a role, a stage direction on the dark board beneath it.</summary>
    /// <param name="isHurried">Once it holds, the rest of the line is there at once.</param>
    public IEnumerator<Wait> Write(Role? role, string text, Actor? actor, Func<bool> isHurried)
    {
        Raise(true);
        Introduce(role);
        Label label = role == null ? direction : words;
        (label.Text, label.ShownCharacters) = (IsSmall ? $"<size=76%>{text}</size>" : text, 0);
        next.Switch(false);
        float ahead = 0;
        foreach (char letter in text)
        {
            actor?.Speaks = char.IsLetterOrDigit(letter);
            label.ShownCharacters++;
            for (ahead += SecondsOf(letter); ahead > 0 && !isHurried(); ahead -= Clock.FrameTime)
                yield return default;
        }
        label.ShownCharacters = int.MaxValue;
        actor?.Speaks = false;
        next.Switch(true);
    }

    public void Raise(bool up)
    {
        if (up == isUp)
            return;
        isUp = up;
        Tweens.Kill(Object);
        Tweens.Move(Object, new(0, up ? 0 : Sunk), 0.3f).Eased(up ? Ease.OutBack : Ease.InQuad);
    }

    protected override void OnCreate() => Object.AnchoredPosition = new(0, Sunk);

    /// <summary>A speaker takes her breath where her sentence does.</summary>
    static float SecondsOf(char letter) => letter switch
    {
        '、' => 0.13f,
        '…' or '―' => 0.12f,
        '。' or '！' or '？' => 0.2f,
        _ => LetterTime,
    };

    void Introduce(Role? role)
    {
        paper.Switch(role != null);
        direction.Object.Switch(role == null);
        string name = role?.Billing ?? role?.Name ?? "";
        if (role != null && name != speaker.Text)
            Tweens.Scale(plate, 1, 0.25f).From(new Vector2(0.6f, 1)).Eased(Ease.OutBack);
        (speaker.Text, speaker.Colour) = (name, role?.Colour ?? Colour.White);
    }
}
