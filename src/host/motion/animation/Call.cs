using System.Collections.Concurrent;
using System.Reflection;

namespace Host;

/// <summary>Calls a public method by name on the components of the animator's object.</summary>
public sealed class Call
{
    static readonly ConcurrentDictionary<(Type, string, int), MethodInfo?> methods = new();

    object?[]? arguments;

    [Authored] public float At { get; set; }

    [Authored(Required = true)] public string Method { get; set; } = "";

    /// <summary>What the method is given: a text, a number or an asset, as the method wants it.</summary>
    [Authored] public string? With { get; set; }

    /// <summary>Calls it on the nearest object, from this one upwards, with a component that has the method.</summary>
    public void MakeAbove(SceneObject from)
    {
        for (SceneObject? at = from; at != null; at = at.Parent)
        {
            if (TryMake(at))
                return;
        }
        Log.Warning($"{from.Name} calls {Method}, which nothing above it knows");
    }

    internal void Make(SceneObject on)
    {
        if (!TryMake(on))
            Log.Warning($"an animation calls {Method}, which nothing on {on.Name} knows");
    }

    bool TryMake(SceneObject on)
    {
        bool isHeard = false;
        foreach (Component component in on.Components)
        {
            if (methods.GetOrAdd((component.GetType(), Method, With == null ? 0 : 1), static key => Find(key.Item1, key.Item2, key.Item3)) is not { } method)
                continue;
            isHeard = true;
            try
            {
                method.Invoke(component, arguments ??= Arguments(method));
            }
            catch (Exception error)
            {
                Log.Error(error is TargetInvocationException { InnerException: { } inner } ? inner : error, $"an animation's call of {Method} on {on.Name}");
            }
        }
        return isHeard;
    }

    object?[] Arguments(MethodInfo method)
    {
        ParameterInfo[] parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = i == 0 && With != null ? WrittenValue.Read(parameters[0].ParameterType, With) : parameters[i].DefaultValue;
        return values;
    }

    /// <summary>The method that takes so many arguments; further ones must be optional.</summary>
    static MethodInfo? Find(Type type, string name, int given) =>
        type.GetMethods().FirstOrDefault(method => method.Name == name && method.GetParameters() is var wanted && wanted.Length >= given && wanted.Skip(given).All(parameter => parameter.IsOptional));
}
