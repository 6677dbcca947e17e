namespace Teka;

class SkillMatch : EntityMatch<CharacterSkill, CharacterSkillModel>
{
    public SkillMatch() { }
    public SkillMatch(string data) : base(data) { }

    public MatchExpression<ESkillType>? TypeMatch { get; set; }

    protected override bool TryParse(EMatchOperation operation, string property, string value) => false;
    public override bool IsMatch(IMatchable? matchable) => false;
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool IsMatch(CharacterSkill? entity) => false;
}

/// <summary>Tests one of the skills that an enemy has used, or how many of a kind came last in a row.</summary>
class SkillHistoryMatch : BaseMatch
{
    /// <param name="index">From 0, the oldest; negative numbers count back from the newest, -1.</param>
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

    public int Index { get; }
    public SkillMatch? SkillMatch { get; }
    public MatchExpression<int>? StreakMatch { get; }
    public SkillMatch? StreakFilter { get; }

    public bool IsMatch(SkillHistory? history) => false;
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as SkillHistory);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => false;
    public override bool TryManualMatch(IMatchable? source) => false;
}
