namespace Bench;

/// <summary>Who goes where, and with what.</summary>
/// <param name="Trial">The figure that the run counts towards.</param>
sealed record Venture(string Trial, string Dungeon, EHero Hero)
{
    public int Seed { get; init; }

    /// <summary>Only those who come from nowhere bring nothing.</summary>
    public Kit? Kit { get; init; }

    /// <summary>She brings its first cards and goes for the others.</summary>
    public Way? Way { get; init; }

    /// <summary>The heroine's level: cards that a higher one unlocks are not found.</summary>
    public int Level { get; init; } = int.MaxValue;

    public void Pack(InGameModel.Options run)
    {
        int level = Kit?.Level ?? Level;
        run.Deck = [.. InGame.GetBaseCards(Hero, Dungeon), .. Way?.Brought ?? []];
        run.LockedCards = [.. DatabaseManager.GetAll<CardModel>().Where(card => card.UnlockLevel > level).Select(card => card.ID)];
        Kit?.Pack(run);
    }
}
