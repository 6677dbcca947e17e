using TekaFirebaseApi;

namespace Outgame.UI.Data;

/// <summary>A table of things that the player can own.</summary>
abstract class ItemTable<T> : Data<T>, IRecordTable where T : ItemRow
{
    protected override IEnumerable<string?> AssetPaths => Rows.Select(row => row.IconPath);

    public override List<IInventoryStorable> GetItemsContainer() => [.. Rows];

    public override IInventoryStorable? Get(uint id) => GetItem(id);

    public abstract void FirebaseUserInfo(User.Info? info);

    /// <summary>Takes the amounts of a list of the record. Rows that it doesn't name keep theirs.</summary>
    /// <param name="mark">What else becomes of a row that is named.</param>
    protected void Count<TEntry>(IEnumerable<KeyValuePair<uint, TEntry>>? list, Action<T>? mark = null) where TEntry : User.Counted
    {
        foreach ((T row, TEntry entry) in Listed(list))
        {
            row.Number = entry.num;
            mark?.Invoke(row);
        }
    }

    protected static void MarkOwned(T row) => row.IsUnlocked = row.PickedUp = true;
}

/// <summary>A table of things that the run knows too.</summary>
abstract class RunItemTable<T> : ItemTable<T> where T : RunItemRow
{
    public T? GetItem(string? ingameID) => Rows.FirstOrDefault(row => row.InGameID == ingameID);

    /// <summary>The bundles with the pictures of what one heroine can use.</summary>
    public List<string> GetCharacterArchiveNames(Character.Item character)
        => BundlesOf(character.ID, Rows.Where(row => row.IsFor(character.DataType)).Select(row => row.IconPath));
}
