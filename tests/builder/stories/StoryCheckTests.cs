/*
 * Feeds short scripts to StoryCheck and compares the faults it finds with an expected message and
 * line. The scripts are parsed from memory, while cast, places and pictures come from the
 * repository's content folder, so renaming one of those can fail a case here.
 */
using Builder;
using Builder.Stories;
using TekaTalkPart;

namespace Tests.Stories;

/// <summary>Scripts are checked against the game's own cast, places and pictures.</summary>
public sealed class StoryCheckTests
{
    /// <summary>
    /// Found once, when the class is first used; VoiceTests reads its voices and orchestra from the
    /// same folder.
    /// </summary>
    internal static string Content { get; } = FindContent();

    [Theory]
    [InlineData("アヴレル cheer「行こう！／ね？」", null)]
    [InlineData("声「――つづきは、またあした。」", null)]
    [InlineData("entr ニムサ 2", "'entr' is no cue")]
    [InlineData("アヴレル「閉じ忘れ", "is no cue")]
    [InlineData("アブレル「やあ」", "not in the cast")]
    [InlineData("アヴレル dance「やあ」", "has no pose 'dance'")]
    [InlineData("ニムサ tease「やあ」", "ニムサ is not on stage")]
    [InlineData("place camp\nhop アヴレル", "アヴレル is not on stage")]
    [InlineData("enter 声 1", "no figure")]
    [InlineData("enter ニムサ", "enter ROLE SPOT [POSE]")]
    [InlineData("move アヴレル 9", "a spot is")]
    [InlineData("place moon", "no place 'moon'")]
    [InlineData("prop story/last-page#torn", "no picture")]
    [InlineData("music music/nothing", "no music")]
    [InlineData("アヴレル「一／二／三」", "the sheet holds")]
    public void A_slip_is_told_with_its_line(string lines, string? fault)
    {
        string script = $"place camp\nenter アヴレル -1\n（夜。）\n{lines}";
        List<ContentException> faults = Check(script);
        if (fault == null)
            Assert.Empty(faults);
        else
        {
            // Single also proves that one slip brings no further faults after it.
            Assert.Contains(fault, Assert.Single(faults).Message);
            Assert.Equal(script.Split('\n').Length, faults[0].Line);
        }
    }

    /// <summary>
    /// Thirteen waits of 10 make 130 seconds, the first multiple of ten above the limit of 120.
    /// </summary>
    [Fact]
    public void A_scene_has_two_minutes() => Assert.Contains("120 at most", Assert.Single(Check("place camp" + string.Concat(Enumerable.Repeat("\nwait 10", 13)))).Message);

    static List<ContentException> Check(string script) => new StoryCheck("scene.story", new TemplateLibrary(new(Content), _ => { })).FindFaults(Story.Parse("scene", script));

    static string FindContent()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(at.FullName, "content", "templates", "stories")))
            at = at.Parent!;
        return Path.Combine(at.FullName, "content");
    }
}
