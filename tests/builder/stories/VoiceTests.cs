/*
 * Lets the voices speak whole sentences and measures the sound: the pitch it ends on, its length
 * and its loudness. One Voices, built from the shipped voices and orchestra, serves all the tests,
 * so an edit to those two files can fail them without any change of code.
 */
using Builder.Audio;

namespace Tests.Stories;

public sealed class VoiceTests
{
    static readonly Voices voices = new(Path.Combine(StoryCheckTests.Content, "audio", "voices.txt"), new(Path.Combine(StoryCheckTests.Content, "audio", "orchestra.txt")));

    /// <summary>
    /// Only for sentences that have a sound: Speak answers null for one of dots alone.
    /// </summary>
    static Bus Say(string speaker, string sentence) => voices.Speak(speaker, sentence, new("test", 1, sentence))!.Mix;

    [Theory]
    [InlineData("アヴレル")]
    [InlineData("ニムサ")]
    [InlineData("オストレル")]
    public void A_question_rises_and_a_statement_falls(string speaker)
    {
        // The two sentences differ only in their last mark, so the mark alone has to make the
        // difference in pitch.
        double asked = LastPitch(Say(speaker, "朝が来るの？")), told = LastPitch(Say(speaker, "朝が来るの。"));
        // A factor of 1.3 is a little more than four semitones.
        Assert.True(asked > told * 1.3, $"{asked} Hz against {told} Hz");
    }

    [Theory]
    [InlineData("アヴレル", "いたっ！", 1)]
    [InlineData("ニムサ", "ひい、ふう、みい……やだ、満席。寝つきの悪い人って、こんなにいたのね。", 3.5)]
    [InlineData("オストレル", "……そんな人が、あの子の『あした』を取り上げる結末を、書くでしょうか。", 4.5)]
    public void However_much_is_said_it_is_a_few_notes_and_all_are_equally_loud(string speaker, string sentence, double longest)
    {
        Bus said = Say(speaker, sentence);
        Assert.InRange(said.Length / (double)Bus.Rate, 0.2, longest);
        Assert.InRange(Loudness.OfSound(said), -26, -20);
        // Loudness does not limit single samples, so the peak is checked on its own.
        Assert.InRange(said.Left.Max(Math.Abs), 0.03, 0.8);
    }

    [Fact]
    public void Silence_has_no_voice() => Assert.Null(voices.Speak("オストレル", "…………", new("test", 1, "")));

    /// <summary>The lowest strong tone in the last tenth of a second that is still loud.</summary>
    static double LastPitch(Bus said)
    {
        const int Window = Bus.Rate / 10;
        float loud = said.Left.Max(Math.Abs) * 0.5f;
        // Finds the last sample above half the peak and starts half a window before it, so that
        // the window is centred there and the fading tail counts little. Max keeps the start from
        // falling below 0 in a short sound.
        int start = Math.Max(0, Array.FindLastIndex(said.Left, sample => Math.Abs(sample) > loud) - Window / 2);
        var tones = Enumerable.Range(48, 48).Select(pitch => Pitch.Hertz(pitch)).Select(hertz => (Hertz: hertz, Strength: Strength(hertz))).ToList();
        // Takes the lowest tone with more than 70 % of the greatest strength and not the strongest
        // one, since an overtone can be stronger than the note it belongs to.
        return tones.First(tone => tone.Strength > 0.7 * tones.Max(other => other.Strength)).Hertz;

        // One term of a Fourier transform: each sample is turned by the phase of the tone, so that
        // only a part of the sound near this frequency adds up instead of cancelling out.
        double Strength(double hertz) => Enumerable.Range(0, Window)
            .Aggregate(System.Numerics.Complex.Zero, (sum, i) => sum + System.Numerics.Complex.FromPolarCoordinates(said.Left[start + i], Math.Tau * hertz * i / Bus.Rate)).Magnitude;
    }
}
