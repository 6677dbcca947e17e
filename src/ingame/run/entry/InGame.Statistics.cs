namespace Teka;

static partial class InGame
{
    static int mostPlayedCards;

    /// <summary>Cards and potions that the player knows already.</summary>
    public static List<string> SeenItems { get; } = [];
    public static int FinishedCells => Dungeon.CountAllCells(true);
    public static List<string> PickedMaterials => IdsOf(Dungeon.GetPickupLog<Card>().Where(card => card.GetCardType() == ECardType.Material));
    /// <summary>Upgraded cards count as what they were.</summary>
    public static List<string> PickedCards => [.. Dungeon.GetPickupLog<Card>().Select(card => card.GetDowngrade()?.ID ?? card.GetID())];
    public static List<string> PickedPotions => IdsOf(Dungeon.GetPickupLog<Potion>());
    public static List<string> PickedTalismans => IdsOf(Dungeon.GetPickupLog<Relic>());
    public static int KilledBossEnemies => Dungeon.GetKillCount(ECharacterCategory.Boss);
    public static int KilledEliteEnemies => Dungeon.GetKillCount(ECharacterCategory.Elite);
    public static int KilledNormalEnemies => Dungeon.GetKillCount(ECharacterCategory.Normal);

    /// <summary>The most cards that were played in one round of this run.</summary>
    public static int MaximumNumberOfPlayedCardsPerTurn
    {
        get
        {
            NotePlayedCards();
            return mostPlayedCards;
        }
        set => mostPlayedCards = value;
    }

    public static int AssistsPlayed => Dungeon.GetCardLog(ECardHistory.Played).Count(card => card.GetCardType() == ECardType.Power);
    public static int TechicalPlayed => Dungeon.GetCardLog(ECardHistory.Played).Count(card => card.GetCardType() == ECardType.Skill);

    public static List<MissionData> GetMissionGoals() => GameModel?.MissionGoals ?? [];

    /// <summary>Looks through the rounds of the battle before they are forgotten.</summary>
    public static void NotePlayedCards()
    {
        foreach (Round round in Round.GetHistory())
            mostPlayedCards = Math.Max(mostPlayedCards, round.GetLog().CountCards(ECardHistory.Played));
    }

    public static void SetSeenItems(List<string>? items)
    {
        ClearSeenItems();
        AddSeenItems(items);
    }

    public static void ClearSeenItems() => SeenItems.Clear();

    public static void AddSeenItems(List<string>? items) => items?.ForEach(AddSeenItem);

    public static void AddSeenItem(string? id)
    {
        if (!string.IsNullOrEmpty(id))
            SeenItems.Add(id);
    }

    /// <summary>Whether the player meets this card or potion for the first time. Other things are never new.</summary>
    public static bool IsNewItem(IPickable? item)
        => item is Potion or Card && (item as Card)?.GetCardType() is not (ECardType.Material or ECardType.Gacha) && !SeenItems.Contains(item.GetID());

    public static bool ContainsNew(IEnumerable<IPickable>? items) => items?.Any(IsNewItem) ?? false;

    static List<string> IdsOf(IEnumerable<IPickable> items) => [.. items.Select(item => item.GetID())];
}
