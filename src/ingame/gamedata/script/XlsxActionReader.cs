namespace Teka.XlsxDataSystem;

/// <summary>Reads what an ability does: a keyword with bracketed arguments.</summary>
static class XlsxActionReader
{
    static readonly HashSet<string> harmful = ["BreakGuard", "DealDamage", "LoseHP", "AddDamageWeakness", "SetIncomingDamage", "ExileCard", "Discard", "Dispose", "DrainLife", "ApplyStatus", "ModifyStatus"];

    /// <summary>The action as a prototype; none for a keyword that does not exist.</summary>
    public static BaseAction? ReadAction(string? actionData, ScriptNotes? notes = null)
    {
        string text = BracketsGlossary.RemoveTrash(actionData), arguments = BracketsGlossary.ExtractArguments(text);
        BaseAction? action = NewAction(BracketsGlossary.ExtractName(text), arguments, notes);
        action?.SetImmediate(arguments.Contains("immediate", StringComparison.OrdinalIgnoreCase));
        return action;
    }

    public static BaseAction? NewAction(string actionName, string arguments, ScriptNotes? notes = null)
    {
        if (ActionKeywords.All.TryGetValue(actionName.Trim(), out var make))
            return make(new ActionArguments(arguments, notes));
        notes?.Faults.Add($"there is no action '{actionName}'{Spelling.Guess(actionName, ActionKeywords.All.Keys)}");
        return null;
    }

    /// <summary>Whether the effect is meant to hurt, which decides how its number is coloured.</summary>
    public static bool IsHarmful(string actionName, string arguments) =>
        harmful.Contains(actionName) || (actionName == "ClearParameter" && new ActionArguments(arguments).ReadModificationAffinity() == EEffectAffinity.Debuff);
}
