/*
 * Checks how AudioManager fades, stops, ducks and numbers its sounds by moving the driver's clock
 * and reading the music source's volume. The constructor sets all three volumes to 1 and starts
 * Home, so each test begins with music playing at 0.6, the full level the assertions refer to.
 * Clip supplies sounds of a chosen length.
 */
using Audio.Core;

namespace Tests.Widgets;

public sealed class AudioManagerTests : WidgetStage
{
    const string Home = "bgm_home_001", Booth = "bgm_home_002a";

    readonly AudioManager audio;

    public AudioManagerTests()
    {
        audio = AudioManager.Instance;
        (audio.BgmVolume, audio.SeVolume, audio.VoiceVolume) = (1, 1, 1);
        audio.PlayBGM(Home);
    }

    float MusicVolume => audio.Get<SoundSource>()!.Volume;

    [Fact]
    public void The_old_piece_plays_through_the_delay_and_the_new_one_rises_from_silence()
    {
        // Delay and rise take a second each. At 0.9 Home is untouched; at 1.5 the linear rise is
        // halfway, so the volume is near 0.3.
        audio.EasedPlayBGM(Booth, Ease.Linear, 1, delay: 1);
        driver.Play(0.9);
        Assert.Equal((Home, 0.6f), (audio.Track, MusicVolume));
        driver.Play(0.6);
        Assert.Equal(Booth, audio.Track);
        Assert.Equal(0.3f, MusicVolume, 0.03f);
    }

    [Theory]
    [InlineData(Booth, 0)]
    [InlineData(Booth, 3.1f)]
    [InlineData(Home, 0)]
    [InlineData(Home, 3.1f)]
    public void A_stop_that_was_ordered_earlier_spares_what_is_asked_for_later(string wanted, float stopDelay)
    {
        // The play request comes at 0.5: with no delay the two-second fade is under way by then,
        // with 3.1 it is still waiting. Either must be called off, even if the piece wanted is the
        // one already playing.
        audio.EasedStopBGM(Ease.InQuad, 2, stopDelay);
        driver.Play(0.5);
        audio.EasedPlayBGM(wanted, Ease.OutQuad, 0.5f);
        // Long enough for any remainder of the earlier stop to have taken effect.
        driver.Play(200);
        Assert.True(audio.IsPlayingBGM(wanted));
        Assert.Equal(0.6f, MusicVolume);
    }

    [Fact]
    public void Who_comes_back_before_the_home_has_fallen_silent_hears_it()
    {
        audio.Mute(delay: 1);
        driver.Play(0.5);
        // Comes at 0.5, before the mute's delay of 1 has run out. At 1.5 the volume must be whole,
        // so the pending mute was cancelled.
        audio.Unmute();
        driver.Play(1);
        Assert.Equal(0.6f, MusicVolume);
    }

    [Fact]
    public void A_fade_ends_the_music()
    {
        audio.EasedStopBGM(Ease.InQuad, 1, 1);
        driver.Play(2.1);
        Assert.False(audio.IsPlayingBGM());
    }

    [Fact]
    public void The_music_steps_back_for_a_voice()
    {
        audio.PlayVoice(Clip(1.25f));
        // The clip ends at 1.25. At 1.35 the music is still down at 0.12, a fifth of 0.6, and by
        // 1.45 it is back.
        driver.Play(1.35);
        Assert.Equal(0.12f, MusicVolume, 0.001f);
        driver.Play(0.1);
        Assert.Equal(0.6f, MusicVolume);
    }

    [Fact]
    public void Effects_share_fifteen_channels_and_a_stopped_loop_frees_its_own()
    {
        // Loops do not end by themselves, so sixteen calls get the numbers 0 to 15 in turn. After
        // the fade spares 0, the lowest freed number, 1, is handed out next.
        Assert.Equal(Enumerable.Range(0, 16), Enumerable.Range(0, 16).Select(_ => audio.PlaySE(Clip(1), isLoop: true)));
        audio.FadeOutSeExceptTarget(0, 0.2f);
        driver.Play(3);
        Assert.True(audio.IsPlayingSE(0));
        Assert.Equal(1, audio.PlaySE(Clip(1)));
    }

    [Fact]
    public void A_button_sounds_when_it_is_clicked_and_not_while_it_is_locked()
    {
        var button = Make<Button>("""<Slot template="pieces/ticket" with="AudioInjector"/>""");
        button.Get<AudioInjector>()!.Clip = Clip(1);
        int heard = 0;
        audio.Played.Add(_ => heard++);
        driver.Press(button.Object);
        // Locks the button, so the second press must not raise Played and the count stays at 1.
        button.UnlockButton(false);
        driver.Press(button.Object);
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// Sound takes its length in samples, at 44100 a second: 1.25 seconds become 55125.
    /// </summary>
    static Sound Clip(float seconds) => new("clip", (int)(seconds * 44100), () => new(0));
}
