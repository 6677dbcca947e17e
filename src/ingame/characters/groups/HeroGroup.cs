/*
 * Puts the heroine into the same member list as her companions but shows her in a slot apart from
 * theirs. The constructor and EnterZone both make sure she is a member, and EnterZone then sets
 * her slot and zone.
 */
namespace Teka.Characters;

class HeroGroupModel() : CharacterGroupModel("HeroGroup", "HeroGroup", null);

/// <summary>The heroine and whoever fights at her side. She has a place of her own.</summary>
class HeroGroup : CharacterGroup<HeroGroupModel, HeroGroupView>
{
    /// <summary>
    /// Read once, before the base constructor runs; a later change of Player.Hero does not reach
    /// this group.
    /// </summary>
    readonly PlayerCharacter? hero = Player.Hero;

    public HeroGroup(HeroGroupView? view) : base(new HeroGroupModel(), view) => AddHero();

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        hero?.ShowView(AttachedView?.HeroSlot?.Object);
    }

    public override void EnterZone(Zone<ICharacter> zone)
    {
        base.EnterZone(zone);
        if (hero == null)
            return;
        AddHero();
        hero.RefreshSorting();
        AttachedView?.SetHero(hero);
        hero.SetCurrentZone(zone.ZoneType);
    }

    void AddHero()
    {
        // She goes straight into the list, past Add and OnAdd, and so takes none of the
        // companions' slots. The Contains check keeps the second call from listing her twice.
        if (hero != null && !Contains(hero))
            GetEntities().Add(hero);
    }
}

class HeroGroupView : CharacterGroupView
{
    [Authored(Name = "heroSlot")] public EntitySlot? HeroSlot { get; set; }

    public void SetHero(PlayerCharacter? hero)
    {
        if (HeroSlot.Exists())
            HeroSlot.Set(hero);
    }
}
