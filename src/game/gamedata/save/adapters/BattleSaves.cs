/*
 * Pairs the state of a battle with its saved records. A class here is built either from the live
 * side or from a record, and GetSaveData is its way to the record. BattleSave is the outer one and
 * exposes the saves of rounds, turns and enemies together with the piles of cards.
 */
namespace Teka.SaveSystem;

class BattleSave : SaveState
{
    public BattleSave(Battle? battle) { }
    public BattleSave(BattleSaveData? data) { }
    public BattleSaveData? GetSaveData() => null;
    public ECharacterCategory BattleType => ECharacterCategory.None;
    /// <summary>The battle was entered but had not begun.</summary>
    public bool IsStarting => false;
    public bool CharactersReady => false;
    public RoundSave? RoundSave => null;
    public TurnSave? TurnSave => null;
    public EnemyGroupSave? EnemyGroupSave => null;
    /// <summary>
    /// The piles are lists that are not null, so they can be walked without a check; the nested
    /// saves above may be null.
    /// </summary>
    public List<Card> DrawPile => [];
    public List<Card> Hand => [];
    public List<Card> DiscardPile => [];
    public List<Card> ExilePile => [];
    public List<Card> PlayStack => [];
    public LogBook? BattleLog => null;
}

class EnemyGroupSave : SaveState
{
    /// <summary>Taken from the current battle.</summary>
    public EnemyGroupSave() { }
    public EnemyGroupSave(EnemyGroupSaveData? data) { }
    public EnemyGroupSaveData? GetSaveData() => null;
    public EnemyGroupModel? GroupModel => null;
    public List<EnemySave> EnemySaveList => [];
}

/// <summary>
/// Both constructors accept null, but a bare null does not compile because it fits either one; cast
/// it to the side that is meant.
/// </summary>
class EnemySave : CharacterSave
{
    public EnemySave(AiCharacter? enemy) : base(enemy) { }
    public EnemySave(EnemySaveData? data) : base(data) { }
    public EnemySaveData? GetSaveData() => null;
    /// <param name="inBattle">With the life, block and intention that it had.</param>
    public AiCharacter? GetEnemy(bool inBattle) => null;
    /// <summary>
    /// Accepts a missing enemy, and may answer null, so the caller must be ready to have no
    /// intention to restore.
    /// </summary>
    public CharacterSkill? GetIntent(AiCharacter? enemy) => null;
    public SkillHistory? GetSkillHistory(AiCharacter? enemy) => null;
}

class RoundSave : SaveState
{
    public RoundSave() { }
    public RoundSave(RoundHistoryData? data) { }
    public RoundHistoryData? GetSaveData() => null;
    public List<Round> RoundHistory => [];
    public Round? Current => null;
    /// <summary>Cards that the opening hand is still owed.</summary>
    public int LoadHand => 0;
    public void LoadHistory() { }
}

class TurnSave : SaveState
{
    public TurnSave() { }
    public TurnSave(TurnHistoryData? data) { }
    public TurnHistoryData? GetSaveData() => null;
    public List<Turn> TurnHistory => [];
    public Turn? Current => null;
    public List<Turn> Pending => [];
    public List<Turn> Concluded => [];
    public void LoadHistory() { }
}

/// <summary>
/// Does not derive from SaveState, unlike the other saves here, so it cannot be passed where a
/// SaveState is expected.
/// </summary>
class ScoreLogSave
{
    public ScoreLogSave() { }
    public ScoreLogSave(ScoreLogData? data) { }
    public ScoreLogData? GetSaveData() => null;
    public List<ScoreData> ScoreDataList => [];
}
