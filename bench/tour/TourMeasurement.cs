using Bench.Career;
using Outgame.UI.Core;
using Outgame.UI.Utility;
using Tests;

namespace Bench.Tour;

/// <summary>
/// One account, by presses alone, through the whole home: her first evening, and then a day in each event, on which she also wanders about.
/// The photographs come to lie in artifacts/tour.
/// </summary>
sealed class TourMeasurement : Measurement
{
    const int Steps = 700;

    /// <summary>Counted from her first. One in each event, and one after a league's season.</summary>
    static readonly int[] days = [2, 10, 18, 21];

    public override string Name => "tour";

    public override bool OnlyByName => true;

    public override void Run()
    {
        string folder = Path.GetFullPath(Path.Combine(Assets.Folder, "..", "tour"));
        List<string> faults = [];
        Log.Written += (level, message) => faults.AddRange(level == LogLevel.Error ? [message] : []);
        var visitor = new Visitor(HeadlessDriver.Start()) { IsNew = true };
        var seat = new SceneObject(nameof(Critic));
        seat.Persist();
        var player = new Regular(visitor);
        Critic critic;
        visitor.Arrive();
        var sightseer = new Sightseer(visitor, critic = seat.Add<Critic>());
        try
        {
            DateTimeOffset first = visitor.Server.Clock.GetUtcNow();
            player.SpendTheFirstEvening();
            foreach (int day in days.Take(Times(days.Length)))
            {
                visitor.Pass(first.AddDays(day - 1) - visitor.Server.Clock.GetUtcNow());
                player.ComeBack();
                player.SpendTheDay(day);
                sightseer.Wander(Times(Steps));
                player.FindHerWayBack();
            }
        }
        catch (InvalidOperationException stuck)
        {
            HeadlessDriver.Save(Path.Combine(folder, "stuck.png"), 1280);
            faults.Add($"{stuck}");
        }

        List<ScreenEnumerations> unreached = [.. ScreenEnumUtilities.All.Keys.Where(HasTemplate).Except(critic.Seen)];
        Console.WriteLine($"not reached: {string.Join(' ', unreached.Select(id => $"{(int)id}={id}"))}");
        foreach (var ((kind, place), example) in critic.Remarks)
            Console.WriteLine($"  {kind}: {place} {example}");
        foreach (string button in sightseer.DeadButtons)
            Console.WriteLine($"  does nothing: {button}");
        faults.ForEach(Console.WriteLine);
        Print("tour.seen", critic.Seen.Count, $"screens on {critic.Paste(folder)} sheets in {folder}");
        Print("tour.unreached", unreached.Count, "screens");
        Print("tour.pressed", sightseer.Pressed, "buttons");
        Print("tour.remarks", critic.Remarks.Count + sightseer.DeadButtons.Count(), "things to look at");
        PrintFaults("tour.faults", faults.Count);
    }

    static bool HasTemplate(ScreenEnumerations id) => Enum.GetValues<LayerType>().Any(layer => ScreenShelf.Instance.TemplateOf(id, layer) != null);
}
