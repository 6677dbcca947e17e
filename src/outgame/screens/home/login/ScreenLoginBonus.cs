/*
 * Shows one login prize per page, and lets the player leave it only when its stamp has been seen.
 * OnPropertiesSet takes the next prize, lays its board and starts Sequence, which waits for the
 * dialog to be fully in, stamps, and then allows leaving. A press only sets EndPage; Update acts
 * on it, turning to the next page while prizes remain and closing otherwise. State goes from Enter
 * to Loop to Exit, and to Reset once hidden.
 */
using static Outgame.UI.Screens.PScreenLoginBonus;

namespace Outgame.UI.Screens;

/// <summary>Stamps today on each board that the login has turned, one page after the other. The prizes are in the present box already.</summary>
sealed class ScreenLoginBonus : DialogController<PScreenLoginBonus>, IUpdate
{
    /// <summary>The home keeps input blocked under this key until the board is up.</summary>
    public const string BlockKey = "LoginBonus";

    /// <summary>What the analytics call a heroine, by her type.</summary>
    static readonly int[] heroineCodes = [0, 1, 4, 3, 5, 2];

    [Authored(Required = true)] WidgetItemBoxLoginPrize widgetNormalLoginBonus = null!, widgetSpecialLoginBonus = null!;
    [Authored(Required = true)] Label title = null!;
    [Authored(Required = true), Format(2)] Label today = null!;
    [Authored(Required = true)] Button screenButton = null!;
    [Authored(Required = true)] SceneObject hint = null!;
    [Authored(Required = true)] Dictionary<Character.Type, Puppet> cast = [];

    /// <summary>
    /// The stamping of the current page. ClearBoards stops it.
    /// </summary>
    Routine? sequence;

    /// <summary>Today's stamp has been seen, so presses count.</summary>
    public static bool TakesPresses => UI.Record<PScreenLoginBonus>() is { State: Status.Loop, IsCloseScreen: true };

    /// <summary>
    /// A press that comes too early adds nothing, and one that has counted is not taken back by a
    /// later one.
    /// </summary>
    public static void LeavePage() => UI.Record<PScreenLoginBonus>().EndPage |= TakesPresses;

    public override void OnDismiss() => LeavePage();

    void IUpdate.Update()
    {
        // EndPage stays set while the page moves out, so without the other two tests the same
        // press would be acted on again.
        if (!Properties.EndPage || IsClosing || IsTransitioning)
            return;
        if (!Properties.LoginBonusPrize.NeedProcessing())
        {
            Close();
            return;
        }
        AnimateOut(() =>
        {
            // EndPage must be lowered before the next page comes in, or that page would be left
            // without a press.
            CheckProperties();
            UI.UpdateScreen(ID);
            // Passing OnShowAnimationEnd sets Loop again, for which the new page's Sequence is
            // waiting.
            AnimateIn(OnShowAnimationEnd);
        });
    }

    protected override void OnCreate() => screenButton.Clicked.Add(LeavePage);

    protected override void OnPropertiesSet()
    {
        AllowLeaving(false);
        ClearBoards();
        UI.ForceClose(ScreenEnumerations.ScreenNetworkLoading);
        // Input is given back before the prize is looked up, so that it is free even when there is
        // none to show.
        InputManager.Instance.RemoveBlockingEvents(BlockKey);
        Properties.State = Status.Enter;
        if (Properties.LoginBonusPrize.FetchFromProcessList() is not { } prize || Properties.LoginBonus.GetItem(prize.LoginBonusID) is not { } bonus)
        {
            // Without a prize or its bonus no Sequence will run to allow this, and the player
            // could not leave the empty page.
            AllowLeaving(true);
            return;
        }
        bool isNormal = bonus.DataType is LoginBonus.BonusType.Normal or LoginBonus.BonusType.VIP;
        WidgetItemBoxLoginPrize board = isNormal ? widgetNormalLoginBonus : widgetSpecialLoginBonus;
        title.Text = bonus.Name;
        today.Fill(NetworkDataStorage.Instance.GetByID(prize.ItemID)?.GetName() ?? "贈りもの", prize.Num);
        foreach (var (type, puppet) in cast)
            puppet.Object.Switch(type == Properties.Character.Chosen);
        board.Object.Switch(true);
        board.Lay(Properties.LoginBonusPrize.GetAll(bonus.ID));
        // Needs the cells that Lay has just added.
        StampPastDays(board, bonus, prize.Date);
        if (isNormal)
            Track(prize.Date);
        sequence = StartRoutine(Sequence(board, prize.Date));
    }

    protected override void OnShowAnimationEnd() => Properties.State = Status.Loop;

    protected override void CheckProperties() => (Properties.EndPage, Properties.State) = (false, Status.Exit);

    protected override void OnHideAnimationEnd()
    {
        ClearBoards();
        // Read before it is cleared: it tells a page whose stamp was seen from one that was closed
        // early, after which neither another page nor the callback follows.
        bool wasLeft = Properties.IsCloseScreen;
        (Properties.State, Properties.IsCloseScreen) = (Status.Reset, false);
        // An error that sends her to the title closes the dialog too: nothing is to follow her there.
        if (!wasLeft || UI.CurrentLayoutID == UI.FallbackLayout)
            return;
        if (Properties.LoginBonusPrize.NeedProcessing())
            UI.Show(ID);
        else
            Properties.EndLoginBonusCallback?.Invoke();
    }

    IEnumerator<Wait> Sequence(WidgetItemBoxLoginPrize board, int day)
    {
        yield return Wait.For(Wait.Until(() => Properties.State == Status.Loop));
        yield return Wait.For(board.Sequence(day));
        AllowLeaving(true);
    }

    /// <summary>
    /// Hint, button and IsCloseScreen change together; the last is what TakesPresses reads.
    /// </summary>
    void AllowLeaving(bool isAllowed) => hint.Switch(screenButton.Interactable = Properties.IsCloseScreen = isAllowed);

    void ClearBoards()
    {
        // Stopped first, or the old page's routine could go on to stamp removed cells and allow
        // leaving the new page too soon.
        sequence?.Stop();
        foreach (WidgetItemBoxLoginPrize board in (WidgetItemBoxLoginPrize[])[widgetNormalLoginBonus, widgetSpecialLoginBonus])
        {
            board.RemoveAll();
            board.Object.Switch(false);
        }
    }

    /// <summary>The days of a pass go by whether she comes or not: those that she missed get no stamp.</summary>
    void StampPastDays(WidgetItemBoxLoginPrize board, LoginBonus.Item bonus, int date)
    {
        bool isPass = bonus.DataType == LoginBonus.BonusType.VIP;
        var card = Properties.LoginBonus.loginBonusHistory?.login_bonus_list?.GetValueOrDefault(bonus.ID);
        // With no history for the pass nothing is known of its past days, so they are not even
        // greyed.
        if (isPass && card == null)
            return;
        // With today the 5th, days 1 to 4 are greyed. A normal bonus stamps all four; a pass whose
        // history lacks day 2 leaves that one without a stamp.
        for (int day = 1; day < date; day++)
            board.SetReceived(day, !isPass || card!.history?.ContainsKey(day) == true);
    }

    /// <summary>
    /// The amounts sent are what the purse holds now, with 0 for a currency that has no row. A
    /// heroine's type picks her code by position, so type 2 sends 4, and a type outside the table
    /// sends 0.
    /// </summary>
    void Track(int date)
    {
        Currency purse = NetworkDataStorage.Table<Currency>();
        AnalyticsManager.TrackSpend("giff", "giff_login", purse.GetItem(Currency.Type.Giff)?.Number ?? 0);
        AnalyticsManager.TrackSpend("giff", "stone_login_free", purse.GetItem(Currency.Type.StonesFree)?.Number ?? 0);
        AnalyticsManager.TrackSpend("giff", "stone_login_pay", purse.GetItem(Currency.Type.StonesPaid)?.Number ?? 0);
        AnalyticsManager.TrackEvent("login", $"login_day{date}");
        AnalyticsManager.TrackEvent("playerlevel", $"playerlevel_{NetworkDataStorage.Table<UserInfo>().UserLevel}");
        if (Properties.Character.GetChosenCharacter() is { } heroine)
            AnalyticsManager.TrackEvent("playercharacter", $"{heroineCodes.ElementAtOrDefault((int)heroine.DataType)}");
    }
}
