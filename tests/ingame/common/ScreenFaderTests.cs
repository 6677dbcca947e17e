/*
 * Plays fades on a headless driver and reads how dark the overlay is, an inactive one counting as
 * clear. One test follows a fade across a scene change, the other a coroutine waiting for the end.
 */
namespace Tests.OutgameServices;

public class ScreenFaderTests
{
    readonly HeadlessDriver driver = HeadlessDriver.Start();

    static float Darkness => ScreenFader.Canvas!.Get<Graphic>() is { IsActive: true } overlay ? overlay.Tint.A : 0;

    [Fact]
    public void The_screen_stays_black_until_it_is_faded_in()
    {
        ScreenFader.FadeOut(0.2f);
        Assert.Equal(0, Darkness);
        // Asked for during a fade-out, this does not take over: the screen still goes black and
        // stays so.
        ScreenFader.FadeIn(9);
        driver.Frames(6);
        Assert.InRange(Darkness, 0.3f, 0.7f);
        Assert.True(driver.Until(() => !ScreenFader.IsFade, atMost: 0.3));
        Scenes.Define("next", () => { });
        Scenes.Load("next");
        driver.Play(1);
        Assert.Equal(1, Darkness);

        // Zero does not mean at once; the fade then lasts between 0.4 and 0.6.
        ScreenFader.FadeIn(0);
        driver.Play(0.4);
        Assert.True(ScreenFader.IsFade);
        driver.Play(0.2);
        Assert.False(ScreenFader.IsFade);
        Assert.Equal(0, Darkness);
    }

    [Fact]
    public void Who_waits_goes_on_when_the_fade_has_ended()
    {
        ScreenFader.FadeOut(0.2f);
        Routine waiting = CoroutineHandler.StartStaticCoroutine(ScreenFader.WaitForFader());
        driver.Play(0.1);
        Assert.False(waiting.HasEnded);
        driver.Play(0.2);
        Assert.True(waiting.HasEnded);
        // With no fade running, the wait ends within the start itself.
        Assert.True(CoroutineHandler.StartStaticCoroutine(ScreenFader.WaitForFader()).HasEnded);
    }
}
