using System.Globalization;
using System.Security.Cryptography;

namespace Server;

/// <summary>What a new player owns. The first icon and the first front and rear word are the ones that she wears.</summary>
/// <param name="Progress">How far it is researched already.</param>
sealed record ServerStartRow(int ItemID, int Num, int Progress);

/// <summary>The terms of use as they have stood; the last row holds.</summary>
sealed record ServerTermsRow(int Version);

static class Registration
{
    [Function(ApiName.IsUserRegistered, ForGuests = true)]
    static IsUserRegistered.Response IsRegistered(Call call) => new() { exists = call.Registered != null };

    [Function(ApiName.UserRegister, ForGuests = true)]
    static UserRegister.Response Register(Call call, UserRegister.Request request)
    {
        Refusal.Unless(call.Registered == null, "she has registered already", ApiErrorCode.RegisteredUser);
        return new() { user = Enrol(call, Profiles.CheckedName(call, request.name)).Whole() };
    }

    public static Player Enrol(Call call, string name)
    {
        Player player = call.Registered = Player.New(FreeSupportId(call), name, call.Now);
        player.TermsAccepted = TermsInForce(call);
        Logins.Stamp(call);
        Function.CatchUp(call);
        foreach (ServerStartRow gift in call.Tables.All<ServerStartRow>())
        {
            call.Purse.Grant(gift.ItemID, Math.Max(1, gift.Num));
            if (gift.Progress > 0)
                call.Purse.Research(gift.ItemID, gift.Progress);
        }
        Profiles.WearTheFirst(call);
        return player;
    }

    /// <summary>The client shows changed terms before it logs in, so the next login counts as accepting them.</summary>
    [Function(ApiName.ValidateTermsVersion, ForGuests = true)]
    static ValidateTermsVersion.Responce HaveTermsChanged(Call call) => new() { was_changed_terms = call.Registered?.TermsAccepted < TermsInForce(call) };

    public static int TermsInForce(Call call) => call.Tables.All<ServerTermsRow>() is [.., var last] ? last.Version : 0;

    /// <summary>Nine digits, never with 0 in front: those are left to the theatre's own puppets.</summary>
    static string FreeSupportId(Call call)
    {
        while (true)
        {
            string id = RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000).ToString(CultureInfo.InvariantCulture);
            if (!call.Store.Value<bool>($"SELECT 1 FROM players WHERE support_id = {id}"))
                return id;
        }
    }
}

partial class Player
{
    public int TermsAccepted { get; set; }
}
