/*
 * Wraps pickable items as a single loot entry: the view shows the first, and Open takes all. Open,
 * called from the button of the entry or of the detail window, passes each item to AcceptLoot,
 * which raises the events and starts the item's own obtain coroutine. While shown, the entry
 * listens for the end of the encounter, for resolved actions and, if it begins with a potion, for
 * potions gained or disposed of, so that its cover stays right. OnHideView ends the listening.
 */
namespace Teka.Loot;

/// <summary>Items that are taken together.</summary>
class LootItem<T> : LootItem where T : class, IPickable
{
    const string takeButton = "入手する";

    public LootItem(LootItemModel? model, List<T>? contents, LootCollection? lootCollection) : this(model, null, contents, lootCollection) { }

    public LootItem(LootItemModel? model, T? item, LootCollection? lootCollection) : this(model, item == null ? null : [item], lootCollection) { }

    public LootItem(LootItemModel? model, LootItemView? view, List<T>? contents, LootCollection? lootCollection) : base(model, view, lootCollection) => Contents = contents ?? [];

    /// <summary>
    /// Each item type T has its own window field and its own reset, so cards and potions do not
    /// share them.
    /// </summary>
    static LootItem() => RunScope.OnReset(() => ItemDetailWindow = null);

    /// <summary>The details that an entry has opened last.</summary>
    public static IBaseWindow? ItemDetailWindow { get; set; }

    public List<T> Contents { get; }
    public bool IsLooted { get; protected set; }
    protected T? First => Contents.FirstOrDefault();

    /// <summary>Takes everything.</summary>
    public void Open()
    {
        SFX.Play(ESFX.TapMisc);
        // An item that AcceptLoot refuses does not stop the loop. Listeners to the events it
        // raises must not change Contents, or foreach throws.
        foreach (T item in Contents)
            AcceptLoot(item);
        Raise(new ItemTapEvent());
    }

    public void AcceptLoot(T item)
    {
        if (!Contents.Contains(item))
            return;
        if (EntityInspector.InspectionLayout != null)
            EntityInspector.Close();
        // A single item can be taken once. With several, IsLooted is true from the first one on,
        // so only CanObtain decides about the others: in an entry of three, all three can pass.
        if (IsLooted && Contents.Count == 1 || !item.CanObtain())
            return;
        Pickup.Reserve(item);
        Raise(new ObtainEvent<T>(item));
        Raise(new GetLootEvent(this));
        AttachedView?.Cover(true);
        IsLooted = true;
        GameTick.RunCoroutine(item.StartObtain());
    }

    public override void TrashContents() => Contents.ForEach(item => item.TrashView());

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        Listen<CleanEncounterEvent>(OnCleanEncounter);
        Listen<ActionRessolvedEvent>(OnActionRessolved);
        if (First is not Potion)
            return;
        Listen<ObtainEvent<Potion>>(OnObtainPotion);
        Listen<DisposeEvent<Potion>>(OnDisposePotion);
    }

    public override void RefreshView()
    {
        if (AttachedView is not { } view || First is not { } item)
            return;
        view.SetTitle(item.GetName());
        view.SetIcon(Model?.Icon ?? item.GetArtwork());
        view.ResizeIcon(ItemSize);
        view.SetDescription(item.GetDescriptionDisplay());
        view.SetRarity(item.GetRarity(), false);
        view.SetPickButton(Open, takeButton);
        view.Cover(IsLooted || !item.CanObtain());
        view.ShowNewTag(InGame.IsNewItem(item));
        view.ShowUnavailable(item is Potion { HasRoom: false });
    }

    protected override void OnHideView()
    {
        StopListening<CleanEncounterEvent>(OnCleanEncounter);
        RemoveDynamicUpdate();
    }

    /// <summary>Tells all about the item, which can be taken from there as well.</summary>
    public override void OnTap(TapEvent tap)
    {
        if (IsLooted || First is not { } item || ItemDetailWindow?.IsOpen() == true)
            return;
        SFX.Play(ESFX.TapMisc);
        // An item that cannot be obtained gets null in place of the button; otherwise the button
        // calls Open and takes the whole entry.
        WindowButton? take = item.CanObtain() ? new(takeButton, Open, ESFX.TapAccept) : null;
        ItemDetailWindow = Window.Show(new ItemDetailWindow<T>(item, new("", WindowButton.CancelButton((Action?)null), take)));
    }

    public override void OnLongPress(PointerDownEvent? press) => (First as IClickableEntity)?.OnLongPress(press);

    void RemoveDynamicUpdate()
    {
        StopListening<ActionRessolvedEvent>(OnActionRessolved);
        StopListening<ObtainEvent<Potion>>(OnObtainPotion);
        StopListening<DisposeEvent<Potion>>(OnDisposePotion);
    }

    void OnCleanEncounter(CleanEncounterEvent encounter) => TrashView();

    void OnObtainPotion(ObtainEvent<Potion> obtained) => OnPotionsChange(obtained.GetPickup());

    void OnDisposePotion(DisposeEvent<Potion> disposed) => OnPotionsChange(disposed.GetPickable());

    void OnActionRessolved(ActionRessolvedEvent resolved)
    {
        // Once the entry is looted, any resolved action leads to the cover and the end of
        // listening. Null stands for no potion in particular, so the entry does not pass over
        // itself.
        if (IsLooted || resolved.Action is Disable<Obtain<Potion>> or Enable<Obtain<Potion>>)
            OnPotionsChange(null);
    }

    /// <summary>The belt has more or less room than before.</summary>
    void OnPotionsChange(Potion? changed)
    {
        if (IsLooted)
        {
            RemoveDynamicUpdate();
            AttachedView?.Cover(true);
        }
        else if (First is Potion potion && potion != changed)
        {
            // The changed potion's own entry is left out: AcceptLoot raises ObtainEvent while
            // IsLooted is still false and covers that entry itself right after. The other potion
            // entries are covered or uncovered by what CanObtain says now.
            AttachedView?.Cover(!potion.CanObtain());
            AttachedView?.ShowUnavailable(!potion.HasRoom);
        }
    }
}
