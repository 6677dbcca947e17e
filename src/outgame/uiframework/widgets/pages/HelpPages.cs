namespace Outgame.UI.Widget;

/// <summary>One page of a help.</summary>
sealed class HelpPage
{
    [Authored] public Sprite? Picture { get; set; }

    [Authored] public string Text { get; set; } = "";
}

/// <summary>Pages through a help, on the piece "pieces/help": by its arrows, by the wheel and by the arrow keys.</summary>
class HelpPages : Component, IWheel, IUpdate
{
    const float Slide = 60, Seconds = 0.22f;

    Tween? turning;

    [Authored] public List<HelpPage> Pages { get; set; } = [];

    /// <summary>From 0.</summary>
    public int Index { get; private set; }

    public bool IsAtEnd => Index >= Pages.Count - 1;

    /// <summary>Told each page that is turned to.</summary>
    public Signal<int> Turned { get; } = new();

    /// <summary>Told when "next" is asked for on the last page. While nobody listens, that arrow is locked there.</summary>
    public Signal Finished { get; } = new();

    Button? NextButton => field ??= Object.Find("next")?.Get<Button>();

    Button? BackButton => field ??= Object.Find("back")?.Get<Button>();

    /// <summary>Other pages than the template's, from the first one.</summary>
    public void Show(IEnumerable<HelpPage> pages)
    {
        Pages = [.. pages];
        Show(0);
    }

    public void Show(int index)
    {
        Index = Math.Clamp(index, 0, Math.Max(0, Pages.Count - 1));
        HelpPage? page = Pages.ElementAtOrDefault(Index);
        Object.Find("picture")?.Get<Image>()?.Sprite = page?.Picture;
        Object.Find("words")?.Get<Label>()?.Text = page?.Text ?? "";
        Object.GetBelow<PageDots>()?.Show(Index, Pages.Count);
        BackButton?.UnlockButton(Index > 0);
        NextButton?.UnlockButton(!IsAtEnd || Finished.Count > 0);
    }

    public void Next()
    {
        if (IsAtEnd)
            Finished.Raise();
        else
            Turn(1);
    }

    public void Before() => Turn(-1);

    public void OnWheel(PointerEvent pointer)
    {
        if (turning?.IsPlaying != true)
            Leaf(-Math.Sign(pointer.Wheel));
    }

    public void Update()
    {
        int way = Keyboard.HasGoneDown(Key.Right) ? 1 : Keyboard.HasGoneDown(Key.Left) ? -1 : 0;
        if (way != 0 && TextInput.Active == null)
            Leaf(way);
    }

    protected override void OnCreate()
    {
        // The wheel needs something to meet.
        if (Get<Graphic>() == null)
            Object.Add<Veil>().Tint = Colour.Clear;
        BackButton?.Clicked.Add(Before);
        NextButton?.Clicked.Add(Next);
    }

    protected override void OnEnable() => Show(0);

    /// <summary>The dots have shown what their template says by now.</summary>
    protected override void OnStart() => Show(Index);

    /// <summary>Turns without an arrow, so with a sound of its own.</summary>
    void Leaf(int way)
    {
        if (Turn(way))
            AudioManager.Instance.PlaySE("page");
    }

    bool Turn(int way)
    {
        if (way == 0 || !Pages.IsValidIndex(Index + way))
            return false;
        Show(Index + way);
        turning?.Complete();
        turning = Tweens.Together([.. new[] { Object.Find("picture"), Object.Find("words") }.OfType<SceneObject>().SelectMany(part => new[]
        {
            Tweens.Move(part, part.AnchoredPosition, Seconds).From(part.AnchoredPosition + new Vector2(way * Slide, 0)).Eased(Ease.OutCubic),
            Tweens.Fade(part, 1, Seconds).From(0),
        })]);
        Turned.Raise(Index);
        return true;
    }
}
