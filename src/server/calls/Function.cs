using System.Collections.Frozen;
using System.Reflection;

namespace Server;

/// <summary>Makes a static method the server's answer to a call. It takes the <see cref="Call"/> and, if there is one, the request; it returns the reply.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class FunctionAttribute(ApiName name) : Attribute
{
    public ApiName Name => name;

    /// <summary>Somebody who is signed in but has not registered may call it too.</summary>
    public bool ForGuests { get; init; }
}

/// <summary>A static method that takes the <see cref="Call"/> and runs with every call of a player. Lower orders come first.</summary>
abstract class StepAttribute : Attribute
{
    public int Order { get; init; }
}

/// <summary>Runs before the function and works out what has become due: nothing in the server runs on a timer. It must do nothing the second time.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CatchUpAttribute : StepAttribute;

/// <summary>Runs after the function, for what follows from the record whichever function changed it.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class AfterwardsAttribute : StepAttribute;

/// <summary>The functions and steps of this assembly, found by their attributes.</summary>
sealed class Function(MethodInfo method)
{
    static readonly MethodInfo[] methods = [.. typeof(Function).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))];

    public static readonly FrozenDictionary<ApiName, Function> All = methods.Where(method => method.IsDefined(typeof(FunctionAttribute)))
        .ToDictionary(method => method.GetCustomAttribute<FunctionAttribute>()!.Name, method => new Function(method)).ToFrozenDictionary();

    public static readonly Action<Call> CatchUp = Steps<CatchUpAttribute>(), Afterwards = Steps<AfterwardsAttribute>();

    readonly MethodInvoker invoker = MethodInvoker.Create(method);

    public bool ForGuests { get; } = method.GetCustomAttribute<FunctionAttribute>()!.ForGuests;

    public Type? Request { get; } = method.GetParameters().ElementAtOrDefault(1)?.ParameterType;

    public object? Invoke(Call call, object? request) => Request == null ? invoker.Invoke(null, call) : invoker.Invoke(null, call, request);

    static Action<Call> Steps<T>() where T : StepAttribute => methods.Where(method => method.IsDefined(typeof(T)))
        .OrderBy(method => method.GetCustomAttribute<T>()!.Order).ThenBy(method => $"{method.DeclaringType}.{method.Name}", StringComparer.Ordinal)
        .Select(method => method.CreateDelegate<Action<Call>>()).Aggregate((first, next) => first + next);
}
