namespace Teka.GameCycle;

/// <summary>
/// One side's turns. The heroine's rounds and the enemies' follow each other, and every step goes over the action chain,
/// so that whatever a step sets off is done before the next one.
/// </summary>
abstract class Round(int index, LogBook? log = null, bool isReady = false) : CombatSection<Round>(index, log)
{
    static RoundTitle? title;

    static Round() => RunScope.OnReset(() => AmbushRounds.ClearModifiers(EEffectAffinity.All));

    public static RoundTitle? Title => title.Exists() ? title : title = GameView.Fetch<RoundTitle>();
    /// <summary>Above 0 the enemies begin.</summary>
    public static ModifiableStat AmbushRounds { get; } = new CharacterStat();
    public static bool IsCurrentReady => GetCurrent()?.IsReady ?? false;
    public static int EnemyRounds => GetHistory().Count(round => round is EnemyRound);
    public static int PlayerRounds => GetHistory().Count(round => round is PlayerRound);
    /// <summary>All who act in this round are lined up.</summary>
    public virtual bool IsReady { get; private set; } = isReady;

    /// <summary>Ends the current round, or starts the first one.</summary>
    public static void StartNext()
    {
        if (!GameState.IsOngoing(EGameState.Battling) || Battle.HoldsBack(StartNext))
            return;
        if (GetCurrent() != null)
            EndCurrent();
        else
            BaseAction.Post(new StartRound(GetNext()));
    }

    public static void EndCurrent() => BaseAction.Post(new EndRound(GetCurrent()));

    public static Round GetNext() => GetCurrent() switch
    {
        null => SelectFirstRound(),
        EnemyRound => new PlayerRound(),
        _ => new EnemyRound(),
    };

    public static Round SelectFirstRound() => AmbushRounds.Value < 1 ? new PlayerRound() : new EnemyRound();

    /// <summary>Starts the counting of rounds anew.</summary>
    public static void Reset()
    {
        PlayerRound.ResetCount();
        EnemyRound.ResetCount();
        Clear();
    }

    public static void Clear()
    {
        Turn.ClearPending();
        Turn.ClearConcluded();
    }

    public static void EndCycle()
    {
        if (GetCurrent() is not { } round)
            return;
        round.RaiseEnd();
        round.GetLog().StopTracking();
        Clear();
        Record.Current = null;
    }

    public static IEnumerator<Wait> ContinueGame(GameSave? saveData)
    {
        if (saveData?.BattleSave?.RoundSave is not { } roundSave)
            yield break;
        Recall(roundSave);
        if (Record.Current is { } round)
            yield return Wait.For(round.Continue(saveData));
    }

    /// <summary>Knows again which rounds there were. None of them goes on.</summary>
    public static void Recall(RoundSave roundSave)
    {
        ClearHistory();
        GetHistory().AddRange(roundSave.RoundHistory);
        Record.Current = roundSave.Current;
    }

    public static Round? FromRoundData(RoundSaveData? roundData) => roundData switch
    {
        null => null,
        { IsPlayerRound: true } => new PlayerRound(roundData),
        _ => new EnemyRound(roundData),
    };

    public static bool IsCurrent(Round? round) => round != null && round == GetCurrent();

    public static int CountCardStreak(ECardHistory cardHistory, CardMatch? match) => GetCurrent()?.GetLog().CountCardStreak(cardHistory, match) ?? 0;

    /// <summary>The turn's actor has acted in this round or is still to act.</summary>
    public bool Contains(Turn? turn) => turn != null && (Turn.IsConcluded(turn.Actor) || Turn.IsPending(turn.Actor));

    public override IEnumerator<Wait> Start()
    {
        yield return Wait.For(ShowTitle());
        yield return Wait.For(OnStart());
        Clear();
        LineUp(null);
        RaiseStart();
        if (!Battle.HoldsBack(Turn.StartNext))
            Turn.StartNext();
    }

    public override IEnumerator<Wait> End()
    {
        Clear();
        yield return Wait.For(OnEnd());
        RaiseEnd();
        if (!Battle.HoldsBack(GoOn))
            GoOn();

        void GoOn() => BaseAction.Post(new StartRound(GetNext()));
    }

    public override IEnumerator<Wait> Repeat()
    {
        Clear();
        yield return Wait.For(OnEnd());
        GetLog().StopTracking();
        yield return Wait.For(Duplicate().ResolveStart());
    }

    /// <summary>Takes a restored round up where it was saved. Whatever its start set off has happened already.</summary>
    public IEnumerator<Wait> Continue(GameSave? saveData)
    {
        GetLog().StartTracking();
        if (saveData?.BattleSave?.TurnSave is { Pending.Count: > 0 })
            yield return Wait.For(ShowTitle());
        yield return Wait.For(ResetView());
        Clear();
        LineUp(saveData);
        yield return Wait.For(Turn.ContinueGame(saveData));
        if (this is PlayerRound && saveData?.BattleSave?.RoundSave is { LoadHand: > 0 } roundSave)
            BaseAction.Post(new MoveCardAction(new Target(EZone.Hand, ETargetSelection.Top), roundSave.LoadHand, false, true));
    }

    public IEnumerator<Wait> ShowTitle()
    {
        if (Battle.IsEmpty() || Title is not { } shown)
            yield break;
        yield return Wait.For(shown.ShowRound(this));
        yield return GameTick.wait150ms;
        shown.Hide();
    }

    public Round Duplicate() => this is EnemyRound ? new EnemyRound() : new PlayerRound();

    /// <summary>Puts everybody's turn into the waiting row, or the row that was saved back into its place.</summary>
    protected abstract void EnqueueActors(GameSave? saveData);

    protected abstract IEnumerator<Wait> ResetCharacters();

    protected abstract IEnumerator<Wait> OnStart();

    protected abstract IEnumerator<Wait> OnEnd();

    public abstract void RaiseStart();

    public abstract void RaiseEnd();

    /// <summary>The saved turns, where the round had been lined up when it was saved.</summary>
    protected TurnSave? GetSavedTurns(GameSave? saveData) => IsReady ? saveData?.BattleSave?.TurnSave : null;

    protected static IEnumerable<AiCharacter> GetFighters(EZone zone)
        => ZoneManager.GetZoneOf<ICharacter>(zone)?.GetEntities().OfType<AiCharacter>() ?? [];

    void LineUp(GameSave? saveData)
    {
        EnqueueActors(saveData);
        IsReady = true;
    }
}
