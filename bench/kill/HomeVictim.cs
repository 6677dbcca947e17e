/*
 * Takes new players through the tutorials one after another and reports to the watching process by
 * Witness.Say. Play sets this object as Web.Road, so requests come through Send, which reports the
 * player's record around known calls and hands them on to the test server. Follow drives the
 * lessons until they are through or nothing moves any more. The fields server and hasLooked belong
 * to the current player and must be set anew for each one, before requests arrive.
 */
using Outgame.Tests;
using Outgame.UI.Data;
using Server;
using TekaFirebaseApi;
using TekaFirebaseWrapper;
using Tests;

namespace Bench;

/// <summary>
/// A new player on her way from the first start through all tutorials, until she is killed; one who is through makes way for the next.
/// It lies on the road to the server, and says what her record holds after each answer.
/// </summary>
sealed class HomeVictim(int seed, string folder) : IWebRoad
{
    const string Marker = "player";

    TestServer server = null!;
    bool hasLooked;

    public void Play()
    {
        Witness.SayErrors();
        // Marker files count the players who are through. With player0 and player1 in the folder,
        // a new process goes on in folder 2, where the last one may have been killed halfway.
        for (int player = Directory.GetFiles(folder, $"{Marker}*").Length; ; player++)
        {
            var visitor = new Visitor(HeadlessDriver.Start((ulong)seed, Path.Combine(folder, $"{player}"))) { IsNew = true };
            visitor.StartServer();
            (server, Web.Road, hasLooked) = (visitor.Server, this, false);
            Outgame.Opening.Begin();
            var pupil = new Pupil(visitor, (ulong)seed);
            if (!Follow(pupil))
                return;
            // Follow presses nothing if the tutorials are through already, so she can still be at
            // the title here and has to go in.
            if (Outgame.UI.Core.UIManager.Instance.CurrentLayoutID is Outgame.UI.Utility.LayoutEnumerations.None or Outgame.UI.Utility.LayoutEnumerations.Title)
                visitor.GoIn(showsBonus: false);
            pupil.Faults().ForEach(fault => Witness.Say("fault", fault));
            // Said before the marker is written: after a kill between the two, HomeWitness has
            // dropped its record and the same player is simply taken up again.
            Witness.Say("through");
            File.WriteAllText(Path.Combine(folder, $"{Marker}{player}"), "");
        }
    }

    Task<WebAnswer> IWebRoad.Send(WebRequest request)
    {
        IWebRoad road = server;
        if (Routes.CallAt(request.Path) is not { } call || TekaFirebase.Instance.CurrentUser?.UserId is not { } uid)
            return road.Send(request);
        // Looked up before the first call is sent, so that it shows what the last process has left
        // and not what this call changes.
        if (!hasLooked)
            Witness.Say("found", Record(uid));
        hasLooked = true;
        // Must be said before "calling", because HomeWitness forgets the saved run as soon as it
        // hears of a DungeonEnd.
        if (call == ApiName.DungeonEnd && WireJson.ReadRequest<DungeonEnd.Request>(request.Body)!.status == DungeonEnd.Status.Retire)
            Witness.Say("giving up");
        Witness.Say("calling", $"{call}");
        return road.Send(request).ContinueWith(sent =>
        {
            Witness.Say("answered", Record(uid));
            return sent.Result;
        }, TaskScheduler.Default);
    }

    static bool Follow(Pupil pupil)
    {
        bool wasSaved = false;
        for ((string where, double since) = (Pupil.Where(), Clock.Now); !Pupil.IsThrough; pupil.Act())
        {
            // A lesson begins anew; and the file is only looked for now and then.
            if (Clock.FrameCount % 60 == 0 && wasSaved != (InGame.isInDungeon && InGame.GameModel?.IsForceTutorial == false && GameSave.IsSaved()) && (wasSaved = !wasSaved))
            {
                // Reached only when the check has changed its answer to saved; a change back to
                // unsaved just flips wasSaved.
                GameSave.Finish();
                Witness.Say("saved");
            }
            if (Pupil.Where() != where)
            {
                (where, since) = (Pupil.Where(), Clock.Now);
            }
            else if (Clock.Now - since > Pupil.Patience)
            {
                Witness.Say("fault", $"she stands still {where}");
                return false;
            }
        }
        return true;
    }

    /// <summary>Her purse, a bar, and her goods.</summary>
    string Record(string uid) => server.Backend.Desk.Act(uid, call =>
    {
        if (call.Registered?.Info is not { } info)
            return "nobody";
        IEnumerable<string> purse = call.Tables.All<CurrencyRow>().Select(row => $"{call.Purse.Count(row.ID)}")
            .Concat(info.material_list!.Values.Concat<User.Counted>(info.gacha_ticket_list!.Values).Concat(info.research_ticket_list!.Values).Concat(info.strengthen_ticket_list!.Values).Select(stack => $"{stack.num}"));
        IEnumerable<string> goods =
        [
            .. info.equip_list!.Select(piece => $"{piece.Key}:{call.Purse.Progress(piece.Key)}:{piece.Value.slot_list?.slot1?.effect}:{piece.Value.slot_list?.slot1?.draft_effect}"),
            .. info.card_list!.Keys.Concat(info.potion_list!.Keys).Select(item => $"{call.Purse.Progress(item)}"),
            $"{info.present_list!.Count} presents, {info.dungeon_history!.Values.Sum(history => history.clear_count)} wins, in {info.active_dungeon?.dungeon_id}",
        ];
        // HomeWitness compares the two sides of the bar. If "3 5|7" becomes "2 5|7" during a
        // bargain, only the purse has changed and the bargain is half booked; "2 5|8" is whole.
        return $"{string.Join(' ', purse)}|{string.Join(' ', goods)}";
    }, forGuests: true);
}
