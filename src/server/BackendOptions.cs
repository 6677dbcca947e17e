namespace Server;

/// <param name="DataFolder">Where the players are stored. It is made if it is not there.</param>
/// <param name="ContentFolder">The built content, with the home's tables in <c>hometables</c>.</param>
public sealed record BackendOptions(string DataFolder, string ContentFolder)
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>For the game's rules. Keys and ids never come from it.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>Serves many people. An embedded server belongs to its data folder: it gives the account to whoever asks, and keeps yesterday's copy.</summary>
    public bool IsShared { get; init; }

    /// <summary>The answer to a call that broke says what broke, and the development calls are served: never where players are.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>Hears what went wrong, from any thread. It is never told a token, a key or a request.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>The files that clients may download.</summary>
    public string StorageFolder { get; init; } = Path.Combine(DataFolder, "storage");
}
