namespace Teka.Abilities;

/// <summary>An ability as the game's data describes it: what fires it, whom it hits, what it does and how strongly.</summary>
class AbilityModel : BaseModel
{
    /// <summary>Shares everything with another model but its identity.</summary>
    public AbilityModel(AbilityModel source) : base(source.ID, source.Name, source.Description)
    {
        IsHarmful = source.IsHarmful;
        VfxName = source.VfxName;
        SfxName = source.SfxName;
        Action = source.Action;
        LevelFormula = source.LevelFormula;
        Target = source.Target;
        Trigger = source.Trigger;
        RepetitionFormula = source.RepetitionFormula;
        DurationModel = source.DurationModel;
    }

    /// <summary>Level and repetitions by formula, as tables write them.</summary>
    public AbilityModel(string id, string name, string description, bool isHarmful, BaseAction? action, BaseStatFunction? levelFormula, BaseTargetModel? target,
        BaseTrigger? trigger, BaseStatFunction? repetitionFormula, DurationModel? durationModel, string? vfxName, string? sfxName) : base(id, name, description)
    {
        IsHarmful = isHarmful;
        Action = action;
        LevelFormula = levelFormula;
        Target = target;
        Trigger = trigger;
        RepetitionFormula = repetitionFormula;
        DurationModel = durationModel;
        VfxName = vfxName;
        SfxName = sfxName;
    }

    /// <summary>Level and repetitions as fixed numbers, for what code builds.</summary>
    public AbilityModel(string id, string name, string description, bool isTrait, int abilityLevel, bool isHarmful, BaseAction? action, BaseTargetModel? target,
        int repetitions, BaseTrigger? trigger, DurationModel? durationModel, List<StatLink>? statLinks = null) : base(id, name, description)
    {
        IsTrait = isTrait;
        AbilityLevel = abilityLevel;
        IsHarmful = isHarmful;
        Action = action;
        Target = target;
        Repetitions = repetitions;
        Trigger = trigger;
        DurationModel = durationModel ?? new DurationModel();
        StatLinks = statLinks ?? [];
    }

    /// <summary>Shown by its name instead of its description.</summary>
    public bool IsTrait { get; }
    public bool IsHarmful { get; }
    public int AbilityLevel { get; }
    public int Repetitions { get; }
    public List<StatLink>? StatLinks { get; }
    public BaseTargetModel? Target { get; }
    public string? VfxName { get; }
    public string? SfxName { get; }
    public BaseStatFunction? LevelFormula { get; set; }
    public BaseStatFunction? RepetitionFormula { get; set; }
    /// <summary>A prototype, as is the action: every ability has its own.</summary>
    public BaseTrigger? Trigger { get; set; }
    public BaseAction? Action { get; set; }
    public DurationModel? DurationModel { get; set; }
}
