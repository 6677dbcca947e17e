/*
 * Lays out dropped items, rewards and Giff in three lists and lets the cells pop up one after
 * another. Lay, called from Prepare, creates the cells at zero size and notes in the shared list
 * "cells" when each has its turn. Play then runs a single clock over all of them and derives each
 * cell's size from its turn.
 */
using Protocol;

namespace Outgame.UI.Core;

sealed class PScreenBattleResultProgressItems : ResultProperties;

/// <summary>The last leaf: all that she carries home.</summary>
sealed class ScreenBattleResultProgressItems : ResultStep<PScreenBattleResultProgressItems>
{
    const float AnimationDelayStep = 0.05f, PopTime = 0.2f, LargeCell = 124, SmallCell = 88;

    [Authored(Required = true)] WidgetItemBoxCommonItem ItemWidget = null!, RewardWidget = null!, GiffWidget = null!;
    [Authored(Required = true)] SceneObject noItems = null!, noRewards = null!, noGiff = null!;

    readonly List<(SceneObject Cell, int Turn)> cells = [];

    protected override void Prepare()
    {
        cells.Clear();
        var earned = Report.Earned;
        // Items and rewards start together, and Giff waits for the longer row: with five items and
        // two rewards its cell has turn 5. A lost run passes null and so shows the empty sign.
        int turns = Math.Max(Lay(ItemWidget, noItems, 0, earned.drop_item), Lay(RewardWidget, noRewards, 0, earned.exam_score_reward, earned.mission_clear_reward, earned.first_clear_reward));
        Lay(GiffWidget, noGiff, turns, Report.Result == Dungeon.Item.DungeonResult.Lose ? null : new OrderedDictionary<int, int> { [PackedId.Giff] = earned.giff });
    }

    protected override IEnumerator<Wait> Play()
    {
        // With no cells there is nothing to play, and Max would throw on an empty list.
        if (cells.Count == 0)
            yield break;
        float inAll = PopTime + AnimationDelayStep * cells.Max(cell => cell.Turn);
        Time.Sound("treasure");
        // Each cell runs its own 0.2 seconds, starting 0.05 later per turn: 0.2 seconds in, the
        // cell with turn 2 is halfway.
        yield return Time.Over(inAll, part => cells.ForEach(cell => cell.Cell.Scale = new(Showtime.Popping(Math.Clamp((part * inAll - cell.Turn * AnimationDelayStep) / PopTime, 0, 1)))));
    }

    /// <returns>How many cells it has laid; the last of them comes first.</returns>
    int Lay(WidgetItemBoxCommonItem list, SceneObject empty, int firstTurn, params OrderedDictionary<int, int>?[] gains)
    {
        list.RemoveAll();
        // Drops null lists, counts below 1 and IDs that the storage doesn't know. The lists are
        // joined, not merged, so an item found in two of them gets two cells.
        List<KeyValuePair<int, int>> known = [.. gains.SelectMany(gain => gain ?? []).Where(lot => lot.Value >= 1 && NetworkDataStorage.Instance.GetByID(lot.Key) != null)];
        foreach ((int place, (int item, int count)) in known.Index())
        {
            SceneObject cell = list.Add(item, count)!.Object;
            cell.MoveToFront();
            cell.Scale = Vector2.Zero;
            cells.Add((cell, firstTurn + known.Count - 1 - place));
        }
        Fit(list, known.Count);
        empty.Switch(known.Count == 0);
        return known.Count;
    }

    /// <summary>One row of large cells, or two of small ones: no prize is to hide behind a scroll bar.</summary>
    static void Fit(WidgetItemBoxCommonItem list, int count)
    {
        // The large size is set each time, as an earlier filling may have left the small one. Only
        // then is the count compared with what fits across.
        Grid grid = list.Object.GetBelow<Grid>()!;
        (grid.CellSize, grid.Padding) = (new(LargeCell), new(grid.Padding.X, 46));
        if (count > grid.Across)
            (grid.CellSize, grid.Padding) = (new(SmallCell), new(grid.Padding.X, 14));
    }
}
