using Outgame.Tests;
using Server;
using TekaFirebaseApi;

namespace Tests.Screens;

/// <summary>A player on her way from the entrance to a start. It is Wednesday noon, the day of ores.</summary>
public abstract class DungeonRoadTest : HomeTest
{
    private protected static UIManager Manager => UIManager.Instance;

    private protected static int Stamina => Table<UserInfo>().BP ?? 0;

    private protected List<string> Listed => [.. Visitor.Find<WidgetItemBoxDungeons>().Cells.Select(cell => cell.Item!.CampaignID)];

    protected void Walk(params string[] presses)
    {
        Visitor.Open(LayoutEnumerations.FooterDungeon);
        Press(presses);
    }

    protected void Press(params string[] presses)
    {
        foreach (string press in presses)
        {
            Visitor.Press(press);
            Visitor.Driver.Play(0.4);
        }
    }

    /// <summary>The minus or plus of the stepper of that name.</summary>
    private protected static Button Sign(string stepper, string sign) => HeadlessDriver.Active().First(thing => thing.Name == stepper).Find(sign)!.Get<Button>()!;

    protected void Step(string stepper, int by)
    {
        for (int i = 0; i < Math.Abs(by); i++)
            Visitor.Press(Sign(stepper, by > 0 ? "plus" : "minus").Object);
    }

    protected void LeaveStamina(int points) => Visitor.Arrange(call => call.Purse.SpendStamina(call.Purse.Stamina.Points - points));

    protected void EarnStars(string dungeon)
    {
        Visitor.Clear(dungeon);
        Visitor.Arrange(call => call.Info.dungeon_history!.Entry(Table<Dungeon>().GetItem(dungeon)!.ID).mission_flag = (User.DungeonHistory.MissionFlag)7);
    }

    protected int Booked(string item) => Visitor.Ask(call => call.Purse.Count(Visitor.Item(item).GetID()));
}
