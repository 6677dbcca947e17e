/*
 * Supplies the entries of the loot window. The non-generic LootItem ties an entry to its
 * LootCollection and declares the tap and drag handlers, which lets entries of different content
 * sit in one list such as PickableItems. LootItem<T> adds the contents, and CoinBag carries a
 * number instead. The static ItemDetailWindow exists once for each T, so card entries and potion
 * entries do not share it.
 */
namespace Teka.Loot;

/// <summary>One entry of the loot window.</summary>
interface ILootItem : IEntity;

/// <summary>
/// The icon may be left out. CoinBag and LootPack do so, and their models therefore have a null
/// Icon.
/// </summary>
class LootItemModel(string? id, string? name, Sprite? icon = null) : EntityModel(id, name)
{
    public Sprite? Icon { get; } = icon;
}

abstract class LootItem : Entity<LootItemModel, LootItemView>, ILootItem, IClickableEntity, IDraggableEntity
{
    /// <summary>
    /// Leaves the view null and passes on to the constructor below, the only one that sets
    /// LootCollection.
    /// </summary>
    protected LootItem(LootItemModel? model, LootCollection? lootCollection) : this(model, null, lootCollection) { }

    protected LootItem(LootItemModel? model, LootItemView? view, LootCollection? lootCollection) : base(model, view) => LootCollection = lootCollection;

    /// <summary>
    /// Fixed at construction and possibly null, so check it before use.
    /// </summary>
    public LootCollection? LootCollection { get; }

    public void Drop(SceneObject? center, Vector2 offset) { }
    /// <summary>
    /// Does nothing at this level, because the base knows of no contents. LootItem&lt;T&gt; and
    /// CoinBag each override it.
    /// </summary>
    public virtual void TrashContents() { }
    protected virtual IEnumerator<Wait> DropSequence(SceneObject? center, Vector2 offset) { yield break; }

    public virtual void OnTap(TapEvent tap) { }
    public void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public void OnLongTapRelease(LongTapEvent longTap) { }
    public void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }
    public virtual void OnDragStay(DragStayEvent dragStay) { }
    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}

/// <summary>Items that are taken together.</summary>
class LootItem<T> : LootItem where T : class, IPickable
{
    public LootItem(LootItemModel? model, List<T>? contents, LootCollection? lootCollection) : this(model, null, contents, lootCollection) { }

    /// <summary>
    /// Wraps a single item in a list of one. A null item becomes a null list and not a list holding
    /// null, and the constructor below turns that into an empty one, so Contents has either one
    /// real item or none.
    /// </summary>
    public LootItem(LootItemModel? model, T? item, LootCollection? lootCollection) : this(model, item == null ? null : [item], lootCollection) { }

    /// <summary>
    /// Keeps the given list itself, so later changes by the caller show in Contents. Null is
    /// replaced by a new empty list, which means Contents can be read without a null check.
    /// </summary>
    public LootItem(LootItemModel? model, LootItemView? view, List<T>? contents, LootCollection? lootCollection) : base(model, view, lootCollection) => Contents = contents ?? [];

    /// <summary>The details that an entry has opened last.</summary>
    public static IBaseWindow? ItemDetailWindow { get; set; }

    public List<T> Contents { get; }

    /// <summary>Takes everything.</summary>
    public void Open() { }
    public void AcceptLoot(T item) { }
    public override void TrashContents() { }
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnHideView() { }
    public override void OnTap(TapEvent tap) { }
    public override void OnLongPress(PointerDownEvent? press) { }
}

/// <summary>The coins of a battle. They are taken by themselves.</summary>
class CoinBag(int coins, LootCollection? lootCollection) : LootItem(new LootItemModel("CoinBag", "CoinBag"), lootCollection)
{
    public static Sprite? BagIcon => null;

    /// <summary>
    /// A plain number and not an IPickable, which is why the bag derives from the non-generic
    /// LootItem and has no Contents. The value is kept as given, with no check for zero or below.
    /// </summary>
    public int Coins { get; } = coins;

    public override void TrashContents() { }
    protected override IEnumerator<Wait> DropSequence(SceneObject? center, Vector2 offset) { yield break; }
    public override void RefreshView() { }
    public override void OnTap(TapEvent tap) { }
}
