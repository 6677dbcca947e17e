/*
 * Keeps one dictionary from type to table and answers questions about models through it. Every
 * lookup goes through Databases, which has LoadAll fill the dictionary on first use; Forget drops
 * it, and the next lookup fills it again. Most tables stand under both the entity type and the
 * model type, so Instantiate can start from an entity type, while Find and GetAll give models.
 */
namespace Teka.DatabaseSystem;

/// <summary>Finds every authored model of the game by its type and id. Entities find the table of their models too.</summary>
static class DatabaseManager
{
    static Dictionary<Type, BaseDatabase>? databases;

    /// <summary>
    /// Models handed out before the assets were replaced stay with their holders; only later
    /// lookups see new tables.
    /// </summary>
    static DatabaseManager() => Assets.Replaced += Forget;

    public static Dictionary<Type, BaseDatabase> Databases
    {
        get
        {
            // Either fills the field or throws, so it is not null below.
            LoadAll();
            return databases!;
        }
    }

    /// <summary>Reads all tables, once. A table that cannot be read is an error of whoever asked first, and the next one tries again.</summary>
    public static void LoadAll()
    {
        if (databases != null)
            return;
        // Set before the tables are read because Register writes into it. A call to LoadAll during
        // the reading therefore returns at once and sees only the tables added so far.
        databases = [];
        try
        {
            Register<Card, CardModel>(XlsxData.CardDatabase);
            Register<Relic, RelicModel>(XlsxData.RelicDatabase);
            Register<Armor, ArmorModel>(XlsxData.ArmorDatabase);
            Register<Enchant, EnchantModel>(XlsxData.EnchantDatabase);
            Register<Weapon, WeaponModel>(XlsxData.WeaponDatabase);
            Register<Accessory, AccessoryModel>(XlsxData.AccessoryDatabase);
            Register<Potion, PotionModel>(XlsxData.PotionDatabase);
            Register<Power, PowerModel>(XlsxData.PowerDatabase);
            Register<Status, StatusModel>(XlsxData.StatusDatabase);
            Register<Deck, DeckModel>(XlsxData.DeckDatabase);
            Register<CharacterSkill, CharacterSkillModel>(XlsxData.SkillsDatabase);
            Register<AiCharacter, AiCharacterModel>(XlsxData.EnemyDatabase);
            Register<EnemyGroup, EnemyGroupModel>(XlsxData.EnemyGroupDatabase);
            Register<HappeningOption, HappeningOptionModel>(XlsxData.HappeningOptionDatabase);
            Register<Happening, HappeningModel>(XlsxData.HappeningDatabase);
            // Added under this one type only; no entity type leads to this table.
            databases.Add(typeof(HappeningGroupModel), XlsxData.HappeningGroupDatabase);
            Register<Floor, FloorModel>(XlsxData.FloorDatabase);
            Register<Dungeon, DungeonModel>(XlsxData.DungeonDatabase);
            Register<Keyword, KeywordModel>(XlsxData.KeywordDatabase);
            databases.Add(typeof(LootCollection), XlsxData.LootDatabase);
            databases.Add(typeof(VoiceModel), XlsxData.VoiceDatabase);
            Register<DungeonRule, DungeonRuleModel>(XlsxData.DungeonRuleDatabase);
        }
        catch
        {
            // Without this, a half-filled dictionary would count as loaded and the missing tables
            // would never be read.
            databases = null;
            throw;
        }
    }

    /// <summary>The next question finds the tables as they are then.</summary>
    public static void Forget() => databases = null;

    public static BaseDatabase? GetDatabase<T>() => Databases.GetValueOrDefault(typeof(T));
    public static BaseDatabase? GetModelDatabase<T>() => GetDatabase<T>();
    public static BaseDatabase? GetGenericDatabase<T>() => GetDatabase<T>();

    /// <summary>
    /// Ask with the model type. An entity type finds the same table, but its models are not of that
    /// type and the cast gives null.
    /// </summary>
    public static T? Find<T>(string? id) where T : class => GetDatabase<T>()?.Find(id) as T;
    public static EntityModel? Find(Type type, string? id) => Databases.GetValueOrDefault(type)?.Find(id);
    public static T? FindRandom<T>(BaseMatch? match) where T : class => GetDatabase<T>()?.GetRandom(match) as T;

    /// <summary>Each is drawn from all, so one can come twice.</summary>
    public static List<T?> FindRandomList<T>(BaseMatch? match, int size) where T : class
    {
        var found = new List<T?>();
        // The list has as many places as asked for; where nothing matches, they hold null.
        for (int i = 0; i < size; i++)
            found.Add(FindRandom<T>(match));
        return found;
    }

    /// <summary>
    /// A new list each time, empty for a type without a table.
    /// </summary>
    public static List<T> GetAll<T>() where T : class => [.. (GetDatabase<T>()?.GetAll() ?? []).OfType<T>()];

    /// <summary>The cards that may appear in the current run.</summary>
    public static List<CardModel> GetLegalCards()
    {
        // With no heroine this is None, so neutral cards still pass while those of a named heroine
        // do not.
        EHero hero = Player.Hero?.HeroType ?? EHero.None;
        List<string> locked = InGame.GameModel?.LockedCards ?? [];
        return [.. GetAll<CardModel>().Where(card => !locked.Contains(card.ID) && (card.Category == EHero.Neutral || card.Category == hero))];
    }

    /// <summary>The heroine's first deck, which some families of dungeons replace; empty where there is none.</summary>
    public static DeckModel FindDeck(EHero hero, DungeonModel? dungeon) => FindDeck(UtilEnum.NameOf(hero), dungeon?.Tag);
    /// <summary>
    /// The id is both texts joined, and only that id is tried: "Avrel" without a tag looks for
    /// "Avrel", with the tag "X" for "AvrelX".
    /// </summary>
    public static DeckModel FindDeck(string? heroID, string? dungeonFamily) => Find<DeckModel>(heroID + dungeonFamily) ?? new(new List<CardModel>());

    public static T? Instantiate<T>(BaseMatch? match) where T : class => Instantiate<T>(GetDatabase<T>()?.GetRandom(match));

    public static T? Instantiate<T>(BaseMatch? match, Func<EntityModel, bool> externalCondition) where T : class
    {
        // The condition is applied before the draw, so null means that no model fits, not that an
        // unfit one was drawn.
        List<EntityModel> candidates = [.. (GetDatabase<T>()?.GetRandomList(match) ?? []).Where(externalCondition)];
        return candidates.Count == 0 ? null : Instantiate<T>(candidates[Chance.Rules.Range(0, candidates.Count)]);
    }

    public static T? Instantiate<T>(string? id) where T : class => Instantiate<T>(GetDatabase<T>()?.Find(id));

    static T? Instantiate<T>(EntityModel? model) where T : class => model == null ? null : BaseEntity.Instantiate<T>(model);

    static void Register<TEntity, TModel>(Database<TModel> database) where TModel : EntityModel
    {
        // Add throws on a type that is there already; LoadAll then discards everything and passes
        // the error on.
        databases!.Add(typeof(TEntity), database);
        databases.Add(typeof(TModel), database);
    }
}
