using Numbered = System.Collections.Generic.OrderedDictionary<int, System.Collections.Generic.OrderedDictionary<int, int>>;

namespace Outgame.UI.Data;

/// <summary>The run knows groups of enemies by name, the server by number. Both keep a floor's groups under the two indices of their place.</summary>
sealed class EnemyGroup : Data<EnemyGroup.Item>
{
    /// <summary>Groups that have no number are left out; their row of places stays.</summary>
    public Numbered GameToServer<TPlaces>(IEnumerable<KeyValuePair<int, TPlaces>> gameIDs) where TPlaces : IEnumerable<KeyValuePair<int, string>>?
    {
        Dictionary<string, int> numbers = Rows.DistinctBy(group => group.InGameID).ToDictionary(group => group.InGameID, group => group.ID);
        Numbered floor = [];
        foreach ((int row, TPlaces places) in gameIDs)
        {
            floor[row] = [];
            foreach ((int place, string name) in places?.Where(place => place.Value != null && numbers.ContainsKey(place.Value)) ?? [])
                floor[row][place] = numbers[name];
        }
        return floor;
    }

    /// <summary>Unknown numbers are left out, and so is a row of places that has no other.</summary>
    public Dictionary<int, Dictionary<int, string>> ServerToGame(Numbered serverIDs) => serverIDs
        .Select(row => (row.Key, Places: row.Value?.Where(place => GetItem(place.Value) != null)
            .ToDictionary(place => place.Key, place => GetItem(place.Value)!.InGameID)))
        .Where(row => row.Places?.Count > 0)
        .ToDictionary(row => row.Key, row => row.Places!);

    public sealed class Item
    {
        public int ID { get; set; }
        public string InGameID { get; set; } = "";
    }
}
