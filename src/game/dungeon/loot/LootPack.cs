/*
 * Builds the packs from which one item is chosen, on top of LootItem<T>. LootPack<T> holds what
 * the packs have in common, and each subclass supplies only its title, description, icon and icon
 * size. ILootPack lets other code read the contents without knowing T.
 */
namespace Teka.Loot;

/// <summary>Several items of which the player takes one.</summary>
interface ILootPack : ILootItem
{
    List<IPickable> GetContents();
}

abstract class LootPack<T>(List<T>? items, LootCollection? lootCollection) : LootItem<T>(new LootItemModel("LootPack", "LootPack"), items, lootCollection), ILootPack
    where T : class, IPickable
{
    public const string openButton = "開く";

    /// <summary>
    /// Exists once for each T, as any static of a generic class does. CardPack and RelicPack
    /// therefore have separate windows, while two subclasses over the same T would share one.
    /// </summary>
    protected static LootPackWindow? lootPackWindow { get; set; }

    protected abstract string Title { get; }
    protected abstract string Description { get; }
    protected abstract Sprite? Icon { get; }
    protected abstract Vector2 IconSize { get; }

    /// <summary>
    /// Copies into a new list, because a List&lt;Card&gt; cannot be converted to a
    /// List&lt;IPickable&gt;. Adding to or removing from the result leaves Contents as it is, but
    /// the items are the same objects.
    /// </summary>
    public virtual List<IPickable> GetContents() => [.. Contents];
    public void Open(bool allowReturn) { }
    /// <summary>The window was closed without a choice.</summary>
    public void RefusePack() { }
    public void ForceRandomSelection() { }
    public void StopLooting() { }
    public void CleanupSelection() { }
    public override void RefreshView() { }
    public override void OnTap(TapEvent tap) { }
}

class CardPack(List<Card>? cards, LootCollection? lootCollection) : LootPack<Card>(cards, lootCollection)
{
    /// <summary>
    /// Opens the protected window of LootPack&lt;Card&gt; to outside readers, without letting them
    /// replace it.
    /// </summary>
    public static LootPackWindow? CardPackWindow => lootPackWindow;

    protected override string Title => "カードパック";
    /// <summary>
    /// The 3 is part of the text and is not computed from Contents. LootCollection.MinCards and
    /// MaxCards are built with the same number.
    /// </summary>
    protected override string Description => "3枚のカードの中から好きな1枚を選び、デッキに加える";
    protected override Sprite? Icon => null;
    protected override Vector2 IconSize => new(256);
}

class RelicPack(List<Relic>? relics, LootCollection? lootCollection) : LootPack<Relic>(relics, lootCollection)
{
    protected override string Title => "タリスマン選択";
    protected override string Description => "3個のタリスマンの中から好きな1個を選び、獲得する。";
    protected override Sprite? Icon => null;
    protected override Vector2 IconSize => new(172);
}
