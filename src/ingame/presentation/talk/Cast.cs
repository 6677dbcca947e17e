namespace TekaTalkPart;

/// <summary>Everybody whom a script may name.</summary>
class Cast : Sheet
{
    public const string Path = "stories/cast";

    [Authored] public List<Role> Roles { get; set; } = [];

    public Role? Find(string? name) => Roles.Find(role => role.Name == name);
}

class Role
{
    /// <summary>What scripts call it.</summary>
    [Authored] public string Name { get; set; } = "";

    /// <summary>What stands over its lines, where that is not its name.</summary>
    [Authored] public string? Billing { get; set; }

    /// <summary>A path, so that only those are read who enter. Without one it is only ever heard.</summary>
    [Authored] public string? Figure { get; set; }

    /// <summary>Stands before the name of each pose that a script gives it.</summary>
    [Authored] public string Poses { get; set; } = "";

    [Authored] public float Scale { get; set; } = 1;

    /// <summary>How far its head is above the boards.</summary>
    [Authored] public float Height { get; set; } = 500;

    [Authored] public bool FacesLeft { get; set; }
    [Authored] public Colour Colour { get; set; } = Colour.White;

    public Figure? LoadFigure() => ABResourceLoadFactory.Load<Figure>(Figure);
}
