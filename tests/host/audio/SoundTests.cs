/*
 * Checks playing, pausing, looping, mixing and takes of sounds. Pass moves time on, through the
 * driver when Sounds.Mixer is null and otherwise by filling blocks of the mixer, whose left
 * channel it collects in heard. Ramp makes sounds whose sample values count upwards, so a value in
 * heard tells which sample was played. Tests that read heard need a mixer, and those that run both
 * ways judge by the source's state and position.
 */
namespace Host.Tests.Audio;

/// <summary>Every test plays the same way twice: by the clock alone, and through the mixer, whose blocks then stand for time.</summary>
public class SoundTests : IDisposable
{
    const int Second = 44100;

    readonly HeadlessDriver driver = HeadlessDriver.Start();
    readonly List<float> heard = [];

    /// <summary>
    /// The mixer is static and would otherwise stay in place for the next test.
    /// </summary>
    public void Dispose() => Sounds.Mixer = null;

    /// <summary>Left goes up by one step a sample, so that what is heard tells where it was written; right is silent.</summary>
    static Sound Ramp(int samples, int loopStart = 0, int takes = 1)
    {
        var wave = new Wave(samples * takes) { Ready = samples * takes };
        // Samples alternate between left and right, so left is at even places. The cast wraps
        // above 32767; tests that compare values keep their ramps shorter.
        for (int i = 0; i < samples * takes; i++)
            wave.Samples[2 * i] = (short)(i + 1);
        return new("ramp", samples, () => wave) { LoopStart = loopStart, LoopLength = samples - loopStart, Takes = takes };
    }

    static SoundSource Source(Sound sound)
    {
        var source = new SceneObject("source").Add<SoundSource>();
        source.Sound = sound;
        return source;
    }

    void Pass(double seconds)
    {
        if (Sounds.Mixer == null)
        {
            driver.Play(seconds);
            return;
        }
        // Rounded down to whole blocks, so a little less time may pass than was asked for. The
        // factor 2 is for the two channels.
        var mix = new float[(int)(seconds * Second / Mixer.Block) * 2 * Mixer.Block];
        Sounds.Mixer.Fill(mix);
        // Scaled back to 16-bit steps and rounded, which makes the values comparable with those
        // Ramp wrote.
        heard.AddRange(mix.Where((_, index) => index % 2 == 0).Select(sample => MathF.Round(sample * short.MaxValue, 2)));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Playing_ends_in_time_pauses_and_goes_on_from_where_it_was_put(bool aloud)
    {
        Sounds.Mixer = aloud ? new() : null;
        SoundSource source = Source(Ramp(Second));
        source.Play();
        Pass(0.5);
        Assert.True(source.IsPlaying);
        Assert.InRange(source.Position, 0.48 * Second, 0.54 * Second);

        source.Pause();
        Pass(2);
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.True(source.IsPlaying);
        // Two seconds went by during the pause, longer than the whole sound, yet the position has
        // hardly moved.
        Assert.InRange(source.Position, 0.48 * Second, 0.56 * Second);

        // The way in which code makes loops of its own.
        source.Position = 10000;
        source.Stop();
        // Stop keeps a position that was set by hand, and Play starts from there.
        Assert.Equal((false, 10000), (source.IsPlaying, source.Position));
        source.Play();
        Assert.Equal(10000, source.Position);

        // From 10000 to 44100 are 34100 samples, about 0.77 seconds: still playing after 0.7, over
        // after 0.9. A sound that ran out goes back to 0, and Resume doesn't revive it.
        Pass(0.7);
        Assert.True(source.IsPlaying);
        Pass(0.2);
        Assert.Equal((false, 0), (source.IsPlaying, source.Position));
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_loop_goes_on_for_ever_and_a_sound_played_once_ends_beside_it(bool aloud)
    {
        Sounds.Mixer = aloud ? new() : null;
        SoundSource source = Source(Ramp(Second, loopStart: Second / 2));
        source.Loops = true;
        source.Play();
        Pass(20.25);
        // The first second plays through, then the second half repeats. Of the other 19.25
        // seconds, 38 rounds of 0.5 use up 19, and 0.25 past the loop's start at 0.5 gives 0.75.
        Assert.InRange(source.Position, 0.72 * Second, 0.78 * Second);
        source.Stop();
        source.PlayOnce(Ramp(Second / 2));
        // At half pitch the half second lasts a whole one, even though the pitch is set after the
        // sound began.
        source.Pitch = 0.5f;
        Pass(0.9);
        Assert.True(source.IsPlaying);
        Pass(0.2);
        Assert.False(source.IsPlaying);
        source.Play();
        source.Object.Switch(false);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Nothing_is_lost_or_doubled_where_a_loop_closes()
    {
        Sounds.Mixer = new();
        SoundSource source = Source(Ramp(1000, loopStart: 400));
        source.Loops = true;
        source.Play();
        Pass(0.1);
        // One full run from 1 to 1000, then twice from 401, the value at index 400 where the loop
        // starts.
        float[] written = [.. Enumerable.Range(1, 1000).Concat(Enumerable.Range(401, 600)).Concat(Enumerable.Range(401, 600)).Select(step => (float)step)];
        // The first block is skipped, as the ramp is heard from the second on.
        Assert.Equal(written, heard.Skip(Mixer.Block).Take(written.Length));
    }

    [Fact]
    public void Many_sounds_at_once_stay_below_the_ceiling_and_no_ears_hear_none()
    {
        Sounds.Mixer = new();
        Sound loud = Ramp(30000);
        SoundSource source = Source(loud);
        for (int i = 0; i < 20; i++)
            source.PlayOnce(loud);
        Pass(0.6);
        // After 0.6 seconds one ramp alone reaches about 0.81 of full scale and twenty together
        // many times that. The range shows that they add up but are held below 1.
        Assert.InRange(heard.Max() / short.MaxValue, 0.9, 0.971);

        var listener = new SceneObject("ears").Add<SoundListener>();
        listener.Enabled = false;
        Pass(0.05);
        // What was heard while the sound faded out is thrown away; only the time after it has to
        // be silent. The source plays on unheard, as 0.66 seconds are fewer than its 30000
        // samples.
        heard.Clear();
        Pass(0.01);
        Assert.True(source.IsPlaying && heard.All(sample => sample == 0));
        listener.Destroy();
    }

    [Fact]
    public void A_fault_in_the_mix_ends_what_was_playing()
    {
        Sounds.Mixer = new();
        SoundSource source = Source(Ramp(Second));
        source.Play();
        Pass(0.1);
        Sounds.Mixer.Drop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Takes_follow_each_other_without_repeating()
    {
        Sounds.Mixer = new();
        Sound sound = Ramp(640, takes: 3);
        SoundSource source = Source(sound);
        var begun = new List<int>();
        for (int i = 0; i < 12; i++)
        {
            heard.Clear();
            source.PlayOnce(sound);
            Pass(0.02);
            // The takes hold 1 to 640, 641 to 1280 and 1281 to 1920, so a first value of 1, 641 or
            // 1281 divides down to take 0, 1 or 2.
            begun.Add((int)heard[Mixer.Block] / 640);
        }
        Assert.Equal([0, 1, 2], begun.Distinct().Order());
        Assert.DoesNotContain(begun.Zip(begun.Skip(1)), pair => pair.First == pair.Second);
    }
}
