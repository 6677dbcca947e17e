namespace Server;

/// <param name="Type">"welcome" runs once, "comeback" after each long absence, "vip" while she holds its pass; any other begins again after its last day.</param>
/// <param name="Period">For a comeback, the days of absence that start it.</param>
sealed record LoginBonusRow(int ID, string? Type, int Priority, int Period) : TimedRow;

sealed record LoginBonusPrizeRow(int LoginBonusID, int Date, int ItemID, int Num);

static class Logins
{
    const int stonesForTheTrouble = 100;

    [Function(ApiName.Login)]
    static Login.Response LogIn(Call call)
    {
        Stamp(call);
        call.Player.TermsAccepted = Registration.TermsInForce(call);
        TellOfDamage(call);
        Strengthening.SettleDrafts(call);
        return new() { user = call.Player.Whole(), login_bonus = call.Today > call.Player.LastLoginDay ? BeginDay(call) : [] };
    }

    /// <summary>By the machine's clock, even one that was set back: the home sends her to the title until this time lies in its own today.</summary>
    public static void Stamp(Call call) => call.Info.login_status!.last_login = call.Options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    static OrderedDictionary<int, int> BeginDay(Call call)
    {
        User.LoginStatus status = call.Info.login_status!;
        long daysAway = call.Player.LastLoginDay == 0 ? 0 : call.Today - call.Player.LastLoginDay - 1;
        call.Player.LastLoginDay = call.Today;
        status.continual_login = daysAway == 0 ? status.continual_login + 1 : 1;
        call.Report(MissionType.LoginDays);
        call.Report(MissionType.LoginStreak, status.continual_login);

        // The client shows the last one first.
        OrderedDictionary<int, int> granted = [];
        foreach (LoginBonusRow bonus in call.Tables.All<LoginBonusRow>().Where(bonus => bonus.IsOpen(call.Now)).OrderBy(bonus => bonus.Priority))
        {
            if (TurnPage(call, bonus, daysAway) is { } day)
                granted[bonus.ID] = day;
        }
        return granted;
    }

    /// <returns>The day of this bonus whose prize was sent, if one was.</returns>
    static int? TurnPage(Call call, LoginBonusRow bonus, long daysAway)
    {
        ILookup<int, Lot> prizes = call.Tables.All<LoginBonusPrizeRow>().Where(prize => prize.LoginBonusID == bonus.ID)
            .ToLookup(prize => prize.Date, prize => new Lot(prize.ItemID, prize.Num));
        OrderedDictionary<int, User.LoginBonus> cards = call.Info.login_status!.login_bonus_list!;
        User.LoginBonus? card = cards.GetValueOrDefault(bonus.ID);
        bool isFull = card != null && !prizes.Contains(card.total_login + 1);
        bool beginsAnew = bonus.Type switch
        {
            "welcome" => card == null,
            "comeback" => daysAway >= Math.Max(1, bonus.Period),
            "vip" => false,
            _ => card == null || (bonus.CloseAt == 0 ? isFull : card.close != bonus.CloseAt),
        };
        if (beginsAnew)
            card = cards[bonus.ID] = new User.LoginBonus { close = bonus.CloseAt };
        if (card == null || !prizes.Contains(card.total_login + 1) || card.close != 0 && call.Now >= card.close)
            return null;

        int day = ++card.total_login;
        card.last_login = call.Now;
        (card.history ??= [])[day] = true;
        call.SendPresent(PresentKind.LoginBonus, prizes[day]).message = $"{bonus.ID}|{day}";
        return day;
    }

    /// <summary>She learns from her present box that the store was damaged.</summary>
    static void TellOfDamage(Call call)
    {
        if (call.StoreMendedAt <= call.Player.ToldOfDamageAt)
            return;
        call.Player.ToldOfDamageAt = call.StoreMendedAt;
        string what = call.Info.install_date < call.StoreMendedAt ? "前日の控えから再開しました" : "はじめからの再開になりました";
        call.SendPresent(PresentKind.Other, [new Lot(PackedId.FreeStones, stonesForTheTrouble)], $"記録が傷んでいたため、{what}。お詫びの品です。");
    }
}

partial class Player
{
    /// <summary>The last game day that was counted; 0 before her first login.</summary>
    public long LastLoginDay { get; set; }

    public long ToldOfDamageAt { get; set; }
}
