/*
 * Turns a finished run into a request for the server and a report for the result screens, in two
 * steps. CreateResults reads the result, the harvest and the kill counts while the run still
 * stands, and parks request and report in `ending`. ShowResults takes the pair out, sends the
 * request unless the run is unbooked, and on the reply clears the save, updates the tables and
 * completes the report. CreateResults has to come first: with nothing parked, ShowResults goes
 * home without results.
 */
using Protocol.Rules;
using Teka.SaveSystem;
using Teka.ScoreSystem;
using TekaFirebaseApi;
using EGameResult = Teka.EGameResult;
using InGame = Teka.InGame;
using RunDungeon = Teka.DungeonMap.Dungeon;
using RunHarvest = Teka.RunHarvest;

namespace Outgame.UI.Core;

// The end of a run: what the server is told, and what the result screens are to show.
sealed partial class DungeonSession
{
    const int ScoreStep = 1_000_000, LastScoreStep = 9;

    (DungeonEnd.Request Request, RunReport Report)? ending;

    /// <summary>Of the last run that the server has closed.</summary>
    public RunReport? Report { get; set; }

    /// <summary>The run still stands, so its log and its counts can be read.</summary>
    public void CreateResults(RunHarvest harvest)
    {
        if (party == null || InGame.Result is not { } result)
            return;
        var status = result.Result switch
        {
            EGameResult.PlayerWin => DungeonEnd.Status.Clear,
            EGameResult.PlayerEscape => DungeonEnd.Status.Retire,
            _ => DungeonEnd.Status.Failed,
        };
        // Retiring keeps the boost as a win does; only a failed run loses the gacha multiplier and
        // the card boost.
        bool isBoosted = status != DungeonEnd.Status.Failed, isGacha = Party.Kind == DungeonBlock.Item.Type.Gacha;
        int score = result.ScoreList.Sum(line => line.TotalPoints);
        // The cast relies on both enums giving the same number to the same outcome. Creating the
        // report also takes its Before standing, so this must happen before the reply is booked.
        var report = new RunReport(Party, (Dungeon.Item.DungeonResult)status)
        {
            Lines = [.. result.ScoreList.Select(Describe)],
            GachaPoint = isGacha ? Scores.GachaPoints(score) : 0,
            GachaCardPoint = isGacha ? Scores.GachaPoints(score, isBoosted ? result.GachaMultiplier : 1) : 0,
            CardBoost = isBoosted ? result.GachaBoost : 0,
        };
        harvest.Log.Result = (int)status;
        // Ids without a table row are dropped. Materials are counted, so 5, 5, 8 becomes {5: 2, 8:
        // 1}, while cards, potions and talismans are listed once each. The time is multiplied by
        // 1000 and capped at int.MaxValue before the cast.
        ending = (new()
        {
            status = status,
            score = score,
            gachaPoint = report.GachaCardPoint,
            room_count = harvest.ClearedCells,
            hold_item_list = new(harvest.Materials.Select(id => Table<Material>().GetItem(id)?.ID).OfType<int>().CountBy(id => id)),
            picked_item_list =
            [
                .. harvest.Cards.Select(id => Table<Card>().GetItem(id)?.ID).Concat(harvest.Potions.Select(id => Table<Potion>().GetItem(id)?.ID))
                    .Concat(harvest.Talismans.Select(id => Table<Talisman>().GetItem(id)?.ID)).OfType<int>().Distinct(),
            ],
            killed_enemies = new() { normal = InGame.KilledNormalEnemies, elite = InGame.KilledEliteEnemies, boss = InGame.KilledBossEnemies },
            mission_flag = DungeonMission.LogBookParsing(Party.Dungeon, RunDungeon.Instance?.GetLog(), harvest.Log),
            time = (int)Math.Min(int.MaxValue, harvest.ClearTime * 1000L),
        }, report);
        if (status == DungeonEnd.Status.Clear && Party.Dungeon.CampaignID.StartsWith("exam", StringComparison.Ordinal))
            AnalyticsManager.TrackEvent("exam_time", $"clear__{harvest.ClearTime / 60}");
    }

    void ShowResults(Action onLoaded)
    {
        if (ending is not var (request, report))
        {
            GoHome(withResults: false);
            return;
        }
        // Emptied before anything is sent, so that a second call goes home instead of sending the
        // same ending again.
        ending = null;
        // An unbooked run takes the same path with an empty reply. If the call fails, Take does
        // not run, so the save is kept and the title is shown.
        if (IsUnbooked)
            Take(new());
        else
            ServerCall.Send<DungeonEnd.Response>(ApiName.DungeonEnd, request, Take, ReturnToTitle);

        void Take(DungeonEnd.Response reply)
        {
            GameSave.Clear();
            NetworkDataStorage store = NetworkDataStorage.Instance;
            int MarathonScore() => Table<EventMarathon>().GetItem(Party.Dungeon.GetParentID())?.UserScore ?? 0;
            // Read before the reply is applied; the same function called below gives the new
            // score, as it looks the row up afresh.
            int scoreBefore = MarathonScore();
            Book(reply.user_info);
            store.Apply(reply.user_info, NetworkDataStorage.Category.Storage, NetworkDataStorage.Category.EventLeague);
            store.Apply(reply.post_process_report, NetworkDataStorage.Category.Storage, NetworkDataStorage.Category.EventMarathon);
            Report = report with { Earned = reply.dungeon_report ?? new(), After = Standing.Of(Party) };

            // Tests the next full step above the old score. From 2,400,000 the step is 3, reported
            // if the new score is at least 3,000,000; from 9,000,000 on the step would be 10, and
            // nothing is reported.
            if (scoreBefore / ScoreStep + 1 is <= LastScoreStep and var step && MarathonScore() >= step * ScoreStep)
                AnalyticsManager.TrackEvent("event_score", $"{Party.Dungeon.GetParentID()}_{step * ScoreStep}");
            if (request.hold_item_list!.Values.Sum() is > 0 and int found)
            {
                AnalyticsManager.TrackEvent("drop", Party.Dungeon.CampaignID);
                AnalyticsManager.TrackSpend("drop", $"{Party.Dungeon.CampaignID}_{found}", found);
            }
            onLoaded();
        }
    }

    static DungeonScore.Item Describe(Score line) => new()
    {
        Name = line.GetName(),
        Description = line.Details,
        Value = line.MetaWeight,
        Times = (uint)line.MetaTicks,
        TotalValue = line.TotalPoints,
        DisplayPriority = line.Order,
        ScoreType = line.ScoreCategory switch
        {
            EScoreCategory.Basic_Bonus => DungeonScore.Item.Type.BonusBasePoint,
            EScoreCategory.Technical => DungeonScore.Item.Type.TechincalPoint,
            _ => DungeonScore.Item.Type.BasePoint,
        },
    };
}
