namespace Server;

/// <summary>All that a function works with. It changes the player's record in place; the desk stores it, or forgets it after a refusal.</summary>
sealed class Call(Desk desk, string uid, long now, Transaction store)
{
    public string Uid => uid;

    /// <summary>Unix milliseconds, by the <see cref="ForwardClock"/>.</summary>
    public long Now => now;

    /// <summary>The number of the game day.</summary>
    public long Today => Days.Of(now);

    public Random Random => desk.Random;

    public BackendOptions Options => desk.Options;

    /// <summary>The master data, with the dates that the calendar gives them today.</summary>
    public Tables Tables { get; } = desk.MasterData.On(Days.Of(now));

    /// <summary>For what is not in one player's record, such as scores.</summary>
    public Transaction Store => store;

    public Door Door => desk.Door;

    /// <inheritdoc cref="Store.MendedAt"/>
    public long StoreMendedAt => desk.Store.MendedAt;

    /// <inheritdoc cref="Store.CacheKey"/>
    public string CacheKey => desk.Store.CacheKey;

    /// <summary>Null for a guest.</summary>
    public Player? Registered { get; set; }

    public Player Player => Registered ?? throw new Refusal(ApiErrorCode.UserUnregistered, "there is no player yet");

    /// <summary>Her record. None of its lists is null.</summary>
    public User.Info Info => Player.Info;

    public Purse Purse => field ??= new Purse(this);

    /// <summary>
    /// Put it into the reply. It is empty now; when the call is over it holds her profile, stamina and open run, every list that has changed, and the presents
    /// that have arrived. A list that the function puts here itself is left as it is.
    /// </summary>
    public User.Info Changes => changes ??= new User.Info();

    User.Info? changes;

    public bool AnswersWithChanges => changes != null;
}
