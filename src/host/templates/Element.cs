using System.Xml;

namespace Host;

/// <summary>One attribute as it was written.</summary>
/// <param name="Name">"size", "Canvas.layer", or "caption.text" for a part of an included template.</param>
readonly record struct Written(string Name, string Text, string File, int Line);

/// <summary>An element of a template or a data file, before anybody has asked what it means.</summary>
sealed class Element(string name, string file, int line)
{
    public string Name { get; set; } = name;
    public string File { get; } = file;
    public int Line { get; } = line;

    /// <summary>In the order in which they count: a later one beats an earlier one of the same name.</summary>
    public List<Written> Attributes { get; init; } = [];

    public List<Element> Children { get; private init; } = [];

    public string? this[string attribute]
    {
        get
        {
            int index = Attributes.FindLastIndex(written => written.Name == attribute);
            return index < 0 ? null : Attributes[index].Text;
        }
    }

    /// <summary>Answers an attribute and strikes it out.</summary>
    public Written? Take(string attribute)
    {
        int index = Attributes.FindLastIndex(written => written.Name == attribute);
        if (index < 0)
            return null;
        Written taken = Attributes[index];
        Attributes.RemoveAll(written => written.Name == attribute);
        return taken;
    }

    public Element Copy() => new(Name, File, Line) { Attributes = [.. Attributes], Children = [.. Children.Select(child => child.Copy())] };

    /// <summary>The first element of that id, this one included.</summary>
    public Element? Find(string id) => this["id"] == id || this["name"] == id ? this : Children.Select(child => child.Find(id)).FirstOrDefault(found => found != null);

    /// <summary>Reads the text of a file.</summary>
    /// <exception cref="WrittenException">It is no sound XML.</exception>
    public static Element Parse(string text, string file)
    {
        var open = new Stack<Element>();
        Element? root = null;
        using var reader = XmlReader.Create(new StringReader(text), new() { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit });
        var place = (IXmlLineInfo)reader;
        try
        {
            while (reader.Read())
            {
                if (reader.NodeType == XmlNodeType.EndElement)
                    open.Pop();
                else if (reader.NodeType == XmlNodeType.Text)
                    throw new WrittenException(file, place.LineNumber + reader.Value[..^reader.Value.TrimStart().Length].Count(sign => sign == '\n'), $"'{reader.Value.Trim()}' stands between the elements; texts are written in attributes");
                if (reader.NodeType != XmlNodeType.Element)
                    continue;
                var element = new Element(reader.Name, file, place.LineNumber);
                bool isEmpty = reader.IsEmptyElement;
                while (reader.MoveToNextAttribute())
                    element.Attributes.Add(new(reader.Name, reader.Value, file, place.LineNumber));
                if (open.TryPeek(out Element? parent))
                    parent.Children.Add(element);
                else
                    root = element;
                if (!isEmpty)
                    open.Push(element);
            }
        }
        catch (XmlException error)
        {
            throw new WrittenException(file, error.LineNumber, error.Message);
        }
        return root!;
    }
}

/// <summary>Something that a person wrote cannot be meant like that.</summary>
sealed class WrittenException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;

    public override string ToString() => $"{File}({Line}): error: {Message}";
}
