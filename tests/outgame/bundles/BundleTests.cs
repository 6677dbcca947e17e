/*
 * Checks how the client takes newer bundles from the server's storage: offer, consent, download,
 * check, cache, the fall back to the shipped ones, and what a change of phase frees. Most tests
 * put something into server.StorageFolder and call GoOnline, which signs in, starts the online
 * manager and notes offers, progress and failures in the fields. Start begins the client anew but
 * leaves those fields as they are, so they add up over both starts, while Downloads counts from
 * zero again.
 */
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using ABSystem;
using TekaFirebaseApi;

namespace Outgame.Tests;

public class BundleTests : ClientTest
{
    const string archives = Routes.Storage + Routes.Archives, changed = archives + ChangedBundle.Name;

    readonly List<long> offers = [];
    readonly List<float> progress = [];
    int failures;

    static bool IsReady => ABManager.Instance.IsReady[ABManager.AvailableCaches.Remote];

    /// <summary>
    /// Leaves out the manifest, which may be fetched without any bundle following, so 0 means that
    /// no bundle was asked for.
    /// </summary>
    int Downloads => server.Requests.Count(request => request.Method == "GET" && request.Path != archives + BundleManifest.FileName);

    /// <summary>
    /// When she agrees, consent is given again at every poll, so it is there whenever an offer
    /// comes, and the remote bundles must become ready in time. When she doesn't, the method
    /// asserts that they never do, which holds only while an offer is waiting.
    /// </summary>
    void GoOnline(bool agrees = true)
    {
        ABManager.StartWarmup();
        server.SignIn(driver);
        var controller = new ABManagerControl((_, download) => progress.Add(download.Progress), (_, download) => offers.Add(download.DownloadSize));
        controller.DownloadFailed += (_, _) => failures++;
        ABManager.Instance.InitializeOnline(controller);
        Assert.Equal(agrees, driver.Until(() =>
        {
            if (agrees)
                ABManager.Instance.OkToDownload();
            return IsReady;
        }, atMost: 10));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_newer_bundle_nothing_is_asked_or_downloaded(bool hasTheShippedOne)
    {
        // The published bundle equals the shipped one, so being on the server must not by itself
        // cause an offer.
        if (hasTheShippedOne)
            BundleManifest.Publish(server.StorageFolder, ChangedBundle.Name);
        GoOnline();
        Assert.Equal((0, 0, 0), (offers.Count, progress.Count, Downloads));
        Assert.False(Directory.Exists(Path.Combine(folder, "cache")));
    }

    [Fact]
    public void One_changed_bundle_is_offered_fetched_and_used_and_the_next_start_has_it()
    {
        using var bundle = new ChangedBundle(server.StorageFolder);
        object cards = Teka.XlsxDataSystem.XlsxData.CardDatabase;
        // Consent given before there is any offer must not count for a later one; GoOnline then
        // checks that the manager still waits.
        ABManager.Instance.OkToDownload();
        GoOnline(agrees: false);
        ABAssetControl.SetPhase(NeedLoaded.Menu);
        driver.Play(1);
        // A change of phase does not repeat the offer, and its size is that of the changed bundle
        // alone, although ChangedBundle publishes an unchanged one beside it.
        Assert.Equal([bundle.Size], offers);
        Assert.Equal((0, false), (Downloads, ChangedBundle.IsInUse));

        ABManager.Instance.OkToDownload();
        Assert.True(driver.Until(() => IsReady));
        Assert.Equal((1, true, 100f), (Downloads, ChangedBundle.IsInUse, progress[^1]));
        Assert.True(ABManager.Instance.NeedUpdate(ChangedBundle.Name));
        Assert.NotSame(cards, Teka.XlsxDataSystem.XlsxData.CardDatabase);

        Start();
        Assert.False(ChangedBundle.IsInUse);
        GoOnline();
        // The offer is still the one from the first start. The bundle now comes from the cache, so
        // nothing is downloaded, but it is in use only after going online.
        Assert.Equal((1, 0, true), (offers.Count, Downloads, ChangedBundle.IsInUse));
    }

    [Theory]
    [InlineData(Fault.Cut, 1, true)]
    [InlineData(Fault.LostAfterBooking, 1, true)]
    [InlineData(Fault.Altered, 1, true)]
    [InlineData(Fault.Altered, 2, false)]
    public void A_bundle_that_arrives_damaged_is_fetched_once_more_and_then_done_without(Fault fault, int times, bool isUsed)
    {
        using var bundle = new ChangedBundle(server.StorageFolder);
        server.Fail(changed, fault, times);
        GoOnline();
        // The client tries twice in every case and reports one failure. With one fault the second
        // copy is good and is used; with two, both are bad and the shipped bundle stays.
        Assert.Equal((1, 2, isUsed), (failures, Downloads, ChangedBundle.IsInUse));
        Assert.NotEmpty(ABResourceLoadFactory.LoadAll<object>(ChangedBundle.Name));
    }

    [Theory]
    [InlineData("animation.list", false)]
    [InlineData("animation/新作.data", false)]
    [InlineData("animation/新作.data", true)]
    public void A_damaged_cache_ends_in_a_fresh_download(string file, bool isGone)
    {
        using var bundle = new ChangedBundle(server.StorageFolder);
        GoOnline();
        Start();
        string path = Path.Combine(folder, "cache", Routes.BundleVersion, file);
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..^9]);
        if (isGone)
            File.Delete(path);
        GoOnline();
        // Offers cover both starts and make 2; Downloads covers only the second and makes 1.
        Assert.Equal((2, 1, true), (offers.Count, Downloads, ChangedBundle.IsInUse));
    }

    [Theory]
    [InlineData("""{"bundles":{"animation":{"ha""")]
    [InlineData("""{"bundles":null}""")]
    [InlineData("""{"bundles":{"../away":{"hash":"1","digest":"2","size":3}}}""")]
    public void With_an_unreadable_list_the_shipped_bundles_are_all_there_is(string manifest)
    {
        // Written by hand, since Publish would not make such lists: one breaks off, one has no
        // bundles, and one names a path that leads out of the folder. GoOnline must still become
        // ready with each.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(server.StorageFolder, Routes.Archives)).FullName, BundleManifest.FileName), manifest);
        GoOnline();
        Assert.Equal((0, 0), (offers.Count, Downloads));
    }

    [Fact]
    public void No_archive_writes_outside_its_folder()
    {
        byte[] archive = Encoding.UTF8.GetBytes("../../../escaped 2 0\n\nhi");
        // Digest and size are the archive's real ones, so nothing but the path inside it is left
        // as a reason to turn it down.
        var manifest = new BundleManifest { bundles = { ["evil"] = new() { hash = "1", digest = BundleArchive.DigestOf(archive), size = archive.Length } } };
        string storage = Directory.CreateDirectory(Path.Combine(server.StorageFolder, Routes.Archives)).FullName;
        File.WriteAllBytes(Path.Combine(storage, "evil"), archive);
        File.WriteAllBytes(Path.Combine(storage, BundleManifest.FileName), JsonSerializer.SerializeToUtf8Bytes(manifest, WireJson.Plain));
        GoOnline();
        Assert.Equal((1, false), (failures, File.Exists(Path.Combine(folder, "escaped"))));
    }

    [Fact]
    public void A_phase_frees_what_it_does_not_need_and_never_hides_anything()
    {
        ABManager.Instance.InitializeOffline();
        Assets.Unload("vfx");
        int completed = 0;
        ABAssetControl.SetPhase(NeedLoaded.Battle, () => completed++);
        // One effect is held by a variable and the other only by a weak reference, so the
        // collection below can tell used from unused.
        string[] effects = [.. Assets.Names<Template>("vfx").Take(2)];
        Template shown = Assets.Load<Template>("vfx", effects[0])!;
        WeakReference unused = Read("vfx", effects[1]);
        Read("places", Assets.Names<Template>("places").First());

        ABAssetControl.AddPhase(NeedLoaded.Story);
        ABAssetControl.RemovePhase(NeedLoaded.Story);
        ABAssetControl.SetPhase(NeedLoaded.Battle, () => completed++);
        // Adding and removing another phase, or setting the same one again, must free nothing that
        // the phase still needs.
        Assert.True(Assets.Holds("vfx") && Assets.Holds("places"));

        ABAssetControl.SetPhase(NeedLoaded.Menu, () => completed++);
        ABAssetControl.UnloadAndCollect();
        // The callback ran three times, so it also runs when the phase doesn't change. The bundle
        // counts as unloaded although one of its templates is still held.
        Assert.Equal((3, false, false, false), (completed, unused.IsAlive, Assets.Holds("places"), ABManager.Instance.BundleIsLoaded("vfx")));
        // The held template has to come back as the same object, and the freed one is simply read
        // again.
        Assert.Same(shown, ABResourceLoadFactory.Load<Template>("vfx", effects[0]));
        Assert.NotNull(ABResourceLoadFactory.Load<Template>("vfx", effects[1]));

        // Inlined, the strong reference could stay in the test's own frame and keep the template
        // alive, and IsAlive would then be true.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Read(string bundle, string asset) => new(Assets.Load<Template>(bundle, asset)!);
    }
}
