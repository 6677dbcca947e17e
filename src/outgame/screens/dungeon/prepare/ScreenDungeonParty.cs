/*
 * Lets the player pack cards, potions or equipment for the next run. It works on a copy of the
 * packed luggage: presses on either row change that copy, and UpdateCostView then redraws places,
 * choices, bill and buttons from it. Nothing reaches the run until TryConfirm hands the copy back,
 * so leaving by another way drops the changes. One screen serves all three kinds, told apart by
 * ItemType.
 */
using Protocol;

namespace Outgame.UI.Core;

sealed class PScreenDungeonParty : PanelProperties
{
    public DataClass ItemType = DataClass.Card;

    /// <summary>A copy of what is packed: only the OK button hands it back.</summary>
    public Luggage? Luggage;
}

/// <summary>Packs one kind of luggage: what can be brought lies below, its places and the bill above.</summary>
sealed class ScreenDungeonParty : PanelController<PScreenDungeonParty>, IUpdate
{
    const float ScrollTime = 0.15f;

    [Authored(Required = true)] WidgetItemBoxDungeonChosen chosen = null!;
    [Authored(Required = true)] WidgetItemBoxDungeonPrepare choices = null!;
    [Authored(Required = true)] BringBill bill = null!;
    [Authored(Required = true)] Button ok = null!, leftArrow = null!, rightArrow = null!, buttonEffectList = null!;
    [Authored(Required = true)] Toggle textView = null!, upgradeView = null!;
    [Authored(Required = true)] ScreenChange back = null!;
    [Authored(Required = true)] SceneObject onlyEquipment = null!;
    [Authored(Required = true)] Label hint = null!;

    DataClass Kind => Properties.ItemType;

    /// <summary>
    /// Copied at the first use and then kept in the properties, so setting it to null starts again
    /// from what is packed.
    /// </summary>
    Luggage Luggage => Properties.Luggage ??= UI.Record<PScreenDungeonPrepare>().Unpack();

    /// <summary>What differs between the kinds, but for their rows.</summary>
    (string Title, PScreenCommonSort.Categories Sorted, string Event, string WhenEmpty) Words => Kind switch
    {
        DataClass.Card => ("カード持ち込み編成", PScreenCommonSort.Categories.Card, "bring_card", "研究をおえたカードが、ここに並びます"),
        DataClass.Potion => ("ポーション持ち込み編成", PScreenCommonSort.Categories.Potion, "bring_potion", "研究をおえたポーションが、ここに並びます"),
        _ => ("戦具持ち込み編成", PScreenCommonSort.Categories.Equipment, "bring_equipment", "手に入れた戦具が、ここに並びます"),
    };

    /// <summary>An arrow lies in shade where there is nothing more on its side.</summary>
    void IUpdate.Update()
    {
        ScrollView window = choices.ScrollView!;
        // Runs from 0 at the left end to 1 at the right; the small margins keep rounding from
        // lighting an arrow at the end.
        float place = window.NormalizedPosition.X;
        leftArrow.Interactable = place > 0.001f;
        // Content that fits into the window cannot scroll, whatever its position says.
        rightArrow.Interactable = place < 0.999f && choices.Content.Size.X > window.Object.Size.X;
    }

    protected override void OnCreate()
    {
        // The handlers are added once and ask for Luggage at each press, so they also serve
        // properties that are set later.
        choices.Chosen.Add(item => SetItem(item!));
        chosen.Chosen.Add(slot => UnsetItem(slot?.Item));
        chosen.PriceClicked.Add(item =>
        {
            Luggage.ChangeItemCost(item);
            UpdateCostView();
        });
        ok.Clicked.Add(TryConfirm);
        leftArrow.Clicked.Add(() => Move(-1));
        rightArrow.Clicked.Add(() => Move(1));
        textView.Changed.Add(_ => UpdateCostView());
        upgradeView.Changed.Add(_ => UpdateCostView());
        buttonEffectList.Clicked.Add(() => UI.Show(new PScreenDungeonEffectList { ChosenEquipment = [.. Luggage.Equipment.Select(piece => piece.ID)] }));
    }

    protected override void OnPropertiesSet()
    {
        bool isEquipment = Kind == DataClass.Equipment;
        int sorting = ScreenCommonSort.SetProperties(ScreenEnumerations.ScreenDungeonParty, PScreenCommonSort.Screens.DungeonSetup, Words.Sorted);
        List<ResearchableRow> rows = SortConfig.Sort(Luggage.Choices(Kind), sorting);
        // Asks for the choices once more without the sorting: if there are any, an empty list is
        // due to the filter, else the player has nothing of this kind yet.
        choices.EmptyText = Luggage.Choices(Kind).Any() ? "この絞り込みに合うものはありません" : Words.WhenEmpty;
        choices.Fill(Enumerable.Reverse(isEquipment ? SortConfig.SortEquipmentID(rows, sorting) : rows));
        ScreenCommonHeader.SetTitle(Words.Title);
        if (!IsBeingShown)
            textView.IsOn = false;
        onlyEquipment.Switch(isEquipment);
        bill.Object.Switch(!isEquipment);
        textView.Object.Switch(Kind != DataClass.Card);
        hint.Text = isEquipment ? "押すと外せます。長押しで詳しく。" : "押すと外せます。雫石の札を押すと、素材とGiffのかわりに雫石で払います。";
        // Comes last because it draws on the cells that Fill has just set.
        UpdateCostView();
    }

    void SetItem(ResearchableRow item)
    {
        if (Luggage.Holds(item))
            return;
        // No open place: the pressed cell answers with an effect, and nothing else changes.
        if (!Luggage.SetItem(item))
        {
            ParticleManager.Instance.Play(PoolableParticle.ParticleType.DungeonPrepareBringItemIn, choices.Cells.First(cell => cell.Item == item).Object);
            return;
        }
        UpdateCostView();
        // Only after the redraw is there a cell that holds the item.
        chosen.CellOf(item)?.PlayInAnimation();
    }

    void UnsetItem(ResearchableRow? item)
    {
        // An open or locked place was pressed.
        if (item == null)
            return;
        // Has to be looked up before the removal, as the item has no place afterwards. The effect
        // then plays over the cell at that place, which may already show the next thing: with A, B
        // and C packed, taking out B leaves C there.
        int place = Luggage.Slots(Kind).FindIndex(slot => slot.Item == item);
        Luggage.UnsetItem(item);
        UpdateCostView();
        ParticleManager.Instance.Play(PoolableParticle.ParticleType.DungeonPrepareBringItemChosenOut, chosen.Cells[place].Object);
    }

    /// <summary>
    /// Has to follow every change of the luggage or of the two toggles. All choices are redrawn,
    /// not just the pressed one, since each purchase can make others too dear.
    /// </summary>
    void UpdateCostView()
    {
        chosen.Fill(Luggage.Slots(Kind));
        foreach (var cell in choices.Cells.Cast<PWidgetItemBoxDungeonPrepare>())
            cell.Show(Luggage, textView.IsOn, upgradeView.IsOn);
        // The sums cover all three decks, but only the materials of the kind being packed are
        // listed.
        bill.Show(Luggage.Cost, Kind == DataClass.Potion ? Material.Type.Herb : Material.Type.Ink);
        buttonEffectList.UnlockButton(Luggage.Equipment.Count > 0);
        ok.UnlockButton(CanPay);
    }

    /// <summary>The bill is not shown with equipment, which costs nothing, so it does not stand in its way.</summary>
    bool CanPay => Kind == DataClass.Equipment || ItemValidation.HaveEnoughResources(Luggage.Cost, out _);

    void TryConfirm()
    {
        // Equipment may have been taken out since its cards were packed, so those cards go first,
        // before the decks are handed over.
        Luggage.ValidateAttachedCards();
        UI.Record<PScreenDungeonPrepare>().Take(Luggage);
        AnalyticsManager.TrackEvent("bring", Words.Event);
        back.ChangeScreen();
    }

    void Move(int direction)
    {
        ScrollView scroll = choices.ScrollView!;
        // A press moves by two boxes' share of the way: with 10 boxes 0.2, so from 0.9 it stops at
        // 1. Max keeps an empty list from dividing by zero.
        float from = scroll.NormalizedPosition.X, to = Math.Clamp(from + direction * 2f / Math.Max(1, choices.GetBoxCount()), 0, 1);
        Tweens.Value(from, to, ScrollTime, place => scroll.NormalizedPosition = new(place, 1), Object).Eased(Ease.InQuad);
    }
}
