/*
 * Finds the object that reads and writes a given type. Format<T>.Of asks FormatFinder and keeps
 * the answer in a static field that each T has for itself; FormatFinder chooses by the shape of
 * the type and creates the generic formats through reflection. Formats of elements and members are
 * looked up when they are used, not when the outer format is made, so a class may contain its own
 * type.
 */
using System.Diagnostics.CodeAnalysis;

namespace LumiKDX.Serializer;

/// <summary>How values of one type lie in the bytes. Made once a type, on its first use.</summary>
abstract class Format<T>
{
    static Format<T>? made;

    public static Format<T> Of => made ??= (Format<T>)FormatFinder.Make(typeof(T));

    /// <summary>The fewest bytes that a value takes.</summary>
    public virtual int Smallest => 4;

    [return: MaybeNull]
    public abstract T Read(ref ByteReader input);

    public abstract void Write(ByteWriter output, [AllowNull] T value);
}

static class FormatFinder
{
    public static object Make(Type type)
    {
        if (type == typeof(int))
            return new IntegerFormat();
        if (type == typeof(string))
            return new TextFormat();
        if (type == typeof(float))
            return new NumberFormat();
        if (type == typeof(bool))
            return new FlagFormat();
        // An enum over another type than int matches none of the cases below and ends in the
        // exception.
        if (type.IsEnum && type.GetEnumUnderlyingType() == typeof(int))
            return Make(typeof(EnumerationFormat<>), type);
        if (type.IsSZArray)
            return Make(typeof(ArrayFormat<>), type.GetElementType()!);
        Type? shape = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (shape == typeof(List<>))
            return Make(typeof(ListFormat<>), type.GetGenericArguments());
        if (shape == typeof(Dictionary<,>))
            return Make(typeof(DictionaryFormat<,>), type.GetGenericArguments());
        if (shape == typeof(Nullable<>))
            return Make(typeof(OptionalFormat<>), type.GetGenericArguments());
        // A struct needs no constructor, since reading starts from its default value; a class
        // needs a public one without arguments.
        if (KeyedProperty.Of(type).Count == 0 || type.IsAbstract || (type.IsClass && type.GetConstructor([]) == null))
            throw new InvalidOperationException($"{type} cannot be stored: it needs properties with keys and a constructor without arguments");
        return Make(type.IsValueType ? typeof(StructFormat<>) : typeof(ObjectFormat<>), type);
    }

    static object Make(Type format, params Type[] arguments) => Activator.CreateInstance(format.MakeGenericType(arguments))!;
}
