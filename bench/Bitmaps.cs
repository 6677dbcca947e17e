/*
 * Turns the visible part of scene trees into a flat list of draw steps, to set beside the full
 * drawing of the same scene. One Collect walks the tree, parents before children; the other turns
 * a graphic into a step according to its kind. Places, sizes and counts are worked out while
 * collecting, so the action shows that moment and must be made anew once the scene has changed.
 */
using System.Numerics;
using SkiaSharp;

namespace Bench;

/// <summary>Draws in a bare loop every bitmap that can be seen now: no tree, no texts, no effects.</summary>
static class Bitmaps
{
    public static Action<SKCanvas> Of(params IEnumerable<SceneObject> roots)
    {
        var steps = new List<Action<SKCanvas>>();
        foreach (SceneObject root in roots)
            Collect(root, steps);
        Action<SKCanvas>[] all = [.. steps];
        return canvas =>
        {
            foreach (Action<SKCanvas> step in all)
                step(canvas);
        };
    }

    static void Collect(SceneObject at, List<Action<SKCanvas>> steps)
    {
        // An inactive object drops its whole branch, whereas an inactive or unseen graphic drops
        // only itself.
        if (!at.IsActive)
            return;
        if (at.Graphic is { IsActive: true } graphic && Sheets.IsSeen(at))
            Collect(graphic, steps);
        foreach (SceneObject child in at.Children)
            Collect(child, steps);
    }

    static void Collect(Graphic graphic, List<Action<SKCanvas>> steps)
    {
        SceneObject at = graphic.Object;
        // The world's origin is the middle of the screen: on 1920 by 1080 it lands at (960, 540).
        SKMatrix place = SKMatrix.CreateTranslation(Screen.Size.X / 2, Screen.Size.Y / 2).PreConcat(ToCanvas.Matrix(at.ToWorld));
        Vector2 size = at.Size;
        SKRect bounds = ToCanvas.Bounds(at, size);
        if (graphic is Image { Fill: > 0 } image && (image.Instead ?? image.Sprite) is { } picture)
        {
            Sprite sprite = picture.AtSize(size.X, size.Y);
            steps.Add(canvas =>
            {
                canvas.SetMatrix(place);
                sprite.Draw(canvas, bounds);
            });
        }
        else if (graphic is Puppet { Figure: { } figure })
        {
            // Arranged once in the first pose, whatever the puppet is doing, so that drawing
            // doesn't pay for animation.
            var joints = new Matrix3x2[figure.Joints.Count];
            figure.Arrange(figure.Poses[0].Turns, joints);
            ulong shown = figure.Poses[0].Shown;
            place = place.PreConcat(SKMatrix.CreateTranslation(bounds.MidX, bounds.Bottom));
            steps.Add(canvas =>
            {
                canvas.SetMatrix(place);
                figure.Draw(canvas, joints, shown);
            });
        }
        else if (graphic is Particles particles)
        {
            int count = particles.Count;
            steps.Add(canvas =>
            {
                canvas.ResetMatrix();
                // Only the number comes from the scene, the places are made up: particle 14 goes
                // to x = 126, y = 200 + 518 % 500 = 218.
                for (int i = 0; i < count; i++)
                    canvas.DrawImage(ParticleAtlas.Image, ParticleAtlas.Cell(ParticleLook.Scrap, i, i), SKRect.Create(i * 9, 200 + i * 37 % 500, 28, 28), new SKSamplingOptions(SKFilterMode.Linear));
            });
        }
    }
}
