namespace Custom.Utilities;

/// <summary>Curved paths between two points.</summary>
static class Curves
{
    /// <param name="height">How far above the straight line the path runs, by its progress from 0 to 1.</param>
    public static List<Vector2> AnimCurveToPath(Vector2 start, Vector2 end, Func<float, float> height, int definition, float minGap) => [];
}
