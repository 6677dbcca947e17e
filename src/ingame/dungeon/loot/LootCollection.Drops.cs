/*
 * Finds what an enemy group leaves, with one method for each kind of loot. Each roll asks
 * CanObtain and gives an empty result if the hero may not take that kind; otherwise it draws
 * rarities from its LootModel and a random model for each. Cards and relics of high rarity set
 * isRareBox, which decides how the chest looks. Materials are not rolled but read from the drop
 * map, and GetMaterialsFrom must run before DropItems, which only copies them. In a forced
 * tutorial some results are fixed.
 */
namespace Teka.Loot;

partial class LootCollection
{
    // Lessons show certain things, so that their texts fit.
    const string PackLesson = "Tutorial_03_002", BareLesson = "Tutorial_03_024", LessonCard = "バトルレディー+", LessonPotion = "マナ薬";
    const int MaterialLesson = 4;

    /// <summary>
    /// Kept from the first read on, while DropableCards filters the legal cards anew at each read.
    /// </summary>
    public static List<CardModel> GachaCards => field ??= DatabaseManager.GetAll<CardModel>().FindAll(card => card.Type == ECardType.Gacha);

    /// <summary>The cards that can be found in this run.</summary>
    public static List<CardModel> DropableCards => DatabaseManager.GetLegalCards().FindAll(card => card.Rarity >= ERarity.Common && CardUtils.IsLootableType(card.Type));

    static bool IsLesson => InGame.GameModel?.IsForceTutorial == true;

    public CardPack DropCards()
    {
        var cards = new List<Card>();
        if (!CanObtain<Card>())
            return new(cards, this);
        List<CardModel> dropable = DropableCards;
        // Three copies of one card and no roll; isRareBox stays as it was. If the card is not
        // dropable, the normal roll follows.
        if (IsLesson && TutorialDatabase.CurrentStepID == PackLesson && dropable.Find(card => card.Name == LessonCard) is { } lesson)
            return new([new(lesson), new(lesson), new(lesson)], this);

        List<ERarity> rarities = CardPackResisze.IsModified ? CardLoot.SelectRarities(CardPackResisze.Value, CardPackResisze.Value) : CardLoot.SelectRarities();
        // A drawn model leaves this copy and is not drawn from it again. When no card of the
        // rolled rarity and upgrade state is left, any dropable card fills the place, whatever its
        // rarity, even one already in the pack.
        List<CardModel> left = [.. dropable];
        foreach (ERarity rarity in rarities)
        {
            bool isUpgraded = Chance.Rules.Value < CardLoot.UpgradeChance;
            CardModel? model = left.FindAll(card => card.Rarity == rarity && card.IsUpgraded == isUpgraded).GetRandom();
            if (model != null)
                left.Remove(model);
            if ((model ?? dropable.GetRandom()) is { } found)
                cards.Add(new Card(found));
        }
        // Asks the cards and not the rolled rarities, since a fallback card may have another one.
        isRareBox |= cards.Exists(card => card.GetRarity() >= ERarity.SuperRare);
        return new(cards, this);
    }

    public RelicPack DropRelicBox()
    {
        var relics = new List<Relic>();
        if (!CanObtain<Relic>())
            return new(relics, this);
        List<RelicModel> obtainable = Pickup.GetObtainableList<RelicModel>(null);
        foreach (ERarity rolled in RelicBoxLoot.SelectRarities())
        {
            // A rarity with nothing left steps down: a roll above Rare tries Rare, then Common.
            // The local functions read the variable as it stands, so the second check already
            // tests the lowered value.
            ERarity rarity = rolled;
            if (rarity > ERarity.Rare && !IsAnyLeft())
                rarity = ERarity.Rare;
            if (rarity > ERarity.Common && !IsAnyLeft())
                rarity = ERarity.Common;
            // Nothing left even after stepping down ends the box, and the remaining rolls are
            // dropped.
            if (obtainable.FindAll(IsOfRarity).GetRandom() is not { } model)
                break;
            obtainable.Remove(model);
            relics.Add(new Relic(model));

            bool IsAnyLeft() => obtainable.Exists(IsOfRarity);
            bool IsOfRarity(RelicModel relic) => relic.Rarity == rarity;
        }
        isRareBox |= relics.Exists(relic => relic.GetRarity() >= ERarity.SuperRare);
        return new(relics, this);
    }

    public List<LootItem<Potion>> DropPotions()
    {
        var potions = new List<LootItem<Potion>>();
        string? step = IsLesson ? TutorialDatabase.CurrentStepID : null;
        if (!CanObtain<Potion>() || step == BareLesson)
            return potions;
        foreach (ERarity rarity in PotionLoot.SelectRarities())
        {
            PotionModel? model = step == PackLesson ? DatabaseManager.Find<PotionModel>(LessonPotion) : Pickup.GetObtainable<PotionModel>(new PotionMatch(rarity));
            if (model != null)
                potions.Add(Of(new Potion(model)));
        }
        return potions;
    }

    public List<LootItem<Card>> DropGachaCards()
    {
        var cards = new List<LootItem<Card>>();
        if (!CanObtain<Card>())
            return cards;
        foreach (ERarity rarity in GachaLoot.SelectRarities())
            if (GachaCards.FindAll(card => card.Rarity == rarity).GetRandom() is { } model)
                cards.Add(Of(new Card(model)));
        return cards;
    }

    public List<LootItem<Relic>> DropRelics()
    {
        var relics = new List<LootItem<Relic>>();
        if (!CanObtain<Relic>())
            return relics;
        List<RelicModel> obtainable = Pickup.GetObtainableList<RelicModel>(null);
        foreach (ERarity rarity in RelicLoot.SelectRarities())
        {
            // Unlike in the relic box, a rarity that has run out is passed over without a step
            // down, and the later rolls still count.
            if (obtainable.FindAll(relic => relic.Rarity == rarity).GetRandom() is not { } model)
                continue;
            // the same one a second time could not be taken
            obtainable.Remove(model);
            relics.Add(Of(new Relic(model)));
            isRareBox |= rarity > ERarity.Rare;
        }
        return relics;
    }

    public void GetMaterialsFrom(IDungeonCell? cell)
    {
        MaterialLoot.Clear();
        if (cell == null)
            return;
        // Column first, then row; a cell without an entry drops nothing. Ids that match no card
        // are skipped below.
        List<string> drops = InGame.DropMap.GetValueOrDefault(cell.GetColumn())?.GetValueOrDefault(cell.GetRow()) ?? [];
        if (IsLesson && TutorialDatabase.Index == MaterialLesson)
            drops = [TutorialDatabase.CurrentStepID switch { "Tutorial_05_006" => "ヨハネスブルー", "Tutorial_05_007" => "カミツェレ", _ => "鉄晶石" }];
        foreach (string id in drops)
            if (DatabaseManager.Find<CardModel>(id) is { } model)
                MaterialLoot.Add(Of(new Card(model)));
    }

    /// <summary>
    /// Without a hero nothing counts as disabled, so the answer is yes.
    /// </summary>
    static bool CanObtain<T>() where T : class, IPickable => Player.Hero?.IsActionDisabled<Obtain<T>>() != true;

    LootItem<T> Of<T>(T item) where T : class, IPickable => new(new LootItemModel(item.GetID(), item.GetName()), item, this);
}
