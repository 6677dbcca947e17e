namespace Teka.Characters;

/// <summary>
/// A fighter who chooses his skills himself. What he will do next is chosen as soon as the last skill has fully resolved and shown over his head.
/// How he dies and changes and what is seen of him have a file each.
/// </summary>
partial class AiCharacter : Character<AiCharacterModel, AiCharacterView>, IReplicable, IReplaceable
{
    static AiCharacter? dummy;

    /// <summary>Abilities of the skill in use that have not resolved yet.</summary>
    readonly List<BaseAbility> awaited = [];
    AiTurn? myTurn;

    static AiCharacter() => RunScope.OnReset(() =>
    {
        dummy = null;
        IsDisableShowDetails = false;
    });

    public AiCharacter(AiCharacterModel? model, ECharacterAlliance alliance) : base(model)
    {
        StatCollection = new CharacterStatCollection(this);
        TrueAlliance = Alliance = alliance;
        Race = model?.Race ?? ECharacterRace.None;
        Category = model?.Category ?? ECharacterCategory.Normal;
    }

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

    /// <summary>Gives him skills of his own after the model's.</summary>
    public void InitSkills()
    {
        DisableAllSkills();
        SkillOptions.Clear();
        foreach (SkillOption option in Model?.SkillOptions ?? [])
            SkillOptions.Add(new SkillOption(option, this));
    }

    public CharacterSkill? SelectSkill(string? skillID = null) => BaseAiOption.SelectOption(SkillOptions, this, skillID)?.GetSkill(this);

    public void SetIntent(CharacterSkill? skill)
    {
        if (skill == null)
            return;
        if (Intent is { } before && before != skill)
        {
            before.TrashView();
            // Who changes his mind is as ready for the new thing as he was for the old.
            (skill.Ready, before.Ready) = (before.Ready, false);
        }
        Intent = skill;
        SeatIntent();
        Raise(new IntentChangeEvent(this, skill));
    }

    /// <summary>Something lies on him that will not let him do it.</summary>
    public bool IsKeptFrom(BaseAction? action) => IsActionDisabled(action) || IsActionDisabled<TakeTurn>();

    public void RefreshIntent() => SetIntent(SelectSkill());

    /// <summary>He neither does anything more nor waits for what he has begun.</summary>
    public void DisableAllSkills()
    {
        StopListening<ActionRessolvedEvent>(OnActionResolved);
        (CharacterWindow as EnemyWindow)?.DisableSkills();
        foreach (SkillOption option in SkillOptions)
            option.DisableAbilities();
    }

    public void LoadSkillHistory(SkillHistory history) => SkillHistory = history;

    public IEnumerator<Wait> TakeTurn(AiTurn turn)
    {
        while (IsLosingHp())
            yield return default;
        if (IsDead())
            yield break;
        yield return default;
        myTurn = turn;
        // Attacks animate themselves.
        if (Intent?.ContainsAttack() != true)
            yield return Wait.For(WaitForAnimation("Act"));
        UseIntent();
    }

    public override void EnterBattle(Battle? battle, bool isOnEnterTrigger)
    {
        InitSkills();
        base.EnterBattle(battle, isOnEnterTrigger);
        RefreshIntent();
        Intent?.Ready = true;
        GameTick.RunCoroutine(WaitForAnimation("Spawn"));
        DamagePreview.PreviewHero();
    }

    /// <summary>Enters a battle that was saved with him in it.</summary>
    public void ContinueBattle(Battle? battle)
    {
        InitSkills();
        base.EnterBattle(battle, false);
        if (IsDead())
        {
            BaseAction.PostImmediate(new StartDying(Player.Hero, this, 100));
            return;
        }
        if (Intent != null)
            SeatIntent();
        else
            RefreshIntent();
        foreach (ModifiableStat stat in StatCollection?.GetAllStats<ModifiableStat>() ?? [])
            Raise(new RefreshStatEvent(stat));
    }

    public void Steal(int amount) => StolenGold += amount;

    public void ChangeAlliance(ECharacterAlliance alliance) => Alliance = alliance;

    public void RestoreAlliance() => Alliance = TrueAlliance;

    void UseIntent()
    {
        if (Intent == null)
            RefreshIntent();
        if (Intent is not { } skill)
            return;
        skill.Ready = false;
        Raise(new WillTakeTurnEvent(this));
        skill.TriggerAbilities(ETriggerCategory.OnPlay);
        HideIntent();
        Raise(new TurnTakeEvent(this));
        SkillHistory.Add(skill);
        awaited.Clear();
        awaited.AddRange(skill.GetAbilities());
        if (awaited.Count == 0)
            FinishIntent();
        else
            Listen<ActionRessolvedEvent>(OnActionResolved);
    }

    void OnActionResolved(ActionRessolvedEvent resolved)
    {
        if (resolved.Action is not { } action || action.ActionUser != this || Intent?.GetAbilities().Count is null or 0)
            return;
        if (action.SourceAbility is { } ability)
            awaited.Remove(ability);
        if (awaited.Count > 0)
            return;
        StopListening<ActionRessolvedEvent>(OnActionResolved);
        FinishIntent();
    }

    void FinishIntent()
    {
        RefreshIntent();
        if (myTurn is not { } turn)
            return;
        Raise(new TurnTakeEvent(this));
        turn.IsFulfilled = true;
        myTurn = null;
    }
}
