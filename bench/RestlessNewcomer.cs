using Outgame.UI.Utility;
using Tests;

namespace Bench;

/// <summary>A <see cref="Pupil"/> with restless fingers, who also quits at any step or is cut off. She must still get to the end of all tutorials, with each gift once.</summary>
/// <param name="folder">Her player's folder, in which her server lies too.</param>
sealed class RestlessNewcomer(int seed, string folder, Queue<string> trail)
{
    /// <summary>One in so many rounds ends the program. A lesson begins anew then, so it has to be rarer there.</summary>
    const int QuitsAtHome = 3, QuitsInRun = 100;

    /// <summary>Seconds of play in which she must get on: some runs may be lost on the way.</summary>
    const double Patience = 4 * 3600;

    readonly Chance mind = new((ulong)seed);

    Visitor visitor = null!;
    Pupil pupil = null!;
    RestlessPlayer player = null!;

    public int Quits { get; private set; }

    /// <summary>How often she has got off a tutorial's road. Only the next start puts her back.</summary>
    public int Strays { get; private set; }

    HeadlessDriver Driver => visitor.Driver;

    /// <summary>In a real run only sense wins.</summary>
    static bool IsTaught => !InGame.isInDungeon || InGame.GameModel?.IsForceTutorial == true;

    /// <returns>What has gone wrong.</returns>
    public List<string> Play(Func<bool> isBroken)
    {
        Start();
        (string where, double still, int progress, double spent) = ("", 0, 0, 0);
        while (!Pupil.IsThrough && !isBroken())
        {
            double began = Clock.Now;
            Round();
            (still, where) = (Pupil.Where() == where ? still + Clock.Now - began : 0, Pupil.Where());
            (spent, progress) = (TutorialManager.Progress <= progress ? spent + Clock.Now - began : 0, Math.Max(progress, TutorialManager.Progress));
            if (still > Pupil.Patience || spent > Patience)
                return [$"a newcomer does not get on {where}"];
            if (Pupil.IsAstray && !Driver.Until(static () => !Pupil.IsAstray, 2))
            {
                Strays++;
                player.Note($"is astray {where}");
                Start();
            }
            else if (!Pupil.IsThrough && mind.Range(0, InGame.isInDungeon ? QuitsInRun : QuitsAtHome) == 0 && (InGame.isInDungeon || Pupil.Step != null || mind.Range(0, 4) == 0))
            {
                Quit(where);
            }
        }
        if (isBroken())
            return [];
        // Only a login tells what the server has kept.
        Start();
        visitor.GoIn(showsBonus: false);
        return pupil.Faults();
    }

    void Round()
    {
        for (double until = Clock.Now + mind.Range(0.1f, 4f); Clock.Now < until && !Pupil.IsThrough;)
        {
            if (Pupil.IsInRun)
            {
                player.Act();
                Driver.Next();
            }
            else
            {
                player.LetGo();
                pupil.Act();
            }
        }
        if (!IsTaught)
            return;
        player.LetGo();
        pupil.LetGo();
        player.Fidget();
    }

    void Quit(string where)
    {
        bool isCutOff = mind.Range(0, 2) == 0;
        player.Note($"{(isCutOff ? "is cut off" : "quits")} {where}");
        if (!isCutOff)
            Frame.Quit();
        Quits++;
        Start();
    }

    void Start()
    {
        ulong now = (ulong)(seed * 1000 + Quits + Strays);
        visitor = new(HeadlessDriver.Start(now, folder)) { IsNew = true };
        visitor.StartServer();
        (pupil, player) = (new(visitor, now), new(Driver, now, trail));
        Outgame.Opening.Begin();
    }
}
