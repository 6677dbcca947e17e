/*
 * Gives card types the names that the player reads, and sorts them into groups such as attacks.
 * The overloads for a card or a model hand its type to the one for types, and null belongs to no
 * group. The range tests rest on the order of the numbers in ECardType, so a type inserted between
 * Attack and Power changes their answers.
 */
namespace Teka.Cards;

static class CardUtils
{
    const string Attack = "オフェンス";

    static readonly Dictionary<ECardType, (string Katakana, string English)> typeNames = new()
    {
        [ECardType.Attack] = (Attack, "Offense"),
        [ECardType.Attack_Slash] = (Attack + "斬", "Offense"),
        [ECardType.Attack_Blunt] = (Attack + "打", "Offense"),
        [ECardType.Attack_Pierce] = (Attack + "突", "Offense"),
        [ECardType.Attack_Magic] = (Attack + "魔", "Offense"),
        [ECardType.Skill] = ("テクニック", "Technique"),
        [ECardType.Power] = ("アシスト", "Assist"),
        [ECardType.Nuisance] = ("トラブル", "Trouble"),
        [ECardType.Curse] = ("ハザード", "Hazard"),
        [ECardType.Material] = ("素材", "Material"),
        [ECardType.Gacha] = ("ポイント", "Point"),
    };

    /// <summary>
    /// Attack_Slash gives "オフェンス斬" or "Offense"; a type without an entry, such as None, gives
    /// "???".
    /// </summary>
    public static string GetTypeName(ECardType cardType, bool isKatakana = true)
        => !typeNames.TryGetValue(cardType, out var name) ? "???" : isKatakana ? name.Katakana : name.English;

    public static bool IsAttackCard(ECardType cardType) => cardType is >= ECardType.Attack and <= ECardType.Attack_Magic;
    public static bool IsAttackCard(Card? card) => card != null && IsAttackCard(card.GetCardType());
    public static bool IsAttackCard(CardModel? cardModel) => cardModel != null && IsAttackCard(cardModel.Type);
    public static bool IsSkillCard(ECardType cardType) => cardType == ECardType.Skill;
    public static bool IsSkillCard(Card? card) => card != null && IsSkillCard(card.GetCardType());
    /// <summary>Can be loot or stand in a shop.</summary>
    public static bool IsLootableType(ECardType cardType) => cardType is >= ECardType.Attack and <= ECardType.Power;
    /// <summary>
    /// Compares exactly: asked for Attack, it says no to a played Attack_Slash, which
    /// IsPlayedAttack accepts. Without an event the left side is null and equals no type.
    /// </summary>
    public static bool IsPlayed(PlayEvent<Card>? playEvent, ECardType cardType) => playEvent?.Playable.GetCardType() == cardType;
    public static bool IsPlayedAttack(PlayEvent<Card>? playEvent) => IsAttackCard(playEvent?.Playable);
}
