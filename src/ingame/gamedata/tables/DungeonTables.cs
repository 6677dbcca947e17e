/*
 * Turns rows about shops, loot, floors, dungeons and happenings into the models of a run. Rows
 * name one another by id: a dungeon looks up its floors, and a floor looks up its happening group
 * and shops and leaves the reading of its lines to FloorParser. ShopRarity is read on first use
 * and then kept. Happening options get their abilities from XlsxAbilityReader, and the effect that
 * ends the happening is put among them here.
 */
using LumiKDX;
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

// Where the run leads, and what lies there.
static partial class XlsxData
{
    /// <summary>The weights by which shops choose their wares.</summary>
    public static Dictionary<string, LootModel> ShopRarity => field ??= ReadShopRarities();

    static Dictionary<string, LootModel> ReadShopRarities()
    {
        var models = new Dictionary<string, LootModel>();
        foreach (ShopRarityData row in TableAssets.Load<ShopRarityData>())
        {
            // A row without an id is skipped, and of two rows with the same id TryAdd keeps the
            // first, where Add would throw.
            if (!string.IsNullOrEmpty(row.Shopid))
                models.TryAdd(row.Shopid, new(new IntRange(1, 1), Rarities(row.Common, row.Rare, row.Superrare), row.Upgrade, null));
        }
        return models;
    }

    static LootCollection ReadLoot(LootData row)
    {
        var unlocks = new Dictionary<int, float>
        {
            [0] = row.Unlock0, [2] = row.Unlock2, [4] = row.Unlock4, [6] = row.Unlock6, [8] = row.Unlock8, [11] = row.Unlock11, [14] = row.Unlock14, [17] = row.Unlock17, [20] = row.Unlock20,
        };
        // The range is 3 to 3 as soon as the three card weights add up to more than 0, and 0 to 0
        // otherwise, so a row gives no cards by leaving all three at 0.
        int pack = row.Card_common + row.Card_rare + row.Card_superrare > 0 ? 3 : 0;
        // An empty box size is replaced by "0" before IntRange.FromString sees it, while the other
        // three counts go there as they are.
        return new(
            new(new IntRange(pack, pack), Rarities(row.Card_common, row.Card_rare, row.Card_superrare), row.Card_upgrade, unlocks),
            Item(row.Potions, row.Potioncommon, row.Potionrare, row.Potionsuperrare),
            Item(row.Talismans, row.Talismancommon, row.Talismanrare, row.Talismansuperrare),
            Item(row.Gachacards, row.Gachacard_common, row.Gachacard_rare, row.Gachacard_superrare),
            Item(string.IsNullOrEmpty(row.Talismanboxsize) ? "0" : row.Talismanboxsize, row.Talismanbox_common, row.Talismanbox_rare, row.Talismanbox_superrare));
    }

    static LootModel Item(string? count, float common, float rare, float superRare) =>
        new(IntRange.FromString(count, 0, 1), Rarities(common, rare, superRare), LootModel.defaultUpgrade, null);

    /// <summary>
    /// Weights go in as they stand in the cells; they are not scaled to a sum of 1 here.
    /// </summary>
    static Dictionary<ERarity, float> Rarities(float common, float rare, float superRare) => new() { [ERarity.Common] = common, [ERarity.Rare] = rare, [ERarity.SuperRare] = superRare };

    /// <summary>
    /// Lines + 1 matches ParseIrregularLines, which makes rows 0 to Lines inclusive: 10 gives 11
    /// rows. Shop ids that are null or not in ShopRarity are dropped first, since the indexer would
    /// throw on them.
    /// </summary>
    static FloorModel ReadFloor(FloorData row) => new(row.Floorid, row.Floorname, row.Lines + 1, FloorParser.ParseIrregularLines(row),
        FloorParser.ParseSpawnerData(row, ECharacterCategory.Normal), FloorParser.ParseSpawnerData(row, ECharacterCategory.Elite), FloorParser.ParseSpawnerData(row, ECharacterCategory.Boss),
        null, HappeningGroupDatabase.Find(row.Happeninggroup), [.. row.GetShopRarityList.Where(id => id != null && ShopRarity.ContainsKey(id)).Select(id => ShopRarity[id!])]);

    /// <summary>
    /// A missing talk part becomes an empty text instead of being dropped, so that the others keep
    /// their places.
    /// </summary>
    static DungeonModel ReadDungeon(DungeonData row) => new(row.Dungeonid, row.Dungeonname, row.Floors, row.Backgroundset, row.Bgmsheet, TagIn(row.Tag), Find(row.GetFloorList, FloorDatabase),
        row.Difficultymodifier, [.. row.GetTalkPartList.Select(label => label ?? "")], row.IsEndless, row.IsRandom);

    /// <summary>Options end the happening: before a fight that they start, otherwise after all else. Only one that leads to another page leaves it open.</summary>
    static HappeningOptionModel ReadHappeningOption(HappeningOptionData row)
    {
        // One trigger for each action, which keeps this list as long as the list of actions.
        List<string?> use = [.. row.GetActionList.Select(_ => "OnUse")];
        List<string?> targets = [.. row.GetActionTargetList.Select(target => target?.Replace("HeroZone.Hero", "Owner"))];
        List<AbilityModel> abilities = XlsxAbilityReader.TranslateAbilityList(nameof(EDamageSource.Dungeon), row.GetActionList, row.GetActionDescriptionList, row.GetActionLevelList, row.GetActionTimesList,
            targets, row.GetTargetConditionList, use, row.GetTriggerConditionList, row.GetActionDurationList, row.GetActionVFXList, row.GetActionSFXList);
        // The first action of either kind decides. With ContinueStory before StartEncounter
        // nothing is added; with StartEncounter first, the ending goes to place 0, ahead even of
        // abilities that are listed before the fight.
        BaseAction? decisive = abilities.Select(ability => ability.Action).FirstOrDefault(action => action is ContinueStory or StartEncounter);
        if (decisive is StartEncounter)
            abilities.Insert(0, HappeningOption.EndHappeningEffect);
        else if (decisive == null)
            abilities.Add(HappeningOption.EndHappeningEffect);
        if (!UtilEnum.TryParse(row.Category, out EHappeningCategory category))
            category = EHappeningCategory.Misc;
        return new(NameIn(row.Id), NameIn(row.Id), row.Description, abilities, category);
    }

    static HappeningModel ReadHappening(HappeningData row)
    {
        // Each path is built once and used twice, to load the sprite and to fill the model's path
        // property, so the two can't drift apart.
        string icon = GameResources.HappeningIcons + row.Icon, art = GameResources.HappeningIcons + row.Storyart;
        return new(row.Happeningid, row.Name, ABResourceLoadFactory.Load<Sprite>(icon), ABResourceLoadFactory.Load<Sprite>(art), XlsxHappeningParser.GetHappeningOptions(row), row.Storytext, BaseMatch.New(row.Requirement))
        {
            IconAssetPath = icon,
            StoryArtAssetPath = art,
        };
    }
}
