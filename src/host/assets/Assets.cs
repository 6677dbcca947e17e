namespace Host;

/// <summary>
/// What the content builder made, by bundle and name. Each kind of asset registers how it is read from its file;
/// an asset is read once and kept until its bundle is unloaded.
/// </summary>
public static class Assets
{
    static readonly Dictionary<Type, Kind> kinds = [];
    static readonly Dictionary<string, Dictionary<string, AssetFile>> bundles = [];
    static readonly Dictionary<string, Dictionary<string, AssetFile>> replaced = [];
    static readonly HashSet<string> extensions = [];
    static Kind? others;
    static string? folder;

    static Assets()
    {
        Pictures.Register();
        TemplateFile.Register();
        Sounds.Register();
        ProgramScope.OnReset(static () =>
        {
            if (replaced.Count == 0)
                return;
            Folder = Folder;
            Replaced?.Invoke();
        });
    }

    /// <summary>A bundle has become another version. Who keeps something that was made from assets drops it now.</summary>
    public static event Action? Replaced;

    /// <summary>The folder with the built assets. Setting it forgets all that was loaded.</summary>
    public static string Folder
    {
        get => folder ??= FindFolder();
        set
        {
            folder = value;
            bundles.Clear();
            replaced.Clear();
            extensions.Clear();
            Forget(static _ => true);
        }
    }

    /// <summary>Says how assets of a type are read, and by which extension their files are known.</summary>
    public static void Register<T>(string extension, Func<AssetFile, T> read) where T : class => kinds[typeof(T)] = new(extension, read);

    /// <summary>Says how assets of all types are read that are not registered by themselves.</summary>
    internal static void RegisterOthers(string extension, Func<AssetFile, object> read) => others = new(extension, read);

    /// <summary>The asset, or null where the bundle, the asset or its file is missing, damaged or something else.</summary>
    public static T? Load<T>(string bundle, string asset) where T : class => (T?)Load(bundle, asset, typeof(T));

    public static object? Load(string bundle, string asset, Type type)
    {
        Kind kind = KindOf(type);
        if (!Bundle(bundle).TryGetValue($"{asset}{kind.Extension}", out AssetFile? file))
            return null;
        lock (kind.Loaded)
        {
            if (kind.Loaded.TryGetValue(file.Name, out object? known))
                return Fitting(known);
            if (kind.Released.Remove(file.Name, out WeakReference? released) && released.Target is { } stillUsed)
                return Fitting(kind.Loaded[file.Name] = stillUsed);
        }
        object read;
        try
        {
            read = kind.Read(file);
        }
        catch (Exception error)
        {
            Log.Error(error, $"reading {file.Name}");
            return null;
        }
        lock (kind.Loaded)
            return Fitting(kind.Loaded.TryAdd(file.Name, read) ? read : kind.Loaded[file.Name]);

        object? Fitting(object asset)
        {
            if (type.IsInstanceOfType(asset))
                return asset;
            Log.Error($"{file.Name} is a {asset.GetType().Name}, not a {type.Name}");
            return null;
        }
    }

    /// <summary>Parts a path such as "Prefabs/Inventory/Card": the bundle is the text before the first "/", the asset the text after the last one, both in lower case.</summary>
    public static (string Bundle, string Asset) Split(string path)
    {
        path = path.ToLowerInvariant();
        return (path[..Math.Max(0, path.IndexOf('/'))], path[(path.LastIndexOf('/') + 1)..]);
    }

    /// <summary>The names of a bundle's assets of one kind, in order.</summary>
    public static IEnumerable<string> Names<T>(string bundle)
    {
        string extension = KindOf(typeof(T)).Extension;
        return Bundle(bundle).Keys.Where(name => name.EndsWith(extension, StringComparison.Ordinal)).Select(name => name[..^extension.Length]);
    }

    /// <summary>Whether any asset of that type was built: a game without a window does without pictures and sounds.</summary>
    internal static bool AreThere(Type type)
    {
        Bundle("");
        return extensions.Contains(KindOf(type).Extension);
    }

    /// <summary>The addresses of all assets of a type that are held now; for measurements.</summary>
    internal static IReadOnlyList<string> Held<T>()
    {
        Kind kind = KindOf(typeof(T));
        lock (kind.Loaded)
            return [.. kind.Loaded.Where(pair => pair.Value is T).Select(pair => pair.Key[..^kind.Extension.Length])];
    }

    public static IReadOnlyCollection<string> Bundles
    {
        get
        {
            Bundle("");
            return bundles.Keys;
        }
    }

    /// <summary>Forgets what was loaded of a bundle. Who still holds an asset may go on using it.</summary>
    public static void Unload(string bundle) => Forget(name => IsOf(bundle, name));

    /// <summary>Stops keeping a bundle's assets in memory. One that is asked for while somebody still uses it is not read a second time.</summary>
    public static void Release(string bundle)
    {
        foreach (Kind kind in Kinds)
        {
            lock (kind.Loaded)
            {
                foreach ((string name, object asset) in kind.Loaded.Where(pair => IsOf(bundle, pair.Key)))
                {
                    kind.Released[name] = new WeakReference(asset);
                    kind.Loaded.Remove(name);
                }
            }
        }
    }

    /// <summary>Whether anything of a bundle is kept in memory.</summary>
    public static bool Holds(string bundle) => Kinds.Any(kind =>
    {
        lock (kind.Loaded)
            return kind.Loaded.Keys.Any(name => IsOf(bundle, name));
    });

    /// <summary>A bundle's files as they came with the program; none if it did not.</summary>
    public static IReadOnlyList<AssetFile> Shipped(string bundle)
    {
        Bundle("");
        return [.. bundles.GetValueOrDefault(bundle)?.Values.AsEnumerable() ?? []];
    }

    /// <summary>From now on a bundle consists of these files. All that was loaded is forgotten, since any template may show something of it.</summary>
    public static void Replace(string bundle, IEnumerable<AssetFile> files)
    {
        lock (bundles)
            replaced[bundle] = files.ToDictionary(file => file.Name[(bundle.Length + 1)..]);
        Forget(static _ => true);
        SharedLooks.Load();
        Replaced?.Invoke();
    }

    static bool IsOf(string bundle, string name) => name.Length > bundle.Length && name[bundle.Length] == '/' && name.StartsWith(bundle, StringComparison.Ordinal);

    static void Forget(Func<string, bool> isMeant)
    {
        foreach (Kind kind in Kinds)
        {
            lock (kind.Loaded)
            {
                foreach (string name in kind.Loaded.Keys.Concat(kind.Released.Keys).Where(isMeant).ToList())
                {
                    kind.Loaded.Remove(name);
                    kind.Released.Remove(name);
                }
            }
        }
    }

    static IEnumerable<Kind> Kinds => kinds.Values.Append(others!);

    static Kind KindOf(Type type) => kinds.GetValueOrDefault(type) ?? others!;

    static Dictionary<string, AssetFile> Bundle(string name)
    {
        lock (bundles)
        {
            if (bundles.Count == 0)
                ReadManifest();
            return replaced.GetValueOrDefault(name) ?? bundles.GetValueOrDefault(name) ?? [];
        }
    }

    static void ReadManifest()
    {
        string manifest = Path.Combine(Folder, "manifest");
        foreach (string line in File.Exists(manifest) ? File.ReadAllLines(manifest) : [])
        {
            string[] words = line.Split(' ');
            string name = words[0], bundle = name[..name.IndexOf('/')];
            if (!bundles.TryGetValue(bundle, out var assets))
                bundles[bundle] = assets = [];
            extensions.Add(Path.GetExtension(name));
            assets[name[(bundle.Length + 1)..]] = new(name, Path.Combine(Folder, name), words[2]);
        }
    }

    /// <summary>Beside the program, as it is delivered, or where the build of the repository puts it.</summary>
    static string FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            if (File.Exists(Path.Combine(at.FullName, "content", "manifest")))
                return Path.Combine(at.FullName, "content");
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }

    sealed record Kind(string Extension, Func<AssetFile, object> Read)
    {
        public Dictionary<string, object> Loaded { get; } = [];

        /// <summary>Under the lock of <see cref="Loaded"/>.</summary>
        public Dictionary<string, WeakReference> Released { get; } = [];
    }
}

/// <summary>One file of a bundle.</summary>
/// <param name="Name">"bundle/asset.extension".</param>
/// <param name="Digest">Changes with the asset's sources.</param>
public sealed record AssetFile(string Name, string Path, string Digest);
