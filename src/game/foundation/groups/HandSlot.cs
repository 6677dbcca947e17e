namespace Teka;

/// <summary>
/// A place in the fan of the hand. One clip leads along the whole fan; the slot plays it, forwards or backwards, up to the frame at which its card belongs.
/// </summary>
class HandSlot : EntitySlot
{
    public const string AlignAnimation = "Anim_Card_HandAlign";

    /// <summary>What holds without a hand view.</summary>
    const float DefaultTotalFrames = 33, DefaultMaxDistance = 5, DefaultPreviewGap = 0.5f;

    /// <summary>The fan lies between this frame and the last one.</summary>
    const float StartFrame = 3;

    /// <summary>Seconds after which a card is put at its place, wherever it is by then.</summary>
    const float MaxDuration = 0.5f;

    /// <summary>So many seconds of the clip before its place a card slows down, and this is how slow it gets.</summary>
    const float Brakes = 0.1f, Slowest = 0.3f;

    ClipPlayer? clip;
    HandView? handView;
    Routine? arranging;
    float currentTime;

    public HandView? HandView => handView.Exists() ? handView : Hand.InstanceView;
    public ClipPlayer? Anim => clip ??= Get<ClipPlayer>();

    float EndFrame => HandView?.TotalFrames ?? DefaultTotalFrames;
    float MaxDistance => HandView?.MaxSlotDistance ?? DefaultMaxDistance;
    float PreviewGap => HandView?.PreviewGap ?? DefaultPreviewGap;

    public override void Set(IEntity? entity, bool adjustDimensions = false)
    {
        base.Set(entity, adjustDimensions);
        PossessCard();
    }

    /// <summary>Puts the card into the hand's sorting and into the middle of the slot.</summary>
    public void PossessCard()
    {
        if (Entity is not Card card)
            return;
        card.EnableSorting(ESortingLayer.Hand, 100 * Hand.GetIndexOf(card));
        card.GetViewCanvas().Center();
    }

    public override void Clear()
    {
        base.Clear();
        StopArranging();
    }

    /// <summary>Where on the fan a card belongs. The first card of the hand has the highest frame, and the neighbours of the one that is shown close up.</summary>
    public float GetFrame(Card? card)
    {
        float end = EndFrame, closing = 1 - Math.Min(1, PreviewGap);
        int count = Hand.CardCount;
        float step = Math.Min(end / Math.Max(1, count + 1), MaxDistance);
        float shift = Hand.IsAfterPreview(card) ? closing : Hand.IsBeforePreview(card) ? -closing : 0;
        return (end + StartFrame) / 2 - count * step / 2 + (count - Hand.GetIndexOf(card) - 1 - shift / 2) * step;
    }

    public IEnumerator<Wait> PlayUntilFrame(string animationTrigger, float targetFrame, float speedMultiplier, bool immediate)
    {
        if (Anim is not { } anim)
            yield break;
        anim.Clip = animationTrigger;
        float target = Math.Max(targetFrame, 0) / Math.Max(0.001f, EndFrame) * anim.Length, speed = Math.Abs(speedMultiplier);
        anim.Time = currentTime;
        int direction = anim.Time <= target ? 1 : -1;
        anim.Play(animationTrigger);
        float elapsed = 0;
        while (!immediate && speed > 0 && elapsed < MaxDuration && (target - anim.Time) * direction > 0 && !GameTick.IsCriticalFps())
        {
            anim.Speed = direction * speed * Math.Clamp(Math.Abs(target - anim.Time) / Brakes, Slowest, 1);
            currentTime = anim.Time;
            elapsed += Clock.FrameTime;
            yield return default;
        }
        anim.Speed = 0;
        anim.Time = currentTime = target;
    }

    public IEnumerator<Wait> ArrangeInHand(HandView? handView, float speedMultiplier, bool immediate)
    {
        PossessCard();
        this.handView = handView;
        yield return Wait.For(PlayUntilFrame(AlignAnimation, GetFrame(Entity as Card), speedMultiplier, immediate));
    }

    public Routine? StartArrange(HandView? handView, float speedMultiplier, bool immediate)
    {
        StopArranging();
        return arranging = GameTick.RunCoroutine(ArrangeInHand(handView, speedMultiplier, immediate));
    }

    public IEnumerator<Wait> ReArrangeInHand(HandView? handView, float speedMultiplier, bool immediate)
    {
        StopArranging();
        if (!immediate)
            yield return Wait.For(Rewind(AlignAnimation));
        yield return Wait.For(StartArrange(handView, speedMultiplier, immediate));
    }

    /// <summary>Goes to where cards come from. The next arrangement starts from where the slot was before.</summary>
    public IEnumerator<Wait> Rewind(string animationTrigger)
    {
        if (Anim is { } anim)
        {
            (anim.Clip, anim.Speed) = (animationTrigger, 0);
            anim.Time = 0;
        }
        Object.LocalPosition = default;
        yield return default;
    }

    public IEnumerator<Wait> RewindAndClear()
    {
        Clear();
        arranging = GameTick.RunCoroutine(Rewind(AlignAnimation));
        yield return Wait.For(arranging);
    }

    /// <summary>Where the card will lie.</summary>
    public Vector2 ForecastPosition(Card card) => ForecastAlignment(card).Position;

    /// <summary>The slot itself, which already stands where the card will lie.</summary>
    public SceneObject ForecastAlignment(Card card)
    {
        GameTick.RunCoroutine(PlayUntilFrame(AlignAnimation, GetFrame(card), 1, immediate: true));
        return Object;
    }

    void StopArranging() => GameTick.StopRunningCoroutine(arranging);
}

/// <summary>A slot for a card outside the hand.</summary>
class HandCardSlot : EntitySlot
{
    public override void Set(IEntity? entity, bool adjustDimensions = false)
    {
        base.Set(entity, adjustDimensions);
        if (entity is not Card card)
            return;
        card.DisableSorting(ESortingLayer.Hand);
        card.GetViewCanvas().Center();
    }
}
