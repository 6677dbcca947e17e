/*
 * Serves the calls that read or change what a player shows of herself: her name, icon and titles,
 * and a look at anyone by support id. The setters write the stored profile and the reply in one
 * chained assignment, so both carry the same value. Registration also comes here: it has a name
 * checked by CheckedName before the player is made, and calls WearTheFirst after the starting
 * gifts are granted, because that picks from the lists of what she owns.
 */
namespace Server;

/// <summary>Something that no name may contain, in whichever kana, width or case.</summary>
sealed record ServerNgWordRow(string Word);

static class Profiles
{
    /// <summary>
    /// The type part of a title's packed id; it decides the one slot where that title can be worn.
    /// </summary>
    const int frontWord = 1, rearWord = 2, plate = 3;

    [Function(ApiName.ChangeName)]
    static ChangeName.Response Rename(Call call, ChangeName.Request request) => new() { name = call.Player.Profile.name = CheckedName(call, request.name) };

    [Function(ApiName.GetUserProfile)]
    static GetUserProfile.Response LookUp(Call call, GetUserProfile.Request request)
    {
        if (Troupe.Of(call.Tables).Find(request.support_id) is { } puppet)
            return new() { profile = puppet.Profile };
        // Her own id is answered with the player this call already holds, not with another one
        // loaded from the store.
        Player? player = request.support_id == call.Player.SupportId ? call.Player : Player.WithSupportId(call.Store, request.support_id ?? "");
        return new() { profile = player?.Info.profile ?? throw new Refusal("nobody has that support id") };
    }

    [Function(ApiName.SetIcon)]
    static SetIcon.Response WearIcon(Call call, SetIcon.Request request)
    {
        Refusal.Unless(PackedId.ClassOf(request.my_icon) == DataClass.Icon && call.Purse.Owns(request.my_icon), "she has no such icon");
        return new() { icon = call.Player.Profile.icon = request.my_icon };
    }

    [Function(ApiName.SetDegree)]
    static SetDegree.Response WearTitle(Call call, SetDegree.Request request)
    {
        // Zero empties a slot and needs no ownership. A rear word sent for the front slot has type
        // 2 instead of 1 and is refused, even if she owns it.
        int Owned(int title, int place) => title == 0 || IsTitle(title, place) && call.Purse.Owns(title) ? title : throw new Refusal("she has no such title");

        // As first word, second word and plate, (5, 6, 0) and (0, 0, 7) pass, but (5, 0, 7) is
        // refused.
        Refusal.Unless(request is { my_degree_03: 0 } or { my_degree_01: 0, my_degree_02: 0 }, "a plate is worn alone");
        User.Profile.Simple profile = call.Player.Profile;
        return new()
        {
            degree_01 = profile.degree_01 = Owned(request.my_degree_01, frontWord),
            degree_02 = profile.degree_02 = Owned(request.my_degree_02, rearWord),
            degree_03 = profile.degree_03 = Owned(request.my_degree_03, plate),
        };
    }

    [Function(ApiName.SetReviewStatus)]
    static User.Info NoteReview(Call call, SetReviewStatus.Request request)
    {
        // A C# enum can hold any number, so an undefined one has to be stopped before it is
        // stored.
        Refusal.Unless(Enum.IsDefined(request.status), "there is no such status");
        call.Info.review!.status = request.status;
        return call.Changes;
    }

    public static void WearTheFirst(Call call)
    {
        User.Profile.Simple profile = call.Player.Profile;
        // Without a fitting item FirstOrDefault gives 0, the same value with which WearTitle
        // empties a slot.
        profile.icon = (int)call.Info.icon_list!.Keys.FirstOrDefault();
        profile.degree_01 = (int)call.Info.degree_list!.Keys.FirstOrDefault(title => IsTitle(title, frontWord));
        profile.degree_02 = (int)call.Info.degree_list.Keys.FirstOrDefault(title => IsTitle(title, rearWord));
    }

    public static string CheckedName(Call call, string? name)
    {
        if (PlayerName.FaultOf(name) is { } fault)
            throw new Refusal(fault, "that is no name");
        string folded = Folded(name!);
        // Both sides are folded alike and compared as substrings, so a listed word is also found
        // in the middle of a longer name.
        Refusal.Unless(!call.Tables.All<ServerNgWordRow>().Any(row => folded.Contains(Folded(row.Word))), "that name would offend", ApiErrorCode.NgWord);
        return name!;
    }

    static bool IsTitle(long item, int place) => PackedId.ClassOf(item) == DataClass.Title && PackedId.FetchType(item) == place;

    /// <summary>
    /// Katakana is shifted onto hiragana by its distance from the first sign: 'カ' lies 10 after 'ァ'
    /// and becomes 'か', 10 after 'ぁ'. Other signs go through PlayerName.Narrow, and lower case
    /// comes last.
    /// </summary>
    static string Folded(string text) => string.Concat(text.Select(c => char.ToLowerInvariant(c switch
    {
        >= 'ァ' and <= 'ヶ' => (char)(c - 'ァ' + 'ぁ'),
        _ => PlayerName.Narrow(c),
    })));
}
