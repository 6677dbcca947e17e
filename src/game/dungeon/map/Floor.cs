namespace Teka.DungeonMap;

/// <summary>
/// One floor: a grid of cells from the start in row 0 to the last row. This file is its life from the opening to the end;
/// its cells, how they are laid out, their enemies and their view have a file each.
/// </summary>
partial class Floor : GameSection<Floor>
{
    static Floor() => RunScope.OnReset(() => (CurrentCell, IsNotifyFloorStart) = (null, true));

    public Floor(FloorModel? model) : base(model) { }

    public Floor(FloorSave? floorSave) : base(null, null, floorSave?.FloorLog) { }

    /// <summary>The cell on which the heroine stands.</summary>
    public static IDungeonCell? CurrentCell { get; set; }
    /// <summary>A new floor waits for the server's answer before it opens.</summary>
    public static bool IsNotifyFloorStart { get; set; } = true;

    /// <summary>The floor is open: its cells answer taps.</summary>
    public bool IsFirstScrollingFinished => false;
    public List<HappeningModel> HappeningList => [];
    public List<LootModel> ShopCollection => [];

    public static List<HappeningModel>? GetHappeningList() => GetCurrent()?.HappeningList;
    public static List<LootModel>? GetShopCollection() => GetCurrent()?.ShopCollection;

    public FloorModel? GetAndConverModel() => GetModel() as FloorModel;
    public FloorView? GetAndConvertView() => GetView() as FloorView;

    public override IEnumerator<Wait> Start() { yield break; }
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }
    /// <summary>Builds the map, anew without a save.</summary>
    public IEnumerator<Wait> SetupFloor(FloorSave? floorSave) { yield break; }
    public IEnumerator<Wait> RunFloorOpeningSequence() { yield break; }
    public IEnumerator<Wait> ShowTitle() { yield break; }
    public IEnumerator<Wait> PlayEnterCell(IDungeonCell? cell) { yield break; }
    public IEnumerator<Wait> MoveHeroMarker(IDungeonCell? cell) { yield break; }
    /// <summary>Lets every cell fall to which no way leads any more.</summary>
    public void CollapseUnreachableCells(IDungeonCell? cellWherePlayerIs) { }
    public override IEnumerator<Wait> End() { yield break; }
    public override IEnumerator<Wait> Repeat() { yield break; }
}
