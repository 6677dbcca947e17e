/*
 * Checks that preferences and player files survive odd text, damage, failed writes and quitting.
 * Both stores are static, so the constructor starts the driver before each test.
 * `Preferences.Reload` comes before a check wherever the stored text counts and not the values in
 * memory.
 */
namespace Host.Tests.Core;

public sealed class StorageTests
{
    public StorageTests() => HeadlessDriver.Start();

    /// <summary>
    /// The text serves as key and as value. The last case holds lone surrogates, which UTF-8 cannot
    /// carry, so they come back only if they are written in escaped form.
    /// </summary>
    [Theory]
    [InlineData("plain")]
    [InlineData("")]
    [InlineData("紙灯り\r\n\t=\\ 100 %")]
    [InlineData("\0\u0001\u007f\u0085\uFFFD\uFEFF\u2028\uD800 lonely \uDC00")]
    public void Any_text_comes_back_unchanged(string text)
    {
        Preferences.Set(text + "key", text);
        Preferences.Save();
        Preferences.Reload();
        Assert.Equal(text, Preferences.GetText(text + "key", "missing"));
    }

    [Fact]
    public void A_damaged_file_loses_no_more_than_the_damaged_lines()
    {
        // Good lines stand before and after the damaged ones, so reading must go on past each.
        // "bad" counts as missing and gives the fallback 7.
        byte[] damaged = "good=1\n\\00=x\nnonsense\nbad=\\zz\nalso=2"u8.ToArray();
        PlayerFolder.Write("preferences.txt", damaged);
        Assert.Equal((1, 2, 7), (Preferences.GetInt("good"), Preferences.GetInt("also"), Preferences.GetInt("bad", 7)));
        Preferences.Set("bad", 3);
        Preferences.Save();
        Preferences.Reload();
        Assert.Equal(3, Preferences.GetInt("bad"));
        // Saving writes over the damaged file, so its bytes must have been kept under another
        // name.
        Assert.Equal(damaged, PlayerFolder.Read("preferences.damaged.txt"));
    }

    [Fact]
    public void What_was_written_last_is_read_and_a_failure_is_told()
    {
        bool hasFailed = false;
        for (byte i = 0; i < 20; i++)
            PlayerFolder.Write("save", [i]);
        // "save" is a file by now and cannot also be a folder, so this write fails.
        PlayerFolder.Write("save/inside", [1], () => hasFailed = true);
        Assert.Equal([19], PlayerFolder.Read("save")!);
        PlayerFolder.Delete("save");
        Assert.False(PlayerFolder.Exists("save"));
        // Runs what was handed to the main thread, the failure callback among it.
        MainThread.Run();
        Assert.True(hasFailed);
    }

    [Fact]
    public void A_save_that_fails_while_the_game_quits_is_taken_back()
    {
        var errors = new List<string>();
        void Hear(LogLevel level, string message) => errors.Add(message);
        // Makes "save" a folder, so that writing a file of that name fails later.
        PlayerFolder.Write("save/inside", []);
        Preferences.Set("saved", "old");
        Frame.Quitting += () =>
        {
            Preferences.Set("saved", "new");
            // The callback must run before the quitting ends and its result must be stored, as the
            // check reads "old" after a reload.
            PlayerFolder.Write("save", [1], () => Preferences.Set("saved", "old"));
        };
        Log.Written += Hear;
        Frame.Quit();
        Log.Written -= Hear;
        Preferences.Reload();
        Assert.Equal("old", Preferences.GetText("saved"));
        Assert.Contains("writing save", Assert.Single(errors));
    }

    [Fact]
    public void The_folder_may_be_given_with_a_slash_at_its_end()
    {
        string folder = Path.Combine(Path.GetTempPath(), $"player-{Guid.NewGuid():N}") + "/";
        HeadlessDriver.Start(playerFolder: folder);
        PlayerFolder.Write("save", [1]);
        Assert.Equal([1], PlayerFolder.Read("save")!);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The refusal is thrown by the call itself, not told through a callback.
    /// </summary>
    [Fact]
    public void Names_that_lead_out_of_the_folder_are_refused() => Assert.Throws<ArgumentException>(() => { _ = PlayerFolder.Write("../elsewhere", []); });
}
