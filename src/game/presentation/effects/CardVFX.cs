namespace Teka;

/// <summary>How cards come, go and fly.</summary>
class CardVFX : VFX
{
    const string MaterializeVfx = "VFX_Card_Substantial", DematerializeVfx = "VFX_Card_to_Shine";

    /// <summary>How long a card takes to appear and to dissolve.</summary>
    const float MaterializeSeconds = 0.12f, DematerializeSeconds = 0.16f;

    /// <summary>Seconds after which a flight ends, wherever the card is by then.</summary>
    const float MaxPreviewDelay = 0.5f;

    /// <summary>Closer than this to its goal a card has arrived, in units of the screen.</summary>
    const float Arrived = 2;

    /// <summary>How large a card is on its way to the others that are being played.</summary>
    const float PlayedScale = 0.33f;

    public static void PreloadTrails() { }
    public static void UnloadTrails() { }

    public static IEnumerator<Wait> Materialize(Card? card) => Change(card, MaterializeVfx, "Materialize", MaterializeSeconds, 0.25f);

    /// <summary>A card that nobody sees is gone already.</summary>
    public static IEnumerator<Wait> Dematerialize(Card? card) => Change(card?.RawView?.Object.IsActive == true ? card : null, DematerializeVfx, "Dematerialize", DematerializeSeconds, 0.35f);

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
    public static IEnumerator<Wait> Discard(Card? card) => ToPile(card, EZone.DiscardPile);
    public static IEnumerator<Wait> Exile(Card? card) => ToPile(card, EZone.ExilePile);
    public static IEnumerator<Wait> Draw(Card? card) { yield return default; }

    public static IEnumerator<Wait> SendToPlayStack(Card? card)
    {
        if (FaceOf(card) is not { } face)
            yield break;
        Vector2 goal = ZoneManager.GetZone(EZone.PlayStack)?.GetCenter()?.Position ?? card!.GetTransform()?.Position ?? default;
        yield return Wait.For(Fly(face, goal, 0, PlayedScale, 20));
        yield return GameTick.wait150ms;
        card!.CenterCanvasGroup();
    }

    public static IEnumerator<Wait> SendToPreview(Card? card, float speed, float rotationSpeed)
    {
        if (card != null)
        {
            card.Animate("Preview");
            if (Hand.InstanceView?.CardPreview is { } front && FaceOf(card) is { } face)
                yield return Wait.For(Fly(face, front.Position, 0, null, speed, () => Hand.IsInPreview(card)));
            Hand.ReachPreview(card);
        }
        yield return default;
    }

    public static IEnumerator<Wait> ReturnFromPreview(Card? card, float speed, float rotationSpeed)
    {
        if (card != null)
        {
            if (Hand.InstanceView?.GetSlotFor(card) is { } slot && FaceOf(card) is { } face)
            {
                slot.ForecastAlignment(card);
                card.EnableSorting(ESortingLayer.Hand, Hand.GetIndexOf(card) * 100);
                yield return Wait.For(Fly(face, slot.Object.Position, slot.Object.Turn, null, speed, () => !Hand.IsInPreview(card)));
            }
            Hand.ReachHandFromPreview(card);
        }
        yield return default;
    }

    public static IEnumerator<Wait> StartTrail(Card? card, EZone zone) { yield break; }
    /// <summary>A trail from something found to where it is kept.</summary>
    public static IEnumerator<Wait> ObtainTrail<T>(T? item) where T : class, IEntity, IPickable { yield break; }

    static IEnumerator<Wait> ToPile(Card? card, EZone zone)
    {
        yield return Wait.For(Dematerialize(card));
        yield return Wait.For(StartTrail(card, zone));
    }

    /// <param name="before">The part of the effect that is over when the card itself changes.</param>
    static IEnumerator<Wait> Change(Card? card, string effect, string trigger, float length, float before)
    {
        if (card == null)
            yield break;
        Canvas? canvas = card.RawView?.ViewCanvas;
        bool overrides = card.CurrentZone == EZone.Hand && canvas?.Overrides == true;
        GameTick.RunCoroutine(PlayAt(effect, card.GetTransform(), default, overrides, ESortingLayer.Hand, (canvas?.Order ?? 0) + 2));
        yield return before * length;
        card.Animate(trigger);
        yield return (1 - before) * length;
    }

    static SceneObject? FaceOf(Card? card) => card?.GetRawView() is CardView view ? view.CanvasGroupRect ?? view.Object : null;

    /// <summary>Flies fast at first and slows down: every moment a fixed part of what is left, which is <paramref name="speed"/> a second.</summary>
    /// <param name="goes">Ends the flight early when it no longer holds.</param>
    static IEnumerator<Wait> Fly(SceneObject face, Vector2 goal, float turn, float? scale, float speed, Func<bool>? goes = null)
    {
        for (float elapsed = 0; elapsed <= MaxPreviewDelay && face.IsActive && goes?.Invoke() != false && Vector2.Distance(face.Position, goal) > Arrived; elapsed += Clock.FrameTime)
        {
            float part = 1 - MathF.Exp(-speed * Clock.FrameTime);
            face.Position = Vector2.Lerp(face.Position, goal, part);
            face.Turn += (turn - face.Turn) * part;
            if (scale is { } size)
                face.Scale = Vector2.Lerp(face.Scale, new(size), part);
            yield return default;
        }
    }
}

class CardTrailView : VFX
{
    public EZone TrailZone => EZone.None;
}
