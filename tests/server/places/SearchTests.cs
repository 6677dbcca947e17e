/*
 * Tests sending a heroine to search a place and calling her back. Search builds a valid request
 * whose single parts a test can replace, and Stop ends the search and returns the finds. The
 * stamina is taken at the start, the finds depend on the time passed until the stop, and a place
 * and a heroine each serve one search at a time.
 */
namespace Tests.Backends;

public sealed class SearchTests : BackendTest
{
    int Avrel => Server.Id("アヴレル");

    SearchCampusStart.Request Search(int place = 1, int hours = 3, int bp = 2, int? heroine = null) =>
        new() { campus_id = place, character_id = heroine ?? Avrel, search_hours = (SearchCampusStart.SearchHours)hours, use_bp = (SearchCampusStart.UseBP)bp };

    SearchCampusStop.Response Stop(int place = 1) => Player.Call<SearchCampusStop.Response>(ApiName.SearchCampusStop, new SearchCampusStop.Request { campus_id = place });

    /// <summary>
    /// Time beyond the chosen hours adds nothing: 5000 minutes are far more than 12 hours, yet give
    /// just 70. Stopping early gives a part, so 90 of 180 minutes bring 6, and stopping at once
    /// brings none.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 60, 3)]
    [InlineData(12, 5, 5000, 70)]
    [InlineData(3, 2, 90, 6)]
    [InlineData(12, 5, 0, 0)]
    public void She_finds_by_time_and_stamina_and_only_once(int hours, int bp, int minutes, int finds)
    {
        int stamina = Player.Info.bp!.Value;
        Assert.Equal(stamina - bp, Player.Call<User.Info>(ApiName.SearchCampusStart, Search(hours: hours, bp: bp)).bp);
        Server.Pass(minutes: minutes);
        SearchCampusStop.Response reply = Stop();
        Assert.Equal(finds, reply.drop?.Values.Sum() ?? 0);
        // The reply names the place with null so that the client clears it, while the next full
        // info has no entry at all.
        Assert.Null(reply.info!.active_campus_list![1]);
        Assert.Empty(Player.Info.active_campus_list!);
        Player.IsRefused(ApiName.SearchCampusStop, new SearchCampusStop.Request { campus_id = 1 });
    }

    [Fact]
    public void Searches_that_cannot_be_are_refused()
    {
        int nimsa = Server.Id("ニムサ");
        // Each request is wrong in one thing only. The heroine is refused here because she has not
        // joined yet.
        foreach (var request in new[] { Search(place: 9), Search(hours: 2), Search(bp: 0), Search(bp: 6), Search(heroine: nimsa), Search(heroine: (int)PackedId.Giff) })
            Player.IsRefused(ApiName.SearchCampusStart, request);

        Player.Give(nimsa);
        Player.Call(ApiName.SearchCampusStart, Search());
        // In turn: the place is taken, the heroine is away, and one point of stamina is left where
        // two are asked.
        Player.IsRefused(ApiName.SearchCampusStart, Search(heroine: nimsa));
        Player.IsRefused(ApiName.SearchCampusStart, Search(place: 2));
        Player.Do(call => call.Purse.SpendStamina(call.Purse.Stamina.Points - 1));
        Player.IsRefused(ApiName.SearchCampusStart, Search(place: 2, heroine: nimsa));
    }

    [Fact]
    public void A_place_that_has_closed_gives_its_searcher_back_and_takes_no_other()
    {
        while (!Server.Tables.Calendar.Current("星見の週").IsOpen(Server.Now))
            Server.Pass(days: 1);
        Player.Call(ApiName.SearchCampusStart, Search(place: 4));
        Server.Pass(days: 7);
        // The place has closed meanwhile, but the full three hours still pay, twice the 6 of a
        // half search.
        Assert.Equal(12, Stop(4).drop!.Values.Sum());
        Player.IsRefused(ApiName.SearchCampusStart, Search(place: 4), ApiErrorCode.Expired);
    }
}
