namespace Custom.Utilities;

/// <summary>Curved paths between two points.</summary>
static class Curves
{
    /// <summary>The points of a path from just behind the start to the end.</summary>
    /// <param name="height">How far above the straight line the path runs, by its progress from 0 to 1.</param>
    /// <param name="definition">Into how many steps the way is parted; up to 2 give the end alone.</param>
    /// <param name="minGap">Points that follow each other more closely are left out.</param>
    public static List<Vector2> AnimCurveToPath(Vector2 start, Vector2 end, Func<float, float> height, int definition, float minGap)
    {
        var path = new List<Vector2>();
        Vector2 last = default;
        for (int i = 0; i < definition - 2; i++)
        {
            if (Vector2.Distance(PointAt(i), last) < minGap)
                continue;
            Add(PointAt(i + 1));
            last = PointAt(i + 2);
        }
        Add(end);
        return path;

        Vector2 PointAt(int step)
        {
            float progress = step / (float)definition;
            return Vector2.Lerp(start, end, progress) + new Vector2(0, height(progress));
        }

        void Add(Vector2 point)
        {
            if (!path.Contains(point))
                path.Add(point);
        }
    }
}
