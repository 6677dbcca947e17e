/*
 * Holds the heroine's rules: energy, opening hand, potion slots, and what her death, revival or
 * escape does to the battle. StartDying pauses a running battle, then leaves the dying to the
 * base. DeathCleanup later either finds her alive and lifts the pause through ReviveCleanup, or
 * ends the run with Player.LoseGame. Changes of energy raise events after the stat has changed.
 */
namespace Teka.Characters;

/// <summary>The heroine in a run. How she attacks and what is seen of her have a file each.</summary>
partial class PlayerCharacter : Character<PlayerCharacterModel, PlayerCharacterView>, IHasEnergy, IReplicable
{
    /// <summary>
    /// The flag is static and would outlive the run; the reset keeps one tutorial from blocking the
    /// details window in the next run.
    /// </summary>
    static PlayerCharacter() => RunScope.OnReset(() => IsDisableShowDetails = false);

    public PlayerCharacter(PlayerCharacterModel? model, PlayerCharacterView? view = null) : base(model, view)
    {
        StatCollection = new HeroStatCollection(this);
        Permanents = new PermanentCollection(this, new EntityGalleryModel(1, 3, 2, 20, new(1, 1)));
    }

    /// <summary>Set by tutorials that keep the details window shut.</summary>
    public static bool IsDisableShowDetails { get; set; }
    public EHero HeroType => Model?.Hero ?? EHero.Avrel;
    public VitalStat? Energy => GetStat<VitalStat>(EStat.Energy);
    public CharacterStat? HandOpening => GetStat<CharacterStat>(EStat.HandOpening);
    /// <summary>How many cards a turn begins with.</summary>
    public int HandOpeningSize => HandOpening?.Value ?? 0;
    public int PotionSlots => GetStat(EStat.PotionSlots)?.Value ?? PotionBelt.DefaultCapacity;

    public void SpendEnergy(int amount)
    {
        Energy?.ReduceBy(amount);
        // Carries the amount asked for, and is raised even if she has no energy stat.
        Raise(new SpendEnergyEvent(this, amount));
    }

    /// <param name="amount">Below 0 she loses it.</param>
    public virtual IEnumerator<Wait> GainEnergy(int amount, ITargetable? buffer)
    {
        // Zero ends here, so no event is raised for it.
        if (amount == 0)
            yield break;
        yield return default;
        if (amount < 0)
            Energy?.ReduceBy(amount);
        else
            Energy?.IncreaseBy(amount);
        // Without a buffer she is named as the source herself.
        Raise(new GainEnergyEvent(this, buffer ?? this, amount));
    }

    public virtual IEnumerator<Wait> ResetEnergy()
    {
        Energy?.SetToMax();
        yield return default;
    }

    /// <summary>There is only one of her.</summary>
    public virtual IEnumerator<Wait> Replicate(int replications)
    {
        yield return default;
    }

    public override IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg)
    {
        if (GameState.IsOngoing(EGameState.Battling))
        {
            // Cards and the end turn button are locked before the first wait, so the player cannot
            // act while she falls. ReviveCleanup is the counterpart and has to undo each of these
            // steps.
            Hand.RefreshPlayability();
            Battle.DisableEndTurn();
            GameState.Start(EGameState.BattlePause);
        }
        yield return Wait.For(base.StartDying(killer, overkillDmg));
    }

    public override void DeathCleanup()
    {
        if (!IsDead())
        {
            // she may have been revived before she had finished falling
            GameTick.RunCoroutine(Animate(ECharacterPose.Idle));
            ReviveCleanup();
            // Leaves before the base cleanup and the lost game, which are only for a heroine who
            // is still dead.
            return;
        }
        base.DeathCleanup();
        GameTick.RunCoroutine(Player.LoseGame());
    }

    public override IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isPercent)
    {
        if (GameState.IsOngoing(EGameState.Battling))
            yield return Wait.For(base.Revive(healer, source, heal, returnZone, isPercent));
        else if (IsDead())
            yield return Wait.For(EndRevive(healer, source, heal, returnZone, isPercent));
    }

    public override void ReviveCleanup()
    {
        if (!GameState.IsOngoing(EGameState.Battling))
            return;
        Hand.RefreshPlayability();
        // The button comes back only if the turn may be ended now; being alive again is not
        // enough.
        if (Battle.CanEndTurn())
            Battle.EnableEndTurn();
        GameState.EndOnlyTop(EGameState.BattlePause);
    }

    public override IEnumerator<Wait> Escape()
    {
        yield return Wait.For(base.Escape());
        EndDamagePreview();
        // She can also escape with no current battle, and then there are no results to show.
        if (Battle.GetCurrent() != null)
            GameTick.RunCoroutine(Battle.ShowResults(EGameResult.PlayerEscape));
    }
}
