/*
 * Checks which battle cry a hit calls forth, given the heroine, her remaining life and the damage.
 * Each case starts a real fight, lowers her life, leaves a sound only on the lines under test and
 * then strikes. Whether the audio source plays tells whether one of those lines was chosen.
 */
namespace Tests.Presentation;

public class VoiceTests : Fixture
{
    /// <summary>Only one kind of cry has a sound, so whatever is heard is that one.</summary>
    [Theory]
    [InlineData("ostrel-hurt", 0.9f, 3, false)]
    [InlineData("ostrel-hurt", 0.9f, 12, true)]
    [InlineData("ostrel-reeling", 0.9f, 12, false)]
    [InlineData("ostrel-reeling", 0.2f, 3, true)]
    [InlineData("ostrel-hurt", 0.24f, 10, false)]
    [InlineData("avrel-reeling", 0.2f, 3, false)]
    public void She_cries_the_most_pressing_of_her_own_lines_that_fit(string row, float life, int damage, bool isHeard)
    {
        BattleTrial.Begin("こぼれたインク", EHero.Ostrel);
        Assert.True(Driver.Until(() => Turn.IsPlayAllowed()));
        PlayerCharacter hero = Player.Hero!;
        // Takes away the share that is missing: a life of 0.9 costs a tenth of the total.
        Assert.True(Driver.Until(HasEnded(hero.LoseHP((int)(hero.GetHpLossTarget() * (1 - life)), null, false))));
        // The loss above may itself have called forth a cry, which must not be mistaken for the
        // one under test.
        VoiceActor.AudioSource.Stop();
        // The sound is long, so that it is still playing when the damage has run its course.
        DatabaseManager.GetAll<VoiceModel>().ForEach(line => line.UpdateAssetReference(line.ID.StartsWith(row, StringComparison.Ordinal) ? new Sound("cry", 441000, () => new(0)) : null));

        Assert.True(Driver.Until(HasEnded(hero.TakeDamage(null, new Damage(EDamageSource.Attack, damage, default), null))));

        Assert.Equal(isHeard, VoiceActor.AudioSource.IsPlaying);
    }

    static Func<bool> HasEnded(IEnumerator<Wait> steps)
    {
        // The steps start here, once; the returned function only asks whether they are done and
        // can be polled freely.
        Routine running = Routines.Start(steps);
        return () => running.HasEnded;
    }
}
