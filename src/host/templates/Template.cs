namespace Host;

/// <summary>An object tree as written under <c>content/templates</c>. It can be made as often as one likes.</summary>
public sealed class Template
{
    internal const string Extension = ".template";

    readonly Func<Blueprint> read;
    Plan? plan;
    Template[]? whole;

    /// <param name="read">Called when the template is first made.</param>
    internal Template(string name, Func<Blueprint> read) => (Name, this.read) = (name, read);

    /// <summary>A single object with those components.</summary>
    public static Template Of(string name, params Type[] components)
        => new(name, () => new([new(null, name, -1, true, []), .. components.Select(component => new BlueprintPart(component, "", 0, true, []))], []));

    public string Name { get; }

    /// <summary>The type of the component that stands for the whole.</summary>
    public Type MainType => Ready.MainType;

    Plan Ready => plan ??= new(read(), Name);

    /// <summary>Itself, and those of which its parts make something later, such as the cells of a list.</summary>
    Template[] Whole => whole ??= [.. WithAllBelow([])];

    /// <summary>Looks up all that it needs, so that it is quickly made later. Any thread may do this.</summary>
    public void Prepare() => _ = Whole;

    /// <summary>It will be shown soon: its pictures are unpacked by other threads and go to the graphics card a few at a time, so that no frame has to take them all.</summary>
    public void Expect()
    {
        if (Pictures.Scale <= 0)
            return;
        foreach (var (picture, size) in Whole.SelectMany(template => template.Ready.Pictures))
        {
            (picture as Sprite)?.Expect(size);
            (picture as Figure)?.Expect();
        }
    }

    /// <summary>Makes the tree under a parent, or at the top of the active scene.</summary>
    public SceneObject Make(SceneObject? parent = null)
    {
        var made = (SceneObject)Ready.Build();
        made.SetParent(parent, keepPlace: false);
        return made;
    }

    /// <summary>Makes the tree and answers its main component, or null where it is no <typeparamref name="T"/>.</summary>
    public T? Make<T>(SceneObject? parent = null) where T : Component => Make(parent).Get<T>();

    HashSet<Template> WithAllBelow(HashSet<Template> found)
    {
        if (found.Add(this))
        {
            foreach (Template below in Ready.Templates)
                below.WithAllBelow(found);
        }
        return found;
    }
}

/// <summary>Plain values written as data: the settings of a service or a screen.</summary>
public abstract class Sheet;
