namespace Teka.ActionSystem;

/// <summary>Finds what an action is about by the name that the data gives it.</summary>
static class ActionModels
{
    /// <summary>The model of that id, or all that match. With neither there is none: a missing id must not mean everything.</summary>
    public static List<M> Find<M>(string id, BaseMatch? matching) where M : EntityModel
        => matching != null ? [.. DatabaseManager.GetAll<M>().Where(matching.IsMatch)] : DatabaseManager.Find<M>(id) is { } found ? [found] : [];

    /// <summary>An action about a kind of actions that is only known at run time, such as <c>Disable&lt;TakeTurn&gt;</c>; none where it is no action.</summary>
    public static BaseAction? Make(Type genericAction, Type? kind, params object[] arguments)
        => kind?.IsAssignableTo(typeof(BaseAction)) == true ? (BaseAction?)Activator.CreateInstance(genericAction.MakeGenericType(kind), arguments) : null;
}
