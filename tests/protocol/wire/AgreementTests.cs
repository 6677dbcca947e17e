/*
 * Holds fixed the function names, error numbers, calendar turns and signatures on which both sides
 * of the wire depend. Expected values are written out as literals or checked with the platform's
 * own RSA, so a change made alike on both sides still fails here.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using TekaFirebaseApi;
using TekaFirebaseWrapper;

namespace Protocol.Tests;

/// <summary>What client and server must mean alike, besides the codec.</summary>
public class AgreementTests
{
    /// <summary>
    /// The names are compared as one joined string, so a changed order fails as well as a renamed,
    /// added or missing function.
    /// </summary>
    [Fact]
    public void The_functions_keep_their_names() => Assert.Equal(
        "gacha_lottery gacha_screen_composition box_gacha_lottery box_gacha_screen_composition get_custom_token is_user_registered user_register login set_icon "
        + "set_degree change_name research_item research_equipment upgrade_equipment change_equipment_effect search_campus_start search_campus_stop recover_bp "
        + "dungeon_start dungeon_floor_end dungeon_end dungeon_pay dungeon_skip fetch_ranking open_presents get_mission_reward get_category_mission_reward "
        + "get_master_data check_master_data unlock_dungeon recycle_shop_buy_item sell_item generate_takeover_id takeover mission_clear get_user_profile "
        + "reset_exam validate_terms_version set_review_status ping",
        string.Join(' ', ApiNameExtensions.Served.Select(call => call.ToApiDefine().name)));

    /// <summary>
    /// Digits are read from the very first character up to the first that is none, so "4100x" is
    /// still 4100 and a leading minus is allowed. A blank in front, a minus alone or a number
    /// beyond an int gives ParseError instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("5303 disabled", ApiErrorCode.UserDisabled, true)]
    [InlineData("4200", ApiErrorCode.BadRequest, false)]
    [InlineData("4100x", ApiErrorCode.Unauthorized, true)]
    [InlineData("-1 what", ApiErrorCode.Unknown, false)]
    [InlineData("5302 skipped", ApiErrorCode.ParseError, false)]
    [InlineData(" 5300", ApiErrorCode.ParseError, false)]
    [InlineData("-", ApiErrorCode.ParseError, false)]
    [InlineData("99999999999", ApiErrorCode.ParseError, false)]
    public void An_error_is_known_by_the_number_that_begins_its_message(string message, ApiErrorCode code, bool endsSession)
    {
        // The message goes into the JSON unescaped, so a new case must be valid inside a JSON
        // string. The details member shows that unknown content is passed over.
        TekaFirebaseException error = WireJson.ReadError(Encoding.UTF8.GetBytes($$$"""{"error":{"message":"{{{message}}}","details":[1]}}"""));
        Assert.Equal((message, code, endsSession), (error.Message, error.ErrorCode, error.ErrorSeverityLevel == ApiErrorSeverityLevel.Reconnection));
    }

    /// <summary>
    /// Times are UTC, and 1969-12-31T18:00Z begins day 0. Weeks turn with the day that begins on
    /// Sunday evening, so day 0 lies three days into week 0 and the week is (day + 3) / 7: day
    /// 18274 gives 18277 / 7 = 2611. Months count from January 1970, hence 600 for January 2020.
    /// </summary>
    [Theory]
    [InlineData("1969-12-31T18:00Z", 0, 0, 0, "1969-12-31T18:00Z", "1969-12-28T18:00Z", "1969-12-31T18:00Z")]
    [InlineData("2020-01-09T12:00Z", 18270, 2610, 600, "2020-01-08T18:00Z", "2020-01-05T18:00Z", "2019-12-31T18:00Z")]
    [InlineData("2020-01-12T18:00Z", 18274, 2611, 600, "2020-01-12T18:00Z", "2020-01-12T18:00Z", "2019-12-31T18:00Z")]
    [InlineData("2020-01-31T18:00Z", 18293, 2613, 601, "2020-01-31T18:00Z", "2020-01-26T18:00Z", "2020-01-31T18:00Z")]
    [InlineData("2020-02-29T12:00Z", 18321, 2617, 601, "2020-02-28T18:00Z", "2020-02-23T18:00Z", "2020-01-31T18:00Z")]
    public void Days_weeks_and_months_turn_at_six_in_the_evening(string time, long day, long week, long month, string dayBegan, string weekBegan, string monthBegan)
    {
        DateTime now = At(time);
        Assert.Equal((day, week, month), (now.GetDateNumber(), now.GetWeekNumber(), now.GetMonthNumber()));
        Assert.Equal((At(dayBegan), At(weekBegan), At(monthBegan)), (now.GetBeginningOfDate(), now.GetBeginningOfWeek(), now.GetBeginningOfMonth()));

        static DateTime At(string text) => DateTimeOffset.Parse(text, CultureInfo.InvariantCulture).UtcDateTime;
    }

    [Fact]
    public void A_signature_holds_for_its_bytes_and_its_key_only()
    {
        // Even a request of null has a body: a byte order mark and the data envelope. That mark is
        // the three bytes cut off further down.
        byte[] body = WireJson.WriteRequest(null);
        string key = Signature.Instance.GetPublicKeyAsBase64(), signed = Signature.Instance.SignAsBase64(body);
        Assert.StartsWith("30819F300D06092A864886F70D0101010500", Convert.ToHexString(Convert.FromBase64String(key)));
        using var standard = RSA.Create();
        // Importing the key with the platform's RSA shows that any standard implementation can
        // read it and verify the signature, not just SignatureCheck.
        standard.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        Assert.True(standard.VerifyData(body, Convert.FromBase64String(signed), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));

        SignatureCheck check = SignatureCheck.Of(key)!;
        using var stranger = new Signature();
        Assert.True(check.Verifies(body, signed));
        // Without its three leading mark bytes the body means the same JSON, but the signature
        // covers bytes and must fail.
        Assert.False(check.Verifies(body.AsSpan(3), signed));
        // Foreign, shortened, malformed, empty and missing signatures must all answer false rather
        // than throw. The cut lengths here and below are multiples of four, so those texts stay
        // decodable Base64 and are refused for their content.
        Assert.All([stranger.SignAsBase64(body), signed[..100], "?", "", null], other => Assert.False(check.Verifies(body, other)));
        Assert.All([key[..80], "?", "", null], other => Assert.Null(SignatureCheck.Of(other)));
    }
}
