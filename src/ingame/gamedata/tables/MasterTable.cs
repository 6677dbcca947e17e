using LumiKDX;

namespace Teka.XlsxDataSystem;

interface IMasterTable
{
    Type Sheet { get; }

    /// <summary>From now on the table holds what the folder has, or without one the game's own rows. Who holds the old table keeps it.</summary>
    void Refresh(string? loadPath);
}

/// <summary>One of the game's tables: read when it is first asked for, then kept.</summary>
/// <param name="idOf">The id cell of a row. Rows without one, and later rows with the same one, are left out.</param>
/// <param name="read">Makes a row's model; none leaves the row out.</param>
sealed class MasterTable<TRow, TModel>(Func<TRow, string?> idOf, Func<TRow, TModel?> read) : IMasterTable where TModel : EntityModel
{
    Database<TModel>? database;

    public Type Sheet => typeof(TRow);
    public Database<TModel> Database => database ?? Keep(Read());

    /// <param name="loadPath">A folder with tables to take in place of the game's own, for trying changes out.</param>
    public Dictionary<string, TModel> Read(string? loadPath = null)
    {
        var models = new Dictionary<string, TModel>();
        foreach (TRow row in TableAssets.Load<TRow>(loadPath))
        {
            if (idOf(row) is { Length: > 0 } id && !models.ContainsKey(id) && read(row) is { } model)
                models.Add(id, model);
        }
        return models;
    }

    public void Refresh(string? loadPath) => Keep(Read(loadPath));

    Database<TModel> Keep(Dictionary<string, TModel> models)
    {
        if (database == null)
            Assets.Replaced += Forget;
        return database = new(models);
    }

    void Forget()
    {
        Assets.Replaced -= Forget;
        database = null;
    }
}
