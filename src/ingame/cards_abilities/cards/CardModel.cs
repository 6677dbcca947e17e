namespace Teka.Cards;

class CardModel : PickupModel
{
    public const string NoDowngrade = "NO_DOWNGRADE";

    const string InnateWord = "先制";

    string? downgrade;
    int? costValue;

    public CardModel(string id, string name, Sprite? sprite, string description, int price, ERarity rarity, ECardType type, EHero category, string cost,
        List<AbilityModel>? abilities, string upgrade, string? downgrade, BaseMatch? playRequirements, int unlockLevel)
        : base(id, name, sprite, description, price, rarity, abilities, null)
    {
        Type = type;
        Category = category;
        Cost = cost ?? "";
        Upgrade = upgrade ?? "";
        this.downgrade = downgrade;
        PlayRequirements = playRequirements;
        UnlockLevel = unlockLevel;
        Innate = Abilities.Exists(ability => ability.Description?.Contains(InnateWord) == true);
    }

    public CardModel(CardModel model) : this(model.ID, model.Name, model.Artwork, model.Description, model.Price, model.Rarity, model.Type, model.Category, model.Cost,
        model.Abilities, model.Upgrade, model.downgrade, model.PlayRequirements, model.UnlockLevel) => Flavour = model.Flavour;

    public ECardType Type { get; }
    public EHero Category { get; }
    /// <summary>A number, X for all the energy there is, or NA for a card that cannot be played.</summary>
    public string Cost { get; }
    /// <summary>The number in the cost; -1 where there is none.</summary>
    public int CostValue => costValue ??= int.TryParse(RegexUtils.Numbers(Cost), out int number) ? number : -1;
    public bool IsNoCost => Cost.Contains("NA");
    public bool CostsAllEnergy => Cost.Contains('X');
    /// <summary>The id of the card that it becomes.</summary>
    public string Upgrade { get; }
    /// <summary>The id of the card that it was.</summary>
    public string Downgrade => FindDowngrade();
    public BaseMatch? PlayRequirements { get; }
    public int UnlockLevel { get; }
    /// <summary>Is in the hand when the battle begins.</summary>
    public bool Innate { get; }
    public bool IsUpgraded => Downgrade is not ("" or NoDowngrade);
    public bool IsUpgradable => Upgrade != "";
    public EUpgradeType UpgradeType => IsUpgraded ? EUpgradeType.Upgraded : EUpgradeType.NotUpgraded;

    public CardModel Clone() => (CardModel)MemberwiseClone();

    /// <summary>Looks the card up that becomes this one: the first in the table.</summary>
    public string FindDowngrade() => downgrade ??= DatabaseManager.GetAll<CardModel>().Find(card => card.Upgrade == ID)?.ID ?? NoDowngrade;
}
