namespace Teka.Characters;

/// <summary>A fighter, the heroine or an enemy.</summary>
interface ICharacter : IDamageable, IBlocker, IAbilityUser, IAttacker, IHasPermanents, IClickableEntity
{
    /// <summary>Puts the view in its drawing order.</summary>
    void RefreshSorting();
    void SetBattleIndex(int battleIndex);
    int GetBattleIndex();
    ECharacterSize GetCharacterSize();
    /// <summary>The point at which arrows and aimed effects end.</summary>
    Vector2 GetTargetCenter();
    VitalStat? GetHP();
    VariableStat? GetBlock();
    DamageOutput GetDamageOutput();
    IReadOnlyDictionary<Type, List<ActionModifier>> GetActionModifiers();
    List<BaseModifier> GetAllModifiers();
    SceneObject? GetParametersRoot();
    void EnterBattle(Battle? battle, bool isOnEnterTrigger);
    IEnumerator<Wait> ModifyDamageOutput(BaseDamageModifier damageModifier, BaseDuration? duration);
    IEnumerator<Wait> AddPrevention<T>(BaseMatch? condition, BaseDuration? duration, int intensity) where T : class, IPermanent;
    IEnumerator<Wait> AddActionModifier<T>(ActionModifier modifier, BaseDuration? duration) where T : BaseAction;
    IEnumerator<Wait> RemoveDamageModifier(EDamageSource source);
    IEnumerator<Wait> Escape();
    IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent);
    void DeathCleanup();
    void ReviveCleanup();
    /// <summary>The HP bar is still falling.</summary>
    bool IsLosingHp();
    /// <summary>Where the falling HP will stop: below 1 the hit was lethal.</summary>
    int GetHpLossTarget();
}
