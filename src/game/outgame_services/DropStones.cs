namespace Teka;

/// <summary>The player's stones, and what was paid with them in the open run. Until there is a server, the preferences are its books.</summary>
static class DropStones
{
    const string ownedKey = "DropStones", revivalsKey = "RunRevivals";

    public static int Owned
    {
        get => Preferences.GetInt(ownedKey);
        set => Book(ownedKey, Math.Max(0, value));
    }

    /// <summary>Revivals that were paid for in the open run.</summary>
    public static int PaidRevivals => Preferences.GetInt(revivalsKey);

    public static void BeginRun() => Book(revivalsKey, 0);

    /// <summary>Answers on a later frame, as a server would.</summary>
    public static IEnumerator<Wait> PayRevival(int price, Action<bool> onAnswer)
    {
        yield return default;
        bool isPaid = Owned >= price;
        if (isPaid)
        {
            Preferences.Set(revivalsKey, PaidRevivals + 1);
            Owned -= price;
        }
        onAnswer(isPaid);
    }

    static void Book(string key, int number)
    {
        Preferences.Set(key, number);
        Preferences.Save();
    }
}
