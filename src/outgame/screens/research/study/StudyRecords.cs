/*
 * Holds the records that tell the bench's panels which item is being studied. Choose writes one
 * item into the records of four panels, and Item in each then finds it again through Category. The
 * dialog for a finished research has an Item of its own, which Choose does not touch.
 */
using static Outgame.UI.Data.NetworkDataStorage;

namespace Outgame.UI.Screens;

/// <summary>Says what lies on the research bench: the row that its category names.</summary>
abstract class StudyProperties : PurseProperties
{
    public Card.Item? Card;
    public Potion.Item? Potion;
    public Equipment.Item? Equipment;
    public Category Category = Category.Card;

    /// <summary>
    /// Category decides, not which field is filled: under Category.Potion a set Card is ignored.
    /// Until something is chosen, Category is Card and the row null, so Progress is 0.
    /// </summary>
    public ResearchableRow? Item => Category switch { Category.Card => Card, Category.Potion => Potion, Category.Equipment => Equipment, _ => null };

    public float Progress => Item?.Progress ?? 0;

    /// <summary>Lays it on the bench of all four panels.</summary>
    public static void Choose(ResearchableRow item)
    {
        UIManager ui = UIManager.Instance;
        StudyProperties[] panels = [ui.Record<PScreenItemStudyCenter>(), ui.Record<PScreenItemStudyName>(), ui.Record<PScreenItemStudyLeft>(), ui.Record<PScreenItemStudyRight>()];
        // The casts leave the fields of the other kinds null, so no earlier choice stays behind.
        foreach (StudyProperties panel in panels)
        {
            (panel.Card, panel.Potion, panel.Equipment) = (item as Card.Item, item as Potion.Item, item as Equipment.Item);
            // Whatever is neither card nor potion counts as equipment, so a row of another kind
            // would make Item null.
            panel.Category = item switch { Data.Card.Item => Category.Card, Data.Potion.Item => Category.Potion, _ => Category.Equipment };
        }
    }
}

sealed class PScreenItemStudyLeft : StudyProperties;

sealed class PScreenItemStudyName : StudyProperties;

sealed class PScreenItemStudyCenter : StudyProperties
{
    // The panel puts these two here.
    public Func<IEnumerator<Wait>>? StudySequenceCallback;
    public Action<float>? UpdateRaiseGaugeCallback;
}

sealed class PScreenItemStudyRight : StudyProperties
{
    public ResearchTicket ResearchTicket = null!;
    public ResearchItem ResearchItem = null!;
    public Material Material = null!;
}

sealed class PScreenItemStudyWindow : PanelProperties
{
    public Card cards = null!;
    public Potion potions = null!;
    public Equipment equipments = null!;
}

sealed class PScreenItemStudyComplete : DialogProperties
{
    public ResearchableRow? Item;
}
