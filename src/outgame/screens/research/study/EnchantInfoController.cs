namespace Outgame.UI.Screens;

/// <summary>The four milestones along the gauge of a piece of equipment.</summary>
sealed class EnchantInfoController : Component
{
    /// <summary>Ids of achievements.</summary>
    public enum IconTypes { CardPick = 10, SlotOpen1 = 101, SlotOpen2, SlotOpen3, Stone25 = 1025, Stone50 = 1050, Stone75 = 1075, Stone100 = 1100 }

    public static readonly IReadOnlyList<int> Milestones = [25, 50, 75, 100];

    [Authored(Required = true)] List<EnchantInfoItemController> infoItems = [];

    public static ResearchAchievement.Item? AchievementAt(ResearchEquipment.Item? item, int percent)
        => NetworkDataStorage.Table<ResearchAchievement>().GetItem(item?.Achievements.GetValueOrDefault(percent) ?? 0);

    public void SetData(ResearchEquipment.Item? item, float progress)
    {
        foreach ((EnchantInfoItemController marker, int percent) in infoItems.Zip(Milestones))
            marker.SetData(AchievementAt(item, percent), progress >= percent);
    }

    public void UpdateStudy(float progress)
    {
        for (int index = 0; index < infoItems.Count && progress >= Milestones[index]; index++)
            infoItems[index].Unlock();
    }
}

/// <summary>What one milestone brings; stamped once it is reached.</summary>
sealed class EnchantInfoItemController : Component
{
    [Authored(Required = true)] Image icon = null!;
    [Authored(Required = true)] Label amount = null!;
    [Authored(Required = true)] SceneObject reached = null!;
    [Authored(Required = true)] Particles effect = null!;
    [Authored] Colour unlockColor = new(0.5f, 0.5f, 0.5f), lockColor = Colour.White;

    public void SetData(ResearchAchievement.Item? achievement, bool isUnlock)
    {
        Object.Switch(achievement != null);
        icon.Sprite = achievement?.Icon;
        amount.Text = achievement?.Num > 0 ? $"×{achievement.Num}" : "";
        Mark(isUnlock);
    }

    public void Unlock()
    {
        if (reached.IsOn)
            return;
        Mark(true);
        effect.Play();
    }

    void Mark(bool isUnlock)
    {
        reached.Switch(isUnlock);
        icon.Tint = isUnlock ? unlockColor : lockColor;
    }
}
