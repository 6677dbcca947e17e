namespace Teka.StatSystem;

/// <summary>One of several steps that lead to a number. Lower orders apply first.</summary>
interface IOrdered
{
    int Order { get; }
}

static class Ordered
{
    /// <summary>Keeps the list in order of application: among equal orders whoever came first stays first.</summary>
    public static void AddInOrder<T>(this List<T> list, T item) where T : IOrdered
    {
        int place = list.Count;
        while (place > 0 && list[place - 1].Order > item.Order)
            place--;
        list.Insert(place, item);
    }
}
