/*
 * Shows which research milestones a piece has reached and what each one brings. SetData fills the
 * markers from the piece's row in the ResearchEquipment table and stamps those already passed;
 * UpdateStudy is then called with rising progress while the gauge moves and stamps the rest on the
 * way. Markers and Milestones are matched by position.
 */
namespace Outgame.UI.Screens;

/// <summary>The four milestones of a piece of equipment: along its gauge, or as a list.</summary>
sealed class EnchantInfoController : Component
{
    /// <summary>Ids of achievements.</summary>
    public enum IconTypes { CardPick = 10, SlotOpen1 = 101, SlotOpen2, SlotOpen3, Stone25 = 1025, Stone50 = 1050, Stone75 = 1075, Stone100 = 1100 }

    /// <summary>
    /// Must stay ascending, since UpdateStudy stops at the first one not reached, and in the order
    /// of infoItems.
    /// </summary>
    public static readonly IReadOnlyList<int> Milestones = [25, 50, 75, 100];

    [Authored(Required = true)] List<EnchantInfoItemController> infoItems = [];

    /// <summary>
    /// A missing row or a percent without an entry is looked up as id 0.
    /// </summary>
    public static ResearchAchievement.Item? AchievementAt(ResearchEquipment.Item? item, int percent)
        => NetworkDataStorage.Table<ResearchAchievement>().GetItem(item?.Achievements.GetValueOrDefault(percent) ?? 0);

    public void SetData(Equipment.Item piece)
    {
        ResearchEquipment.Item? item = NetworkDataStorage.Table<ResearchEquipment>().GetItem(piece.ID);
        foreach ((EnchantInfoItemController marker, int percent) in infoItems.Zip(Milestones))
            marker.SetData(piece, AchievementAt(item, percent), piece.Progress >= percent);
    }

    public void UpdateStudy(float progress)
    {
        // At a progress of 60 the markers for 25 and 50 are unlocked and the loop ends at 75.
        for (int index = 0; index < infoItems.Count && progress >= Milestones[index]; index++)
            infoItems[index].Unlock();
    }
}

/// <summary>What one milestone brings; stamped once it is reached.</summary>
sealed class EnchantInfoItemController : Component
{
    [Authored(Required = true)] Image icon = null!;
    [Authored] Label? amount, title;
    [Authored(Required = true)] SceneObject reached = null!;
    [Authored] Particles? effect;
    [Authored] Colour unlockColor = new(0.5f, 0.5f, 0.5f), lockColor = Colour.White;

    public void SetData(Equipment.Item piece, ResearchAchievement.Item? achievement, bool isUnlock)
    {
        // A milestone without an achievement hides its whole marker.
        Object.Switch(achievement != null);
        icon.Sprite = achievement?.Icon;
        amount?.Text = achievement?.Num > 0 ? $"×{achievement.Num}" : "";
        title?.Text = achievement?.TitleFor(piece) ?? "";
        Mark(isUnlock);
    }

    /// <summary>
    /// UpdateStudy comes here again at each step of the animation, so a marker already stamped
    /// returns at once; otherwise its effect would start over each time.
    /// </summary>
    public void Unlock()
    {
        if (reached.IsOn)
            return;
        Mark(true);
        effect?.Play();
    }

    void Mark(bool isUnlock)
    {
        reached.Switch(isUnlock);
        icon.Tint = isUnlock ? unlockColor : lockColor;
    }
}
