namespace Builder.HomeTables;

/// <summary>The result of a search names its drops by their ids alone.</summary>
sealed class SearchCheck : HomeCheck
{
    public override IEnumerable<ContentException> FindFaults(HomeBook book) =>
        from drop in book["SearchCampusDropList"].GroupBy(row => row.Text("CampusDropId"))
        from row in drop
        where row.Text("ItemID") != drop.First().Text("ItemID") || row.Text("CampusDropNum") != drop.First().Text("CampusDropNum")
        select row.Fault($"the drop {drop.Key} is something else in another row", "CampusDropId");
}
