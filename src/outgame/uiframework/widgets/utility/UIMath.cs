namespace Outgame.UI.Utility;

static class UIMath
{
    /// <summary>From 0 to <paramref name="m"/> - 1, for numbers below 0 too.</summary>
    public static int Mod(int x, int m) => (x % m + m) % m;
}

static class ChapterNameParser
{
    /// <summary>The first number in a name; 0 where there is none, or one that is too large.</summary>
    public static int ReadDigit(string text) =>
        int.TryParse(string.Concat(text.SkipWhile(letter => !char.IsDigit(letter)).TakeWhile(char.IsDigit)), out int number) ? number : 0;
}
