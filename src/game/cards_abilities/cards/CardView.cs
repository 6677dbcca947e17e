/*
 * Offers the setters that fill a card's face: background, frame, rarity, type, cost, upgrade mark
 * and glow. Background, frame, rarity and cost frame come in pairs, one taking a game value and
 * one a ready sprite.
 */
namespace Teka.Cards;

class CardView : PlayableView
{
    public Canvas? CostCanvas => null;

    public void SetBackground(ECardType cardType) { }
    public void SetBackground(Sprite? background) { }
    public void SetFrame(ERarity rarity) { }
    public void SetFrame(Sprite? cardFrame) { }
    public void SetRarity(ERarity rarity) { }
    public void SetRarity(Sprite? rarityIcon) { }
    public void SetType(ECardType type) { }
    public void ShowCost(bool isShow) { }
    /// <summary>
    /// Takes text, so turning the cost into something readable is up to the caller.
    /// </summary>
    public void SetCost(string cost) { }
    public void SetCostFrame(EHero category) { }
    public void SetCostFrame(Sprite? costIcon) { }
    public void SetUpgrade(bool isUpgraded) { }
    public void ShowNewTag(bool show) { }
    /// <summary>The glow of a card that can be played now.</summary>
    public void SetPlayablity(bool isUsable, Sprite? frameSprite, bool isUsabilityChange) { }
    protected override void OnLateEnable() { }
}
