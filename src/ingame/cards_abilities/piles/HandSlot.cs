namespace Teka;

/// <summary>
/// A place in the fan of the hand. One clip leads along the whole fan; a slot knows the frame at which its card belongs, and plays the clip
/// forwards or backwards until it is there.
/// </summary>
class HandSlot : EntitySlot
{
    public const string AlignAnimation = "Anim_Card_HandAlign";

    const float StartFrame = 3;

    /// <summary>With more cards than this, the next one lies over the middle of a card's name.</summary>
    const int RoomyHand = 6;

    /// <summary>Without a hand view to say otherwise.</summary>
    const float DefaultTotalFrames = 33, DefaultMaxDistance = 5, DefaultPreviewGap = 0.5f;

    /// <summary>Seconds after which a slot is where it belongs, however far that was.</summary>
    const float MaxDuration = 0.5f;

    HandView? handView;
    Routine? arranging;
    float currentTime;

    public HandView? HandView => handView.Exists() ? handView : Hand.InstanceView;

    ClipPlayer? Clip => field ??= Get<ClipPlayer>();
    float EndFrame => HandView?.TotalFrames ?? DefaultTotalFrames;

    public override void Set(IEntity? entity, bool adjustDimensions = false)
    {
        base.Set(entity, adjustDimensions);
        PossessCard();
    }

    /// <summary>Puts the card into the hand's sorting and into the middle of the slot.</summary>
    public void PossessCard()
    {
        // One that flies to the front or back is nobody's to place.
        if (Entity is not Card card || Hand.IsOrWasInPreview(card))
            return;
        card.EnableSorting(Hand.IsInFocus(card) ? ESortingLayer.CardFocus : ESortingLayer.Hand, 100 * Hand.GetIndexOf(card));
        card.CenterCanvasGroup();
        (View as CardView)?.WriteNameAside(Hand.CardCount > RoomyHand);
    }

    public override void Clear()
    {
        if (View.Exists())
            (View as CardView)?.WriteNameAside(false);
        base.Clear();
        StopArranging();
    }

    /// <summary>The frame of the clip at which the card lies. Those beside the shown card come half a gap closer.</summary>
    public float GetFrame(Card? card)
    {
        int count = Hand.CardCount;
        float step = Math.Min(EndFrame / Math.Max(1, count + 1), HandView?.MaxSlotDistance ?? DefaultMaxDistance);
        float closer = 1 - Math.Min(1, HandView?.PreviewGap ?? DefaultPreviewGap);
        float side = Hand.IsAfterPreview(card) ? closer : Hand.IsBeforePreview(card) ? -closer : 0;
        return (EndFrame + StartFrame) / 2 - count * step / 2 + (count - Hand.GetIndexOf(card) - 1 - side / 2) * step;
    }

    public IEnumerator<Wait> PlayUntilFrame(string animationTrigger, float targetFrame, float speedMultiplier, bool immediate)
    {
        if (Clip is not { } clip || !clip.Exists())
            yield break;
        clip.Time = currentTime;
        clip.Play(animationTrigger);
        float targetTime = Math.Max(targetFrame, 0) / Math.Max(0.001f, EndFrame) * clip.Length;
        float direction = currentTime <= targetTime ? 1 : -1;
        clip.Speed = direction * Math.Abs(speedMultiplier);
        for (float elapsed = 0; !immediate && clip.Speed != 0 && !GameTick.IsCriticalFps() && (targetTime - clip.Time) * direction > 0 && elapsed < MaxDuration; elapsed += Clock.FrameTime)
        {
            currentTime = clip.Time;
            yield return default;
        }
        clip.Speed = 0;
        clip.Stop();
        clip.Time = currentTime = targetTime;
    }

    public IEnumerator<Wait> ArrangeInHand(HandView? handView, float speedMultiplier, bool immediate)
    {
        PossessCard();
        this.handView = handView;
        return PlayUntilFrame(AlignAnimation, GetFrame(Entity as Card), speedMultiplier, immediate);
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

    public IEnumerator<Wait> Rewind(string animationTrigger)
    {
        if (Clip is { } clip && clip.Exists())
            clip.Time = 0;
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
    public Vector2 ForecastPosition(Card card) => ForecastAlignment(card)?.Position ?? default;

    public SceneObject? ForecastAlignment(Card card)
    {
        GameTick.RunCoroutine(PlayUntilFrame(AlignAnimation, GetFrame(card), 1, true));
        return Object;
    }

    void StopArranging()
    {
        GameTick.StopRunningCoroutine(arranging);
        arranging = null;
    }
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
        card.CenterCanvasGroup();
    }
}
