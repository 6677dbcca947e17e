/*
 * Holds one MasterTable for each kind of game data and serves the models made from its rows. Each
 * table is given a function for the row's key and a reader for its model, which is either a method
 * of this partial class or a short lambda. The Database properties are the way to the results, for
 * outside code and for readers that look up rows of other tables. Because of those lookups,
 * Refresh goes through the tables in a fixed order. The helpers at the end are shared by the
 * readers and the key functions.
 */
using LumiKDX;
using LumiKDX.DataConversion;

namespace Teka.XlsxDataSystem;

/// <summary>The game's tables as models. A table that names rows of another reads that one first.</summary>
static partial class XlsxData
{
    /// <summary>
    /// Only the id is taken as given; a missing name or description becomes an empty string.
    /// </summary>
    static readonly MasterTable<KeywordData, KeywordModel> keywords = new(row => row.Id, row => new(row.Id!, row.Name ?? "", row.Description ?? ""));
    static readonly MasterTable<VoiceData, VoiceModel> voices = new(row => row.Voiceid, ReadVoice);
    static readonly MasterTable<CardData, CardModel> cards = new(row => row.Cardid, ReadCard);
    /// <summary>
    /// The key is the character followed by the tag, with nothing between them. Character "X" with
    /// the tag "default", in any case, or with no tag has the key "X"; with the tag "B" it has
    /// "XB".
    /// </summary>
    static readonly MasterTable<DeckData, DeckModel> decks = new(row => row.Character + TagIn(row.Decktag), ReadDeck);
    static readonly MasterTable<RelicData, RelicModel> relics = new(row => row.Relicid, ReadRelic);
    static readonly MasterTable<PotionData, PotionModel> potions = new(row => row.Potionid, ReadPotion);
    /// <summary>
    /// Equipment passes int.MaxValue where cards, relics and potions pass their row's price. Armors
    /// and accessories below do the same.
    /// </summary>
    static readonly MasterTable<WeaponData, WeaponModel> weapons = new(row => row.Weaponid,
        row => Equip(row, (icon, rarity, abilities) => new WeaponModel(row.Weaponid, row.Weaponname, icon, row.Description, int.MaxValue, rarity, "", "", abilities)));
    static readonly MasterTable<ArmorData, ArmorModel> armors = new(row => row.Armorid,
        row => Equip(row, (icon, rarity, abilities) => new ArmorModel(row.Armorid, row.Armorname, icon, row.Description, int.MaxValue, rarity, "", "", abilities)));
    static readonly MasterTable<AccessoryData, AccessoryModel> accessories = new(row => row.Accessoryid,
        row => Equip(row, (icon, rarity, abilities) => new AccessoryModel(row.Accessoryid, row.Accessoryname, icon, row.Description, int.MaxValue, rarity, "", "", abilities)));
    static readonly MasterTable<EnchantData, EnchantModel> enchants = new(row => row.Enchantid, ReadEnchant);
    static readonly MasterTable<StatusData, StatusModel> statuses = new(row => row.Statusid, ReadStatus);
    static readonly MasterTable<PowerData, PowerModel> powers = new(row => row.Powerid, ReadPower);
    static readonly MasterTable<DungeonRulesData, DungeonRuleModel> dungeonRules = new(row => row.Ruleid, ReadDungeonRule);
    /// <summary>
    /// The key is cut at the first bracket, so "X(1)" and "X(2)" both become "X". An id that starts
    /// with a bracket stays whole, since the cut would leave nothing of it, and a missing id stays
    /// null.
    /// </summary>
    static readonly MasterTable<SkillsData, CharacterSkillModel> skills = new(row => NameIn(row.Skillid), ReadSkill);
    static readonly MasterTable<EnemyData, AiCharacterModel> enemies = new(row => row.Enemyid, ReadEnemy);
    static readonly MasterTable<EnemyGroupData, EnemyGroupModel> enemyGroups = new(row => row.Groupid, ReadEnemyGroup);
    static readonly MasterTable<LootData, LootCollection> loot = new(row => row.Lootid, ReadLoot);
    static readonly MasterTable<FloorData, FloorModel> floors = new(row => row.Floorid, ReadFloor);
    static readonly MasterTable<DungeonData, DungeonModel> dungeons = new(row => row.Dungeonid, ReadDungeon);
    /// <summary>
    /// Keyed like the skills, without what stands in brackets.
    /// </summary>
    static readonly MasterTable<HappeningOptionData, HappeningOptionModel> happeningOptions = new(row => NameIn(row.Id), ReadHappeningOption);
    static readonly MasterTable<HappeningData, HappeningModel> happenings = new(row => row.Happeningid, ReadHappening);
    /// <summary>
    /// Its reader looks into HappeningDatabase, so the happenings must be up to date before this
    /// table is read. Ids that aren't found there shorten the list without an error.
    /// </summary>
    static readonly MasterTable<HappeningGroupData, HappeningGroupModel> happeningGroups = new(row => row.Happeninggroupid,
        row => new(row.Happeninggroupid, row.Happeninggroupid, Find(row.GetHappeningList, HappeningDatabase)));

    /// <summary>
    /// This and the properties below ask their table at each access, so this class keeps no second
    /// reference that could go stale after a refresh.
    /// </summary>
    public static Database<KeywordModel> KeywordDatabase => keywords.Database;
    public static Database<VoiceModel> VoiceDatabase => voices.Database;
    public static Database<CardModel> CardDatabase => cards.Database;
    public static Database<DeckModel> DeckDatabase => decks.Database;
    public static Database<RelicModel> RelicDatabase => relics.Database;
    public static Database<PotionModel> PotionDatabase => potions.Database;
    public static Database<WeaponModel> WeaponDatabase => weapons.Database;
    public static Database<ArmorModel> ArmorDatabase => armors.Database;
    public static Database<AccessoryModel> AccessoryDatabase => accessories.Database;
    public static Database<EnchantModel> EnchantDatabase => enchants.Database;
    public static Database<StatusModel> StatusDatabase => statuses.Database;
    public static Database<PowerModel> PowerDatabase => powers.Database;
    public static Database<DungeonRuleModel> DungeonRuleDatabase => dungeonRules.Database;
    public static Database<CharacterSkillModel> SkillsDatabase => skills.Database;
    public static Database<AiCharacterModel> EnemyDatabase => enemies.Database;
    public static Database<EnemyGroupModel> EnemyGroupDatabase => enemyGroups.Database;
    public static Database<LootCollection> LootDatabase => loot.Database;
    public static Database<FloorModel> FloorDatabase => floors.Database;
    public static Database<DungeonModel> DungeonDatabase => dungeons.Database;
    public static Database<HappeningOptionModel> HappeningOptionDatabase => happeningOptions.Database;
    public static Database<HappeningModel> HappeningDatabase => happenings.Database;
    public static Database<HappeningGroupModel> HappeningGroupDatabase => happeningGroups.Database;

    /// <summary>
    /// Reads all tables again, and takes those that lie in the folder in place of the game's own. What is made from now on has the new rows.
    /// A table that can't be read throws, and stays as it was with those after it.
    /// </summary>
    public static void Refresh(string? loadPath)
    {
        // each after those whose rows it names
        IMasterTable[] tables = [keywords, voices, cards, decks, relics, potions, weapons, armors, accessories, enchants, statuses, powers, dungeonRules,
            skills, enemies, loot, enemyGroups, happeningOptions, happenings, happeningGroups, floors, dungeons];
        // The order of the list counts here, not that of the fields: loot, for instance, comes
        // before enemyGroups. A new table has to be entered after those its reader looks up, as
        // decks are after cards, and one that isn't entered isn't touched by this loop.
        foreach (IMasterTable table in tables)
        {
            // Decided for each table by itself: with a folder that holds a file for the cards
            // only, the cards come from there and the rest are read with null, which stands for
            // the game's own. A null loadPath does that for the whole list.
            table.Refresh(loadPath != null && File.Exists(TableAssets.FileOf(table.Sheet, loadPath)) ? loadPath : null);
            // Done after each table and not once at the end, so that when a later table throws, it
            // has already happened for those that were replaced.
            DatabaseManager.Forget();
        }
    }

    /// <summary>
    /// Hands the row's families of ability cells to the translator. The order of the arguments
    /// matters, as many of them are lists of cells that are easily swapped. The source is the start
    /// of a card's Type, or the name of an EDamageSource for relics, potions, statuses and the
    /// like.
    /// </summary>
    internal static List<AbilityModel> Abilities(AbilityRow row, string source) => XlsxAbilityReader.TranslateAbilityList(source, row.GetActionList, row.GetActionDescriptionList, row.GetActionLevelList,
        row.GetActionTimesList, row.GetActionTargetList, row.GetTargetConditionList, row.GetActionTriggerList, row.GetTriggerConditionList, row.GetActionDurationList, row.GetActionVFXList, row.GetActionSFXList);

    /// <summary>The rows of another table that a family of cells names. Blank cells and unknown ids are left out.</summary>
    static List<TModel> Find<TModel>(IEnumerable<string?> ids, Database<TModel> database) where TModel : EntityModel => [.. ids.Select(database.Find).OfType<TModel>()];

    /// <summary>Makes a model with its picture, and remembers where that lies: pictures are loaded anew for each run.</summary>
    static TModel WithArt<TModel>(string path, Func<Sprite?, TModel> make) where TModel : AbilityContainerModel
    {
        // The picture may be null, and the model is made all the same.
        TModel model = make(ABResourceLoadFactory.Load<Sprite>(path));
        // Set even when no picture was found, so the model still knows where its picture should
        // lie.
        model.ArtworkAssetPath = path;
        return model;
    }

    /// <summary>
    /// Only a null or empty cell means that there is no condition; one with just spaces still goes
    /// to BaseMatch.New. Play requirements don't pass through here, so their empty cells go to
    /// BaseMatch.New too.
    /// </summary>
    static BaseMatch? OptionalCondition(string? cell) => string.IsNullOrEmpty(cell) ? null : BaseMatch.New(cell);

    /// <summary>"単体攻撃" of "単体攻撃(数)": what stands in brackets only tells writers what to put there.</summary>
    static string? NameIn(string? id) => id?.IndexOf('(') is > 0 and int bracket ? id[..bracket] : id;

    /// <summary>"default" is no tag.</summary>
    static string TagIn(string? tag) => string.Equals(tag, "default", StringComparison.OrdinalIgnoreCase) ? "" : tag ?? "";
}
