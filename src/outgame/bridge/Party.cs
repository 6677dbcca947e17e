/*
 * Keeps the choices for a run as plain ids and translates them into the model that the dungeon
 * starts from. Rows are looked up afresh at each use through Row, which throws when an id is
 * unknown. GenerateInGameModel puts together deck, locked cards, equipment and missions, while
 * GenerateListOfSeenItems tells the run what the player already knows. Exams differ: all cards
 * count as seen, and equipment brings no slot effects.
 */
using Teka;
using EHero = Teka.Cards.EHero;

namespace Outgame.UI.Core;

/// <summary>Who goes where with what, by the home's ids, and the same in the run's words. It holds no rows: every login makes the tables anew.</summary>
/// <param name="DeckType">Whether the cards come on top of her own, or in their place.</param>
sealed record Party(string PlayerName, int DungeonID, int HeroID, int BP, string DeckType, List<int> Cards, List<bool> Upgrades, List<int> Pieces, List<int> Potions,
    List<int> Talismans, List<bool>? CardsInStones, List<bool>? PotionsInStones)
{
    public Dungeon.Item Dungeon => Row<Dungeon, Dungeon.Item>(DungeonID);

    /// <summary>
    /// A dungeon whose block has no row gets the category of value 0 instead of an exception.
    /// </summary>
    public DungeonBlock.Item.Type Kind => NetworkDataStorage.Table<DungeonBlock>().GetItem(Dungeon.GetParentID())?.Category ?? 0;

    public Character.Item Hero => Row<Character, Character.Item>(HeroID);

    public IEnumerable<Equipment.Item> Worn => Pieces.Select(Row<Equipment, Equipment.Item>);

    public IEnumerable<Card.Item> BroughtCards => Cards.Select(Row<Card, Card.Item>);

    bool IsExam => Kind == DungeonBlock.Item.Type.Exam;

    public InGameModel GenerateInGameModel()
    {
        var hero = (EHero)Hero.InGameID;
        // If several pieces share a position, the last one counts. An empty position gets a piece
        // of nulls, so the model always has a weapon and an armour entry.
        Sengu Piece(Equipment.ItemType position) => Worn.Where(piece => piece.PositionID == position).Select(Wear).DefaultIfEmpty(new(null, null)).Last();
        // The deck is her base cards unless they are overwritten, then the brought cards, then
        // those attached to worn equipment. Upgrades are matched by place, and a place beyond the
        // list is not upgraded: cards 4, 9 with upgrades [true] upgrade only 4. The test on
        // SpecialType relies on the order of the enum's values. Locked cards are given by both
        // their ids, as either form could turn up.
        return new(new()
        {
            PlayerName = PlayerName,
            DungeonID = Dungeon.CampaignID,
            Hero = hero,
            Deck =
            [
                .. DeckType == IntelligenceDeckOptions.DeckTypes.Overwrite ? [] : InGame.GetBaseCards(hero, Dungeon.CampaignID),
                .. BroughtCards.Select((card, place) => InRun(card, Upgrades.ElementAtOrDefault(place))),
                .. Worn.Where(piece => piece.AttachedCardId > 0)
                    .Select(piece => InRun(Attached(piece), piece.SpecialType >= Equipment.SpecialEquipType.CanBringUpgradedCard)),
            ],
            LockedCards = [.. LockedCards().SelectMany(card => (string[])[card.InGameID, card.InGamePlusID]).Where(id => !string.IsNullOrEmpty(id))],
            EquipmentModel = new(Piece(Equipment.ItemType.Weapon), Piece(Equipment.ItemType.Armor),
                [.. Worn.Where(piece => piece.PositionID == Equipment.ItemType.Accessory).Select(Wear)],
                [.. Potions.Select(id => Row<Potion, Potion.Item>(id).InGameID)], [.. Talismans.Select(id => Row<Talisman, Talisman.Item>(id).InGameID)]),
            MissionGoals = GetDungeonMissionDescriptions(Dungeon),
        });
    }

    public List<string> GenerateListOfSeenItems()
    {
        List<Card.Item> cards = [.. NetworkDataStorage.Table<Card>().Rows.Where(card => IsExam || card.PickedUp)];
        IEnumerable<string> potions = NetworkDataStorage.Table<Potion>().Rows.Where(potion => potion.PickedUp).Select(potion => potion.InGameID);
        // The upgraded ids of seen cards are listed as well, so that both forms count as seen.
        return [.. cards.Select(card => card.InGameID), .. potions, .. cards.Select(card => card.InGamePlusID)];
    }

    /// <summary>
    /// Slots are numbered before empty ones are dropped, because IsMissionCleared goes by the
    /// original place: with [null, 12] mission 12 is still asked for as slot 1.
    /// </summary>
    public static List<MissionData> GetDungeonMissionDescriptions(Dungeon.Item dungeon) =>
    [
        .. from slot in dungeon.MissionIDs.Index()
           let mission = NetworkDataStorage.Table<DungeonMission>().GetItem(slot.Item ?? 0)
           where mission != null
           select new MissionData(mission.Description, dungeon.IsMissionCleared(slot.Index)),
    ];

    /// <summary>What she cannot find: cards that are not hers or not yet, and those that hang on equipment which stayed at home.</summary>
    IEnumerable<Card.Item> LockedCards() =>
    [
        .. NetworkDataStorage.Table<Card>().Rows.Where(card => !card.IsAbleToPickUp(Hero)),
        .. NetworkDataStorage.Table<Equipment>().Rows
            .Where(piece => piece is { AttachedCardId: > 0, SpecialType: not Equipment.SpecialEquipType.CanDropAndBringUpgradedCard }
                && !Pieces.Contains(piece.ID)).Select(Attached),
    ];

    /// <summary>
    /// Gives one entry for each slot, with an empty text where there is no effect, so that the
    /// effects keep their places.
    /// </summary>
    Sengu Wear(Equipment.Item piece) => new(piece.InGameID,
        [.. piece.Slots.Select(slot => IsExam || slot.EffectID < 1 ? "" : NetworkDataStorage.Table<StrengthenEffect>().GetItem(slot.EffectID)?.EffectName ?? "")]);

    /// <summary>
    /// Callers must first check that AttachedCardId is above 0, since a card without a row throws.
    /// </summary>
    static Card.Item Attached(Equipment.Item piece) => Row<Card, Card.Item>(piece.AttachedCardId);

    /// <summary>
    /// A card without an upgraded form keeps its plain id even when an upgrade is asked for.
    /// </summary>
    static string InRun(Card.Item card, bool isUpgraded) => isUpgraded && !string.IsNullOrEmpty(card.InGamePlusID) ? card.InGamePlusID : card.InGameID;

    static TRow Row<TTable, TRow>(int id) where TTable : Data<TRow> where TRow : class, new()
        => NetworkDataStorage.Table<TTable>().GetItem(id) ?? throw new InvalidOperationException($"there is no {typeof(TTable).Name} {id}");
}
