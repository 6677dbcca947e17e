namespace Outgame.UI.Utility;

/// <summary>Picks among things, each as often as its weight says. For what is only shown.</summary>
class WeightedRandomBag<T>
{
    readonly List<(double AccumulatedWeight, T Item)> entries = [];
    double accumulatedWeight;

    public bool HasEntries => entries.Count > 0;

    public void AddEntry(T item, double weight) => entries.Add((accumulatedWeight += weight, item));

    /// <summary>Nothing from an empty bag.</summary>
    public T? GetRandom()
    {
        double roll = Chance.Looks.Value * accumulatedWeight;
        return entries.Find(entry => entry.AccumulatedWeight >= roll).Item;
    }
}
