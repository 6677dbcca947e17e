/*
 * Gives tests small screens and pages of their own by taking the place of the ScreenShelf in
 * OutgameContext. The constructor registers the object and fills in a default set; a test may then
 * replace entries through Screen, Page or Written. TemplateOf and LayoutOf answer lookups from
 * these dictionaries, TemplateOf passing unknown ids on to the base. PropDialog notes the hooks
 * that are called on it.
 */
using static Outgame.UI.Utility.ScreenEnumerations;

namespace Tests.Screens;

/// <summary>Screens and pages that a test writes itself, in front of the shipped ones.</summary>
sealed class Props : ScreenShelf
{
    /// <summary>Any ids will do.</summary>
    public const ScreenEnumerations A = ScreenSellItem, B = ScreenSellItemConfirm, C = ScreenEnumerations.ScreenDungeonKey;
    public const ScreenEnumerations Head = ScreenTitleHeader, One = ScreenTitleLogo, Two = ScreenTitleTapArea, Heroine = ScreenMainMenuCharacter;

    /// <summary>
    /// Keyed by id and layer. Writing the same pair again replaces the entry, which is how a test
    /// swaps a default panel for its own.
    /// </summary>
    readonly Dictionary<(ScreenEnumerations, LayerType), Template> screens = [];
    readonly Dictionary<LayoutEnumerations, Layout> layouts = [];

    public Props()
    {
        OutgameContext.Set<ScreenShelf>(this);
        foreach (ScreenEnumerations dialog in (ScreenEnumerations[])[A, B, C])
            Screen(dialog, LayerType.Dialog, """<PropDialog size="600 400" with="Veil"/>""");
        foreach (ScreenEnumerations panel in (ScreenEnumerations[])[One, Two, Heroine])
            Screen(panel, LayerType.Panel, "<ScreenPanelDefault/>");
        Screen(Head, LayerType.Panel, """<ScreenPanelDefault><HeaderReturnButton name="back" position="-800 500" with="Veil"/></ScreenPanelDefault>""");
        Page(LayoutEnumerations.Title, "", One);
        Page(LayoutEnumerations.Start, "", Two);
        Page(LayoutEnumerations.MainMenu, "", Heroine);
        // The space before the closing quotes is needed: a raw string cannot end in a quote that
        // touches its delimiter.
        Page(LayoutEnumerations.FooterDungeon, """parent="MainMenu" """, Heroine, Head);
        Page(LayoutEnumerations.FooterDungeonDaily, """parent="FooterDungeon" """, One, Head);
        Page(LayoutEnumerations.FooterDungeonPrepare, "", Two, Head);
    }

    /// <summary>
    /// The markup is passed on as a function that reads it, whereas Written reads and builds its
    /// layout at once.
    /// </summary>
    public void Screen(ScreenEnumerations id, LayerType layer, string xml) => screens[(id, layer)] = new($"{id}", () => Read(xml));

    /// <summary>
    /// Makes one LayoutItem per panel in the order given and leaves the rest to Written. The
    /// attributes go into the opening element as they stand, so they must be valid markup.
    /// </summary>
    public void Page(LayoutEnumerations id, string attributes, params ScreenEnumerations[] panels)
        => Written(id, $"""<Layout name="{id}" {attributes}>{string.Concat(panels.Select(panel => $"""<LayoutItem id="{panel}"/>"""))}</Layout>""");

    public void Written(LayoutEnumerations id, string xml) => layouts[id] = (Layout)new Plan(Read(xml), $"{id}").Build();

    /// <summary>
    /// An id written for one layer hides the shipped screen in all layers: A exists as a Dialog, so
    /// asking for it as a Panel gives null instead of the base's template.
    /// </summary>
    public override Template? TemplateOf(ScreenEnumerations id, LayerType layer)
        => screens.Keys.Any(key => key.Item1 == id) ? screens.GetValueOrDefault((id, layer)) : base.TemplateOf(id, layer);

    /// <summary>
    /// Has no fallback to the base: a page that was not written here is null.
    /// </summary>
    public override Layout? LayoutOf(LayoutEnumerations id) => layouts.GetValueOrDefault(id);

    static Blueprint Read(string xml)
    {
        Faults faults = [];
        Blueprint read = TemplateReader.Read(Element.Parse(xml, "prop"), new Bare(), faults);
        // A mistake in a test's markup fails right here, not later as a puzzling result on the
        // screen.
        Assert.Empty(faults);
        return read;
    }

    sealed class Bare : Library;
}

sealed class PPropDialog : DialogProperties
{
    public Currency? Currency;
    public GameSettings? Settings;
}

/// <summary>Writes down what is done to it.</summary>
sealed class PropDialog : DialogController<PPropDialog>
{
    /// <summary>
    /// Words are added in the order the hooks run, so a whole showing can be compared as one list.
    /// </summary>
    public List<string> Moments { get; } = [];

    /// <summary>
    /// The same hook serves two cases: properties that arrive during a showing are noted as
    /// "updated", those that arrive otherwise as "set".
    /// </summary>
    protected override void OnPropertiesSet() => Moments.Add(IsBeingShown ? "updated" : "set");

    protected override void OnShowAnimationEnd() => Moments.Add("stands");

    protected override void CheckProperties() => Moments.Add("goes");

    protected override void OnHideAnimationEnd() => Moments.Add("gone");
}
