using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>Which missions the player gets to see, and in what order.</summary>
static class MissionBoard
{
    /// <summary>The type of those that ask for a clear within a time: there is no way to be half done with one.</summary>
    public const int AgainstTheClock = 27;

    /// <summary>Of each chain only the lowest step that has not been paid, and chains with a reward due first.</summary>
    public static Dictionary<MissionCategory, List<Mission.Item>> Listed(Mission missions, Character heroines)
    {
        var lists = Enum.GetValues<MissionCategory>().ToDictionary(category => category, _ => new List<Mission.Item>());
        foreach (var (category, list) in lists)
        {
            List<Mission.Item> heldBack = [];
            var chains = missions.Rows
                .Where(row => row.CategoryID == (int)category && !row.IsReceived && heroines.GetItem(row.GetSubID()) is not { IsUnlocked: false })
                .OrderByDescending(row => row.IsClear)
                .GroupBy(row => (row.TypeID, row.SubID));
            foreach (var chain in chains)
            {
                int next = chain.Min(row => row.Goal);
                foreach (Mission.Item row in chain.OrderBy(row => row.Goal))
                {
                    if (row is { TypeID: AgainstTheClock, IsClear: false })
                        heldBack.Add(row);
                    else if ((row.TypeID == AgainstTheClock || row.Goal == next) && (category != MissionCategory.Special || row.IsValidTime))
                        list.Add(row);
                }
            }
            lists[MissionCategory.Permanently].AddRange(heldBack);
        }
        return lists;
    }
}
