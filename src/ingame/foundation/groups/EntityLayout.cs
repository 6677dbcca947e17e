/*
 * Gives the layouts that the inspector shows their common ground: a list of what they contain, a
 * description written at each showing, and an event raised on closing.
 */
namespace Teka;

/// <summary>Something that the inspector can show.</summary>
interface IEntityLayout : IEntity
{
    void OnCloseInspector();
    /// <summary>A new list of what the layout shows.</summary>
    List<BaseEntity?> GetEntities();
}

class EntityLayoutModel : EntityModel
{
    public EntityLayoutModel(string id, string name) : base(id, name) { }

    public EntityLayoutModel(string id, string name, string? description) : base(id, name, description) { }
}

class EntityLayoutView : EntityView
{
    [Authored] Label? description;

    public void SetDescription(string text) => description.Write(text);
}

abstract class EntityLayout<T, U>(T? model, U? view) : Entity<T, U>(model, view), IEntityLayout where T : EntityLayoutModel where U : EntityLayoutView
{
    /// <summary>
    /// EntityInspector.PutAway calls this once the view is trashed and before InspectionLayout is
    /// cleared.
    /// </summary>
    public void OnCloseInspector() => Raise(new RefuseItemEvent());

    public abstract List<BaseEntity?> GetEntities();

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        AttachedView?.SetDescription(Model?.Description ?? "");
    }
}
