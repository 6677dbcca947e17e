/*
 * Answers from Player.Hero and not from the object or event it is handed. Most questions end in
 * IsHeroMatch, which reads the gold and energy of the moment, while a question about a model looks
 * at the starting values in the heroine's own model. Without a heroine both fail.
 */
namespace Teka;

/// <summary>Tests the heroine of the run, whatever it is asked about.</summary>
class HeroMatch : CharacterMatch<PlayerCharacter, PlayerCharacterModel>
{
    public HeroMatch() { }
    public HeroMatch(string data) : base(data) { }

    public MatchExpression<int>? GoldMatch { get; set; }
    /// <summary>
    /// Compared with the current energy during the run, but with MaxEnergy where the model is asked
    /// for.
    /// </summary>
    public MatchExpression<int>? EnergyMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        switch (property.ToLowerInvariant())
        {
            case "gold" when ReadNumber(operation, value) is { } gold:
                GoldMatch = gold;
                return true;
            case "energy" when ReadNumber(operation, value) is { } energy:
                EnergyMatch = energy;
                return true;
            case "level":
                // Heroines have none.
                return false;
            default:
                return base.TryParse(operation, property, value);
        }
    }

    /// <summary>
    /// Overridden before any sorting by kind, so that even null gets an answer about the heroine.
    /// </summary>
    public override bool IsMatch(IMatchable? matchable) => IsHeroMatch();
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsHeroMatch();
    public override bool TryManualMatch(IMatchable? source) => IsHeroMatch();
    public override bool IsMatch(PlayerCharacter? entity) => IsHeroMatch();

    /// <summary>Tests what she began the run with.</summary>
    public override bool IsMatch(PlayerCharacterModel? model)
        => Player.Hero?.Model is { } hero && base.IsMatch(hero) && GoldMatch.IsMatchOrEmpty(hero.Gold) && EnergyMatch.IsMatchOrEmpty(hero.MaxEnergy);

    /// <summary>
    /// The base has to be called by name: the override for PlayerCharacter leads back here and
    /// would recurse without end. Missing energy counts as 0.
    /// </summary>
    bool IsHeroMatch()
        => Player.Hero is { } hero && base.IsMatch(hero) && GoldMatch.IsMatchOrEmpty(PlayerInventory.Gold) && EnergyMatch.IsMatchOrEmpty(hero.Energy?.CurrentValue ?? 0);
}
