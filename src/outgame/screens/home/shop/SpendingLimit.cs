namespace Outgame.UI.Screens;

/// <summary>How much money a minor may spend in a month. The date of birth never leaves the device.</summary>
static class SpendingLimit
{
    const string BirthYearKey = "Age_Year", BirthMonthKey = "Age_Month", KnownKey = "AgeConfirm";
    const string YearKey = "CurrentYear", MonthKey = "CurrentMonth", TotalKey = "TotalMonthPrice";

    public static bool IsAgeKnown => Preferences.GetInt(KnownKey) != 0;

    public static void SetBirth(int year, int month)
    {
        Preferences.Set(BirthYearKey, year);
        Preferences.Set(BirthMonthKey, month);
        Preferences.Set(KnownKey, 1);
        Preferences.Save();
    }

    public static int GetAge() => GameTime.Now.Year - Preferences.GetInt(BirthYearKey) - (GameTime.Now.Month < Preferences.GetInt(BirthMonthKey) ? 1 : 0);

    /// <summary>Whether buying at this price keeps the month within the limit. A new month starts from nothing.</summary>
    public static bool IsCheckPurchaseLimit(int price)
    {
        (int Year, int Month) counted = (Preferences.GetInt(YearKey), Preferences.GetInt(MonthKey)), now = (GameTime.Now.Year, GameTime.Now.Month);
        if (counted != now && counted != default)
            Preferences.Set(TotalKey, 0);
        Preferences.Set(YearKey, now.Year);
        Preferences.Set(MonthKey, now.Month);
        return (long)Preferences.GetInt(TotalKey) + price <= GetAge() switch { <= 15 => 5000, <= 19 => 20000, _ => long.MaxValue };
    }

    public static void Spend(int price)
    {
        Preferences.Set(TotalKey, Preferences.GetInt(TotalKey) + price);
        Preferences.Save();
    }
}
