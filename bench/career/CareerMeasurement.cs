/*
 * Plays a month through a Regular and measures story, stones, research, dialogs and memory against
 * limits. Run gives her a new Diary page for each day, compares the client's tables with the
 * server's record, then moves the clock on and lets her return to the title. Logged errors,
 * differences and a stuck player all end up in one list of faults. Report needs all thirty pages,
 * because its averages and limits are set for a whole month.
 */
using System.Diagnostics;
using Outgame.UI.Data;
using Tests;
using Card = Outgame.UI.Data.Card;
using Dungeon = Outgame.UI.Data.Dungeon;
using Equipment = Outgame.UI.Data.Equipment;
using Potion = Outgame.UI.Data.Potion;

namespace Bench.Career;

/// <summary>A new account, played for thirty days of the game's clock by a <see cref="Regular"/> in one program that is never closed.</summary>
sealed class CareerMeasurement : Measurement
{
    const int Days = 30, SettledAfter = 3;

    readonly List<string> faults = [];

    public override string Name => "career";

    public override bool OnlyByName => true;

    public override void Run()
    {
        // Subscribed before the driver starts, so that errors while starting count as faults too.
        Log.Written += Hear;
        ulong seed = ulong.TryParse(Environment.GetEnvironmentVariable("TEKA_SEED"), out ulong wanted) ? wanted : 1;
        var visitor = new Visitor(HeadlessDriver.Start(seed));
        var player = new Regular(visitor);
        List<(Diary Page, int Researched, double Memory)> days = [];
        try
        {
            visitor.IsNew = true;
            visitor.Arrive();
            DateTimeOffset first = visitor.Server.Clock.GetUtcNow();
            Console.WriteLine("day  story     rank  stones +/-   draws  researched  dailies  revivals  runs");
            for (int day = 1; day <= Times(Days); day++)
            {
                player.Today = new();
                if (day == 1)
                    player.SpendTheFirstEvening();
                else
                    player.SpendTheDay(day);
                // Compared before the clock moves, so that a difference is told under the day on
                // which it arose.
                faults.AddRange(Differences(visitor).Select(difference => $"day {day}: {difference}"));
                Diary page = player.Today;
                // The forced collection leaves only what is still reachable, so that the figures
                // of different days can be compared.
                days.Add((page, Researched(), GC.GetTotalMemory(forceFullCollection: true) / 1048576.0));
                Console.WriteLine($"{day,3}  {Regular.NextOfStory?.CampaignID ?? "ended",-8}  {NetworkDataStorage.Table<UserInfo>().UserLevel,4}  {page.Earned,5} {page.Spent,5}  {page.Draws,5}"
                    + $"  {days[^1].Researched,10}  {(page.HasDoneDailies ? "done" : "-"),7}  {visitor.Server.Count(TekaFirebaseApi.ApiName.DungeonPay),8}  {string.Join(' ', page.Runs)}");
                visitor.Server.Requests.Clear();
                // Passes only what is left of the day, since her runs have already moved the
                // clock. If day 1 took two hours, 22 pass here, and the days do not drift from the
                // first moment.
                visitor.Pass(first.AddDays(day) - visitor.Server.Clock.GetUtcNow());
                player.ComeBack();
            }
        }
        catch (InvalidOperationException stuck)
        {
            // Being stuck ends the month but not the measurement: the days so far stay, and the
            // fault is told with a picture of the screen where she stopped.
            string picture = Path.Combine(Assets.Folder, "..", "career-stuck.png");
            HeadlessDriver.Save(picture, 1280);
            faults.Add($"{stuck}\n{Path.GetFullPath(picture)}");
        }
        Log.Written -= Hear;
        foreach (Kit kit in player.Kits.Values)
            Console.WriteLine(kit);
        faults.ForEach(Console.WriteLine);
        PrintFaults("career.faults", faults.Count);
        // Times may ask for another number of days than Days, and a stuck month is usually
        // shorter; neither is held against the limits.
        if (days.Count == Days)
            Report(days);
    }

    void Hear(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            faults.Add(message);
    }

    void Report(List<(Diary Page, int Researched, double Memory)> days)
    {
        // The first week is full of welcomes.
        List<Diary> ordinary = [.. days.Skip(7).Select(day => day.Page)];
        Print("career.story", Regular.NextOfStory == null ? 1 : 0, "times to its end", atLeast: 1);
        // With 200 stones earned on an average day this is 500 / 200 = 2.5 days. The 500 must
        // agree with TenDraws in Regular.
        Print("career.ten", 500 / ordinary.Average(page => page.Earned), "days of stones for a draw of ten", atLeast: 2, atMost: 4);
        Print("career.dailies", days.Count(day => day.Page.HasDoneDailies), "days with all daily missions done", atLeast: Days - 3);
        // Counts the days on which the running total rose, not the researches: totals of 2, 2 and
        // 5 give two days. The first day is compared with zero.
        Print("career.researching", days.Where((day, at) => day.Researched > (at == 0 ? 0 : days[at - 1].Researched)).Count(), "days on which a research ended", atLeast: Days - 5);
        Print("career.equipment", Regular.Wanted().Average(piece => piece.Progress), "% of her heroine's set researched", atLeast: 90);
        Print("career.dialogs", ordinary.Max(page => page.Dialogs), "between title and home", atMost: 3);
        // The third day is the baseline, when first loads are over, and growth may reach a tenth
        // of it: 300 MB then allows 30 MB more by the last day.
        Print("career.growth", days[^1].Memory - days[SettledAfter - 1].Memory, "MB more than after three days", atMost: days[SettledAfter - 1].Memory / 10);
        Print("career.memory", Process.GetCurrentProcess().WorkingSet64 / 1048576.0, "MB", atMost: 900);
    }

    static int Researched()
        => ((IEnumerable<ResearchableRow>)[.. NetworkDataStorage.Table<Card>().Rows, .. NetworkDataStorage.Table<Potion>().Rows, .. NetworkDataStorage.Table<Equipment>().Rows]).Count(row => row.Progress >= 100);

    /// <summary>What changes in her tables when the server's whole record is laid over them.</summary>
    static IEnumerable<string> Differences(Visitor visitor)
    {
        // Holdings makes finished text, so this list keeps the client's state while Arrange, with
        // a change that does nothing, lays the server's record over the same tables.
        List<string> before = Holdings();
        visitor.Arrange(static _ => { });
        List<string> after = Holdings();
        // A row that differs shows up twice, once from each side: two of a card here and three
        // there give one line for x2 and one for x3.
        return [.. before.Except(after).Select(line => $"only the client has {line}"), .. after.Except(before).Select(line => $"only the server has {line}")];
    }

    /// <summary>
    /// Lines are compared as whole text, so a value that is not written into its line is not
    /// compared at all. Names and IDs are in them to tell which row differs.
    /// </summary>
    static List<string> Holdings()
    {
        UserInfo user = NetworkDataStorage.Table<UserInfo>();
        return
        [
            $"rank {user.UserLevel}, {user.UserExp} points, {user.BP} of {user.BPMax} BP, {user.MaxCarryCards} places",
            .. NetworkDataStorage.Holdings.SelectMany(table => NetworkDataStorage.Instance.Get(table)?.GetItemsContainer() ?? []).Select(row =>
                $"{row.GetName()} x{row.GetNumber()} {row.GetIsUnlocked()} {(row as ResearchableRow)?.Progress} {string.Join('/', (row as Equipment.Item)?.Slots.Select(slot => slot.EffectID) ?? [])}"),
            .. NetworkDataStorage.Table<Outgame.UI.Data.Character>().Rows.Select(row => $"{row.Name} at level {row.Level}, {row.Experience} points"),
            .. NetworkDataStorage.Table<Dungeon>().Rows.Select(row => $"{row.CampaignID} won {row.ClearCount} times, stars {row.MissionClearedID1} {row.MissionClearedID2} {row.MissionClearedID3}"),
            .. NetworkDataStorage.Table<Mission>().Rows.Select(row => $"mission {row.ID} {row.IsClear} {row.IsReceived}"),
            .. NetworkDataStorage.Table<Storage>().storageContainer.Select(row => $"present {row.PresentID}: {row.Name}"),
        ];
    }
}
