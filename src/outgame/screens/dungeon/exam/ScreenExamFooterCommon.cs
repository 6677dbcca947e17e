/*
 * Draws the paper of one day's exam, for the footer with today and for the detail dialog with the
 * day its record names. Show looks up the exam, fills the info plate, sorts the deck by card type
 * and the items by kind into two boxes, and opens the first tab. Each group travels as an
 * ExamCategoryData, which PWidgetItemBoxExamContent turns into a title, cells and a width. Both
 * screens call EmptyTabWidgets once their hide animation has ended.
 */
namespace Outgame.UI.Screens;

/// <summary>The paper of one day's exam: its facts, and on two tabs the deck and the items that it hands out.</summary>
sealed class ScreenExamFooterCommon : Component
{
    /// <summary>
    /// The order here is the order on the page. Cards of a type that is not listed do not appear.
    /// </summary>
    static readonly (Card.ECardType Type, string Title)[] cardCategories =
        [(Card.ECardType.Offense, "オフェンス"), (Card.ECardType.Assist, "アシスト"), (Card.ECardType.Technical, "テクニック")];

    [Authored(Required = true)] WidgetExamInfoPlate infoPlate = null!;
    [Authored(Required = true)] WidgetItemBoxExamContent deckBoxWidget = null!, itemBoxWidget = null!;
    [Authored(Required = true)] WidgetToggle tabs = null!;

    public void Show(int dayOffset)
    {
        // On a day without an exam no widget is touched, so telling the player is left to the
        // caller, as the footer does with its remark.
        if (NetworkDataStorage.Table<IntelligenceAnalysis>().GetExam(dayOffset) is not { } exam)
            return;
        infoPlate.Prepare(exam, dayOffset);

        Card cards = NetworkDataStorage.Table<Card>();
        var deck = NetworkDataStorage.Table<IntelligenceDeckOptions>().GetItem(exam.DeckOptionID ?? 0)?.CardDeck ?? [];
        // The three categories are made even for an empty deck, and then show their no-content
        // mark. An entry without an id is looked up as 0 and must find no card, because the id is
        // read unchecked after this filter. A missing count is taken as 1.
        deckBoxWidget.Fill(cardCategories.Select(category => new ExamCategoryData(category.Title,
            [.. deck.Where(entry => cards.GetItem(entry.ID ?? 0)?.CardType == category.Type).Select(entry => (entry.ID!.Value, (int?)(entry.Count ?? 1), entry.IsPlus == true))])));

        // The null count keeps a number off these cells, while cards carry one.
        static ExamCategoryData Things(string title, List<uint> stock) => new(title, stock.ConvertAll(id => ((int)id, (int?)null, false)));
        // Without item options the box gets no categories at all, unlike the deck.
        itemBoxWidget.Fill(NetworkDataStorage.Table<IntelligenceItemOptions>().GetItem(exam.ItemOptionID ?? 0) is { } items
            ? [Things("戦具", items.EquipmentStock), Things("ポーション", items.PotionStock), Things("タリスマン", items.TalismanStock)] : []);
        tabs.Set(0);
        // Called directly as well, so that the right box is visible even if Set does not raise
        // Changed.
        ShowTab(0);
    }

    public void EmptyTabWidgets()
    {
        deckBoxWidget.RemoveAll();
        itemBoxWidget.RemoveAll();
    }

    protected override void OnCreate() => tabs.Changed.Add(ShowTab);

    void ShowTab(int tab)
    {
        deckBoxWidget.Object.Switch(tab == 0);
        itemBoxWidget.Object.Switch(tab != 0);
    }
}

/// <summary>The day, the size and the rule of an exam, and who sits it.</summary>
sealed class WidgetExamInfoPlate : Component
{
    [Authored(Required = true), Format(2)] Label dateText = null!;
    [Authored(Required = true), Format(1)] Label floorText = null!, lineText = null!, difficultyText = null!;
    [Authored(Required = true)] Label nameText = null!, playerText = null!, specialRulesText = null!;
    [Authored(Required = true)] Image portrait = null!;

    public void Prepare(IntelligenceAnalysis.Item examItem, int dayOffset)
    {
        Dungeon.Item? dungeon = NetworkDataStorage.Table<Dungeon>().GetItem(examItem.DungeonID);
        // A missing dungeon or heroine is looked up as 0. If nothing is found, the texts below
        // fall back to the exam's own name or stay empty, and the portrait to the default icon.
        Character.Item? heroine = NetworkDataStorage.Table<Character>().GetItem(dungeon?.Hero ?? 0);
        nameText.Text = dungeon?.Name ?? examItem.Name;
        // Both ends of the current day are moved by the offset, so -1 gives the start and end of
        // yesterday.
        dateText.Fill(GameTime.DayStart.AddDays(dayOffset), GameTime.DayEnd.AddDays(dayOffset));
        floorText.Fill(dungeon?.FloorNum);
        lineText.Fill(dungeon?.RoomNum);
        difficultyText.Fill(dungeon?.Difficulty);
        playerText.Text = heroine?.Name ?? "";
        portrait.Sprite = NetworkDataStorage.Table<Icon>().GetItem(heroine?.IconID ?? 0)?.GetIcon() ?? Icon.DefaultIcon;
        specialRulesText.Text = dungeon?.Description ?? "";
    }
}

/// <param name="Items">No count is written on an item without one.</param>
sealed record ExamCategoryData(string Title, List<(int ID, int? Count, bool IsPlus)> Items)
{
    public bool HasContent => Items.Count > 0;
}

sealed class WidgetItemBoxExamContent : WidgetItemBoxReusable<ExamCategoryData>;

/// <summary>One kind of card or item. It is as wide as what it holds.</summary>
sealed class PWidgetItemBoxExamContent : PWidgetItemBoxItem<ExamCategoryData>
{
    [Authored(Required = true)] Label contentTitle = null!;
    [Authored(Required = true)] SceneObject noContentObject = null!;
    [Authored(Required = true)] WidgetItemBoxCommonItem itemWidgetBox = null!;

    /// <summary>What each item adds to the width, and the least width.</summary>
    [Authored] float step, narrowest;

    /// <summary>
    /// The old cells are removed before new ones are added, because a box can be reset with another
    /// record. A null record leaves no title and no cells, and the no-content mark on.
    /// </summary>
    public override void Reset(ExamCategoryData? record)
    {
        base.Reset(record);
        contentTitle.Text = record?.Title ?? "";
        noContentObject.Switch(record?.HasContent != true);
        itemWidgetBox.RemoveAll();
        foreach ((int id, int? count, bool isPlus) in record?.Items ?? [])
        {
            PWidgetItemBoxCommonItem? cell = itemWidgetBox.Add(id, count ?? 0);
            cell?.SetPlusActive(isPlus);
            // Add needs a number and gets 0 for a missing count, so the text is switched off here
            // to keep that 0 from being shown.
            cell?.SetCountText(count != null, count ?? 0);
        }
        // With a step of 100 and a least width of 250, two items give 250 and four give 400. The
        // height stays as it is.
        Object.Size = Object.Size with { X = Math.Max(narrowest, step * itemWidgetBox.GetBoxCount()) };
    }
}

/// <summary>The exam of one of the last days, opened from its ranking.</summary>
sealed class ScreenExamDetail : DialogController<PScreenExamDetail>
{
    [Authored(Required = true)] ScreenExamFooterCommon paper = null!;

    protected override void OnPropertiesSet() => paper.Show(Properties.DayOffset);

    /// <summary>
    /// The cells stay until the animation is over, so the paper does not empty while it can still
    /// be seen.
    /// </summary>
    protected override void OnHideAnimationEnd() => paper.EmptyTabWidgets();
}
