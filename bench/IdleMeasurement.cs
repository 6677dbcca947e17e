using Tests;

namespace Bench;

/// <summary>What a frame of the title, and one of the home, allocates in which nobody does anything: puppets breathe, lanterns sway and flicker.</summary>
sealed class IdleMeasurement : Measurement
{
    const int Frames = 180, Calm = 40;

    public override string Name => "idle";

    public override void Run()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        visitor.Arrive();
        Measure("idle.title");
        visitor.SignUp();
        visitor.GoIn(showsBonus: false);
        Measure("idle.home");

        // She greets, and banners turn: a frame counts if nothing of that has shown for a while, and is not about to.
        void Measure(string name)
        {
            game.Driver.Play(2);
            for (int frame = 0; frame < Times(120); frame++)
            {
                ShownGame.Step();
                game.Draw();
            }
            var (texts, still, counted, bytes) = (0, 0, 0, 0L);
            var recent = new Queue<long>();
            for (int frame = 0; counted < Times(Frames) && frame < 20 * Frames; frame++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                ShownGame.Step();
                game.Draw();
                recent.Enqueue(GC.GetAllocatedBytesForCurrentThread() - before);
                long taken = recent.Count > Times(Calm) ? recent.Dequeue() : 0;
                (still, texts) = (Texts() == texts ? still + 1 : 0, Texts());
                if (still > 2 * Times(Calm))
                    (counted, bytes) = (counted + 1, bytes + taken);
            }
            Print($"{name}.frames", counted, "idle ones", atLeast: Frames);
            Print(name, bytes / (double)counted, "bytes/frame", atMost: 0);
        }
    }

    /// <summary>Changes with any text, and with the pictures that are shown.</summary>
    static int Texts()
    {
        var hash = new HashCode();
        foreach (SceneObject thing in HeadlessDriver.Active())
            hash.Add(((thing.Graphic as Label)?.Text, (thing.Graphic as Label)?.ShownCharacters, (thing.Graphic as Image)?.Sprite));
        return hash.ToHashCode();
    }
}
