namespace Outgame.UI.Core;

/// <summary>A dungeon's three stars, each lit by its own mission.</summary>
sealed class MissionStars : Component
{
    [Authored(Required = true)] List<Image> Stars = [];
    [Authored(Required = true)] Sprite StarOn = null!, StarOff = null!;

    public void SetStars(Dungeon.Item dungeon)
    {
        foreach (var (slot, star) in Stars.Index())
            star.Sprite = dungeon.IsMissionCleared(slot) ? StarOn : StarOff;
    }
}

/// <summary>A dungeon's difficulty on a ribbon of its colour.</summary>
sealed class DifficultyMark : Component
{
    [Authored(Required = true)] Label DifficultyText = null!;

    /// <summary>From normal to hell.</summary>
    [Authored(Required = true)] List<Sprite> ribbons = [];

    public void Show(Dungeon.Item.DifficultyType difficulty)
    {
        DifficultyText.Text = Dungeon.DifficultyTypeToString(difficulty);
        if (ribbons.ElementAtOrDefault((int)difficulty - 1) is { } ribbon)
            Object.Get<Image>()!.Sprite = ribbon;
    }
}

/// <summary>A dungeon's missions in words; those that are done step back.</summary>
sealed class MissionLines : Component
{
    [Authored(Required = true)] Label MissionInfoText = null!;
    [Authored(Required = true)] string MissionOnColor = "", MissionOffColor = "";

    public void Show(Dungeon.Item dungeon) => MissionInfoText.Text = string.Join('\n',
        Missions(dungeon).Select(each => $"<color=#{(dungeon.IsMissionCleared(each.Slot) ? MissionOffColor : MissionOnColor)}>・{each.Mission.Description}</color>"));

    /// <summary>Without the empty slots.</summary>
    public static IEnumerable<(int Slot, DungeonMission.Item Mission)> Missions(Dungeon.Item dungeon)
    {
        foreach (var (slot, id) in dungeon.MissionIDs.Index())
        {
            if (id > 0 && NetworkDataStorage.Table<DungeonMission>().GetItem(id.Value) is { } mission)
                yield return (slot, mission);
        }
    }
}
