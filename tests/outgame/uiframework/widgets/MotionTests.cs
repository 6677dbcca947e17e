/*
 * Checks things that move with time: timelines, a stepping clock, pooled particles, a turning drum
 * and a card with two faces. The driver advances the clock by set amounts, and each test compares
 * what has happened by then. Listening receives a timeline's calls and keeps them in order.
 */
using Outgame.UI.Animation;
using Outgame.UI.Widget;
using static Outgame.UI.Data.PoolableParticle;

namespace Tests.Widgets;

public sealed class MotionTests : WidgetStage
{
    [Fact]
    public void A_timeline_calls_the_screen_around_it_at_its_frames_each_time_it_is_played()
    {
        // The calls are written out of order, yet the one at frame 3 must come before the one at
        // frame 15. The entry that is off must not call at all.
        var screen = Make<Listening>("""
            <Listening>
              <ScriptableAnimator>
                <ScriptableAnimation startFrame="15" endFrame="45"><Call method="Hear" with="2"/></ScriptableAnimation>
                <ScriptableAnimation startFrame="3" endFrame="30"><Call method="Hear" with="1"/></ScriptableAnimation>
                <ScriptableAnimation isOn="false"><Call method="Hear" with="9"/></ScriptableAnimation>
              </ScriptableAnimator>
            </Listening>
            """);
        ScriptableAnimator timeline = screen.Object.GetBelow<ScriptableAnimator>()!;
        for (int round = 0; round < 2; round++)
        {
            double begun = Clock.Now;
            timeline.Play();
            Assert.True(driver.Until(() => !timeline.IsPlaying));
            // The last frame is 45 and a round takes 1.5 seconds, which makes thirty frames a
            // second. The second round must take as long as the first.
            Assert.Equal(1.5, Clock.Now - begun, 0.04);
        }
        Assert.Equal([1, 2, 1, 2], screen.Heard);
    }

    /// <summary>
    /// The end falls on a step, not on the limit: 1250 ends at 1.4 and 0 at 0.1. Cancelling at 0.25
    /// ends at 0.3 if the limit need not be reached; otherwise the callback does not run, hence
    /// null.
    /// </summary>
    [Theory]
    [InlineData(1250, true, 9.0, 1.4)]
    [InlineData(0, true, 9.0, 0.1)]
    [InlineData(1250, false, 0.25, 0.3)]
    [InlineData(1250, true, 0.25, null)]
    public void A_clock_ends_at_the_end_of_a_step(int limit, bool needReachLimit, double cancelledAt, double? ended)
    {
        using var cancel = new CancellationTokenSource();
        double? at = null;
        CustomClock.Clock(CustomClock.DefaultTimeSpan, null, cancel.Token, () => at = Math.Round(Clock.RealNow, 1), limit, needReachLimit);
        driver.Play(cancelledAt);
        cancel.Cancel();
        driver.Play(3);
        Assert.Equal(ended, at);
    }

    [Theory]
    [InlineData(ParticleType.DungeonPrepareBringItemChosenIn)]
    [InlineData(ParticleType.DungeonPrepareBringItemChosenOut)]
    [InlineData(ParticleType.DungeonPrepareBringItemIn)]
    [InlineData(ParticleType.LoginBonusGet)]
    internal void Three_effects_of_a_kind_play_at_once_and_come_back(ParticleType type)
    {
        var place = new SceneObject("place");
        // Tries to start four and counts those accepted. Play gives null when three of the kind
        // are already running, so a free pool answers 3.
        int Started() => Enumerable.Range(0, 4).Count(_ => ParticleManager.Instance.Play(type, place) != null);
        Assert.Equal(3, Started());
        driver.Play(3);
        // After three seconds LoginBonusGet is still playing and has no room, while the other
        // kinds have come back and can start three again.
        Assert.Equal(type == ParticleType.LoginBonusGet ? 0 : 3, Started());
        // Destroying the place must give back the effects that were on it, or the next three could
        // not start elsewhere.
        place.Destroy();
        place = new("another");
        Assert.Equal(3, Started());
        ParticleManager.Instance.RemoveAll();
        Assert.Empty(place.Children);
    }

    [Theory]
    [InlineData("Snap", -50, 60)]
    [InlineData("Snap", -40, 30)]
    [InlineData("Swipe", 200, -30)]
    public void A_drum_comes_to_rest_on_a_step_and_goes_on_by_one_at_a_time(string type, float dragged, float rests)
    {
        driver.Leaps = false;
        var drum = Make<RotateTarget>($"""<RotateTarget with="Veil" swipeType="{type}" speed="1" angle="30"><Group/><Group/></RotateTarget>""");
        // Snap goes by distance: -50 comes to rest at 60 and -40 at 30, both multiples of the
        // 30-degree step. Swipe goes a single step, to -30, even for a drag of 200.
        driver.Drag(drum.Object, new(dragged, 0));
        driver.Play(1);
        Assert.Equal(rests, drum.Angle);
        // Without further input the drum moves on by one step in these three seconds, so from -30
        // it stands at 0.
        driver.Play(3);
        Assert.Equal(rests + 30, drum.Angle);
    }

    [Fact]
    public void A_card_shows_one_face_at_a_time()
    {
        var card = Make<TurningCard>("""<TurningCard angle="180"><Text id="front" text="表"/><Text id="back" text="裏"/></TurningCard>""");
        Assert.Equal((false, true), (driver.Reads("表"), driver.Reads("裏")));
        // From 180 to 720 is one and a half turns, which ends on the front. A scale of 1 shows
        // that the face is not left narrowed by the turn.
        card.TurnTo(720, 0.5f);
        driver.Play(0.6);
        Assert.Equal((true, false, 1), (driver.Reads("表"), driver.Reads("裏"), card.Front!.Scale.X));
    }

    internal sealed class Listening : Component
    {
        public List<int> Heard { get; } = [];

        /// <summary>
        /// Found by the name given in the markup, where the "with" text arrives as the number;
        /// renaming it breaks the timeline test without a compile error.
        /// </summary>
        public void Hear(int number) => Heard.Add(number);
    }
}
