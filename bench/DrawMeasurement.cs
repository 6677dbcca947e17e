using SkiaSharp;

namespace Bench;

/// <summary>What a full battle screen costs to draw, beside a bare loop that draws the same bitmaps.</summary>
sealed class DrawMeasurement : Measurement
{
    public override string Name => "draw";

    public override void Run()
    {
        using var game = new ShownGame();
        BattleScene scene = BattleScene.Make();
        Action<SKCanvas> bare = Bitmaps.Of(scene.Root);
        void Whole()
        {
            ShownGame.Step();
            game.Draw(finish: true);
        }
        double[] times = Compare(100, Whole, () => game.Draw(bare, finish: true));
        var (whole, bitmaps) = (times[0], times[1]);
        Print("draw.battle", whole, "ms/frame");
        Print("draw.bitmaps", bitmaps, "ms/frame");
        Print("draw.share", whole / bitmaps, "times", atMost: 1.5);
    }
}
