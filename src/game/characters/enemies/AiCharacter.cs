/*
 * Adds skills, intent, stolen gold and a changeable side to the common character. The constructor
 * copies race and category from the model and records the side twice, once as the current one and
 * once as the one to return to. Options, history and intent are kept per character, while the
 * dummy and the details flag are static and cleared when the run resets.
 */
namespace Teka.Characters;

/// <summary>A fighter who chooses his skills himself.</summary>
class AiCharacter : Character<AiCharacterModel, AiCharacterView>, IReplicable, IReplaceable
{
    /// <summary>
    /// Backs Dummy, and is null before the first read and again after a reset.
    /// </summary>
    static AiCharacter? dummy;

    /// <summary>
    /// Registers the reset once, before the first instance is made or a static member is used.
    /// Without it the dummy, with whatever was done to it, and a details window shut by a tutorial
    /// would carry over into the next run.
    /// </summary>
    static AiCharacter() => RunScope.OnReset(() =>
    {
        dummy = null;
        IsDisableShowDetails = false;
    });

    public AiCharacter(AiCharacterModel? model, ECharacterAlliance alliance) : base(model)
    {
        // Both sides start equal. TrueAlliance has no setter, so it keeps this value for the life
        // of the object.
        TrueAlliance = Alliance = alliance;
        // Copied from the model, so a later change to this character's race leaves the model
        // alone. A null model gives None here and Normal for the category.
        Race = model?.Race ?? ECharacterRace.None;
        Category = model?.Category ?? ECharacterCategory.Normal;
    }

    /// <summary>
    /// Callers share one instance until the reset, so a change made through one reference shows in
    /// the others. A reference kept across a reset points to the old dummy, not to the one that the
    /// next read creates.
    /// </summary>
    public static AiCharacter Dummy => dummy ??= new(AiCharacterModel.Dummy, ECharacterAlliance.Enemy);
    /// <summary>Set by tutorials that keep the details window shut.</summary>
    public static bool IsDisableShowDetails { get; set; }

    public SkillHistory SkillHistory { get; private set; } = new();
    public List<SkillOption> SkillOptions { get; } = [];
    /// <summary>What he will do on his next turn.</summary>
    public CharacterSkill? Intent { get; private set; }
    public bool IsRunaway { get; protected set; }
    public int StolenGold { get; set; }
    public ECharacterRace Race { get; set; }
    public ECharacterCategory Category { get; set; }
    public ECharacterAlliance TrueAlliance { get; }
    public ECharacterAlliance Alliance { get; private set; }

    public void InitSkills() { }

    public void SelectSkill(string? skillID = null) { }

    public void SetIntent(CharacterSkill? skill) { }

    public void ShowIntent() { }

    public void HideIntent() { }

    public void RefreshIntent() { }

    public void DisableAllSkills() { }

    /// <summary>
    /// Keeps the given object and not a copy, so skills added later also appear to whoever passed
    /// it in.
    /// </summary>
    public void LoadSkillHistory(SkillHistory history) => SkillHistory = history;

    public IEnumerator<Wait> TakeTurn(AiTurn turn) { yield break; }

    public override void EnterBattle(Battle? battle, bool isOnEnterTrigger) { }

    /// <summary>Enters a battle that was saved with him in it.</summary>
    public void ContinueBattle(Battle? battle) { }

    /// <summary>
    /// Adds to the sum so far: from 0, calls with 5 and then 3 leave 8. A negative amount lowers
    /// it, as nothing limits the value.
    /// </summary>
    public void Steal(int amount) => StolenGold += amount;

    public void ChangeAlliance(ECharacterAlliance alliance) => Alliance = alliance;

    /// <summary>
    /// Goes back to the side given at construction, however many changes came between.
    /// </summary>
    public void RestoreAlliance() => Alliance = TrueAlliance;

    public override IEnumerator<Wait> Escape() { yield break; }

    public override IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg) { yield break; }

    public override void DeathCleanup() { }

    /// <summary>
    /// The last parameter is named isRatio here and isPercent in the base. Named arguments follow
    /// the declared type of the variable, so a call must use the name that belongs to that type.
    /// </summary>
    public override IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isRatio) { yield break; }

    public virtual IEnumerator<Wait> Replicate(int replications) { yield break; }

    public virtual void Replace(string id) { }

    public virtual void Replace(int level, bool relativeLevel) { }

    /// <summary>
    /// A bare null fits both this overload and the one with an id, so it must be cast to one of the
    /// two types to compile.
    /// </summary>
    public void Replace(AiCharacterModel? model) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    protected override void OnTrashView() { }

    public override SceneObject? GetVfxCenterTransform() => null;

    public override void RefreshSorting() { }

    public override void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage) { }

    public override void EndDamagePreview() { }

    public override IEnumerator<Wait> ShowDetailsWindow() { yield break; }
}
