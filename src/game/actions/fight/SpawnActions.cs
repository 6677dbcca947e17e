/*
 * Adds characters to a fight, from an enemy that splits or from nothing. The amount goes to the
 * base as intensity, and neither action names a user. What to create is given by id or by model.
 */
namespace Teka.ActionSystem;

/// <summary>Turns an enemy into several smaller ones.</summary>
class Split : TargetiveAction<AiCharacter>, ICombatAction, ILookupAction
{
    public Split() : base(null, null, 0, 1) { }
    /// <summary>
    /// The id takes the same way as one set later, through SetTargetID.
    /// </summary>
    public Split(string id, int amount) : base(null, null, amount, 1) => SetTargetID(id);
    public Split(AiCharacterModel? characterModel, int amount) : base(null, null, amount, 1) { }

    public void SetTargetID(string id) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class Spawn : GameAction, ICombatAction, ILookupAction
{
    public Spawn() : base(null, 0, 1) { }
    public Spawn(string characterID, EZone zone, int amount, ECharacterAlliance alliance) : base(null, amount, 1) => SetTargetID(characterID);
    public Spawn(AiCharacterModel? characterModel, EZone zone, int amount, ECharacterAlliance alliance) : base(null, amount, 1) { }

    public void SetTargetID(string id) { }
    public override void PostFor(BaseAbility ability) { }
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
