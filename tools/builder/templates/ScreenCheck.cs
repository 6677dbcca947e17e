/*
 * Tests one template against what types and attributes in the home's code ask for, and adds each
 * breach to the faults it was given. Judge chooses a test by the root, for a layout, a tutorial or
 * a screen, and then holds the parts that fill members to the attributes of those members. The
 * tests see a blueprint through Part, which is an index into it, and fetch other templates through
 * the library where a layout, screen or animation lies elsewhere.
 */
using System.Reflection;
using System.Text;
using Host;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;

namespace Builder;

/// <summary>Holds a template to what the home's code demands of it beyond its parts: where it lies, its formats, states and calls, its place on a page.</summary>
sealed class ScreenCheck(string file, TemplateShelf shelf, TemplateLibrary library, Faults faults)
{
    /// <summary>
    /// From the name of a template to its screen. Names must differ, as ToDictionary throws on a
    /// second equal key.
    /// </summary>
    static readonly Dictionary<string, ScreenEnumerations> screensByName = ScreenEnumUtilities.All.ToDictionary(screen => screen.Value, screen => screen.Key);

    public void Judge(Blueprint blueprint)
    {
        // The root is the part at index 0.
        var whole = new Part(blueprint, 0);
        if (whole.Type == typeof(Layout))
            JudgeLayout(whole);
        else if (whole.Type == typeof(EntityTutorialContent))
            JudgeTutorial(whole);
        else if (ScreenOf(whole) is { } screen)
            JudgeScreen(whole, screen);
        foreach (Part part in whole.All.Where(part => part.Type != null))
        {
            foreach (AuthoredMember member in AuthoredType.Of(part.Type!).Members.Where(member => member.IsPart))
            {
                // The demands sit on the member of the owner, not on the type of the part that
                // fills it, so the same part can be held to different rules in different places.
                foreach (Part filled in part.Linked(member.Info.Name))
                    JudgeDemands(member, filled);
            }
        }
    }

    void JudgeScreen(Part whole, Type screen)
    {
        var (bundle, asset) = shelf.AddressOf(file);
        // A name that belongs to no screen is a fault only if the controller's class is called
        // like a screen that has a template name but no template on the shelf. Otherwise the file
        // passes without further tests.
        if (!screensByName.TryGetValue(asset, out ScreenEnumerations id))
        {
            // Any other may be a piece that several screens are made of.
            if (Enum.TryParse(screen.Name, out ScreenEnumerations named) && ScreenEnumUtilities.All.TryGetValue(named, out string? name) && FileOf(named) == null)
                Fault(screen.Name, $"the template of {named} is called {name}.xml");
            return;
        }
        // The pattern 'is var' matches whatever comes and only gives the value a name for the
        // message.
        if (ScreenShelf.BundlesOf(LayerOf(screen)) is var bundles && !bundles.Contains(bundle))
            Fault(screen.Name, $"{id} belongs under {string.Join(" or ", bundles)}");
        foreach (InLayoutAttribute demand in screen.GetCustomAttributes<InLayoutAttribute>())
        {
            // A layout that is not found counts as one without panels, so the fault below is told
            // for it too.
            List<ScreenEnumerations> panels = Read(ScreenShelf.LayoutBundles.Select(layouts => $"{layouts}/{demand.Layout}")) is { } layout ? PanelsOf(layout) : [];
            // What must come before is taken away by the panels that do. With After = A, B and the
            // panels A, C, X, B, screen X sees only A and C before it; B is left over, which is a
            // fault. The order of A and B among themselves is not tested.
            if (!panels.Contains(id) || demand.After.Except(panels.TakeWhile(panel => panel != id)).Any())
                Fault(screen.Name, $"the layout {demand.Layout} has to list {string.Join(", then ", demand.After.Append(id))}");
        }
        foreach (string? method in whole.All.Where(part => part.Type == typeof(Call)).Select(call => call[nameof(Call.Method)]))
        {
            // Compares names only, over public methods with the inherited ones; the called method
            // may belong to a component anywhere in the template.
            if (!whole.All.Any(part => part.Type?.IsSubclassOf(typeof(Component)) == true && part.Type.GetMethods().Any(known => known.Name == method)))
                Fault(method!, $"nothing in {id} has a public method {method}");
        }
    }

    void JudgeLayout(Part layout)
    {
        var (bundle, asset) = shelf.AddressOf(file);
        // Both must hold, the folder and the name; the case of the name does not matter.
        if (!ScreenShelf.LayoutBundles.Contains(bundle) || !Enum.TryParse(asset, ignoreCase: true, out LayoutEnumerations _))
            Fault(nameof(Layout), $"a layout is called like one of {nameof(LayoutEnumerations)} and lies under {string.Join(" or ", ScreenShelf.LayoutBundles)}");
        foreach (ScreenEnumerations panel in PanelsOf(layout))
        {
            // Only the bundles of panels are searched, so a dialog listed in a layout is a fault
            // even though it has a template.
            if (FileOf(panel, LayerType.Panel) is { } template)
                library.Find(template);
            else
                Fault($"{panel}", $"{panel} is no panel that has a template");
        }
    }

    /// <summary>A step that names what its screen does not have would end its tutorial. The parts of a cell lie in a template of their own.</summary>
    void JudgeTutorial(Part tutorial)
    {
        foreach (Part step in tutorial.Linked(nameof(EntityTutorialContent.Markers)))
        {
            string at = $"step=\"{step[nameof(TutorialMarker.TutorialID)]}\"";
            // A word that is no screen leaves the default value in id, and the lines below go on
            // with that.
            Enum.TryParse(step[nameof(TutorialMarker.ScreenID)], ignoreCase: true, out ScreenEnumerations id);
            // Without a template the set is empty, so each part that the step names is told as
            // missing.
            HashSet<string> names = FileOf(id) is { } path && Read([path]) is { } screen ? [.. screen.Blueprint.Parts.Select(part => part.Name)] : [];
            // A step with a boxItemID points into a cell, whose parts are not in the screen's
            // template, so only the box itself is looked for there.
            string[] members = step["boxItemID"] != null ? ["targetBoxContent"] : ["clickEventOwner", "highlightOwner"];
            foreach (string missing in members.SelectMany(step.Texts).Where(name => !names.Contains(name)))
                Fault(at, $"{id} has no part '{missing}'");
        }
        foreach (string? method in tutorial.All.Where(part => part.Type == typeof(Call)).Select(call => call[nameof(Call.Method)]))
        {
            // A call without a method asks for the empty name, finds nothing and is told at the
            // first line with the word Call.
            if (typeof(TutorialHelper).GetMethod(method ?? "") == null)
                Fault(method ?? nameof(Call), $"the {nameof(TutorialHelper)} has no public method {method}");
        }
    }

    /// <summary>
    /// Looks at the attributes of the member one by one, so a member with several demands can give
    /// several faults. Attributes of other kinds match no case.
    /// </summary>
    void JudgeDemands(AuthoredMember member, Part part)
    {
        foreach (Attribute demand in member.Info.GetCustomAttributes())
        {
            switch (demand)
            {
                // A part without a text counts as an empty one, which uses no values and so meets
                // a demand for 0.
                case FormatAttribute format when ValuesOf(part[nameof(Label.Text)] ?? "") != format.Values:
                    Fault(member.Name, $"the text of '{member.Name}' has to use {string.Join(' ', Enumerable.Range(0, format.Values).Select(value => $"{{{value}}}"))} and no more");
                    break;
                // The list pattern matches only when at least one name is left over, so the case
                // is passed by when nothing is missing. The next case works in the same way.
                case StatesAttribute states when states.Names.Except(NamesOf(part)).ToList() is [_, ..] missing:
                    Fault(member.Name, $"the animation of '{member.Name}' needs {string.Join(", ", missing)}");
                    break;
                case CallsAttribute calls when calls.Methods.Except(MethodsOf(part)).ToList() is [_, ..] missing:
                    Fault(member.Name, $"a clip of '{member.Name}' has to call {string.Join(", ", missing)}");
                    break;
                case OpensAttribute opens when !Opens(part, opens.Screen):
                    Fault(member.Name, $"'{member.Name}' has to open {opens.Screen}{(opens.Screen == ScreenEnumerations.ScreenLoading ? ", and no layout" : "")}");
                    break;
            }
        }
    }

    static bool Opens(Part change, ScreenEnumerations screen)
    {
        bool isNamed = string.Equals(change[nameof(ScreenChange.OpenScreen)], $"{screen}", StringComparison.OrdinalIgnoreCase);
        // The loading screen is opened by name or by needLoadingScreen="true", but a layout named
        // beside it spoils both. For other screens only the name counts.
        return screen != ScreenEnumerations.ScreenLoading ? isNamed : (isNamed || change["needLoadingScreen"] == "true") && change[nameof(ScreenChange.OpenLayout)] == null;
    }

    /// <summary>How many values a format uses; -1 where it is none, or leaves one out.</summary>
    static int ValuesOf(string text)
    {
        try
        {
            // This count is the highest index plus one: '{0} {2}' gives 3, and since {1} is not in
            // the text the result is -1. The search leaves the brace open so that '{0:N0}' counts
            // as well.
            int count = CompositeFormat.Parse(text).MinimumArgumentCount;
            return Enumerable.Range(0, count).All(value => text.Contains($"{{{value}", StringComparison.Ordinal)) ? count : -1;
        }
        catch (FormatException)
        {
            // Equals no count of values, so a broken format is told with the same message as a
            // wrong number of them.
            return -1;
        }
    }

    /// <summary>
    /// Gathers the words an animation knows: ids of clips, what clips and transitions react to, and
    /// names inside conditions. Animations it is based on count too, so a state may be supplied by
    /// the basis.
    /// </summary>
    IEnumerable<string?> NamesOf(Part animator) => AnimationsOf(animator, nameof(Animator.Animation)).SelectMany(animation => (IEnumerable<string?>)
    [
        .. animation.Linked(nameof(Animation.Clips)).SelectMany(clip => (string?[])[clip[nameof(Clip.Id)], clip[nameof(Clip.On)]]),
        .. animation.Linked(nameof(Animation.Transitions)).Select(way => way[nameof(Transition.On)]),
        .. animation.Linked(nameof(Animation.Transitions)).SelectMany(way => way[nameof(Transition.If)] is { } condition ? AnimationCondition.Parse(condition).Names : []),
    ]);

    /// <summary>
    /// Methods called by clips, again with those of the animations underneath.
    /// </summary>
    IEnumerable<string?> MethodsOf(Part animator) => AnimationsOf(animator, nameof(Animator.Animation))
        .SelectMany(animation => animation.Linked(nameof(Animation.Clips))).SelectMany(clip => clip.Linked(nameof(Clip.Calls))).Select(call => call[nameof(Call.Method)]);

    /// <summary>The animation that is written inside or named, and those that it rests on.</summary>
    IEnumerable<Part> AnimationsOf(Part owner, string member)
        => (owner.Linked(member).FirstOrDefault() ?? (owner[member] is { } path ? Read([path]) : null)) is { } animation
            ? AnimationsOf(animation, nameof(Animation.Basis)).Prepend(animation)
            : [];

    /// <summary>
    /// Items come first and the InitOnly panels after them, which matters to the test of order in
    /// JudgeScreen. A name that is no screen stays in the list as the default value.
    /// </summary>
    static List<ScreenEnumerations> PanelsOf(Part layout)
        => [.. layout.Linked(nameof(Layout.Items)).Select(item => item[nameof(LayoutItem.ID)]).Concat(layout.Texts(nameof(Layout.InitOnly)))
            .Select(name => Enum.TryParse(name, ignoreCase: true, out ScreenEnumerations panel) ? panel : default)];

    /// <summary>
    /// Only a controller directly on the root counts. With null, Judge leaves out the tests for
    /// screens.
    /// </summary>
    static Type? ScreenOf(Part whole) => whole.Blueprint.Parts.FirstOrDefault(part => part.Owner == 0 && part.Type?.IsSubclassOf(typeof(ScreenController)) == true)?.Type;

    /// <summary>
    /// A screen with both interfaces counts as a dialog, because that is asked first.
    /// </summary>
    static LayerType LayerOf(Type screen) => screen.IsAssignableTo(typeof(IDialogScreen)) ? LayerType.Dialog : screen.IsAssignableTo(typeof(IPanelScreen)) ? LayerType.Panel : LayerType.Custom;

    /// <summary>The path of a screen's template, if it has one.</summary>
    string? FileOf(ScreenEnumerations screen, params LayerType[] layers)
        => (layers.Length > 0 ? layers : Enum.GetValues<LayerType>()).SelectMany(ScreenShelf.BundlesOf)
            .Select(bundle => $"{bundle}/{ScreenEnumUtilities.All.GetValueOrDefault(screen)}").FirstOrDefault(path => shelf.FileOf(path) != null);

    /// <summary>The first of these that is there. What is wrong inside it is told for the file itself.</summary>
    Part? Read(IEnumerable<string> paths)
        => paths.Select(library.Find).FirstOrDefault(root => root != null) is { } found ? new(TemplateReader.Read(found.Copy(), library, []), 0) : null;

    /// <summary>Told at the first line that has the word.</summary>
    void Fault(string word, string message)
        => faults.Add(new WrittenException(file, 1 + Math.Max(0, Array.FindIndex(File.ReadAllLines(file), line => line.Contains(word, StringComparison.OrdinalIgnoreCase))), message));

    /// <summary>An object, component or record of a blueprint.</summary>
    sealed record Part(Blueprint Blueprint, int Index)
    {
        /// <summary>
        /// Null for a part without a type, so callers test it before they use it.
        /// </summary>
        public Type? Type => Blueprint.Parts[Index].Type;

        /// <summary>
        /// Covers the whole blueprint, whichever part it is asked of.
        /// </summary>
        public IEnumerable<Part> All => Enumerable.Range(0, Blueprint.Parts.Count).Select(index => this with { Index = index });

        /// <summary>
        /// The first text of a member, or null when it is not written.
        /// </summary>
        public string? this[string member] => Texts(member).FirstOrDefault();

        public IEnumerable<string> Texts(string member) => Blueprint.Parts[Index].Values.Where(value => value.Member == member).SelectMany(value => value.Texts);

        /// <summary>
        /// Follows links one step only, in the order in which the blueprint holds them; the targets
        /// are indices into the same blueprint.
        /// </summary>
        public IEnumerable<Part> Linked(string member)
            => Blueprint.Links.Where(link => link.Part == Index && link.Member == member).SelectMany(link => link.To).Select(index => this with { Index = index });
    }
}
