/*
 * Serves as the one entry point for looking up authored models, by type and id or by a BaseMatch.
 * Lookups of a single model may answer null, so callers have to check; lookups of several give a
 * list that is not null itself. BaseDatabase is the contract that a single table fulfils.
 */
namespace Teka.DatabaseSystem;

/// <summary>Finds every authored model of the game by its type and id.</summary>
static class DatabaseManager
{
    public static Dictionary<Type, BaseDatabase> Databases => [];

    public static void LoadAll() { }
    public static BaseDatabase? GetDatabase<T>() => null;
    public static BaseDatabase? GetModelDatabase<T>() => null;
    public static BaseDatabase? GetGenericDatabase<T>() => null;
    public static T? Find<T>(string? id) where T : class => null;
    public static EntityModel? Find(Type type, string? id) => null;
    public static T? FindRandom<T>(BaseMatch? match) where T : class => null;
    /// <summary>
    /// The element type is nullable, so check each entry as well as the size of the list.
    /// </summary>
    public static List<T?> FindRandomList<T>(BaseMatch? match, int size) where T : class => [];
    public static List<T> GetAll<T>() where T : class => [];
    /// <summary>The cards that may appear in the current run.</summary>
    public static List<CardModel> GetLegalCards() => [];
    /// <summary>
    /// The enum name of the hero serves as the id, so renaming a member of EHero changes the key of
    /// the lookup. Without a dungeon the family is null.
    /// </summary>
    public static DeckModel FindDeck(EHero hero, DungeonModel? dungeon) => FindDeck(hero.ToString(), dungeon?.Tag);
    public static DeckModel FindDeck(string? heroID, string? dungeonFamily) => new(new List<CardModel>());
    public static T? Instantiate<T>(BaseMatch? match) where T : class => null;
    public static T? Instantiate<T>(BaseMatch? match, Func<EntityModel, bool> externalCondition) where T : class => null;
    public static T? Instantiate<T>(string? id) where T : class => null;
}

/// <summary>A table of authored models.</summary>
abstract class BaseDatabase
{
    public abstract EntityModel? Find(string? id);
    public abstract EntityModel? GetRandom(BaseMatch? match);
    public abstract List<EntityModel> GetRandomList(BaseMatch? match);
    public abstract bool Contains(string? id);
    public abstract List<EntityModel> GetAll();
}
