/*
 * Defines the kinds of cells on the dungeon map, each as a model that fixes the encounter, a cell
 * and a view. A kind mostly decides what StartEncounter does once DungeonCell.EnterSequence calls
 * it: camp, shop, treasure and happening pass themselves on, the fights inherit it from EnemyCell
 * and add a category, the retreat starts the escape, and the start does nothing. The two numbers
 * that end a base call are the first capacities of the branch and root lists, not limits.
 */
namespace Teka.DungeonMap;

/// <summary>
/// The encounter follows from the type of the model, where GetCellType reads it; a cell without a
/// model reports None.
/// </summary>
class StartCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Start);

class StartCell(Floor? floor, int row, int column) : DungeonCell<StartCellModel, StartCellView>(floor, row, column, NewModel(floor, row, column), 5, 1)
{
    /// <summary>
    /// Stays false even after Leave has set the flag in the base class. Once the hero has moved on,
    /// State therefore passes over Cleared and shows the start by the later cases.
    /// </summary>
    public override bool IsCleared() => false;

    protected override void StartEncounter() { }

    /// <summary>
    /// Static, since it runs among the arguments of the base constructor, before there is an
    /// instance.
    /// </summary>
    static StartCellModel NewModel(Floor? floor, int row, int column)
    {
        // Column first, unlike GetColRowString. Column 2 and row 0 on a floor named F give
        // F_Start[2,0]; without a floor it is _Start[2,0].
        string name = $"{floor?.GetName()}_Start[{column},{row}]";
        return new(name, name);
    }
}

class StartCellView : DungeonCellView;

class BattleCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Battle);

class BattleCell(Floor? floor, int row, int column, BattleCellModel? model) : EnemyCell<BattleCellModel, BattleCellView>(floor, row, column, model)
{
    /// <summary>
    /// EnemyCell passes this to Battle.Enter, so it is what sets a normal fight apart from an elite
    /// or boss one.
    /// </summary>
    public override ECharacterCategory GetCategory() => ECharacterCategory.Normal;
}

class BattleCellView : DungeonCellView;

class EliteCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Elite);

class EliteCell(Floor? floor, int row, int column, EliteCellModel? model) : EnemyCell<EliteCellModel, EliteCellView>(floor, row, column, model)
{
    public override ECharacterCategory GetCategory() => ECharacterCategory.Elite;
}

class EliteCellView : DungeonCellView;

class BossCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Boss);

/// <summary>Shows who waits there.</summary>
class BossCell(Floor? floor, int row, int column, BossCellModel? model) : EnemyCell<BossCellModel, BossCellView>(floor, row, column, model)
{
    /// <summary>
    /// Kept after the first load, so that showing the cell again needs no other.
    /// </summary>
    Sprite? monsterSprite;

    public override ECharacterCategory GetCategory() => ECharacterCategory.Boss;

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        // The map of battles is keyed by column, then by row. If the floor, the map or the entry
        // is missing, the image is left as it is; a group with an empty sprite name passes null,
        // which turns the image off.
        if (RawView is BossCellView view && Floor.GetCurrent()?.BattleMap?.GetValueOrDefault(GetColumn())?.GetValueOrDefault(GetRow()) is { } group)
            view.SetBossImageSprite(monsterSprite ??= group.SpriteName == "" ? null : ABResourceLoadFactory.Load<Sprite>("art/" + group.SpriteName));
    }
}

class BossCellView : DungeonCellView
{
    [Authored] Image? bossImage;

    public void SetBossImageSprite(Sprite? sprite)
    {
        bossImage.Picture(sprite);
        bossImage.Turn(sprite != null);
    }
}

class CampCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Camp);

class CampCell(Floor? floor, int row, int column, CampCellModel? model) : DungeonCell<CampCellModel, CampCellView>(floor, row, column, model, 5, 5)
{
    protected override void StartEncounter() => Camp.Enter(this);
}

class CampCellView : DungeonCellView;

class ShopCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Shop);

class ShopCell(Floor? floor, int row, int column, ShopCellModel? model) : DungeonCell<ShopCellModel, ShopCellView>(floor, row, column, model, 5, 5)
{
    protected override void StartEncounter() => Shop.Enter(this);
}

class ShopCellView : DungeonCellView;

class TreasureCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Treassure);

class TreasureCell(Floor? floor, int row, int column, TreasureCellModel? model) : DungeonCell<TreasureCellModel, TreasureCellView>(floor, row, column, model, 5, 5)
{
    protected override void StartEncounter() => Treasure.Enter(this);
}

class TreasureCellView : DungeonCellView;

class HappeningCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Happening);

class HappeningCell(Floor? floor, int row, int column, HappeningCellModel? model) : DungeonCell<HappeningCellModel, HappeningCellView>(floor, row, column, model, 5, 5)
{
    protected override void StartEncounter() => Happening.Enter(this);
}

class HappeningCellView : DungeonCellView;

class RetreatCellModel(string? id, string? name) : DungeonCellModel(id, name, EDungeonEncounter.Retreat);

/// <summary>The way out of the dungeon before its end.</summary>
class RetreatCell(Floor? floor, int row, int column, RetreatCellModel? model) : DungeonCell<RetreatCellModel, RetreatCellView>(floor, row, column, model, 0, 5)
{
    /// <summary>
    /// Nobody waits for the escape here, so EnterSequence returns before it is over. InitNavigator
    /// tells this kind by its type and leaves its exit gate alone.
    /// </summary>
    protected override void StartEncounter() => GameTick.RunCoroutine(Player.EscapeDungeon());
}

class RetreatCellView : DungeonCellView;
