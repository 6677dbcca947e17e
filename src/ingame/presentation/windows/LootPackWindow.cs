/*
 * Lays out what a loot pack holds so that one thing can be picked. RefreshView writes the
 * description and starts ArrangeContents, which waits a step and then gives relics a
 * TalismanPlacard from the view and puts the rest straight under CardsRoot. The window keeps no
 * list of its own: Contents asks the pack anew at each reading, and hiding or trashing the window
 * does the same to the contents. The sheets belong to the view, which hides them and uses them
 * again.
 */
namespace Teka.UI;

class CardPackWindowView : BaseWindowView
{
    [Authored] Label? description;
    [Authored] public SceneObject? CardsRoot { get; private set; }
    [Authored] Template? placard;
    [Authored] List<SceneObject> pegs = [];

    readonly List<TalismanPlacard> placards = [];

    public void SetDescription(string? description) => this.description.Write(description);

    /// <summary>Two pegs for each thing on the line.</summary>
    public void PegUp(int things)
    {
        // With five pegs and three things, entries 0 to 2 are turned on and 3 and 4 off; more
        // things than pegs just turns them all on.
        for (int i = 0; i < pegs.Count; i++)
            pegs[i].Turn(i < things);
    }

    public void TakeDownPlacards() => placards.ForEach(sheet => sheet.Turn(false));

    /// <summary>A talisman is small and says nothing by itself: it gets a sheet on the line. Answers where it lies on that.</summary>
    public SceneObject? HangPlacard(Relic relic)
    {
        // A sheet that is off counts as free, so the old ones must be taken down before a new
        // round. Without a template no sheet is made and null goes back to the caller.
        TalismanPlacard? sheet = placards.Find(spare => !spare.Object.IsOn);
        if (sheet == null && (sheet = placard?.Make<TalismanPlacard>(CardsRoot)) != null)
            placards.Add(sheet);
        sheet.Turn(true);
        sheet?.Show(relic);
        return sheet?.Holder;
    }
}

class LootPackWindowModel : BaseWindowModel
{
    public LootPackWindowModel(WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : this("カードパック", "カードを1枚選んでください", cancelButton, acceptButton) { }

    public LootPackWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : base(title, cancelButton, acceptButton) { }

    public LootPackWindowModel(string? title, string? description, WindowButton? cancelButton = null, WindowButton? acceptButton = null)
        : base(title, description, cancelButton, acceptButton) { }
}

/// <summary>The contents of a pack, of which one may be taken.</summary>
class LootPackWindow : BaseWindow<LootPackWindowModel, CardPackWindowView>
{
    readonly ILootPack? lootPack;

    public LootPackWindow(ILootPack? lootPack) : this(lootPack, new LootPackWindowModel()) { }

    public LootPackWindow(ILootPack? lootPack, LootPackWindowModel? model) : this(lootPack, model, null) { }

    public LootPackWindow(ILootPack? lootPack, LootPackWindowModel? model, CardPackWindowView? view) : base(model, view) => this.lootPack = lootPack;

    public IEnumerable<IPickable> Contents => lootPack?.GetContents().OfType<IPickable>() ?? [];

    public override void RefreshView()
    {
        base.RefreshView();
        ShownView?.SetDescription(Model?.Description);
        ShownView?.TakeDownPlacards();
        GameTick.RunCoroutine(ArrangeContents());
    }

    protected override void OnHideView()
    {
        foreach (IPickable content in Contents)
            content.HideView();
    }

    protected override void OnTrashView()
    {
        foreach (IPickable content in Contents)
            content.TrashView();
    }

    IEnumerator<Wait> ArrangeContents()
    {
        // The view may go away during this wait, so it is looked up only afterwards.
        yield return default;
        if (ShownView is not { } view)
            yield break;
        // Two refreshes in quick succession start two of these routines; taking the sheets down
        // again lets the later one reuse those that the earlier one hung.
        view.TakeDownPlacards();
        view.PegUp(Contents.Count());
        foreach (IPickable content in Contents)
        {
            // A relic for which no sheet could be had falls back to CardsRoot like a card, and to
            // the window's own object if there is no root.
            content.ShowInside((content is Relic relic ? view.HangPlacard(relic) : null) ?? view.CardsRoot ?? view.Object);
            if (content is Card card)
            {
                (card.GetRawView() as CardView)?.ShowNewTag(InGame.IsNewItem(card));
                card.CenterCanvasGroup();
            }
            else if (content is Relic)
            {
                (content.GetRawView() as AbilityContainerView)?.SetCountdown(0);
                content.GetViewCanvas().FullStretch();
            }
        }
    }
}
