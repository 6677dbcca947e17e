/*
 * Stores classes and structs through their keyed properties. Both formats get their members from
 * Member<T>.All, in ascending order of keys, and each member passes its value on to the format of
 * the property's type. A class is written with a table of offsets and read by key, so its bytes
 * may lack members or hold unknown ones; a struct is only its values in a row, so writer and
 * reader have to agree on its members exactly. Reflection serves to make the members, which then
 * work through delegates.
 */
using System.Reflection;

namespace LumiKDX.Serializer;

/// <summary>
/// An object: its size, its highest key, for every key up to that where the value begins (0: nowhere), then the values.
/// So a class reads what it knows of an older or newer one's bytes, and the rest keeps its default.
/// </summary>
sealed class ObjectFormat<T> : Format<T> where T : class, new()
{
    readonly Member<T>[] members = Member<T>.All();

    public override T? Read(ref ByteReader input)
    {
        if (!input.Enter(out ObjectFrame frame))
            return null;
        var value = new T();
        foreach (Member<T> member in members)
        {
            // A key without an offset sets the property to the default of its type, even over a
            // value that new T() gave it.
            if (input.Find(member.Key, frame))
                member.Read(ref input, ref value);
            else
                member.Clear(ref value);
        }
        // Jumps behind the whole object, and so past members that this class doesn't know.
        input.Leave(frame);
        return value;
    }

    public override void Write(ByteWriter output, T? value)
    {
        if (value == null)
        {
            output.Integer(-1);
            return;
        }
        // The reader refuses deeper objects too, and an object that holds itself would otherwise
        // be written without end.
        if (++output.Depth > ByteReader.DeepestObject)
            throw new InvalidOperationException($"a {typeof(T).Name} lies in {ByteReader.DeepestObject} other objects; does it hold itself?");
        int start = output.Length, lastKey = members[^1].Key;
        // Room for size, highest key and offsets, filled in once the places of the values are
        // known. Two ints under the keys 0 and 2 take 8 + 12 = 20 bytes here; their offsets become
        // 20 and 24, that of key 1 stays 0, and the size is 28.
        output.Take(8 + 4 * (lastKey + 1));
        foreach (Member<T> member in members)
        {
            output.IntegerAt(start + 8 + 4 * member.Key, output.Length - start);
            member.Write(output, ref value);
        }
        output.IntegerAt(start, output.Length - start);
        output.IntegerAt(start + 4, lastKey);
        output.Depth--;
    }
}

/// <summary>The values of a struct, by key and without anything around them.</summary>
sealed class StructFormat<T> : Format<T> where T : struct
{
    readonly Member<T>[] members = Member<T>.All();

    public override int Smallest => members.Sum(member => member.Smallest);

    public override T Read(ref ByteReader input)
    {
        T value = default;
        foreach (Member<T> member in members)
            member.Read(ref input, ref value);
        return value;
    }

    public override void Write(ByteWriter output, T value)
    {
        foreach (Member<T> member in members)
            member.Write(output, ref value);
    }
}

/// <summary>A stored property of an object or a struct.</summary>
abstract class Member<TOwner>(int key)
{
    public int Key => key;
    public abstract int Smallest { get; }

    public abstract void Read(ref ByteReader input, ref TOwner owner);
    public abstract void Clear(ref TOwner owner);
    public abstract void Write(ByteWriter output, ref TOwner owner);

    public static Member<TOwner>[] All() => [.. KeyedProperty.Of(typeof(TOwner)).Select(stored =>
        (Member<TOwner>)Activator.CreateInstance(typeof(Member<,>).MakeGenericType(typeof(TOwner), stored.Property.PropertyType), stored)!)];
}

sealed class Member<TOwner, TValue> : Member<TOwner>
{
    readonly Getter get;
    readonly Setter set;

    public Member(KeyedProperty stored) : base(stored.Key)
    {
        MethodInfo getter = stored.Property.GetMethod!, setter = stored.Property.SetMethod!;
        // The accessors of a struct take their owner by reference; set on a copy, the value would
        // be lost.
        if (typeof(TOwner).IsValueType)
        {
            get = getter.CreateDelegate<Getter>();
            set = setter.CreateDelegate<Setter>();
            return;
        }
        var getOfObject = getter.CreateDelegate<Func<TOwner, TValue>>();
        var setOfObject = setter.CreateDelegate<Action<TOwner, TValue>>();
        get = (ref TOwner owner) => getOfObject(owner);
        set = (ref TOwner owner, TValue value) => setOfObject(owner, value);
    }

    delegate TValue Getter(ref TOwner owner);
    delegate void Setter(ref TOwner owner, TValue value);

    public override int Smallest => Format<TValue>.Of.Smallest;

    public override void Read(ref ByteReader input, ref TOwner owner) => set(ref owner, Format<TValue>.Of.Read(ref input)!);

    public override void Clear(ref TOwner owner) => set(ref owner, default!);

    public override void Write(ByteWriter output, ref TOwner owner) => Format<TValue>.Of.Write(output, get(ref owner));
}
