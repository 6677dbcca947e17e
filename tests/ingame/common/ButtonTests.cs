/*
 * Checks that clicks pair into double clicks separately for two buttons, read from a shared
 * counter.
 */
namespace Tests.OutgameServices;

public class ButtonTests
{
    readonly HeadlessDriver driver = HeadlessDriver.Start();

    [Fact]
    public void Two_quick_clicks_make_one_double_click()
    {
        var button = new SceneObject("bell").Add<Button>();
        var other = new SceneObject("door").Add<Button>();
        int rung = 0;
        button.AddOnDoubleClick(() => rung++);
        other.AddOnDoubleClick(() => rung += 100);

        Assert.Equal([0, 1, 1, 2], Enumerable.Range(0, 4).Select(_ => Click(button, 0.2)));
        // The first click opens a new pair, the second comes 0.4 later and opens another, and the
        // third follows within 0.1 and rings.
        Assert.Equal([2, 2, 3], new[] { 0.4, 0.1, 0.1 }.Select(pause => Click(button, pause)));
        Click(other, 0.1);
        Assert.Equal(3, Click(button, 0.1));

        int Click(Button on, double pauseAfter)
        {
            on.Clicked.Raise();
            driver.Play(pauseAfter);
            return rung;
        }
    }
}
