/*
 * Checks that a player's data outlives damage, broken calls, lost preferences and changes of
 * version. Most tests follow one path: fill the store, call Server.Stop, change the file or its
 * tables, then let the next call open it again. They do not share their server, since they stop it
 * and spoil its file.
 */
namespace Tests.Backends;

/// <summary>The store of the server inside the game.</summary>
public class StoreTests() : BackendTest(isShared: false)
{
    [Theory]
    [InlineData("cut")]
    [InlineData("overwritten")]
    [InlineData("emptied")]
    public void A_damaged_store_is_set_aside_and_she_goes_on_from_yesterday_and_is_told(string damage)
    {
        Player.Give(PackedId.Giff, 1);
        int yesterday = Player.Count(PackedId.Giff);
        // The day must turn between the two gifts: the first is in the copy she falls back on,
        // while the 500 come after it and are lost.
        Server.Pass(days: 1);
        Player.Give(PackedId.Giff, 500);
        Server.Stop();
        string file = Path.Combine(Server.DataFolder, Store.FileName);
        // Half the file, no bytes at all, or the full length with each byte set to 7.
        byte[] whole = File.ReadAllBytes(file), damaged = damage switch { "cut" => whole[..(whole.Length / 2)], "emptied" => [], _ => [.. whole.Select(_ => (byte)7)] };
        File.WriteAllBytes(file, damaged);

        User.Info back = Player.LogIn().user!.info!;
        Assert.Equal(yesterday, back.currency_list![PackedId.Giff].num);
        Assert.Single(back.present_list!.Values, present => present.description?.Contains("前日の控え") == true);
        // The bad file is kept byte for byte under another name.
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(Server.DataFolder, "*damaged*.db"))));
    }

    [Fact]
    public void A_call_that_breaks_halfway_leaves_nothing()
    {
        int before = Player.Count(PackedId.Giff);
        Assert.Throws<InvalidOperationException>(() => Player.Do(call =>
        {
            call.Purse.Grant(PackedId.Giff, 500);
            // Written past the purse, so the test covers plain SQL as well as grants: both must be
            // undone together.
            call.Store.Execute($"INSERT INTO scores VALUES (1, 1, {call.Uid}, 1, 1)");
            throw new InvalidOperationException();
        }));
        Assert.Equal((before, 0L), (Player.Count(PackedId.Giff), Player.Ask(call => call.Store.Value<long>($"SELECT count(*) FROM scores"))));
    }

    [Fact]
    public void Whichever_page_is_lost_she_still_comes_home()
    {
        const int page = 4096;
        string id = Player.LogIn().user!.support_id!, file = Path.Combine(Server.DataFolder, Store.FileName);
        // The second login on a new day gives the store an earlier day to go back to.
        Server.Pass(days: 1);
        Player.LogIn();
        Server.Stop();
        byte[] whole = File.ReadAllBytes(file);
        for (int start = 0; start < whole.Length; start += page)
        {
            // Each round starts from the whole file, so one page at a time is blank. The slices
            // need a length that is a multiple of the page size.
            File.WriteAllBytes(file, [.. whole[..start], .. new byte[page], .. whole[(start + page)..]]);
            Assert.Equal(id, Player.LogIn().user!.support_id);
            Server.Stop();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_lost_her_preferences_gets_her_account_back(bool knowsUserId)
    {
        string? id = Player.LogIn().user!.support_id;
        var again = new TestPlayer(Server) { Uid = knowsUserId ? Player.Uid : null };
        again.SignIn();

        Assert.Equal((Player.Uid, id, !knowsUserId), (again.Uid, again.LogIn().user!.support_id, again.WasRestored));
        // Signing in again shuts out the old sign-in, even though both have the same Uid.
        Player.IsRefused(ApiName.Login, code: ApiErrorCode.Unauthorized);
    }

    [Fact]
    public void An_older_store_is_migrated_and_a_newer_one_is_left_alone()
    {
        Player.Do(call =>
        {
            // Imitates an older store: the table and the note of its migration must both go, or
            // the script would not run again cleanly.
            call.Store.Execute($"DROP TABLE scores");
            call.Store.Execute($"DELETE FROM migrations WHERE name = '002-scores.sql'");
        });
        Server.Stop();
        Assert.Equal(0, Player.Ask(call => call.Store.Value<long>($"SELECT count(*) FROM scores")));

        // A migration this server does not know marks a newer store. Opening must throw, and the
        // file must not be set aside as damaged.
        Player.Do(call => call.Store.Execute($"INSERT INTO migrations VALUES ('999-future.sql')"));
        Server.Stop();
        Assert.Throws<NotSupportedException>(Server.Backend.Open);
        Assert.Empty(Directory.GetFiles(Server.DataFolder, "*damaged*"));
    }
}
