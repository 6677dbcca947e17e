/*
 * Runs the content build on a temporary folder and looks at what it leaves under "built": which
 * jobs were made again, what the asset loader gets from the products, and which faults broken
 * sources give. The constructor lays down a drawing, a template that shows it, and the
 * repository's palette and orchestra. Tests then alter sources through Write and call Build again;
 * the order of these calls matters, because each build starts from what the one before it left.
 */
using Builder.Art;
using Builder.Audio;

namespace Builder.Tests.Content;

/// <summary>Builds a small content folder with the real makers.</summary>
public sealed class WorkshopTests : IDisposable
{
    const string Ticket = """<Image sprite="pieces/ticket"><Text text="切符"/></Image>""";

    readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;
    readonly StringWriter report = new();

    /// <summary>
    /// xUnit creates the class anew for each case, so every case starts with these sources and
    /// nothing built.
    /// </summary>
    public WorkshopTests()
    {
        Write("art/palette.json", File.ReadAllText(Path.Combine(Repository, "content", "art", "palette.json")));
        Write("art/pieces/ticket.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -30 100 60"><path class="part brass" data-pts="-50 -30!, 50 -30!, 50 30!, -50 30!"/></svg>""");
        Write("templates/pieces/ticket.xml", Ticket);
        Write("audio/orchestra.txt", File.ReadAllText(Path.Combine(Repository, "content", "audio", "orchestra.txt")));
    }

    static string Repository
    {
        get
        {
            // Climbs from the test binaries to the folder that holds the solution file, so the
            // tests have to run from somewhere below it.
            string at = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(at, "PaperLanterns.slnx")))
                at = Path.GetDirectoryName(at)!;
            return at;
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Write(string name, string text)
    {
        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    /// <summary>Answers what was wrong; what was made is reported.</summary>
    IReadOnlyList<ContentException> Build()
    {
        // Without this the report would still hold the lines of earlier builds, and a build that
        // makes nothing could not be told by an empty report.
        report.GetStringBuilder().Clear();
        Maker[] makers = [new TemplateMaker(), new PictureMaker(), new AudioMaker(), new PageMaker()];
        // The kinds are taken from the makers and not from the jobs, so a kind is passed on even
        // when it has no source left, as the template kind has after its only file is deleted.
        return new Workshop(Path.Combine(folder, "built")).Run([.. makers.SelectMany(maker => maker.Jobs(folder))], makers.Select(maker => maker.Kind).ToHashSet(), report);
    }

    [Fact]
    public void Only_what_changed_is_made_and_what_has_gone_is_cleared_away()
    {
        Assert.Empty(Build());
        // The two jobs are the drawing and the template; the palette and the orchestra are sources
        // without a job of their own.
        Assert.StartsWith("content: 2 of 2 made", report.ToString());
        Assert.Empty(Build());
        Assert.Equal("", report.ToString());

        // The folder is static state of the loader, so it has to point at this test's products
        // before anything is loaded.
        Assets.Folder = Path.Combine(folder, "built");
        HeadlessDriver driver = HeadlessDriver.Start();
        SceneObject made = Assets.Load<Template>("pieces", "ticket")!.Make();
        made.Add<Canvas>();
        Assert.NotNull(made.Get<Image>()!.Sprite);
        Assert.True(driver.Reads("切符"));

        // Only the template's text changes, so one job of two is due and the drawing's product is
        // kept.
        Write("templates/pieces/ticket.xml", Ticket.Replace("切符", "半券"));
        Build();
        Assert.StartsWith("content: 1 of 2 made", report.ToString());
        File.Delete(Path.Combine(folder, "templates/pieces/ticket.xml"));
        Build();
        // Cutting each line at the first '.' or '#' leaves the bare name, and Distinct folds
        // several entries of one product into one. With the template deleted, only the drawing's
        // name may remain.
        Assert.Equal(["pieces/ticket"], File.ReadAllLines(Path.Combine(folder, "built/manifest")).Select(line => line.Split('.', '#')[0]).Distinct());
    }

    [Fact]
    public void After_a_build_that_was_stopped_the_rest_is_made()
    {
        Build();
        string[] notes = Directory.GetFiles(Path.Combine(folder, "built/.notes"));
        // Two ways a note can be cut short: one is emptied, the other loses its last nine
        // characters. Both jobs must be made again, so it does not matter in which order the files
        // are listed.
        File.WriteAllText(notes[0], "");
        File.WriteAllText(notes[1], File.ReadAllText(notes[1])[..^9]);
        Assert.Empty(Build());
        Assert.StartsWith("content: 2 of 2 made", report.ToString());
    }

    [Fact]
    public void A_sound_comes_back_with_its_takes_and_a_damaged_one_counts_as_missing()
    {
        Write("audio/sounds/tick.sound", "takes 3\ntone 440 fall 0.1\n");
        Assert.Empty(Build());
        Assets.Folder = Path.Combine(folder, "built");
        HeadlessDriver driver = HeadlessDriver.Start();
        var sound = Assets.Load<Sound>("sounds", "tick")!;
        Assert.Equal((3, 44100), (sound.Takes, sound.Rate));
        Assert.InRange(sound.Length, 0.1f, 1);
        Wave wave = sound.Wave();
        // Ready has to reach the samples of all three takes before they are read; the wait gives
        // up after ten seconds and fails the test.
        Assert.True(SpinWait.SpinUntil(() => wave.Ready == 3 * sound.Samples, 10_000));
        // A take fills 2 * sound.Samples values, so the third begins at 4 * sound.Samples. A peak
        // above 1000 in the first half of each shows that no take is silent.
        Assert.All(Enumerable.Range(0, 3), take => Assert.True(wave.Samples.Skip(2 * take * sound.Samples).Take(sound.Samples).Max() > 1000));

        string file = Path.Combine(folder, "built/sounds/tick.ogg");
        byte[] bytes = File.ReadAllBytes(file);
        // An empty file, two that break off after 20 and 70 bytes, and one whose first 40 bytes
        // are good but are followed by 400 wrong ones.
        foreach (byte[] damaged in (byte[][])[[], bytes[..20], bytes[..70], [.. bytes[..40], .. Enumerable.Repeat((byte)255, 400)]])
        {
            File.WriteAllBytes(file, damaged);
            // Unloading first makes the next Load go back to the file, which has just been
            // damaged.
            Assets.Unload("sounds");
            Assert.Null(Assets.Load<Sound>("sounds", "tick"));
        }
    }

    [Theory]
    [InlineData("templates/pieces/ticket.xml", "<Image>\n  <Txet/>\n</Image>", 2)]
    [InlineData("pages/news.page", "# お知らせ\n! pieces/ticket\n! pieces/tikcet", 3)]
    [InlineData("pages/news.page", "# お知らせ\n\n### 小見出し", 3)]
    [InlineData("templates/pieces/ticket.xml", "<Image>\n", 2)]
    [InlineData("templates/styles.xml", "<Styles>\n  <Colour name=\"ink\" value=\"dark\"/>\n</Styles>", 2)]
    [InlineData("art/pieces/ticket.svg", "<svg>\n  <g>\n</svg>", 3)]
    [InlineData("art/pieces/ticket.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 10 10\">\n  <path class=\"gold\" d=\"M 0 0 L x\"/>\n</svg>", 2)]
    [InlineData("audio/music/march.score", "tempo 100\nnonsense here\n", 2)]
    [InlineData("audio/music/march.score", "tempo 100\nloop 3 to 2\ntrack reed clarinet\nsection all\n  reed | c4 | % | % |\n", 2)]
    [InlineData("audio/music/march.score", "tempo 100\nloop 1 to 4\ntrack reed clarinet\nsection all\n  reed | c4 | % | % |\n", 2)]
    [InlineData("audio/sounds/tick.sound", "nonsense here\n", 1)]
    public void A_broken_source_is_told_with_its_line(string name, string text, int line)
    {
        string path = Write(name, text);
        // Other faults may come along with the one looked for; one of them has to name this file
        // and this line.
        Assert.Contains(Build(), fault => fault.File == path && fault.Line == line);
    }
}
