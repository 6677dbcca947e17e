/*
 * Finds the shared frames and icons of cards by card type or by heroine, in tables that name a
 * picture once and list the keys that use it. Preload and Unload handle all the tables together,
 * and Prepare has the pictures of given cards unpacked ahead of time. Each lookup calls Load
 * first, so it does not depend on Preload having run. A key that no table lists gives null, which
 * callers have to expect.
 */
namespace Teka.Cards;

/// <summary>Pictures that many cards share. They are loaded once a run.</summary>
static class CardAssets
{
    /// <summary>
    /// The four finer attack types glow like the plain one. ECardType.None is not listed, so such a
    /// card gets no glow.
    /// </summary>
    static readonly AssetTable<ECardType, Sprite> usability = new("card_frame_effect/")
    {
        { "Card_UsebleFrame_Offense", ECardType.Attack, ECardType.Attack_Slash, ECardType.Attack_Blunt, ECardType.Attack_Pierce, ECardType.Attack_Magic },
        { "Card_UsebleFrame_Technique", ECardType.Skill },
        { "Card_UsebleFrame_Assist", ECardType.Power },
        { "Card_UsebleFrame_Hazard", ECardType.Nuisance, ECardType.Curse, ECardType.Material, ECardType.Gacha },
    };

    static readonly AssetTable<EHero, Sprite> costIcons = new(GameResources.CardBodyArchiveName)
    {
        { "card_energy_01", EHero.Neutral, EHero.Avrel, EHero.Nimsa, EHero.Ostrel },
        { "card_energy_02", EHero.Any, EHero.None },
    };

    /// <summary>
    /// Only these two kinds have an icon; its two properties below look them up by the same keys.
    /// </summary>
    static readonly AssetTable<ECardType, Sprite> typeIcons = new(GameResources.CardBodyArchiveName)
    {
        { "card_rarity_hazard", ECardType.Curse },
        { "card_rarity_trouble", ECardType.Nuisance },
    };

    /// <summary>
    /// The argument is the start of the picture's name: "frame-" leads to "frame-offence" and
    /// "name#" to "name#offence".
    /// </summary>
    static readonly AssetTable<ECardType, Sprite> kindFrames = ByKind("frame-"), nameFrames = ByKind("name#");

    public static Sprite? CurseIcon => typeIcons.Load().GetValueOrDefault(ECardType.Curse);
    public static Sprite? NuisanceIcon => typeIcons.Load().GetValueOrDefault(ECardType.Nuisance);

    /// <summary>
    /// A new table has to be added here and in Unload, or it loads only at its first lookup and is
    /// never cleared.
    /// </summary>
    public static void Preload()
    {
        usability.Load();
        costIcons.Load();
        typeIcons.Load();
        kindFrames.Load();
        nameFrames.Load();
    }

    /// <summary>Other threads unpack what these cards show, before they are dealt.</summary>
    public static void Prepare(IEnumerable<Card> cards)
    {
        // Cards without a model have nothing to show and are dropped.
        foreach (CardModel card in cards.Select(card => card.Model).OfType<CardModel>())
        {
            // Any of these may be null, where a card has no artwork or a table no entry; the loop
            // below skips them.
            Sprite?[] pictures =
            [
                card.Artwork, GameResources.Backgrounds.GetValueOrDefault(card.Type), GameResources.Frames.GetValueOrDefault(card.Rarity), GetKindFrame(card.Type), GetNameFrame(card.Type),
                GetCostIcon(card.Category),
            ];
            Array.ForEach(pictures, picture => picture?.Prepare());
        }
    }

    public static void Unload()
    {
        usability.Clear();
        costIcons.Clear();
        typeIcons.Clear();
        kindFrames.Clear();
        nameFrames.Clear();
    }

    public static Sprite? GetCostIcon(EHero category) => costIcons.Load().GetValueOrDefault(category);

    /// <summary>The paper that says at a glance whether a card strikes, helps or hinders.</summary>
    public static Sprite? GetKindFrame(ECardType type) => kindFrames.Load().GetValueOrDefault(type);

    /// <summary>The strip under its name.</summary>
    public static Sprite? GetNameFrame(ECardType type) => nameFrames.Load().GetValueOrDefault(type);

    /// <summary>The glow of a card that can be played.</summary>
    public static Sprite? GetUsabilityFrame(Card? card) => card == null ? null : usability.Load().GetValueOrDefault(card.GetCardType());

    /// <summary>
    /// Material and Gacha share the paper of Power here, while the glow table puts them with
    /// Nuisance and Curse, so the two groupings cannot be merged.
    /// </summary>
    static AssetTable<ECardType, Sprite> ByKind(string picture) => new("cards/")
    {
        { picture + "offence", ECardType.Attack, ECardType.Attack_Slash, ECardType.Attack_Blunt, ECardType.Attack_Pierce, ECardType.Attack_Magic },
        { picture + "technique", ECardType.Skill },
        { picture + "assist", ECardType.Power, ECardType.Material, ECardType.Gacha },
        { picture + "trouble", ECardType.Nuisance },
        { picture + "hazard", ECardType.Curse },
    };
}
