/*
 * Pins the JSON codec in both directions. Requests are compared byte for byte, and results are
 * read from hand-written JSON in the forms a server may send, including broken ones. The static
 * reply is a filled player record that two tests share: one sends it through a round trip, the
 * other cuts and alters copies of it. JsonException is the one error a reader may raise.
 */
using System.Text;
using System.Text.Json;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Protocol.Tests;

public class WireJsonTests
{
    /// <summary>
    /// The number is quoted inside its wrapper, as the protobuf JSON mapping does for 64-bit
    /// integers.
    /// </summary>
    static string Wrapped(long number) => $$"""{"@type":"type.googleapis.com/google.protobuf.Int64Value","value":"{{number}}"}""";

    static T Result<T>(string json) where T : class => WireJson.ReadResult<T>(Encoding.UTF8.GetBytes($$"""{"result":{{json}}}"""));

    /// <summary>
    /// Each row pairs a request with its exact data. Null members and defaults are written out,
    /// enums and fractions go as plain numbers, and integers are mostly wrapped, though those
    /// inside the enemies map are not. Map keys become strings in the order of insertion, and
    /// use_total_record_num travels under the name use_details.
    /// </summary>
    public static TheoryData<object?, string> Requests => new()
    {
        { null, "null" },
        { new ChangeName.Request { name = "灯り\"" }, """{"name":"灯り\""}""" },
        { new RecoverBP.Request { use_drop_stone = 7 }, $$"""{"ticket_id":null,"ticket_id_list":null,"use_drop_stone":{{Wrapped(7)}}}""" },
        { new GetCategoryMissionReward.Request { category_id = MissionCategory.Weekly }, """{"category_id":2}""" },
        { new DungeonFloorEnd.Request { enemies = new() { [3] = new() { [1] = 12 }, [1] = [] } }, """{"enemies":{"3":{"1":12},"1":{}}}""" },
        { new FetchRanking.Request { use_total_record_num = true }, $$"""{"show_top":false,"ranking_id":{{Wrapped(0)}},"date_offset":{{Wrapped(0)}},"use_details":true}""" },
        { new { cards = new List<int> { 5 }, share = 1.5 }, $$"""{"cards":[{{Wrapped(5)}}],"share":1.5}""" },
    };

    /// <summary>
    /// The three leading bytes are the UTF-8 byte order mark. Whitespace and member order matter
    /// too, because the client signs exactly these bytes.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests))]
    public void A_request_is_these_very_bytes(object? request, string data) =>
        Assert.Equal([0xEF, 0xBB, 0xBF, .. Encoding.UTF8.GetBytes($$"""{"data":{{data}}}""")], WireJson.WriteRequest(request));

    /// <summary>
    /// Null reads as 0, and a zero fraction is accepted. In the wrapped form the type may follow
    /// the value and an unknown member is skipped, so a reader must not rely on the order of
    /// members.
    /// </summary>
    [Theory]
    [InlineData("42", 42)]
    [InlineData("\"42\"", 42)]
    [InlineData("42.0", 42)]
    [InlineData("null", 0)]
    [InlineData("""{"value":"-42","more":[{}],"@type":"type.googleapis.com/google.protobuf.Int64Value"}""", -42)]
    public void An_integer_is_read_in_each_of_its_forms(string json, int icon) => Assert.Equal(icon, Result<SetIcon.Response>($$"""{"icon":{{json}}}""").icon);

    /// <summary>
    /// The first row is a result that is itself null. 2147483648 is one more than an int holds, and
    /// the last row has half a surrogate pair as a key, which is no valid text. ThrowsAny is needed
    /// because the platform throws subclasses of JsonException.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"bp":2147483648}""")]
    [InlineData("""{"bp":1e300}""")]
    [InlineData("""{"bp":"many"}""")]
    [InlineData("""{"bp":{"@type":"something.Else","value":"1"}}""")]
    [InlineData("""{"icon_list":{"-1":true}}""")]
    [InlineData("""{"icon_list":7}""")]
    [InlineData("""{"card_list":{"1":{"progress":"NaN"}}}""")]
    [InlineData("""{"card_list":{"1":{"progress":1e300}}}""")]
    [InlineData("""{"present_list":{"a":{"message":5}}}""")]
    [InlineData("""{"present_list":{"\ud800":{}}}""")]
    public void What_does_not_fit_is_refused(string json) => Assert.ThrowsAny<JsonException>(() => Result<User.Info>(json));

    [Fact]
    public void A_map_keeps_its_order_and_may_come_as_an_array()
    {
        // An array's positions become keys, so leaving out the null at 0 gives the keys 1 and 2. A
        // null entry is dropped from card_list too, but active_campus_list keeps its entry with a
        // null value.
        var info = Result<User.Info>("""{"card_list":{"9":{},"2":{},"5":null},"dungeon_history":[null,{"clear_count":3},{}],"active_campus_list":{"4":null}}""");
        Assert.Equal([9u, 2u], info.card_list!.Keys);
        Assert.Equal([1, 2], info.dungeon_history!.Keys);
        Assert.Equal(3, info.dungeon_history[1].clear_count);
        Assert.Null(info.active_campus_list![4]);
        // Without a currency list the amount is null, not 0.
        Assert.Null(info.Giff);
    }

    [Fact]
    public void A_request_holds_only_what_was_sent_and_never_a_password()
    {
        // A member that was not sent stays null, or 0 for a plain number; neither is an error.
        Assert.Null(WireJson.ReadRequest<GetCustomToken.Request>("""{"data":{"uid":"a"}}"""u8)!.public_key);
        Assert.Equal(0, ((ResearchItem.Request)WireJson.ReadRequest("""{"data":{}}"""u8, typeof(ResearchItem.Request))!).num);
        byte[] takeover = WireJson.WriteRequest(new Takeover.Request { Password = "himitsu" });
        Assert.DoesNotContain("himitsu", Encoding.UTF8.GetString(takeover));
        // What travels in place of the password is 32 lower-case hex digits.
        Assert.Matches("^[0-9a-f]{32}$", WireJson.ReadRequest<Takeover.Request>(takeover)!.password_hash);
    }

    /// <summary>
    /// Covers nested maps, a null map value, text outside ASCII and a float. Both tests below read
    /// the same array, so neither may write to it.
    /// </summary>
    static readonly byte[] reply = WireJson.WriteResult(new User.Info
    {
        install_date = 1_578_571_200_000,
        profile = new() { simple = new() { name = "あかり", icon = 3 } },
        currency_list = new() { [User.Info.GiffId] = new() { num = 120 } },
        mission_list = new() { [MissionCategory.Daily] = new() { container = new() { [1] = new() { [2] = new() { value = 0.1f, fulfilled_list = new() { [1] = true } } } } } },
        present_list = new() { ["p"] = new() { message = "どうぞ" } },
        active_dungeon = new() { drop_list = new() { [0] = new() { [1] = new() { [7] = null, [8] = 2 } } } },
    });

    [Fact]
    public void A_player_comes_back_as_she_went()
    {
        var info = WireJson.ReadResult<User.Info>(reply);
        Assert.Equal(120, info.Giff);
        // Comparing the bytes written again covers the whole object graph without listing its
        // members.
        Assert.Equal(reply, WireJson.WriteResult(info));
        // The float must go out as 0.1, not with the digits that widening it to a double would
        // add.
        Assert.Contains("""mission_list":{"1":{"container":{"1":{"2":{"value":0.1,""", Encoding.UTF8.GetString(reply));
    }

    [Fact]
    public void No_cut_or_changed_byte_throws_anything_but_the_one_error()
    {
        for (int at = 0; at < reply.Length; at++)
        {
            // Every proper prefix lacks at least the last brace, so a cut reply must throw at each
            // length.
            Assert.ThrowsAny<JsonException>(() => WireJson.ReadResult<User.Info>(reply.AsSpan(0, at)));
            // These bytes open or break JSON structure, strings and numbers; 0 is a control
            // character and 0xFF never occurs in UTF-8.
            foreach (byte other in (byte[])[.. "{[\"9-e"u8, 0, 0xFF])
            {
                Exception? thrown = Record.Exception(() => WireJson.ReadResult<User.Info>([.. reply[..at], other, .. reply[(at + 1)..]]));
                // A changed byte may still leave a readable reply, so no exception is fine here,
                // unlike for a cut one.
                Assert.True(thrown is null or JsonException, thrown?.ToString());
            }
        }
    }
}
