/*
 * Runs timed searches for items. Start checks place, hours and heroine, takes the stamina and
 * stores the search in active_campus_list; Stop removes it, works out the number of finds, draws
 * that many drops and grants them. The list is keyed by place, so a place holds one search, and
 * Start sees to it that a heroine is in one place at a time. Stop reads the drops and finds from
 * the tables as they are then, by the list, heroine and hours that the search has kept.
 */
namespace Server;

/// <summary>A heroine is sent to a place for some hours. What she found is drawn when she is called back.</summary>
static class Searches
{
    /// <summary>Milliseconds by which the player's clock may run ahead of ours: what she sees as finished is paid in full.</summary>
    const long Slack = 5000;

    [Function(ApiName.SearchCampusStart)]
    static User.Info Start(Call call, SearchCampusStart.Request request)
    {
        SearchCampusRow place = call.Tables.Get<SearchCampusRow>(request.campus_id);
        OrderedDictionary<int, User.ActiveCampus> running = call.Info.active_campus_list!;
        Refusal.Unless(new TimeWindow(place.AtOpen, place.AtClose).IsValid(call.Now), "that place is closed", ApiErrorCode.Expired);
        Refusal.Unless(Enum.IsDefined(request.search_hours) && Enum.IsDefined(request.use_bp), "there is no such search");
        Refusal.Unless(!running.ContainsKey(place.ID), "somebody is there already");
        Refusal.Unless(running.Values.All(other => other.character_id != request.character_id), "she is searching elsewhere");
        var search = new User.ActiveCampus
        {
            droplist_id = place.CampusDropListId,
            character_id = request.character_id,
            used_bp = (int)request.use_bp,
            start_time = call.Now,
            hours = (int)request.search_hours,
        };
        // A heroine without a row in this place's drop list would find nothing, so she is turned
        // away before the stamina is taken.
        Refusal.Unless(DropsOf(call, search).Count > 0 && call.Purse.Owns(search.character_id), "she can't search there");

        call.Purse.SpendStamina(search.used_bp);
        running[place.ID] = search;
        return call.Changes;
    }

    [Function(ApiName.SearchCampusStop)]
    static SearchCampusStop.Response Stop(Call call, SearchCampusStop.Request request)
    {
        OrderedDictionary<int, User.ActiveCampus> running = call.Info.active_campus_list!;
        // Looking up and removing are one step, so a repeated stop finds no search and is refused
        // instead of paid again.
        Refusal.Unless(running.Remove(request.campus_id, out User.ActiveCampus? search), "nobody is searching there");
        bool isOver = search.IsOver(call.Now + Slack);
        // The cast to long comes before the product, which could outgrow an int. 3 finds a point
        // and 20 points make 60; hours without a row make 0. Called back early, she gets only the
        // share of the time that has passed, rounded down: 10 finds after a quarter of the length
        // become 2, and no mission hears of it.
        long finds = (long)(call.Tables.All<ServerSearchLengthRow>().FirstOrDefault(row => row.Hours == search.hours)?.Finds ?? 0) * search.used_bp;
        if (isOver)
            call.Report(MissionType.Search, 1, request.campus_id, search.character_id);
        else
            finds = finds * (call.Now - search.start_time) / search.Length;

        OrderedDictionary<int, int> found = [];
        // Rows are records and equal by value, so each distinct drop is granted once for all its
        // draws. Drawn 3 times with a CampusDropNum of 2, it grants 6 items, while the reply says
        // 3.
        foreach ((SearchCampusDropListRow drop, int times) in Draw(call, DropsOf(call, search), finds).CountBy(drop => drop))
        {
            call.Purse.Grant(drop.ItemID, (long)drop.CampusDropNum * times);
            found[drop.CampusDropId] = times;
        }
        // A place that the reply leaves out stays as it was; only a null ends its search.
        call.Changes.active_campus_list = new(running) { [request.campus_id] = null! };
        return new() { info = call.Changes, drop = found };
    }

    static List<SearchCampusDropListRow> DropsOf(Call call, User.ActiveCampus search) =>
        [.. call.Tables.All<SearchCampusDropListRow>().Where(row => row.CampusDropListID == search.droplist_id && row.CampusDropCharaID == search.character_id)];

    /// <summary>
    /// A drop can come up again, as nothing is taken out of the list between draws. The sequence is
    /// lazy and would draw anew each time it is read, so read it once, as Stop does.
    /// </summary>
    static IEnumerable<SearchCampusDropListRow> Draw(Call call, List<SearchCampusDropListRow> drops, long times)
        => Enumerable.Range(0, (int)times).Select(_ => call.Random.Weighted(drops, drop => drop.CampusDropEmRate)).OfType<SearchCampusDropListRow>();

    sealed record SearchCampusRow(int ID, int CampusDropListId, long AtOpen, long AtClose);

    /// <summary>
    /// CampusDropEmRate is a weight for the draw, CampusDropNum the items for each draw, and
    /// CampusDropId the key under which the reply counts draws.
    /// </summary>
    sealed record SearchCampusDropListRow(int CampusDropListID, int CampusDropCharaID, int CampusDropId, int ItemID, int CampusDropNum, int CampusDropEmRate);

    /// <param name="Finds">For each point of stamina.</param>
    sealed record ServerSearchLengthRow(int Hours, int Finds);
}
