namespace Teka;

/// <summary>A place in the fan of the hand, moved along the fan by one clip.</summary>
class HandSlot : EntitySlot
{
    public const string AlignAnimation = "Anim_Card_HandAlign";

    public HandView? HandView => null;

    public override void Set(IEntity? entity, bool adjustDimensions = false) { }

    /// <summary>Puts the card into the hand's sorting and into the middle of the slot.</summary>
    public void PossessCard() { }

    public override void Clear() { }

    public float GetFrame(Card? card) => 0;

    public IEnumerator<Wait> PlayUntilFrame(string animationTrigger, float targetFrame, float speedMultiplier, bool immediate) { yield break; }

    public IEnumerator<Wait> ArrangeInHand(HandView? handView, float speedMultiplier, bool immediate) { yield break; }

    public Routine? StartArrange(HandView? handView, float speedMultiplier, bool immediate) => null;

    public IEnumerator<Wait> ReArrangeInHand(HandView? handView, float speedMultiplier, bool immediate) { yield break; }

    public IEnumerator<Wait> Rewind(string animationTrigger) { yield break; }

    public IEnumerator<Wait> RewindAndClear() { yield break; }

    public Vector2 ForecastPosition(Card card) => default;

    public SceneObject? ForecastAlignment(Card card) => null;
}

/// <summary>A slot for a card outside the hand.</summary>
class HandCardSlot : EntitySlot
{
    public override void Set(IEntity? entity, bool adjustDimensions = false) { }
}
