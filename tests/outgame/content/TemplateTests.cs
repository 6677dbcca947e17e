/*
 * Makes each template of each bundle on a stage of its own and gathers what is logged above Info,
 * so that one run names all the templates that complain and not just the first.
 */
namespace Tests.Content;

public sealed class TemplateTests
{
    /// <summary>As tables and templates are built for tests, without any picture or sound.</summary>
    [Fact]
    public void Every_template_can_be_shown_without_a_window_and_without_a_complaint()
    {
        HeadlessDriver driver = HeadlessDriver.Start();
        var complaints = new List<string>();
        string now = "";
        void Hear(LogLevel level, string message)
        {
            if (level != LogLevel.Info)
                complaints.Add($"{now}: {message}");
        }
        Log.Written += Hear;
        foreach (string bundle in Assets.Bundles)
        {
            foreach (string name in Assets.Names<Template>(bundle))
            {
                // Hear reads this when a message comes, so it has to be set before the template is
                // loaded.
                now = $"{bundle}/{name}";
                var stage = new SceneObject("stage") { Size = Screen.Size };
                stage.Add<Canvas>();
                Assets.Load<Template>(bundle, name)!.Make(stage);
                driver.Frames(3);
                stage.Destroy();
            }
        }
        // Log.Written outlives the test, so the handler goes before the assertion can throw.
        Log.Written -= Hear;
        Assert.Empty(complaints);
    }
}
