namespace Teka.XlsxDataSystem;

/// <summary>A formula, or a part of one. It is shared by all abilities of a model and never changes.</summary>
abstract class BaseStatFunction
{
    /// <summary>A new stat that follows what the formula names, for a carrier and its user.</summary>
    public abstract BaseStat? ToStat(IAbilityContainer? container, IAbilityUser? user);

    /// <summary>What the formula gives before anybody's stats count. Texts show a number in colour when it differs from this.</summary>
    public abstract float GetBaseValue();

    protected static int Truncate(float value) => (int)value;
}

/// <summary>A number.</summary>
sealed class ConstantToken(float value) : BaseStatFunction
{
    public float Value => value;

    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new Stat("Constant", EStat.None, Truncate(value));
    public override float GetBaseValue() => value;
}
