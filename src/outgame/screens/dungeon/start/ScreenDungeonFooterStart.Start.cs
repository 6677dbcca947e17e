/*
 * Carries a press of the start button on to a played run or to a skip paid in tickets. TryConfirm
 * checks stamina and luggage, writes dungeon and price into the preparation's record, and takes
 * the first branch that fits: a notice, the skip question, the stones question or the curtain.
 * CloseCurtain opens the loading screen, whose OnStarted calls StartDungeon to create the player,
 * start the game and count the start. SkipDungeon instead sends a request and shows the loot from
 * the reply. The choices it reads are the footer's own fields, which the plus and minus buttons
 * change.
 */
using Outgame.UI.Screens;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;
using Kind = Outgame.UI.Data.DungeonBlock.Item.Type;
using Popup = Outgame.UI.Data.PopupInfo.Popup;
using SkipCall = TekaFirebaseApi.DungeonSkip;

namespace Outgame.UI.Core;

// The start button: what is checked, and the two ways on.
sealed partial class ScreenDungeonFooterStart
{
    [Authored(Required = true), Opens(ScreenEnumerations.ScreenLoading)] ScreenChange OnOk = null!;

    static PScreenDungeonPrepare Prepare => UI.Record<PScreenDungeonPrepare>();

    /// <summary>
    /// Null unless the tutorial's active step belongs to this screen.
    /// </summary>
    TutorialMarker? tutorialMarker => TutorialManager.Instance.CurrentActive is { } step && step.ScreenID == ID ? step : null;

    /// <summary>
    /// A missing row counts differently by kind: an event that isn't in the table is taken as still
    /// on, a league season that isn't found as ended. Other kinds have no end.
    /// </summary>
    bool HasEventEnded => BlockKind switch
    {
        Kind.Gacha or Kind.Marathon => NetworkDataStorage.Table<Event>().GetItem(Chosen.GetParentID())?.IsValidTime == false,
        Kind.League => NetworkDataStorage.Table<EventLeagueSeason>().Rows
            .FirstOrDefault(row => row.DungeonBlockID == Chosen.GetParentID() && row.Season == Properties.LeagueItem?.Season)?.HasClosed != false,
        _ => false,
    };

    public void TryConfirm()
    {
        // NotEnoughBP may lower the boost, so BPUse is copied to the record only after it. The
        // luggage is checked only without tickets, since a skip doesn't take it along.
        if (DungeonSession.Instance.Status != DungeonSession.DungeonStatus.NotPlaying || NotEnoughBP() || (_ticketsUse == 0 && NotEnoughResources()))
            return;
        (Prepare.DungeonID, Prepare.BP) = (Chosen.ID, BPUse);
        // The order matters: an ended event or a closed dungeon must stop a skip as well as a run,
        // so both are asked before the tickets.
        if (HasEventEnded)
            CommonDialogController.Show(Popup.InvalidEvent);
        else if (Chosen.IsClosedToday)
            Popups.Notice("お知らせ", "この稽古場は、開放時間が終わりました。");
        else if (_ticketsUse > 0)
            AskToSkip();
        else if (Prepare.Cost.Stones is > 0 and int stones)
            UI.Show(new PScreenDungeonResourceConfirm { Stones = stones, StartGame = CloseCurtain });
        else
            CloseCurtain();
    }

    /// <summary>A price that she lacks leads to the recovery; a boost shrinks to what she has, unless she wants to be asked.</summary>
    bool NotEnoughBP()
    {
        if (BP >= BPUse)
            return false;
        if (CanChangeBP && _ticketsUse == 0 && !Properties.GameSettings.BPConfirmation)
        {
            // Step adds, so the difference is passed: a boost of 5 with 3 BP adds -2 and gives 3.
            // It also redraws the footer, and the start then goes on with the smaller boost.
            Step(ref _boost, BP - _boost);
            return false;
        }
        // Reached for a skip, for a fixed price, or when she wants to be asked. The start is given
        // up here and needs another press.
        UI.Show(new PScreenHomeBP { BPUse = BPUse });
        return true;
    }

    static bool NotEnoughResources()
    {
        // The missing amounts come back by name, and each becomes one line of the notice.
        if (ItemValidation.HaveEnoughResources(Prepare.Cost, out Dictionary<string, int> missing))
            return false;
        Popups.Notice(PopupInfo.Instance.Get(Popup.ResourcesNotEnough)?.HeaderText, string.Concat(missing.Select(lack => $"{lack.Key}が{lack.Value}個足りない \n")));
        return true;
    }

    void CloseCurtain()
    {
        Preferences.Set(LevelKey, _relatedDungeonPointer);
        // The loading record has to be stored before the screen changes, because it carries the
        // callback that starts the run.
        UIDataStorage.Instance.Set(new PScreenLoading(Tips.ShowPlace.Battle) { OnStarted = StartDungeon });
        OnOk.ChangeScreen();
        // The tutorial's step counts only for a start that nothing has stopped.
        if (tutorialMarker is { } step)
        {
            step.manualTransitionCall = false;
            step.ClickEvent();
        }
    }

    /// <summary>
    /// Runs from the loading screen's OnStarted, so it reads the preparation's record only then.
    /// The player must be created before the game is started.
    /// </summary>
    void StartDungeon()
    {
        PScreenDungeonPrepare run = Prepare;
        // Ids and InStones walk the same deck in the same order, so the flag at a position belongs
        // to the id at that position.
        static List<int> Ids(List<Brought> deck) => [.. deck.Select(item => item.ID)];
        static List<bool> InStones(List<Brought> deck) => [.. deck.Select(item => item.InStones)];
        UI.Record<PScreenMainMenuCharacter>().InitializeCharacter = true;
        run.SaveItemsLayout();
        DungeonSession.Instance.CreatePlayer(Properties.userInfo.UserName, run.DungeonID, run.DungeonCharacter, run.BP, "Add",
            Ids(run.CardDeck), [], Ids(run.EquipmentDeck), Ids(run.PotionDeck), [], InStones(run.CardDeck), InStones(run.PotionDeck));
        DungeonSession.Instance.StartGame();
        // Counted under the campaign of the first level, whichever level was chosen.
        StartAnalytics.Track(_relatedDungeons[0].CampaignID, run.BP);
    }

    /// <summary>
    /// Shows BP and tickets before and after. With 10 tickets, 3 of them used at 2 BP each, and 8
    /// BP, it reads 8 to 2 and 10 to 7. Nothing is spent until she agrees.
    /// </summary>
    void AskToSkip()
    {
        PopupInfo.PopupData texts = PopupInfo.Instance.Get(Popup.SkipDuneonConfirm)!;
        var question = new PScreenCommonPopupSelect
        {
            HeaderText = texts.HeaderText,
            BodyText = texts.BodyText,
            YesButtonText = "決定",
            NoButtonText = "キャンセル",
            YesButtonCallback = SkipDungeon,
        };
        question.AddItem(BP, BP - BPUse, new DummyItem { Name = "BP", Icon = ABResourceLoadFactory.Load<Sprite>("icons/candle") });
        question.AddItem(TicketsOwn, TicketsOwn - _ticketsUse, Ticket!);
        UI.Show(question);
    }

    void SkipDungeon()
    {
        Character.Item heroine = Prepare.Heroine;
        UserInfo user = Properties.userInfo;
        // The old values must be taken before the call. OldBP already has the price off, so that
        // the rank screen shows only what the new rank gave back.
        var show = new PScreenDungeonSkip { DungeonID = Chosen.ID, Character = heroine.DataType, OldRank = user.UserLevel ?? 0, OldBP = BP - BPUse, OldLevel = heroine.Level };
        var request = new SkipCall.Request { dungeon_id = Chosen.ID, character_id = heroine.GetID(), skip_ticket_id = Ticket!.GetID(), skip_count = _ticketsUse, use_bp = SkipInfo!.BPCost };
        ServerCall.Send<SkipCall.Response>(ApiName.DungeonSkip, request, reply =>
        {
            // A reply without loot ends here, with nothing applied and no dialog opened.
            if (reply.skip_report?.items_per_count is not { } loot)
                return;
            // Must come before the new values are read: user and heroine were fetched before the
            // call, and the second reading relies on this having brought them up to date.
            NetworkDataStorage.Instance.Apply(reply.user_info, Category.UserInfo, Category.DungeonSkipTicket, Category.Dungeon, Category.Mission,
                Category.Character, Category.Card, Category.Material, Category.Currency);
            (show.NewRank, show.NewBP, show.NewLevel) = (user.UserLevel ?? 0, BP, heroine.Level);
            // The dialog fills its rows from LootInfo, so the loot has to be in place before it is
            // shown.
            show.GenerateLootMap(loot);
            UI.Show(show);
        });
    }
}

/// <summary>How the start of a run is counted.</summary>
static class StartAnalytics
{
    public const string FirstDungeon = "c1-e1-1";

    const string FirstStartKey = "FirstDungeonStart";

    static readonly (string Prefix, string Category)[] rehearsals =
        [("Ore", "ore_dungeon"), ("Ink", "ink_dungeon"), ("Giff", "giff_dungeon"), ("Herb", "herb_dungeon"), ("Rp", "rp3_dungeon"), ("Exp", "exp3_dungeon")];

    /// <summary>
    /// The first matching prefix wins, with case counting. Without a match the default pair has a
    /// null category, which becomes "dungeon": "Ink_2" gives "ink_dungeon", "c1-e1-1" gives
    /// "dungeon".
    /// </summary>
    public static string CategoryOf(string campaign) => rehearsals.FirstOrDefault(kind => campaign.StartsWith(kind.Prefix, StringComparison.Ordinal)).Category ?? "dungeon";

    /// <summary>
    /// The first arm that fits decides. "G_7" with a boost is counted as "BPplay_G_7" and without
    /// one as "play_G_7", while a league's name ignores the boost.
    /// </summary>
    public static void Track(string campaign, int boost)
    {
        string play = boost != 0 ? $"BPplay_{campaign}" : $"play_{campaign}";
        (string category, string name) = campaign switch
        {
            FirstDungeon when Preferences.GetInt(FirstStartKey) == 0 => ("tutorial", $"tutorial_{campaign}_start"),
            "freeflagment_A" => ("free_dungeon", "free_dungeon_start"),
            ['G', '_', ..] => ("event_gacha", play),
            ['M', '_', ..] => ("event_marathon", play),
            ['L', '_', ..] => ("event_league", $"play_{campaign}"),
            _ => (CategoryOf(campaign), $"{campaign}_start"),
        };
        // Set only after the switch has read it; earlier, the first start would miss its tutorial
        // event. Later starts of this dungeon are counted as "c1-e1-1_start".
        if (campaign == FirstDungeon)
            Preferences.Set(FirstStartKey, 1);
        AnalyticsManager.TrackEvent(category, name);
    }
}
