/*
 * Checks which master tables a client may see and how dated rows move from one calendar round to
 * the next. Digests asks for the list of table digests, and Served downloads the gacha table and
 * digests what arrived, so the two can be compared as the clock moves.
 */
using System.Text.Json.Nodes;

namespace Tests.Backends;

public class MasterDataTests : BackendTest
{
    [Fact]
    public void The_servers_own_tables_are_neither_named_nor_handed_out()
    {
        Assert.DoesNotContain(Digests().Keys, name => name.StartsWith("Server"));
        // One forbidden name spoils the whole request, even beside a table that may be had.
        Player.IsRefused(ApiName.GetMasterData, new GetMasterData.Request { json = ["Currency", "ServerStart"] });
    }

    [Fact]
    public void Seasons_keep_their_dates_as_long_as_their_league_and_digests_follow_the_dates()
    {
        // The league runs from day 1 to 18 of a 28-day round, and its season from day 1 to 6
        // inside it.
        Server.Replace("ServerCalendar", [.. Server.Tables.All<ServerCalendarRow>(), new ServerCalendarRow("大会", 28, 1, 18, null), new ServerCalendarRow("初戦", 0, 1, 6, "大会")]);
        Server.Replace("GachaTable", new { ID = 1, Calendar = "初戦" });
        long dayOne = Days.StartOf(Days.Of(Server.Now));
        OrderedDictionary<string, string> first = Digests();

        Server.Pass(days: 24);
        // After 24 days the season is long over but keeps its dates, because its league closed on
        // day 18 and is kept for a week. One day later both dates jump by 28 days.
        Assert.Equal((dayOne, dayOne + 6 * Days.Day, first["GachaTable"]), Served());
        Server.Pass(days: 1);
        Assert.Equal((dayOne + 28 * Days.Day, dayOne + 34 * Days.Day, Digests()["GachaTable"]), Served());
        // A table without calendar dates keeps its digest, so clients need not fetch it again.
        Assert.Equal(first["Card"], Digests()["Card"]);
    }

    OrderedDictionary<string, string> Digests() => Player.Call<CheckMasterData.Response>(ApiName.CheckMasterData).json!;

    (long Start, long End, string Digest) Served()
    {
        string payload = Player.Call<GetMasterData.Response>(ApiName.GetMasterData, new GetMasterData.Request { json = ["GachaTable"] }).json!["GachaTable"];
        JsonNode row = JsonNode.Parse(MasterPayload.Inflate(Convert.FromBase64String(payload)))!["container"]![0]!;
        return ((long)row["DayStart"]!, (long)row["DayEnd"]!, MasterPayload.Digest(payload));
    }
}
