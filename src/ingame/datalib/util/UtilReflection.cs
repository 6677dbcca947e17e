using System.Reflection;

namespace LumiKDX.Utilities;

public static class UtilReflection
{
    /// <summary>
    /// Calls a static method of a generic class whose type argument is only known at run time, such as <c>Disable&lt;T&gt;.CreateInstance()</c>.
    /// Null when that fails.
    /// </summary>
    public static object? CallGenericDynamically(Type genericClass, string method, Type typeArgument, params object?[] arguments)
    {
        const BindingFlags anyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy | BindingFlags.DoNotWrapExceptions;
        try
        {
            MethodInfo found = genericClass.MakeGenericType(typeArgument).GetMethod(method, anyStatic) ?? throw new MissingMethodException(genericClass.Name, method);
            return found.Invoke(null, anyStatic, null, arguments, null);
        }
        catch (Exception error)
        {
            Log.Error(error, $"UtilReflection::CallGenericDynamically - {genericClass.Name}.{method} for {typeArgument.Name}");
            return null;
        }
    }
}
