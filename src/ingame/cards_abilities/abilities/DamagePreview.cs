namespace Teka.Abilities;

/// <summary>What a character is about to suffer, shown on its life before it happens. There is one preview for the heroine and one for the card that is held.</summary>
abstract class DamagePreview(IDamageable? damageable)
{
    static DamageHeroPreview? heroPreview;
    static PlayableDamagePreview? playablePreview;

    static DamagePreview() => RunScope.OnReset(() => (heroPreview, playablePreview) = (null, null));

    /// <summary>A card is held in preview.</summary>
    public static bool IsPlayablePreview => Hand.InPreview != null;

    protected IDamageable? Damageable { get; } = damageable;
    public List<Damage> CertainDamage { get; } = [];
    /// <summary>What may hit somebody else.</summary>
    public List<Damage> UncertainDamage { get; } = [];

    /// <summary>Forecasts anew what the enemies are up to.</summary>
    public static void PreviewHero()
    {
        if (heroPreview != null)
            heroPreview.End();
        else
            heroPreview = new();
        heroPreview.Start();
    }

    public static void StartPlayablePreview(IPlayable playable)
    {
        playablePreview?.End();
        playablePreview = new(playable);
        playablePreview.Start();
    }

    public static void EndPlayablePreview()
    {
        PlayableDamagePreview? ended = playablePreview;
        playablePreview = null;
        ended?.End();
    }

    public static void Clear()
    {
        EndPlayablePreview();
        heroPreview?.End();
        heroPreview = null;
    }

    /// <summary>The blows of an ability, as strong as whoever deals them makes them.</summary>
    internal static IEnumerable<Damage> Blows(BaseAbility ability, ICharacter? dealer)
    {
        if (ability.Model?.Action is not IDamagingAction action)
            yield break;
        for (int i = ability.AbilityRepetition; i > 0; i--)
        {
            var damage = new Damage(action.GetDamageSource(), ability.ShownLevel, action.GetDamagePattern());
            damage.Amount = dealer?.GetDamageOutput().ApplyModifiers(damage) ?? damage.Amount;
            yield return damage;
        }
    }

    /// <summary>The heroine's bar shows the enemies' blows again.</summary>
    protected static void RestartHero()
    {
        heroPreview?.End();
        heroPreview?.Start();
    }

    public virtual void Start()
    {
        if (Damageable == null)
            return;
        Forecast();
        Damageable.StartDamagePreview(CertainDamage, UncertainDamage);
        GameEvents.AddEventListener<RefreshStatEvent>(OnStatChange);
        GameEvents.AddEventListener<DamageModifierEvent>(OnModifierChange);
    }

    public virtual void End()
    {
        Damageable?.EndDamagePreview();
        CertainDamage.Clear();
        UncertainDamage.Clear();
        GameEvents.RemoveEventListener<RefreshStatEvent>(OnStatChange);
        GameEvents.RemoveEventListener<DamageModifierEvent>(OnModifierChange);
    }

    /// <summary>Fills the lists of damage, where somebody else has not done so.</summary>
    protected virtual void Forecast() { }
    /// <summary>Whose strength the forecast depends on.</summary>
    protected abstract IEnumerable<ICharacter> GetDamageDealers();
    /// <summary>The forecast itself is out of date.</summary>
    protected abstract void Renew(BaseEvent cause);
    /// <summary>The damage is the same, but life or block have changed.</summary>
    protected abstract void Redraw(BaseEvent cause);

    protected void QuickRefresh()
    {
        Damageable?.EndDamagePreview();
        Damageable?.StartDamagePreview(CertainDamage, UncertainDamage);
    }

    void OnStatChange(RefreshStatEvent change)
    {
        EStat kind = change.Stat.StatType;
        if (kind is EStat.Hp or EStat.Block && (Damageable as IHasStatCollection)?.GetStat(kind) == change.Stat)
            Redraw(change);
        else if (kind == EStat.Strength && GetDamageDealers().Any(dealer => dealer.GetStat(kind) == change.Stat))
            Renew(change);
    }

    void OnModifierChange(DamageModifierEvent change)
    {
        if (change.ModifierCollection == Damageable?.GetResistances() || GetDamageDealers().Any(dealer => dealer.GetDamageOutput() == change.ModifierCollection))
            Renew(change);
    }
}
