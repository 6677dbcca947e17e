/*
 * Follows an account from registration through its profile settings to the notice of new terms.
 * Guests come from Server.NewGuest and have no user yet, while Player is already registered.
 * Changes are made through the public calls and then read back from a later reply, mostly a login,
 * so the tests see what was stored and not just what was answered.
 */
namespace Tests.Backends;

public class AccountTests : BackendTest
{
    [Fact]
    public void A_guest_registers_once_and_starts_with_a_heroine_ready_to_go()
    {
        TestPlayer guest = Server.NewGuest();
        Assert.False(guest.Call<IsUserRegistered.Response>(ApiName.IsUserRegistered).exists);
        guest.IsRefused(ApiName.Login, code: ApiErrorCode.UserUnregistered);

        User user = guest.Call<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = "はじめ" }).user!;

        User.Info info = user.info!;
        Assert.Matches("^[1-9][0-9]{8}$", user.support_id);
        Assert.Equal(("はじめ", 1, 10, 1), (info.profile!.simple!.name, info.profile.simple.user_level, info.bp, info.max_carry_cards));
        // Single also fails if she starts with more than one heroine.
        Assert.Equal((1, 1), info.character_list!.Values.Select(her => (her.level, her.max_carry_accessories)).Single());
        Assert.Contains(75513856u, info.costume_list!.Keys);
        Assert.Equal((Server.Id("アヴレルの似顔絵"), Server.Id("かけだしの")), (info.profile.simple.icon, info.profile.simple.degree_01));
        Assert.True(guest.Call<IsUserRegistered.Response>(ApiName.IsUserRegistered).exists);
        guest.IsRefused(ApiName.UserRegister, new UserRegister.Request { name = "もう一度" }, ApiErrorCode.RegisteredUser);
        // Stopping the server before the last login shows that the support id is stored and not
        // drawn anew.
        Server.Stop();
        Assert.Equal(user.support_id, guest.LogIn().user!.support_id);
    }

    [Theory]
    [InlineData(null, ApiErrorCode.NameLength)]
    [InlineData("あ", ApiErrorCode.NameLength)]
    [InlineData("あいうえおかきくけこさ", ApiErrorCode.NameLength)]
    [InlineData("<b>太字", ApiErrorCode.NameRange)]
    [InlineData("名 前", ApiErrorCode.NameRange)]
    [InlineData("ＦｕＣｋ君", ApiErrorCode.NgWord)]
    [InlineData("キチガイ", ApiErrorCode.NgWord)]
    public void Bad_names_are_refused(string? name, ApiErrorCode code)
    {
        Server.NewGuest().IsRefused(ApiName.UserRegister, new UserRegister.Request { name = name }, code);
        // Registering and renaming must keep the same rules, so each name is tried on both.
        Player.IsRefused(ApiName.ChangeName, new ChangeName.Request { name = name }, code);
    }

    [Fact]
    public void She_wears_only_what_she_owns_and_where_it_belongs()
    {
        int icon = Server.Id("ニムサの似顔絵"), front = Server.Id("かけだしの"), rear = Server.Id("座長");
        Player.IsRefused(ApiName.SetIcon, new SetIcon.Request { my_icon = icon });
        Player.IsRefused(ApiName.SetIcon, new SetIcon.Request { my_icon = PackedId.Giff });
        // She owns this title, as the later request for the second slot succeeds without a gift.
        // It is refused here for its place alone.
        Player.IsRefused(ApiName.SetDegree, new SetDegree.Request { my_degree_01 = rear });
        Player.IsRefused(ApiName.SetDegree, new SetDegree.Request { my_degree_03 = front });

        Player.Give(icon);
        Player.Call(ApiName.SetIcon, new SetIcon.Request { my_icon = icon });
        // The request fills just the second slot, and the first reads 0 afterwards: a request sets
        // all the slots, and those left out become empty.
        Player.Call(ApiName.SetDegree, new SetDegree.Request { my_degree_02 = rear });
        // Half-width kana and a full-width digit are allowed and must come back exactly as typed.
        Player.Call(ApiName.ChangeName, new ChangeName.Request { name = "ﾆﾑｻ推し２" });
        Player.Call(ApiName.SetReviewStatus, new SetReviewStatus.Request { status = User.Review.Status.CancelButtonWasPressed });

        User.Info info = Player.LogIn().user!.info!;
        User.Profile.Simple worn = info.profile!.simple!;
        Assert.Equal((icon, 0, rear, "ﾆﾑｻ推し２"), (worn.icon, worn.degree_01, worn.degree_02, worn.name));
        Assert.Equal(User.Review.Status.CancelButtonWasPressed, info.review!.status);
    }

    [Fact]
    public void New_terms_are_reported_until_she_logs_in()
    {
        bool HaveChanged() => Player.Call<ValidateTermsVersion.Responce>(ApiName.ValidateTermsVersion).was_changed_terms;

        Assert.False(HaveChanged());
        // The version list is swapped while the server runs, so the change must be noticed without
        // a restart. Logging in is what settles it for her.
        Server.Replace("ServerTerms", new { Version = 1 }, new { Version = 99 });
        Assert.True(HaveChanged());
        Player.LogIn();
        Assert.False(HaveChanged());
    }
}
