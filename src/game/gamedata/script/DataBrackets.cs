namespace Teka.XlsxDataSystem;

/// <summary>A pair of brackets. A group ends at the next closing bracket of its line; groups never nest.</summary>
readonly record struct DataBrackets(char Opening, char Closing)
{
    public string Brackets => $"{Opening}{Closing}";

    public bool IsInString(string? source) => source != null && source.Contains(Opening) && source.Contains(Closing);

    /// <summary>What the first group holds.</summary>
    public string ExtractContents(string? source) => RegexUtils.ExtractBetween(source, Opening, Closing).Trim();

    public string Insert(string source) => $"{Opening}{source}{Closing}";

    /// <summary>Adds a group unless the text has one already.</summary>
    public string InsertUnique(string oldString, string insertString) => IsInString(oldString) ? oldString : oldString + Insert(insertString);

    public string Remove(string source) => IsInString(source) ? RegexUtils.RemoveBetween(source, Opening, Closing).Replace(Brackets, "") : source;
}
