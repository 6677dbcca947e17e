namespace Teka.Characters;

/// <summary>Everybody who fights: always the members of the enemy zone and of the hero zone.</summary>
class Battlefield() : TargetableGroup<ICharacter, EntityGroupModel, CharacterGroupView>(new("Battlefield", "Battlefield", -1), null)
{
    public override List<ICharacter> GetEntities() => [.. Of(EZone.EnemyZone), .. Of(EZone.HeroZone)];

    public override SceneObject? GetCenter() => GameView.CanvasTransform;

    // Nobody joins or leaves here, and there is nothing to see.

    public override void Add(ICharacter character) { }

    protected override void OnAdd(ICharacter character) { }

    public override void Remove(ICharacter character) { }

    public override void EnterZone(Zone<ICharacter> zone) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    protected override void OnTrashView() { }

    static IEnumerable<ICharacter> Of(EZone zone) => ZoneManager.GetZone(zone)?.GetEntities().OfType<ICharacter>() ?? [];
}
