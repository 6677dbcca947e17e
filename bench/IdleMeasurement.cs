namespace Bench;

/// <summary>What a frame of the first screen allocates in which nobody does anything: puppets breathe, pages fall, the lantern flickers.</summary>
sealed class IdleMeasurement : Measurement
{
    public override string Name => "idle";

    public override void Run()
    {
        using var game = new ShownGame();
        Outgame.Opening.Begin();
        game.Driver.Until(() => Outgame.Opening.Stands);
        void Idle()
        {
            ShownGame.Step();
            game.Draw();
        }
        // After some seconds the figures grow restless and do something, which is no idle frame any more.
        Print("idle.allocates", Allocated(Idle, times: 180), "bytes/frame", atMost: 0);
    }
}
