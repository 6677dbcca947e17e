using System.Text.RegularExpressions;

namespace Builder.Audio;

/// <summary>One note of a spoken sentence.</summary>
/// <param name="At">In beats.</param>
/// <param name="Step">Steps of the scale above the speaker's own pitch.</param>
/// <param name="Stress">Decibels.</param>
readonly record struct Syllable(double At, double Beats, double Step, double Stress);

/// <summary>
/// The tune of a Japanese sentence, in a few notes. Each clause rises at its first or second note and sinks slowly; its mark decides how it ends.
/// The words themselves bend the way between, so that no two sentences sound alike and one always sounds the same.
/// </summary>
static partial class Melody
{
    const int MostNotes = 13, MostInClause = 6;
    const double MoraeInNote = 2.6;

    /// <summary>By the mark that ends a clause: its last note, how much all of it is raised and stressed, and the breath after it.</summary>
    static readonly (char Mark, double Last, double Beats, double Lift, double Stress, double Breath)[] endings =
    [
        ('？', 4, 1.6, 0, 0, 1.4), ('！', 2, 1.5, 1, 3, 1.2), ('…', -2, 2.2, -0.5, -4, 1.8), ('、', 1, 1.1, 0, 0, 0.8), ('。', -1, 1.6, 0, 0, 1.4),
    ];

    /// <summary>The kana of each vowel, and how far it bends the way: い is high, う low.</summary>
    static readonly (string Kana, double Bend)[] vowels =
    [
        ("あかがさざただなはばぱまやゃらわ", 0.3), ("いきぎしじちぢにひびぴみり", 1), ("うくぐすずつづぬふぶぷむゆゅるん", -1),
        ("えけげせぜてでねへべぺめれ", 0.6), ("おこごそぞとどのほぼぽもよょろを", -0.5),
    ];

    public static List<Syllable> Of(string sentence)
    {
        sentence = sentence.Replace("\n", "").Replace('―', '…');
        Match[] clauses = [.. Clause().Matches(sentence).Where(clause => Morae(clause.Groups[1].Value) > 0)];
        double thinning = Math.Min(1, MostNotes / Math.Max(1, clauses.Sum(clause => NotesFor(clause.Groups[1].Value))));
        List<Syllable> tune = [];
        // Who begins with a silence is a beat late.
        double at = sentence.StartsWith('…') ? 1.6 : 0;
        foreach (var (index, clause) in clauses.Index())
        {
            string words = clause.Groups[1].Value, marks = clause.Groups[2].Value;
            var ending = endings.FirstOrDefault(one => marks.Contains(one.Mark), endings[^1]);
            int count = Math.Max(1, (int)Math.Round(NotesFor(words) * thinning));
            double peak = index == 0 ? 2 : 1.4;
            // Some words are stressed on their first sound, others rise to the second.
            int top = Bend(words) > 0.5 ? 0 : 1;
            for (int i = 0; i < count; i++)
            {
                bool isLast = i == count - 1;
                string sounds = words[(i * words.Length / count)..((i + 1) * words.Length / count)];
                double bend = Bend(sounds);
                double step = isLast ? ending.Last + (ending.Mark == '！' ? 0.9 * bend : 0) : i < top ? Math.Min(0, bend) : peak * (1 - (double)(i - top) / (count - 1)) + 0.9 * bend;
                // A stop cuts the note short, a long vowel holds it.
                double beats = (isLast ? ending.Beats : 1) * (sounds.Contains('っ') || sounds.Contains('ッ') ? 0.7 : sounds.Contains('ー') ? 1.5 : 1);
                tune.Add(new(at, beats, step + ending.Lift, ending.Stress + (i == top ? 2 : 0)));
                at += beats;
            }
            at += ending.Breath;
        }
        return tune;
    }

    /// <summary>A short cry has a note for each of its sounds, a long clause only their outline.</summary>
    static double NotesFor(string words) => Math.Clamp(Math.Round(Morae(words) / MoraeInNote), Math.Min(3, Math.Ceiling(Morae(words))), MostInClause);

    /// <summary>What is no kana bends somehow, but always the same way.</summary>
    static double Bend(string sounds)
    {
        char first = sounds.FirstOrDefault(char.IsLetter);
        char kana = first is >= 'ァ' and <= 'ヶ' ? (char)(first - 'ァ' + 'ぁ') : first;
        return vowels.FirstOrDefault(vowel => vowel.Kana.Contains(kana), (Kana: "", Bend: 0.5 * (first % 5) - 1)).Bend;
    }

    static double Morae(string words) => words.Sum(letter => !char.IsLetterOrDigit(letter) || "ゃゅょっャュョッー".Contains(letter) ? 0 : letter >= '一' ? 1.7 : 1);

    [GeneratedRegex("([^、。！？…]+)([、。！？…]*)")]
    private static partial Regex Clause();
}
