/*
 * Turns a fight and the score log into plain records for the save, and turns such records back
 * into live objects. Each class can be filled from the running game or wrapped around a record
 * that was read. BattleSave is the entry: it captures rounds, turns, enemies and card piles
 * through the others. On the way back, cards, enemies, rounds and turns are rebuilt when first
 * asked for and then kept, so that later callers get the same objects.
 */
namespace Teka.SaveSystem;

class BattleSave : SaveState
{
    readonly BattleSaveData? data;

    public BattleSave(Battle? battle)
    {
        // Only the battle that is current and being fought has rounds, turns, enemies and piles to
        // record. One that is merely about to start is saved by its type, flag and log.
        bool isCurrent = battle != null && battle == Battle.GetCurrent() && GameState.IsOngoing(EGameState.Battling);
        data = new()
        {
            BattleType = battle == null ? null : UtilEnum.NameOf(battle.BattleType),
            IsStarting = Battle.Starting != null,
            BattleLog = battle?.GetLog().ToLogData(),
        };
        if (!isCurrent)
            return;
        data.RoundHistory = new RoundSave().GetSaveData();
        data.TurnHistory = new TurnSave().GetSaveData();
        data.EnemyGroup = new EnemyGroupSave().GetSaveData();
        // The order of GetEntities is kept here; Rebuild turns it round on the way back.
        data.DrawPile = Of(battle!.DrawPile.GetEntities());
        data.Hand = Of(battle.Hand.GetEntities());
        data.Discard = Of(battle.DiscardPile.GetEntities());
        data.Exile = Of(battle.ExilePile.GetEntities());
        data.PlayStack = Of(battle.PlayStack.GetEntities());
    }

    public BattleSave(BattleSaveData? data) => this.data = data;

    /// <summary>
    /// No record at all gives None, while a name that does not parse gives Any.
    /// </summary>
    public ECharacterCategory BattleType => data == null ? ECharacterCategory.None : UtilEnum.TryParse(data.BattleType, out ECharacterCategory type) ? type : ECharacterCategory.Any;
    /// <summary>The battle was entered but had not begun.</summary>
    public bool IsStarting => data?.IsStarting ?? false;
    /// <summary>Only the loot was left to take.</summary>
    public bool IsWon => data is { IsStarting: false, EnemyGroup.EnemyDataList.Count: 0 };
    /// <summary>
    /// Kept after the first access, so that Current is the very object that stands in RoundHistory.
    /// </summary>
    public RoundSave RoundSave => field ??= new(data?.RoundHistory);
    public TurnSave TurnSave => field ??= new(data?.TurnHistory);
    public EnemyGroupSave? EnemyGroupSave => data?.EnemyGroup == null ? null : field ??= new(data.EnemyGroup);
    /// <summary>Bottom first, as all piles here: the battle lays them back one on top of the other.</summary>
    public List<Card> DrawPile => field ??= Rebuild(data?.DrawPile);
    public List<Card> Hand => field ??= Rebuild(data?.Hand);
    public List<Card> DiscardPile => field ??= Rebuild(data?.Discard);
    public List<Card> ExilePile => field ??= Rebuild(data?.Exile);
    public List<Card> PlayStack => field ??= Rebuild(data?.PlayStack);
    /// <summary>
    /// Unlike the piles, this is made anew at each access.
    /// </summary>
    public LogBook? BattleLog => data?.BattleLog == null ? null : new(data.BattleLog);

    public BattleSaveData? GetSaveData() => data;

    static DeckSaveData Of(List<Card> cards) => new() { CardList = [.. cards.Select(card => Card.ToSaveData(card)!)] };

    /// <summary>
    /// Gives an empty list for a missing pile and leaves out records that yield no card. The rest
    /// is reversed: saved as A, B, C, it comes back as C, B, A.
    /// </summary>
    static List<Card> Rebuild(DeckSaveData? pile)
    {
        List<Card> cards = [.. (pile?.CardList ?? []).Select(record => new CardSave(record).Card).OfType<Card>()];
        cards.Reverse();
        return cards;
    }
}

class EnemyGroupSave : SaveState
{
    readonly EnemyGroupSaveData? data;

    /// <summary>Taken from the current battle.</summary>
    public EnemyGroupSave()
    {
        EnemyGroup? group = Battle.GetCurrent()?.EnemyGroup;
        data = new()
        {
            GroupID = group?.GetID(),
            EnemyDataList = [.. (group?.GetEnemies() ?? []).Select(enemy => new EnemySave(enemy).GetSaveData()!)],
            Lootable = group?.LootableIDs,
            ExtraGold = group?.ExtraGold ?? 0,
        };
    }

    public EnemyGroupSave(EnemyGroupSaveData? data) => this.data = data;

    /// <summary>
    /// A search that finds nothing is not remembered, so the next access searches again.
    /// </summary>
    public EnemyGroupModel? GroupModel => field ??= DatabaseManager.Find<EnemyGroupModel>(data?.GroupID);
    /// <summary>
    /// Wrapped once, because each EnemySave keeps the character it has built.
    /// </summary>
    public List<EnemySave> EnemySaveList => field ??= [.. (data?.EnemyDataList ?? []).Select(record => new EnemySave(record))];

    public EnemyGroupSaveData? GetSaveData() => data;
}

class EnemySave : CharacterSave
{
    readonly EnemySaveData? data;
    AiCharacter? enemy;
    CharacterSkill? intent;
    SkillHistory? history;

    /// <summary>
    /// A null enemy leaves no data, and GetEnemy then answers null.
    /// </summary>
    public EnemySave(AiCharacter? enemy) : this(enemy == null ? null : Capture(enemy)) { }

    public EnemySave(EnemySaveData? data) : base(data) => this.data = data;

    public EnemySaveData? GetSaveData() => data;

    /// <param name="inBattle">With the life, block and intention that it had.</param>
    public AiCharacter? GetEnemy(bool inBattle)
    {
        // The first call decides how the character is built. Later calls get the same one,
        // whatever they pass for inBattle.
        if (enemy != null || data == null)
            return enemy;
        enemy = new AiCharacter(DatabaseManager.Find<AiCharacterModel>(data.EnemyID), ECharacterAlliance.Enemy);
        if (data.IsMinion)
            enemy.Category = ECharacterCategory.Minion;
        if (!inBattle)
        {
            // Only remembered, it has no badges to keep up to date.
            enemy.GetStatCollection()?.GetAllStats<ViewableStat>().ForEach(static stat => stat.Parameter.FullDisable());
            return enemy;
        }
        // Comes before the intent, which is looked for among the enemy's skill options.
        enemy.InitSkills();
        enemy.SetIntent(GetIntent(enemy));
        if (enemy.GetHP() is { } hp)
        {
            hp.MaxValue = data.MaxHp;
            hp.CurrentValue = data.CurrentHP;
        }
        if (enemy.GetBlock() is { } block)
            block.CurrentValue = data.CurrentBlock;
        enemy.StolenGold = data.StolenGold;
        enemy.LoadSkillHistory(GetSkillHistory(enemy)!);
        return enemy;
    }

    /// <summary>
    /// Several options can share an ID, so the saved position among them picks the right one. If
    /// there is none at that position, or it gives no skill, SelectSkill looks by the ID alone. A
    /// null enemy stores nothing, and a later call with a real one still works.
    /// </summary>
    public CharacterSkill? GetIntent(AiCharacter? enemy)
        => intent ??= enemy == null ? null : TwinsOf(enemy, data?.IntentID).ElementAtOrDefault(data?.IntentTwin ?? 0)?.GetSkill(enemy) ?? enemy.SelectSkill(data?.IntentID);

    /// <summary>
    /// Built once, with the enemy of the first call as owner of all its skills; empty IDs are
    /// skipped.
    /// </summary>
    public SkillHistory? GetSkillHistory(AiCharacter? enemy)
    {
        if (history != null)
            return history;
        history = new();
        foreach (string id in data?.SkillHistory ?? [])
            if (!string.IsNullOrEmpty(id))
                history.Add(new CharacterSkill(enemy, DatabaseManager.Find<CharacterSkillModel>(id)));
        return history;
    }

    static EnemySaveData Capture(AiCharacter enemy)
    {
        var data = Capture<EnemySaveData>(enemy);
        // the raw maximum: what changes it is saved with the modifiers
        (data.EnemyID, data.MaxHp, data.IntentID) = (enemy.GetID(), enemy.GetHP()?.RawValue ?? 0, enemy.Intent?.GetID());
        (data.IsMinion, data.StolenGold, data.SkillHistory) = (enemy.Category == ECharacterCategory.Minion, enemy.StolenGold, enemy.SkillHistory.SkillsIDList);
        // Options with the IDs A, B, A and the second A intended give 1, since only the two A's
        // are counted. FindIndex answers -1 where no option has the intended model, and Max makes
        // that 0, the first twin.
        data.IntentTwin = Math.Max(0, TwinsOf(enemy, data.IntentID).FindIndex(option => option.SkillModel == enemy.Intent?.Model));
        return data;
    }

    /// <summary>
    /// Saving and loading must both count in this list, in its order, or IntentTwin would point to
    /// another option.
    /// </summary>
    static List<SkillOption> TwinsOf(AiCharacter enemy, string? skillID) => enemy.SkillOptions.FindAll(option => option.GetID() == skillID);
}

class RoundSave : SaveState
{
    readonly RoundHistoryData? data;
    /// <summary>
    /// Null means not loaded yet, which an empty history does not.
    /// </summary>
    List<Round>? history;
    Round? current;

    public RoundSave() => data = new()
    {
        History = [.. Round.GetHistory().Where(round => round != null).Select(round => new RoundSaveData
        {
            IsPlayerRound = round is PlayerRound, Index = round.GetIndex(), IsCurrent = Round.IsCurrent(round), IsReady = round.IsReady, RoundLog = round.GetLog().ToLogData(),
        })],
        LoadHand = ActionSystem.LoadHand.Leftovers,
    };

    public RoundSave(RoundHistoryData? data) => this.data = data;

    public List<Round> RoundHistory
    {
        get
        {
            LoadHistory();
            return history!;
        }
    }

    public Round? Current
    {
        get
        {
            LoadHistory();
            return current;
        }
    }

    /// <summary>Cards that the opening hand is still owed.</summary>
    public int LoadHand => data?.LoadHand ?? 0;

    public RoundHistoryData? GetSaveData() => data;

    /// <summary>
    /// Does its work once, and both properties call it before they answer. Records that yield no
    /// round are dropped. Were several marked as current, the last would count; if none is, Current
    /// stays null.
    /// </summary>
    public void LoadHistory()
    {
        if (history != null)
            return;
        history = [];
        foreach (RoundSaveData record in data?.History ?? [])
            if (Round.FromRoundData(record) is { } round)
            {
                history.Add(round);
                if (record.IsCurrent)
                    current = round;
            }
    }
}

class TurnSave : SaveState
{
    readonly TurnHistoryData? data;
    List<Turn>? history;
    List<Turn> pending = [], concluded = [];
    Turn? current;

    public TurnSave()
    {
        data = new() { History = Of(Turn.GetHistory()) };
        // While the current round is not ready, its pending turns are not recorded.
        if (Round.IsCurrentReady)
        {
            // A pending turn that is already fulfilled must not be taken again, so it is filed as
            // concluded. With a fulfilled hero turn and two open enemy turns pending, Concluded
            // gets one and Pending two. The turns that the game itself counts as concluded follow
            // after these.
            foreach (Turn turn in Turn.Pending)
                (turn.IsFulfilled ? data.Concluded : data.Pending).AddRange(Of([turn]));
        }
        data.Concluded.AddRange(Of(Turn.Concluded));
    }

    public TurnSave(TurnHistoryData? data) => this.data = data;

    public List<Turn> TurnHistory
    {
        get
        {
            LoadHistory();
            return history!;
        }
    }

    public Turn? Current
    {
        get
        {
            LoadHistory();
            // Where no turn in the history is marked as current, the first pending one takes its
            // place.
            return current ?? pending.FirstOrDefault();
        }
    }

    public List<Turn> Pending
    {
        get
        {
            LoadHistory();
            return pending;
        }
    }

    public List<Turn> Concluded
    {
        get
        {
            LoadHistory();
            return concluded;
        }
    }

    public TurnHistoryData? GetSaveData() => data;

    /// <summary>
    /// Fills all the lists in one go, guarded by history alone. Pending and Concluded start out
    /// empty rather than null, so reading those fields without this call would look like a round
    /// with no turns. The history keeps turns without an actor, while Rebuild drops them from the
    /// other two.
    /// </summary>
    public void LoadHistory()
    {
        if (history != null)
            return;
        history = [];
        foreach (TurnSaveData record in data?.History ?? [])
            if (Turn.FromTurnData(record) is { } turn)
            {
                history.Add(turn);
                if (record.IsCurrent)
                    current = turn;
            }
        pending = Rebuild(data?.Pending);
        concluded = Rebuild(data?.Concluded);
    }

    /// <summary>Turns of those who are not saved, such as allies, are dropped.</summary>
    static List<Turn> Rebuild(List<TurnSaveData>? records) => [.. (records ?? []).Select(Turn.FromTurnData).OfType<Turn>().Where(turn => turn.Actor != null)];

    /// <summary>
    /// The actor is recorded by index, not by identity. IsCurrent is written for all three lists,
    /// but LoadHistory looks at it only in the history.
    /// </summary>
    static List<TurnSaveData> Of(IEnumerable<Turn> turns) => [.. turns.Where(turn => turn != null).Select(turn => new TurnSaveData
    {
        IsHeroTurn = turn is HeroTurn, TurnIndex = turn.GetIndex(), IsCurrent = turn == Turn.GetCurrent(), ActorIndex = Battle.GetEnemyIndex(turn.Actor), TurnLog = turn.GetLog().ToLogData(),
    })];
}

class ScoreLogSave
{
    readonly ScoreLogData? data;

    /// <summary>
    /// Rules without a value are left out, so a missing ID means that nothing was there to save.
    /// </summary>
    public ScoreLogSave() => data = new()
    {
        DataList = [.. ScoreRules.Database.Where(rule => rule.Value != null).Select(rule => new ScoreData { ID = rule.Key, Ticks = rule.Value.Ticks, TotalPoints = rule.Value.TotalPoints })],
    };

    public ScoreLogSave(ScoreLogData? data) => this.data = data;

    /// <summary>
    /// A missing record reads as an empty list, so callers can loop over it without a check.
    /// </summary>
    public List<ScoreData> ScoreDataList => data?.DataList ?? [];

    public ScoreLogData? GetSaveData() => data;
}
