namespace Tests;

/// <summary>A new program without a window and without a player. A test fails if the game has logged a warning or an error that it did not take off <see cref="Complaints"/>.</summary>
public abstract class StageTest : IDisposable
{
    protected StageTest()
    {
        Visitor = new(HeadlessDriver.Start());
        Log.Written += Hear;
    }

    private protected Visitor Visitor { get; }

    protected HeadlessDriver Driver => Visitor.Driver;

    protected List<string> Complaints { get; } = [];

    private protected static UIManager UI => UIManager.Instance;

    public virtual void Dispose()
    {
        Log.Written -= Hear;
        GC.SuppressFinalize(this);
        Assert.True(Complaints.Count == 0, string.Join('\n', Complaints));
    }

    void Hear(LogLevel level, string message)
    {
        if (level != LogLevel.Info)
            Complaints.Add(message);
    }
}
