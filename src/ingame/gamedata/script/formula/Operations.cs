namespace Teka.XlsxDataSystem;

/// <summary>A number and the parts that are added to it, each with a factor.</summary>
sealed class StatSum(float constant, IReadOnlyList<(BaseStatFunction Part, float Weight)> parts) : BaseStatFunction
{
    /// <summary>Sums of sums become one, so that its number is all that is known beforehand.</summary>
    public static BaseStatFunction Of(BaseStatFunction left, BaseStatFunction right, float rightWeight)
    {
        var (a, b) = (AsSum(left), AsSum(right));
        float number = a.Constant + rightWeight * b.Constant;
        return a.Parts.Count + b.Parts.Count == 0 ? new ConstantToken(number) : new StatSum(number, [.. a.Parts, .. b.Parts.Select(part => (part.Part, part.Weight * rightWeight))]);
    }

    public float Constant => constant;
    public IReadOnlyList<(BaseStatFunction Part, float Weight)> Parts => parts;

    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) =>
        new SecondaryStat("Sum", EStat.None, Truncate(constant), [.. parts.Select(part => new StatLinker(part.Part.ToStat(container, user), ELinkType.Addition, part.Weight))]);

    public override float GetBaseValue() => constant;

    static StatSum AsSum(BaseStatFunction function) => function switch
    {
        StatSum sum => sum,
        ConstantToken number => new(number.Value, []),
        _ => new(0, [(function, 1)]),
    };
}

/// <summary>A number and the parts that it is multiplied with.</summary>
sealed class StatProduct(float constant, IReadOnlyList<BaseStatFunction> parts) : BaseStatFunction
{
    public static BaseStatFunction Of(BaseStatFunction left, BaseStatFunction right)
    {
        var (a, b) = (AsProduct(left), AsProduct(right));
        float number = a.Constant * b.Constant;
        return a.Parts.Count + b.Parts.Count == 0 ? new ConstantToken(number) : new StatProduct(number, [.. a.Parts, .. b.Parts]);
    }

    public float Constant => constant;
    public IReadOnlyList<BaseStatFunction> Parts => parts;

    /// <remarks>Links are rounded one by one, so the number comes last.</remarks>
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new SecondaryStat("Product", EStat.None, 1,
        [.. parts.Select((part, index) => new StatLinker(part.ToStat(container, user), ELinkType.Multiplication, index == parts.Count - 1 ? constant : 1))]);

    public override float GetBaseValue() => constant;

    static StatProduct AsProduct(BaseStatFunction function) => function switch
    {
        StatProduct product => product,
        ConstantToken number => new(number.Value, []),
        _ => new(1, [function]),
    };
}

/// <summary>A division, rounded. By nothing it gives nothing.</summary>
sealed class StatDivision(BaseStatFunction dividend, BaseStatFunction divisor) : BaseStatFunction
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user) => new Quotient(new(dividend, container, user), new(divisor, container, user));

    public override float GetBaseValue() => dividend is ConstantToken number && divisor is ConstantToken { Value: not 0 } by ? Truncate(number.Value / by.Value) : 0;

    /// <summary>A number, or a stat through a link, so that its changes are heard.</summary>
    readonly struct Operand(BaseStatFunction function, IAbilityContainer? container, IAbilityUser? user)
    {
        readonly float number = function is ConstantToken constant ? constant.Value : 0;

        public StatLinker? Link { get; } = function is ConstantToken ? null : new(function.ToStat(container, user), ELinkType.Substitution, 1);

        public float Value => Link?.ApplyLink(0) ?? number;
        public float Highest => Link?.Maximize(0) ?? number;
    }

    sealed class Quotient(Operand dividend, Operand divisor) : SecondaryStat("Quotient", EStat.None, 0, [.. new[] { dividend.Link, divisor.Link }.OfType<StatLinker>()])
    {
        public override int ApplyLinkers(int value) => Divide(dividend.Value, divisor.Value);
        public override int MaximizeLinkers(int value) => Divide(dividend.Highest, divisor.Value);

        static int Divide(float dividend, float divisor) => divisor == 0 ? 0 : (int)MathF.Round(dividend / divisor);
    }
}

/// <summary>A number between two others: a new one at each read, or always the smaller or the greater of them.</summary>
sealed class RandomRangeToken(BaseStatFunction min, BaseStatFunction max, ERangeStatType rangeType) : BaseStatFunction
{
    public override BaseStat ToStat(IAbilityContainer? container, IAbilityUser? user)
    {
        var stat = new RandomizableStat("Range", EStat.None, NumberOf(min), NumberOf(max));
        if (min is not ConstantToken)
            stat.LinkMinToStat(Current(min.ToStat(container, user)));
        if (max is not ConstantToken)
            stat.LinkMaxToStat(Current(max.ToStat(container, user)));
        stat.SetRangeType(rangeType);
        return stat;
    }

    public override float GetBaseValue() => NumberOf(min);

    /// <summary>A range asks its ends for their value; of what goes up and down, such as block, a link gives the current one.</summary>
    static BaseStat? Current(BaseStat? stat) => stat is VariableStat ? new SecondaryStat("Bound", EStat.None, 0, [new StatLinker(stat, ELinkType.Substitution, 1)]) : stat;

    static float NumberOf(BaseStatFunction function) => function is ConstantToken number ? number.Value : 0;
}
