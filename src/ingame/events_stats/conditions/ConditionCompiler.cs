/*
 * Turns a condition text into a tree of BaseMatch objects. Compile cuts the text into head, body
 * and tail, then looks the head up among the counting keywords, the plain keywords and last the
 * names of history sections. The operands of and(…), or(…) and not(…) go back through Compile,
 * which is how nesting works. A part that cannot be read becomes an empty AND and is reported to
 * ConditionFaults, which keeps reports while its Find is running.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Teka;

/// <summary>Makes conditions of texts such as "and(hand(card(type==Attack))>=2,combo(Skill>=3))". What cannot be read holds for everything.</summary>
static partial class ConditionCompiler
{
    /// <summary>
    /// These build from the body alone, so Compile reports a tail before it calls them. Case does
    /// not matter in the heads.
    /// </summary>
    static readonly Dictionary<string, Func<ConditionText, BaseMatch>> keywords = new(StringComparer.OrdinalIgnoreCase)
    {
        ["and"] = text => new AND(CompileOperands(text.Body)),
        ["or"] = text => new OR(CompileOperands(text.Body)),
        ["not"] = CompileNot,
        ["card"] = text => new CardMatch(text.Body),
        ["potion"] = text => new PotionMatch(text.Body),
        ["relic"] = text => new RelicMatch(text.Body),
        ["status"] = text => new StatusMatch(text.Body),
        ["power"] = text => new PowerMatch(text.Body),
        ["happening"] = text => new HappeningOptionMatch(text.Body),
        ["hero"] = text => new HeroMatch(text.Body),
        ["aicharacter"] = text => new AiCharacterMatch(text.Body),
        ["combo"] = text => new ComboMatch(text.Body),
        ["damage"] = text => new DamageMatch(text.Body),
    };

    /// <summary>These read a count behind their last bracket.</summary>
    static readonly Dictionary<string, Func<ConditionText, BaseMatch>> countingKeywords = new(StringComparer.OrdinalIgnoreCase)
    {
        ["dungeondeck"] = text => CountCards(EZone.DungeonDeck, text),
        ["combatdeck"] = text => CountCards(EZone.CombatDeck, text),
        ["hand"] = text => CountCards(EZone.Hand, text),
        ["discard"] = text => CountCards(EZone.DiscardPile, text),
        ["exile"] = text => CountCards(EZone.ExilePile, text),
        ["enemyzone"] = text => CountCharacters(EZone.EnemyZone, text),
        ["enemies"] = text => CountCharacters(EZone.EnemyZone, text),
        ["herozone"] = text => CountCharacters(EZone.HeroZone, text),
        ["allies"] = text => CountCharacters(EZone.HeroZone, text),
        ["graveyard"] = text => CountCharacters(EZone.Graveyard, text),
        ["dead"] = text => CountCharacters(EZone.Graveyard, text),
        ["potionzone"] = CountPotions,
        ["potionbelt"] = CountPotions,
        ["reliczone"] = CountRelics,
        ["relics"] = CountRelics,
        ["relicbelt"] = CountRelics,
        ["streak"] = text => new AiCharacterMatch { SkillHistoryMatch = new(new SkillMatch(text.Innermost), CountStreak(text)) },
    };

    public static BaseMatch Compile(string? data)
    {
        // No text means no condition, which is not a fault, so nothing is reported.
        if (string.IsNullOrEmpty(data))
            return new AND();
        // The first opening and the last closing bracket belong together, so inner ones stay in
        // the body: "not(hand(card(cost==0))>=2)" gives the head "not" and the body
        // "hand(card(cost==0))>=2".
        int start = data.IndexOf('('), end = data.LastIndexOf(')');
        // The second check covers a missing closing bracket, one that stands before the opening
        // one, and empty brackets: in "hand()" start is 4 and end is 5. Past this point the body
        // has at least one character.
        if (start < 0 || end <= start + 1)
            return Drop($"'{data}' has no brackets with something in them");
        var text = new ConditionText(data, data[..start].Trim(), data[(start + 1)..end], data[(end + 1)..].Trim());
        // This lookup must come before the report on the tail, because for these keywords the tail
        // is the count.
        if (countingKeywords.TryGetValue(text.Head, out var compile))
            return compile(text);
        if (text.Tail != "")
            ConditionFaults.Report($"'{text.Tail}' behind '{text.Head}(…)' is not read");
        return keywords.TryGetValue(text.Head, out compile) ? compile(text) : CompileHistory(text);
    }

    static AND Drop(string fault)
    {
        ConditionFaults.Report(fault);
        return new AND();
    }

    /// <summary>Blanks go, those inside names too.</summary>
    static List<BaseMatch?> CompileOperands(string body)
    {
        // This has to look before the blanks are removed. The expression is run only while
        // somebody listens, which spares the work during play.
        if (ConditionFaults.IsListening && BlankInValue().Match(body) is { Success: true } value)
            ConditionFaults.Report($"'{value.Value}' loses its blanks inside and(…), or(…) and not(…)");
        body = body.Replace(" ", "");
        var operands = new List<BaseMatch?>();
        int depth = 0, start = 0;
        // The loop goes one step past the end so that the last operand is cut off like those
        // before a comma; the length is checked first, so no letter is read there. Commas inside
        // brackets do not cut: "card(type==Skill,cost==0),combo(Skill>=3)" gives two operands, not
        // three.
        for (int i = 0; i <= body.Length; i++)
        {
            if (i == body.Length || (body[i] == ',' && depth == 0))
            {
                // The empty piece is still compiled and added, as a condition that holds for
                // everything.
                if (i == start)
                    ConditionFaults.Report("a comma without a condition behind or before it");
                operands.Add(Compile(body[start..i]));
                start = i + 1;
            }
            else if (body[i] == '(')
                depth++;
            else if (body[i] == ')')
                depth--;
        }
        return operands;
    }

    static NOT CompileNot(ConditionText text)
    {
        List<BaseMatch?> operands = CompileOperands(text.Body);
        if (operands.Count > 1)
            ConditionFaults.Report($"'not({text.Body})' only turns the first condition round");
        return new NOT(operands);
    }

    /// <summary>
    /// The whole text goes along because the zone test reads the count from it.
    /// "hand(type==Attack)&gt;=2" and "hand(card(type==Attack))&gt;=2" end in the same filter.
    /// </summary>
    static CardZoneMatch CountCards(EZone zone, ConditionText text) => new(zone, new CardMatch(text.FilterOf("card")), text.Whole);
    static CharacterZoneMatch<AiCharacter, AiCharacterModel> CountCharacters(EZone zone, ConditionText text) => new(zone, new AiCharacterMatch(text.FilterOf("aicharacter")), text.Whole);
    static ZoneMatch<Potion, PotionModel> CountPotions(ConditionText text) => new(EZone.PotionZone, new PotionMatch(text.FilterOf("potion")), text.Whole);
    static ZoneMatch<Relic, RelicModel> CountRelics(ConditionText text) => new(EZone.RelicZone, new RelicMatch(text.FilterOf("relic")), text.Whole);

    static MatchExpression<int>? CountStreak(ConditionText text)
    {
        // The filter is cut out first so that its own comparisons are not taken for the count:
        // "streak(type==Buff)>=2" leaves "streak()>=2".
        MatchExpression<int>? count = MatchExpression.CountExpression(text.Whole.Replace(text.Innermost, ""));
        if (count is null or { Operation: EMatchOperation.Any })
            ConditionFaults.Report($"'{text.Whole}' always holds; end it with a count such as '>=2'");
        return count;
    }

    /// <summary>"skill-2(type==Buff)" asks for the second newest skill, "round-1(…)" for the round before, "global dungeon(…)" for all dungeons.</summary>
    static BaseMatch CompileHistory(ConditionText text)
    {
        // The sign belongs to the number, so "skill-2" gives -2. Without a number, skills fall
        // back to -1, the newest, and sections to 0, the current one.
        string digits = RegexUtils.SignedNumbers(text.Head);
        int? number = int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int read) ? read : null;
        if (text.Head.Contains("skill", StringComparison.OrdinalIgnoreCase))
            return new AiCharacterMatch { SkillHistoryMatch = new(number ?? -1, new SkillMatch(text.Innermost)) };

        // Whether the word was there is told by the text getting shorter.
        string section = text.Head.Replace("global", "", StringComparison.OrdinalIgnoreCase);
        bool isGlobal = section.Length < text.Head.Length;
        // Replace throws on an empty search text, so a head without a number must skip it.
        // "round-1" becomes "round", which can then be read as a section.
        if (digits != "")
            section = section.Replace(digits, "");
        return UtilEnum.TryParse(section, out EArchiveTarget archive)
            ? SectionMatch.New(archive, number ?? 0, text.Body, isGlobal)
            : Drop($"there is no condition '{text.Head}(…)'");
    }

    /// <summary>
    /// Finds a value with a blank between its letters, as in "name==Fire Ball". Blanks around the
    /// operator, as in "type == Attack", do not count.
    /// </summary>
    [GeneratedRegex(@"(==|!=|>=|<=|[<>⊇%^$])[^,()=]*[^\s,()=]\s+[^\s,()][^,()]*")] private static partial Regex BlankInValue();

    /// <summary>"hand", "card(type==Skill)" and ">=2" of "hand(card(type==Skill))>=2".</summary>
    readonly record struct ConditionText(string Whole, string Head, string Body, string Tail)
    {
        /// <summary>What stands in the last brackets that were opened: "type==Skill".</summary>
        public string Innermost => RegexUtils.ExtractBetweenInnermost(Whole, '(', ')');

        /// <summary>The filter of a zone, which is one plain list of tests, with or without the keyword before it.</summary>
        public string FilterOf(string keyword)
        {
            // One pair of brackets is fine if the keyword stands before it.
            // "hand(not(card(type==Skill)))" has two opening brackets in its body, so it is
            // reported, and the filter is still just "type==Skill".
            if (Body.Contains('(') && (Body.Count(letter => letter == '(') > 1 || !Body[..Body.IndexOf('(')].Trim().Equals(keyword, StringComparison.OrdinalIgnoreCase)))
                ConditionFaults.Report($"'{Whole}' only reads '{Innermost}'; a zone takes one {keyword}(…)");
            return Innermost;
        }
    }
}
