/*
 * Answers questions about card types and hands out shared card pictures. The overloads for cards,
 * models and play events reduce to a test on ECardType and answer false for null.
 */
namespace Teka.Cards;

static class CardUtils
{
    public static string GetTypeName(ECardType cardType, bool isKatakana = true) => "???";
    /// <summary>
    /// A range over the enum's numeric order: whatever lies between Attack and Attack_Magic counts,
    /// so moving or inserting members there changes the answer.
    /// </summary>
    public static bool IsAttackCard(ECardType cardType) => cardType is >= ECardType.Attack and <= ECardType.Attack_Magic;
    public static bool IsAttackCard(Card? card) => card != null && IsAttackCard(card.GetCardType());
    public static bool IsAttackCard(CardModel? cardModel) => cardModel != null && IsAttackCard(cardModel.Type);
    public static bool IsSkillCard(ECardType cardType) => cardType == ECardType.Skill;
    public static bool IsSkillCard(Card? card) => card != null && IsSkillCard(card.GetCardType());
    /// <summary>Can be loot or stand in a shop.</summary>
    public static bool IsLootableType(ECardType cardType) => cardType is >= ECardType.Attack and <= ECardType.Power;
    /// <summary>
    /// Compares the exact type, so asking for Attack misses an Attack_Magic card, which
    /// IsPlayedAttack accepts. A null event compares as null and matches no type.
    /// </summary>
    public static bool IsPlayed(PlayEvent<Card>? playEvent, ECardType cardType) => playEvent?.Playable.GetCardType() == cardType;
    public static bool IsPlayedAttack(PlayEvent<Card>? playEvent) => IsAttackCard(playEvent?.Playable);
}

/// <summary>Pictures that many cards share.</summary>
static class CardAssets
{
    public static Sprite? CurseIcon => null;
    public static Sprite? NuisanceIcon => null;

    public static void Preload() { }
    public static void Unload() { }
    public static Sprite? GetCostIcon(EHero category) => null;
    public static Sprite? GetUsabilityFrame(Card? card) => null;
}
