namespace Teka.Characters;

/// <summary>The skills that a character has used, the oldest first.</summary>
class SkillHistory : IEnumerable<CharacterSkill?>, IMatchable
{
    public List<CharacterSkill?> History { get; } = [];
    public int Count => History.Count;
    public List<string> SkillsIDList => [.. History.OfType<CharacterSkill>().Select(skill => skill.GetID())];

    public CharacterSkill? this[int index] => index >= 0 && index < History.Count ? History[index] : null;

    public void Add(CharacterSkill? skill) => History.Add(skill);

    public bool IsStreak(CharacterSkill? skill, int streak) => skill != null && IsStreak(skill.GetID(), streak);

    /// <summary>Whether the latest skills, at least so many, all have that id.</summary>
    public bool IsStreak(string id, int streak)
    {
        if (Count == 0 || id == "")
            return false;
        int length = 0;
        while (length < Math.Min(streak, Count) && History[^(length + 1)]?.GetID() == id)
            length++;
        return length >= streak;
    }

    /// <summary>How many of the latest skills in a row pass.</summary>
    public int CountStreak(SkillMatch? filter)
    {
        int length = 0;
        while (length < Count && (filter == null || filter.IsMatch(History[^(length + 1)])))
            length++;
        return length;
    }

    public IEnumerator<CharacterSkill?> GetEnumerator() => History.GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
