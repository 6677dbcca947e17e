/*
 * Brings new characters into a running fight. Split takes one enemy off the field and puts others
 * in his zone, while Spawn adds to a zone without taking anybody away. Both look up their model
 * when they resolve, do nothing without a model or a zone, and stop early when the zone is full.
 * Each newcomer goes through Spawn.Enter.
 */
namespace Teka.ActionSystem;

/// <summary>Turns an enemy into several smaller ones, each with the life that he had left.</summary>
class Split(string id, int amount) : TargetiveAction<AiCharacter>(null, null, amount, 1), ICombatAction, ILookupAction
{
    /// <summary>
    /// A field of its own, so that SetTargetID can still change the kind before the action
    /// resolves.
    /// </summary>
    string id = id;

    public void SetTargetID(string id) => this.id = id;

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(SplitCharacter);

    IEnumerator<Wait> SplitCharacter(AiCharacter character)
    {
        // Counts loss that is still running, and is read before he is removed. Below 1 he is dying
        // and does not split.
        int life = character.GetHpLossTarget();
        if (life < 1 || DatabaseManager.Find<AiCharacterModel>(id) is not { } model || ZoneManager.GetZone<CharacterZone>(character.GetCurrentZone()) is not { } zone)
            yield break;
        yield return Wait.For(character.WaitForAnimation("Split"));
        // He leaves and frees his slot before the loop below asks for space.
        Battle.RemoveCharacter(character, avoidCombatEnd: true);
        Battle.FreeEnemySlot(character);
        yield return GameTick.wait150ms;
        // The life is not shared out: with 12 left and an amount of 3, three enter with 12 each,
        // or two if the zone is full by then.
        for (int i = 0; i < Intensity && zone.HasSpace(); i++)
        {
            Spawn.Enter(zone, model, life, character.Alliance);
            yield return GameTick.wait150ms;
        }
        character.DeathCleanup();
    }
}

/// <summary>Calls minions.</summary>
class Spawn(AiCharacterModel? characterModel, EZone zone, int amount, ECharacterAlliance alliance) : GameAction(null, amount, 1), ICombatAction, ILookupAction
{
    AiCharacterModel? characterModel = characterModel;
    string id = "";

    public Spawn(string characterID, EZone zone, int amount, ECharacterAlliance alliance) : this((AiCharacterModel?)null, zone, amount, alliance) => id = characterID;

    /// <summary>
    /// The model has to go, because DoResolve looks up the ID only while there is none.
    /// </summary>
    public void SetTargetID(string id) => (this.id, characterModel) = (id, null);

    /// <summary>A minion of that kind joins the fight.</summary>
    public static void Enter(CharacterZone zone, AiCharacterModel model, int life, ECharacterAlliance alliance)
    {
        // A model of its own, since life and category differ from the one in the database.
        var minion = new AiCharacter(new AiCharacterModel(model, life, ECharacterCategory.Minion, model.CharacterSize, model.ArtObjectPath), alliance);
        minion.RefreshIntent();
        zone.Add(minion);
        minion.EnterBattle(Battle.GetCurrent(), true);
    }

    protected override IEnumerator<Wait> DoResolve()
    {
        characterModel ??= DatabaseManager.Find<AiCharacterModel>(id);
        if (characterModel == null || ZoneManager.GetZone<CharacterZone>(zone) is not { } place)
            yield break;
        for (int i = 0; i < Intensity && place.HasSpace(); i++)
        {
            Enter(place, characterModel, characterModel.HpRange.RandInclusive, alliance);
            yield return GameTick.wait150ms;
        }
    }
}
