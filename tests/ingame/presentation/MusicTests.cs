/*
 * Checks the background music with two short silent tracks. BGM has two players and fades between
 * them: the first track sounds on MainPlayer, the next on SubPlayer, and the former is emptied
 * when the fade is over. The constructor sets up volume and sheet before each test, and
 * Driver.Play then moves the clock to the moment under test.
 */
namespace Tests.Presentation;

/// <summary>Without a loudspeaker sounds play by the clock, so that everything but the hearing can be tested.</summary>
public class MusicTests : Fixture
{
    readonly Sound fight = Track("fight"), map = Track("map");

    public MusicTests()
    {
        Driver.Leaps = false;
        BGM.SetVolume(1);
        // Each list is cut down to a single clip, so the track that is picked can be compared by
        // reference.
        BgmSheet sheet = BGM.BgmSheet!;
        (sheet.BattleBGM!.Clips, sheet.FloorBGM!.Clips) = ([fight], [map]);
    }

    [Fact]
    public void One_track_fades_into_the_next()
    {
        BGM.Play(EBGM.Battle_Normal);
        Driver.Play(2);
        Assert.Equal((fight, BGM.MaxVolume, false), (BGM.MainPlayer.Sound, BGM.MainPlayer.Volume, BGM.IsWaitingFadeBGM));

        BGM.Play(EBGM.Floor);
        Driver.Play(0.2);
        // Shortly after the change both players must be audible, neither silent nor at full
        // volume.
        Assert.InRange(BGM.MainPlayer.Volume, 0.01f, BGM.MaxVolume - 0.01f);
        Assert.InRange(BGM.SubPlayer.Volume, 0.01f, BGM.MaxVolume - 0.01f);
        Driver.Play(3);
        Assert.Equal((null, map), (BGM.MainPlayer.Sound, BGM.SubPlayer.Sound));
        Assert.True(BGM.SubPlayer.IsPlaying);
    }

    [Fact]
    public void Changes_of_mind_are_followed_in_turn()
    {
        // No time passes between the two requests, so the second has to wait for its turn and
        // still win in the end.
        BGM.Play(EBGM.Floor);
        BGM.Play(EBGM.Battle_Normal);
        Driver.Play(4);
        Assert.Equal((null, fight), (BGM.MainPlayer.Sound, BGM.SubPlayer.Sound));
    }

    [Fact]
    public void What_was_stopped_stays_silent()
    {
        BGM.Play(EBGM.Floor);
        BGM.Play(EBGM.Battle_Normal);
        Driver.Play(0.1);
        // Stopping in the middle of a change must also drop the waiting track. The next request
        // then starts on MainPlayer again.
        BGM.Stop();
        Driver.Play(4);
        Assert.Equal((false, false, false), (BGM.MainPlayer.IsPlaying, BGM.SubPlayer.IsPlaying, BGM.IsWaitingFadeBGM));
        BGM.Play(EBGM.Floor);
        Driver.Play(3);
        Assert.Equal(map, BGM.MainPlayer.Sound);
        Assert.True(BGM.MainPlayer.IsPlaying);
    }

    [Fact]
    public void Goes_round_behind_its_introduction()
    {
        BGM.Play(EBGM.Floor);
        // Longer than the two seconds of the track, so it must have gone round once: about 127890
        // samples less the loop of 66150 leaves 61740, behind the start at 22050.
        Driver.Play(2.9);
        Assert.True(BGM.MainPlayer.IsPlaying);
        Assert.InRange(BGM.MainPlayer.Position, map.LoopStart, map.Samples);
    }

    /// <summary>Two seconds, of which the last one and a half repeat.</summary>
    static Sound Track(string name) => new(name, 88200, static () => new Wave(88200)) { LoopStart = 22050, LoopLength = 66150 };
}
