/*
 * Decides when a potion may be used and keeps its view on the belt in step with that. IsPlayable
 * is worked out afresh at each call, and RefreshUsable hands the answer to the use button when the
 * view is shown, the details open, a turn starts or combat ends. A finished play goes through
 * EndPlay into DoConsume, which takes the potion off the belt.
 */
namespace Teka.Pickups;

partial class Potion
{
    /// <summary>The player has given it away already; it only lies on the belt until its turn comes.</summary>
    bool IsInUse => isSpent || State == EPlayableState.Playing;

    public BaseMatch? GetPlayRequirements() => Model?.PlayRequirements;

    /// <summary>
    /// The view asks this twice for one use, at the press and again after its wait, since the turn,
    /// the hero or the restrictions can change in between. Without a hero the answer is false.
    /// </summary>
    public override bool IsPlayable()
        => !IsInUse && Player.Hero is { } hero && !hero.IsDead() && Turn.IsPlayAllowed() && !PlayerRestrictions.IsPotionsDisabled() && GetPlayRequirements().IsMatchOrEmpty(this)
        && GameSection.CurrentSection is Battle && IsPlayableState() && !Hand.LockPreview;

    public bool IsPlayableState() => GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.MapPreview);

    /// <summary>Needs no choice of a target.</summary>
    public bool IsAutoUsable() => GetAbilities().TrueForAll(ability => ability.Target?.IsAutoTargetable() != false);

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        view.EnableDispose(true);
        RefreshUsable();
        view.HideDetails();
        view.HideTargetFrame();
    }

    public override void RefreshView()
    {
        if (AttachedView is { } view)
        {
            view.SetPotion(this);
            view.ShowUseButton(true);
            view.SetRarity(GetRarity());
        }
        base.RefreshView();
    }

    protected override void OnTrashView()
    {
        base.OnTrashView();
        StopListening<EarlyTurnStartEvent>(OnTurnStart);
        StopListening<CombatEndEvent>(OnCombatEnd);
    }

    public override void PreviewSelected() => AttachedView?.ShowTargetFrame();
    public override void UnpreviewSelect() => AttachedView?.HideTargetFrame();

    public override void OnTap(TapEvent tap)
    {
        SFX.Play(ESFX.TapMisc);
        // While a pickup is being chosen as a target, an idle potion offers itself as the answer.
        // In other cases the tap opens or closes the details.
        if (State == EPlayableState.Idle && GameState.IsOngoing(EGameState.SelectTargetPickup))
        {
            Raise(new TargetSelectEvent(this));
        }
        else if (AttachedView?.ToggleDetails() == true)
        {
            RefreshUsable();
            Raise(new ShowDetailsEvent(this));
            // While open, the potion listens for the details of others, so that opening a second
            // one cancels this one.
            Listen<ShowDetailsEvent>(OnShowDetails);
        }
        else
        {
            StopListening<ShowDetailsEvent>(OnShowDetails);
            CancelPlay();
        }
    }

    public override void EndPreview()
    {
        base.EndPreview();
        AttachedView?.HideDetails();
    }

    protected override void RaisePlayEvent() => Raise(new PlayEvent<Potion>(this));

    protected override IEnumerator<Wait> EndPlay()
    {
        yield return Wait.For(base.EndPlay());
        // Runs on its own, so the end of the play does not wait for the last animation.
        GameTick.RunCoroutine(DoConsume());
    }

    void RefreshUsable() => AttachedView?.SetUsable(IsPlayable());

    void OnTurnStart(EarlyTurnStartEvent turnStart) => RefreshUsable();

    void OnCombatEnd(CombatEndEvent combatEnd)
    {
        // It is too late for a play that has not begun: the potion is kept.
        if (State == EPlayableState.Playing)
            State = EPlayableState.Idle;
        // A potion that is already being consumed stays unusable even with its state back at Idle,
        // since IsInUse also reads isSpent.
        RefreshUsable();
    }

    /// <summary>The details of something else have opened.</summary>
    void OnShowDetails(ShowDetailsEvent details)
    {
        if (details.Entity == null || details.Entity == this)
            return;
        CancelPlay();
        StopListening<ShowDetailsEvent>(OnShowDetails);
    }
}
