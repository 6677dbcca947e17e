/*
 * Wraps a growing list of used skills, in which an entry may be null, and offers it by index, by
 * id and by enumeration.
 */
namespace Teka.Characters;

/// <summary>The skills that a character has used, the oldest first.</summary>
class SkillHistory : IEnumerable<CharacterSkill?>, IMatchable
{
    public List<CharacterSkill?> History { get; } = [];
    public int Count => History.Count;
    /// <summary>
    /// Null entries are dropped, so positions here need not match the indexer: a history of A,
    /// null, B has Count 3 but two ids. Repeats stay in.
    /// </summary>
    public List<string> SkillsIDList => [.. History.OfType<CharacterSkill>().Select(skill => skill.GetID())];

    /// <summary>
    /// An index outside the list gives null instead of throwing, so null can also mean a stored
    /// empty entry.
    /// </summary>
    public CharacterSkill? this[int index] => index >= 0 && index < History.Count ? History[index] : null;

    public void Add(CharacterSkill? skill) => History.Add(skill);

    public bool IsStreak(CharacterSkill? skill, int streak) => false;

    public bool IsStreak(string id, int streak) => false;

    public int CountStreak(SkillMatch? filter) => 0;

    public int CountStreak(CharacterSkill? skill, SkillMatch? filter) => 0;

    public IEnumerator<CharacterSkill?> GetEnumerator() => History.GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
