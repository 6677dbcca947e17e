/*
 * Tests a single skill, or the record of skills an enemy has used. SkillMatch does the first,
 * adding the skill type to the usual text conditions. SkillHistoryMatch uses a SkillMatch either
 * to check the entry at one position or as the filter for a streak, depending on its constructor.
 * It finds the history in the object itself, in the enemy, or in the subject of a character event.
 */
namespace Teka;

class SkillMatch : EntityMatch<CharacterSkill, CharacterSkillModel>
{
    public SkillMatch() { }
    public SkillMatch(string data) : base(data) { }

    public MatchExpression<ESkillType>? TypeMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value)
    {
        if (!property.Equals("type", StringComparison.OrdinalIgnoreCase) || ReadMember<ESkillType>(operation, value) is not { } type)
            return base.TryParse(operation, property, value);
        TypeMatch = type;
        return true;
    }

    /// <summary>
    /// Skips the sorting of the base, so here only a skill itself can pass, not its model.
    /// </summary>
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as CharacterSkill);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool IsMatch(CharacterSkill? entity) => base.IsMatch(entity) && TypeMatch.IsMatchOrEmpty(entity!.SkillType);
    public override string ToString() => $"{base.ToString()}[Type => {Print(TypeMatch)}]";
}

/// <summary>Tests one of the skills that an enemy has used, or how many of a kind came last in a row.</summary>
class SkillHistoryMatch : BaseMatch
{
    /// <param name="index">From 1, the second oldest; past the end it means the newest. Negative numbers count back from the newest, -1.</param>
    public SkillHistoryMatch(int index, SkillMatch? skillMatch)
    {
        Index = index;
        SkillMatch = skillMatch;
    }

    public SkillHistoryMatch(SkillMatch? streakFilter, MatchExpression<int>? streakMatch)
    {
        StreakFilter = streakFilter;
        StreakMatch = streakMatch;
    }

    /// <summary>
    /// Stays 0 in a streak condition, where SkillMatch is null and no position is looked up.
    /// </summary>
    public int Index { get; }
    public SkillMatch? SkillMatch { get; }
    public MatchExpression<int>? StreakMatch { get; }
    public SkillMatch? StreakFilter { get; }

    public bool IsMatch(SkillHistory? history)
    {
        if (history == null)
            return false;
        // With 4 entries, 1 stays 1, the second oldest, and -1 becomes 3, the newest. An index of
        // 9 is cut to 3 by the Min below.
        int position = Index >= 1 ? Index : history.Count + Index;
        // Each constructor fills one of the two parts, and the part left null passes.
        return (SkillMatch == null || SkillMatch.IsMatch(history[Math.Min(position, history.Count - 1)]))
            && (StreakMatch == null || StreakMatch.IsMatch(history.CountStreak(StreakFilter)));
    }

    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as SkillHistory);
    /// <summary>
    /// Fails unless the event is about a character and its subject is an AiCharacter with a
    /// history.
    /// </summary>
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch(((gameplayEvent as BaseCharacterEvent)?.Subject as AiCharacter)?.SkillHistory);
    /// <summary>
    /// Takes the enemy as well as the history, whereas the plain object test accepts the history
    /// alone.
    /// </summary>
    public override bool TryManualMatch(IMatchable? source) => IsMatch(source as SkillHistory ?? (source as AiCharacter)?.SkillHistory);

    public override string ToString() => StreakMatch != null ? $"{StreakFilter} is {StreakMatch}"
        : SkillMatch == null ? "[Null Skill History Match]"
        : $"SkillHistory[{Index}] : {SkillMatch}";
}
