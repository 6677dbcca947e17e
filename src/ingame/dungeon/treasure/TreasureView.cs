/*
 * Draws the treasure chest: its lid, the glow of effects, the found relic's placard and the loot
 * laid out on a page. Treasure calls OpenChest once for each relic, and each call adds a loot view
 * and spreads all of them out again. The buttons lead back to Treasure, which decides what a press
 * does.
 */
namespace Teka.Encounters;

class TreasureView : EncounterView, ISingletonView
{
    const float Gap = 24;

    [Authored] Button? treasureButton;
    [Authored(Name = "lid_closed")] Image? closedLid;
    [Authored(Name = "lid_open")] Image? openLid;
    [Authored] SceneObject? treasureContents;
    /// <summary>The place of what lies in the chest. More than one lie side by side.</summary>
    [Authored] Image? itemIcon;
    /// <summary>As wide as what lies on it.</summary>
    [Authored] SceneObject? page;
    [Authored] Particles? effects;
    /// <summary>What was found, large above the chest.</summary>
    [Authored] TalismanPlacard? find;

    /// <summary>
    /// The page's width before it was first stretched. Later widths are reckoned from it, as they
    /// would otherwise add up with each relic.
    /// </summary>
    float? pageWidth;

    [Authored] public Canvas? TreasureCanvas { get; private set; }
    public Canvas? ItemIconCanvas => itemIcon?.Object.Force<Canvas>();

    public void OpenChest(LootItem? treasureLoot, bool isEmpty)
    {
        ShowLid(true);
        find.Turn(!isEmpty);
        if (treasureLoot is LootItem<Relic> { Contents: [var relic, ..] })
            find?.Show(relic);
        if (effects.Exists())
            effects.Play();
        if (!itemIcon.Exists())
            return;
        // The icon's own picture is made transparent, since its object serves as the parent of the
        // loot views.
        itemIcon.Tint = new(0, 0, 0, 0);
        itemIcon.Turn(!isEmpty);
        page.Turn(!isEmpty);
        if (isEmpty || treasureLoot == null)
            return;
        // The view must exist before SpreadOut, which counts the children that are switched on.
        treasureLoot.ShowView(itemIcon.Object);
        treasureLoot.GetViewCanvas().FullStretch();
        SpreadOut(itemIcon.Object);
    }

    public void CloseChest()
    {
        ShowLid(false);
        page.Turn(false);
        find.Turn(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        treasureButton.AddOnPointerDown(Treasure.OpenTreasureBox);
        LeaveButton.AddOnPointerDown(Treasure.Leave);
    }

    void ShowLid(bool open)
    {
        closedLid.Turn(!open);
        openLid.Turn(open);
        treasureContents.Turn(open);
        effects.Turn(open);
        // An open chest cannot be pressed again.
        if (treasureButton.Exists())
            treasureButton.Interactable = !open;
    }

    void SpreadOut(SceneObject place)
    {
        List<SceneObject> items = [.. place.Children.Where(child => child.IsOn && child.Get<LootItemView>() != null)];
        // Centres the items around zero: with a place 100 wide, three lie at -124, 0 and 124, and
        // two at -62 and 62.
        for (int i = 0; i < items.Count; i++)
            items[i].AnchoredPosition = new((i - (items.Count - 1) / 2f) * (place.Size.X + Gap), 0);
        pageWidth ??= page?.Size.X;
        if (page.Exists())
            page.Size = page.Size with { X = pageWidth!.Value + (items.Count - 1) * (place.Size.X + Gap) };
    }
}
