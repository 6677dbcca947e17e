/*
 * Checks particles by their number and by the pixels they draw, and then effects that change the
 * colours of a graphic or a branch. Tests set an emitter or an effect, let the driver run and
 * compare `Count` or `Seen`. Several also measure with `IdleBytes` that going on costs no memory.
 */
using System.Numerics;
using SkiaSharp;

namespace Host.Tests.Motion;

public sealed class ParticleTests : Stage
{
    Particles Emitter(SceneObject? on = null) => Empty("effect", on: on).Add<Particles>();

    [Fact]
    public void Bursts_and_streams_come_as_written_and_end()
    {
        Particles particles = Emitter();
        (particles.Burst, particles.BurstEvery, particles.Rate, particles.Duration, particles.Life) = (5, 0.5f, 20, 1, 2);
        particles.Play();
        Driver.Next();
        Assert.Equal(5, particles.Count);
        Driver.Play(0.3);
        // One burst of 5, and 0.3 seconds at 20 a second give about 6 more.
        Assert.InRange(particles.Count, 5 + 5, 5 + 7);
        Driver.Play(1);
        // The bursts at 0, 0.5 and 1 make 15, and the stream of one second gives up to 20. None
        // has died yet, as each lives for 2 seconds.
        Assert.InRange(particles.Count, 15 + 19, 15 + 20);
        Driver.Play(1.8);
        // After 3.1 seconds both the duration of 1 and the last life of 2 are over.
        Assert.False(particles.IsPlaying);
    }

    [Fact]
    public void More_than_were_foreseen_find_room_up_to_the_limit()
    {
        Particles particles = Emitter();
        (particles.Burst, particles.BurstEvery, particles.Duration, particles.Life) = (300, 0.1f, 1, 5);
        particles.Play();
        Driver.Play(0.15);
        // Bursts at 0 and 0.1 make 600. Later ones would go far beyond 1000, where the count has
        // to stop.
        Assert.Equal(600, particles.Count);
        Driver.Play(0.5);
        Assert.Equal(1000, particles.Count);
    }

    [Fact]
    public void Playing_and_stopping_take_those_below_along()
    {
        Particles above = Emitter(), below = Emitter(above.Object);
        // Nothing may begin by itself, so that what `below` does comes from the calls on `above`.
        above.AutoPlay = below.AutoPlay = false;
        (below.Burst, below.Rate) = (3, 60);
        // Stopping and clearing what has not begun must not spoil the start that follows.
        above.Stop();
        above.Clear();
        above.Play();
        Driver.Play(0.1);
        Assert.InRange(below.Count, 7, 9);
        // `Stop` ends the supply but leaves flying particles alone; `Clear` removes them and
        // thereby ends the playing.
        above.Stop();
        int flying = below.Count;
        Driver.Play(0.2);
        Assert.Equal(flying, below.Count);
        above.Clear();
        Assert.False(below.IsPlaying);
    }

    [Fact]
    public void A_trail_stays_behind_and_other_particles_move_along()
    {
        foreach (bool trails in (bool[])[true, false])
        {
            Particles particles = Emitter();
            (particles.Burst, particles.Speed, particles.Size, particles.Life, particles.Trailing, particles.Look) = (1, 0, 60, 9, trails, ParticleLook.Dot);
            particles.Play();
            Driver.Next();
            // The particle has no speed, so only the emitter's move can carry it: with a trail it
            // stays at 0, without one it follows to 300.
            particles.Object.AnchoredPosition = new(300, 0);
            Driver.Next();
            Assert.Equal(trails ? SKColors.White : SKColors.Black, Seen(0, 0));
            Assert.Equal(trails ? SKColors.Black : SKColors.White, Seen(300, 0));
            // Otherwise this particle would still be drawn in the next round.
            particles.Object.Destroy();
        }
    }

    [Fact]
    public void Pictures_and_stretched_looks_keep_their_shape_and_tint()
    {
        Particles particles = Emitter();
        (particles.Burst, particles.Speed, particles.Size, particles.Life, particles.Stretch, particles.StartTurn, particles.Look) = (1, 0, 40, 9, 4, 90, ParticleLook.Dot);
        particles.Tint = new(1, 0, 0);
        particles.Play();
        Driver.Next();
        // Stretched by 4, the dot is 40 by 160 and lies on its side: 70 is within its half length
        // of 80, 30 beyond its half width of 20.
        Assert.Equal((SKColors.Red, SKColors.Black), (Seen(70, 0), Seen(0, 30)));

        var texture = new Texture(1, false, _ =>
        {
            var bitmap = new SKBitmap(50, 100);
            bitmap.Erase(SKColors.White);
            return bitmap;
        });
        particles.Sprite = new(new(50, 100), default, [], texture, SKRect.Create(50, 100), [], []);
        particles.Stretch = 1;
        // The picture is twice as high as wide, so it measures 40 by 80 and, turned, reaches 40
        // sideways and 20 upwards.
        Assert.Equal((SKColors.Red, SKColors.Black, SKColors.Black), (Seen(37, 0), Seen(45, 0), Seen(0, 23)));
        Assert.Equal(0, IdleBytes());
    }

    [Fact]
    public void Flying_and_drawing_cost_no_memory()
    {
        Particles particles = Emitter();
        (particles.Rate, particles.Loop, particles.Flutter, particles.Drag) = (100, true, 20, 2);
        particles.Play();
        Driver.Play(2);
        Assert.Equal(0, IdleBytes());
    }

    [Fact]
    public void Chance_of_the_rules_is_left_alone()
    {
        Particles particles = Emitter();
        particles.Rate = 100;
        Chance.Rules.Seed = 7;
        float first = Chance.Rules.Value;
        // The same seed gives the same first value, unless the particles have drawn from this
        // source in between.
        Chance.Rules.Seed = 7;
        particles.Play();
        Driver.Play(0.5);
        Assert.Equal(first, Chance.Rules.Value);
    }
}

/// <summary>
/// An effect set on a patch changes that graphic, and one set on a `CanvasGroup` changes everything
/// below it. Amounts run from 0, which leaves the picture as it is, to 1.
/// </summary>
public sealed class EffectTests : Stage
{
    [Fact]
    public void Effects_change_a_graphic_or_a_whole_branch()
    {
        Patch patch = Patch("patch").Get<Patch>()!;
        patch.Tint = new(1, 0, 0);
        var grey = new GreyOut();
        patch.Effect = grey;
        SKColor seen = Seen(0, 0);
        Assert.InRange(seen.Red - seen.Blue, -20, 20);
        grey.Amount = 0;
        Assert.Equal(new SKColor(255, 0, 0), Seen(0, 0));

        patch.Effect = null;
        // The child reaches from -60 to 140, so the pixel at 130 shows whether the group's effect
        // reaches it.
        Patch("child", 40, on: patch.Object, width: 200);
        patch.Object.Add<CanvasGroup>().Effect = new Flash { Colour = new(0, 1, 0), Amount = 1 };
        Assert.Equal(new SKColor(0, 255, 0), Seen(0, 0));
        Assert.Equal(new SKColor(0, 255, 0), Seen(130, 0));
    }

    [Fact]
    public void Paper_dissolves_from_whole_to_gone_without_memory()
    {
        Patch patch = Patch("patch", width: 400, height: 400).Get<Patch>()!;
        var dissolve = new Dissolve();
        patch.Effect = dissolve;
        Assert.Equal(SKColors.White, Seen(0, 0));
        dissolve.Amount = 0.5f;
        // Halfway, the lower right corner is gone while the upper left still stands.
        Assert.Equal((SKColors.White, SKColors.Black), (Seen(-190, 190), Seen(190, -190)));
        // Changes the amount in each idle frame, so the measure covers a running dissolve and not
        // a resting one.
        Tweens.Value(0, 1, 0.2f, amount => dissolve.Amount = amount).Endless();
        Assert.InRange(IdleBytes(), 0, 8);
        // A tween still running would overwrite the amount set next.
        Tweens.CompleteAll();
        dissolve.Amount = 1;
        Assert.Equal(SKColors.Black, Seen(-190, 190));
    }
}
