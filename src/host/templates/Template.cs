namespace Host;

/// <summary>An object tree as written under <c>content/templates</c>. It can be made as often as one likes.</summary>
public sealed class Template
{
    public string Name { get; internal set; } = "";

    /// <summary>The type of the component that stands for the whole.</summary>
    public Type MainType { get; internal set; } = typeof(Component);

    /// <summary>Makes the tree under a parent, or at the top of the active scene.</summary>
    public SceneObject Make(SceneObject? parent = null) => new(Name, parent);

    /// <summary>Makes the tree and answers its main component, or null where it is no <typeparamref name="T"/>.</summary>
    public T? Make<T>(SceneObject? parent = null) where T : Component => Make(parent).Get<T>();
}

/// <summary>Plain values written as data: the settings of a service or a screen.</summary>
public abstract class Sheet;
