namespace Teka.Cards;

partial class Card
{
    /// <summary>Where a move in progress ends.</summary>
    BaseTarget? movingTo;

    /// <param name="anchor">At which end of the zone it comes in.</param>
    /// <param name="waitRatio">Kept by those who call; how long a move takes is up to what is seen of it.</param>
    public IEnumerator<Wait> MoveTo(EZone goal, ETargetSelection anchor, int offset = 0, float waitRatio = 0.45f, bool triggerAbilities = true, bool animateTrail = true)
    {
        if (goal == CurrentZone)
            yield break;
        AttachedView?.SetPlayablity(false, null, false);
        movingTo = new Target(goal, anchor, null, offset);
        // By itself, so that a card never gets lost over an effect that fails.
        if (animateTrail)
            yield return Wait.For(GameTick.RunCoroutine(CardVFX.Move(this, goal)));
        HideView();
        // Another move may have brought it to rest meanwhile.
        if (movingTo is { } place)
            EnterZone(place.Zone, place.Selection, place.Offset);
        isLock = false;
        // The hand may have filled up while it was on its way.
        if (goal == EZone.Hand && CurrentZone != EZone.Hand)
            yield break;
        if (goal == EZone.Hand)
        {
            Animate("Dematerialize");
            yield return Wait.For(GameTick.RunCoroutine(CardVFX.Materialize(this)));
        }
        Raise(new RefreshZoneEvent());
        if (triggerAbilities && CurrentZone == EZone.Hand)
        {
            Raise(new EnterHandEvent(this));
            EnableAbilities();
            TriggerAbilities(ETriggerCategory.OnEnterHand);
        }
        EnablePlayabilityUpdate(false, false);
    }

    /// <summary>A card that says it is in a zone which does not hold it stays where it is, and so does one that finds no room.</summary>
    public void EnterZone(EZone targetZone, ETargetSelection anchor, int offset = 0)
    {
        CardZone? zone = ZoneManager.GetZone<CardZone>(targetZone);
        bool hasRoom = zone == null || zone.HasSpace() || zone.Contains(this);
        if (hasRoom && (LeaveZone() != EZone.None || CurrentZone == EZone.None))
        {
            CurrentZone = zone?.ZoneType ?? EZone.None;
            zone?.Insert(this, anchor, offset);
        }
        CenterCanvasGroup();
        movingTo = null;
    }

    /// <summary>The zone that it has left, if any.</summary>
    public EZone LeaveZone()
    {
        EZone zone = CurrentZone;
        if (zone == EZone.None)
            return EZone.None;
        PreviousZone = zone;
        if (ZoneManager.GetZone<CardZone>(zone) is not { } left || !left.Contains(this))
            return EZone.None;
        left.Remove(this);
        return zone;
    }
}
