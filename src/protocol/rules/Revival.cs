namespace Protocol.Rules;

public static class Revival
{
    /// <summary>The stones for which a fallen heroine stands up again.</summary>
    public const int Price = 50;
}
