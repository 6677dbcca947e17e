/*
 * Samples a Catmull-Rom curve through the places once, when it is made, and adds up the straight
 * distances between the samples. At looks up a share of that length among the sums, which keeps
 * the pace even however far apart the places lie.
 */
using System.Numerics;

namespace Host;

/// <summary>A smooth line through given places, along which one moves at an even pace.</summary>
public sealed class Trail
{
    const int StepsBetween = 16;

    readonly Vector2[] steps;
    readonly float[] distances;

    public Trail(IReadOnlyList<Vector2> places)
    {
        // Three places give 33 steps; one or none still gives a single step, so that Length has
        // something to read.
        steps = new Vector2[Math.Max(1, (places.Count - 1) * StepsBetween + 1)];
        distances = new float[steps.Length];
        for (int i = 0; i < steps.Length && places.Count > 0; i++)
        {
            // The last step belongs to the stretch before it, at t = 1, as no stretch begins at
            // the last place.
            int from = Math.Min(i / StepsBetween, Math.Max(0, places.Count - 2));
            steps[i] = Between(places, from, (i - from * StepsBetween) / (float)StepsBetween);
            distances[i] = i == 0 ? 0 : distances[i - 1] + Vector2.Distance(steps[i - 1], steps[i]);
        }
    }

    public float Length => distances[^1];

    /// <summary>The place at a share of the way, from 0 to 1.</summary>
    public Vector2 At(float share)
    {
        float distance = Math.Clamp(share, 0, 1) * Length;
        int after = Array.BinarySearch(distances, distance);
        if (after >= 0)
            return steps[after];
        // A failed search returns the complement of the index of the first larger distance.
        after = Math.Min(~after, steps.Length - 1);
        if (after == 0)
            return steps[0];
        float span = distances[after] - distances[after - 1];
        return Vector2.Lerp(steps[after - 1], steps[after], span > 0 ? (distance - distances[after - 1]) / span : 0);
    }

    static Vector2 Between(IReadOnlyList<Vector2> places, int from, float t)
    {
        if (places.Count == 1)
            return places[0];
        Vector2 b = places[from], c = places[from + 1];
        // At either end the missing neighbour is replaced by the end itself.
        Vector2 a = from > 0 ? places[from - 1] : b, d = from + 2 < places.Count ? places[from + 2] : c;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
