namespace Teka;

/// <summary>How cards come, go and fly.</summary>
class CardVFX : VFX
{
    const string MaterializeVfx = "VFX_Card_Substantial", DematerializeVfx = "VFX_Card_to_Shine", DeckTrail = "VFX_Card_Moving_Yellow";

    /// <summary>How long a card that is exiled burns.</summary>
    const float BurnSeconds = 0.35f;

    /// <summary>The longest flight, and what a speed of 1 would take. Fast at first, a flight is nearly over long before its end.</summary>
    const float MaxPreviewDelay = 0.5f, FlightSeconds = 6;

    /// <summary>A card that is played holds its own blow until it has landed, so it hurries.</summary>
    const float PileSpeed = 28, PlaySpeed = 45;

    /// <summary>A whole hand of them comes and goes every round.</summary>
    const float CardVolume = 0.6f;

    /// <summary>How large a card is among those that are being played, beside one that is shown.</summary>
    const float PlayedScale = 0.33f;

    public static IEnumerator<Wait> Materialize(Card? card) => Change(card, MaterializeVfx, "Materialize", 0.25f);

    /// <summary>A card that nobody sees is gone already.</summary>
    public static IEnumerator<Wait> Dematerialize(Card? card) => Change(card?.RawView?.Object.IsActive == true ? card : null, DematerializeVfx, "Dematerialize", 0.35f);

    /// <summary>What is seen of a card's way into a zone.</summary>
    public static IEnumerator<Wait> Move(Card? card, EZone zone)
    {
        if (card?.CurrentZone == EZone.None)
            yield return Wait.For(FromNowhere(card));
        IEnumerator<Wait>? way = zone switch
        {
            EZone.CombatDeck => ToDeck(card),
            EZone.Hand => Draw(card),
            EZone.DiscardPile => Discard(card),
            EZone.ExilePile => Exile(card),
            EZone.PlayStack => SendToPlayStack(card),
            _ => null,
        };
        if (way != null)
            yield return Wait.For(way);
    }

    public static IEnumerator<Wait> FromNowhere(Card? card)
    {
        if (card == null)
            yield break;
        card.ShowView(GameView.Instance?.CardVoid);
        card.Animate("Dematerialize");
        yield return Wait.For(Materialize(card));
        yield return GameTick.wait500ms;
    }

    public static IEnumerator<Wait> ToDeck(Card? card) => ToPile(card, EZone.CombatDeck);

    public static IEnumerator<Wait> Discard(Card? card)
    {
        SFX.Enqueue("card-discard", CardVolume);
        return ToPile(card, EZone.DiscardPile);
    }

    public static IEnumerator<Wait> Draw(Card? card)
    {
        SFX.Enqueue("card-draw", CardVolume);
        yield return default;
    }

    /// <summary>It burns.</summary>
    public static IEnumerator<Wait> Exile(Card? card)
    {
        if (card?.RawView is not CardView { IsActive: true, CanvasGroup: { } face })
            yield break;
        var fire = new Dissolve();
        face.Effect = fire;
        yield return Tweens.Value(0, 1, BurnSeconds, amount => fire.Amount = amount, face.Object);
        yield return Wait.For(StartTrail(card, EZone.ExilePile));
    }

    public static IEnumerator<Wait> SendToPlayStack(Card? card)
    {
        if (FaceOf(card) is not { } face)
            yield break;
        Vector2 goal = CentreOf(EZone.PlayStack)?.Position ?? card!.GetTransform()?.Position ?? default;
        yield return Fly(face, goal, 0, PlaySpeed, PlayedScale);
        yield return GameTick.wait150ms;
        card!.CenterCanvasGroup();
    }

    public static IEnumerator<Wait> SendToPreview(Card? card, float speed)
    {
        if (card != null)
        {
            card.Animate("Preview");
            if (Hand.InstanceView?.CardPreview is { } front && FaceOf(card) is { } face)
                yield return Fly(face, front.Position, 0, speed);
            Hand.ReachPreview(card);
        }
        yield return default;
    }

    public static IEnumerator<Wait> ReturnFromPreview(Card? card, float speed)
    {
        if (card != null)
        {
            if (Hand.InstanceView?.GetSlotFor(card) is { } slot && FaceOf(card) is { } face)
            {
                slot.ForecastAlignment(card);
                card.EnableSorting(ESortingLayer.Hand, Hand.GetIndexOf(card) * 100);
                yield return Fly(face, slot.Object.Position, slot.Object.Turn, speed);
            }
            Hand.ReachHandFromPreview(card);
        }
        yield return default;
    }

    /// <summary>Something that shines flies on to where the card is going.</summary>
    public static IEnumerator<Wait> StartTrail(Card? card, EZone zone)
    {
        string? name = zone switch
        {
            EZone.Hand => "VFX_Card_Moving_Green",
            EZone.DiscardPile => "VFX_Card_Moving_Blue",
            EZone.ExilePile => "VFX_Card_Moving_Violet",
            EZone.CombatDeck => DeckTrail,
            _ => null,
        };
        SceneObject? goal = zone == EZone.Hand ? Hand.InstanceView?.GetFreeSlotTransform() : ZoneManager.GetZone<CardZone>(zone)?.GetCenter();
        bool isSeen = card?.CurrentZone is EZone.Hand or EZone.None;
        return Trail(name, isSeen ? card?.RawView?.Object : ZoneManager.GetZone(card?.CurrentZone ?? EZone.None)?.GetCenter(), goal);
    }

    /// <summary>A trail from something found to where it is kept.</summary>
    public static IEnumerator<Wait> ObtainTrail<T>(T? item) where T : class, IEntity, IPickable
        => Trail(DeckTrail, item?.GetRawView()?.Object, item?.GetPickupGoal() ?? GameView.CanvasTransform);

    /// <summary>Holds whoever waits for its cooldown only; it flies on by itself.</summary>
    static IEnumerator<Wait> Trail(string? name, SceneObject? start, SceneObject? goal)
    {
        if (GameTick.IsCriticalFps() || !goal.Exists() || FindVFX(name) is not { } template || Fetch(template) is not CardTrailView trail)
            yield break;
        GameTick.RunCoroutine(trail.Fly(start.Exists() ? start : GameView.CanvasTransform, goal));
        yield return trail.Cooldown;
    }

    /// <summary>Turns over and flies to its pile, with a trail behind it. One that lies in another pile is seen from behind all the way.</summary>
    static IEnumerator<Wait> ToPile(Card? card, EZone zone)
    {
        if (card == null || GameTick.IsCriticalFps() || CentreOf(zone) is not { } pile)
            yield break;
        SceneObject? from = null;
        if (card.RawView?.IsActive != true)
        {
            from = CentreOf(card.CurrentZone);
            if (from == null)
                yield break;
            card.ShowView(GameView.Instance?.CardVoid);
            card.EnableSorting(ESortingLayer.PlayStack, 0);
        }
        if (card.RawView is not CardView { Paper: { } paper } || FaceOf(card) is not { } face)
            yield break;
        float size = StiffPaper.SizeOnPile / Math.Max(0.01f, face.Parent?.ToWorld.M11 ?? 1);
        if (from != null)
        {
            (face.Position, face.Scale) = (from.Position, new(size));
            paper.ComeFrom(from, 0);
        }
        paper.IsFaceDown = true;
        GameTick.RunCoroutine(StartTrail(card, zone));
        yield return Fly(face, pile.Position, 0, PileSpeed, size);
    }

    /// <param name="before">The part of the effect that is over when the card itself changes.</param>
    static IEnumerator<Wait> Change(Card? card, string effect, string trigger, float before)
    {
        if (card == null)
            yield break;
        float length = CooldownOf(effect);
        Canvas? canvas = card.RawView?.ViewCanvas;
        bool overrides = card.CurrentZone == EZone.Hand && canvas?.Overrides == true;
        GameTick.RunCoroutine(PlayAt(effect, card.GetTransform(), default, overrides, ESortingLayer.Hand, (canvas?.Order ?? 0) + 2));
        yield return before * length;
        card.Animate(trigger);
        yield return (1 - before) * length;
    }

    static SceneObject? FaceOf(Card? card) => card?.GetRawView() is CardView view ? view.CanvasGroupRect ?? view.Object : null;

    static SceneObject? CentreOf(EZone zone) => ZoneManager.GetZone(zone)?.GetCenter() is { IsActive: true } centre ? centre : null;

    /// <summary>Whatever moved the card before gives way.</summary>
    static Tween Fly(SceneObject face, Vector2 goal, float turn, float speed, float? scale = null)
    {
        float seconds = Math.Min(MaxPreviewDelay, FlightSeconds / speed);
        Tweens.Kill(face);
        Tweens.TurnShortest(face, turn, seconds).Eased(Ease.OutCubic);
        if (scale is { } size)
            Tweens.Scale(face, size, seconds).Eased(Ease.OutCubic);
        return Tweens.MoveOnScreen(face, goal, seconds).Eased(Ease.OutCubic);
    }
}
