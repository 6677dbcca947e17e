/*
 * Lets the player choose a title from the ones she owns and sends it to the server.
 * OnPropertiesSet fills three lists, for front words, rear words and special plates, and each pick
 * or change of tab runs ShowChoice, which redraws the preview. Choice is worked out anew from the
 * tabs and lists at each reading, so preview, button and request agree.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenHomeProfileTitle : DialogProperties
{
    public Degree Degrees = null!;
}

/// <summary>The player puts her title together from two words, or takes a special plate.</summary>
sealed class ScreenHomeProfileTitle : DialogController<PScreenHomeProfileTitle>
{
    const int SpecialTab = 1, RearTab = 1;

    [Authored(Required = true)] WidgetToggle MasterToggleSpecialUsual = null!, MasterToggleFrontRear = null!;
    [Authored(Required = true)] WidgetItemBoxTitle specialNameBoxWidget = null!, normalFrontNameBoxWidget = null!, normalRearNameBoxWidget = null!;
    [Authored(Required = true)] TitlePlate preview = null!;
    [Authored(Required = true)] Button Yes = null!;
    [Authored] string nothingChosen = "";

    bool IsSpecial => MasterToggleSpecialUsual.Get() == SpecialTab;

    /// <summary>
    /// Only the open side counts, so a special plate and words are never sent together. With front
    /// 12, rear 30 and special 5 picked, the usual tab gives (12, 30, 0) and the special tab (0, 0,
    /// 5).
    /// </summary>
    Degree.Current Choice => IsSpecial
        ? new() { Special = specialNameBoxWidget.Get()?.ID ?? 0 }
        : new() { Front = normalFrontNameBoxWidget.Get()?.ID ?? 0, Rear = normalRearNameBoxWidget.Get()?.ID ?? 0 };

    /// <summary>
    /// The order must match the values of Degree.Type and the worn ids, because OnPropertiesSet
    /// zips the three together. A swap here would put titles into the wrong list.
    /// </summary>
    WidgetItemBoxTitle[] Lists => [normalFrontNameBoxWidget, normalRearNameBoxWidget, specialNameBoxWidget];

    protected override void OnCreate()
    {
        Yes.Clicked.Add(SetTitle);
        MasterToggleSpecialUsual.Changed.Add(_ => ShowChoice());
        MasterToggleFrontRear.Changed.Add(_ => ShowChoice());
        Array.ForEach(Lists, list => list.Chosen.Add(_ => ShowChoice()));
    }

    protected override void OnPropertiesSet()
    {
        int settings = ScreenCommonSort.SetProperties(ID, PScreenCommonSort.Screens.Title, PScreenCommonSort.Categories.Title);
        List<Degree.Item> owned = SortConfig.Sort(Properties.Degrees.Rows.Where(title => title.IsUnlocked), settings);
        Degree.Current worn = Properties.Degrees.CurrentSetting;
        foreach (var (list, kind, id) in Lists.Zip(Enum.GetValues<Degree.Type>(), [worn.Front, worn.Rear, worn.Special]))
        {
            list.Fill(owned.Where(title => title.DataType == kind).Reverse());
            // A refill while open, such as after a new sort order, keeps her pick. The first
            // filling takes the title she wears.
            list.Set(IsBeingShown ? list.Get() : Properties.Degrees.GetItem(id));
        }
        if (IsBeingShown)
            return;
        MasterToggleSpecialUsual.ClickDefaultToggle();
        MasterToggleFrontRear.ClickDefaultToggle();
    }

    /// <summary>
    /// This dialog pointed the shared sort settings at titles, so they are handed back to the icons
    /// of the profile when it closes.
    /// </summary>
    protected override void CheckProperties() => ScreenHomeProfile.SortIcons();

    protected override void OnHideAnimationEnd() => Array.ForEach(Lists, list => list.RemoveAll());

    void ShowChoice()
    {
        WidgetItemBoxTitle open = IsSpecial ? specialNameBoxWidget : MasterToggleFrontRear.Get() == RearTab ? normalRearNameBoxWidget : normalFrontNameBoxWidget;
        Array.ForEach(Lists, list => list.Object.Switch(list == open));
        MasterToggleFrontRear.Object.Switch(!IsSpecial);
        // One word is enough: front 12 with rear 0 leaves the button active. Only three zeros lock
        // it and show the nothingChosen text.
        Yes.Interactable = Choice is not { Front: 0, Rear: 0, Special: 0 };
        if (Yes.Interactable)
            preview.Show(Choice);
        else
            preview.Show(null, nothingChosen);
    }

    void SetTitle()
    {
        var request = new SetDegree.Request { my_degree_01 = Choice.Front, my_degree_02 = Choice.Rear, my_degree_03 = Choice.Special };
        ServerCall.Send<SetDegree.Response>(ApiName.SetDegree, request, reply =>
        {
            // The title from the reply is stored before the refresh, since the profile reads
            // CurrentSetting again.
            Properties.Degrees.CurrentSetting = new() { Front = reply.degree_01, Rear = reply.degree_02, Special = reply.degree_03 };
            UI.UpdateScreen(ScreenEnumerations.ScreenHomeProfile);
            Close();
        });
    }
}
