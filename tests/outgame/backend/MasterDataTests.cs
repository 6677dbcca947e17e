/*
 * Checks how the master data is loaded from the server and from the encrypted cache in the
 * player's folder. Initialized signs in and runs one whole load; Start between two loads gives a
 * new client and a server with an empty request log, while the cache file stays. Tests change the
 * file or the server's replies in between, then look at which tables were fetched and whether the
 * data came out the same.
 */
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Outgame.Tests;

public class MasterDataTests : ClientTest
{
    string CacheFile => Path.Combine(folder, "data.bin");

    /// <summary>
    /// Returns when the waiting has ended, even if no data came, so that failures can be examined
    /// too.
    /// </summary>
    MasterData Initialized()
    {
        server.SignIn(driver);
        var master = new MasterData();
        master.Initialize();
        Routine waiting = Routines.Start(master.WaitForInitialize());
        Assert.True(driver.Until(() => waiting.HasEnded));
        return master;
    }

    [Fact]
    public void The_first_start_fetches_every_table_and_the_next_none()
    {
        MasterData first = Initialized();
        Assert.Contains("\"container\"", first.GetJsonData("Card"));
        Start();
        byte[] written = File.ReadAllBytes(CacheFile);
        // Neither change may cause a download: the value for Card differs only in case, and Potion
        // is no longer listed, so it is left out although the cache holds it.
        server.Rewrite<CheckMasterData.Response>(ApiName.CheckMasterData, reply =>
        {
            reply.json!["Card"] = reply.json["Card"].ToUpperInvariant();
            reply.json.Remove("Potion");
        });

        MasterData second = Initialized();
        Assert.Equal(0, server.Count(ApiName.GetMasterData));
        Assert.Equal(first.JsonDataNames.Except(["Potion"]), second.JsonDataNames);
        Assert.All(second.JsonDataNames, name => Assert.Equal(first.GetJsonData(name), second.GetJsonData(name)));
        Start();
        // Byte for byte the first file, so Potion was not removed from it either.
        Assert.Equal(written, File.ReadAllBytes(CacheFile));
    }

    [Fact]
    public void Only_a_stale_table_is_fetched()
    {
        string cards = Initialized().GetJsonData("Card");
        // The key comes from the server, so it is asked for while the first client is still signed
        // in.
        var crypt = new AesCrypt(Convert.FromHexString("7e1f0a9b3c5d2e4f6a8b0c1d3e5f7a9b")) { CryptKey = Call<CheckMasterData.Response>(ApiName.CheckMasterData).OrThrow().key! };
        Start();
        OrderedDictionary<string, byte[]> held = MasterCacheFile.Read(crypt.Decrypt(File.ReadAllBytes(CacheFile)));
        // The file stays well formed and readable; only the content of Card no longer matches what
        // the server lists.
        held["Card"] = Convert.FromBase64String(MasterPayload.Pack("{}"));
        File.WriteAllBytes(CacheFile, crypt.Encrypt(MasterCacheFile.Write(held)));

        Assert.Equal(cards, Initialized().GetJsonData("Card"));
        Assert.Equal(["Card"], server.Last<GetMasterData.Request>(ApiName.GetMasterData).json!);
    }

    [Theory]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("altered at its head")]
    [InlineData("altered in a table")]
    [InlineData("under another key")]
    public void A_damaged_cache_ends_in_a_fresh_download(string damage)
    {
        MasterData first = Initialized();
        Start();
        byte[] file = File.ReadAllBytes(CacheFile);
        // The exclusive or always changes the byte. In a file of 1,000 bytes, number 20 is hit for
        // the head and number 750 for a table.
        if (damage.StartsWith("altered", StringComparison.Ordinal))
            file[damage.EndsWith("head", StringComparison.Ordinal) ? 20 : file.Length * 3 / 4] ^= 0x55;
        File.WriteAllBytes(CacheFile, damage == "empty" ? [] : damage == "cut" ? file[..(file.Length / 2)] : file);
        // Here the file is whole, but the server now names another key. This must follow Start,
        // which makes a new server.
        if (damage == "under another key")
            server.Rewrite<CheckMasterData.Response>(ApiName.CheckMasterData, reply => reply.key = "older");

        MasterData second = Initialized();
        Assert.All(first.JsonDataNames, name => Assert.Equal(first.GetJsonData(name), second.GetJsonData(name)));
        // One download and no report: a damaged cache is got over in silence.
        Assert.Equal((1, 0), (server.Count(ApiName.GetMasterData), reported.Count));
    }

    /// <summary>
    /// A forged table is fetched once more, so one forgery still ends with data and two end in an
    /// error. A reply that is cut or lost is an error at the first time.
    /// </summary>
    [Theory]
    [InlineData(ApiName.CheckMasterData, Fault.Cut, 1, false)]
    [InlineData(ApiName.GetMasterData, Fault.LostAfterBooking, 1, false)]
    [InlineData(ApiName.GetMasterData, null, 1, true)]
    [InlineData(ApiName.GetMasterData, null, 2, false)]
    public void A_bad_reply_ends_in_a_fresh_download_or_in_one_error(ApiName call, Fault? fault, int times, bool hasData)
    {
        for (int i = 0; i < times; i++)
        {
            if (fault != null)
                server.Fail(call, fault.Value);
            else
                server.Rewrite<GetMasterData.Response>(call, reply => reply.json!["Card"] = MasterPayload.Pack("forged"));
        }
        MasterData master = Initialized();
        Assert.Equal((hasData, false, hasData ? 0 : 1), (master.HasData, master.IsInItializing, reported.Count));
        // A cache may be written only after a load that succeeded.
        Assert.Equal(hasData, PlayerFolder.Exists("data.bin"));
        Assert.True(!hasData || master.GetJsonData("Card") != "forged");
    }
}
