using Outgame.Tests;
using TekaNetwork;

namespace Tests.Boot;

/// <summary>A program that can be ended and started again in the same player's folder.</summary>
public abstract class BootTest : IDisposable
{
    protected BootTest()
    {
        Log.Written += Hear;
        Restart();
    }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("boot").FullName;

    protected List<string> Complaints { get; } = [];

    private protected Visitor Visitor { get; private set; } = null!;

    protected HeadlessDriver Driver => Visitor.Driver;

    private protected TestServer Server => Visitor.Server;

    private protected static StartupSequence Boot => StartupSequence.Instance;

    private protected static UIManager UI => UIManager.Instance;

    protected static string Name => NetworkDataStorage.Table<UserInfo>().UserName;

    public void Dispose()
    {
        Log.Written -= Hear;
        HeadlessDriver.Start();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.True(Complaints.Count == 0, string.Join('\n', Complaints));
    }

    /// <summary>The program ends; the next one has its server, and has not begun yet.</summary>
    /// <param name="meanwhile">Happens while none runs.</param>
    protected void Restart(Action? meanwhile = null)
    {
        HeadlessDriver.Start();
        meanwhile?.Invoke();
        Visitor = new(HeadlessDriver.Start(playerFolder: Folder));
        Visitor.StartServer();
    }

    protected void ReachTitle()
    {
        Opening.Begin();
        AwaitTitle();
    }

    protected void AwaitTitle()
    {
        Assert.True(Driver.Until(() => Opening.Stands && !UI.IsVisible(ScreenEnumerations.ScreenLoading)), "the title never stands");
        Visitor.Settle();
    }

    /// <summary>She has played before, and the program has not begun yet.</summary>
    protected void HaveAccount(Action? meanwhile = null)
    {
        Visitor.ComeHome();
        Restart(meanwhile);
    }

    protected void GoIn() => Visitor.GoIn(showsBonus: false);

    /// <summary>Plays until a popup with these words stands before the title, and closes it. No second one may follow.</summary>
    protected void ReadPopup(string words)
    {
        Assert.True(Driver.Until(() => UI.IsVisible(ScreenEnumerations.ScreenCommonPopupOK)), "no popup");
        AwaitTitle();
        Assert.True(Visitor.Reads(words), $"the popup says {Visitor.Text("body")}");
        Visitor.Press("yes");
        Driver.Play(2);
        Assert.False(UI.IsVisible(ScreenEnumerations.ScreenCommonPopupOK) || UI.IsVisible(ScreenEnumerations.ScreenNetworkLoading) || UI.IsVisible(ScreenEnumerations.ScreenLoading),
            $"{UI.FrontDialog} follows: {UI.Record<PScreenCommonPopupOK>().BodyText}");
    }

    void Hear(LogLevel level, string message)
    {
        if (level != LogLevel.Info)
            Complaints.Add(message);
    }
}
