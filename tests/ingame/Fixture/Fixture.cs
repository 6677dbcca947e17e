namespace Tests;

/// <summary>
/// The world of one test: an empty scene, a clock that only <see cref="Driver"/> moves, the same chance each time, and nothing left of the test before.
/// Derive the test class from it. Whatever is logged as an error fails the test; one that provokes errors looks at <see cref="Errors"/> and clears them.
/// </summary>
public abstract class Fixture : IDisposable
{
    protected Fixture()
    {
        Log.Written += Note;
        Driver = HeadlessDriver.Start();
        Rehearsal.Open();
        InGame.DebugSetGameModel(null);
    }

    protected HeadlessDriver Driver { get; }

    protected List<string> Errors { get; } = [];

    public virtual void Dispose()
    {
        Log.Written -= Note;
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }

    /// <summary>Every event of that class from now on, in a list that grows.</summary>
    private protected static List<T> Hear<T>() where T : BaseEvent
    {
        var heard = new List<T>();
        GameEvents.AddEventListener<T>(heard.Add);
        return heard;
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            Errors.Add(message);
    }
}
