namespace Server;

/// <summary>The open server, and all that is done around a function.</summary>
sealed class Desk : IDisposable
{
    /// <summary>One player's calls take turns; those of different players meet only at the store.</summary>
    readonly Lock[] turns = [.. Enumerable.Range(0, 1024).Select(_ => new Lock())];

    public Desk(BackendOptions options)
    {
        Options = options;
        Random = new GuardedRandom(options.Random);
        MasterData = new MasterData(Path.Combine(options.ContentFolder, "hometables"));
        Store = Store.Open(options);
        Clock = new ForwardClock(options.Clock, Store.LatestTime);
        Door = new Door(this);
    }

    public BackendOptions Options { get; }
    public Random Random { get; }
    public MasterData MasterData { get; }
    public Store Store { get; }
    public ForwardClock Clock { get; }
    public Door Door { get; }

    public object? Answer(ApiName name, Letter letter)
    {
        if (name == ApiName.GetCustomToken)
            return Door.GetCustomToken(letter);
        if (name.IsForDevelopment() && !Options.IsDevelopment)
            throw Refusal.NotFound();
        string uid = Door.Admit(letter, mustBeSigned: true);
        Function function = Function.All.GetValueOrDefault(name) ?? throw Refusal.NotFound();
        object? request = function.Request == null ? null : letter.Read(function.Request);
        return Act(uid, call => function.Invoke(call, request), function.ForGuests);
    }

    /// <summary>Reads a player, brings her up to now, does something with her and writes her back: all of it, or nothing.</summary>
    public T Act<T>(string uid, Func<Call, T> deed, bool forGuests = false)
    {
        lock (turns[uid.GetHashCode() & (turns.Length - 1)])
        {
            long now = Clock.Now();
            Store.KeepCopy(now);
            using Transaction transaction = Store.Begin(now);
            StoredPlayer? stored = Store.Read(reading => StoredPlayer.Find(reading, uid));
            var call = new Call(this, uid, now, transaction) { Registered = stored?.Unpack() };
            if (stored != null || !forGuests)
                Function.CatchUp(call);
            T reply = deed(call);
            if (call.Registered is { } player)
            {
                Function.Afterwards(call);
                byte[] record = StoredPlayer.Pack(player);
                if (call.AnswersWithChanges)
                    Changes.Fill(call.Changes, player.Info, stored?.Record, record);
                StoredPlayer.Write(transaction, uid, player.SupportId, stored, record);
            }
            transaction.Commit();
            return reply;
        }
    }

    public void Dispose() => Store.Dispose();

    /// <summary>A seeded source is not made for threads. Every other way to roll comes down to these two.</summary>
    sealed class GuardedRandom(Random source) : Random
    {
        protected override double Sample()
        {
            lock (source)
                return source.NextDouble();
        }

        public override int Next() => (int)(Sample() * int.MaxValue);
    }
}
