/*
 * Turns single table rows, such as cards, decks, relics and statuses, into models. Readers of
 * things with a picture hand WithArt a path and a function, so that the picture is loaded before
 * the model is made and its path is noted on the result. Abilities reads a row's ability cells
 * under the name of a source. ReadDeck looks its cards up in CardDatabase, so the cards have to be
 * read before the decks.
 */
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

// What the heroine plays with.
static partial class XlsxData
{
    internal static CardModel ReadCard(CardData row)
    {
        EHero category = UtilEnum.QuickParse<EHero>(row.Category);
        // The part of Type before its first underscore becomes the source of the abilities: "A_B"
        // gives "A", a Type without an underscore stays whole, and a missing one gives an empty
        // string.
        string source = (row.Type ?? "").Split('_')[0];
        return WithArt(GameResources.GetCardArtworkPath(category, row.Artwork ?? ""), picture => new CardModel(row.Cardid!, row.Cardname ?? "", picture, row.Description ?? "", row.Price,
            UtilEnum.QuickParse<ERarity>(row.Rarity), UtilEnum.QuickParse<ECardType>(row.Type), category, BracketsGlossary.ExtractCardCost(row.Cost),
            Abilities(row, source), row.Upgrade ?? "", null, BaseMatch.New(row.Playrequirement), row.Unlocklevel)
        { Flavour = row.Flavour });
    }

    static DeckModel ReadDeck(DeckData row)
    {
        var cards = new List<CardModel>();
        // Cards and amounts are paired by position, so the amounts must reach as far as the cards.
        // Ids a and b with amounts 2 and 1 give a deck of three: a, a, b.
        for (int i = 0; i < row.GetCardList.Count; i++)
        {
            // An id that CardDatabase doesn't find is passed over. Repeat throws on a negative
            // count, hence the floor of 0, and it yields the same CardModel instance each time,
            // not copies.
            if (CardDatabase.Find(row.GetCardList[i]) is { } card)
                cards.AddRange(Enumerable.Repeat(card, Math.Max(0, row.GetAmountList[i])));
        }
        return new(cards);
    }

    static RelicModel ReadRelic(RelicData row) => WithArt(GameResources.TalismanIcons + row.Artwork, icon => new RelicModel(row.Relicid, row.Relicname, icon, row.Description, row.Price,
        UtilEnum.QuickParse<ERarity>(row.Rarity), "", "", Abilities(row, nameof(EDamageSource.Relic)), OptionalCondition(row.Unlockcondition))
    { Flavour = row.Flavour });

    static PotionModel ReadPotion(PotionData row) => WithArt(GameResources.PotionIcons + row.Artwork, icon => new PotionModel(row.Potionid, row.Potionname, icon, row.Description, row.Price,
        UtilEnum.QuickParse<ERarity>(row.Rarity), "", "", Abilities(row, nameof(EDamageSource.Potion)), BaseMatch.New(row.Playrequirement), OptionalCondition(row.Unlockcondition))
    { Flavour = row.Flavour });

    /// <summary>
    /// Shared by weapons, armors and accessories: the caller's function picks the model's type and
    /// takes the cells that only its own row has.
    /// </summary>
    static TModel Equip<TModel>(EquipmentRow row, Func<Sprite?, ERarity, List<AbilityModel>, TModel> make) where TModel : Pickups.EquipmentModel =>
        WithArt(GameResources.GetSenguIconPath(UtilEnum.QuickParse<EHero>(row.Category), row.Artwork ?? ""),
            icon =>
            {
                TModel piece = make(icon, UtilEnum.QuickParse<ERarity>(row.Rarity), Abilities(row, nameof(EDamageSource.Misc)));
                piece.Flavour = row.Flavour;
                return piece;
            });

    static EnchantModel ReadEnchant(EnchantData row) =>
        WithArt($"icon_enchants/{row.Artwork}", icon => new EnchantModel(row.Enchantid, row.Enchantname, icon, row.Description, Abilities(row, nameof(EDamageSource.Misc))));

    static StatusModel ReadStatus(StatusData row)
    {
        // A blank or unknown affinity doesn't stop the table from being read; the status then
        // counts as a buff.
        if (!UtilEnum.TryParse(row.Statustype, out EEffectAffinity affinity))
            affinity = EEffectAffinity.Buff;
        return WithArt(GameResources.StatusIcons + row.Artwork, icon => new StatusModel(row.Statusid!, row.Statusname ?? "", row.Description ?? "", EStatusType.Vulnerable, affinity, row.Intensity,
            icon, Abilities(row, nameof(EDamageSource.Status)), XlsxStatusReader.ReadStatusFade(row.Statuscountdown)));
    }

    static PowerModel ReadPower(PowerData row) =>
        WithArt(GameResources.PowerIcons + row.Artwork, icon => new PowerModel(row.Powerid!, row.Powername ?? "", row.Description ?? "", icon, Abilities(row, nameof(EDamageSource.Power))));

    /// <summary>A line without a heroine's name is everybody's; "None" takes it out of the game.</summary>
    static VoiceModel? ReadVoice(VoiceData row)
    {
        // The parse has to succeed as well: a cell that isn't a hero's name must not drop the
        // line, whatever is left in hero.
        if (UtilEnum.TryParse(row.Hero, out EHero hero) && hero == EHero.None)
            return null;
        BaseTrigger? trigger = XlsxTriggerReader.ReadTriggerData(row.Trigger);
        // The row's condition is joined to the one that the trigger already has, so it counts only
        // where a trigger was read.
        if (trigger != null)
            trigger.TriggerCondition = XlsxAbilityReader.Join(trigger.TriggerCondition, row.Condition);
        return new(row.Voiceid, row.Voicename, hero, VoiceActor.LoadClip(row.Voiceclip, hero), row.Volume, trigger, row.Priority, row.Voiceclip);
    }
}
