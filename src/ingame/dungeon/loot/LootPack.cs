/*
 * Lets the player open a pack, look at its items in a window and take one. Open previews the
 * items, shows the window and listens for AcceptItemEvent; OnSelectItem checks the accepted item
 * and starts Select, which hands the player a new entity made from the chosen one and ends in
 * CleanupSelection. Closing the window without a choice runs RefusePack instead and leaves the
 * contents in place. The subclasses supply the texts and the icon.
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
    /// A copy made with the pack, empty for null items. It is separate from the list that was
    /// passed in, so CleanupSelection empties it itself.
    /// </summary>
    readonly List<IPickable> pickableContents = [.. items ?? []];
    IBaseWindow? window;

    static LootPack() => RunScope.OnReset(() => lootPackWindow = null);

    /// <summary>
    /// Static in a generic class: card packs and relic packs each have a window slot of their own.
    /// </summary>
    protected static LootPackWindow? lootPackWindow { get; set; }

    protected abstract string Title { get; }
    protected abstract string Description { get; }
    protected abstract Sprite? Icon { get; }
    protected abstract Vector2 IconSize { get; }

    public virtual List<IPickable> GetContents() => pickableContents;

    public void Open(bool allowReturn)
    {
        SFX.Play(ESFX.TapMisc);
        GameState.Start(EGameState.Looting);
        Contents.ForEach(item => item.PreviewStats());
        if (AttachedView != null)
            Animate("Inspect");
        lootPackWindow = new LootPackWindow(this, new(Title, Description));
        window = lootPackWindow;
        window.AddOnCloseListener(RefusePack);
        Window.Show(window);
        lootPackWindow.ShowClose(allowReturn);
        Listen<AcceptItemEvent>(OnSelectItem);
        Raise(new ItemTapEvent());
    }

    /// <summary>The window was closed without a choice.</summary>
    public void RefusePack()
    {
        StopLooting();
        Contents.ForEach(item => item.UnPreviewStats());
        if (EntityInspector.InspectionLayout != null)
            EntityInspector.Close();
    }

    /// <summary>
    /// Takes back the listening and the Looting state that Open began. Both ways out, RefusePack
    /// and Select, come through here.
    /// </summary>
    public void StopLooting()
    {
        StopListening<AcceptItemEvent>(OnSelectItem);
        GameState.End(EGameState.Looting);
    }

    public void CleanupSelection()
    {
        if (EntityInspector.InspectionLayout != null)
            EntityInspector.Close();
        // Before Close, or the end of a successful choice would also run RefusePack.
        window?.RemoveCloseListener(RefusePack);
        window?.Close();
        TrashContents();
        pickableContents.Clear();
        window = lootPackWindow = null;
    }

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        view.SetTitle(Title);
        view.SetIcon(Icon);
        view.ResizeIcon(IconSize);
        view.SetDescription(Description);
        // The best item decides. The appended Common gives Max something to return for an empty
        // pack, where it would throw. As the rarity stays hidden, all it settles is which effect
        // Shine plays.
        view.SetRarity(Contents.Select(item => item.GetRarity()).Append(ERarity.Common).Max(), true);
        view.HideIconFrame();
        view.SetPickButton(() => Open(true), openButton);
        view.Cover(IsLooted);
        view.ShowNewTag(InGame.ContainsNew(Contents));
        view.ShowUnavailable(false);
    }

    /// <summary>
    /// Taps on the pack itself do nothing here; it opens through the pick button that RefreshView
    /// sets.
    /// </summary>
    public override void OnTap(TapEvent tap) { }
    public override void OnLongPress(PointerDownEvent? press) { }

    void OnSelectItem(AcceptItemEvent accepted)
    {
        // An item of another pack, or one that cannot be obtained, is ignored, and the pack goes
        // on listening.
        if (accepted.Item is T item && Contents.Contains(item) && item.CanObtain())
            GameTick.RunCoroutine(Select(item));
    }

    IEnumerator<Wait> Select(T chosen)
    {
        // Before the first wait, so that an accept arriving during the animations cannot start a
        // second choice.
        StopLooting();
        // the chosen one stays in its window until that has closed
        if (BaseEntity.Instantiate(chosen.GetType(), chosen.GetModel()) is not T proxy)
            yield break;
        proxy.PreviewStats();
        IsLooted = true;
        Pickup.Reserve(proxy);
        Raise(new ObtainEvent<T>(proxy));
        Raise(new GetLootEvent(this));
        AttachedView?.Cover(true);
        foreach (T other in Contents)
            if (other != chosen)
                other.UnPreviewStats();
        if (chosen is Card card)
            yield return Wait.For(CardVFX.Dematerialize(card));
        else
            yield return Wait.For(chosen.WaitForAnimation("Select"));
        yield return Wait.For(proxy.StartObtain());
        // Last, because it closes the window and trashes the contents, while the animation above
        // still needs the chosen item. What the player keeps is the proxy.
        CleanupSelection();
    }
}

class CardPack(List<Card>? cards, LootCollection? lootCollection) : LootPack<Card>(cards, lootCollection)
{
    /// <summary>
    /// Shared by all card packs and loaded at the first read; as long as it is null, each read
    /// tries again.
    /// </summary>
    static Sprite? icon;

    public static LootPackWindow? CardPackWindow => lootPackWindow;

    protected override string Title => "カードパック";
    protected override string Description => $"{Contents.Count}枚のカードの中から好きな1枚を選び、デッキに加える";
    protected override Sprite? Icon => icon ??= ABResourceLoadFactory.Load<Sprite>("Art/IconStatic/icon_cardset");
    protected override Vector2 IconSize => new(256);
}

class RelicPack(List<Relic>? relics, LootCollection? lootCollection) : LootPack<Relic>(relics, lootCollection)
{
    static Sprite? icon;

    protected override string Title => "タリスマン選択";
    protected override string Description => "3個のタリスマンの中から好きな1個を選び、獲得する。";
    protected override Sprite? Icon => icon ??= ABResourceLoadFactory.Load<Sprite>("art", "treasurebox_close");
    protected override Vector2 IconSize => new(172);
}
