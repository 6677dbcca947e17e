/*
 * Checks the animator with a door written as a template: states follow one another by triggers,
 * conditions, exit times and direct `Play` calls, while clips move the plate and call the
 * listener. The constructor builds the door and writes each state entered or left into `told`.
 * Most tests step `Frame` by 1/60 second, so places in a clip can be counted in frames; the one
 * about leaping uses the headless driver.
 */
using System.Numerics;
using Host.Tests.Templates;

namespace Host.Tests.Motion;

public sealed class AnimatorTests
{
    /// <summary>
    /// "Open" lasts 0.5 seconds, up to its last key frame, and leads to "Wide", which loops. "Wide"
    /// goes to "Shut" when both conditions hold, and "Shut" to "Idle" once it has run its full
    /// length.
    /// </summary>
    const string Door = """
        <Group with="Animator Listener Slider">
          <Animation id="animation">
            <Clip id="Idle"/>
            <Clip id="Open" on="Open" next="Wide">
              <KeyFrame at="0" target="plate" scale="0" alpha="0" ease="Linear"/>
              <KeyFrame at="0.4" target="plate" scale="1" alpha="1" ease="Linear" active="true"/>
              <KeyFrame at="0.5" member="Slider.value" value="1" ease="Linear"/>
              <Call at="0" method="Say" with="creak"/>
              <Call at="0.25" method="Count" with="3"/>
            </Clip>
            <Clip id="Wide" length="0.5" loop="true"><Call at="0.25" method="Say" with="tick"/></Clip>
            <Clip id="Shut"><KeyFrame at="0.2" target="plate" scale="0" ease="Linear"/></Clip>
            <Transition from="Wide" to="Shut" if="isWindy, guests &lt; 2"/>
            <Transition from="Shut" to="Idle" after="1"/>
          </Animation>
          <Group name="plate"/>
        </Group>
        """;

    readonly SceneObject door;
    readonly Animator animator;
    readonly Listener listener;
    readonly List<string> told = [];

    public AnimatorTests()
    {
        Frame.Reset();
        door = new WrittenLibrary().Make(Door);
        animator = door.Get<Animator>()!;
        listener = door.Get<Listener>()!;
        animator.Entered.Add(state => told.Add("+" + state));
        animator.Left.Add(state => told.Add("-" + state));
    }

    SceneObject Plate => door.Find("plate")!;

    static void Play(int frames)
    {
        for (; frames > 0; frames--)
            Frame.Step(1 / 60.0);
    }

    [Fact]
    public void A_trigger_counts_with_the_next_turn_and_clips_move_and_call()
    {
        Play(2);
        // A clip without keys has the length 0 and counts as fully played.
        Assert.Equal(("Idle", 0, 1), (animator.State, animator.StateLength, animator.StateProgress));
        // Parameters come from what clips and transitions ask for. "Open" is one because a clip
        // names it as its trigger, while "Idle" is only a state.
        Assert.True(animator.HasParameter("Open") && animator.HasParameter("isWindy") && !animator.HasParameter("Idle"));
        animator.SetTrigger("Open");
        // The trigger is merely noted here; the state changes with the next frame.
        Assert.Equal(("Idle", 0), (animator.State, animator.StateLength));
        // The frame that enters a state already counts, so 12 frames are 0.2 seconds: half of the
        // plate's 0.4, and 0.4 of the slider's 0.5.
        Play(12);
        Assert.Equal(("Open", 0.5f), (animator.State, animator.StateLength));
        Assert.Equal(0.5f, Plate.Scale.X, 0.001);
        Assert.Equal(0.5f, Plate.Get<CanvasGroup>()!.Alpha, 0.001);
        Assert.Equal(0.4f, door.Get<Slider>()!.Value, 0.001);
        Assert.Equal(["creak"], listener.Heard);
        // With the 12 before, 46 frames make about 0.77 seconds: 0.5 for "Open" and 0.27 in
        // "Wide", just past its call at 0.25.
        Play(12 + 6 + 16);
        Assert.Equal("Wide", animator.State);
        Assert.Equal(["creak", "3", "tick"], listener.Heard);
        // One more second brings "Wide" to about 1.27 seconds, past the calls at 0.75 and 1.25.
        // Looping is neither told as leaving nor as entering.
        Play(60);
        Assert.True(animator.StateProgress > 2);
        Assert.Equal(["creak", "3", "tick", "tick", "tick"], listener.Heard);
        Assert.Equal(["-Idle", "+Open", "-Open", "+Wide"], told);
    }

    [Fact]
    public void Flags_and_numbers_lead_on_and_exit_times_are_kept()
    {
        animator.SetInteger("guests", 3);
        animator.SetFlag("isWindy", true);
        animator.Play("Wide");
        // With three guests only one of the two conditions holds, so the state stays.
        Play(10);
        Assert.Equal("Wide", animator.State);
        animator.SetInteger("guests", 1);
        Play(1);
        Assert.Equal("Shut", animator.State);
        // Without a key frame at 0 it starts from where it is.
        Play(5);
        Assert.Equal(0.5f, Plate.Scale.X, 0.001);
        // Makes 13 frames in "Shut", one more than its 0.2 seconds, so the way to "Idle" is open.
        Play(7);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void Of_several_played_states_the_last_one_counts_and_leaving_is_told_once()
    {
        animator.Play("Wide");
        animator.Play("Nowhere");
        animator.Play("Shut");
        Assert.Equal("Idle", animator.State);
        Play(1);
        // "Wide" was replaced before a frame ran and was never entered, and the unknown name did
        // no harm.
        Assert.Equal(["-Idle", "+Shut"], told);
        Play(3);
        float progress = animator.StateProgress;
        // Playing the current state again starts it from the beginning, but nothing more is told.
        animator.Play("Shut");
        Play(1);
        Assert.True(animator.StateProgress < progress);
        Assert.Equal(2, told.Count);
        door.Switch(false);
        // What is asked for while the door is off is not made up for later.
        animator.Play("Wide");
        door.Switch(true);
        Play(1);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void A_hidden_object_forgets_what_was_played()
    {
        animator.Play("Shut");
        Play(12);
        Assert.Equal(0, Plate.Scale.X);
        door.Switch(false);
        // The scale from before the animation returns with the switch itself, without a frame.
        Assert.Equal(Vector2.One, Plate.Scale);
    }

    [Fact]
    public void An_animation_can_replace_single_states_of_another()
    {
        // The new clip takes the place of the one with the same id. It names no trigger, yet
        // "Open" must still lead to it, and "Shut" still comes from the basis.
        animator.Animation = new() { Basis = animator.Animation, Clips = [new() { Id = "Open", Length = 3 }] };
        animator.SetTrigger("Open");
        Play(1);
        Assert.Equal(("Open", 3), (animator.State, animator.StateLength));
        animator.Play("Shut");
        Play(1);
        Assert.Equal("Shut", animator.State);
    }

    [Fact]
    public void Circles_of_empty_states_do_not_hang()
    {
        // Both clips have no length and lead to each other, so following them to an end within one
        // frame would never finish.
        animator.Animation = new() { Clips = [new() { Id = "a", Next = "b" }, new() { Id = "b", Next = "a" }] };
        Play(2);
        Assert.NotEqual("", animator.State);
    }

    [Fact]
    public void Headless_runs_leap_from_call_to_call()
    {
        HeadlessDriver driver = HeadlessDriver.Start();
        SceneObject other = new WrittenLibrary().Make(Door);
        driver.Next();
        other.Get<Animator>()!.SetTrigger("Open");
        double began = Clock.Now;
        int frames = 0;
        for (; other.Get<Listener>()!.Heard.Count < 3; frames++)
            driver.Next();
        // The third call comes after 0.5 + 0.25 = 0.75 seconds. That would be 45 plain frames, so
        // at most 12 show that the time between the calls was leapt over.
        Assert.InRange(frames, 3, 12);
        Assert.Equal(0.75, Clock.Now - began, 0.1);
    }

    [Fact]
    public void A_clip_can_be_set_to_any_time_and_run_backwards()
    {
        ClipPlayer player = new SceneObject("slot").Add<ClipPlayer>();
        player.Animation = new() { Clips = [new() { Id = "Fan", Keys = [new() { At = 0, Position = new(-10, 0), Ease = Ease.Linear }, new() { At = 1, Position = new(10, 0), Ease = Ease.Linear }] }] };
        // Setting the time moves the object at once, without playing: -10 + 0.75 * 20 = 5.
        player.Time = 0.75f;
        Assert.Equal(5, player.Object.AnchoredPosition.X);
        player.Speed = -1;
        player.Play("Fan");
        // `Play` keeps the time already set, so 15 frames backwards lead from 0.75 to 0.5.
        Play(15);
        Assert.Equal(0.5f, player.Time, 0.001);
        Assert.Equal(0, player.Object.AnchoredPosition.X, 0.01);
        player.Speed = 3;
        // Half a second at threefold speed would lead to 2, so the player stops at the end, 1.
        Play(30);
        Assert.Equal((1, false), (player.Time, player.IsPlaying));
    }
}

/// <summary>
/// The calls in the door's clips find these methods by name and turn the written text into the
/// parameter's type.
/// </summary>
class Listener : Component
{
    public List<string> Heard { get; } = [];

    public void Say(string what) => Heard.Add(what);

    /// <summary>
    /// The template gives one value only, so the optional parameter has to be filled in by the
    /// caller of the method.
    /// </summary>
    public void Count(int number, string? unused = null) => Heard.Add($"{number}{unused}");
}
