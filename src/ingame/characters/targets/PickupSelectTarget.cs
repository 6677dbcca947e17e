namespace Teka.Targets;

/// <summary>A choice of cards or potions in a window, as the window and the abilities see it.</summary>
interface IPickupSelectTarget
{
    BaseAction? GetSourceAction();
    int GetAmount();
    void CancelSelection();
    void TryAcceptSelection();
    void AutoPreviewSelection(BaseAbility baseAbility);
    List<IPickable> FindSelectable();
    bool IsReady();
    bool IsReadyOrSelecting();
}

static class PickupSelectTarget
{
    /// <summary>Opens the choice that the ability needs before it acts; answers whether it waits now.</summary>
    public static bool TryAutoPreview(BaseAbility ability)
    {
        if (ability.Target is not IPickupSelectTarget target || target.IsReadyOrSelecting() || target.FindSelectable().Count == 0)
            return false;
        target.AutoPreviewSelection(ability);
        return true;
    }
}

/// <summary>
/// The player chooses cards or potions in a window that this target opens. It takes the taps, decides when the choice is complete and says
/// so with <see cref="TargetReadyEvent"/>. What was picked stays until the next choice begins, so that the action can read it.
/// </summary>
abstract class PickupSelectTarget<T>(BaseTargetModel targetModel) : ChoiceTarget(targetModel, -10), IPickupSelectTarget where T : class, IPickable
{
    IPickupSelectWindow<T>? selectionWindow;
    List<ITargetable> selectedPickups = [];
    /// <summary>Waits for this choice before it acts.</summary>
    BaseAbility? autoPreview;
    bool waitingForSelection;

    protected override List<ITargetable>? Picked => selectedPickups;

    protected abstract IPickupSelectWindow<T> NewSelectWindow();

    public virtual int GetAmount() => Amount;

    /// <summary>Picks nothing any more; the window stays open.</summary>
    public virtual void CancelSelection()
    {
        for (int i = selectedPickups.Count - 1; i >= 0; i--)
            RemoveTargetable(selectedPickups[i]);
        selectionWindow?.EnableAccept(IsReady());
        selectionWindow?.SetCount(0, Amount);
    }

    public virtual void TryAcceptSelection()
    {
        if (!IsReady())
            return;
        GameEvents.RaiseEvent(new TargetReadyEvent(this));
        EndSelection();
    }

    public void EndSelection()
    {
        ClearSelection();
        selectionWindow?.Close();
    }

    public void ClearSelection()
    {
        selectedPickups.ForEach(pickup => pickup.UnpreviewSelect());
        Hand.ReturnFromInspector();
        StopListening();
    }

    public override void AddTargetable(ITargetable targetable)
    {
        if (selectedPickups.Count < Amount)
            base.AddTargetable(targetable);
    }

    public virtual void AutoPreviewSelection(BaseAbility baseAbility)
    {
        if (baseAbility == null || waitingForSelection || baseAbility.Target != this)
            return;
        autoPreview = baseAbility;
        GameEvents.AddEventListener<TargetReadyEvent>(OnAutoPreviewReady);
        GameTick.RunCoroutine(baseAbility.StartPreview());
    }

    public void CancelAutoPreview()
    {
        GameEvents.RemoveEventListener<TargetReadyEvent>(OnAutoPreviewReady);
        autoPreview = null;
    }

    /// <summary>Everything in the zone but the card that asks and what is being played.</summary>
    public virtual List<IPickable> FindSelectable()
    {
        IAbilityContainer? owner = GetSourceAction()?.SourceAbility?.Source;
        var found = new List<IPickable>();
        foreach (ITargetable entity in SelectAll(null))
            if (entity is T pickup && !ReferenceEquals(pickup, owner) && (pickup as IPlayable)?.GetState() != EPlayableState.Playing)
                found.Add(pickup);
        // A card that is only being shown goes back into the hand and can be chosen.
        if (Hand.InPreview is { } shown && !ReferenceEquals(shown, owner))
        {
            shown.State = EPlayableState.Idle;
            shown.EndPreview();
        }
        return found.FindAll(ValidationCheck);
    }

    /// <summary>Without a must, the choice may stay empty, but only where there is nothing to choose.</summary>
    public virtual bool IsReady()
        => selectedPickups.Count > 0 && selectedPickups.Count >= (TargetModel?.Amount ?? 1) || !IsMust && !IsAnySelectable();

    public virtual bool IsReadyOrSelecting() => waitingForSelection || IsReady();

    public override IEnumerator<Wait> Select()
    {
        GameState.Start(EGameState.SelectTargetPickup);
        waitingForSelection = true;
        Clear();
        selectedPickups = [];
        while (Window.IsAnyOpen<IPickupSelectWindow>())
            yield return default;
        GameEvents.AddEventListener<RefreshZoneEvent>(OnRefreshZone);
        GameEvents.AddEventListener<TargetSelectEvent>(OnTargetSelect);
        if (IsMust || IsAnySelectable())
        {
            OpenWindow();
            while (selectionWindow?.IsOpen() == true)
                yield return default;
        }
        else
        {
            if (GameState.IsOngoing(EGameState.Battling) && !Battle.IsEmpty())
                GameEvents.RaiseEvent(new TargetReadyEvent(this));
            StopListening();
        }
        GameState.End(EGameState.SelectTargetPickup);
        waitingForSelection = false;
    }

    void OpenWindow()
    {
        selectionWindow = NewSelectWindow();
        Window.Show(selectionWindow);
        selectionWindow.AddOnCloseListener(OnWindowClose);
        selectionWindow.EnableAccept(IsReady());
    }

    /// <summary>Closed without an answer, the card that asked is taken back.</summary>
    void OnWindowClose()
    {
        ClearSelection();
        Hand.InPreview?.CancelPlay();
        PlayerInventory.RefreshPotions();
        CancelAutoPreview();
    }

    protected override void OnTargetSelect(TargetSelectEvent tapped)
    {
        base.OnTargetSelect(tapped);
        selectionWindow?.SetCount(selectedPickups.Count, Amount);
        selectionWindow?.EnableAccept(IsReady());
    }

    void OnRefreshZone(RefreshZoneEvent refresh)
    {
        if (selectionWindow?.IsOpen() == true)
            selectionWindow.RefreshSelection(this);
        else
            GameEvents.RemoveEventListener<TargetSelectEvent>(OnTargetSelect);
    }

    void OnAutoPreviewReady(TargetReadyEvent ready)
    {
        if (ready.Target != this)
            return;
        if (autoPreview is { } ability)
            ability.Action?.PostFor(ability);
        GameEvents.RemoveEventListener<TargetReadyEvent>(OnAutoPreviewReady);
    }

    void StopListening()
    {
        GameEvents.RemoveEventListener<RefreshZoneEvent>(OnRefreshZone);
        GameEvents.RemoveEventListener<TargetSelectEvent>(OnTargetSelect);
    }
}

class CardSelectTarget(BaseTargetModel targetModel) : PickupSelectTarget<Card>(targetModel)
{
    protected override IPickupSelectWindow<Card> NewSelectWindow() => new CardSelectWindow(this);
}

class PotionSelectTarget(BaseTargetModel targetModel) : PickupSelectTarget<Potion>(targetModel)
{
    protected override IPickupSelectWindow<Potion> NewSelectWindow() => new PotionSelectWindow(this);
}
