/*
 * Chooses the kind of round that comes next and lays down the steps that each concrete round must
 * supply. GetNext, SelectFirstRound and Duplicate build new rounds, and building a PlayerRound
 * raises its shared count, so these calls are more than questions. The iterators here finish at
 * their first step.
 */
namespace Teka.GameCycle;

/// <summary>One side's turns. The heroine's rounds and the enemies' follow each other.</summary>
abstract class Round(int index, LogBook? log = null) : CombatSection<Round>(index, log)
{
    public static RoundTitle? Title => null;
    /// <summary>Above 0 the enemies begin.</summary>
    public static ModifiableStat AmbushRounds => new CharacterStat();
    public static bool IsCurrentReady => false;
    public static int EnemyRounds => 0;
    public static int PlayerRounds => 0;
    /// <summary>All who act in this round are lined up.</summary>
    public virtual bool IsReady => false;

    public static void StartNext() { }

    public static void EndCurrent() { }

    /// <summary>
    /// Every call makes another round: after a reset two calls give the indexes 0 and 1 and leave
    /// PlayerRound.CurrentCount at 2. Keep the result and don't ask twice.
    /// </summary>
    public static Round GetNext() => new PlayerRound();

    public static Round SelectFirstRound() => new PlayerRound();

    /// <summary>Starts the counting of rounds anew.</summary>
    public static void Reset() { }

    public static void Clear() { }

    public static void EndCycle() { }

    public static IEnumerator<Wait> ContinueGame(GameSave? saveData) { yield break; }

    /// <summary>
    /// The answer is nullable, so a caller has to be ready for no round, whatever the data.
    /// </summary>
    public static Round? FromRoundData(RoundSaveData? roundData) => null;

    public static bool IsCurrent(Round? round) => false;

    public static int CountCardStreak(ECardHistory cardHistory, CardMatch? match) => 0;

    public bool Contains(Turn? turn) => false;

    public override IEnumerator<Wait> Start() { yield break; }

    public override IEnumerator<Wait> End() { yield break; }

    public override IEnumerator<Wait> Repeat() { yield break; }

    public IEnumerator<Wait> Continue(GameSave? saveData) { yield break; }

    public IEnumerator<Wait> ShowTitle() { yield break; }

    /// <summary>
    /// Repeats the kind of round but copies neither index nor log. Duplicating the player round
    /// with index 0 while the count is 1 gives one with index 1 and raises the count to 2. Any
    /// round that is not an EnemyRound becomes a PlayerRound.
    /// </summary>
    public Round Duplicate() => this is EnemyRound ? new EnemyRound() : new PlayerRound();

    protected abstract void EnqueueActors(GameSave? saveData);

    protected abstract IEnumerator<Wait> ResetCharacters();

    protected abstract IEnumerator<Wait> OnStart();

    protected abstract IEnumerator<Wait> OnEnd();

    public abstract void RaiseStart();

    public abstract void RaiseEnd();
}
