namespace Teka.XlsxDataSystem;

/// <summary>A formula of the data that becomes a live stat for a carrier and its user.</summary>
abstract class BaseStatFunction
{
    public abstract BaseStat? ToStat(IAbilityContainer? container, IAbilityUser? user);
    public abstract float GetBaseValue();
}
