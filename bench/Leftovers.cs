using Tests.Run;

namespace Bench;

/// <summary>Finds what runs leave behind: take it on the empty stage after a first run, and compare after others.</summary>
sealed class Leftovers
{
    readonly Dictionary<string, int> before = Count();

    /// <summary>Some things are made once and for good, such as the players of voices: one more of a kind counts for none.</summary>
    public IEnumerable<(string Thing, int Number)> Find() => Count().Where(now => now.Value > before.GetValueOrDefault(now.Key) + 1).Select(now => (now.Key, now.Value));

    static Dictionary<string, int> Count() => Census.Take().CountBy(thing => thing).ToDictionary();
}
