namespace Teka.GameCycle;

/// <summary>One character's turn. Turns wait in a row and leave it when they have ended.</summary>
abstract class Turn(ICharacter? actor, int turn, LogBook? log = null) : CombatSection<Turn>(turn, log)
{
    static Turn() => RunScope.OnReset(() =>
    {
        Pending.Clear();
        Concluded.Clear();
        IsSwitching = false;
    });

    /// <summary>The turns of the round still to come; the first one is the current or next.</summary>
    public static List<Turn> Pending { get; } = [];
    public static List<Turn> Concluded { get; } = [];
    /// <summary>Play passes from one turn to the next: no card can be played.</summary>
    public static bool IsSwitching { get; set; }

    public ICharacter? Actor { get; } = actor;
    /// <summary>The actor has done what he does in a turn.</summary>
    public bool IsFulfilled { get; set; }

    public static void Enqueue(Turn turn) => Pending.Add(turn);

    public static void Insert(int index, Turn turn) => Pending.Insert(Math.Clamp(index, 0, Pending.Count), turn);

    public static void ClearPending() => Pending.Clear();

    public static void ClearConcluded() => Concluded.Clear();

    public static bool IsPending(ICharacter? character) => Has(Pending, character);

    public static bool IsConcluded(ICharacter? character) => Has(Concluded, character);

    public static void RemoveFromPending(ICharacter? character) => Pending.RemoveAll(turn => turn?.Actor == null || turn.Actor == character);

    public static Turn? FirstFor(ICharacter? character) => GetAtFor(0, character, strictly: true);

    public static int CountFor(ICharacter? character)
    {
        int count = 0;
        foreach (Turn turn in GetHistory())
            if (character != null && turn.Actor == character)
                count++;
        return count;
    }

    public static Turn? GetAtFor(int index, ICharacter? actor) => GetAtFor(index, actor, strictly: false);

    /// <summary>0 is the character's newest turn.</summary>
    public static Turn? GetPreviousFor(int count, ICharacter? character)
    {
        int turns = CountFor(character);
        return turns == 0 ? GetPrevious(count) : GetAtFor(turns - Math.Abs(count) - 1, character, strictly: true);
    }

    public static bool IsCurrent(ICharacter? character) => Round.IsCurrentReady && GetCurrent() is { IsFulfilled: false } turn && turn.Actor == character;

    public static bool IsCurrent(Turn? turn) => Round.IsCurrentReady && turn is { IsFulfilled: false } && turn == GetCurrent();

    public static bool IsPreviewAllowed() => !IsSwitching;

    /// <summary>It is the heroine's turn and she may act.</summary>
    public static bool IsPlayAllowed() => !IsSwitching && GetCurrent() is { IsFulfilled: false, Actor: PlayerCharacter } turn && turn.Actor == Player.Hero;

    /// <summary>The fight is over, mostly in the middle of a turn.</summary>
    public static void EndCycle()
    {
        GetCurrent()?.GetLog().StopTracking();
        Record.Current = null;
    }

    public static void StartNext()
    {
        if (!GameState.IsOngoing(EGameState.Battling))
            return;
        IsSwitching = true;
        if (Pending.Count == 0)
        {
            Round.StartNext();
        }
        else if (Pending[0] is var next && next == GetCurrent())
        {
            BaseAction.Post(new EndTurn(next));
            Pending.Remove(next);
        }
        else
        {
            BaseAction.Post(new StartTurn(next));
        }
    }

    /// <summary>Knows again which turns there were. None of them goes on.</summary>
    public static void Recall(TurnSave turnSave)
    {
        ClearHistory();
        GetHistory().AddRange(turnSave.TurnHistory);
        Record.Current = turnSave.Current;
    }

    public static IEnumerator<Wait> ContinueGame(GameSave? saveData)
    {
        if (saveData?.BattleSave?.TurnSave is not { } turnSave)
            yield break;
        ClearHistory();
        // the turn in which the battle was left begins once more, and is written down then
        GetHistory().AddRange(turnSave.TurnHistory.Where(turn => !Pending.Exists(next => next.Actor == turn.Actor && next.Index == turn.Index)));
        GameTick.RunCoroutine(ContinueNext());
        yield return default;
    }

    /// <summary>Nothing happens before the whole run is there again.</summary>
    public static IEnumerator<Wait> ContinueNext()
    {
        IsSwitching = true;
        while (GameSave.IsLoading())
            yield return default;
        if (Pending.Count == 0)
        {
            Round.StartNext();
        }
        else if (Pending[0] is var next && next == GetCurrent())
        {
            yield return Wait.For(next.ResolveEnd());
            Pending.Remove(next);
        }
        else
        {
            yield return Wait.For(next.ResolveStart());
        }
    }

    public static Turn? FromTurnData(TurnSaveData? turnData) => turnData switch
    {
        null => null,
        { IsHeroTurn: true } => new HeroTurn(turnData),
        _ => new AiTurn(turnData),
    };

    public override bool IsLocal<T>(T? section) where T : class => section is Turn turn && turn.Actor == Actor;

    public override IEnumerator<Wait> Start()
    {
        IsSwitching = false;
        yield return Wait.For(ResetView());
        AutoSave.OnSaveRound(this);
        GameEvents.RaiseEvent(new EarlyTurnStartEvent(this));
    }

    /// <summary>Takes a turn up again without the events of its start.</summary>
    public virtual IEnumerator<Wait> Continue()
    {
        SetAsCurrent();
        IsSwitching = false;
        yield return Wait.For(ResetView());
    }

    public override IEnumerator<Wait> ResolveEnd()
    {
        IsSwitching = true;
        Battle.DisableEndTurn();
        GameEvents.RaiseEvent(new TurnEndEvent(this));
        yield return Wait.For(base.ResolveEnd());
    }

    public override IEnumerator<Wait> End()
    {
        yield return default;
        Pending.Remove(this);
        Concluded.Add(this);
        StartNext();
    }

    /// <summary>The same actor has another turn right after this one.</summary>
    public override IEnumerator<Wait> Repeat()
    {
        if (Round.GetCurrent()?.Contains(this) != true || Clone() is not { } clone)
            yield break;
        clone.IsFulfilled = false;
        Concluded.Remove(this);
        Insert(1, clone);
        if (GetCurrent() is { } current)
        {
            yield return Wait.For(current.End());
            current.GetLog().StopTracking();
        }
        yield return default;
    }

    static bool Has(List<Turn> turns, ICharacter? character)
    {
        foreach (Turn turn in turns)
            if (turn?.Actor == character)
                return true;
        return false;
    }

    /// <param name="strictly">A character without a turn has none; else it is looked up among all turns.</param>
    static Turn? GetAtFor(int index, ICharacter? actor, bool strictly)
    {
        if (index < 0 || strictly && actor == null)
            return null;
        if (!strictly && CountFor(actor) == 0)
            return GetAt(index);
        foreach (Turn turn in GetHistory())
            if (turn.Actor == actor && index-- == 0)
                return turn;
        return null;
    }
}
