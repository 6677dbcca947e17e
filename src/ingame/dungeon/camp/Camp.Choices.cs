/*
 * Carries out what the player picks at a camp. Resting, powering up and searching for a relic each
 * have an Attempt method that opens a window to confirm, and a Start method that runs on accept,
 * spends the camp and plays the effect in a coroutine. The card options skip that window and start
 * a Deck coroutine directly. The steps share currentWindow, which Ask sets and CloseCurrentWindow
 * clears, so whatever needs the window must run before it is closed.
 */
namespace Teka.Encounters;

partial class Camp
{
    const string HealVFX = "VFX_CampHeal";

    /// <summary>
    /// The confirming window, not the result that follows it. Null before the first question and
    /// after closing, hence the null checks throughout.
    /// </summary>
    static IBaseWindow? currentWindow;

    /// <summary>
    /// A load that gives null is not kept, so the next read tries again.
    /// </summary>
    public static Sprite? RestIcon => field ??= LoadIcon("Teka_icon_Rest");
    public static Sprite? PowerUpIcon => field ??= LoadIcon("Teka_icon_PowerUp");
    public static Sprite? TreasureIcon => field ??= LoadIcon("treasurebox_close_camp");
    public static Sprite? OpenTreasureIcon => field ??= LoadIcon("treasurebox_open_camp");

    /// <summary>None of them is owned twice.</summary>
    static List<RelicModel> FindableRelics => Pickup.GetObtainableList<RelicModel>(null);

    public static void AttemptRest()
    {
        if (!CanCamp())
            return;
        // Both texts of the result are fixed now, before the healing, so the second is a forecast.
        VitalStat? hp = Player.Hero?.GetHP();
        Ask("休憩", RestIcon, "休憩します。", StartRest,
            NewResult("休息完了", "HPを回復しました。", "HP", $"{hp}", hp?.HealForecastToString(HealValue), camp => new CampHealEvent(camp)));
    }

    public static void StartRest()
    {
        if (!TrySpend())
            return;
        // Added only once the camp is spent, so cancelling leaves the options usable.
        currentWindow?.AddOnCloseListener(() => GetCurrent()?.AttachedView?.DisableAllOptions());
        // HealValue is read when the effect runs, and may be negative: with 50 maximum life, 30
        // percent and a flat -20 it is 15 - 20 = -5, which becomes 0 here.
        GameTick.RunCoroutine(Restore(hero => hero.TryHeal(Math.Max(0, HealValue), currentWindow?.GetPopupCenter())));
    }

    public static void AttemptPowerUp()
    {
        if (!CanCamp())
            return;
        int? strength = Player.Hero?.GetStat(EStat.Strength)?.Value;
        // The sum is taken before the ??, so strength 3 shows 3 and 4, while a missing hero shows
        // 0 and 0.
        Ask("攻撃+1", PowerUpIcon, "攻撃力が1上がります。", StartPowerUp,
            NewResult("完了", "攻撃力が1上がりました。", "攻撃力", $"{strength ?? 0}", $"{strength + 1 ?? 0}", camp => new CampPowerUpEvent(camp)));
    }

    public static void StartPowerUp()
    {
        if (TrySpend())
            GameTick.RunCoroutine(Restore(hero => hero.ModifyStat(new Modifier(EStat.Strength, 1, EModifierType.Addition), BaseDuration.EndOfDungeon, currentWindow?.GetPopupCenter())));
    }

    public static void AttemptRelicSearch()
    {
        // No result window, because FindRelic shows the relic, raises the event and leaves by
        // itself.
        if (CanCamp())
            Ask("宝箱", TreasureIcon, "タリスマンを1つ入手します。", StartRelicSearch, null);
    }

    public static void StartRelicSearch()
    {
        if (!TrySpend())
            return;
        ((currentWindow as TaskWindow)?.GetRawView() as TaskWindowView)?.SetTaskSprite(OpenTreasureIcon);
        GameTick.RunCoroutine(FindRelic());
    }

    public static void AttemptCardUpgrade()
    {
        if (!CanCamp() || GetCurrent() is not { } camp)
            return;
        GameTick.RunCoroutine(Deck.UpgradeCards(camp));
        // Only stored, not raised, as the choosing has just begun. ForgetRun drops it.
        editEvent = new CampUpgradeCardEvent(camp);
        GameEvents.RaiseEvent(new ShowUpgradeCardEvent());
    }

    public static void RemoveCards()
    {
        if (!CanCamp() || GetCurrent() is not { } camp)
            return;
        GameTick.RunCoroutine(Deck.RemoveCards(camp));
        editEvent = new CampRemoveCardEvent(camp);
    }

    public static IEnumerator<Wait> CloseCurrentWindow()
    {
        if (currentWindow is not { } window)
            yield break;
        // The field is cleared after the wait, so code that runs during the closing still finds
        // the window.
        yield return Wait.For(window.WaitForClose());
        currentWindow = null;
    }

    static Sprite? LoadIcon(string name) => ABResourceLoadFactory.Load<Sprite>("art", name);

    /// <summary>The player may still think better of it.</summary>
    static void Ask(string title, Sprite? icon, string description, Action onAccept, IBaseWindow? result)
    {
        // Accepting leaves the window open, since the effects play on it and take their position
        // from it; the coroutine closes it afterwards.
        var window = new TaskWindow(new TaskWindowModel(title, icon, description, WindowButton.CancelButton((Action?)null), WindowButton.AcceptButton(onAccept, isCloseWindow: false)));
        window.SetNextWindow(result);
        currentWindow = window;
        Window.Show(window);
    }

    static ValueCompareWindow NewResult(string title, string description, string valueName, string before, string? after, Func<Camp?, CampEvent> newEvent)
    {
        // The event comes from a function so that it is made at closing time, with the camp that
        // is current then, or null.
        var result = new ValueCompareWindow(new ValueCompareWindowModel(title, description, valueName, before, after, null, acceptButton: new("OK", Leave)));
        result.AddOnCloseListener(() =>
        {
            GameEvents.RaiseEvent(newEvent(GetCurrent()));
            Leave();
        });
        return result;
    }

    /// <summary>A second press finds the camp spent.</summary>
    static bool TrySpend()
    {
        if (IsSpent())
            return false;
        // No yield lies between the check and the spending, so no other coroutine can slip in.
        currentWindow?.Lock();
        SpendCurrent();
        return true;
    }

    static IEnumerator<Wait> Restore(Func<PlayerCharacter, IEnumerator<Wait>> effect)
    {
        if (currentWindow != null)
            yield return Wait.For(currentWindow.PlayVFX(HealVFX));
        // Without a hero the effect is skipped, but the window still closes.
        if (Player.Hero is { } hero)
            yield return Wait.For(effect(hero));
        yield return GameTick.wait300ms;
        while (ActionChain.IsBusy())
            yield return default;
        yield return Wait.For(CloseCurrentWindow());
    }

    static IEnumerator<Wait> FindRelic()
    {
        // The camp is already spent here; with nothing left to find, the visit ends without a
        // relic or an event.
        if (FindableRelics.GetRandom() is not { } relic)
        {
            yield return Wait.For(CloseCurrentWindow());
            Leave();
            yield break;
        }
        yield return GameTick.wait300ms;
        // Fetched once and kept, as the queue is asked with the same popup and centre.
        SceneObject? center = currentWindow?.GetPopupCenter();
        Popup popup = Popup.ItemPopup(relic.Artwork, center);
        while (Popup.IsInQueue(popup, center))
            yield return default;
        yield return GameTick.wait1s700ms;
        yield return Wait.For(CloseCurrentWindow());
        BaseAction.Post(new Obtain<Relic>(relic.ID, false, 1));
        GameEvents.RaiseEvent(new CampFindRelic(GetCurrent()));
        // Yields at least one frame before asking, so the action just posted can start; a plain
        // while could see an idle chain and leave too early.
        do
            yield return default;
        while (ActionChain.IsBusy());
        Leave();
    }
}
