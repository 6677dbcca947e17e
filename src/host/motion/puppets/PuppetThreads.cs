using System.Numerics;
using SkiaSharp;

namespace Host;

/// <summary>The threads on which a puppet hangs: straight up out of sight, or slack with a curl at their end.</summary>
sealed class PuppetThreads
{
    /// <summary>Higher than any stage.</summary>
    const float OutOfSight = 1400;

    const int Points = 26, CurlPoints = 18;

    static readonly SKPaint paint = new() { Color = new(243, 223, 176), StrokeWidth = 1.6f, IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };

    readonly Figure figure;
    readonly SKPoint[] line = new SKPoint[Points];

    /// <summary>Where each is held above. The hand that holds it comes after the puppet.</summary>
    readonly float[] hands;
    readonly Vector2[] ends;
    float slack;
    bool isHeld;

    public PuppetThreads(Figure figure)
    {
        this.figure = figure;
        hands = new float[figure.Threads.Count];
        ends = new Vector2[figure.Threads.Count];
    }

    public bool AreSlack { get; set; }

    public void Move(float seconds, ReadOnlySpan<Matrix3x2> joints, in Matrix3x2 whole)
    {
        float way = seconds * (AreSlack ? 5 : 3.5f);
        slack = AreSlack ? Math.Min(1, slack + way) : Math.Max(0, slack - way);
        float follow = isHeld ? 1 - MathF.Exp(-9 * seconds) : 1;
        isHeld = true;
        for (int i = 0; i < ends.Length; i++)
        {
            ThreadEnd thread = figure.Threads[i];
            ends[i] = Vector2.Transform(thread.Joint < 0 ? thread.Place : Vector2.Transform(thread.Place, joints[thread.Joint]), whole);
            hands[i] += (ends[i].X - hands[i]) * follow;
        }
    }

    public void Draw(SKCanvas canvas, float alpha)
    {
        paint.Color = paint.Color.WithAlpha((byte)(153 * alpha));
        for (int i = 0; i < ends.Length; i++)
        {
            if (slack > 0)
                DrawSlack(canvas, i);
            else
                canvas.DrawLine(ends[i].X, -ends[i].Y, hands[i], -OutOfSight, paint);
        }
    }

    /// <summary>It has sprung up from the puppet and ends in a curl, each at another height.</summary>
    void DrawSlack(SKCanvas canvas, int index)
    {
        float eased = Ease.OutBack.At(slack), side = index % 2 == 0 ? 1 : -1;
        float height = figure.Size.Y * (0.62f + 0.13f * (index * 2 % 3));
        Vector2 end = Vector2.Lerp(ends[index], new(hands[index], height), eased);
        float curl = 13 * eased;
        for (int i = 0; i < Points; i++)
        {
            if (i < Points - CurlPoints)
            {
                float up = 1 - i / (float)(Points - CurlPoints);
                // Without a weight it no longer hangs quite straight.
                line[i] = new(end.X + side * 7 * eased * MathF.Sin(up * up * 16), -(end.Y + (OutOfSight - end.Y) * up * up));
                continue;
            }
            float turn = (i - (Points - CurlPoints)) / (float)(CurlPoints - 1), radius = curl * (1 - 0.55f * turn);
            var (sin, cos) = MathF.SinCos(turn * 4.6f);
            line[i] = new(end.X + side * (curl - radius * cos), -end.Y + radius * sin);
        }
        canvas.DrawPoints(SKPointMode.Polygon, line, paint);
    }
}
