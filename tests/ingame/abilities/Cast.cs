namespace Tests.Abilities;

/// <summary>Whoever the tests of abilities need: enemies that own something, and effects that only write down that they happened.</summary>
static class Cast
{
    internal static AiCharacter Enemy(string name = "owl")
        => new(new AiCharacterModel(name, name, 20, "", 0, null, ECharacterCategory.Normal, ECharacterSize.Medium, ECharacterRace.Bird), ECharacterAlliance.Enemy);

    internal static AbilityModel Ability(BaseTrigger trigger, BaseAction? action = null, string text = "", string level = "1", string times = "1", BaseTargetModel? target = null, DurationModel? duration = null)
        => new("ability", "Ability", text, isHarmful: true, action, XlsxFormulaReader.ToStatFunction(level), target, trigger, XlsxFormulaReader.ToStatFunction(times), duration, null, null);

    /// <summary>What its carrier does when it is played, as designers write it.</summary>
    internal static AbilityModel Written(string action, string level = "1", string times = "1", BaseTargetModel? target = null, BaseTrigger? trigger = null)
        => Ability(trigger ?? new ManualTrigger(ETriggerCategory.OnPlay), XlsxActionReader.ReadAction(action), "", level, times, target);

    internal static CharacterSkill Skill(ICharacter user, params AbilityModel[] abilities)
    {
        var skill = new CharacterSkill(user as AiCharacter, new("skill", "Skill", "", null, [.. abilities], ESkillType.Misc, ""));
        skill.SetUser(user);
        return skill;
    }

    internal static StatusModel Status(string id = "burn", string text = "", EEffectAffinity affinity = EEffectAffinity.Debuff, float intensity = 0, params AbilityModel[] abilities)
        => new(id, id, text, EStatusType.Vulnerable, affinity, intensity, null, [.. abilities], null);
}

/// <summary>Notes in a list with which strength its ability has fired.</summary>
class Note(List<int> notes) : BaseAction(null, 0, 1)
{
    public override void PostFor(BaseAbility ability) => notes.Add(ability.AbilityLevel);
    protected override IEnumerator<Wait> TryResolve() { yield break; }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
