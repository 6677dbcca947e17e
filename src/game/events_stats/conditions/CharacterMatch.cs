/*
 * Declares the condition that the character matches build on, and a second one that looks at a
 * whole zone. The first adds tests for life, block, size, stats, statuses and powers to those of
 * the entity condition; AiCharacterMatch and HeroMatch derive from it and add their own. The
 * second hands its zone, filter and count to the base.
 */
namespace Teka.Characters;

/// <summary>A condition on a character: its life, block, size, one stat, its statuses and powers.</summary>
class CharacterMatch<T, U> : EntityMatch<T, U> where T : class, ICharacter where U : CharacterModel
{
    public CharacterMatch() { }
    public CharacterMatch(string data) : base(data) { }

    public MatchExpression<int>? CurHpMatch { get; set; }
    /// <summary>
    /// A float, unlike the life tests around it, so that a share between whole numbers can be
    /// tested.
    /// </summary>
    public MatchExpression<float>? HpRatioMatch { get; set; }
    public MatchExpression<int>? MaxHpMatch { get; set; }
    public MatchExpression<int>? BlockMatch { get; set; }
    public MatchExpression<ECharacterSize>? SizeMatch { get; set; }
    public StatMatch? StatMatch { get; set; }
    public StatusMatch? StatusMatch { get; set; }
    public PowerMatch? PowerMatch { get; set; }
    /// <summary>
    /// Separate from StatusMatch: setting one leaves the other as it is. The same holds for the two
    /// power tests.
    /// </summary>
    public PermanentCollectionMatch<Status>? StatusCollectionMatch { get; set; }
    public PermanentCollectionMatch<Power>? PowerCollectionMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(T? entity) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
}

/// <summary>Counts the characters of a zone that pass a filter.</summary>
class CharacterZoneMatch<T, U> : ZoneMatch<T, U> where T : class, ICharacter where U : CharacterModel
{
    /// <summary>
    /// Chosen when the third argument is left out, and fullMatch is then false. The other two
    /// constructors take a count instead, either as a ready expression or as a text for the base to
    /// read.
    /// </summary>
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, bool fullMatch = false) : base(zone, filterMatch, fullMatch) { }
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, MatchExpression<int>? countMatch) : base(zone, filterMatch, countMatch) { }
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, string countData) : base(zone, filterMatch, countData) { }

    public override bool IsMatch(ITargetableGroup<T>? group) => false;
    public override bool IsMatch(U? model) => false;
}
