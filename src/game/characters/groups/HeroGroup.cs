/*
 * Holds the player's side as a character group that makes its own model, whose member list starts
 * empty, and takes its view from the caller, possibly null.
 */
namespace Teka.Characters;

class HeroGroupModel() : CharacterGroupModel("HeroGroup", "HeroGroup", null);

/// <summary>The heroine and whoever fights at her side.</summary>
class HeroGroup(HeroGroupView? view) : CharacterGroup<HeroGroupModel, HeroGroupView>(new HeroGroupModel(), view)
{
    public override void ShowView(SceneObject? parent = null) { }

    public override void EnterZone(Zone<ICharacter> zone) { }
}

class HeroGroupView : CharacterGroupView
{
    public EntitySlot? HeroSlot => null;

    public void SetHero(PlayerCharacter? hero) { }
}
