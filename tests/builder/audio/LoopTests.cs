/*
 * Renders a short score with an orchestra definition of its own and measures the wave where the
 * loop joins. The one test writes both inputs to a temporary folder, which Dispose removes, and
 * compares samples of the left channel.
 */
using Builder.Audio;

namespace Tests.Audio;

public sealed class LoopTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>A long note that the end of the file cuts off must be the same wave as the one that follows where the loop begins; else every round clicks.</summary>
    [Fact]
    public void After_an_introduction_the_end_leads_into_the_loop_without_a_click()
    {
        string path = Path.Combine(folder, "slow.score"), orchestra = Path.Combine(folder, "orchestra.txt");
        File.WriteAllText(orchestra, "bow sustained\n  voices -8 7\n  tilt 6  soft 6  top 3000\n  attack 0.1  release 0.2  swell 3  vibrato 10 5 0.2  drift 5\n");
        File.WriteAllText(path, """
            title  Slow
            tempo  60
            metre  4/4
            key    C
            loop   2 to 4
            track bow  bow  around a4

            section one
              bow  | e4 - - - | c4 - - - | g4 - - - | - - - - |
            """);

        Recording played = Performance.Of(new Orchestra(orchestra), path);

        int start = played.LoopStart!.Value, end = played.Mix.Length, second = Bus.Rate;
        double apart = 0, loud = 0;
        // Walks back from both seams at once: the last second of the mix against the second before
        // the loop's start. i begins at 1 because end lies one past the last sample.
        for (int i = 1; i <= second; i++)
        {
            apart += Math.Pow(played.Mix.Left[end - i] - played.Mix.Left[start - i], 2);
            loud += Math.Pow(played.Mix.Left[start - i], 2);
        }
        // Tells a silent rendering apart from a seam that does not match.
        Assert.True(loud > 0);
        // Squares are compared, so 0.02 of the energy allows a difference of about 14 % in
        // amplitude.
        Assert.True(apart < 0.02 * loud, $"the second before the seam differs by {apart / loud:P0}");
    }
}
