/*
 * Checks login bonuses over a long run of days, a clock that is set back, and how presents appear
 * in replies. The bonuses are told apart by their ids, and each reply gives the stamp reached in
 * each of them.
 */
namespace Tests.Backends;

public class LoginTests : BackendTest
{
    const int welcome = 1, comeback = 2, normal = 3;

    [Fact]
    public void The_welcome_ends_the_stamp_card_begins_again_and_a_long_absence_is_greeted()
    {
        List<Login.Response> days = [];
        for (int day = 0; day < 45; day++)
        {
            // The clock moves before the login, so the gap belongs to that day. Fourteen days are
            // not yet a long absence, fifteen are.
            Server.Pass(days: day switch { 5 => 14, 35 => 15, _ => 1 });
            days.Add(Player.LogIn());
        }
        // A bonus missing from the reply reads as 0.
        IEnumerable<int> Stamps(int bonus) => days.Select(day => day.login_bonus!.GetValueOrDefault(bonus));

        Assert.Equal([.. Enumerable.Range(1, 7), .. new int[38]], Stamps(welcome));
        // The card has 31 stamps and neither gap resets it; the 32nd login starts again at 1.
        Assert.Equal([.. Enumerable.Range(1, 31), .. Enumerable.Range(1, 14)], Stamps(normal));
        Assert.Equal([.. new int[35], .. Enumerable.Range(1, 7), 0, 0, 0], Stamps(comeback));
        // The fifteen-day gap began the count anew, and ten logins have followed since.
        Assert.Equal(10, days[^1].user!.info!.login_status!.continual_login);
    }

    [Fact]
    public void With_the_clock_set_back_her_login_lies_in_the_clients_today_and_her_stamina_stays()
    {
        Player.Do(call => call.Purse.SpendStamina(10));
        Server.Pass(hours: 2);
        Player.LogIn();
        Server.Pass(days: -30);

        User.Info info = Player.LogIn().user!.info!;
        // Two hours brought 4 stamina back. Going back 30 days must neither take it away nor leave
        // the last login in the future.
        Assert.Equal((Server.Clock.GetUtcNow().ToUnixTimeMilliseconds(), 4), (info.login_status!.last_login, info.bp));
    }

    [Fact]
    public void A_reply_names_the_presents_that_arrived_and_opening_all_leaves_an_empty_box()
    {
        Player.LogIn();
        User.Info changes = Player.Ask(call =>
        {
            call.SendPresent(PresentKind.Other, [new Lot(PackedId.Giff, 2), new Lot(PackedId.Giff, 3)]);
            return call.Changes;
        });
        // Two lots of the same item become one entry of 5, and presents from the earlier login are
        // not named again.
        Assert.Equal(5, Assert.Single(changes.present_list!).Value.item_list![PackedId.Giff]);

        var opened = Player.Call<User.Info>(ApiName.OpenPresents, new OpenPresents.Request { present_id = "" });
        Assert.Empty(opened.present_list!);
        Assert.Equal(Player.Count(PackedId.Giff), opened.Giff);
    }
}
