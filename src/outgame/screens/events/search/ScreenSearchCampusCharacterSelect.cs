/*
 * Lets the player pick a heroine, the hours and the stamina for a place, and starts the search on
 * the server. The place comes from the PScreenSearchCampus record, which must have been given its
 * CampusID before this dialog opens. Every change of heroine goes through Choose, which keeps the
 * chosen field, the list's mark, the name and the start button in step; StartSearch then reads
 * that field together with the toggles and the slider.
 */
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

sealed class PScreenSearchCampusCharacterSelect : DialogProperties
{
    public Character Character = null!;
    public SearchCampus SearchCampus = null!;
    public UserInfo UserInfo = null!;
}

/// <summary>Who is to search the chosen place, for how long and with how much stamina.</summary>
sealed class ScreenSearchCampusCharacterSelect : DialogController<PScreenSearchCampusCharacterSelect>, IUpdate
{
    const int MinBpUse = (int)SearchCampusStart.UseBP._1, MaxBpUse = (int)SearchCampusStart.UseBP._5;

    /// <summary>By the heroine's type.</summary>
    static readonly int[] analyticsCodes = [0, 1, 4, 3, 5, 2];

    [Authored(Required = true)] Label areaName = null!, campusName = null!, characterName = null!, dropRateText = null!;
    [Authored(Required = true)] Image scenery = null!;
    [Authored(Required = true)] WidgetSearchCampusCharacterList characterList = null!;
    [Authored(Required = true)] WidgetSwitchCharacter characterMain = null!;

    /// <summary>Its toggles are numbered by their hours.</summary>
    [Authored(Required = true)] WidgetToggle hours = null!;
    [Authored(Required = true)] WidgetSlider bp = null!;
    [Authored(Required = true)] Button startSearchButton = null!;

    Character.Item? chosen;

    static PScreenSearchCampus Overview => UI.Record<PScreenSearchCampus>();

    int Stamina => Properties.UserInfo.BP ?? 0;

    /// <summary>
    /// The figure does not move by itself; without this call each frame it would stay where its
    /// last step left it.
    /// </summary>
    public void Update() => characterMain.UpdateView(Clock.FrameTime);

    protected override void OnCreate()
    {
        characterList.Chosen.Add(SetItem);
        bp.Callback = amount => dropRateText.Text = $"{amount}";
        startSearchButton.Clicked.Add(StartSearch);
    }

    protected override void OnPropertiesSet()
    {
        // Without a place there is nothing to offer, so the dialog is left unfilled.
        if (Overview.GetItem() is not { } place)
            return;
        areaName.Text = PScreenSearchCampus.AreaName(Overview.AreaNumber);
        campusName.Text = place.CampusName;
        scenery.Sprite = place.CampusBanner;

        // Candidates are the heroines named by the place's drops, each once. One counts as busy if
        // she is out at any place, not just at this one.
        List<Searcher> searchers =
        [
            .. Overview.DropsOf(place).Select(drop => Properties.Character.GetItem(drop.CampusDropCharaID)).OfType<Character.Item>().Distinct()
                .Select(her => new Searcher(her, IsBusy: Properties.SearchCampus.Rows.Any(other => other.ActiveCampus?.character_id == her.ID))),
        ];
        characterList.Fill(searchers);
        // The first available heroine in list order is chosen in advance. With none, null disables
        // the start button and hides the figure.
        Choose(searchers.Find(searcher => searcher.IsAvailable)?.Heroine);
        characterMain.Object.Switch(chosen != null);
        characterMain.PlayIn(chosen);

        GameSettings settings = LocalDataStorage.Instance.Settings;
        // With BPConfirmation on, the slider offers the full range even beyond the stamina at
        // hand, and NotEnoughBP steps in at the start. With it off, the stamina caps the range,
        // but never below MinBpUse, so a player with less than that is still stopped by
        // NotEnoughBP.
        int most = settings.BPConfirmation ? MaxBpUse : Math.Clamp(Stamina, MinBpUse, MaxBpUse);
        bp.SetRange(MinBpUse, most);
        // The remembered amount may lie above what this range now allows, so it is clamped to it.
        bp.Set(Math.Clamp(settings.BPUsage, MinBpUse, most));
        hours.Set((int)SearchCampusStart.SearchHours._1);
    }

    protected override void OnHideAnimationEnd() => characterList.RemoveAll();

    void SetItem(Searcher? searcher)
    {
        // A press on the heroine already shown would otherwise send her out and in again.
        if (searcher == null || searcher.Heroine == chosen)
            return;
        Choose(searcher.Heroine);
        characterMain.StartChangeAnimation(searcher.Heroine);
    }

    /// <summary>
    /// Sets the choice without moving the figure; callers start the fitting animation themselves,
    /// PlayIn on opening and StartChangeAnimation on a change. Null stands for nobody, for which
    /// the list is given id 0.
    /// </summary>
    void Choose(Character.Item? heroine)
    {
        chosen = heroine;
        characterList.Set(heroine?.ID ?? 0);
        characterName.Text = heroine?.Name ?? "みんな出はらっています";
        startSearchButton.Interactable = heroine != null;
    }

    bool NotEnoughBP()
    {
        if (Stamina >= bp.Get())
            return false;
        // The refill dialog is told the amount wanted, which is set back to 0 when it closes. The
        // search does not go on by itself afterwards; start has to be pressed again.
        UI.Show(new PScreenHomeBP { BPUse = bp.Get(), CloseCallback = () => UI.Record<PScreenHomeBP>().BPUse = 0 });
        return true;
    }

    void StartSearch()
    {
        // The order matters: NotEnoughBP may open a dialog, so it is asked only once there is a
        // heroine to send.
        if (chosen is not { } heroine || NotEnoughBP())
            return;
        var request = new SearchCampusStart.Request
        {
            campus_id = Overview.CampusID,
            character_id = heroine.ID,
            search_hours = (SearchCampusStart.SearchHours)hours.Get(),
            use_bp = (SearchCampusStart.UseBP)bp.Get(),
        };
        ServerCall.Send<User.Info>(ApiName.SearchCampusStart, request, user =>
        {
            // Booked before the screens are updated, as they draw from this data.
            NetworkDataStorage.Instance.Apply(user, Category.UserInfo, Category.SearchCampus, Category.Mission);
            Close();
            UI.UpdateScreen(ScreenEnumerations.ScreenMainMenuHeader, ScreenEnumerations.ScreenSearchCampus, ScreenEnumerations.ScreenCommonBP);
            AudioManager.Instance.PlaySE("lantern");
            // The code is picked by the number of the heroine's type: type 2 in area 3 gives a
            // label starting with 4_3_. A type beyond the six codes falls back to 0.
            AnalyticsManager.TrackEvent("campus", $"{analyticsCodes.ElementAtOrDefault((int)heroine.DataType)}_{Overview.AreaNumber}_{request.search_hours}");
        });
    }
}

sealed record Searcher(Character.Item Heroine, bool IsBusy)
{
    public bool IsAvailable => Heroine.IsUnlocked && !IsBusy;
}

sealed class WidgetSearchCampusCharacterList : WidgetItemBox<Searcher>
{
    public override void Override(Searcher? record) => (currentItem, itemID) = (record, record?.Heroine.ID ?? 0);

    /// <summary>
    /// Changes the id alone; currentItem stays as it was.
    /// </summary>
    public override void Override(int id) => itemID = id;
}

sealed class PWidgetSearchCharacter : PWidgetItemBoxItem<Searcher>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label reason = null!;

    public override void Reset(Searcher? record)
    {
        Clickable = record?.IsAvailable == true;
        base.Reset(record);
        Object.Name = $"{record?.Heroine.DataType}";
        itemFace.Show(record?.Heroine);
        itemFace.IsGrey = !Clickable;
        // Seen only on cells that cannot be pressed. Being out is checked first, so the other text
        // is left for those not unlocked.
        reason.Text = record?.IsBusy == true ? "探索中" : "未加入";
        reason.Object.Parent!.Switch(!Clickable);
    }

    public override void ShortPress() => Choose();

    public override void LongPress() => Choose();

    /// <summary>
    /// An empty cell has no id to compare and is never marked, not even for id 0.
    /// </summary>
    public override void Do(int chosenId) => itemFace.IsChosen = Item?.Heroine.ID == chosenId;
}
