using System.Text;

namespace Teka.XlsxDataSystem;

/// <summary>A pair of brackets. A group ends at the next closing bracket of its line; groups never nest.</summary>
readonly record struct DataBrackets(char Opening, char Closing)
{
    public string Brackets => $"{Opening}{Closing}";

    public bool IsInString(string? source) => source != null && source.Contains(Opening) && source.Contains(Closing);

    /// <summary>What the first group holds.</summary>
    public string ExtractContents(string? source) => Find(source, 0) is { } group ? source![(group.Start + 1)..(group.End - 1)].Replace($"{Opening}", "").Trim() : "";

    public string Insert(string source) => $"{Opening}{source}{Closing}";

    /// <summary>Adds a group unless the text has one already.</summary>
    public string InsertUnique(string oldString, string insertString) => IsInString(oldString) ? oldString : oldString + Insert(insertString);

    public string Remove(string source)
    {
        if (Find(source, 0) is not { } group)
            return source;
        var rest = new StringBuilder();
        int end = 0;
        for (DataGroup? next = group; next is { } found; next = Find(source, end))
        {
            rest.Append(source, end, found.Start - end);
            end = found.End;
        }
        return rest.Append(source, end, source.Length - end).ToString();
    }

    /// <summary>The next group with its brackets.</summary>
    public DataGroup? Find(string? source, int from)
    {
        for (int start = source?.IndexOf(Opening, from) ?? -1; start >= 0; start = source!.IndexOf(Opening, start + 1))
        {
            int end = source!.IndexOfAny([Closing, '\n'], start + 1);
            if (end < 0)
                return null;
            if (source[end] == Closing)
                return new(start, end + 1);
        }
        return null;
    }
}

readonly record struct DataGroup(int Start, int End);
