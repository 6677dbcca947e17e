namespace Protocol.Rules;

public static class Sale
{
    /// <summary>The Giff that so many pieces of a material bring.</summary>
    public static long Proceeds(int priceOfOne, int pieces) => (long)priceOfOne * pieces;
}
