/*
 * Animates a gain of points on a bar that may run through several levels. Prepare stores the
 * starting point, the gain and the rule for how many points fill a level, and draws the old state;
 * Play relies on these and must come after it. Play works out the final state first, then fills
 * level by level, and always ends by drawing that state.
 */
using Protocol.Rules;

namespace Outgame.UI.Widget;

/// <summary>A rank or a level that fills up, flashes, and begins again for each one that is reached.</summary>
sealed class GrowthGauge : Component
{
    const float SecondsToFill = 1.1f, ShortestFill = 0.3f, LongestInAll = 2.4f, FlashTime = 0.22f;

    [Authored(Required = true)] Image fill = null!, flash = null!;
    [Authored(Required = true)] Label level = null!, gained = null!;
    [Authored(Required = true), Format(1)] Label toNext = null!;
    [Authored(Required = true)] Particles sparks = null!;

    (int Level, int Points) from;
    int gain;
    Func<int, int?> pointsToLeave = static _ => null;

    /// <param name="fills">The points that fill a level; null for the highest.</param>
    public void Prepare(int startLevel, int points, int earned, Func<int, int?> fills)
    {
        (from, gain, pointsToLeave) = ((startLevel, points), earned, fills);
        gained.Text = $"+{earned:n0}";
        Fade(flash, 0);
        Fade(gained, 0);
        Draw(startLevel, points);
    }

    public IEnumerator<Wait> Play(Showtime time)
    {
        (int last, int rest) = Levels.Gain(from.Level, from.Points, gain, pointsToLeave);
        // Every level gets an equal share at most: from 4 to 6 makes three fills of up to 0.8
        // seconds. This cap beats ShortestFill, so nine fills take no more than about 0.27 each.
        float longest = LongestInAll / (last - from.Level + 1);
        yield return time.Over(0.2f, part => Fade(gained, part));
        // The first level starts from the old points and later ones from 0; the last stops at the
        // rest. A level without a limit ends the loop.
        for (int now = from.Level; now <= last && pointsToLeave(now) is { } full; now++)
        {
            (int start, int end) = (now == from.Level ? from.Points : 0, now == last ? rest : full);
            if (end > start)
                yield return time.Over(Math.Min(longest, Math.Max(ShortestFill, SecondsToFill * (end - start) / full)), part => Draw(now, float.Lerp(start, end, part * part)));
            if (now == last)
                break;
            time.Sound("learn");
            sparks.Play();
            Draw(now + 1, 0);
            yield return time.Over(Math.Min(longest, FlashTime), part =>
            {
                Fade(flash, 1 - part);
                level.Object.Scale = new(1.5f - part / 2);
            });
        }
        Draw(last, rest);
    }

    static void Fade(Graphic part, float alpha) => part.Tint = part.Tint.WithAlpha(alpha);

    void Draw(int shown, float points)
    {
        level.Text = $"{shown}";
        // Without a limit the bar is drawn full and the points to go are 0.
        int? full = pointsToLeave(shown);
        fill.Fill = full > 0 ? points / full.Value : 1;
        toNext.Fill((int)((full ?? points) - points));
    }
}
