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

    public static bool IsPending(ICharacter? character) => false;

    public static bool IsConcluded(ICharacter? character) => false;

    public static void RemoveFromPending(ICharacter? character) { }

    public static Turn? FirstFor(ICharacter? character) => null;

    public static int CountFor(ICharacter? character) => 0;

    public static Turn? GetAtFor(int index, ICharacter? actor) => null;

    public static Turn? GetPreviousFor(int count, ICharacter? character) => null;

    public static bool IsCurrent(ICharacter? character) => false;

    public static bool IsCurrent(Turn? turn) => false;

    public static bool IsPreviewAllowed() => !IsSwitching;

    /// <summary>It is the heroine's turn and she may act.</summary>
    public static bool IsPlayAllowed() => false;

    public static void EndCycle() { }

    public static void StartNext() { }

    public static IEnumerator<Wait> ContinueGame(GameSave? saveData) { yield break; }

    public static void ContinueNext() { }

    public static Turn? FromTurnData(TurnSaveData? turnData) => null;

    public override bool IsLocal<T>(T? section) where T : class => section is Turn turn && turn.Actor == Actor;

    public override IEnumerator<Wait> Start() { yield break; }

    public virtual IEnumerator<Wait> Continue() { yield break; }

    public override IEnumerator<Wait> ResolveEnd() { yield break; }

    public override IEnumerator<Wait> End() { yield break; }

    public override IEnumerator<Wait> Repeat() { yield break; }
}

class HeroTurn : Turn
{
    public HeroTurn() : base(Player.Hero, CountFor(Player.Hero)) { }

    public HeroTurn(TurnSaveData turnData) : base(Player.Hero, turnData.TurnIndex, new LogBook(turnData.TurnLog)) { }

    public override IEnumerator<Wait> Start() { yield break; }

    public override IEnumerator<Wait> ResetView() { yield break; }

    public override IEnumerator<Wait> End() { yield break; }
}

class AiTurn : Turn
{
    public AiTurn(ICharacter actor) : base(actor, CountFor(actor) + 1) { }

    public AiTurn(TurnSaveData turnData) : base(Battle.FindEnemy(turnData.ActorIndex), turnData.TurnIndex, new LogBook(turnData.TurnLog)) { }

    public AiCharacter? AiActor => Actor as AiCharacter;

    public override IEnumerator<Wait> Start() { yield break; }

    public override IEnumerator<Wait> ResetView() { yield break; }

    public override IEnumerator<Wait> Continue() { yield break; }

    /// <summary>Lets the enemy do what it intends.</summary>
    public virtual IEnumerator<Wait> Ressolve() { yield break; }
}
