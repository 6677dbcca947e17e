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

    public static bool operator ==(Damage left, Damage right) => left.stamp == right.stamp;
    public static bool operator !=(Damage left, Damage right) => left.stamp != right.stamp;

    public readonly override bool Equals(object? other)
        => other is Damage damage && (damage.DamageType, damage.Source, damage.Property, damage.amount, damage.stamp) == (DamageType, Source, Property, amount, stamp);
    public readonly override int GetHashCode() => HashCode.Combine(DamageType, Source, Property, amount, stamp);

    public static EDamageType GetDamageType(Card? card) => EDamageType.None;
    /// <summary>The life that a target will lose to these hits.</summary>
    public static int Forecast(IDamageable target, IReadOnlyList<Damage> damages) => 0;

    public readonly Damage Clone() => this;
    public readonly bool IsMelee() => DamageType is EDamageType.Blunt or EDamageType.Slash or EDamageType.Pierce;
    public readonly ECharacterPose ToPose() => ECharacterPose.None;
    public readonly void PlaySFX() { }
    public readonly void PlayVFX(SceneObject? center, IDamagingAction? damagingAction) { }
}
