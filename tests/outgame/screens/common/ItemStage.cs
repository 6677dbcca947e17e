/*
 * Sets the ground for item tests: the constructor puts a fake clock into WallClock and loads the
 * tables into the shared NetworkDataStorage before the test body runs. Tests fetch rows through
 * Table and make them owned with Own.
 */
using Microsoft.Extensions.Time.Testing;
using Tests.Widgets;

namespace Tests.Screens;

/// <summary>The home's shipped rows, of which the player owns nothing yet, and a clock that stands at noon.</summary>
public abstract class ItemStage : WidgetStage
{
    protected readonly FakeTimeProvider time = new(new DateTimeOffset(2030, 5, 6, 3, 0, 0, TimeSpan.Zero));

    protected ItemStage()
    {
        WallClock.Provider = time;
        // A table without a file yields null instead of an exception.
        NetworkDataStorage.Instance.LoadMasterData(name
            => Path.Combine(Assets.Folder, "hometables", $"{name.ToLowerInvariant()}.json") is var file && File.Exists(file) ? File.ReadAllText(file) : null);
    }

    private protected Visitor Player => field ??= new(driver);

    private protected static UIManager UI => UIManager.Instance;

    private protected static T Table<T>() where T : class, NetworkDataStorage.IDataAccess => NetworkDataStorage.Table<T>();

    /// <summary>
    /// Changes the row in place, so whoever reads the table sees it as owned.
    /// </summary>
    private protected static T Own<T>(T row, int number = 0) where T : ItemRow
    {
        (row.PickedUp, row.IsUnlocked, row.Number) = (true, true, number);
        return row;
    }
}
