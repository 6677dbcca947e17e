using System.Collections.Concurrent;
using System.Reflection;

namespace Host;

/// <summary>
/// Finds components and data types by the short name that stands in a template. Only texts need it: what the content builder made names its types in full,
/// since looking through all of them takes a while.
/// </summary>
static class TypeBook
{
    /// <summary>Names that templates use instead of the type's own.</summary>
    static readonly Dictionary<string, Type> others = new() { ["Text"] = typeof(Label), ["Tween"] = typeof(TweenSettings) };

    static readonly Lock reading = new();
    static Dictionary<string, Type?> types = [];
    static int assembliesRead;

    /// <summary>The type of that name, or null where there is none or more than one; those are told apart by their full names.</summary>
    public static Type? Find(string name) => others.GetValueOrDefault(name) ?? Types().GetValueOrDefault(name);

    public static bool IsComponent(string name) => Find(name) is { } type && type.IsSubclassOf(typeof(Component));

    public static bool IsKindOf(string name, string other) => Find(other)?.IsAssignableFrom(Find(name)) == true;

    /// <summary>Every component and data type that a template can name.</summary>
    public static IEnumerable<Type> All => Types().Values.OfType<Type>().Distinct();

    static Dictionary<string, Type?> Types()
    {
        lock (reading)
            return TypesOf(AppDomain.CurrentDomain.GetAssemblies());
    }

    static Dictionary<string, Type?> TypesOf(Assembly[] assemblies)
    {
        if (assemblies.Length == assembliesRead)
            return types;
        var found = new Dictionary<string, Type?>();
        string host = typeof(TypeBook).Assembly.GetName().Name!;
        foreach (Assembly assembly in assemblies)
        {
            if (assembly.IsDynamic || (assembly != typeof(TypeBook).Assembly && !assembly.GetReferencedAssemblies().Any(name => name.Name == host)))
                continue;
            foreach (Type type in assembly.GetTypes())
            {
                if (!type.IsClass || type.IsAbstract || type.IsGenericTypeDefinition || (!type.IsSubclassOf(typeof(Component)) && AuthoredType.Of(type).Members.Count == 0))
                    continue;
                found[type.Name] = found.ContainsKey(type.Name) ? null : type;
                found.TryAdd(type.FullName!, type);
            }
        }
        assembliesRead = assemblies.Length;
        return types = found;
    }
}

/// <summary>What templates may set on a type: its members marked as authored, inherited ones included.</summary>
sealed class AuthoredType
{
    static readonly ConcurrentDictionary<Type, AuthoredType> known = new();

    readonly Dictionary<string, AuthoredMember> byName = [];

    AuthoredType(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var members = new List<AuthoredMember>();
        for (Type? at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            foreach (MemberInfo member in at.GetMembers(Own))
            {
                if (member is (FieldInfo or PropertyInfo) && member.GetCustomAttribute<AuthoredAttribute>() is { } mark && members.All(other => other.Info.Name != member.Name))
                    members.Add(new(member, mark));
            }
        }
        Members = members;
        foreach (AuthoredMember member in members)
            byName.TryAdd(member.Name, member);
    }

    public IReadOnlyList<AuthoredMember> Members { get; }

    public static AuthoredType Of(Type type) => known.GetOrAdd(type, static type => new(type));

    /// <summary>By its name in a template. Whether it begins with a capital does not matter.</summary>
    public AuthoredMember? Find(string name) => byName.GetValueOrDefault(AuthoredMember.WrittenName(name));
}

/// <summary>A field or property that a template sets.</summary>
sealed class AuthoredMember
{
    public AuthoredMember(MemberInfo info, AuthoredAttribute mark)
    {
        (Info, Name, IsRequired) = (info, WrittenName(mark.Name ?? info.Name), mark.Required);
        Type = Members.TypeOf(info);
        (ItemType, KeyType) = WrittenValue.Items(Type);
        IsPart = IsPartType(ItemType ?? Type);
    }

    public MemberInfo Info { get; }
    public string Name { get; }
    public Type Type { get; }
    public bool IsRequired { get; }

    /// <summary>What a list or a map holds; null for anything else.</summary>
    public Type? ItemType { get; }

    /// <summary>By what a map is asked; null for anything else.</summary>
    public Type? KeyType { get; }

    /// <summary>Whether it refers to objects or components of the same template.</summary>
    public bool IsPart { get; }

    /// <summary>Whether it holds a record of that type, or many.</summary>
    public bool Takes(Type record) => (ItemType ?? Type).IsAssignableFrom(record) && (ItemType ?? Type) != typeof(object) && KeyType == null;

    public static string WrittenName(string name) => name.Length > 0 && char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) + name[1..] : name;

    static bool IsPartType(Type type) => type == typeof(SceneObject) || type == typeof(Component) || type.IsSubclassOf(typeof(Component));
}
