/*
 * Runs the turn of a computer-led fighter. Start and Continue both end by posting a TakeTurn
 * action; Ressolve then lets the actor act and posts EndTurn, through which the row moves on.
 */
namespace Teka.GameCycle;

/// <summary>An enemy, or whoever fights at the heroine's side, does what it intends.</summary>
class AiTurn : Turn
{
    static readonly Wait afterActing = GameTick.wait300ms;

    /// <summary>
    /// Counts from 1: an actor with two turns in the history gets index 3, while the heroine's
    /// first turn has index 0.
    /// </summary>
    public AiTurn(ICharacter actor) : base(actor, CountFor(actor) + 1) { }

    public AiTurn(TurnSaveData turnData) : base(Battle.FindEnemy(turnData.ActorIndex), turnData.TurnIndex, new LogBook(turnData.TurnLog)) { }

    public AiCharacter? AiActor => Actor as AiCharacter;

    public override IEnumerator<Wait> Start()
    {
        yield return Wait.For(base.Start());
        GameEvents.RaiseEvent(new TurnStartEvent(this));
        if (AiActor is { } actor)
            yield return Wait.For(actor.WaitForAnimation("TurnStart"));
        // Posted rather than run here, so that what the start event sets off can be done first.
        BaseAction.Post(new TakeTurn(this));
    }

    public override IEnumerator<Wait> ResetView()
    {
        if (AiActor is not { } actor)
            yield break;
        actor.ShowIntent();
        yield return Wait.For(Battle.AdjustZoom(actor.GetCharacterSize()));
    }

    public override IEnumerator<Wait> Continue()
    {
        yield return Wait.For(base.Continue());
        BaseAction.Post(new TakeTurn(this));
    }

    public virtual IEnumerator<Wait> Ressolve()
    {
        // The turn may have been taken out of the row since it was posted; the actor then only
        // gets the skip popup.
        if (this == GetCurrent() && Pending.Contains(this))
        {
            if (AiActor is { } actor && !actor.IsActionDisabled<TakeTurn>())
                yield return Wait.For(actor.TakeTurn(this));
        }
        else if (AiActor is { } absent)
        {
            Popup.SystemPopup("スキップ", absent.GetPopupCenter(), null);
        }
        yield return afterActing;
        // Posted whether the actor acted, was barred or was skipped, or the row would stand still.
        BaseAction.Post(new EndTurn(this));
    }
}
