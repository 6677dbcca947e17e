/*
 * Turns a test's XML into a live widget. Written parses it into a blueprint, with Shipped
 * resolving nested templates and styles from the content folder, and fails on any reported fault;
 * Make then builds the template under a fresh canvas and returns the wanted component. The driver
 * is a field, so it has started before any of this runs.
 */
namespace Tests.Widgets;

/// <summary>An empty screen on which a template is put that a test has written, with the shipped pieces inside it.</summary>
public abstract class WidgetStage
{
    protected readonly HeadlessDriver driver = HeadlessDriver.Start();

    private protected T Make<T>(string xml) where T : Component
    {
        var stage = new SceneObject("stage") { Size = Screen.Size };
        stage.Add<Canvas>();
        T made = Written(xml).Make(stage).GetBelow<T>()!;
        // The caller gets the widget only after two frames have run on it.
        driver.Frames(2);
        return made;
    }

    protected static Template Written(string xml)
    {
        Faults faults = [];
        Blueprint blueprint = TemplateReader.Read(Element.Parse(xml, "test.xml"), new Shipped(), faults);
        Assert.Empty(faults.Select(fault => fault.Message));
        return new("test", () => blueprint);
    }

    sealed class Shipped : Library
    {
        static readonly string folder = Path.Combine(Assets.Folder, "..", "..", "content", "templates");

        public override StyleSheet Styles { get; } = new(Read("styles"), [], Papers());

        public override Element? Find(string path) => Read(path);

        /// <summary>
        /// A template that does not exist throws here, so Find does not answer null for it.
        /// </summary>
        static Element Read(string path) => Element.Parse(File.ReadAllText(Path.Combine(folder, $"{path}.xml")), path);

        /// <summary>Which colour a paper has does not matter here.</summary>
        static Dictionary<string, Colour> Papers() => System.Text.RegularExpressions.Regex.Matches(File.ReadAllText(Path.Combine(folder, "..", "art", "palette.json")), "\"([a-z-]+)\"")
            .Select(match => match.Groups[1].Value).Distinct().ToDictionary(name => name, _ => Colour.Black);
    }
}
