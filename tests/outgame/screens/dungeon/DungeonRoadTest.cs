using Outgame.Tests;

namespace Tests.Screens;

/// <summary>A player on her way from the entrance to a start. It is Wednesday noon, the day of ores.</summary>
public abstract class DungeonRoadTest : HomeTest
{
    readonly string uid;

    protected DungeonRoadTest() => uid = Visitor.Ask(call => call.Uid);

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
    private protected static Button Sign(string stepper, string sign) => HeadlessDriver.Active().First(thing => thing.Name == stepper).GetAll<Button>().First(button => button.Object.Name == sign);

    protected void Step(string stepper, int by)
    {
        for (int i = 0; i < Math.Abs(by); i++)
            Visitor.Press(Sign(stepper, by > 0 ? "plus" : "minus").Object);
    }

    protected void LeaveStamina(int points) => Visitor.Arrange(call => call.Purse.SpendStamina(call.Purse.Stamina.Points - points));

    /// <summary>What the server holds for her, also after a lost connection has signed her out.</summary>
    protected int Booked(string item) => Server.Backend.Desk.Act(uid, call => call.Purse.Count(Visitor.Item(item).GetID()));
}
