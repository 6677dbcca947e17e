/*
 * Holds the models of one type by id and answers lookups, filters and random draws. The untyped
 * base lets DatabaseManager keep tables of different models in one dictionary.
 */
namespace Teka.DatabaseSystem;

/// <summary>A table of authored models.</summary>
abstract class BaseDatabase
{
    public abstract EntityModel? Find(string? id);
    public abstract EntityModel? GetRandom(BaseMatch? match);
    public abstract List<EntityModel> GetRandomList(BaseMatch? match);
    public abstract bool Contains(string? id);
    public abstract List<EntityModel> GetAll();
}

/// <summary>The models of one type by id, in the order of their rows.</summary>
sealed class Database<T>(Dictionary<string, T>? data) : BaseDatabase where T : EntityModel
{
    public Dictionary<string, T> Data { get; } = data ?? [];

    /// <summary>
    /// A null key would make the dictionary throw, so an empty id is answered with null first.
    /// </summary>
    public override T? Find(string? id) => string.IsNullOrEmpty(id) ? null : Data.GetValueOrDefault(id);
    public override bool Contains(string? id) => Find(id) != null;
    public override List<EntityModel> GetAll() => [.. Data.Values];
    public override List<EntityModel> GetRandomList(BaseMatch? match) => [.. Data.Values.Where(model => match.IsMatchOrEmpty(model))];
    /// <summary>
    /// Filters first, then draws once from Chance.Rules; with no match nothing is drawn and the
    /// result is null.
    /// </summary>
    public override T? GetRandom(BaseMatch? match) => GetRandomList(match) is { Count: > 0 } found ? (T)found[Chance.Rules.Range(0, found.Count)] : null;
}
