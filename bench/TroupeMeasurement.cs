using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Screens;
using Server;
using Tests;
using Heroine = Outgame.UI.Data.Character.Type;
using HomeDungeon = Outgame.UI.Data.Dungeon;

namespace Bench;

/// <summary>
/// Holds the troupe against played runs. The stand-in plays every dungeon that has a par: its middle win at a person's pace is an ordinary player's,
/// its best of all a very good one's. Prints where they land among the puppets, and the lines for <c>troupe.yaml</c> that would fit them.
/// </summary>
sealed class TroupeMeasurement : SpreadMeasurement
{
    const int RunsEach = 36;

    /// <summary>Seconds before each press; in every fourth run it is as quick as somebody who knows her deck.</summary>
    const double Thinking = 1.5, Quick = 0.4;

    /// <summary>The dungeons to play, such as "exam_2 L_1"; all that have a par if it is not set.</summary>
    const string Only = "TEKA_DUNGEONS";

    static readonly Heroine[] heroines = [Heroine.Avrel, Heroine.Nimsa, Heroine.Ostrel];

    static readonly Tables tables = new MasterData(Path.Combine(Assets.Folder, "hometables")).On(0);

    static readonly ServerParRow[] pars = [.. tables.All<ServerParRow>().Where(par => Environment.GetEnvironmentVariable(Only)?.Split(' ').Contains(NameOf(par)) != false)];

    public override string Name => "troupe";

    protected override int Seeds => RunsEach * pars.Length;

    protected override void Play(int firstSeed, int count)
    {
        int seed = firstSeed;
        TellErrors(() => seed);
        HeadlessDriver driver = HeadlessDriver.Start(1);
        var visitor = new Visitor(driver);
        visitor.ComeHome();
        for (; seed < firstSeed + count; seed++)
        {
            ServerParRow par = pars[seed % pars.Length];
            (Chance.Rules.Seed, Chance.Looks.Seed) = ((ulong)seed, (ulong)seed + 1);
            // The server hears nothing of it, so any day will do.
            NetworkDataStorage.Table<HomeDungeon>().GetItem(par.DungeonID)!.IsDebug = true;
            if (NetworkDataStorage.Table<IntelligenceAnalysis>().Rows.FirstOrDefault(exam => exam.DungeonID == par.DungeonID) is { } sat)
                ScreenExamFooter.Sit(sat);
            else
                visitor.SetOut(NameOf(par), heroine: heroines[seed / pars.Length % heroines.Length]);
            double pace = seed / pars.Length % 4 == 0 ? Quick : Thinking;
            if (visitor.PlayThrough((ulong)seed, pace) is not { } report)
            {
                TellHang($"no end in {NameOf(par)}: {GameState.GetFirst()}", seed);
                return;
            }
            Tell(NameOf(par), report.Result, $"{report.TotalScore}\t{(pace == Quick ? nameof(Quick) : nameof(Thinking))}");
        }
    }

    protected override void Report(Findings found, double seconds)
    {
        foreach (ServerParRow par in pars.Where(par => found.Of(NameOf(par)).Any()))
        {
            string name = NameOf(par);
            bool isExam = tables.All<IntelligenceAnalysisRow>().Any(exam => exam.DungeonID == par.DungeonID);
            List<string[]> runs = [.. found.Of(name)];
            double[] wins = Wins(runs), ordinary = Wins(runs.Where(run => run[3] == nameof(Thinking)));
            Print($"troupe.{name}.won", 100.0 * wins.Length / runs.Count, $"% of {runs.Count}", atLeast: isExam ? 15 : null, atMost: isExam ? 85 : null);
            if (ordinary.Length == 0)
                continue;
            double middle = ordinary[ordinary.Length / 2];
            Print($"troupe.{name}.ordinary", 100 * ShareAhead(par, middle), "% of the troupe ahead", atLeast: 25, atMost: 75);
            Print($"troupe.{name}.best", 100 * ShareAhead(par, wins[^1]), "% of the troupe ahead", atMost: wins.Length >= RunsEach / 3 ? 20 : null);
            // The troupe is many times as many as these runs, so its ends lie a little further out.
            var fitted = new ServerParRow(par.DungeonID, Math.Min(wins[0] * 0.97, middle * 0.9), middle, Math.Max(wins[^1] * 1.02, middle * 1.1));
            Console.WriteLine($"  - {{DungeonID: {name}, Low: {Rounded(fitted.Low)}, Middle: {Rounded(middle)}, Top: {Rounded(fitted.Top)}}}");
            if (isExam)
                Console.WriteLine($"    grades: S {Rounded(fitted.At(0.92))}, A {Rounded(fitted.At(0.7))}, B {Rounded(fitted.At(0.3))}");
        }
    }

    static double[] Wins(IEnumerable<string[]> runs) => [.. runs.Where(run => run[1] == nameof(HomeDungeon.Item.DungeonResult.Win)).Select(run => Findings.Number(run[2])).Order()];

    static double ShareAhead(ServerParRow par, double score) => Enumerable.Range(0, Troupe.Size).Count(place => par.At((place + 0.5) / Troupe.Size) > score) / (double)Troupe.Size;

    static int Rounded(double score) => (int)Math.Round(score / 10) * 10;

    static string NameOf(ServerParRow par) => tables.Get<DungeonRow>(par.DungeonID).CampaignID;
}
