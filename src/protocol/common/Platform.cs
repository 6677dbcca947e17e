namespace TekaFirebaseWrapper;

public static class Platform
{
    public enum Id { Android = 1, iOS = 2 }

    /// <summary>The wire has no number for a desktop, and no rule depends on it.</summary>
    public static Id GetId() => Id.Android;
}

public static class ApplicationVersion
{
    /// <summary>Major, minor and patch, as Directory.Build.props gives them to every project.</summary>
    public static string Version { get; } = typeof(ApplicationVersion).Assembly.GetName().Version?.ToString(3) ?? "0.0.0";
}
