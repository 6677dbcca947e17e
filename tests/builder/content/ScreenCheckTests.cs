/*
 * Runs the build's template checks on a small set of templates and reads the faults they answer. A
 * case replaces one piece of text, writes the set to a temporary folder and lets a Workshop run
 * the jobs of TemplateMaker on it. What the main template must hold is declared by the attributes
 * on Demanding, the panel after the tests, so the templates, the attributes and the expected
 * messages have to change together.
 */
using Builder;
using Host;
using Outgame.UI.Core;
using Outgame.UI.Utility;

namespace Tests.Content;

/// <summary>Each case spoils one thing in a small set of templates that is sound.</summary>
public sealed class ScreenCheckTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("screens").FullName;

    readonly Dictionary<string, string> files = new()
    {
        ["screens_panels/left_character.xml"] = """
            <Demanding>
              <Text id="price" text="{0:n0} / {1}"/>
              <Animator id="stage">
                <Animation id="animation" basis="animation/shared"><Clip id="In"><Call method="AllFinished"/></Clip></Animation>
              </Animator>
              <ScreenChange id="onStart" openScreen="ScreenLoading"/>
            </Demanding>
            """,
        ["animation/shared.xml"] = """<Animation><Clip id="Loop"/><Transition to="Loop" if="IsPlaying"/></Animation>""",
        ["screens_panels/mainmenu_chara.xml"] = "<ScreenPanelDefault/>",
        ["layouts/LeftChara.xml"] = """<Layout><LayoutItem id="ScreenMainMenuCharacter"/><LayoutItem id="ScreenLeftMenuCharacter"/></Layout>""",
    };

    public void Dispose() => Directory.Delete(content, recursive: true);

    /// <summary>
    /// The first case replaces nothing and proves the set sound; without it, a fault in the set
    /// itself could pass for the one a case provokes.
    /// </summary>
    [Theory]
    [InlineData("nothing", "nothing", null)]
    [InlineData(" / {1}", "", "left_character.xml(2): error: the text of 'price' has to use {0} {1}")]
    [InlineData("{0:n0}", "{2}", "the text of 'price'")]
    [InlineData("{0:n0}", "{0", "the text of 'price'")]
    [InlineData("IsPlaying", "IsResting", "left_character.xml(3): error: the animation of 'stage' needs IsPlaying")]
    [InlineData("""<Call method="AllFinished"/>""", "", "has to call AllFinished")]
    [InlineData("""<Call method="AllFinished"/>""", """<Call method="AllFinished"/><Call method="Bow"/>""", "has a public method Bow")]
    [InlineData("openScreen", """openLayout="Title" openScreen""", "has to open ScreenLoading, and no layout")]
    [InlineData("""<LayoutItem id="ScreenMainMenuCharacter"/>""", "", "LeftChara has to list ScreenMainMenuCharacter, then ScreenLeftMenuCharacter")]
    [InlineData("</Layout>", """<LayoutItem id="ScreenSellItem"/></Layout>""", "ScreenSellItem is no panel that has a template")]
    [InlineData("ScreenPanelDefault", "ScreenDialogDefault", "ScreenMainMenuCharacter belongs under screens_dialogs")]
    public void The_build_says_what_a_template_lacks(string sound, string spoilt, string? fault)
    {
        foreach (var (name, text) in files)
        {
            string path = Path.Combine(content, "templates", name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // The replacement runs over all the files, so a text chosen for a case should occur
            // only where the case means to spoil it.
            File.WriteAllText(path, text.Replace(sound, spoilt));
        }
        string said = string.Join('\n', new Workshop(Path.Combine(content, "built")).Run([.. new TemplateMaker().Jobs(content)], new HashSet<string>(), TextWriter.Null));
        // The sound set must give no fault at all, while a spoilt one may give others beside the
        // one looked for.
        if (fault == null)
            Assert.Equal("", said);
        else
            Assert.Contains(fault, said);
    }
}

/// <summary>
/// No test creates this panel; it is there for its attributes, which the check compares with the
/// templates.
/// </summary>
[InLayout(LayoutEnumerations.LeftChara, ScreenEnumerations.ScreenMainMenuCharacter)]
sealed class Demanding : PanelController<PanelProperties>
{
    /// <summary>
    /// Format(2) asks for {0} and {1}: "{0:n0} / {1}" passes, a text with {2} instead of {0} does
    /// not, nor does an unclosed "{0".
    /// </summary>
    [Authored, Format(2)] Label? price { get; set; }
    /// <summary>
    /// In comes from the template's own clip, Loop and IsPlaying from the shared animation it is
    /// based on.
    /// </summary>
    [Authored, States("In", "Loop", "IsPlaying"), Calls(nameof(AllFinished))] Animator? stage { get; set; }
    [Authored, Opens(ScreenEnumerations.ScreenLoading)] ScreenChange? onStart { get; set; }

    /// <summary>
    /// The body can be empty, since only the name counts: a clip has to call it, and a call to Bow,
    /// which this class lacks, is a fault.
    /// </summary>
    public void AllFinished() { }
}
