/*
 * Holds the choices before a run, which are boost, tickets and level, and redraws the footer when
 * one changes. SetUp loads them: after the party screen it takes up what she had chosen, otherwise
 * her usual boost and the stored level. The plus and minus buttons go through Step into
 * ShowChoices, which brings boost and tickets into range, copies them to the properties, and has
 * ShowBoost, ShowTickets and ShowLevel write the labels and lock the buttons. Much of this reads
 * Chosen, so ShowChoices must not run while _relatedDungeons is empty.
 */
using Kind = Outgame.UI.Data.DungeonBlock.Item.Type;

namespace Outgame.UI.Core;

/// <summary>The last step before a run: how much stamina boosts it, how many tickets skip it, or which level of the free dungeon it is.</summary>
sealed partial class ScreenDungeonFooterStart : PanelController<PScreenDungeonFooterStart>
{
    public const int MIN_BOOST_PRICE = 0, MAX_BOOST_PRICE = 5;
    public const string LevelKey = "ChallengeModeLevel";

    /// <summary>
    /// Limits only the text; the counts themselves may be higher.
    /// </summary>
    const int MostShown = 999;

    [Authored(Required = true)] Button OKButton = null!, BPPlus = null!, BPMinus = null!, SkipTicketPlus = null!, SkipTicketMinus = null!;
    [Authored(Required = true)] Button IncreaseDifficultyButton = null!, DecreaseDifficultyButton = null!, InfoButton = null!;
    [Authored(Required = true)] Label TextBPCost = null!, TextTicketsCost = null!, TextTicketsOwn = null!, ticketHint = null!;
    [Authored(Required = true)] Label TextUpName = null!, TextDrop = null!, TextDownName = null!, TextExp = null!;
    [Authored(Required = true)] Label TextDungeonStart = null!, TextDungeonLevel = null!, TextDungeonDescription = null!;
    [Authored(Required = true)] SceneObject SkipTicket = null!, ChallengeMode = null!, ClearMark = null!;

    /// <summary>Where there are neither tickets nor levels.</summary>
    [Authored(Required = true)] MissionLines missions = null!;

    /// <summary>The light around the start button.</summary>
    [Authored(Required = true)] Image spark = null!;
    [Authored] Colour usualStart = Colour.White, challengeStart = Colour.White;

    /// <summary>The free dungeon's levels; of any other dungeon, only itself.</summary>
    List<Dungeon.Item> _relatedDungeons = [];
    /// <summary>
    /// Tickets take precedence in the price: 3 tickets at 2 BP make BPUse 6, whatever the boost,
    /// and above MAX_BOOST_PRICE, which limits only the other two prices.
    /// </summary>
    int _relatedDungeonPointer, _boost, _ticketsUse;

    /// <summary>The price of the skips, else the dungeon's own, else the boost.</summary>
    public int BPUse => _ticketsUse > 0 ? _ticketsUse * SkipInfo!.BPCost : CanChangeBP ? _boost : Math.Clamp(Chosen.BPCost ?? 0, MIN_BOOST_PRICE, MAX_BOOST_PRICE);

    public int TicketsUse => _ticketsUse;

    /// <summary>
    /// Throws while the list is empty, as it is for an unknown dungeon.
    /// </summary>
    Dungeon.Item Chosen => _relatedDungeons[_relatedDungeonPointer];

    Kind? BlockKind => Chosen.Block?.Category;

    int BP => Properties.userInfo.BP ?? 0;

    DungeonSkip.Item? SkipInfo => Properties.DungeonSkip.GetItem(Chosen.ID);

    DungeonSkipTicket.Item? Ticket => Properties.DungeonSkipTicket.GetItem(DungeonSkipTicket.Type.Normal);

    int TicketsOwn => Ticket?.GetNumber() ?? 0;

    /// <summary>Only what costs nothing can be boosted.</summary>
    bool CanChangeBP => BlockKind != Kind.League && Chosen.BPCost <= MIN_BOOST_PRICE;

    /// <summary>
    /// Also guards the SkipInfo! uses: ShowChoices sets the tickets to 0 when this is false, so a
    /// count above zero means that there is a skip row. A ClearCount of null fails the test.
    /// </summary>
    bool CanChangeTickets => BlockKind == Kind.Daily && SkipInfo != null && Chosen is { ClearCount: > 0, MissionClearedID1: true, MissionClearedID2: true, MissionClearedID3: true };

    protected override void OnCreate()
    {
        OKButton.Clicked.Add(TryConfirm);
        BPPlus.Clicked.Add(() => Step(ref _boost, 1));
        BPMinus.Clicked.Add(() => Step(ref _boost, -1));
        SkipTicketPlus.Clicked.Add(() => Step(ref _ticketsUse, 1));
        SkipTicketMinus.Clicked.Add(() => Step(ref _ticketsUse, -1));
        IncreaseDifficultyButton.Clicked.Add(() => Step(ref _relatedDungeonPointer, 1));
        DecreaseDifficultyButton.Clicked.Add(() => Step(ref _relatedDungeonPointer, -1));
        InfoButton.Clicked.Add(() => ScreenCommonDungeonMissionsHelp.Open(Chosen));
    }

    /// <summary>
    /// While the footer is on show, new properties only redraw it and her choices stay; SetUp would
    /// put them back.
    /// </summary>
    protected override void OnPropertiesSet()
    {
        if (!IsBeingShown)
            SetUp();
        if (_relatedDungeons.Count > 0)
            ShowChoices();
    }

    /// <summary>
    /// Notes whether she is on the party screen's layout; the next SetUp reads it to decide between
    /// her last choices and the defaults.
    /// </summary>
    protected override void CheckProperties() => Properties.IsPacking = UI.CurrentLayoutID == LayoutEnumerations.FooterDungeonParty;

    void SetUp()
    {
        Dungeon.Item? dungeon = Properties.Dungeon.GetItem(Properties.DungeonID);
        _relatedDungeons = dungeon == null ? [] : dungeon.Block?.Category == Kind.Free ? dungeon.Levels : [dungeon];
        // The stored level may be another account's.
        int wanted = Properties.IsPacking ? _relatedDungeonPointer : Preferences.GetInt(LevelKey);
        // The highest level allowed is the first uncleared one. Of four levels with only the first
        // two cleared, the count is 2, so index 2 is the limit. SkipLast keeps it at the last
        // index, 3, when all are cleared, and a single or missing dungeon gives 0.
        _relatedDungeonPointer = Math.Clamp(wanted, 0, _relatedDungeons.SkipLast(1).TakeWhile(level => level.ClearCount > 0).Count());
        (_boost, _ticketsUse) = (Properties.IsPacking ? Properties.ChosenBp : Properties.SetChosenBp(), 0);
        // With no dungeon there is nothing to choose from, and the lock keeps TryConfirm from
        // reading Chosen.
        OKButton.UnlockButton(dungeon != null);
    }

    /// <summary>
    /// Adds without a check. Boost and tickets are clamped in ShowChoices right after; the level is
    /// not, and relies on ShowLevel locking its buttons at both ends.
    /// </summary>
    void Step(ref int value, int by)
    {
        value += by;
        ShowChoices();
    }

    void ShowChoices()
    {
        // The clamping comes first because all the drawing below, through BPUse too, reads these
        // fields.
        Properties.ChosenBp = _boost = Math.Clamp(_boost, MIN_BOOST_PRICE, MAX_BOOST_PRICE);
        Properties.ChosenTickets = _ticketsUse = CanChangeTickets ? Math.Clamp(_ticketsUse, 0, TicketsOwn) : 0;
        SkipTicket.Switch(BlockKind == Kind.Daily);
        ChallengeMode.Switch(BlockKind == Kind.Free);
        // Depends on the two switches just above, so it has to follow them.
        missions.Object.Switch(!SkipTicket.IsOn && !ChallengeMode.IsOn);
        missions.Show(Chosen);
        ShowBoost();
        ShowTickets();
        ShowLevel();
    }

    void ShowBoost()
    {
        // A dungeon whose BPCost is null isn't boostable either, since comparing null gives false;
        // its price is then 0.
        bool isFree = CanChangeBP && _ticketsUse == 0;
        Purses.Write(TextBPCost, $"{BPUse}", IsBeingShown);
        // Without the recovery question the boost stops at what she has: 3 BP allow 3. With it she
        // may go up to 5, and TryConfirm sends her to the recovery.
        BPPlus.UnlockButton(isFree && _boost < MAX_BOOST_PRICE && (Properties.GameSettings.BPConfirmation || _boost < BP));
        BPMinus.UnlockButton(isFree && _boost > MIN_BOOST_PRICE);

        (int group, int points) = _ticketsUse > 0 ? (SkipInfo!.BoostRateID, SkipInfo.BPCost) : ((int)(Chosen.BoostRateID ?? 0), BPUse);
        // The key is the rate group and the BP of a single run: 3 tickets at 2 BP look up 2, not
        // 6. A missing row is shown as ×0.0, except where the kind sets its own item rate.
        BoostRate.Item? rate = Properties.BoostRate.GetItem([(uint)group, (uint)points]);
        (TextUpName.Text, float times) = BlockKind switch
        {
            Kind.Gacha or Kind.Marathon => ("獲得ポイント", BoostRate.GetEventBoostRate(BPUse)),
            Kind.League => ("獲得スコア", 1),
            _ => ("獲得アイテム", rate?.ItemRate ?? 0),
        };
        TextDownName.Text = "取得経験値";
        // Hides the whole experience line, label and value holder alike, by its parent for events
        // and leagues.
        TextDownName.Object.Parent!.Switch(BlockKind is not (Kind.Gacha or Kind.Marathon or Kind.League));
        Purses.Write(TextDrop, $"×{times:F1}", IsBeingShown);
        Purses.Write(TextExp, $"×{rate?.CharacterExp ?? 0:F1}", IsBeingShown);
    }

    void ShowTickets()
    {
        // 999 is written as it is, 1000 as "999+".
        static string Capped(int count) => count > MostShown ? $"{MostShown}+" : $"{count}";
        TextTicketsOwn.Text = Capped(TicketsOwn);
        Purses.Write(TextTicketsCost, Capped(_ticketsUse), IsBeingShown);
        ticketHint.Text = CanChangeTickets ? $"1枚につきBPを{SkipInfo!.BPCost}使います" : "星を3つそろえると使えます";
        // The next ticket must be payable too: at 2 BP each, with 2 chosen, the third needs 6 BP.
        SkipTicketPlus.UnlockButton(CanChangeTickets && _ticketsUse < TicketsOwn && BP >= SkipInfo!.BPCost * (_ticketsUse + 1));
        SkipTicketMinus.UnlockButton(_ticketsUse > 0);
        TextDungeonStart.Text = _ticketsUse > 0 ? "チケットで\n探索開始" : "探索開始";
    }

    void ShowLevel()
    {
        int level = _relatedDungeonPointer;
        // The next level opens only when this one has been cleared, which keeps to the same limit
        // as SetUp.
        IncreaseDifficultyButton.UnlockButton(level < _relatedDungeons.Count - 1 && Chosen.ClearCount > 0);
        DecreaseDifficultyButton.UnlockButton(level > 0);
        InfoButton.UnlockButton(level > 0);
        Purses.Write(TextDungeonLevel, $"{level}", IsBeingShown);
        TextDungeonDescription.Text = Chosen.Description;
        ClearMark.Switch(Chosen.ClearCount > 0);
        spark.Tint = level > 0 ? challengeStart : usualStart;
        // The header reads its dungeon from this record, so the id is written before the update is
        // asked for.
        UI.Record<PScreenDungeonPrepareHeader>().DungeonID = Chosen.ID;
        UI.UpdateScreen(ScreenEnumerations.ScreenDungeonPrepareHeader);
    }
}
