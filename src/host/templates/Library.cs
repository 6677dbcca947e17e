namespace Host;

/// <summary>What a template may refer to while it is read from its text.</summary>
abstract class Library
{
    public virtual StyleSheet Styles => StyleSheet.Empty;

    /// <summary>
    /// Whether attributes that begin with "sample." and what lies in a Sample element count. They show what a template looks like in use, and never reach the game.
    /// </summary>
    public virtual bool ShowsSamples => false;

    /// <summary>The text of another template, or null where there is none.</summary>
    public virtual Element? Find(string path) => null;

    /// <summary>Whether an asset of that type can be had.</summary>
    public virtual bool Has(Type type, string path) => true;
}

/// <summary>
/// Turns a file's elements into plain ones: styles, samples and the templates that are put inside are written out,
/// so that only objects, components and values are left.
/// </summary>
sealed class Expansion(Library library, Faults faults)
{
    const string SampleValue = "sample.", SamplePart = "Sample";

    /// <summary>Stands for whatever the template is that it names.</summary>
    public const string Slot = "Slot";

    readonly Stack<string> inside = new();

    public void Expand(Element element)
    {
        UseSampleValues(element);
        UseSampleParts(element);
        library.Styles.Apply(element, faults);
        foreach (Element child in element.Children)
            Expand(child);
        if (element.Take("template") is { } template)
            Include(template, element);
        else if (element.Name == Slot)
            faults.Add(element, "a Slot needs a template");
    }

    void UseSampleParts(Element element)
    {
        for (int i = element.Children.Count - 1; i >= 0; i--)
        {
            Element child = element.Children[i];
            if (child.Name != SamplePart)
                continue;
            element.Children.RemoveAt(i);
            if (library.ShowsSamples)
                element.Children.InsertRange(i, child.Children);
        }
    }

    void UseSampleValues(Element element)
    {
        for (int i = element.Attributes.Count - 1; i >= 0; i--)
        {
            Written written = element.Attributes[i];
            if (!written.Name.StartsWith(SampleValue, StringComparison.Ordinal))
                continue;
            element.Attributes.RemoveAt(i);
            if (library.ShowsSamples)
                element.Attributes.Add(written with { Name = written.Name[SampleValue.Length..] });
        }
    }

    /// <summary>The element becomes the template's root. What was written on it and in it comes on top.</summary>
    void Include(Written template, Element user)
    {
        if (inside.Contains(template.Text))
        {
            faults.Add(template, $"{template.Text} would lie inside itself");
            return;
        }
        if (library.Find(template.Text) is not { } found)
        {
            faults.Add(template, $"there is no template {template.Text}");
            return;
        }
        inside.Push(template.Text);
        Element root = found.Copy();
        Expand(root);
        inside.Pop();

        TakeOverType(root, user);
        // Before anything is put inside, so that only the template's own parts are meant.
        foreach (Written written in user.Attributes)
            Override(root, written, template);
        foreach (var (child, place) in user.Children.ConvertAll(child => (child, PlaceOf(child, root))))
            place.Children.Add(child);
        user.Name = root.Name;
        user.Attributes.Clear();
        user.Attributes.AddRange(root.Attributes);
        user.Children.Clear();
        user.Children.AddRange(root.Children);
    }

    /// <summary>"caption.text" is the text of the part called caption, "ok.caption.text" that of the caption in the part ok, "Canvas.layer" a component's value.</summary>
    void Override(Element element, Written written, Written template)
    {
        int dot = written.Name.IndexOf('.');
        if (dot < 0 || char.IsUpper(written.Name[0]))
            element.Attributes.Add(written);
        else if (element.Find(written.Name[..dot]) is { } part)
            Override(part, written with { Name = written.Name[(dot + 1)..] }, template);
        else
            faults.Add(written, $"{template.Text} has no part '{written.Name[..dot]}'");
    }

    /// <summary>What is written inside a template's element goes into the part that it names, else into the part called "content", else to the template's end.</summary>
    Element PlaceOf(Element child, Element root)
    {
        Written? slot = child.Take("slot");
        Element? place = root.Find(slot?.Text ?? "content");
        if (slot != null && place == null)
            faults.Add(child, $"there is no part '{slot.Value.Text}' to put this into");
        return place ?? root;
    }

    /// <summary>An element of another type than the template's root keeps its own; the root's component then stands beside it.</summary>
    static void TakeOverType(Element root, Element user)
    {
        if (user.Name == Slot || user.Name == root.Name)
            return;
        string before = root.Name;
        root.Name = user.Name;
        if (!TypeBook.IsComponent(before) || TypeBook.IsKindOf(user.Name, before))
            return;
        for (int i = 0; i < root.Attributes.Count; i++)
        {
            Written written = root.Attributes[i];
            // What it does not know is meant for a component that came "with" it.
            if (!TemplateReader.IsCommon(written.Name) && (written.Name == "enabled" || AuthoredType.Of(TypeBook.Find(before)!).Find(written.Name) != null))
                root.Attributes[i] = written with { Name = $"{before}.{written.Name}" };
        }
        root.Attributes.Insert(0, new("with", before, root.File, root.Line));
    }
}
