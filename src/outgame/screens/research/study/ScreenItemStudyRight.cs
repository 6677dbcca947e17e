/*
 * The panel where research is paid, with the half for cards and potions; equipment goes to the
 * other half of the class. SetCardPotion finds the recipe and fills the shelf, SetMaxRaiseCount
 * sets the slider's range, and SetRaiseCount works out gain, prices and preview for the chosen
 * steps. A paying button leads to SendCardPotionResearch, and its reply to
 * CompleteCardPotionResearch, which plays the centre's sequence before the slider is set anew.
 * raiseCount and nowNeedStone carry the last choice from the slider to the buttons.
 */
using Protocol;
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;
using ResearchItem = Outgame.UI.Data.ResearchItem;

namespace Outgame.UI.Screens;

/// <summary>Where research is paid. Cards and potions go by steps, for Giff and materials or for stones.</summary>
[InLayout(LayoutEnumerations.FooterItemStudyDeatil, ScreenEnumerations.ScreenItemStudyCenter)]
sealed partial class ScreenItemStudyRight() : WorkshopCounter<PScreenItemStudyRight>("Research")
{
    [Authored(Required = true)] SceneObject cardPotion = null!, equipment = null!;
    [Authored(Required = true)] MaterialShelf materials = null!;
    [Authored(Required = true)] WidgetSlider raiseSlider = null!;
    [Authored(Required = true)] Label raiseRate = null!;
    [Authored(Required = true)] ButtonInfoController studyGiffButton = null!, studyStoneButton = null!;

    ResearchItem.Item? researchItem;
    /// <summary>
    /// Both are written by SetRaiseCount alone and read at the click, so they match what the panel
    /// shows.
    /// </summary>
    int raiseCount, nowNeedStone;

    static PScreenItemStudyCenter Center => UI.Record<PScreenItemStudyCenter>();

    protected override void OnCreate()
    {
        // The one way into SetRaiseCount, so setting the slider from code counts on this as well.
        raiseSlider.Callback = SetRaiseCount;
        studyGiffButton.Button.Clicked.Add(() => SendCardPotionResearch(useStone: false));
        studyStoneButton.Button.Clicked.Add(() => UI.Show(new PScreenStudyStrengthenConfirm
        {
            IsStudy = true,
            StoneAmount = nowNeedStone,
            ClickAction = () => SendCardPotionResearch(useStone: true),
        }));
        studyTicketButton.Button.Clicked.Add(SendEquipmentResearch);
    }

    protected override void Build()
    {
        bool isEquipment = Properties.Category == Category.Equipment;
        equipment.Switch(isEquipment);
        cardPotion.Switch(!isEquipment);
        // Equipment has its own rows and gauges, so neither recipe nor slider is prepared for it.
        if (isEquipment)
        {
            SetEquipment();
            return;
        }
        SetCardPotion();
        // Must come after SetCardPotion, which finds the researchItem whose step width is used
        // here.
        SetMaxRaiseCount();
    }

    static void UpdateRaiseGauge(float wouldBe) => Center.UpdateRaiseGaugeCallback?.Invoke(wouldBe);

    void SetCardPotion()
    {
        Material.Type kind = Properties.Category == Category.Card ? Material.Type.Ink : Material.Type.Herb;
        researchItem = Properties.ResearchItem.GetItem(Properties.Item?.ID ?? 0);
        materials.Show(Properties.Material.Rows.Where(material => material.DataType == kind), researchItem);
    }

    void SetMaxRaiseCount()
    {
        // With steps left the slider runs from 1, so at least one step is chosen; with none it is
        // fixed at 0, which closes both buttons.
        int maxRaiseCount = Workshop.StepsLeft(Properties.Progress, researchItem?.IncreaseWidth ?? 0), first = Math.Min(1, maxRaiseCount);
        raiseSlider.SetRange(first, maxRaiseCount);
        raiseSlider.Set(first);
    }

    void SetRaiseCount(int count)
    {
        raiseCount = count;
        // Capped at the end, so the last step may be worth less than its full width, and the text
        // below shows that smaller gain.
        float wouldBe = Math.Min(Workshop.Raised(Properties.Progress, count * (researchItem?.IncreaseWidth ?? 0)), Workshop.Researched);
        raiseRate.Text = $"{wouldBe - Properties.Progress:0.###}%UP";
        bool hasMaterials = materials.SetNeedCount(count);
        // Here progressMax closes the button for two reasons: no step is chosen, or the materials
        // do not cover the count.
        studyGiffButton.SetData(count * (researchItem?.UseGiff ?? 0), Properties.Giff, progressMax: count == 0 || !hasMaterials);
        // The count is taken as at least 1, so a price for one step is worked out even at 0, where
        // the button is closed anyway.
        nowNeedStone = researchItem == null ? 0 : Workshop.StonesToResearch(PackedId.ClassOf(researchItem.ID), materials.Ranks, Math.Max(1, count));
        studyStoneButton.SetData(nowNeedStone, Properties.Stones, progressMax: count == 0);
        UpdateRaiseGauge(wouldBe);
    }

    void SendCardPotionResearch(bool useStone)
    {
        // Without a step or an item nothing is sent.
        if (raiseCount <= 0 || Properties.Item is not { } item)
            return;
        var request = new TekaFirebaseApi.ResearchItem.Request { item_id = (uint)item.ID, num = raiseCount, use_drop_stone = useStone };
        ServerCall.Send<User.Info>(ApiName.ResearchItem, request, reply => Play(CompleteCardPotionResearch(item, reply)));
    }

    IEnumerator<Wait> CompleteCardPotionResearch(ResearchableRow item, User.Info reply)
    {
        // Kept for the analytics, since item.Progress is the new value once the reply is applied.
        float prevProgress = item.Progress;
        // Cards take the reply through their own table, with isOverridePick off, and so are not
        // among the categories given to Apply.
        NetworkDataStorage.Table<Card>().FirebaseUserInfo(reply, isOverridePick: false);
        NetworkDataStorage.Instance.Apply(reply, Category.UserInfo, Category.Potion, Category.Material, Category.Mission, Category.Currency);
        Purses.Refresh();
        SetCardPotion();
        yield return Wait.For(Blocking(Center.StudySequenceCallback?.Invoke()));

        // Waits for the sequence, which ends by clearing the preview; set earlier, the preview of
        // the next step would be wiped out.
        SetMaxRaiseCount();
        if (item.IsResearched)
        {
            UI.Show(new PScreenItemStudyComplete { Item = item });
            StudyAnalytics.TrackEventCard(item.ID);
        }
        StudyAnalytics.TrackEventProgress(item.ID, prevProgress, item.Progress);
    }
}
