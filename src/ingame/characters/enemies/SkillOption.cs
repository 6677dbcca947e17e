/*
 * Holds the weighted choices from which a character picks what to do next, and the kind of choice
 * that yields a skill. SelectOption narrows a list by use condition, then by priority, and lets
 * the chances decide among what is left. The chosen SkillOption then makes its skill on the first
 * GetSkill and keeps it, so its state lasts from one choice to the next.
 */
namespace Teka.Characters;

interface IAiOption
{
    float GetChance();
    int GetPriority();
}

interface ISkillOption
{
    CharacterSkill? GetSkill(AiCharacter user);
}

/// <summary>One of the things that a character can choose to do.</summary>
abstract class BaseAiOption(float chance, BaseMatch? useCondition, int priority) : IAiOption
{
    protected BaseAiOption(float chance, int priority) : this(chance, null, priority) { }

    /// <summary>Picks by weight among the usable options of the highest priority, or the one with the id whether usable or not.</summary>
    public static T? SelectOption<T>(List<T>? options, AiCharacter user, string? skillID = null) where T : BaseAiOption
    {
        // The fallback is a SkillOption cast to T, so a caller that asks for a kind of option
        // which SkillOption is not gets null.
        if (options is not { Count: > 0 })
            return Fallback<T>();
        // Case is ignored and the first match in the list wins; an id that nothing has falls
        // through to the normal draw.
        if (!string.IsNullOrEmpty(skillID) && options.Find(option => string.Equals(option.GetID(), skillID, StringComparison.OrdinalIgnoreCase)) is { } asked)
            return asked;
        List<T> candidates = options.FindAll(option => option.GetUseCondition().IsMatchOrEmpty(user));
        if (candidates.Count == 0)
            return Fallback<T>();
        // Priority comes before chance: with priorities 0, 2 and 2 the first is dropped, however
        // large its chance. FindAll made a new list, so the caller's options stay whole.
        int top = candidates.Max(option => option.GetPriority());
        candidates.RemoveAll(option => option.GetPriority() < top);
        if (candidates.Count == 1)
            return candidates[0];
        float lowest = Math.Min(0, candidates.Min(option => option.GetChance()));
        // The roll falls in the stretch of the option whose running sum first reaches it. With
        // chances 30 and 70, taken in that order, a roll of 25 picks the first and 60 the second.
        float roll = Chance.Rules.Range(lowest, candidates.Sum(option => option.GetChance())), sum = 0;
        foreach (T option in candidates.Randomize())
            if (roll <= (sum += option.GetChance()))
                return option;
        return options.GetRandom();
    }

    public virtual float GetChance() => chance;

    public virtual int GetPriority() => priority;

    public abstract string GetID();

    public BaseMatch? GetUseCondition() => useCondition;

    /// <summary>Whoever can do nothing does nothing.</summary>
    static T? Fallback<T>() where T : class => new SkillOption(100, CharacterSkill.MakeEmptySkill(), null, 0) as T;
}

class SkillOption(float weight, CharacterSkillModel? skillModel, BaseMatch? condition, int priority) : BaseAiOption(weight, condition, priority), ISkillOption
{
    CharacterSkill? skill;

    /// <summary>
    /// The cached skill is not copied, so the copy makes its own; two characters sharing one option
    /// would pass a single skill back and forth through SetUser.
    /// </summary>
    public SkillOption(SkillOption skillOption) : this(skillOption.GetChance(), skillOption.SkillModel, skillOption.GetUseCondition(), skillOption.GetPriority()) { }

    public SkillOption(SkillOption skillOption, AiCharacter user) : this(skillOption) => GetSkill(user);

    public CharacterSkillModel? SkillModel { get; } = skillModel;

    public override string GetID() => SkillModel?.ID ?? "";

    public virtual CharacterSkill? GetSkill(AiCharacter user)
    {
        skill ??= new(user, SkillModel);
        if (skill.GetUser() != user)
            skill.SetUser(user);
        return skill;
    }

    public void DisableAbilities() => skill?.DisableAbilities();
}
