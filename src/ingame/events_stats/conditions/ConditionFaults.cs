namespace Teka;

/// <summary>Hears what the compiler of conditions leaves out. The game plays on without it; the content builder asks, so that authors learn of it.</summary>
static class ConditionFaults
{
    [ThreadStatic] static List<string>? heard;

    public static bool IsListening => heard != null;

    /// <summary>Everything in the text that the game would not test as it is written.</summary>
    public static List<string> Find(string? text)
    {
        heard = [];
        try
        {
            BaseMatch.New(text);
            if (text?.Contains("!%") == true)
                Report("'!%' is read as '%'; write not(…) round the test");
            return heard;
        }
        finally
        {
            heard = null;
        }
    }

    public static void Report(string fault) => heard?.Add(fault);
}
