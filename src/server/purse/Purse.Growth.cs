namespace Server;

/// <summary>Stamina, rank and the heroines' levels. Points are counted within the level; one that has no row is the top.</summary>
partial class Purse
{
    const int cardSlots = 1, accessorySlots = 1;

    public Stamina Stamina
    {
        get => new(Info.bp!.Value, Info.bp_max!.Value, Info.bp_recovertime!.Value);
        private set => (Info.bp, Info.bp_max, Info.bp_recovertime) = (value.Points, value.Limit, value.FullAt);
    }

    /// <summary>0 is allowed: many runs cost nothing.</summary>
    public void SpendStamina(int points)
    {
        Refusal.Unless(points >= 0 && points <= Stamina.Points, "there is too little stamina");
        if (points == 0)
            return;
        Stamina = Stamina.Plus(-points, call.Now);
        call.Report(MissionType.SpendStamina, points);
    }

    /// <summary>It may pass her limit, but stops at <see cref="Stamina.Most"/>.</summary>
    public void GrantStamina(int points)
    {
        Refusal.Unless(points >= 1, "an amount below one");
        Stamina = Stamina.Plus(Math.Min(points, Stamina.Most), call.Now);
    }

    /// <summary>Every new rank brings a full measure of stamina.</summary>
    public void GrantRankPoints(int points)
    {
        int before = call.Player.Profile.user_level!.Value;
        (int rank, Info.user_exp) = Climb(before, Info.user_exp!.Value, points, level => call.Tables.All<UserRankRow>()
            .LastOrDefault(row => row.Rank == level)?.RankPoint);
        call.Player.Profile.user_level = rank;
        if (rank > before)
            GrantStamina((rank - before) * Stamina.Limit);
    }

    public void GrantExperience(long heroine, int points)
    {
        User.Character her = Info.character_list!.GetValueOrDefault((uint)heroine) ?? throw new Refusal($"{heroine} has not joined");
        (her.level, her.exp) = Climb(her.level!.Value, her.exp!.Value, points, level => call.Tables.All<CharacterLevelRow>()
            .LastOrDefault(row => row.Level == level)?.Exp);
    }

    static (int Level, int Points) Climb(int level, int held, int gained, Func<int, int?> fills) =>
        gained >= 0 ? Levels.Gain(level, held, gained, fills) : throw new Refusal("an amount below zero");

    [CatchUp(Order = -100)]
    static void RecoverStamina(Call call) => call.Purse.Stamina = call.Purse.Stamina.At(call.Now);

    /// <summary>Worked out anew at every call, so that it follows the tables when they change.</summary>
    [Afterwards]
    static void OpenSlots(Call call)
    {
        var cards = call.Tables.All<RankUnlockRow>().Where(row => row.TypeID == cardSlots);
        call.Info.max_carry_cards = Levels.Unlocked(cards.Select(row => (row.Level, row.Value)), call.Player.Profile.user_level!.Value);
        foreach ((uint id, User.Character her) in call.Info.character_list!)
        {
            var accessories = call.Tables.All<CharacterUnlockRow>().Where(row => row.TypeID == accessorySlots && row.CharacterID == id);
            her.max_carry_accessories = Levels.Unlocked(accessories.Select(row => (row.Level, row.Value)), her.level!.Value);
        }
    }
}
