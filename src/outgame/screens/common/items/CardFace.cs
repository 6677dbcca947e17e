// Speaks to the run: a card at home is drawn by the run's own view, so that the two never look different.
using Protocol;
using Teka;
using Teka.Cards;
using Card = Outgame.UI.Data.Card;

namespace Outgame.UI.Widget;

/// <summary>A whole card, 720 x 986, drawn from its row at home. It is only looked at.</summary>
sealed class CardFace : Component
{
    public static readonly Vector2 Size = new(720, 986);

    public static CardFace Make(SceneObject parent) => Assets.Load<Template>("items", "card")!.Make<CardFace>(parent)!;

    public void Show(Card.Item card, bool isUpgraded = false)
    {
        CardView view = Get<CardView>()!;
        ECardType type = TypeOf(card);
        ERarity rarity = RarityOf(card.DataRarity);
        // The kind decides how the text is written.
        view.SetType(type);
        view.SetBackground(type);
        view.SetArtwork(card.GetIcon());
        view.SetName(ItemDetails.NameOf(card, isUpgraded));
        view.SetDescription(ItemDetails.DescriptionOf(card, isUpgraded));
        view.SetFrame(rarity);
        view.SetRarity(rarity);
        view.SetUpgrade(isUpgraded);
        view.SetCostFrame(card.EnergyType == Card.Energy.None ? EHero.Any : EHero.Neutral);
        view.SetCost(card.EnergyCost ?? "");
        view.ShowCost(!string.IsNullOrEmpty(card.EnergyCost));
    }

    static ECardType TypeOf(Card.Item card) => card.CardType switch
    {
        Card.ECardType.Offense => ECardType.Attack + (int)card.AttackType,
        Card.ECardType.Technical => ECardType.Skill,
        Card.ECardType.Assist => ECardType.Power,
        Card.ECardType.Hazard => ECardType.Curse,
        Card.ECardType.Material => ECardType.Material,
        _ => ECardType.Nuisance,
    };

    static ERarity RarityOf(DataRarity rarity) => rarity switch
    {
        DataRarity.R => ERarity.Rare,
        DataRarity.SR => ERarity.SuperRare,
        DataRarity.SSR => ERarity.SSR,
        _ => ERarity.Common,
    };
}
