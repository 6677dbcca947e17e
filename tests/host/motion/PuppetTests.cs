/*
 * Checks how a jointed figure poses, lunges, recoils, breathes and lights up, by running frames
 * and reading where its head joint is or which colour is seen. The constructor puts a new puppet
 * on the stage and runs one frame, so that each test begins with a figure already in place. Film
 * runs more frames and keeps the extremes of the head's X. Most expectations are ranges, since
 * swing and breathing carry the head around its goal.
 */
using System.Numerics;
using SkiaSharp;

namespace Host.Tests.Motion;

public sealed class PuppetTests : Stage
{
    readonly Puppet puppet;

    public PuppetTests()
    {
        puppet = Empty("puppet", width: 200, height: 300).Add<Puppet>();
        puppet.Figure = Doll();
        Driver.Next();
    }

    /// <summary>A red strip that bends at the waist; its head is 250 above the ground.</summary>
    static Figure Doll(bool canLie = true)
    {
        // Joints are placed from the ground, not from their parent: the head at 250 is 150 above
        // the torso at 100.
        Joint[] joints = [new("figure", -1, default), new("torso", 0, new(0, 100)), new("head", 1, new(0, 250))];
        // The bend turns the torso and carries the head along, while down lowers the root. With
        // -90 and 100 the torso sinks to the ground and the head lies beside it.
        Pose Stance(string name, float bend, float down = 0) => new(name, [new(0, new(0, -down)), new(bend, default), default], 0);
        Pose[] poses = [Stance("idle", 0), Stance("attack", -40), Stance("down", -90, 100)];
        var light = new Vector2(1, 0);
        Figure.Part Part(int joint, float bottom, float height) => new(joint, 0, [new(light, SKRect.Create(60, height), new(-30, bottom + height))]);
        return new(new(-100, 0), new(200, 300), joints, [], canLie ? poses : poses[..2], [new(2, new(0, 250))], [Part(0, 0, 100), Part(1, 100, 180)], new Texture(1, false, _ =>
        {
            var bitmap = new SKBitmap(60, 180);
            bitmap.Erase(SKColors.Red);
            return bitmap;
        }));
    }

    Vector2 Head => puppet.Place("head")!.Value.Translation;

    /// <summary>Where the head goes at most and at least, and where it is in the end.</summary>
    (float Left, float Right, float End) Film(double seconds)
    {
        var (left, right) = (float.MaxValue, float.MinValue);
        for (double end = Clock.Now + seconds; Clock.Now < end;)
        {
            Driver.Next();
            (left, right) = (Math.Min(left, Head.X), Math.Max(right, Head.X));
        }
        return (left, right, Head.X);
    }

    [Fact]
    public void A_pose_is_reached_with_a_swing_over_it()
    {
        // The head is 150 from the waist, so a bend of -40 degrees takes it 150 * sin 40, about
        // 96, to the right.
        float goal = 150 * MathF.Sin(40 * MathF.PI / 180);
        puppet.Take("attack");
        Driver.Next();
        // One frame may cover a third of the way at most: Take moves there over time and does not
        // jump.
        Assert.InRange(Head.X, -10, goal / 3);
        var (_, right, end) = Film(1.5);
        Assert.InRange(right, goal + 1, goal + 40);
        Assert.Equal(goal, end, 8.0);
    }

    /// <summary>
    /// Either flag alone mirrors the figure, and both together cancel out, so front is 1 again.
    /// </summary>
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, -1)]
    [InlineData(false, true, -1)]
    [InlineData(true, true, 1)]
    public void It_strikes_to_its_front_and_is_thrown_back(bool facesLeft, bool isTurned, float front)
    {
        (puppet.FacesLeft, puppet.IsTurned) = (facesLeft, isTurned);
        Driver.Play(1);
        puppet.Lunge(90);
        var (left, right, end) = Film(1);
        Assert.InRange(front > 0 ? right : -left, 80, 140);
        Assert.Equal(0, end, 12.0);
        puppet.Recoil(60);
        (left, right, end) = Film(0.2);
        Assert.InRange(front > 0 ? -left : right, 30, 130);
        Assert.Equal(0, Film(1.5).End, 12.0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_breathes_until_it_falls_and_stands_up_again(bool canLie)
    {
        puppet.Figure = Doll(canLie);
        var (left, right, _) = Film(5);
        Assert.InRange(right - left, 1, 20);
        puppet.Take("down");
        Driver.Play(1.5);
        // Y counts from the middle of the 300 high box: the ground is at -150 and the standing
        // head at 250 - 150 = 100. A figure without a "down" pose has to lie just as low.
        Assert.InRange(Head.Y, -150, -90);
        (left, right, _) = Film(5);
        Assert.InRange(right - left, 0, 0.5);
        puppet.Take("idle");
        Driver.Play(1.5);
        Assert.Equal(100, Head.Y, 8.0);
    }

    [Fact]
    public void Things_hang_on_its_joints()
    {
        PuppetSlot slot = Empty("bubble", on: puppet.Object).Add<PuppetSlot>();
        (slot.Joint, slot.Offset, slot.Turns) = ("head", new(0, 20), true);
        // Unlike Take, setting Pose shows the full bend within one frame.
        puppet.Pose = "attack";
        Driver.Next();
        Assert.Equal(-40, slot.Object.Turn, 3.0);
        // The offset turns with the joint, but its length of 20 stays.
        Assert.InRange(Vector2.Distance(Head, slot.Object.LocalPosition), 19.9, 20.1);
        // The figure has no such joint, and the frame must still pass without an exception.
        slot.Joint = "tail";
        Driver.Next();
    }

    [Fact]
    public void A_hit_is_seen_at_once_and_fades()
    {
        static SKColor Belly() => Seen(0, -100);
        Assert.Equal(SKColors.Red, Belly());
        puppet.LightUp(new(0, 1, 0));
        Driver.Next();
        // The flash starts nearly white, turns to the given green within 0.1 seconds and then
        // leaves the red as it was.
        Assert.True(Belly() is { Green: > 200, Blue: > 200 });
        Driver.Play(0.1);
        Assert.True(Belly() is { Green: > 60, Blue: < 10 });
        Driver.Play(0.3);
        Assert.Equal(SKColors.Red, Belly());
    }

    [Fact]
    public void Being_alive_costs_no_memory_and_never_holds_the_clock()
    {
        puppet.Speaks = true;
        Assert.Equal(0, IdleBytes());
        Driver.Leaps = true;
        Routines.Start(Wait());
        int frames = 0;
        for (double end = Clock.Now + 30; Clock.Now < end; frames++)
            Driver.Next();
        // Only the routine's wait of 30 seconds may set the length of a leap. If breathing or
        // speaking counted as something to wait for, far more than five frames would pass.
        Assert.InRange(frames, 1, 5);

        static IEnumerator<Wait> Wait()
        {
            yield return 30;
        }
    }
}
