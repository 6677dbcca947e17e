/*
 * Holds the tests that characters have in common and the reading of their property names. TryParse
 * tries the fixed names first, then the members of EStat, then two-part names such as
 * "status.poison", and last the base class. IsMatch joins the tests that are set, so one that
 * fails is enough to fail the character. CharacterZoneMatch puts such a filter to a group, or to
 * the zone itself when it is given no group.
 */
using System.Globalization;

namespace Teka.Characters;

/// <summary>A condition on a character: its life, block, size, one stat, its statuses and powers. Models are only asked for id, name and description.</summary>
abstract class CharacterMatch<T, U> : EntityMatch<T, U> where T : class, ICharacter where U : CharacterModel
{
    protected CharacterMatch() { }
    protected CharacterMatch(string data) : base(data) { }

    public MatchExpression<int>? CurHpMatch { get; set; }
    public MatchExpression<float>? HpRatioMatch { get; set; }
    public MatchExpression<int>? MaxHpMatch { get; set; }
    public MatchExpression<int>? BlockMatch { get; set; }
    public MatchExpression<ECharacterSize>? SizeMatch { get; set; }
    public StatMatch? StatMatch { get; set; }
    public StatusMatch? StatusMatch { get; set; }
    public PowerMatch? PowerMatch { get; set; }
    public PermanentCollectionMatch<Status>? StatusCollectionMatch { get; set; }
    public PermanentCollectionMatch<Power>? PowerCollectionMatch { get; set; }

    /// <summary>
    /// The number is read once for all the names that need one. If the value is none, those cases
    /// do not apply and the property moves on towards the base class.
    /// </summary>
    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        MatchExpression<int>? number = ReadNumber(operation, value);
        switch (property.ToLowerInvariant())
        {
            case "hp" when number != null:
                CurHpMatch = number;
                return true;
            case "block" when number != null:
                BlockMatch = number;
                return true;
            case "maxhp" when number != null:
                MaxHpMatch = number;
                return true;
            // The ratio is a share of the maximum, so half life is written 0.5 and not 50. The
            // invariant culture keeps the point a decimal point whatever the language of the
            // system.
            case "hpratio" when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float ratio):
                HpRatioMatch = new(operation, ratio);
                return true;
            case "size" when ReadMember<ECharacterSize>(operation, value) is { } size:
                SizeMatch = size;
                return true;
        }
        // Fixed names have been tried by now, so they win over a stat of the same name. There is
        // room for one stat: a second one in the same condition replaces the first, and two need a
        // condition each inside and(…).
        if (number != null && UtilEnum.TryParse(property, out EStat stat))
        {
            StatMatch = new(stat, number);
            return true;
        }
        return (number != null && TryParsePermanents(property, number)) || base.TryParse(operation, property, value);
    }

    /// <summary>Reads "status.poison", "status.debuffcount", "power.sum" and their like.</summary>
    bool TryParsePermanents(string property, MatchExpression<int> number)
    {
        // Exactly two parts are wanted: "status.poison" gives "status" and "poison", while a name
        // without a dot or with three parts is left to the base class.
        if (property.Split('.', StringSplitOptions.RemoveEmptyEntries) is not [var kind, var name])
            return false;
        // Sum is looked for first, so a name that holds both words asks for the sum.
        bool isSum = name.Contains("sum", StringComparison.OrdinalIgnoreCase), isCount = !isSum && name.Contains("count", StringComparison.OrdinalIgnoreCase);
        switch (kind.Trim().ToLowerInvariant())
        {
            case "power" when isSum || isCount:
                PowerCollectionMatch = new() { SumMatch = isSum ? number : null, CountMatch = isCount ? number : null };
                return true;
            case "power":
                PowerMatch = new() { NameMatch = new(name), StacksMatch = number };
                return true;
            case "status" when isSum || isCount:
                // What is left of the name is tried as an affinity: "debuffcount" leaves "debuff".
                // If it is none, the filter stays null.
                StatusMatch? filter = UtilEnum.TryParse(name.Replace(isSum ? "sum" : "count", "", StringComparison.OrdinalIgnoreCase), out EEffectAffinity affinity) ? new(affinity) : null;
                StatusCollectionMatch = isSum ? new() { SumMatch = number, SumCondition = filter } : new() { CountMatch = number, CountCondition = filter };
                return true;
            case "status":
                // The name is tried as an affinity first and otherwise taken for the id of a
                // status. In both cases the number tests the stacks.
                StatusMatch = UtilEnum.TryParse(name, out affinity) ? new(affinity) { StacksMatch = number } : new() { IDMatch = new(name), StacksMatch = number };
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Null passes here, so a derived class that wants it to fail must check before it calls this,
    /// as AiCharacterMatch does. A missing block counts as 0 and passes "block==0". StatusMatch and
    /// PowerMatch look for a fitting entry among the permanents, while the two collection tests are
    /// put to the character as a whole.
    /// </summary>
    public override bool IsMatch(T? entity) => entity == null
        || (base.IsMatch(entity) && IsLifeMatch(entity)
            && SizeMatch.IsMatchOrEmpty(entity.GetCharacterSize())
            && BlockMatch.IsMatchOrEmpty(entity.GetBlock()?.CurrentValue ?? 0)
            && StatMatch.IsMatchOrEmpty(entity)
            && StatusCollectionMatch.IsMatchOrEmpty(entity) && PowerCollectionMatch.IsMatchOrEmpty(entity)
            && (StatusMatch == null || entity.GetPermanentCollection().ContainsMatch(StatusMatch))
            && (PowerMatch == null || entity.GetPermanentCollection().ContainsMatch(PowerMatch)));

    /// <summary>A hit counts as soon as it has landed, not when the bar has come down.</summary>
    bool IsLifeMatch(T character)
    {
        // Leaving early lets a character without hit points pass a condition that does not ask
        // about life; with a life test it fails below.
        if (CurHpMatch == null && HpRatioMatch == null && MaxHpMatch == null)
            return true;
        if (character.GetHP() is not { } hp)
            return false;
        // While a loss is still running, its target is taken: a character on the way from 20 to 5
        // already passes "hp<=5".
        int current = character.IsLosingHp() ? character.GetHpLossTarget() : hp.CurrentValue;
        // The cast comes before the division, as whole numbers would make 15 of 20 a 0 instead of
        // 0.75. A maximum of 0 gives the ratio 0 and avoids dividing by it.
        return MaxHpMatch.IsMatchOrEmpty(hp.MaxValue) && CurHpMatch.IsMatchOrEmpty(current) && HpRatioMatch.IsMatchOrEmpty(hp.MaxValue == 0 ? 0f : (float)current / hp.MaxValue);
    }
}

/// <summary>Counts the characters of a zone that pass a filter. A zone that does not exist is empty.</summary>
class CharacterZoneMatch<T, U> : ZoneMatch<T, U> where T : class, ICharacter where U : CharacterModel
{
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, bool fullMatch = false) : base(zone, filterMatch, fullMatch) { }
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, MatchExpression<int>? countMatch) : base(zone, filterMatch, countMatch) { }
    public CharacterZoneMatch(EZone zone, EntityMatch<T, U>? filterMatch, string countData) : base(zone, filterMatch, countData) { }

    // Characters of all kinds share their zones.
    public override bool IsMatch(ITargetableGroup<T>? group)
        => group != null ? IsCountMatch(group.GetEntities())
        : ZoneManager.GetZoneOf<ICharacter>(Zone)?.Group is { } characters ? IsCountMatch(characters.GetEntities())
        : !FullMatch && CountMatch.IsMatchOrEmpty(0);

    /// <summary>
    /// The model itself is not looked at. Passing no group makes the other test look the zone up by
    /// its name; if there is none, a count is tested against 0 and a full match fails.
    /// </summary>
    public override bool IsMatch(U? model) => IsMatch((ITargetableGroup<T>?)null);
}
