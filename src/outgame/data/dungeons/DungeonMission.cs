// Speaks to the run: its log book says what happened.
using Protocol.Rules;
using Teka.EventSystem;
using TekaFirebaseApi;
using ECharacterCategory = Teka.Characters.ECharacterCategory;
using DungeonLog = Teka.DungeonLog;
using LogBook = Teka.LogBook;

namespace Outgame.UI.Data;

/// <summary>The missions of dungeons, and how a finished run is judged by them.</summary>
sealed class DungeonMission : Data<DungeonMission.Item>
{
    /// <summary>
    /// Rows refer to these kinds and Measure has to know each one. A kind without an arm there
    /// measures as null, so its mission is never met.
    /// </summary>
    public enum MissionType
    {
        None, DungeonCleared, HPLeftPercents, Block, Buff, Debuff, DeckSize, OffensePlayed, AssistPlayed, TechnicalPlayed,
        SameTurnPlay, CardsForgotten, MonsterKills, LeaderKills, Rest, Learning, Talisman, BH, Potion,
    }

    /// <summary>
    /// The missions that this run is the first to complete. It also counts the run into the log's clears, so call it before the server's reply is applied.
    /// </summary>
    public static User.DungeonHistory.MissionFlag LogBookParsing(Dungeon.Item? dungeon, LogBook? logRecords, DungeonLog dungeonLog)
    {
        // Leaves before the log is touched, so TimesCleared keeps its old value and no flag is
        // reported.
        if (dungeon == null)
        {
            Log.Warning("Dungeon is null, won't parse dungeon missions");
            return 0;
        }
        bool isWon = dungeonLog.Result == (int)Dungeon.Item.DungeonResult.Win;
        // Has to come before the missions are judged, because DungeonCleared is measured from
        // TimesCleared. With a ClearCount of 2, a win stores 3 and a loss 2.
        dungeonLog.TimesCleared = dungeon.ClearCount + (isWon ? 1 : 0);

        // An empty slot stays in the array as null, since the position picks the flag below and
        // must match the list of NeedClear values.
        Item?[] missions = [.. dungeon.MissionIDs.Select(id => id == null ? null : NetworkDataStorage.Table<DungeonMission>().GetItem(id.Value))];
        // Each slot adds its flag once or 0, so the sum serves as a mask.
        int met = missions.Select((mission, slot) => mission != null && IsMet(mission, logRecords, dungeonLog) ? RunMissions.Flag(slot) : 0).Sum();
        return (User.DungeonHistory.MissionFlag)RunMissions.Earned(met, dungeon.MissionFlags, isWon, [.. missions.Select(mission => mission?.NeedClear)]);
    }

    /// <summary>
    /// Without a log book an empty one is counted, so missions measured from the run itself can
    /// still be met. A null measurement fails the mission before any comparison.
    /// </summary>
    static bool IsMet(Item mission, LogBook? log, DungeonLog run)
        => Measure(mission.MissionType, log ?? new(), run) is { } measured && RunMissions.ConditionSatisfied(measured, mission.ConditionNum, mission.Operation);

    /// <summary>
    /// The result is a double so that percentages keep their fraction: 1 of 3 HP gives 33.3, not
    /// 33. A MaxHP of 0 gives null instead of a division by zero.
    /// </summary>
    static double? Measure(MissionType type, LogBook log, DungeonLog run) => type switch
    {
        MissionType.DungeonCleared => run.TimesCleared,
        MissionType.HPLeftPercents => run.MaxHP > 0 ? run.CurrentHP * 100.0 / run.MaxHP : null,
        MissionType.Block => log.GetDamage(Teka.EDamageHistory.GainedBlock),
        MissionType.Buff => log.Count<GainBuffEvent>(),
        MissionType.Debuff => log.Count<ApplyDebuffEvent>(),
        MissionType.DeckSize => run.CardsOwn,
        MissionType.OffensePlayed => log.Count<AttackEvent>(),
        MissionType.AssistPlayed => run.AssistPlayed,
        MissionType.TechnicalPlayed => run.TechnicalPlayed,
        MissionType.SameTurnPlay => run.MaxPlayedPerTurn,
        MissionType.CardsForgotten => log.Count<ExileEvent>(),
        MissionType.MonsterKills => log.CountKills(ECharacterCategory.Any),
        MissionType.LeaderKills => log.CountKills(ECharacterCategory.Elite),
        MissionType.Rest => log.Count<CampHealEvent>(),
        MissionType.Learning => log.Count<UpgradeEvent<Teka.Cards.Card>>(),
        MissionType.Talisman => run.TalismansOwn,
        MissionType.BH => run.MH,
        MissionType.Potion => run.PotionsPicked,
        _ => null,
    };

    public sealed class Item : IMasterData
    {
        public int ID { get; set; }
        public string Description { get; set; } = "";
        public MissionType MissionType { get; set; }
        public RunMissions.OperationType Operation { get; set; }
        /// <summary>
        /// Stands in the unit that Measure returns for the row's kind, so for HPLeftPercents it is
        /// a percentage, and for kills a number of kills.
        /// </summary>
        public int ConditionNum { get; set; }

        /// <summary>It counts only in a run that was won.</summary>
        public bool NeedClear { get; set; }

        public int GetID() => ID;
    }
}
