namespace Teka.StatSystem;

/// <summary>Feeds one stat into another.</summary>
class StatLinker(BaseStat? linkingStat, ELinkType link, float weight) : IOrdered
{
    public BaseStat? LinkingStat { get; } = linkingStat;
    public ELinkType Link { get; } = link;
    public float Weight { get; } = weight;
    public int Order { get; } = (int)link;

    /// <summary>Halves go to the even neighbour.</summary>
    public int Apply(int sourceValue, int linkedValue)
    {
        float linked = linkedValue * Weight;
        return Link switch
        {
            ELinkType.Addition => Round(sourceValue + linked),
            ELinkType.Percentage => Round(sourceValue + linked * 0.01f),
            ELinkType.Multiplication => Round(sourceValue * linkedValue * Weight),
            ELinkType.Modulus when linked != 0 => Round(sourceValue % linked),
            ELinkType.Substitution => Round(linked),
            _ => sourceValue,
        };

        static int Round(float value) => (int)MathF.Round(value);
    }

    public int ApplyLink(int value) => LinkingStat == null ? value : Apply(value, GetCurrent() ?? LinkingStat.Value);

    /// <summary>With the most that a random source can give.</summary>
    public int Maximize(int value) => LinkingStat is RandomizableStat random ? Apply(value, random.GetMax()) : ApplyLink(value);

    public int ApplyRaw(int value) => LinkingStat == null ? value : Apply(value, LinkingStat.RawValue);

    public int ApplyModifiersOnly(int value)
    {
        if (LinkingStat is ModifiableStat stat)
        {
            foreach (BaseModifier modifier in stat.GetModifiers())
                value = modifier.Apply(value);
        }
        return value;
    }

    /// <summary>Of what is gained and spent, the amount that is there feeds others, not the maximum.</summary>
    int? GetCurrent() => LinkingStat is VariableStat
    {
        StatType: EStat.Combo or EStat.AssistCombo or EStat.AttackCombo or EStat.SkillCombo or EStat.Block or EStat.EnergyUsage or EStat.Energy or EStat.Stacks
    } stat ? stat.CurrentValue : null;
}

/// <summary>A link as an ability's data names it: which stat of the user feeds which stat of the ability.</summary>
readonly record struct StatLink(EStat OriginStat, EStat LinkingStat, ELinkType LinkType = ELinkType.Substitution, float LinkWeight = 1);
