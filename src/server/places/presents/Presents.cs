using System.Globalization;

namespace Server;

/// <summary>Why a present came. The client has a text of its own for all but the last.</summary>
enum PresentKind
{
    LoginBonus = 1,
    Tutorial,
    ExamRankingReward,
    MarathonEventScoreReward,
    MarathonEventRankingReward,
    LeagueEventRankUpReward,
    LeagueEventFinalRankReward,
    LeagueEventRankingReward,
    Other,
}

static class Presents
{
    public const int DaysKept = 90;

    /// <summary>Puts a present into her box.</summary>
    /// <param name="description">What the box says about it.</param>
    public static User.Present SendPresent(this Call call, PresentKind kind, IEnumerable<Lot> lots, string? description = null)
    {
        var present = new User.Present
        {
            item_list = lots.ToMap(),
            message_id = (int)kind,
            description = description,
            delivery = call.Now,
            // A tutorial counts on its present, however long she stays away.
            expiration = kind == PresentKind.Tutorial ? 0 : call.Now + DaysKept * Days.Day,
        };
        foreach ((int item, int count) in present.item_list)
            call.Purse.Check(item, count);
        if (present.item_list.Count > 0)
            call.Info.present_list![(++call.Player.PresentsSent).ToString(CultureInfo.InvariantCulture)] = present;
        return present;
    }

    /// <summary>
    /// After one present the client removes those that the reply names; after all of them it keeps those. What she has no room for stays in the box.
    /// </summary>
    [Function(ApiName.OpenPresents)]
    static User.Info Open(Call call, OpenPresents.Request request)
    {
        OrderedDictionary<string, User.Present> box = call.Info.present_list!;
        if (request.present_id == "")
        {
            foreach (string each in box.Keys.ToList())
                TryOpen(call, each);
            call.Changes.present_list = box;
        }
        else
        {
            Refusal.Unless(request.present_id != null && box.ContainsKey(request.present_id), "there is no such present");
            User.Present present = box[request.present_id];
            call.Changes.present_list = TryOpen(call, request.present_id) ? new() { [request.present_id] = present } : [];
        }
        return call.Changes;
    }

    static bool TryOpen(Call call, string id)
    {
        Lot[] lots = [.. call.Info.present_list![id].item_list!.Select(entry => new Lot(entry.Key, entry.Value))];
        if (!lots.All(lot => call.Tables.HasItem(lot.Item) && call.Purse.HasRoomFor(lot.Item, lot.Count)))
            return false;
        call.Info.present_list.Remove(id);
        call.Purse.Grant(lots);
        return true;
    }

    [CatchUp]
    static void DropLapsed(Call call)
    {
        OrderedDictionary<string, User.Present> box = call.Info.present_list!;
        for (int place = box.Count - 1; place >= 0; place--)
        {
            if (box.GetAt(place).Value.expiration is > 0 and var end && call.Now >= end)
                box.RemoveAt(place);
        }
    }
}

partial class Player
{
    /// <summary>The last present's id.</summary>
    public long PresentsSent { get; set; }
}
