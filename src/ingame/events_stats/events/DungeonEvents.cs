/*
 * Announces the course of a dungeon: its start, show and end, the floors within it and the cells
 * that are entered and left. Most events carry the dungeon, floor or cell they concern, which may
 * be null; the session and fade-in events carry nothing. None passes a dispatcher, so listeners
 * have only the payload to go by.
 */
namespace Teka.EventSystem;

abstract class BaseDungeonEvent(Dungeon? dungeon) : GameplayEvent
{
    public Dungeon? Dungeon { get; } = dungeon;
}

class DungeonStartEvent(Dungeon? dungeon) : BaseDungeonEvent(dungeon);

class DungeonShowEvent(Dungeon? dungeon) : BaseDungeonEvent(dungeon);

/// <summary>A floor's opening has ended.</summary>
class DungeonScrollEndEvent(Dungeon? dungeon) : BaseDungeonEvent(dungeon);

class DungeonEndEvent(Dungeon? dungeon) : BaseDungeonEvent(dungeon);

class DungeonClearEvent(Dungeon? dungeon) : BaseDungeonEvent(dungeon);

/// <summary>The server has answered the start of a dungeon.</summary>
class DungeonStartSessionFinishEvent : GameplayEvent;

abstract class BaseFloorEvent(Floor? floor) : GameplayEvent
{
    public Floor? Floor { get; } = floor;
}

class FloorSetupEvent(Floor? floor) : BaseFloorEvent(floor);

class FloorStartEvent(Floor? floor) : BaseFloorEvent(floor);

class FloorEndEvent(Floor? floor) : BaseFloorEvent(floor);

class FloorFadeInCompleteEvent : GameplayEvent;

/// <summary>The server has answered the change to the next floor.</summary>
class FloorEndSessionFinishEvent : GameplayEvent;

/// <summary>
/// Cell is typed by its interface, so a listener that wants one kind of cell has to test for it.
/// </summary>
abstract class BaseCellEvent(IDungeonCell? cell) : GameplayEvent
{
    public IDungeonCell? Cell { get; } = cell;
}

class EnterCellEvent(IDungeonCell? cell) : BaseCellEvent(cell);

class LeaveCellEvent(IDungeonCell? cell) : BaseCellEvent(cell);
