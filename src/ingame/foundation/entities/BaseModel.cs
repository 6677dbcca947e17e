namespace Teka;

/// <summary>Carried by everything that a condition can be tested against.</summary>
interface IMatchable;

/// <summary>A record of the game's data: an id, a name and a description. An absent text reads as empty.</summary>
abstract class BaseModel : IMatchable
{
    protected BaseModel() { }

    protected BaseModel(string? id) => ID = id?.Trim() ?? "";

    protected BaseModel(string? id, string? name) : this(id) => Name = name?.Trim() ?? "";

    protected BaseModel(string? id, string? name, string? description) : this(id, name) => Description = description ?? "";

    public string ID { get; } = "";
    public string Name { get; } = "";
    public string Description { get; } = "";
}

/// <summary>The data of an entity. Entities share it and never change it.</summary>
abstract class EntityModel : BaseModel
{
    protected EntityModel(string? id, string? name) : base(id, name) { }

    protected EntityModel(string? id, string? name, string? description) : base(id, name, description) { }
}
