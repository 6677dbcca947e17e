/*
 * Changes what the run has ahead: the options of happenings, the treasure and the cells of the
 * floor. The first two are passed on to Happening and Treasure, while SwapCell works through the
 * current floor itself, cell by cell.
 */
namespace Teka.ActionSystem;

/// <summary>Happenings no longer offer what matches.</summary>
class RemoveHappeningOption(HappeningOptionMatch? optionMatch) : BaseEncounterAction, ILoadableAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        if (optionMatch != null)
            Happening.RemoveOptions(optionMatch);
        yield return default;
    }
}

class AddTreasure(int amount) : LastingEncounterAction(amount)
{
    /// <summary>
    /// Change returns nothing that could be waited for, so the coroutine is started on its own.
    /// </summary>
    protected override void Change(BaseDuration duration) => GameTick.RunCoroutine(Treasure.AddTreasure(Intensity, duration));
}

/// <summary>Turns the cells of the next rows into others, as many rows as the action is strong.</summary>
class SwapCell(IActionUser? actionUser, EDungeonEncounter newType, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), INonCombatAction
{
    protected override IEnumerator<Wait> DoResolve()
    {
        if (Floor.GetCurrent() is not { } floor || Floor.CurrentCell is not { } current)
            yield break;
        int first = current.GetRow() + 1;
        // From row 4 with Intensity 3 on a floor of 7 rows, first is 5 and the bound is Min(8, 7),
        // so rows 5 and 6 change.
        for (int row = first; row < Math.Min(first + Intensity, floor.Rows); row++)
            for (int column = 0; column < floor.Columns; column++)
            {
                if (floor[column, row] is not { } cell)
                    continue;
                CellFactory.Swap(cell, newType);
                cell.SetFallen(true);
                GameTick.RunCoroutine(cell.Fall());
                yield return default;
            }
        floor.ViewCurrent();
        yield return default;
    }
}
