namespace Host;

/// <summary>
/// A field or property that a template sets. One whose type is a component or an object is filled with the child whose id is the field's name;
/// every other one with the attribute of that name.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute
{
    /// <summary>The template is wrong without it. Everything else may be missing.</summary>
    public bool Required { get; set; }

    /// <summary>Another name in the template than the member's own.</summary>
    public string? Name { get; set; }
}
