/*
 * Covers two steps of taking loot: LootWindow lists what a battle left, and LootPackWindow opens
 * one pack to choose from. In both, the shortest constructor adds a default model, the next one
 * adds a null view, and the longest passes model and view to the base. The loot list works with
 * LootWindowView and its scroller, whereas the pack works with CardPackWindowView and its
 * CardsRoot.
 */
namespace Teka.UI;

class LootWindowModel : BaseWindowModel
{
    public LootWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public LootWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

class LootWindowView : BaseWindowView
{
    public ScrollView? LootScroller => null;
    public void SetLeaveButton(Action? action) { }
    public void ShowSkip(bool show) { }
    public void SetLootItems(List<ILootItem> items) { }
}

/// <summary>What a won battle left behind. The player takes the items themselves; the window only shows them.</summary>
class LootWindow : BaseWindow<LootWindowModel, LootWindowView>
{
    /// <summary>
    /// The second argument is a string, so this picks the model constructor with a description:
    /// title and description get the same text. The sequence and its entries may both be null.
    /// </summary>
    public LootWindow(IEnumerable<ILootItem?>? lootItems) : this(lootItems, new LootWindowModel("戦利品", "戦利品")) { }

    public LootWindow(IEnumerable<ILootItem?>? lootItems, LootWindowModel? model) : this(lootItems, model, null) { }

    public LootWindow(IEnumerable<ILootItem?>? lootItems, LootWindowModel? model, LootWindowView? view) : base(model, view) { }

    public void ConfirmLeave() { }
    public override void ShowView(SceneObject? parent = null) { }
    protected override void OnTrashView() { }
}

class CardPackWindowView : BaseWindowView
{
    public SceneObject? CardsRoot => null;
    public void SetDescription(string? description) { }
}

class LootPackWindowModel : BaseWindowModel
{
    /// <summary>
    /// With no arguments this gives the default title and a description that asks the player to
    /// choose one card. Buttons alone can be passed too, without repeating the texts.
    /// </summary>
    public LootPackWindowModel(WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : this("カードパック", "カードを1枚選んでください", cancelButton, acceptButton) { }

    public LootPackWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public LootPackWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

/// <summary>The contents of a pack, of which one may be taken.</summary>
class LootPackWindow : BaseWindow<LootPackWindowModel, CardPackWindowView>
{
    public LootPackWindow(ILootPack? lootPack) : this(lootPack, new LootPackWindowModel()) { }

    public LootPackWindow(ILootPack? lootPack, LootPackWindowModel? model) : this(lootPack, model, null) { }

    public LootPackWindow(ILootPack? lootPack, LootPackWindowModel? model, CardPackWindowView? view) : base(model, view) { }

    public override void RefreshView() { }
    protected override void OnHideView() { }
    protected override void OnTrashView() { }
}
