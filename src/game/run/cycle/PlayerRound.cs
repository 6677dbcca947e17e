/*
 * Numbers the player's rounds through a static count that all instances share. A new round takes
 * the count as its index and raises it, and the reset of a run sets it back to 0.
 */
namespace Teka.GameCycle;

class PlayerRound : Round
{
    static PlayerRound() => RunScope.OnReset(ResetCount);

    /// <summary>
    /// The base's argument is read before the body runs: the first round gets index 0 and leaves
    /// the count at 1, the second gets 1 and leaves 2.
    /// </summary>
    public PlayerRound() : base(CurrentCount) => Inc();

    /// <summary>
    /// Index and log come from the save and Inc is not called, so a restored round leaves
    /// CurrentCount as it was.
    /// </summary>
    public PlayerRound(RoundSaveData roundData) : base(roundData.Index, new LogBook(roundData.RoundLog)) { }

    /// <summary>How many there have been in this battle.</summary>
    public static int CurrentCount { get; private set; }

    public static void ResetCount() => CurrentCount = 0;

    public static void Inc() => CurrentCount++;

    public override IEnumerator<Wait> ResetView() { yield break; }

    public override IEnumerator<Wait> Repeat() { yield break; }

    protected override void EnqueueActors(GameSave? saveData) { }

    protected override IEnumerator<Wait> ResetCharacters() { yield break; }

    protected override IEnumerator<Wait> OnStart() { yield break; }

    protected override IEnumerator<Wait> OnEnd() { yield break; }

    public override void RaiseStart() { }

    public override void RaiseEnd() { }
}
