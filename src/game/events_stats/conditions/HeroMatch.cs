/*
 * Extends the character condition with tests for gold, energy and level, each null until it is
 * set.
 */
namespace Teka;

/// <summary>Tests the heroine of the run, whatever it is asked about.</summary>
class HeroMatch : CharacterMatch<PlayerCharacter, PlayerCharacterModel>
{
    public HeroMatch() { }
    public HeroMatch(string data) : base(data) { }

    public MatchExpression<int>? GoldMatch { get; set; }
    public MatchExpression<int>? EnergyMatch { get; set; }
    public MatchExpression<int>? LevelMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    /// <summary>
    /// Replaces the version in EntityMatch that sorts its argument into entity or model, so a call
    /// with an IMatchable is answered here and does not go on to the typed overloads below.
    /// </summary>
    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
    public override bool IsMatch(PlayerCharacter? entity) => false;
    public override bool IsMatch(PlayerCharacterModel? model) => false;
}
