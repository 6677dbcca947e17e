/*
 * Gives each test a client and a server of its own, in a temporary folder that outlives a restart.
 * Start replaces driver and server but keeps the folder and both error lists, so a test can
 * compare what a second client finds with what the first one left. API errors are gathered in
 * reported for the test to judge, while an error in the log fails the test on disposal.
 */
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Outgame.Tests;

/// <summary>The client without its screens, and the server inside it. It can be started again in the same player's folder.</summary>
public abstract class ClientTest : IDisposable
{
    private protected readonly string folder = Directory.CreateTempSubdirectory("client").FullName;
    private protected readonly List<Exception> reported = [];
    private protected HeadlessDriver driver = null!;
    private protected TestServer server = null!;

    readonly List<string> errors = [];

    private protected ClientTest()
    {
        Start();
        Log.Written += Note;
    }

    /// <summary>
    /// Null stands for an error that is no TekaFirebaseException. Evaluated anew at each reading.
    /// </summary>
    private protected IEnumerable<ApiErrorCode?> ReportedCodes => reported.Select(error => (error as TekaFirebaseException)?.ErrorCode);

    public void Dispose()
    {
        // Stops listening first, so that the restart adds no errors, then starts a client without
        // this folder before deleting it. The check comes last because it may throw.
        Log.Written -= Note;
        HeadlessDriver.Start();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    private protected void Start()
    {
        driver = HeadlessDriver.Start(playerFolder: folder);
        server = new TestServer();
        Api.OnError += reported.Add;
    }

    /// <summary>
    /// Plays frames until the call has ended, in success or failure; the caller has to look which.
    /// </summary>
    private protected ApiResult<T> Call<T>(ApiName name, object? request = null) where T : class
    {
        ApiResult<T> call = Api.CallAsync<T>(name, request);
        Assert.True(driver.Until(() => call.IsDone));
        return call;
    }

    private protected ApiResult<UserRegister.Response> Register() => Call<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = "あかり" });

    /// <summary>
    /// Throws if the call fails, so false is really the server's answer.
    /// </summary>
    private protected bool IsRegistered() => Call<IsUserRegistered.Response>(ApiName.IsUserRegistered).OrThrow().exists;

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            errors.Add(message);
    }
}
