/*
 * Draws the two rows of the packing screen: the places of one kind of luggage, and the things that
 * can be put into them. Filling a box makes each cell draw its own entry in Reset. Cells of the
 * lower row also need Show after each change, because whether a thing can be afforded depends on
 * everything else that is packed. No cell changes the luggage itself: a short press or a press on
 * the price is only signalled to the screen, and a long press opens the details.
 */
using System.Text.RegularExpressions;
using Protocol;

namespace Outgame.UI.Core;

/// <summary>The places of one kind of luggage. <c>Chosen</c> tells which was pressed.</summary>
sealed class WidgetItemBoxDungeonChosen : WidgetItemBox<BringSlot>
{
    /// <summary>The price under a card or a potion was pressed.</summary>
    public Signal<ResearchableRow> PriceClicked { get; } = new();

    /// <summary>
    /// Null when the item lies in none of the places shown.
    /// </summary>
    public PWidgetItemBoxDungeonChosen? CellOf(ResearchableRow item) => Cells.FirstOrDefault(cell => cell.Item?.Item == item) as PWidgetItemBoxDungeonChosen;
}

sealed partial class PWidgetItemBoxDungeonChosen : PWidgetItemBoxItem<BringSlot>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] SceneObject vacant = null!, locked = null!, stoneMark = null!;
    [Authored(Required = true)] Label unlockConditionText = null!, position = null!;
    [Authored] Button? changePrice;
    [Authored] Label? priceText;
    [Authored] SceneObject? stoneOn;

    /// <summary>
    /// A place is taken, open or locked, and the cell shows just one of these; a null slot looks
    /// open.
    /// </summary>
    public override void Reset(BringSlot? slot)
    {
        base.Reset(slot);
        ResearchableRow? item = slot?.Item;
        itemFace.Object.Switch(item != null);
        if (item != null)
            itemFace.Show(item);
        itemFace.ShowEffects(item);
        vacant.Switch(item == null && slot?.UnlockCondition == null);
        locked.Switch(slot?.UnlockCondition != null);
        // Breaks the line before each key word, so "プレイヤーランク5でアンロック" becomes "プレイヤー", "ランク5で" and
        // "アンロック".
        unlockConditionText.Text = slot?.UnlockCondition is { } condition ? PhraseStart().Replace(condition, "\n") : "";
        // An open place has no piece to ask, so a passing one is made only for the name of its
        // type.
        position.Text = new Equipment.Item(false, slot?.Position ?? 0).TypeAsString;
        // The mark is for cells without a price button; those with one show payment in stones by
        // stoneOn and by the colour of the price.
        stoneMark.Switch(slot?.InStones == true && changePrice == null);
        changePrice?.Object.Switch(item is Card.Item or Potion.Item);
        stoneOn?.Switch(slot?.InStones == true);
        // The price is what the thing would cost in stones, whichever way it is paid now. An item
        // can only come from a slot, hence slot!.
        priceText?.Text = item == null ? "" : $"<color={(slot!.InStones ? "moon" : "ink")}>{ItemValidation.ObtainStonePrice(item.ID)}</color>";
    }

    public override void ShortPress() => Choose();

    public override void TimedPress() => ItemDetails.Open(Item?.Item);

    public void PlayInAnimation()
    {
        itemFace.Object.Scale = new(1.5f);
        Tweens.Scale(itemFace.Object, Vector2.One, 0.2f).Eased(Ease.OutBack);
        ParticleManager.Instance.Play(PoolableParticle.ParticleType.DungeonPrepareBringItemChosenIn, Object);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        itemFace.OnEffectPressed(slot => ItemDetails.Open(ItemFace.EffectIn(Item?.Item, slot)));
        // Reads the item at the time of the press, since a cell is given other slots later. The
        // button is only on show over a card or a potion, so there is an item to pass on.
        changePrice?.Clicked.Add(() => Object.GetAbove<WidgetItemBoxDungeonChosen>()?.PriceClicked.Raise(Item!.Item!));
    }

    /// <summary>A place is too narrow for a line to find its own end.</summary>
    [GeneratedRegex("(?=ランク|レベル|アンロック)")] private static partial Regex PhraseStart();
}

/// <summary>What can be brought. <c>Chosen</c> tells what was pressed.</summary>
sealed class WidgetItemBoxDungeonPrepare : WidgetItemBox<ResearchableRow>;

sealed class PWidgetItemBoxDungeonPrepare : PWidgetItemBoxItem<ResearchableRow>
{
    const float FadedBehindText = 0.1875f;

    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] CanvasGroup picture = null!;
    [Authored(Required = true)] SceneObject paper = null!, taken = null!, errorContent = null!;
    [Authored(Required = true)] Label title = null!, description = null!, shortage = null!;

    /// <summary>What is too dear can still be chosen: it may be paid in stones.</summary>
    public void Show(Luggage luggage, bool showsText, bool showsUpgrades)
    {
        ResearchableRow item = Item!;
        bool isCard = item is Card.Item, isTaken = luggage.Holds(item);
        var own = ItemValidation.CostOf(new Brought(item.ID));
        // Prices the thing together with all that is packed: with 400 Giff owned and 300 spent,
        // one for 200 lacks 100. A thing already taken is counted twice here, which does not show,
        // as errorContent stays off for it.
        var missing = ItemValidation.Missing(ItemValidation.CostOf([.. luggage.Cards, .. luggage.Potions, .. luggage.Equipment, new(item.ID)]));
        // Only materials of its own recipe count, so a shortage caused by other luggage does not
        // mark it.
        bool lacksMaterial = own.Materials.Keys.Any(missing.ContainsKey);
        taken.Switch(isTaken);
        errorContent.Switch(!isTaken && (lacksMaterial || (own.Giff > 0 && missing.ContainsKey(PackedId.Giff))));
        // When both fall short, the material is named.
        shortage.Text = lacksMaterial ? "素材不足" : "Giff不足";
        description.Object.Switch(showsText && !isCard);
        picture.Alpha = showsText && !isCard ? FadedBehindText : 1;
        itemFace.ShowEffects(showsUpgrades ? item : null);
    }

    /// <summary>
    /// Sets only what follows from the item itself; marks, fading and upgrades wait for Show.
    /// </summary>
    public override void Reset(ResearchableRow? item)
    {
        base.Reset(item);
        bool isCard = item is Card.Item;
        // A card fills the cell. Anything else is drawn smaller and shifted, on the paper that
        // carries its title and text.
        itemFace.Object.Size = isCard ? Object.Size : new(Object.Size.X - 56);
        itemFace.Object.AnchoredPosition = new(0, isCard ? 0 : 36);
        itemFace.Show(item);
        paper.Switch(!isCard);
        title.Text = item?.Name ?? "";
        description.Text = item?.GetDescription() ?? "";
    }

    public override void ShortPress() => Choose();

    public override void TimedPress() => ItemDetails.Open(Item);

    protected override void OnCreate()
    {
        base.OnCreate();
        itemFace.OnEffectPressed(slot => ItemDetails.Open(ItemFace.EffectIn(Item, slot)));
    }
}
