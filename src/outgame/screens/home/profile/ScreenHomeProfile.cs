/*
 * Fetches a player's record from the server and shows it as a profile card. GetProfileInfo sends
 * the request, Show turns the reply into a PScreenHomeProfile and opens it, and OnPropertiesSet
 * fills the card from those properties. IsUserProfile picks between the two forms: her own has the
 * lists of icons and characters, a guest's has one icon and a smaller sheet. IsBeingShown tells a
 * refill of the open card from its first filling, so a refill keeps the icon picked so far. That
 * pick lives in IconBoxWidget until CheckProperties sends it.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

/// <summary>A player's card with her records. On her own she also chooses her icon, which is sent when she closes it.</summary>
sealed class ScreenHomeProfile : DialogController<PScreenHomeProfile>
{
    [Authored(Required = true)] WidgetItemBoxIcon IconBoxWidget = null!;
    [Authored(Required = true)] WidgetItemBoxCharacter CharacterBoxWidget = null!;
    [Authored(Required = true)] Label PlayerName = null!, UserID = null!, Skin = null!, Icon = null!;
    [Authored(Required = true)] Label FreeDungeonHighScore = null!, FreeDungeonBestTime = null!, FreeDungeonTimesCleared = null!;
    [Authored(Required = true)] Label ExamBestTime = null!, ExamChallengedTimes = null!, ExamTimesCleared = null!, ExamBestRanking = null!;
    [Authored(Required = true)] Label AchievementsCompletionRate = null!, ResearchedCards = null!, ResearchedPotions = null!, ResearchedEquipments = null!;
    [Authored(Required = true)] TitlePlate TitleName = null!;
    [Authored(Required = true)] Image portrait = null!;
    [Authored(Required = true)] SceneObject ContentTransform = null!;
    [Authored(Required = true)] List<SceneObject> ShowIfUser = [];

    /// <summary>The sheet without the lists, which a guest's profile does not have.</summary>
    [Authored(Required = true)] Vector2 guestSize;

    Vector2 ownSize;

    /// <summary>Minutes, seconds and hundredths.</summary>
    public static string TimeText(int milliseconds) => $"{milliseconds / 60000:d3}:{milliseconds / 1000 % 60:d2}:{milliseconds % 1000 / 10:d2}";

    /// <summary>Makes the sort dialog that of the icons, and answers the id of their settings.</summary>
    public static int SortIcons() => ScreenCommonSort.SetProperties(ScreenEnumerations.ScreenHomeProfile, PScreenCommonSort.Screens.Icon, PScreenCommonSort.Categories.Icon);

    protected override void OnCreate()
    {
        // Kept before OnPropertiesSet first overwrites Object.Size. Without it, a guest's smaller
        // sheet could not be turned back into her own.
        ownSize = Object.Size;
        IconBoxWidget.ChosenIconChanged.Add(ShowIcon);
    }

    protected override void OnPropertiesSet()
    {
        bool isOwn = Properties.IsUserProfile;
        User.Profile.Simple? guest = isOwn ? null : Properties.Guest;
        ShowIfUser.ForEach(part => part.Switch(isOwn));
        Object.Size = isOwn ? ownSize : guestSize;
        ContentTransform.SetTop(isOwn ? 20 : -75);
        (UserID.Text, PlayerName.Text, Skin.Text) = (Properties.UserInfo.UserId, Properties.PlayerName, Properties.Skin.GetCurrent()?.Name ?? "");
        // Her own title comes from the local table, so a refresh after ScreenHomeProfileTitle has
        // stored a new one shows it. A guest's title is built from the ids in the reply, with 0
        // for any that is missing.
        TitleName.Show(isOwn ? Properties.Degrees.CurrentSetting : new() { Front = guest?.degree_01 ?? 0, Rear = guest?.degree_02 ?? 0, Special = guest?.degree_03 ?? 0 });
        ShowRecords();
        if (isOwn)
            FillLists();
        else
            ShowIcon(Properties.Icons.GetItem(guest?.icon ?? 0));
    }

    protected override void CheckProperties()
    {
        // Nothing is sent for a guest, without a choice, or when the choice is already the current
        // icon. With icon 3 current, choosing 3 sends nothing and choosing 7 sends my_icon = 7.
        if (!Properties.IsUserProfile || IconBoxWidget.ChosenIcon is not { } chosen || chosen.ID == Properties.Icons.GetCurrent()?.ID)
            return;
        ServerCall.Send<SetIcon.Response>(ApiName.SetIcon, new SetIcon.Request { my_icon = chosen.ID }, static reply =>
        {
            // The table takes the icon that the server answers, not the one requested, and must
            // have it before the header is refreshed. The callback is static, so it needs nothing
            // from the dialog, which is closing by then.
            NetworkDataStorage.Table<Icon>().SetCurrent(reply.icon);
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuHeader);
        });
    }

    protected override void OnHideAnimationEnd()
    {
        // Emptied only after the hide animation, so that the lists stay filled while the card is
        // still in sight.
        IconBoxWidget.RemoveAll();
        CharacterBoxWidget.RemoveAll();
    }

    void ShowIcon(Icon.Item? icon)
    {
        // The old name must be compared before the assignment below replaces it. The picture
        // springs from 80% to full size only on a change while the card is open. A null icon ends
        // as an empty name and the default picture.
        if (IsBeingShown && Icon.Text != icon?.Name)
            Tweens.Scale(portrait.Object, Vector2.One, 0.3f).From(new Vector2(0.8f)).Eased(Ease.OutBack);
        (Icon.Text, portrait.Sprite) = (icon?.Name ?? "", icon?.Icon ?? Data.Icon.DefaultIcon);
    }

    void ShowRecords()
    {
        // The size tag stays open, so everything after the number is small: 1234 with "回" gives
        // "1,234<size=80%>回" where thousands are grouped by commas.
        static string Counted(int number, string unit) => $"{number:n0}<size=80%>{unit}";

        var (free, exam, research) = (Properties.freeDungeonData, Properties.examData, Properties.researchData);
        (FreeDungeonHighScore.Text, FreeDungeonBestTime.Text, FreeDungeonTimesCleared.Text) = ($"{free.Highscore:n0}", TimeText(free.BestTime), Counted(free.TimesCleared, "回"));
        (ExamBestTime.Text, ExamBestRanking.Text) = (TimeText(exam.BestTime), Counted(exam.BestRanking, "位"));
        (ExamChallengedTimes.Text, ExamTimesCleared.Text) = (Counted(exam.TimesChallenged, "回"), Counted(exam.TimesCleared, "回"));
        (ResearchedCards.Text, ResearchedPotions.Text, ResearchedEquipments.Text) = ($"{research.ResearchedCards:n0}", $"{research.ResearchedPotions:n0}", $"{research.ResearchedEquipments:n0}");
        // The value is already a percentage, so the sign is added as plain text and nothing is
        // multiplied: 12.5 reads 12.50%.
        AchievementsCompletionRate.Text = $"{Properties.AchivementInfo:n2}<size=80%>%";
    }

    void FillLists()
    {
        // An icon that she has picked outlasts a new name or a new order.
        Icon.Item? worn = IsBeingShown ? IconBoxWidget.ChosenIcon : Properties.Icons.GetCurrent();
        List<Icon.Item> icons = SortConfig.Sort(Properties.Icons.Rows, SortIcons());
        // Unlocked icons come first in reversed order, then locked ones in sorted order. If the
        // sort gives 1, 2, 3, 4 and only 2 and 4 are unlocked, the list is 4, 2, 1, 3.
        IconBoxWidget.Fill(icons.Where(icon => icon.IsUnlocked).Reverse().Concat(icons.Where(icon => !icon.IsUnlocked)), keepsPlace: IsBeingShown);
        worn?.LongPressed = false;
        // The item was read before Fill and is put on after it, so the refill does not decide what
        // is chosen.
        IconBoxWidget.Wear(worn);

        List<Character.Item> heroines = [.. Properties.Characters.Rows.Where(heroine => heroine.IsUnlocked)];
        // Each unlocked heroine gets her counts before the box is filled with her. With 5 of 12
        // equipments and 8 of 20 cards unlocked, Information is made from (5, 8, 12, 20): both
        // unlocked counts first, then both totals.
        foreach (Character.Item heroine in heroines)
        {
            List<RunItemRow> equipment = Hers(Properties.Equipment.Rows), cards = Hers(Properties.Card.Rows);
            heroine.Information = new(equipment.Count(row => row.IsUnlocked), cards.Count(row => row.IsUnlocked), equipment.Count, cards.Count);

            List<RunItemRow> Hers(IEnumerable<RunItemRow> rows) => [.. rows.Where(row => row.DataType == heroine.DataType)];
        }
        CharacterBoxWidget.Fill(heroines);
    }
}

/// <summary>Opens the profile of whoever stands behind a support id.</summary>
static class GetProfileHelper
{
    /// <summary>The server sends an end of the number range for a best that nobody has set.</summary>
    public static int ValidateIntData(int value) => value is int.MaxValue or int.MinValue ? 0 : value;

    public static void GetProfileInfo(string supportId, bool isUserProfile)
    {
        // A call made while another request is running is dropped without a message, so a second
        // tap does not open a second profile.
        if (!ServerCall.IsBusy)
            ServerCall.Send<GetUserProfile.Response>(ApiName.GetUserProfile, new GetUserProfile.Request { support_id = supportId }, reply => Show(reply.profile, isUserProfile));
    }

    static void Show(User.Profile? profile, bool isUserProfile)
    {
        // Both halves of the profile are needed. If either is missing, the player gets a notice
        // and no card opens.
        if (profile is not { simple: { } simple, details: { } details })
        {
            Popups.Notice(PopupInfo.Popup.FirebaseInternal);
            return;
        }
        // A missing section is replaced by an empty one, so a profile without, say, an exam record
        // can still be shown.
        var (free, exam, research) = (details.free_dungeon ?? new(), details.exam ?? new(), details.item ?? new());
        // Bests go through ValidateIntData before they reach the card. An unset time of
        // int.MaxValue thus becomes 0 and reads 000:00:00, where TimeText would otherwise print
        // 35791:23:64.
        UIManager.Instance.Show(new PScreenHomeProfile
        {
            PlayerName = simple.name ?? "",
            IsUserProfile = isUserProfile,
            Guest = simple,
            AchivementInfo = NetworkDataStorage.Table<Mission>().GetCompletePercentage((uint)(details.mission?.permanently_clear_count ?? 0)),
            freeDungeonData = new() { Highscore = free.high_score, BestTime = ValidateIntData(free.best_time), TimesCleared = free.clear_count },
            examData = new() { BestTime = ValidateIntData(exam.best_time), BestRanking = ValidateIntData(exam.max_rank), TimesChallenged = exam.challenge_count, TimesCleared = exam.clear_count },
            researchData = new() { ResearchedCards = research.card_researched_count, ResearchedPotions = research.potion_researched_count, ResearchedEquipments = research.equip_researched_count },
        });
    }
}
