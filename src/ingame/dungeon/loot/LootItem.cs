/*
 * Defines the entry of a loot window and, as a simple kind of it, the bag of coins. Drop starts
 * DropSequence as a coroutine, which shows the view, moves it to its offset and waits for the
 * animation; the input handlers and TrashContents do nothing until a subclass overrides them.
 * CoinBag extends the sequence to pay itself: Pay hands out the gold, then raises GetLootEvent, so
 * the collection strikes the bag off like an entry the player took.
 */
namespace Teka.Loot;

/// <summary>One entry of the loot window.</summary>
interface ILootItem : IEntity;

class LootItemModel(string? id, string? name, Sprite? icon = null) : EntityModel(id, name)
{
    public Sprite? Icon { get; } = icon;
}

abstract class LootItem : Entity<LootItemModel, LootItemView>, ILootItem, IClickableEntity, IDraggableEntity
{
    protected static readonly Vector2 ItemSize = new(150);

    protected LootItem(LootItemModel? model, LootCollection? lootCollection) : this(model, null, lootCollection) { }

    protected LootItem(LootItemModel? model, LootItemView? view, LootCollection? lootCollection) : base(model, view) => LootCollection = lootCollection;

    public LootCollection? LootCollection { get; }

    public void Drop(SceneObject? center, Vector2 offset) => GameTick.RunCoroutine(DropSequence(center, offset));

    public virtual void TrashContents() { }

    protected virtual IEnumerator<Wait> DropSequence(SceneObject? center, Vector2 offset)
    {
        ShowView(center);
        if (AttachedView is { } view)
            view.Object.LocalPosition = offset;
        yield return Wait.For(WaitForAnimation("Drop"));
    }

    public virtual void OnTap(TapEvent tap) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
    public virtual void OnDragBegin(DragBeginEvent dragBegin) { }
    public virtual void OnDragStay(DragStayEvent dragStay) { }
    public virtual void OnDragEnd(DragEndEvent dragEnd) { }
}

/// <summary>The coins of a battle. They are taken by themselves.</summary>
class CoinBag(int coins, LootCollection? lootCollection) : LootItem(new LootItemModel("CoinBag", "CoinBag"), lootCollection)
{
    const int RareCoins = 100;

    /// <summary>What is shown goes on telling the whole amount.</summary>
    readonly int baseCoins = coins;

    public static Sprite? BagIcon => field ??= ABResourceLoadFactory.Load<Sprite>("icon_money/icon_MH");

    /// <summary>Still to be paid.</summary>
    public int Coins { get; private set; } = coins;

    /// <summary>
    /// Can run twice, from LootCollection.DropItems and when the bag is shown. The first run sets
    /// Coins to 0 before it waits, so of 120 coins the second posts a gain of 0, and its
    /// GetLootEvent finds the bag already off the list.
    /// </summary>
    public IEnumerator<Wait> Pay()
    {
        BaseAction.Post(new GainGold(Coins));
        // No hero counts as blocked here. Coins then keeps its amount, so a later call can try
        // again.
        if (Player.Hero?.IsActionDisabled<GainGold>() != false)
            yield break;
        Coins = 0;
        yield return Wait.For(WaitForAnimation("Inspect"));
        // whoever waits for it starts to listen in the frame of the drop
        yield return default;
        Raise(new GetLootEvent(this));
        AttachedView?.Cover(true);
    }

    protected override IEnumerator<Wait> DropSequence(SceneObject? center, Vector2 offset)
    {
        yield return Wait.For(base.DropSequence(center, offset));
        yield return Wait.For(Pay());
    }

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        view.SetTitle("Mosselハート");
        view.SetIcon(BagIcon);
        view.ResizeIcon(ItemSize);
        view.SetDescription(FormattableString.Invariant($"{baseCoins}MH"));
        // A bag of 100 coins is shown as SuperRare, one of 99 as Common; baseCoins decides because
        // Coins may be 0 by now.
        view.SetRarity(baseCoins >= RareCoins ? ERarity.SuperRare : ERarity.Common, false);
        view.HideRarity(true);
        view.EnablePickupButton(false);
        view.ShowNewTag(false);
        view.Cover(true);
        view.ShowUnavailable(false);
    }
}
