/*
 * Gives the heroine's model and stats a typed face for the rest of the game. Portraits and hero
 * type are read from the model, and energy, hand size and potion slots are looked up by stat on
 * each read, with fallbacks where a plain value is needed. One static switch for the details
 * window is shared by the whole run and goes back to false when the run resets.
 */
namespace Teka.Characters;

/// <summary>The heroine in a run.</summary>
class PlayerCharacter : Character<PlayerCharacterModel, PlayerCharacterView>, IHasEnergy, IReplicable
{
    /// <summary>
    /// Runs once, before the first instance is made or a static member is used. Without this
    /// handler the static switch would carry over from one run into the next.
    /// </summary>
    static PlayerCharacter() => RunScope.OnReset(() => IsDisableShowDetails = false);

    public PlayerCharacter(PlayerCharacterModel? model, PlayerCharacterView? view = null) : base(model, view) { }

    /// <summary>Set by tutorials that keep the details window shut.</summary>
    public static bool IsDisableShowDetails { get; set; }
    /// <summary>
    /// Falls back to Avrel without a model, so a caller can't tell a missing model from a real
    /// Avrel by this value.
    /// </summary>
    public EHero HeroType => Model?.Hero ?? EHero.Avrel;
    public ECharacterPose CurrentPose => ECharacterPose.Idle;
    public Sprite? Avatar => Model?.Avatar;
    public Sprite? HeroWindowAvatar => Model?.HeroWindowAvatar;
    public Sprite? CriticalAvatar => Model?.CriticalAvatar;
    /// <summary>
    /// Null when she has no such stat, so callers must check before reading its value.
    /// </summary>
    public VitalStat? Energy => GetStat<VitalStat>(EStat.Energy);
    public CharacterStat? HandOpening => GetStat<CharacterStat>(EStat.HandOpening);
    /// <summary>How many cards a turn begins with.</summary>
    public int HandOpeningSize => HandOpening?.Value ?? 0;
    /// <summary>
    /// The default belt size applies only when the stat is missing. A stat that has fallen to 0
    /// gives 0 slots, not the default.
    /// </summary>
    public int PotionSlots => GetStat(EStat.PotionSlots)?.Value ?? ItemBelt.DefaultCapacity;

    public void SpendEnergy(int amount) { }

    public virtual IEnumerator<Wait> GainEnergy(int amount, ITargetable? buffer) { yield break; }

    public virtual IEnumerator<Wait> ResetEnergy() { yield break; }

    public virtual IEnumerator<Wait> Replicate(int replications) { yield break; }

    public override void ShowView(SceneObject? parent = null) { }

    public void RefreshHpView() { }

    public void ResetCanvas() { }

    public override SceneObject? GetArtTransform() => null;

    public override SceneObject? GetPopupCenter() => null;

    public override void RefreshSorting() { }

    public override void StartDamagePreview(List<Damage> certainDamage, List<Damage> uncertainDamage) { }

    public override void EndDamagePreview() { }

    public override IEnumerator<Wait> ShowDetailsWindow() { yield break; }

    public override IEnumerator<Wait> Animate(ECharacterPose pose, bool returnIdle = true, float waitRatio = 0.25f) { yield break; }

    /// <summary>One pose after the other.</summary>
    public IEnumerator<Wait> Animate(ECharacterPose targetPose, ECharacterPose returnPose, bool endInIdle, float waitRatio) { yield break; }

    public IEnumerator<Wait> AnimateDelayed(float delay, ECharacterPose pose, bool returnIdle, float waitRatio) { yield break; }

    public override IEnumerator<Wait> Attack(Damage damage, List<ICharacter> targets, bool isMelee) { yield break; }

    /// <summary>
    /// Both conditions must hold: Ostrel with Attack_Slash is false, and so is another hero with
    /// Attack_Pierce. Without a model the hero type is Avrel, so the answer is false.
    /// </summary>
    public bool IsRanged(ECharacterPose pose) => HeroType == EHero.Ostrel && pose == ECharacterPose.Attack_Pierce;

    public override IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg) { yield break; }

    public override void DeathCleanup() { }

    public override IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent) { yield break; }

    public override void ReviveCleanup() { }

    public override IEnumerator<Wait> Escape() { yield break; }
}
