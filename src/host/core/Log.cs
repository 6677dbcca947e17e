namespace Host;

public enum LogLevel { Info, Warning, Error }

/// <summary>What a developer sees and a player does not.</summary>
public static class Log
{
    /// <summary>Hears every message; tests count the errors here.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Messages below this are dropped.</summary>
    public static LogLevel Least { get; set; } = LogLevel.Info;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(Exception error, string during) => Write(LogLevel.Error, $"{during}: {error}");

    /// <summary>Runs a piece of the game whose mistake must not stop its caller, and logs that mistake.</summary>
    public static void Attempt(Action action, string during) => Guard.Run(action, during);

    static void Write(LogLevel level, string message)
    {
        if (level < Least)
            return;
        Written?.Invoke(level, message);
        Console.Error.WriteLine(level == LogLevel.Info ? message : $"{level.ToString().ToLowerInvariant()}: {message}");
    }
}

/// <summary>Runs a piece of the game so that a mistake in it is logged and the frame goes on.</summary>
static class Guard
{
    public static void Run(Action action, string during)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Error(error, during);
        }
    }
}
