/*
 * Starts, ends and continues the sections of a run. A start either holds a finished section or
 * holds a model from which the section is made later. StartBattle is the first form, bound to
 * Battle.
 */
namespace Teka.ActionSystem;

/// <summary>
/// Common type of both generic forms, so code can refer to any start without naming its section; it
/// also makes them late actions.
/// </summary>
abstract class StartEncounter : BaseEncounterAction, ILateAction;

class StartEncounter<T>(T? encounter) : StartEncounter where T : GameSection, new()
{
    /// <summary>
    /// Makes the section at once, when the action is constructed.
    /// </summary>
    public StartEncounter() : this(new T()) { }

    protected T? Encounter { get; } = encounter;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class StartBattle : StartEncounter<Battle>
{
    public StartBattle() { }
    public StartBattle(ECharacterCategory battleType) : base(new Battle(battleType, null)) { }
    public StartBattle(Battle? battle) : base(battle) { }
}

/// <summary>Makes a new encounter from its model at each resolution.</summary>
class StartEncounter<T, U>(U? model) : StartEncounter where T : GameSection where U : EncounterModel
{
    protected U? EncounterData { get; } = model;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

/// <summary>Ends the given encounter, or the current one of its kind.</summary>
class EndEncounter<T>(T? encounter = null) : GameAction(null, 0, 1), ICrossCombatAction, ILateAction where T : GameSection
{
    protected T? Encounter { get; } = encounter;

    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class ContinueStory(string happeningID) : BaseEncounterAction, ILookupAction
{
    protected string HappeningID { get; private set; } = happeningID;

    /// <summary>
    /// Overwrites the id from the constructor, so the last call counts.
    /// </summary>
    public void SetTargetID(string id) => HappeningID = id;
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
