/*
 * Keeps the heroine's potions in a row of slots, sizes that row by her potion-slot stat and closes
 * it on a tap elsewhere. Opening first takes over the slot count, then runs the base coroutine,
 * and only then raises ShowPotionBeltEvent. The belt listens for taps from ShowView until
 * OnHideView. Its view turns the slot count into a width and hands that on to the HUD, while each
 * filled slot lights its frame by the details events.
 */
namespace Teka;

class PotionBeltModel : ItemBeltModel
{
    public PotionBeltModel() { }

    public PotionBeltModel(int capacity) : base(capacity) { }

    public PotionBeltModel(int capacity, int maxCapacity) : base(capacity, maxCapacity) { }
}

/// <summary>The potions that the heroine carries. Any tap that does not meet one of them closes the belt.</summary>
class PotionBelt : ItemBelt<Potion, PotionBeltModel, PotionBeltView>
{
    /// <summary>
    /// Stands in when there is no heroine to ask, and is also the least number of slots that the
    /// belt's width is reckoned with.
    /// </summary>
    public const int DefaultCapacity = 3;
    public const int DefaultMaxCapacity = 5;

    public PotionBelt(List<Potion>? potions = null) : this(new PotionBeltModel(), potions) { }

    public PotionBelt(PotionBeltModel? model, List<Potion>? potions) : base(model, potions) { }

    public PotionBelt(PotionBeltModel? model, PotionBeltView? view, List<Potion>? potions) : base(model, view, potions) { }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        Listen<TapEvent>(OnTapAnything);
    }

    public override void RefreshView()
    {
        // The slot count must be current before the base redraws the slots.
        FollowHero();
        base.RefreshView();
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        // Potions may still be waiting to be played when the belt goes, so their play is called
        // off along with the tap listener.
        foreach (Potion potion in GetEntities())
            potion.CancelPlay();
        StopListening<TapEvent>(OnTapAnything);
    }

    protected override void OnAdd(Potion entity)
    {
        base.OnAdd(entity);
        entity.DisableSorting(ESortingLayer.WindowOverlay);
    }

    public override IEnumerator<Wait> Open()
    {
        FollowHero();
        // Waits for the base to finish, so listeners of the event find the belt already open.
        yield return Wait.For(GameTick.RunCoroutine(base.Open()));
        Raise(new ShowPotionBeltEvent());
    }

    /// <summary>Slots that she once had stay.</summary>
    public override void SetCapacity(int capacity) => base.SetCapacity(Math.Max(capacity, Capacity));

    protected override void CloseDetails()
    {
        foreach (Potion potion in GetEntities())
            (potion.RawView as PotionView)?.HideDetails();
    }

    /// <summary>
    /// Without a heroine this asks for 3. SetCapacity keeps the larger count, so a belt of 5 stays
    /// at 5 when her stat falls to 4.
    /// </summary>
    void FollowHero() => SetCapacity(Player.Hero?.PotionSlots ?? DefaultCapacity);

    void OnTapAnything(TapEvent tap)
    {
        // A potion shown elsewhere is a PotionView too, so its view must also belong to an entity
        // of this belt; otherwise the tap closes it.
        if (tap.Dispatcher is not PotionView tapped || !GetEntities().Exists(potion => potion.RawView == tapped))
            GameTick.RunCoroutine(Close());
    }
}

class PotionBeltView : ItemBeltView
{
    [Authored] public Canvas? RootCanvas { get; private set; }

    /// <summary>From the middle of one slot to the next, while it is closed.</summary>
    [Authored] float slotPitch = 46;

    /// <summary>A longer belt takes its room in the bar, and the talismans move aside.</summary>
    public override void ResizeBelt(int slots)
    {
        base.ResizeBelt(slots);
        // With a pitch of 46, two slots still take 3 * 46 = 138, and five take 230. Only the width
        // changes.
        Object.Size = Object.Size with { X = Math.Max(slots, PotionBelt.DefaultCapacity) * slotPitch };
        PlayerInventory.Inventory?.PlayerView?.PotionsRoot?.Size = Object.Size;
    }

    public void SetSortingLayer(string name) => RootCanvas?.Layer = name;

    /// <summary>Whether the potions, and whatever else lies in the slots, can be tapped.</summary>
    public void SetEnableTapReceivers(bool enable)
    {
        // Reaches the direct children of each slot only; a graphic deeper down keeps its setting.
        foreach (EntitySlot slot in ViewSlots)
            foreach (SceneObject child in slot.Object.Children)
                child.Get<Graphic>()?.TakesPointer = enable;
    }

    /// <summary>
    /// An index outside the slots gives null instead of an exception.
    /// </summary>
    public PotionView? GetPotionView(int index) => ViewSlots.IsValidIndex(index) ? ViewSlots[index].Object.GetBelow<PotionView>() : null;
}

/// <summary>A place on the belt. It shines while the details of its potion are open.</summary>
class PotionSlot : EntitySlot
{
    [Authored] SceneObject? highlightFrame;
    [Authored] Sprite? emptySlot, fullSlot;

    protected override void OnAwake()
    {
        if (Entity == null)
            Clear();
        // Needed for a slot that already holds an entity, as Clear is skipped for it.
        highlightFrame.Turn(false);
    }

    protected override void OnDisable() => highlightFrame.Turn(false);

    public override void Set(IEntity? entity, bool adjustDimensions = false)
    {
        base.Set(entity, adjustDimensions);
        SlotBackground.Picture(entity == null ? null : fullSlot);
        ListenToDetails(entity != null);
    }

    public override void Clear()
    {
        base.Clear();
        SlotBackground.Picture(emptySlot);
        highlightFrame.Turn(false);
        ListenToDetails(false);
    }

    void ListenToDetails(bool on)
    {
        if (on)
        {
            GameEvents.AddEventListener<ShowDetailsEvent>(OnShowDetails);
            GameEvents.AddEventListener<HideDetailsEvent>(OnHideDetails);
        }
        else
        {
            GameEvents.RemoveEventListener<ShowDetailsEvent>(OnShowDetails);
            GameEvents.RemoveEventListener<HideDetailsEvent>(OnHideDetails);
        }
    }

    void OnShowDetails(ShowDetailsEvent shown)
    {
        // Details of another entity darken this slot, so one event moves the light from slot to
        // slot. An event without an entity changes nothing.
        if (shown.Entity != null)
            highlightFrame.Turn(shown.Entity == Entity);
    }

    void OnHideDetails(HideDetailsEvent hidden)
    {
        // Compared by entity, so that a late hide for the potion shown before does not darken the
        // one shown now.
        if (hidden.Entity == Entity)
            highlightFrame.Turn(false);
    }
}
