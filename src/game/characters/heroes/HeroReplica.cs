namespace Teka.Characters;

/// <summary>A double that fights beside the heroine and repeats part of her attacks.</summary>
class HeroReplica(PlayerCharacter hero, int attackPercent) : AiCharacter(ConvertModel(hero), ECharacterAlliance.Player)
{
    public int AttackPercent { get; } = attackPercent;

    public static AiCharacterModel ConvertModel(PlayerCharacter hero)
        => new($"{hero.GetID()}_Replica", $"{hero.GetName()}_Replica", hero.GetHP()?.CurrentValue ?? 0, "", 0, [], ECharacterCategory.Normal, ECharacterSize.Medium, ECharacterRace.None);

    public override void ShowView(SceneObject? parent = null) { }

    protected override void OnHideView() { }
}
