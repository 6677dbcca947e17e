/*
 * Gives the workshop tests their player, their stock and their way to the research and
 * strengthening screens. The constructor marks both helps as seen, so that they do not open over
 * the screen. Give and Research change the server's state and belong before Study or Strengthen,
 * which open a screen and choose the item. CellOf and Part search active objects, so they find
 * only what is on display.
 */
using Outgame.UI.Screens;
using Outgame.UI.Widget;

namespace Tests.Screens;

/// <summary>A player who has seen both helps.</summary>
public abstract class WorkshopTest : HomeTest
{
    protected WorkshopTest()
    {
        Preferences.Set("IsShowItemStudyDetail", 1);
        Preferences.Set("IsShowItemStrengthenDetail", 1);
    }

    /// <summary>"Giff 500, 鉄晶石 3" as names and amounts.</summary>
    protected static Dictionary<string, int> Lots(string text)
        => text.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(lot => lot.Split(' ')).ToDictionary(lot => lot[0], lot => int.Parse(lot[1]));

    /// <summary>
    /// A lot is a name, one space and a whole number. A name given twice throws, because Lots
    /// builds a dictionary.
    /// </summary>
    protected void Give(string lots)
    {
        foreach ((string item, int count) in Lots(lots))
            Visitor.Give(item, count);
    }

    protected int Booked(string item) => Visitor.Ask(call => call.Purse.Count(Visitor.Item(item).GetID()));

    protected void Research(string item, float percent) => Visitor.Arrange(call => call.Purse.Research(Visitor.Item(item).GetID(), percent));

    /// <summary>Goes to the research and presses the item on its shelf.</summary>
    protected void Study(string item)
    {
        Visitor.Open(LayoutEnumerations.FooterItemStudy);
        // The tab comes before the cell, since CellOf sees just the active shelf. Whatever is
        // neither card nor potion counts as equipment.
        Visitor.Press(Visitor.Item(item) switch { Card.Item => "cardTab", Potion.Item => "potionTab", _ => "equipmentTab" });
        Visitor.Press(CellOf(item)!);
    }

    protected void Strengthen(string piece)
    {
        Visitor.Open(LayoutEnumerations.FooterItemStrengthen);
        Visitor.Press(piece);
    }

    /// <summary>
    /// Compares master IDs and gives null when no cell matches, which tests use to show that an
    /// item is not listed.
    /// </summary>
    protected static SceneObject? CellOf(string item)
        => HeadlessDriver.Active().FirstOrDefault(thing => thing.Get<IMasterBoxItem>()?.GetMasterItem()?.GetID() == Visitor.Item(item).GetID());

    /// <summary>
    /// Throws when the name is missing or when two active objects share it.
    /// </summary>
    protected static SceneObject Part(string name) => HeadlessDriver.Active().Single(thing => thing.Name == name);

    protected static bool IsUsable(string button) => Part(button).Get<ButtonInfoController>()!.Button.IsUsable;
}
