/*
 * Pays for a strengthening in two server calls: UpgradeEquipment draws a draft effect for the
 * chosen slot, then ChangeEquipmentEffect takes or drops it. Build shows prices and tickets, and
 * the paying buttons lead to RequestDraftStrengthen, the stone one by way of a confirmation; the
 * reply goes to CompleteDraftStrengthen. An empty slot goes straight on to RequestStrengthen,
 * while for a filled one the select dialog answers through Properties.RequestStrengthenCallback.
 * The slot is not kept here but asked of the centre panel's toggle at each use.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

/// <summary>Where a strengthening is paid. The server draws an effect; an empty slot takes it at once, for a filled one she is asked.</summary>
[InLayout(LayoutEnumerations.FooterItemStrengthenDeatil, ScreenEnumerations.ScreenItemStrengthenCenter)]
sealed class ScreenItemStrengthenRight() : WorkshopCounter<PScreenItemStrengthenRight>("Strengthen"), IUpdate
{
    /// <summary>
    /// The order must match the ids of widgetToggle, since Type is a plain cast of its number.
    /// </summary>
    enum Types { Material, Ticket }

    /// <summary>The finest ink and the finest herb, which follow the ores.</summary>
    static readonly int[] InkHerb = [69225472, 69241856];

    [Authored(Required = true)] WidgetToggle widgetToggle = null!;
    [Authored(Required = true)] SceneObject materialPage = null!, ticketPage = null!;
    [Authored(Required = true)] MaterialShelf materials = null!;
    [Authored(Required = true)] StrengthenTicketList tickets = null!;
    [Authored(Required = true)] ButtonInfoController strengthenGiffButton = null!, strengthenStoneButton = null!, strengthenTicketButton = null!;

    /// <summary>The three buttons' words, which take the verb.</summary>
    [Authored(Required = true)] List<Label> captions = [];

    [Authored] string verb = "", overrideVerb = "";

    /// <summary>
    /// Price in stones, worked out by ShowHoldings. The confirm dialog reads it at the click, so it
    /// gets the latest price.
    /// </summary>
    int _useStone;
    /// <summary>
    /// The flag for which the captions were last filled; null until then, so that the first
    /// comparison in Update counts as a change.
    /// </summary>
    bool? _isOverride;

    static PScreenItemStrengthenCenter Center => UI.Record<PScreenItemStrengthenCenter>();

    /// <summary>
    /// WidgetToggle.None stands in while the centre panel has put no callback in its record.
    /// </summary>
    static int SlotIndex => Center.GetWidgetToggleCallback?.Invoke().Get() ?? WidgetToggle.None;

    /// <summary>
    /// Null without a piece, and also when the index lies outside its slots, so callers must allow
    /// for no slot.
    /// </summary>
    Equipment.Slot? Slot => Properties.Equipment?.Slots.ElementAtOrDefault(SlotIndex);

    Types Type => (Types)widgetToggle.Get();

    /// <summary>
    /// IsOverride is a plain field of a shared record and tells nobody when it changes, so it is
    /// compared on each update and the captions are filled again only on a difference.
    /// </summary>
    public void Update()
    {
        if (_isOverride != Properties.IsOverride)
            ShowVerb();
    }

    protected override void OnCreate()
    {
        widgetToggle.Changed.Add(_ => UpdateEnableStrengthen());
        strengthenGiffButton.Button.Clicked.Add(() => RequestDraftStrengthen(useStone: false));
        strengthenTicketButton.Button.Clicked.Add(() => RequestDraftStrengthen(useStone: false));
        strengthenStoneButton.Button.Clicked.Add(() => UI.Show(new PScreenStudyStrengthenConfirm { StoneAmount = _useStone, ClickAction = () => RequestDraftStrengthen(useStone: true) }));
    }

    protected override void Build()
    {
        Properties.RequestStrengthenCallback = RequestStrengthen;
        widgetToggle.Set((int)Types.Material);
        ShowVerb();
        ShowHoldings(chosenTicket: 0);
    }

    void ShowVerb()
    {
        _isOverride = Properties.IsOverride;
        foreach (Label caption in captions)
            caption.Fill(Properties.IsOverride ? overrideVerb : verb);
    }

    /// <param name="chosenTicket">A place in the list; the first is taken where there is no such place any more.</param>
    void ShowHoldings(int chosenTicket)
    {
        Material table = Properties.Material;
        // Ingots come first, then the two fixed rows; an id that the table lacks is dropped by
        // OfType.
        materials.Show(table.Rows.Where(row => row.DataType == Material.Type.Ingot).Concat(InkHerb.Select(id => table.GetItem(id)).OfType<Material.Item>()), Properties.Recipe);
        // Has to follow materials.Show, because the ranks are read from the shelf that was just
        // given this recipe. Without a recipe the price is 0.
        _useStone = Properties.Recipe == null ? 0 : Workshop.StonesToStrengthen(materials.Ranks);

        // False sorts before true and OrderBy is stable, so tickets of type ANY go last and the
        // rest keep the table's order.
        List<StrengthenTicket.Item> fitting = [.. Properties.StrengthenTicket.Rows
            .Where(ticket => ticket.Number > 0 && Workshop.Strengthens(ticket.ID, ticket.TargetRarity, Properties.Equipment?.ID ?? 0))
            .OrderBy(ticket => ticket.DataType == StrengthenTicket.Type.ANY)];
        tickets.Fill(fitting);
        // A place of -1 or one past the end gives null, and then the first ticket is taken; with
        // an empty list nothing is chosen.
        tickets.Set(fitting.ElementAtOrDefault(chosenTicket) ?? fitting.FirstOrDefault());
        UpdateEnableStrengthen();
    }

    void UpdateEnableStrengthen()
    {
        materialPage.Switch(Type == Types.Material);
        ticketPage.Switch(Type == Types.Ticket);
        bool isOpen = Properties.Recipe != null && Slot?.IsUnlock == true;
        // SetNeedCount stands on the left of the || so that it runs even for a locked slot and the
        // shelf still gets its count.
        strengthenGiffButton.SetData(Properties.Recipe?.UseGiff ?? 0, Properties.Giff, progressMax: !materials.SetNeedCount(1) || !isOpen);
        strengthenStoneButton.SetData(_useStone, Properties.Stones, progressMax: !isOpen);
        strengthenTicketButton.Interactable(isOpen && tickets.Get() != null);
    }

    /// <summary>
    /// The server counts slots from 1, so index 2 is sent as 3. A ticket id goes along only while
    /// the ticket page is open; on the material page it is null, whatever ticket is chosen there.
    /// </summary>
    void RequestDraftStrengthen(bool useStone)
    {
        var request = new UpgradeEquipment.Request
        {
            item_id = (uint)Properties.Equipment!.ID,
            slot_number = SlotIndex + 1,
            use_drop_stone = useStone,
            ticket_id = Type == Types.Ticket ? tickets.Get()?.ID : null,
        };
        ServerCall.Send<User.Info>(ApiName.UpgradeEquipment, request, reply =>
        {
            CompleteDraftStrengthen(reply);
            AnalyticsManager.TrackEvent("equpment", $"slot_{request.slot_number}");
        });
    }

    void CompleteDraftStrengthen(User.Info reply)
    {
        // The effects are taken too: a slot may by now hold an earlier draft whose decision never arrived.
        NetworkDataStorage.Instance.Apply(reply, Category.UserInfo, Category.Currency, Category.Equipment, Category.StrengthenTicket, Category.Mission, Category.Material);
        Purses.Refresh();
        UI.UpdateScreen(ScreenEnumerations.ScreenItemStrengthenCenter);
        // The old ticket's place is looked up before ShowHoldings refills the list. If the ticket
        // at place 1 of three is used up, the one that was at place 2 moves up and is chosen; if
        // the last was used up, the choice falls back to the first.
        ShowHoldings(tickets.Cells.Select(cell => cell.Item).ToList().IndexOf(tickets.Get()));
        // Read after Apply, so this is the slot as the server left it. An id of 0 means none: no
        // draft brings a notice, and no present effect means there is nothing to lose, so the
        // draft is taken without asking.
        if (Slot is not { DraftEffectID: > 0 } slot)
            Popups.Notice(PopupInfo.Popup.FirebaseInternal);
        else if (slot.EffectID == 0)
            RequestStrengthen(isChange: true);
        else
            UI.Show(new PScreenItemStrengthenSelect { CurrentEffect = Effect(slot.EffectID), NextEffect = Effect(slot.DraftEffectID) });
    }

    void RequestStrengthen(bool isChange)
    {
        var request = new ChangeEquipmentEffect.Request { item_id = (uint)Properties.Equipment!.ID, slot_number = SlotIndex + 1, do_change = isChange };
        ServerCall.Send<User.Info>(ApiName.ChangeEquipmentEffect, request, reply => Play(CompleteStrengthen(reply, isChange)));
    }

    /// <summary>
    /// Refusing ends after Apply, with no show. When the draft was taken, the slot's EffectID is
    /// read after Apply and so is the new effect; an id that the table lacks also ends it here.
    /// </summary>
    IEnumerator<Wait> CompleteStrengthen(User.Info reply, bool isChange)
    {
        NetworkDataStorage.Instance.Apply(reply, Category.Equipment);
        if (!isChange || Effect(Slot?.EffectID ?? 0) is not { } effect)
            yield break;
        yield return Wait.For(Blocking(Center.StrengthenSequenceCallback?.Invoke(effect)));
        UI.Show(new PScreenItemStrengthenComplete { StrengthenEffect = effect, SlotIndex = SlotIndex });
        // Set after the show; Update sees the change and switches the buttons to overrideVerb.
        Properties.IsOverride = true;
    }

    StrengthenEffect.Item? Effect(int id) => Properties.StrengthenEffect.GetItem(id);
}

sealed class StrengthenTicketList : ItemList<StrengthenTicket.Item>;

/// <summary>One kind of strengthening ticket. One of the chosen kind is used.</summary>
sealed class StrengthenTicketController : PWidgetItemBoxItem<StrengthenTicket.Item>
{
    [Authored(Required = true)] ItemFace icon = null!;
    [Authored(Required = true)] Label ticketName = null!, count = null!, useCount = null!, selectText = null!;
    [Authored(Required = true)] SceneObject selectFrame = null!;

    public override void Reset(StrengthenTicket.Item? record)
    {
        base.Reset(record);
        icon.Show(record);
        ticketName.Text = record?.Name ?? "";
        count.Text = $"{record?.Number}";
        // A row that gets a new ticket starts unchosen, until Undo is called with its ID.
        SetToggle(false);
    }

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();

    /// <summary>
    /// Works both ways: the row whose ticket has this id is marked as chosen, any other is cleared,
    /// and so is a row without a ticket.
    /// </summary>
    public override void Undo(int id) => SetToggle(Item?.ID == id);

    void SetToggle(bool isOn)
    {
        useCount.Text = isOn ? "×1" : "×0";
        selectText.Text = isOn ? "選択中" : "選択";
        selectFrame.Switch(isOn);
    }
}
