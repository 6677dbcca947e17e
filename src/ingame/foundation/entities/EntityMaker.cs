using System.Reflection;

namespace Teka;

/// <summary>Makes entities of a class that is only known while the game runs, from their model alone.</summary>
static class EntityMaker
{
    static readonly Dictionary<(Type, Type), Func<EntityModel, object>?> makers = [];

    public static object? Make(Type entityType, EntityModel model)
    {
        var key = (entityType, model.GetType());
        if (!makers.TryGetValue(key, out var maker))
            makers.Add(key, maker = Find(entityType, model.GetType()));
        return maker?.Invoke(model);
    }

    /// <summary>The shortest constructor that begins with the model and can do without everything else.</summary>
    static Func<EntityModel, object>? Find(Type entityType, Type modelType)
    {
        ConstructorInfo? constructor = entityType.GetConstructors().Where(Fits).MinBy(found => found.GetParameters().Length);
        if (entityType.IsAbstract || constructor == null)
        {
            Log.Error($"a {entityType.Name} cannot be made from a {modelType.Name} alone");
            return null;
        }
        object?[] others = [.. constructor.GetParameters().Skip(1).Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : null)];
        return model => constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [model, .. others], null);

        bool Fits(ConstructorInfo constructor) => constructor.GetParameters() is [var first, .. var rest]
            && first.ParameterType.IsAssignableFrom(modelType) && rest.All(parameter => parameter.HasDefaultValue || !parameter.ParameterType.IsValueType);
    }
}
