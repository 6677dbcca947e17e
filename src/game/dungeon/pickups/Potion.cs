/*
 * Defines potions as pickups that can be played. PotionModel adds the effects and the play
 * requirements to what PickupModel keeps. Potion overrides the steps of its base for obtaining,
 * playing, disposal and display, and adds consumption as a step of its own.
 */
namespace Teka.Pickups;

/// <summary>
/// The last two parameters have the same type, so swapping them compiles: playRequirements is kept
/// here, while unlockCondition goes to the base. The visual and sound effects are stored here too,
/// whereas EquipmentModel passes them up.
/// </summary>
class PotionModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities, BaseMatch? playRequirements, BaseMatch? unlockCondition) : PickupModel(id, name, sprite, description, price, rarity, abilities, unlockCondition)
{
    public string? VisualEffect { get; } = visualEffect;
    public string? SoundEffect { get; } = soundEffect;
    public BaseMatch? PlayRequirements { get; } = playRequirements;
}

/// <summary>Is used once, in a battle, from the belt.</summary>
class Potion : Playable<PotionModel, PotionView>
{
    public const int MaxCapacity = 5;

    public Potion(PotionModel? model) : base(model) { }

    public Potion(PotionModel? model, PotionView? view) : base(model, view) { }

    public override string GetPickupType() => "ポーション";
    public override SceneObject? GetPickupGoal() => null;
    /// <summary>
    /// Null means either that there is no model or that the model has no requirements. The caller
    /// cannot tell which.
    /// </summary>
    public BaseMatch? GetPlayRequirements() => Model?.PlayRequirements;
    public override bool CanObtain() => false;
    protected override bool EndObtain() => false;

    public override bool IsPlayable() => false;
    /// <summary>Needs no choice of a target.</summary>
    public bool IsAutoUsable() => false;
    public bool IsPlayableState() => false;
    public override void EndPreview() { }
    protected override void RaisePlayEvent() { }
    public override void EnqueuePlay() { }
    protected override IEnumerator<Wait> EndPlay() { yield break; }

    /// <summary>
    /// As an iterator it runs nothing at the call; the returned enumerator has to be stepped.
    /// Consume is an ordinary method and runs at once.
    /// </summary>
    public IEnumerator<Wait> DoConsume() { yield break; }
    public virtual void Consume() { }
    protected override void Dispose() { }
    public override void Replace(string id) { }
    public override void Replace(ERarity rarity, IntRange upgradeRange) { }
    public override IEnumerator<Wait> Replicate(int replications) { yield break; }

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnTrashView() { }
    public override void PreviewSelected() { }
    public override void UnpreviewSelect() { }
    public override void OnTap(TapEvent tap) { }
}
