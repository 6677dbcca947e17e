using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Host;

/// <summary>
/// A blueprint made ready to be built from many times: every type, member and value has been looked up, so that building is only creating and setting.
/// Nothing of a built tree is in the scene before all of it is there, so its components wake up complete.
/// </summary>
sealed class Plan
{
    readonly Step[] steps;
    readonly Joint[] joints;

    public Plan(Blueprint blueprint, string name)
    {
        steps = [.. blueprint.Parts.Select((part, index) => new Step(part, index == 0 && part.Name == "" ? name : part.Name))];
        MainType = blueprint.Parts.Select(part => part.Type).Take(2).FirstOrDefault(type => type != null) ?? typeof(SceneObject);
        joints = [.. blueprint.Links.Select(link => new Joint(link, blueprint.Parts[link.Part].Type!))];
    }

    /// <summary>The type of the whole: of a tree that of its first component.</summary>
    public Type MainType { get; }

    /// <summary>The sprites and figures that can be seen when it has been built, each with the size of the rectangle that it fills.</summary>
    public IEnumerable<(object Picture, Vector2 Size)> Pictures
        => steps.Where(step => step.IsSeen(steps)).SelectMany(step => step.Pictures.Select(picture => (picture, step.SizeIn(steps))));

    /// <summary>Those that its components were given.</summary>
    public IEnumerable<Template> Templates => steps.SelectMany(step => step.Templates);

    /// <summary>Answers the whole: an object that lies nowhere yet, or a record.</summary>
    public object Build()
    {
        var made = new object[steps.Length];
        for (int i = 0; i < steps.Length; i++)
            made[i] = steps[i].Make(made);
        foreach (Joint joint in joints)
            joint.Fill(made);
        return made[0];
    }

    sealed class Step(BlueprintPart part, string name)
    {
        readonly Type? type = part.Type;
        readonly bool isComponent = part.Type?.IsSubclassOf(typeof(Component)) == true, isOn = part.IsOn;
        readonly int owner = part.Owner;
        readonly Assignment[] values = [.. part.Values.Select(value => Assignment.Of(part.Type ?? typeof(SceneObject), value)).OfType<Assignment>()];

        public IEnumerable<object> Pictures => type?.IsAssignableTo(typeof(Graphic)) == true ? values.Select(value => value.Asset).OfType<object>().Where(asset => asset is Sprite or Figure) : [];

        public IEnumerable<Template> Templates => values.Select(value => value.Asset).OfType<Template>();

        /// <summary>The size of its object, as far as nobody arranges it.</summary>
        public Vector2 SizeIn(Step[] all)
        {
            if (type != null)
                return all[owner].SizeIn(all);
            Vector2 own = Written(nameof(SceneObject.SizeOffset)) ?? default, share = (Written(nameof(SceneObject.AnchorMax)) ?? default) - (Written(nameof(SceneObject.AnchorMin)) ?? default);
            return share == default || owner < 0 ? own : own + share * all[owner].SizeIn(all);

            Vector2? Written(string member) => part.Values.FirstOrDefault(value => value.Member == member).Texts is [var text] ? (Vector2)WrittenValue.Read(typeof(Vector2), text)! : null;
        }

        /// <summary>Whether it is switched on, and all that it lies in.</summary>
        public bool IsSeen(Step[] all) => isOn && (owner < 0 || all[owner].IsSeen(all));

        public object Make(object[] made)
        {
            object thing = type == null ? SceneObject.Detached(name) : Activator.CreateInstance(type)!;
            if (isComponent)
                ((SceneObject)made[owner]).Add((Component)thing);
            foreach (Assignment value in values)
                value.Apply(thing);
            if (type == null && !isOn)
                ((SceneObject)thing).Switch(false);
            if (type == null && owner >= 0)
                ((SceneObject)thing).Attach((SceneObject)made[owner], null, ((SceneObject)made[owner]).Children.Count);
            return thing;
        }
    }

    /// <summary>Fills a member with parts of the same tree.</summary>
    sealed class Joint
    {
        readonly int part;
        readonly int[] to;
        readonly object?[] keys;
        readonly Type type;
        readonly Type? item, key;
        readonly Action<object, object?> set;

        public Joint(BlueprintLink link, Type owner)
        {
            MemberInfo member = Members.Find(owner, link.Member);
            (part, to, type, set) = (link.Part, link.To, Members.TypeOf(member), Members.Setter(member));
            (item, key) = WrittenValue.Items(type);
            keys = [.. link.Keys.Select(text => WrittenValue.Read(key!, text))];
        }

        public void Fill(object[] made)
        {
            if (item == null)
            {
                set(made[part], made[to[0]]);
                return;
            }
            var items = new (object?, object?)[to.Length];
            for (int i = 0; i < to.Length; i++)
                items[i] = (key == null ? null : keys[i], made[to[i]]);
            set(made[part], WrittenValue.Collect(type, item, key, items));
        }
    }
}

/// <summary>One value that is set on everything that is built.</summary>
abstract class Assignment
{
    /// <summary>The value, where it is a single thing that all trees share.</summary>
    public virtual object? Asset => null;

    public abstract void Apply(object to);

    /// <summary>Null where the value cannot be had, such as a picture that is not there: the member then keeps its own.</summary>
    public static Assignment? Of(Type owner, BlueprintValue value)
    {
        MemberInfo member = Members.Find(owner, value.Member);
        Type type = Members.TypeOf(member);
        var (item, key) = WrittenValue.Items(type);
        if (WrittenValue.IsAsset(item ?? type) && !Assets.AreThere(item ?? type))
            return null;
        try
        {
            if (item != null)
                return new Collection(Members.Setter(member), type, item, key, [.. value.Texts.Select(text => Item(item, key, text))]);
            object? read = WrittenValue.Read(type, value.Texts[0]);
            if (member is PropertyInfo property && type.IsValueType)
                return (Assignment)Activator.CreateInstance(typeof(Value<>).MakeGenericType(type), Members.Delegate(property), read)!;
            return new Reference(Members.Setter(member), read);
        }
        catch (Exception error)
        {
            Log.Error($"{owner.Name}.{value.Member}: {error.Message}");
            return null;
        }
    }

    static (object?, object?) Item(Type item, Type? key, string text)
    {
        int colon = key == null ? -1 : text.IndexOf(':');
        return (key == null ? null : WrittenValue.Read(key, text[..colon]), WrittenValue.Read(item, text[(colon + 1)..]));
    }

    sealed class Reference(Action<object, object?> set, object? value) : Assignment
    {
        public override object? Asset => value;

        public override void Apply(object to) => set(to, value);
    }

    /// <summary>Keeps plain values unboxed. The setter's first parameter is the member's own type, to which nothing else is ever passed.</summary>
    sealed class Value<T>(Delegate setter, T value) : Assignment
    {
        readonly Action<object, T> set = Unsafe.As<Action<object, T>>(setter);

        public override void Apply(object to) => set(to, value);
    }

    /// <summary>Everything that is built gets a list of its own.</summary>
    sealed class Collection(Action<object, object?> set, Type type, Type item, Type? key, (object?, object?)[] items) : Assignment
    {
        public override void Apply(object to) => set(to, WrittenValue.Collect(type, item, key, items));
    }
}

/// <summary>Finds members by name and sets them without the cost of asking for them each time.</summary>
static class Members
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Dictionary<string, MemberInfo>> known = new();
    static readonly ConcurrentDictionary<MemberInfo, Delegate> delegates = new();

    public static MemberInfo Find(Type owner, string name)
    {
        for (Type? at = owner; at != null; at = at.BaseType)
        {
            if (known.GetOrAdd(at, OwnMembers).TryGetValue(name, out MemberInfo? found))
                return found;
        }
        throw new MissingMemberException(owner.Name, name);
    }

    public static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    public static Delegate Delegate(PropertyInfo property) => delegates.GetOrAdd(property, static member =>
    {
        var property = (PropertyInfo)member;
        return property.SetMethod!.CreateDelegate(typeof(Action<,>).MakeGenericType(property.DeclaringType!, property.PropertyType));
    });

    public static Action<object, object?> Setter(MemberInfo member)
    {
        if (member is FieldInfo field)
            return field.SetValue;
        var property = (PropertyInfo)member;
        return property.PropertyType.IsValueType ? property.SetValue : Unsafe.As<Action<object, object?>>(Delegate(property));
    }

    static Dictionary<string, MemberInfo> OwnMembers(Type type)
    {
        var members = new Dictionary<string, MemberInfo>();
        foreach (FieldInfo field in type.GetFields(Own))
            members[field.Name] = field;
        foreach (PropertyInfo property in type.GetProperties(Own))
            members[property.Name] = property;
        return members;
    }
}
