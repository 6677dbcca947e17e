/*
 * Builds a computer-led ally from the heroine's present state and lets it echo her attacks. It
 * listens for AttackEvent only while its view is shown.
 */
namespace Teka.Characters;

/// <summary>A double that fights beside the heroine and repeats part of her attacks.</summary>
class HeroReplica(PlayerCharacter hero, int attackPercent) : AiCharacter(ConvertModel(hero), ECharacterAlliance.Player)
{
    public int AttackPercent { get; } = attackPercent;

    /// <summary>
    /// Its life is what she has left, not her maximum: at 40 of 80 the double starts with 40.
    /// </summary>
    public static AiCharacterModel ConvertModel(PlayerCharacter hero)
        => new($"{hero.GetID()}_Replica", $"{hero.GetName()}_Replica", hero.GetHP()?.CurrentValue ?? 0, "", 0, [], ECharacterCategory.Normal, ECharacterSize.Medium, ECharacterRace.None);

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttackPercent > 0)
            Listen<AttackEvent>(OnHeroAttack);
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        StopListening<AttackEvent>(OnHeroAttack);
    }

    void OnHeroAttack(AttackEvent attack)
    {
        if (attack.Dispatcher != Player.Hero)
            return;
        // Halves round to the even number: at 50 percent, 7 damage gives 3.5 and so 4, while 5
        // gives 2.5 and so 2.
        int amount = (int)MathF.Round(attack.Damage.Amount * AttackPercent * 0.01f);
        BaseAction.Post(new DealDamage(this, new Target([.. attack.Subjects]), new Damage(EDamageSource.Attack, amount, EDamagePattern.None)));
    }
}
