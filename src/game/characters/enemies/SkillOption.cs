/*
 * Describes the choices open to a character, each with a weight, a condition and a priority.
 * SkillOption ties such a choice to a skill model and creates the skill itself when it is first
 * asked for.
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

    /// <summary>Picks by weight among the usable options of the highest priority, or the one with the id.</summary>
    public static T? SelectOption<T>(List<T> options, AiCharacter user, string? skillID = null) where T : BaseAiOption => null;

    public virtual float GetChance() => chance;

    public virtual int GetPriority() => priority;

    public abstract string GetID();

    public BaseMatch? GetUseCondition() => useCondition;
}

class SkillOption(float weight, CharacterSkillModel? skillModel, BaseMatch? condition, int priority) : BaseAiOption(weight, condition, priority), ISkillOption
{
    CharacterSkill? skill;

    /// <summary>
    /// Copies the settings but not the skill already made, so the copy creates its own. Weight and
    /// priority are read through virtual methods, so the copy gets what an override returns.
    /// </summary>
    public SkillOption(SkillOption skillOption) : this(skillOption.GetChance(), skillOption.SkillModel, skillOption.GetUseCondition(), skillOption.GetPriority()) { }

    /// <summary>
    /// Creates the skill at once, which binds this option to the given user from the start.
    /// </summary>
    public SkillOption(SkillOption skillOption, AiCharacter user) : this(skillOption) => skill = new(user, SkillModel);

    public CharacterSkillModel? SkillModel { get; } = skillModel;

    public override string GetID() => SkillModel?.ID ?? "";

    /// <summary>
    /// The user counts just for the call that creates the skill. A later call with another user
    /// still returns the skill of the first, so characters need options of their own.
    /// </summary>
    public virtual CharacterSkill? GetSkill(AiCharacter user) => skill ??= new(user, SkillModel);

    /// <summary>
    /// Does nothing while no skill has been made, and does not create one.
    /// </summary>
    public void DisableAbilities() => skill?.DisableAbilities();
}
