namespace Teka.XlsxDataSystem;

/// <summary>What each kind of brackets means in a cell such as <c>DealDamage【Unblockable】&lt;Attack>〔a comment〕</c>. Several roles share a pair; each reader looks only for its own.</summary>
static class BracketsGlossary
{
    /// <summary>Comments.</summary>
    public static readonly DataBrackets TrashBrackets = new('〔', '〕');
    public static readonly DataBrackets EffectSourceBrackets = new('<', '>');
    public static readonly DataBrackets CardTypeBrackets = EffectSourceBrackets;
    public static readonly DataBrackets ActionTypeBrackets = EffectSourceBrackets;
    public static readonly DataBrackets TargetIDBrackets = new('【', '】');
    public static readonly DataBrackets DamagePatternBrackets = TargetIDBrackets;
    public static readonly DataBrackets CampBrackets = TargetIDBrackets;
    public static readonly DataBrackets ConditionBrackets = TargetIDBrackets;
    public static readonly DataBrackets CardCostBrackets = TargetIDBrackets;
    public static readonly DataBrackets CardRarityBrackets = TargetIDBrackets;
    public static readonly DataBrackets StatBrackets = TargetIDBrackets;
    public static readonly DataBrackets DurationTickBrackets = TargetIDBrackets;
    public static readonly DataBrackets CardUpgradeBrackets = new('『', '』');
    public static readonly DataBrackets ModificationBrackets = CardUpgradeBrackets;
    public static readonly DataBrackets RatioBrackets = CardUpgradeBrackets;
    public static readonly DataBrackets PersistencyBrackets = CardUpgradeBrackets;
    public static readonly DataBrackets CardCategoryBrackets = new('「', '」');
    public static readonly DataBrackets ModificationAffinityBrackets = new('(', ')');
    public static readonly DataBrackets FrequencyBrackets = ModificationAffinityBrackets;
    public static readonly DataBrackets SecondaryEffectBrackets = ModificationAffinityBrackets;

    /// <summary>What is no part of a name.</summary>
    public static IReadOnlyList<DataBrackets> AllBrackets { get; } =
        [TargetIDBrackets, new('〖', '〗'), CardUpgradeBrackets, TrashBrackets, CardCategoryBrackets, ModificationAffinityBrackets, EffectSourceBrackets, new('≪', '≫')];

    public static string RemoveTrash(string? rawData) => TrashBrackets.Remove(rawData ?? "").Trim();

    /// <summary>The keyword: what stands outside all brackets.</summary>
    public static string ExtractName(string? rawData)
    {
        string name = rawData ?? "";
        foreach (DataBrackets brackets in AllBrackets)
            name = brackets.Remove(name);
        return name.Trim();
    }

    /// <summary>The cell without its keyword. A group keeps all its words, even one that names the keyword.</summary>
    public static string ExtractArguments(string? rawData)
    {
        string text = RemoveTrash(rawData), name = ExtractName(text), arguments = "";
        if (name == "")
            return text;
        for (int at = 0; at < text.Length;)
        {
            DataGroup group = AllBrackets.Select(brackets => brackets.Find(text, at)).OfType<DataGroup>().DefaultIfEmpty(new(text.Length, text.Length)).MinBy(found => found.Start);
            arguments += text[at..group.Start].Replace(name, "") + text[group.Start..group.End];
            at = group.End;
        }
        return arguments.Trim();
    }

    /// <summary>"2" of the cost cell 【2】.</summary>
    public static string ExtractCardCost(string? costData) => CardCostBrackets.ExtractContents(costData);
}
