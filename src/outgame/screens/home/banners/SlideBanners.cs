namespace Outgame.UI.Screens;

/// <summary>Shows a row of banners as a roll that is wound on, by hand or every few seconds by itself.</summary>
sealed class SlideBanners : Component, IUpdate, IPointerDown, IPointerUp, IDragBegin, IDragMove
{
    /// <summary>Up to here the value only takes up the roll's slack; a hand is past it at once.</summary>
    const float Slack = 0.4f;

    /// <summary>Let go beyond these, the roll goes on to the banner before or after.</summary>
    const float ToPrevious = 0.65f, ToNext = -0.5f;

    [Authored(Required = true)] Image front = null!, behind = null!;

    /// <summary>Says that what the front banner announces has ended.</summary>
    [Authored(Required = true)] SceneObject activeBannerFinish = null!;

    [Authored] Ease curve = Ease.Linear;
    [Authored] float duration = 0.8f, autorotateDelay = 3;

    Tween? sliding;
    float rested;
    bool pointerDrag;
    int litDot;

    /// <summary>0: the front banner lies still. At 1 the previous one has taken its place, at -1 the next.</summary>
    public float Value { get; private set; }

    BannerContentManager Row => field ??= Get<BannerContentManager>()!;

    bool IsSliding => sliding?.IsPlaying == true;

    public void Update()
    {
        if (pointerDrag || IsSliding || Row.GetSize() < 2)
            return;
        rested += Clock.FrameTime;
        if (rested >= autorotateDelay)
            SlideTo(-1);
    }

    public void OnPointerDown(PointerEvent pointer) => (pointerDrag, rested) = (true, 0);

    public void OnDragBegin(PointerEvent pointer) => sliding?.Complete();

    public void OnDragMove(PointerEvent pointer)
    {
        if (Row.GetSize() < 2)
            return;
        float wound = Wound(Value) + pointer.Delta.X / Object.Size.X;
        Show(Math.Clamp(MathF.Sign(wound) * Slack + wound * (1 - Slack), -1, 1));
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        pointerDrag = false;
        if (!IsSliding && Value != 0)
            SlideTo(Value <= ToNext ? -1 : Value >= ToPrevious ? 1 : 0);
    }

    protected override void OnCreate() => Row.Filled.Add(Rest);

    protected override void OnEnable() => pointerDrag = false;

    /// <summary>The share of its width by which the front banner has moved.</summary>
    static float Wound(float value) => MathF.Sign(value) * Math.Max(0, Math.Abs(value) - Slack) / (1 - Slack);

    void SlideTo(int target) => sliding = Tweens.Value(Value, target, duration * Math.Abs(target - Value), Show, Object).Eased(curve).Then(() =>
    {
        Row.BannerChanged(-target);
        Rest();
    });

    void Rest()
    {
        sliding?.Kill();
        (rested, litDot) = (0, 0);
        front.Sprite = Row.Current?.BannerImage;
        activeBannerFinish.Switch(Row.Current?.EventEndBanner == true);
        Show(0);
    }

    void Show(float value)
    {
        Value = value;
        int side = MathF.Sign(value);
        float shift = Wound(value) * Object.Size.X;
        front.Object.AnchoredPosition = new(shift, 0);
        behind.Object.AnchoredPosition = new(shift - side * Object.Size.X, 0);
        behind.Sprite = side == 0 ? null : Row.At(-side)?.BannerImage;
        int dot = value >= ToPrevious ? -1 : value <= ToNext ? 1 : 0;
        if (dot != litDot)
            Row.SetActiveDot(litDot = dot);
    }
}
