/*
 * Turns the text of one action cell into typed values. The readers search the whole text and
 * consume nothing, so their order does not change what they find, and two readers that share a
 * pair of brackets see the same group. Enumeration words go through ReadWord and modification
 * signs through ReadSymbol. A word that cannot be read gives a fallback value instead of an
 * exception, and the fault is written down only if the caller passed notes.
 */
using System.Globalization;

namespace Teka.XlsxDataSystem;

/// <summary>The bracketed arguments of an action cell. Each reader looks for the first group of its own brackets, and has a default where there is none.</summary>
sealed class ActionArguments(string text, ScriptNotes? notes = null)
{
    /// <summary>
    /// The empty key makes a cell without a sign an addition.
    /// </summary>
    static readonly Dictionary<string, EModifierType> modifications = new()
    {
        [""] = EModifierType.Addition,
        ["+"] = EModifierType.Addition,
        ["%"] = EModifierType.Percentage,
        ["*"] = EModifierType.Multiplication,
        ["="] = EModifierType.Substitution,
        ["-"] = EModifierType.Substruction,
    };

    /// <summary>
    /// Differs from the table above: '-' gives Addition like '+', and '*' is no key, so it ends as
    /// None with a fault.
    /// </summary>
    static readonly Dictionary<string, EDamageModifierType> damageModifications = new()
    {
        [""] = EDamageModifierType.Addition,
        ["+"] = EDamageModifierType.Addition,
        ["-"] = EDamageModifierType.Addition,
        ["%"] = EDamageModifierType.Percent,
        ["="] = EDamageModifierType.Substitution,
    };

    public string Text => text;

    /// <summary>
    /// Leaves no reference in the notes; use the generic overload where the id belongs to a table.
    /// </summary>
    public string ReadTargetID() => BracketsGlossary.TargetIDBrackets.ExtractContents(text);

    /// <summary>The id of a model of the game's tables.</summary>
    public string ReadTargetID<T>() where T : EntityModel
    {
        string id = ReadTargetID();
        // Noted together with its model type, even when the id is empty.
        notes?.References.Add((typeof(T), id));
        return id;
    }

    public BaseMatch ReadCondition()
    {
        // Conditions and target ids share the brackets 【】, so an empty target id means that no
        // condition was given. The fault does not stop the reading: the caller still gets the
        // match for an empty text.
        if (ReadTargetID() == "")
            notes?.Faults.Add("the condition in 【】 is missing");
        return ReadOptionalCondition();
    }

    /// <summary>None holds for everything.</summary>
    public BaseMatch ReadOptionalCondition() => BaseMatch.New(BracketsGlossary.ConditionBrackets.ExtractContents(text));

    /// <summary>
    /// Rarity, category, type and upgrade each have a different pair of brackets, so one cell can
    /// state all four in any order.
    /// </summary>
    public ERarity ReadCardRarity() => ReadWord(BracketsGlossary.CardRarityBrackets, ERarity.Any);
    public EHero ReadCardCategory() => ReadWord(BracketsGlossary.CardCategoryBrackets, EHero.Any);
    /// <summary>
    /// Passes Any for an unknown word too; the neighbouring readers fall back to member 0 there.
    /// </summary>
    public ECardType ReadCardType() => ReadWord(BracketsGlossary.CardTypeBrackets, ECardType.Any, ECardType.Any);
    public EUpgradeType ReadCardUgrade() => ReadWord(BracketsGlossary.CardUpgradeBrackets, EUpgradeType.NotUpgraded);
    public EModifierType ReadModification() => ReadSymbol(modifications, EModifierType.None);
    public EDamageModifierType ReadDamageModification() => ReadSymbol(damageModifications, EDamageModifierType.None);
    public EEffectAffinity ReadModificationAffinity() => ReadWord(BracketsGlossary.ModificationAffinityBrackets, EEffectAffinity.None);
    /// <summary>
    /// Reads the same round brackets as ReadModificationAffinity but into another enumeration, so a
    /// cell can serve one of the two.
    /// </summary>
    public EDamageModifierAxis ReadDamageModificationAxis() => ReadWord(BracketsGlossary.ModificationAffinityBrackets, EDamageModifierAxis.None);
    public EDamageSource ReadDamageSource() => ReadWord(BracketsGlossary.EffectSourceBrackets, EDamageSource.None);
    public EDamagePattern ReadDamagePattern() => ReadWord(BracketsGlossary.DamagePatternBrackets, EDamagePattern.Normal);
    public EStat ReadStat() => ReadWord(BracketsGlossary.StatBrackets, EStat.None);
    public ECampOption ReadCampOption() => ReadWord(BracketsGlossary.CampBrackets, ECampOption.None);

    /// <summary>A decimal number; whatever parts its digits is the point.</summary>
    public float ReadRatio()
    {
        // No group is the normal case and gives 1 without a fault; text that is no number gives 1
        // with one.
        if (!BracketsGlossary.RatioBrackets.IsInString(text))
            return 1;
        string ratio = BracketsGlossary.RatioBrackets.ExtractContents(text);
        // The invariant culture expects a point. Under a locale with a decimal comma, '0.5' would
        // fail to parse.
        if (float.TryParse(RegexUtils.DotNumbers(ratio), NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            return number;
        notes?.Faults.Add($"'{ratio}' is no number");
        return 1;
    }

    /// <summary>A status and its level: (毒,2).</summary>
    public (string StatusID, int Level) ReadSecondaryEffect()
    {
        // Empty pieces are dropped, so an empty group yields no piece at all and the id becomes an
        // empty string.
        string[] pieces = BracketsGlossary.SecondaryEffectBrackets.ExtractContents(text).Split(',', StringSplitOptions.RemoveEmptyEntries);
        string id = pieces.Length > 0 ? pieces[0] : "";
        notes?.References.Add((typeof(StatusModel), id));
        if (pieces.Length < 2)
            return (id, 1);
        // (毒,2) gives level 2, (毒) has already returned level 1, and a second piece that is no
        // whole number gives 0.
        return (id, int.TryParse(pieces[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int level) ? level : 0);
    }

    public string ReadActionName() => BracketsGlossary.ActionTypeBrackets.ExtractContents(text);

    /// <summary>A class of actions; null for a name that none has.</summary>
    public Type? ReadActionType()
    {
        string name = ReadActionName();
        // The search covers the namespace and assembly of BaseAction and respects case, so a class
        // of actions placed elsewhere is not found by its name.
        Type? found = name == "" ? null : typeof(BaseAction).Assembly.GetType($"{typeof(BaseAction).Namespace}.{name}");
        // IsAssignableFrom is false for null, so an unknown name and a class that is no action
        // both end in the fault below.
        if (typeof(BaseAction).IsAssignableFrom(found))
            return found;
        notes?.Faults.Add($"there is no class of actions called '{name}'");
        return null;
    }

    public EZone ReadZone() => XlsxTargetReader.ReadZone(text);

    /// <summary>Somebody else than the ability's own target: who receives, or where to.</summary>
    public BaseTargetModel ReadTargetModel()
    {
        BaseTargetModel target = XlsxTargetReader.ReadTargetData(text);
        // The check runs only when there are notes to write to; the target is returned with or
        // without a fault.
        if (notes != null && XlsxTargetReader.FindFault(text, target) is { } fault)
            notes.Faults.Add(fault);
        return target;
    }

    /// <param name="absent">Without such a group.</param>
    /// <param name="unknown">For a word that names no member; by default the member 0.</param>
    T ReadWord<T>(DataBrackets brackets, T absent, T unknown = default) where T : struct, Enum
    {
        // A missing group is legitimate and silent, while a word that does not parse is a fault.
        // The two cases therefore have separate fallbacks.
        if (!brackets.IsInString(text))
            return absent;
        string word = brackets.ExtractContents(text);
        if (UtilEnum.TryParse(word, out T value))
            return value;
        notes?.Faults.Add($"'{word}' is none of {string.Join(", ", Enum.GetNames<T>())}");
        return unknown;
    }

    /// <summary>
    /// Has no test for a missing group, unlike ReadWord: the empty key of the table answers for it.
    /// Ratios and card upgrades use the same brackets 『』, so a number such as 『0.5』 is an unknown
    /// symbol here.
    /// </summary>
    T ReadSymbol<T>(Dictionary<string, T> symbols, T unknown)
    {
        string symbol = BracketsGlossary.ModificationBrackets.ExtractContents(text);
        if (symbols.TryGetValue(symbol, out T? value))
            return value;
        notes?.Faults.Add($"'{symbol}' is none of {string.Join(' ', symbols.Keys)}");
        return unknown;
    }
}
