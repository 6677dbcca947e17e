using Bench.Career;
using Outgame.UI.Core;
using Outgame.UI.Utility;
using Tests;

namespace Bench.Tour;

/// <summary>
/// One account, by presses alone, through the whole home: her first evening, and then a day in each event, on which she also wanders about.
/// <see cref="Detours"/> lead to what she does not come across. The photographs come to lie in artifacts/tour.
/// </summary>
sealed class TourMeasurement : Measurement
{
    const int Steps = 700;

    /// <summary>Counted from her first. One in each event, and one after a league's season.</summary>
    static readonly int[] days = [2, 10, 18, 21];

    readonly string folder = Path.GetFullPath(Path.Combine(Assets.Folder, "..", "tour"));
    readonly List<string> faults = [];

    public override string Name => "tour";

    public override bool OnlyByName => true;

    public override void Run()
    {
        Log.Written += (level, message) => faults.AddRange(level == LogLevel.Error ? [message] : []);
        var album = new Album(folder);
        var critic = new Critic(album);
        Sightseer? sightseer = null;
        Follow(critic, visitor =>
        {
            visitor.IsNew = true;
            SeeTheMonth(visitor, sightseer = new(visitor, critic));
        });
        foreach (Action<Detours> way in Detours.All.Take(Times(Detours.All.Count)))
            Follow(critic, visitor => way(new(visitor, critic)));

        List<ScreenEnumerations> unreached = [.. ScreenEnumUtilities.All.Keys.Where(HasTemplate).Except(critic.Seen)];
        Console.WriteLine($"not reached: {string.Join(' ', unreached.Select(id => $"{(int)id}={id}"))}");
        foreach (var ((kind, place), example) in critic.Remarks)
            Console.WriteLine($"  {kind}: {place} {example}");
        foreach (string button in sightseer!.DeadButtons)
            Console.WriteLine($"  does nothing: {button}");
        faults.ForEach(Console.WriteLine);
        Print("tour.seen", critic.Seen.Count, $"screens on {album.Paste()} sheets in {folder}");
        Print("tour.unreached", unreached.Count, "screens");
        Print("tour.pressed", sightseer.Pressed, "buttons");
        Print("tour.remarks", critic.Remarks.Count + sightseer.DeadButtons.Count(), "things to look at");
        PrintFaults("tour.faults", faults.Count);
    }

    void SeeTheMonth(Visitor visitor, Sightseer sightseer)
    {
        visitor.Arrive();
        DateTimeOffset first = visitor.Server.Clock.GetUtcNow();
        var player = new Regular(visitor);
        player.SpendTheFirstEvening();
        foreach (int day in days.Take(Times(days.Length)))
        {
            visitor.Pass(first.AddDays(day - 1) - visitor.Server.Clock.GetUtcNow());
            player.ComeBack();
            player.SpendTheDay(day);
            sightseer.Wander(Times(Steps));
            sightseer.Fidget(Times(Steps));
            player.FindHerWayBack();
        }
    }

    /// <summary>Starts the program, and goes a way through it with the critic watching. Where it is blocked, a photograph shows by what.</summary>
    void Follow(Critic critic, Action<Visitor> way)
    {
        var visitor = new Visitor(HeadlessDriver.Start());
        critic.TakeSeat();
        try
        {
            way(visitor);
            visitor.Driver.Play(1);
        }
        catch (InvalidOperationException stuck)
        {
            HeadlessDriver.Save(Path.Combine(folder, $"stuck-{faults.Count}.png"), 1280);
            faults.Add($"{stuck}");
        }
    }

    static bool HasTemplate(ScreenEnumerations id) => Enum.GetValues<LayerType>().Any(layer => ScreenShelf.Instance.TemplateOf(id, layer) != null);
}
