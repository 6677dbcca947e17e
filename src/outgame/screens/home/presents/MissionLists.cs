/*
 * Draws the mission lists of the present box, with one list type for each mission tab and a shared
 * cell. Reset writes a mission into its cell: progress, reward, time left and whether it can be
 * claimed. The ticket button chooses the mission, which the screen hears through the list, while a
 * press on the picture opens the reward's details.
 */
using Outgame.UI.Screens;

namespace Outgame.UI.Widget;

/// <summary><c>Chosen</c> tells which mission was pressed.</summary>
class WidgetItemBoxMission : WidgetItemBox<Mission.Item>
{
    public override void Override(Mission.Item? record) => currentItem = record;
}

sealed class WidgetItemBoxDailyMission : WidgetItemBoxMission;

sealed class WidgetItemBoxWeeklyMission : WidgetItemBoxMission;

sealed class WidgetItemBoxAchievementMission : WidgetItemBoxMission;

sealed class WidgetItemBoxEventMission : WidgetItemBoxMission;

/// <summary>One mission: its ticket claims the reward, its picture tells what that is.</summary>
sealed class PWidgetItemBoxMission : PWidgetItemBoxItem<Mission.Item>
{
    /// <summary>
    /// The gauge's width at 100 percent; 42 percent gives 42 * 600 / 100 = 252.
    /// </summary>
    const float FullGauge = 600;

    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true, Name = "itemName")] Label Name = null!;
    [Authored(Required = true)] Label Description = null!, Ammount = null!, Progress = null!, Days = null!, Limit = null!;
    [Authored(Required = true)] SceneObject Gauge = null!, cleared = null!, underWay = null!;
    [Authored(Required = true)] Button Button = null!, iconButton = null!;

    public static string getRemainingText(TimeSpan remainingTime) => $"あと {TimeLeft.Of(remainingTime, " ")}";

    public override void Reset(Mission.Item? record)
    {
        base.Reset(record);
        if (record == null)
            return;
        // The order matters: a goal of 0 or less is caught before the division. A value of 3
        // towards 7 gives 42, as the cast drops the fraction, so 100 appears only when the goal is
        // truly reached.
        int percent = record switch
        {
            { Goal: <= 0 } => 0,
            { TypeID: MissionBoard.AgainstTheClock } => record.IsClear ? 100 : 0,
            _ => (int)Math.Clamp(record.Value * 100.0 / record.Goal, 0, 100),
        };
        itemFace.Show(record.GetStorable());
        (Name.Text, Description.Text, Ammount.Text, Progress.Text) = (record.ItemName, record.Description, $"{record.RewardNum}", $"{percent} %");
        Gauge.Size = Gauge.Size with { X = percent * FullGauge / 100 };
        // An expiration goes before a deadline; with neither, the text says there is no limit.
        Days.Text = record.HasExpiration ? getRemainingText(GameTime.SpanUntilDate(record.Expiration)) : record.HasDeadline ? getRemainingText(record.RemainingTime) : "なし";
        Limit.Text = record.IsClear ? "受取期限" : "達成期限";
        cleared.Switch(record.IsClear);
        // The ticket is there only for a cleared mission, so an unfinished one offers nothing to
        // claim.
        Button.Object.Switch(record.IsClear);
        underWay.Switch(!record.IsClear);
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Item!.GetStorable(), Item.RewardNum);

    protected override void OnCreate()
    {
        // Set before the base creation runs, so that the picture is already the press area there
        // and the ticket keeps its own click.
        PressArea = iconButton.Get<Image>();
        base.OnCreate();
        Button.Clicked.Add(Choose);
    }
}
