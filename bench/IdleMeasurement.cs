using Tests;

namespace Bench;

/// <summary>What a frame of the title, and one of the home, allocates in which nobody does anything: puppets breathe, lanterns sway and flicker.</summary>
sealed class IdleMeasurement : Measurement
{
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

        // After some seconds the figures grow restless and do something, which is no idle frame any more.
        void Measure(string name)
        {
            game.Driver.Play(1);
            Print(name, Allocated(Idle, times: 180), "bytes/frame", atMost: 0);
        }

        void Idle()
        {
            ShownGame.Step();
            game.Draw();
        }
    }
}
