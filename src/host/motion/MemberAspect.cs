/*
 * Lets tweens and clips change a float field or property of a component, chosen by a text of
 * component and member name. Of keeps one aspect for each text, and OwnerOn finds the component on
 * an object that Read and Write then work on. Both go through a pair of delegates, emitted at
 * first use and kept by type and member.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;

namespace Host;

/// <summary>A number of any component that templates can set, named like "Slider.value".</summary>
sealed class MemberAspect : Aspect
{
    static readonly ConcurrentDictionary<string, MemberAspect> known = new();

    readonly string component, member;

    MemberAspect(string name)
    {
        string[] words = name.Split('.');
        if (words.Length != 2)
            throw new FormatException($"'{name}' is not a component and its value, such as Slider.value");
        (component, member) = (words[0], words[1]);
    }

    /// <summary>
    /// A malformed name throws in the constructor, so nothing is kept for it and the next call
    /// throws again.
    /// </summary>
    public static MemberAspect Of(string name) => known.GetOrAdd(name, static name => new(name));

    public override object? OwnerOn(SceneObject thing)
    {
        // The first match wins. The name is compared with the component's own type, so the name of
        // a base class finds nothing.
        foreach (Component candidate in thing.Components)
        {
            if (candidate.GetType().Name == component && Accessors.Of(candidate.GetType(), member) != null)
                return candidate;
        }
        return null;
    }

    /// <summary>
    /// Relies on an owner that came from OwnerOn, which has already made sure that the accessors
    /// exist.
    /// </summary>
    public override Vector4 Read(object of) => One(Accessors.Of(of.GetType(), member)!.Read(of));

    public override void Write(object to, Vector4 value) => Accessors.Of(to.GetType(), member)!.Write(to, value.X);

    /// <summary>Compiled, because a field that is set through reflection costs an allocation each time.</summary>
    sealed record Accessors(Func<object, float> Read, Action<object, float> Write)
    {
        /// <summary>
        /// A failure is kept as null, so later lookups neither compile nor warn again.
        /// </summary>
        static readonly ConcurrentDictionary<(Type, string), Accessors?> compiled = new();

        public static Accessors? Of(Type type, string member) => compiled.GetOrAdd((type, member), static key => Compile(key.Item1, key.Item2));

        static Accessors? Compile(Type type, string name)
        {
            MemberInfo? member = AuthoredType.Of(type).Find(name)?.Info;
            var (field, property) = (member as FieldInfo, member as PropertyInfo);
            // Also true where no member was found, since null differs from float.
            if ((field?.FieldType ?? property?.PropertyType) != typeof(float))
            {
                Log.Warning($"{type.Name} has no number '{name}' that can be animated");
                return null;
            }
            // The emitted code casts nothing: the object must be of the type compiled for, which
            // holds because callers look up by its own GetType(). Skipping visibility opens
            // private members as well.
            var read = new DynamicMethod("read", typeof(float), [typeof(object)], typeof(MemberAspect).Module, skipVisibility: true);
            var write = new DynamicMethod("write", null, [typeof(object), typeof(float)], typeof(MemberAspect).Module, skipVisibility: true);
            ILGenerator reading = read.GetILGenerator(), writing = write.GetILGenerator();
            reading.Emit(OpCodes.Ldarg_0);
            writing.Emit(OpCodes.Ldarg_0);
            writing.Emit(OpCodes.Ldarg_1);
            if (field != null)
            {
                reading.Emit(OpCodes.Ldfld, field);
                writing.Emit(OpCodes.Stfld, field);
            }
            else
            {
                // Asks for non-public accessors too, so a property with a private setter can be
                // animated.
                reading.Emit(OpCodes.Callvirt, property!.GetGetMethod(nonPublic: true)!);
                writing.Emit(OpCodes.Callvirt, property.GetSetMethod(nonPublic: true)!);
            }
            reading.Emit(OpCodes.Ret);
            writing.Emit(OpCodes.Ret);
            return new(read.CreateDelegate<Func<object, float>>(), write.CreateDelegate<Action<object, float>>());
        }
    }
}
