/*
 * Checks the download notices as the player reads them: the size in the question, then a whole
 * download whose first transfer is cut, from the question over the retry to the end.
 */
using ABSystem;
using TekaFirebaseApi;
using Tests;

namespace Outgame.Tests;

public class NoticeTests : StageTest
{
    /// <summary>
    /// Bytes divided by 1,048,576, to two places: 5,347,737 gives 5.0999994 and is shown as 5.1,
    /// and 1.125 becomes 1.12. The 900 bytes would round to 0 and are raised to 0.01.
    /// </summary>
    [Theory]
    [InlineData(1_048_576, "\n1MB")]
    [InlineData(5_347_737, "\n5.1MB")]
    [InlineData(1_179_648, "\n1.12MB")]
    [InlineData(900, "\n0.01MB")]
    public void The_question_names_the_size(double bytes, string said)
    {
        ABNotices.ShowDLConfirmPopup(bytes, () => { });
        Visitor.Settle();
        Assert.EndsWith(said, Visitor.Text("body"));
    }

    [Fact]
    public void A_download_waits_for_the_player_shows_its_progress_and_asks_again_when_it_fails()
    {
        // Without the boot, which would have looked for bundles already.
        var server = new TestServer();
        server.SignIn(Driver);
        using var bundle = new ChangedBundle(server.StorageFolder);
        const string archive = Routes.Storage + Routes.Archives + ChangedBundle.Name;
        server.Fail(archive, Fault.Cut);
        Visitor.Settles = false;
        UI.Show(new PScreenLoading(Tips.ShowPlace.GameStart));
        ABManager.Instance.InitializeOnline(ABNotices.CreateController());
        Driver.Play(2);
        // A press beside the popup must not pass for a yes.
        Visitor.PressBeside();
        Driver.Play(2);
        Assert.True(Visitor.Reads("追加データのダウンロード"));
        Assert.Equal(0, server.Count(archive));

        Visitor.Press("yes");
        Driver.Play(3);
        Assert.True(Visitor.Reads("リトライしますか？") && !Visitor.Reads("100.00%"));
        // Exactly one complaint, for the one cut transfer.
        Assert.Equal(1, Complaints.RemoveAll(complaint => complaint.Contains("did not arrive")));

        Visitor.Press("yes");
        Driver.Play(3);
        Assert.True(Visitor.Reads("100.00%") && ChangedBundle.IsInUse && ABManager.Instance.IsReady[ABManager.AvailableCaches.Remote]);
    }
}
