/*
 * Runs the enemies' side of the round cycle. Round.Start calls OnStart first, then EnqueueActors,
 * which either builds a turn for each enemy or puts the saved row back. A static count numbers the
 * rounds; it is shared by all instances and set to 0 with the run or by Round.Reset.
 */
namespace Teka.GameCycle;

class EnemyRound : Round
{
    static EnemyRound() => RunScope.OnReset(ResetCount);

    /// <summary>
    /// The base takes the count before Inc raises it: the first round gets index 0 and leaves the
    /// count at 1.
    /// </summary>
    public EnemyRound() : base(CurrentCount) => Inc();

    /// <summary>
    /// A restored round with index 2 sets the count to 3, so the next new round follows on.
    /// </summary>
    public EnemyRound(RoundSaveData roundData) : base(roundData.Index, new LogBook(roundData.RoundLog), roundData.IsReady) => CurrentCount = roundData.Index + 1;

    /// <summary>How many there have been in this battle.</summary>
    public static int CurrentCount { get; private set; }

    public static void ResetCount() => CurrentCount = 0;

    public static void Inc() => CurrentCount++;

    /// <summary>Small ones are quicker.</summary>
    public static IEnumerable<AiCharacter> InOrderOfActing() => GetFighters(EZone.EnemyZone).OrderBy(enemy => enemy.GetCharacterSize());

    public override IEnumerator<Wait> ResetView()
    {
        yield return default;
    }

    public override IEnumerator<Wait> Repeat()
    {
        yield return Wait.For(GameTick.RunCoroutine(base.Repeat()));
        foreach (AiCharacter enemy in GetFighters(EZone.EnemyZone).ToList())
        {
            // The repeated round has started by now, so the intents are worked out afresh before
            // they are shown.
            enemy.RefreshIntent();
            enemy.ShowIntent();
        }
    }

    protected override void EnqueueActors(GameSave? saveData)
    {
        // Null without save data, or if the saved round was not yet lined up; the row is then
        // built anew.
        if (GetSavedTurns(saveData) is { } saved)
        {
            foreach (Turn turn in saved.Pending)
                if (!Turn.IsCurrent(turn) && turn?.Actor is AiCharacter enemy)
                {
                    Turn.Enqueue(turn);
                    enemy.ShowIntent();
                }
            foreach (Turn turn in saved.Concluded.Where(turn => turn != null))
            {
                Turn.Concluded.Add(turn);
                (turn.Actor as AiCharacter)?.HideIntent();
            }
            return;
        }
        // The sort is stable, so enemies of equal size act in the order of their zone.
        foreach (AiCharacter enemy in InOrderOfActing())
            Turn.Enqueue(new AiTurn(enemy));
    }

    protected override IEnumerator<Wait> ResetCharacters()
    {
        BaseAction.Post(new ResetBlock(new Target(EZone.EnemyZone, ETargetSelection.All)));
        Combo.ResetCombo();
        yield return default;
    }

    protected override IEnumerator<Wait> OnStart()
    {
        yield return Wait.For(ResetCharacters());
        Battle.DisableEndTurn();
    }

    protected override IEnumerator<Wait> OnEnd()
    {
        // Each enemy's turn zooms to that enemy's size, so the view goes back to medium here.
        yield return Wait.For(Battle.AdjustZoom(ECharacterSize.Medium));
        yield return GameTick.wait500ms;
    }

    public override void RaiseStart() => GameEvents.RaiseEvent(new StartEvent<EnemyRound>(this));

    public override void RaiseEnd() => GameEvents.RaiseEvent(new EndEvent<EnemyRound>(this));
}
