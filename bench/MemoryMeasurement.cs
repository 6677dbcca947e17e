using System.Diagnostics;
using Bench.Career;
using Tests;

namespace Bench;

/// <summary>What the program holds at home, in a fight and after an evening of runs, with all that its window shows. Where there is no graphics card, the card's share lies in it too.</summary>
sealed class MemoryMeasurement : Measurement
{
    const int Evening = 3;

    public override string Name => "memory";

    public override void Run()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        Audience.Seat(game);
        visitor.Arrive();
        visitor.SignUp();
        visitor.GoIn();
        game.Complete();
        Print("memory.home", Held(), "MB", atMost: 650);
        var player = new Regular(visitor);
        player.HearOut();
        int fights = 0;
        Audience.Sees += () =>
        {
            if (Outgame.Opening.IsInBattle && fights++ == 0)
                Print("memory.battle", Held(), "MB", atMost: 850);
        };
        for (int run = 0; run < Times(Evening); run++)
        {
            player.PlayStory();
            Console.WriteLine($"  at home after run {run + 1}: {Held():0} MB, of which pictures {PictureShelf.Bytes >> 20} MB, objects {GC.GetTotalMemory(false) >> 20} MB");
        }
        Print("memory.evening", Held(), "MB", atMost: 850);
        using var self = Process.GetCurrentProcess();
        Print("memory.peak", self.PeakWorkingSet64 >> 20, "MB", atMost: 900);
    }

    static double Held()
    {
        using var self = Process.GetCurrentProcess();
        return self.WorkingSet64 >> 20;
    }

    /// <summary>Sees every other frame of whatever somebody else plays.</summary>
    sealed class Audience : Component, IUpdate
    {
        ShownGame? game;

        public static event Action? Sees;

        public static void Seat(ShownGame game)
        {
            var seat = new SceneObject(nameof(Audience));
            seat.Persist();
            seat.Add<Audience>().game = game;
        }

        public void Update()
        {
            if (Clock.FrameCount % 2 != 0)
                return;
            game!.Draw();
            Sees?.Invoke();
        }
    }
}
