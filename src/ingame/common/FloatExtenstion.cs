namespace Teka.Common;

static class FloatExtenstion
{
    /// <summary>The nearest whole number, halves away from zero.</summary>
    public static int TrueRound(this float value) => (int)MathF.Round(value, MidpointRounding.AwayFromZero);
}
