namespace Teka.StatSystem;

/// <summary>One hit. The stamp tells it from every other: the events of a hit find each other by it.</summary>
/// <remarks><c>==</c> compares stamps, <see cref="Equals(object)"/> all fields. Search lists of damages with <c>==</c>.</remarks>
struct Damage : IMatchable
{
    /// <summary>From here on a hit is shown as a great one.</summary>
    public const int GreatDamage = 25;
    public const int GreatRecovery = 20;

    static long lastStamp;

    int amount;
    readonly string stamp;

    public Damage(EDamageSource source, int amount, EDamagePattern pattern, string? stamp = null)
    {
        Source = source;
        Property = pattern;
        this.amount = amount;
        this.stamp = string.IsNullOrEmpty(stamp) ? $"{Interlocked.Increment(ref lastStamp)}" : stamp;
    }

    /// <summary>The same hit once more: a copy with a stamp of its own.</summary>
    public Damage(Damage other) : this(other.Source, other.Amount, other.Property) => DamageType = other.DamageType;

    public EDamageType DamageType { get; set; }
    public EDamageSource Source { get; }
    public EDamagePattern Property { get; }
    /// <summary>Never below 0.</summary>
    public int Amount { readonly get => Math.Max(0, amount); set => amount = value; }
    /// <summary>In a forecast: the target's resistances and weaknesses are counted in already.</summary>
    public bool IsAsFelt { get; init; }

    public static bool operator ==(Damage left, Damage right) => left.stamp == right.stamp;
    public static bool operator !=(Damage left, Damage right) => left.stamp != right.stamp;

    public readonly override bool Equals(object? other)
        => other is Damage damage && (damage.DamageType, damage.Source, damage.Property, damage.amount, damage.stamp) == (DamageType, Source, Property, amount, stamp);
    public readonly override int GetHashCode() => HashCode.Combine(DamageType, Source, Property, amount, stamp);

    public static EDamageType GetDamageType(Card? card) => card?.GetCardType() switch
    {
        ECardType.Attack_Slash => EDamageType.Slash,
        ECardType.Attack_Blunt => EDamageType.Blunt,
        ECardType.Attack_Pierce => EDamageType.Pierce,
        ECardType.Attack_Magic => EDamageType.Magic,
        _ => EDamageType.None,
    };

    /// <summary>The life that a target will lose to these hits. What goes past its block can be more than it has.</summary>
    public static int Forecast(IDamageable? target, IReadOnlyList<Damage> damages)
    {
        int direct = 0, blockable = 0;
        foreach (Damage damage in damages)
        {
            int amount = damage.ForecastOn(target);
            if (damage.Property is EDamagePattern.Unblockable or EDamagePattern.GuardBreak)
                direct += amount;
            else
                blockable += amount;
        }
        var character = target as ICharacter;
        int life = character?.GetHP()?.CurrentValue ?? 0, block = character?.GetBlock()?.CurrentValue ?? 0;
        return direct + Math.Clamp(blockable - block, 0, life);
    }

    /// <summary>How hard it will hit, block aside. One that is resisted more than fully hits for 0. The enemies strike when the heroine's turn is over.</summary>
    /// <param name="coming">What will have been laid on the target by then.</param>
    public readonly int ForecastOn(IDamageable? target, List<DamageModifier>? coming = null) => Math.Max(0, IsAsFelt || target?.GetResistances() is not { } resistances ? Amount
        : resistances.Forecast(this, isAfterTurn: target is PlayerCharacter && Round.GetCurrent() is PlayerRound, coming));

    public readonly Damage Clone() => this;
    public readonly bool IsMelee() => DamageType is EDamageType.Blunt or EDamageType.Slash or EDamageType.Pierce;

    public readonly ECharacterPose ToPose() => DamageType switch
    {
        EDamageType.Blunt => ECharacterPose.Attack_Blunt,
        EDamageType.Slash => ECharacterPose.Attack_Slash,
        EDamageType.Pierce => ECharacterPose.Attack_Pierce,
        EDamageType.Magic => ECharacterPose.Attack_Magic,
        _ => ECharacterPose.None,
    };

    public readonly void PlaySFX()
    {
        if (amount < 1)
            return;
        SFX.Play(amount >= SFX.CriticalThreshold ? ESFX.CriticalDamage : DamageType switch
        {
            EDamageType.Blunt => ESFX.BluntDamage,
            EDamageType.Slash => ESFX.SlashDamage,
            EDamageType.Pierce => ESFX.PierceDamage,
            EDamageType.Magic => ESFX.MagicDamage,
            _ => ESFX.None,
        });
    }

    public readonly void PlayVFX(SceneObject? center, IDamagingAction? damagingAction)
    {
        bool isGreat = amount >= VFX.GreatDamage();
        EDamageVFX effect = DamageType switch
        {
            EDamageType.Blunt => isGreat ? EDamageVFX.Blunt_Great : EDamageVFX.Blunt,
            EDamageType.Slash => isGreat ? EDamageVFX.Slash_Great : EDamageVFX.Slash,
            EDamageType.Pierce => isGreat ? EDamageVFX.Pierce_Great : EDamageVFX.Pierce,
            EDamageType.Magic => isGreat ? EDamageVFX.Magic_Great : EDamageVFX.Magic,
            _ => isGreat ? EDamageVFX.Default_Great : EDamageVFX.Default,
        };
        VFX.PlayDamage(effect, center, damagingAction?.GetRessolveCount() - 1 ?? 0);
    }
}
