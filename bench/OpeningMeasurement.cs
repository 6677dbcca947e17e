using System.Diagnostics;
using System.Numerics;
using Outgame.UI.Core;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Tests;

namespace Bench;

/// <summary>
/// Goes by presses through the places of the home, as fast as a window shows it, first when nothing of them has been read yet and then once more:
/// which frame took longest, and where. Times are processor times.
/// </summary>
sealed class OpeningMeasurement : Measurement
{
    const double Longest = 50;

    /// <summary>Seconds in which the title warms up what follows.</summary>
    const double TitleStands = 3;

    /// <summary>Frames of rest after which a place counts as open.</summary>
    const int Quiet = 10;

    /// <summary>Dialogs and pages that may lie one behind the other.</summary>
    const int Most = 12;

    /// <summary>The first one that is listed.</summary>
    const string Episode = "episode", Scene = "scene";

    /// <summary>From the main menu on; each press opens something.</summary>
    static readonly string[][] ways =
    [
        ["dungeon", "story", "第一章", Episode, Scene],
        ["gotoGachaButton", "ふくろうの福引"],
        ["ストレージ"],
        ["図鑑", "カード"],
        ["研究", "potionTab"],
        ["強化"],
        ["プレゼント", "dailyTab", "presentsTab"],
        ["イベント"],
        ["試験", "ランキング"],
        ["探索"],
        ["お知らせ"],
        ["characterName"],
        ["profileButton"],
        ["menu", "設定"],
    ];

    /// <summary>How long the same piece of work took, again and again: others who share a core slow it down.</summary>
    readonly List<double> sameWork = [];

    public override string Name => "opening";

    /// <summary>Each of its thousands of frames is drawn.</summary>
    public override bool OnlyByName => true;

    static SceneObject? Look(string place) => place switch
    {
        Episode => HeadlessDriver.Active().FirstOrDefault(thing => thing.Get<PWidgetItemBoxDungeon>() != null),
        Scene => HeadlessDriver.Active().Select(thing => thing.Get<WidgetItemBoxDungeons>()).OfType<WidgetItemBoxDungeons>().FirstOrDefault()?.Cells[0].Object,
        _ => Visitor.Within(place),
    };

    public override void Run()
    {
        using var game = new ShownGame();
        var visitor = new Visitor(game.Driver);
        visitor.Arrive();
        visitor.SignUp();
        var frames = new FrameLog(game);
        // She is shown the title for as long as it takes to read it.
        frames.For("title", TitleStands);
        visitor.GoIn(showsBonus: false);
        game.Complete();
        visitor.Clear("c1-e2-3");
        foreach (string time in (string[])["cold", "again"])
        {
            foreach (string[] way in ways.Take(Times(ways.Length)))
            {
                GoHome(time);
                for (int i = 0; i < way.Length; i++)
                    Press(Find(way[i]), $"{time}: {string.Join(" > ", way[..(i + 1)])}");
            }
            GoHome(time);
            Report(time);
        }

        void Report(string time)
        {
            List<(string Part, double Longest)> worst =
            [
                .. frames.Parts.Where(part => part.StartsWith(time, StringComparison.Ordinal)).Select(part => (part, frames.Of(part).Max(frame => frame.Time))).OrderByDescending(pair => pair.Item2),
            ];
            foreach (var (part, _) in worst.Take(8))
                frames.PrintLongest(part, 1);
            Print($"opening.{time}", worst[0].Longest * sameWork.Min() / Median(sameWork), $"ms on a free core in the longest frame, at {worst[0].Part}", atMost: Longest);
            sameWork.Clear();
        }

        // A place may explain itself at a first visit.
        SceneObject Find(string place)
        {
            for (int told = 0; Look(place) == null && UIManager.Instance.FrontDialog != ScreenEnumerations.None && told < Most; told++)
                Dismiss(place);
            return Look(place) ?? Visitor.Reach(place);
        }

        void GoHome(string time)
        {
            for (int steps = 0; UIManager.Instance.CurrentLayoutID != LayoutEnumerations.MainMenu || UIManager.Instance.FrontDialog != ScreenEnumerations.None; steps++)
            {
                if (steps > Most)
                    throw new InvalidOperationException($"no way leads home from {UIManager.Instance.CurrentLayoutID}, {UIManager.Instance.FrontDialog}");
                string part = $"{time}: back from {UIManager.Instance.CurrentLayoutID}";
                if (UIManager.Instance.FrontDialog == ScreenEnumerations.None)
                    Press(Visitor.Reach("もどる"), part);
                else
                    Dismiss(part);
            }
        }

        void Dismiss(string part)
        {
            if ((Visitor.Within("閉じる") ?? Visitor.Within("close") ?? Visitor.Within("OK")) is { } way)
                Press(way, part);
            else
                PressAt(new(-950, -530), part);
        }

        void Press(SceneObject thing, string part) => PressAt(HeadlessDriver.Middle(thing), part);

        void PressAt(Vector2 point, string part)
        {
            sameWork.Add(BusyMeasurement.Work());
            Pointer.Press(point);
            Take(part);
            Pointer.Release(point);
            for (int quiet = 0, taken = 0; quiet < Quiet; quiet = IsAtRest() ? quiet + 1 : 0)
            {
                if (taken++ > 1800)
                    throw new InvalidOperationException($"{part} never comes to rest");
                Take(part);
            }
        }

        // Other threads read and paint meanwhile, and have as much time for it as beside a window.
        void Take(string part)
        {
            var watch = Stopwatch.StartNew();
            frames.Take(part);
            Thread.Sleep(Math.Max(0, (int)(1000 / 60.0 - watch.Elapsed.TotalMilliseconds)));
        }

        bool IsAtRest() => !visitor.IsSkipping && UIManager.Instance.IsAtRest && !ServerCall.IsBusy && InputManager.Instance.Keys.Count == 0;
    }
}
