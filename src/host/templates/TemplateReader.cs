/*
 * Turns a tree of elements into a Blueprint in two stages, gathering everything that is wrong in
 * Faults instead of stopping. ReadObject and ReadRecord first walk the tree and append a Draft for
 * each object, component and record to one list, where its position is the index by which
 * blueprint parts refer to each other. Link then joins parts to the members that want them, by id,
 * by an attribute that names them or by nesting, and checks required members. That has to wait
 * until the whole tree is read, as a part may be named before it is written. Placing handles the
 * attributes for position, size and anchors, which belong to the object and not to a component. A
 * blueprint comes back even when faults were found, so the caller has to look at them.
 */
using System.Numerics;

namespace Host;

/// <summary>Settles what the elements of a template or a data file mean, and finds everything that is wrong with them.</summary>
sealed class TemplateReader
{
    /// <summary>An element without a component of its own.</summary>
    const string Group = "Group";

    /// <summary>The part of a template that takes what its users put inside, so nobody else needs to know it.</summary>
    const string Content = "content";

    readonly Library library;
    readonly Faults faults;
    /// <summary>
    /// The file of the root element. Ids that were written in another file are not reported when no
    /// view takes them.
    /// </summary>
    readonly string file;
    /// <summary>
    /// Only ever appended to, and an owner goes in before what it owns, so an owner's index is
    /// lower than those of its parts.
    /// </summary>
    readonly List<Draft> parts = [];
    /// <summary>
    /// Ids of objects only, in reading order, at most one for each object. In a data file this
    /// stays empty.
    /// </summary>
    readonly List<(Draft Part, Written Id)> ids = [];
    readonly List<BlueprintLink> links = [];

    TemplateReader(Library library, Faults faults, string file) => (this.library, this.faults, this.file) = (library, faults, file);

    /// <param name="root">Is used up.</param>
    public static Blueprint Read(Element root, Library library, Faults faults)
    {
        // Has to come before any draft is made, since the drafts are read from the tree as it
        // stands afterwards.
        new Expansion(library, faults).Expand(root);
        var reader = new TemplateReader(library, faults, root.File);
        if (IsData(root.Name, out Type? type))
            reader.ReadRecord(root, type!, null);
        else
            reader.ReadObject(root, null);
        reader.Link();
        // The list keeps the order of the drafts, because the links and the owner numbers are
        // positions in it. A part without an owner gets -1.
        return new([.. reader.parts.Select(part => new BlueprintPart(part.Type, part.Name, part.Owner?.Index ?? -1, part.IsOn, part.Values))], reader.links);
    }

    /// <summary>Whether an attribute belongs to the object itself and not to one of its components.</summary>
    public static bool IsCommon(string attribute) => attribute is "id" or "name" or "on" or "with" || Placing.Attributes.Contains(attribute);

    /// <summary>
    /// A name that TypeBook does not know is not data either, so it is read as an object, where
    /// AddComponent reports it. When this answers true, the type is not null.
    /// </summary>
    static bool IsData(string name, out Type? type) => (type = TypeBook.Find(name)) != null && !type.IsSubclassOf(typeof(Component));

    /// <summary>
    /// Drafts the object, then its components, then fills them from the attributes, and only then
    /// goes down to the children. A record among the children needs the components to be there,
    /// since it looks for a member of theirs to go into.
    /// </summary>
    void ReadObject(Element element, Draft? parent)
    {
        Draft self = Add(new(null, element, parent));
        // A root without name and id stays nameless, while anything below it falls back on the
        // name of its element.
        self.Name = element["name"] ?? element["id"] ?? (parent == null ? "" : element.Name);
        if (element.Name != Group)
            AddComponent(self, element.Name, new("", "", element.File, element.Line));
        // Components are gathered in a pass of their own, because an attribute may stand before
        // the "with" that brings the component it sets. A dotted attribute brings its component
        // along: "Button.enabled" adds a Button if none is there. The last dot counts, so that a
        // full type name with dots of its own can stand in front.
        foreach (Written written in element.Attributes)
        {
            if (written.Name == "with")
                Array.ForEach(written.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries), name => AddComponent(self, name, written));
            else if (written.Name.LastIndexOf('.') is > 0 and var dot)
                AddComponent(self, written.Name[..dot], written);
        }
        foreach (Written written in element.Attributes)
            ReadAttribute(self, written);
        // Placing.Read is an iterator, so its faults are only reported because AddRange runs it to
        // the end.
        self.Values.AddRange(Placing.Read(element, faults));

        foreach (Element child in element.Children)
        {
            if (IsData(child.Name, out Type? type))
                ReadRecord(child, type!, self);
            else
                ReadObject(child, self);
        }
    }

    Draft Add(Draft part)
    {
        // Equals the position the part is about to take; nothing may be removed from or inserted
        // into the list later.
        part.Index = parts.Count;
        parts.Add(part);
        return part;
    }

    void AddComponent(Draft to, string name, Written at)
    {
        // A component that is already there, or one derived from the wanted type, is enough and no
        // second one is added. The order matters: a base type asked for after its derived type
        // adds nothing, but asked for before it, both are added.
        if (TypeBook.Find(name) is not { } type || !type.IsSubclassOf(typeof(Component)))
            faults.Add(at, $"no component is called '{name}'");
        else if (!to.Components.Any(component => type.IsAssignableFrom(component.Type)))
            to.Components.Add(Add(new(type, to.Element, to)));
    }

    /// <summary>
    /// Handles "id", "on" and the members of components. The other common attributes fall through
    /// without a word, as ReadObject and Placing deal with them.
    /// </summary>
    void ReadAttribute(Draft self, Written written)
    {
        if (written.Name == "id")
        {
            // A later id replaces an earlier one. StyleSheet.Apply puts the attributes of a style
            // in front, so the element's own id wins.
            ids.RemoveAll(other => other.Part == self);
            ids.Add((self, written));
        }
        else if (written.Name == "on")
        {
            self.IsOn = Settle(typeof(bool), written, written.Text) != "false";
        }
        else if (!IsCommon(written.Name))
        {
            int dot = written.Name.LastIndexOf('.');
            string name = written.Name[(dot + 1)..];
            Type? type = dot < 0 ? null : TypeBook.Find(written.Name[..dot]);
            // AddComponent has already reported this unknown type, so a second fault for the same
            // attribute is spared.
            if (dot > 0 && type == null)
                return;
            // Without a type in front, the comparison gives null, which passes as "not false", so
            // the first component that has the member gets it. The element's own component was
            // added first and therefore goes before those from "with". "enabled" is accepted for
            // any component, though it need not be an authored member.
            Draft? owner = self.Components.Find(component => type?.IsAssignableFrom(component.Type) != false && (name == "enabled" || AuthoredType.Of(component.Type!).Find(name) != null));
            if (owner == null)
                faults.Add(written, $"{type?.Name ?? self.Element.Name} has no '{name}'{Guess(name, self.Components.Select(component => component.Type!))}");
            else if (name == "enabled")
                owner.Set(nameof(Component.Enabled), [Settle(typeof(bool), written, written.Text)]);
            else
                Set(owner, AuthoredType.Of(owner.Type!).Find(name)!, written);
        }
    }

    static string Guess(string name, IEnumerable<Type> types) => Spelling.Guess(name, types.SelectMany(type => AuthoredType.Of(type).Members).Select(member => member.Name));

    void Set(Draft owner, AuthoredMember member, Written written)
    {
        // The ids may not all be read yet, so the text is kept for LinkNamed. Other values are
        // settled right away: a single one as one text, a list or map as one text for each item.
        if (member.IsPart)
            owner.Named[member] = written;
        else if (member.ItemType is not { } item)
            owner.Set(member.Info.Name, [Settle(member.Type, written, written.Text)]);
        else
            owner.Set(member.Info.Name, [.. WrittenValue.Split(item, written.Text).Select(text => SettleItem(member, written, text))]);
    }

    /// <summary>
    /// An item of a map is written as "key:value". Both halves are settled by their own types and
    /// joined again without blanks around the colon.
    /// </summary>
    string SettleItem(AuthoredMember member, Written written, string text)
    {
        if (member.KeyType is not { } key)
            return Settle(member.ItemType!, written, text);
        var (name, value) = Pair(written, text);
        return $"{Settle(key, written, name)}:{Settle(member.ItemType!, written, value)}";
    }

    (string Key, string Value) Pair(Written written, string text)
    {
        // Splits at the first colon, so the value may hold more of them: "a: b:c" gives "a" and
        // "b:c". Without a colon the position is -1, which makes the key empty and the value the
        // whole text, and reading goes on after the fault.
        int colon = text.IndexOf(':');
        if (colon < 0)
            faults.Add(written, $"'{text}' needs a key before it, parted by a colon");
        return (text[..Math.Max(0, colon)].Trim(), text[(colon + 1)..].Trim());
    }

    /// <summary>Tries a value out, and answers it as the game can read it: without names that only the builder knows.</summary>
    string Settle(Type type, Written written, string text)
    {
        // Names from the style sheet are replaced by the colour itself, with any share already
        // worked in. A text that is no colour falls through to the reading below, which reports it
        // if it fails.
        if ((Nullable.GetUnderlyingType(type) ?? type) == typeof(Colour) && library.Styles.TryColour(text, out Colour colour))
            return colour.ToString();
        if (WrittenValue.IsAsset(type))
        {
            // An asset is only looked up, not loaded, and its name goes into the blueprint as
            // written.
            if (!library.Has(type, text))
                faults.Add(written, $"there is no {type.Name} '{text}'");
            return text;
        }
        try
        {
            // The result is thrown away; only whether it can be read matters here. Other
            // exceptions than FormatException are let through.
            WrittenValue.Read(type, text);
        }
        catch (FormatException error)
        {
            faults.Add(written, $"{written.Name}: {error.Message}");
        }
        // Even an unreadable text is answered, so that the rest of the tree is still checked.
        return text;
    }

    /// <summary>A record goes into the member that its id names, or into the first list that takes it.</summary>
    /// <param name="parent">The object or record around it.</param>
    void ReadRecord(Element element, Type type, Draft? parent)
    {
        // A record inside another record is owned by the object around both, not by the outer
        // record. That it belongs to the outer one is told by Gather below.
        Draft self = Add(new(type, element, parent?.Type == null ? parent : parent.Owner));
        string? id = element["id"];
        if (parent != null)
        {
            // An object has no authored members of its own here, so its components are asked; a
            // record is asked itself.
            IReadOnlyList<Draft> takers = parent.Type == null ? parent.Components : [parent];
            var byId = takers.Select(taker => (taker, AuthoredType.Of(taker.Type!).Find(id ?? ""))).FirstOrDefault(found => found.Item2?.Takes(type) == true);
            // This id named the member to fill and has done its work. Left in place, the loop over
            // the attributes would look for a member "id" in the record.
            if (byId.Item2 != null)
                element.Take("id");
            // Without a fitting id only lists are considered, so a member that holds a single
            // record has to be named. Nothing found gives a pair of nulls, which is reported
            // below, and the record's own attributes are still checked.
            var (owner, member) = byId.Item2 != null ? byId : takers.Select(taker => (taker, AuthoredType.Of(taker.Type!).Members.FirstOrDefault(member => member.ItemType != null && member.Takes(type)))).FirstOrDefault(found => found.Item2 != null);
            if (member == null)
                faults.Add(element, $"{parent.Element.Name} takes no {element.Name}");
            else
                owner.Gather(member, self);
        }
        foreach (Written written in element.Attributes)
        {
            if (AuthoredType.Of(type).Find(written.Name) is { } member)
                Set(self, member, written);
            else
                faults.Add(written, $"{element.Name} has no '{written.Name}'{Guess(written.Name, [type])}");
        }
        foreach (Element child in element.Children)
        {
            if (IsData(child.Name, out Type? childType))
                ReadRecord(child, childType!, self);
            else
                faults.Add(child, $"{element.Name} takes no {child.Name}");
        }
    }

    // Who gets whom

    void Link()
    {
        var taken = new HashSet<Draft>();
        // Has to run before the loop over the parts, whose check for required members relies on
        // what GiveToView marks as filled.
        foreach (var (part, id) in ids)
        {
            if (GiveToView(part, id))
                taken.Add(part);
        }
        ILookup<string, Draft> byId = ids.ToLookup(entry => entry.Id.Text, entry => entry.Part);
        foreach (Draft part in parts)
        {
            foreach (var (member, written) in part.Named)
                LinkNamed(part, member, written, byId, taken);
            foreach (var (member, others) in part.Gathered)
                links.Add(new(part.Index, member.Info.Name, [.. others.Select(other => other.Index)], []));
            foreach (AuthoredMember member in part.Type == null ? [] : AuthoredType.Of(part.Type).Members)
            {
                // A member that was named or filled counts as set even if its part was missing or
                // of the wrong kind. That fault is already reported, and the author is not told
                // twice.
                if (member.IsRequired && !part.IsSet(member))
                    faults.Add(part.Element, member.IsPart && member.ItemType == null ? $"{part.Type!.Name} needs a part with the id '{member.Name}'" : $"{part.Type!.Name} needs '{member.Name}'");
            }
        }
        // Comes last, because an id that no view takes directly may still have been used by an
        // attribute, which LinkNamed notes in the set.
        foreach (var (part, id) in ids)
        {
            // In a template without a view, ids are meant for whoever puts it inside another.
            if (!taken.Contains(part) && id.File == file && id.Text != Content && ViewAbove(part) is { } view)
                faults.Add(id, $"{view.Name} has no part '{id.Text}'");
        }
    }

    /// <summary>A part goes to the nearest object above whose components have a field of that name.</summary>
    bool GiveToView(Draft part, Written id)
    {
        bool isTaken = false;
        // Climbs from the parent and stops at the first object that has a taker, but there every
        // component with such a field gets the part.
        for (Draft? at = part.Owner; at != null && !isTaken; at = at.Owner)
        {
            foreach (Draft view in at.Components)
            {
                // Lists and maps of parts are not filled by an id; they need an attribute that
                // names their parts.
                if (Wanted(view, id.Text) is not { ItemType: null } member)
                    continue;
                isTaken = true;
                // An attribute that names a part goes before the id. The id still counts as taken,
                // so it is not reported as unused.
                if (view.Named.ContainsKey(member))
                    continue;
                // The member is marked before the kind of part is checked, so a second part with
                // this id is reported even if the first did not fit.
                if (!view.Filled.Add(member))
                    faults.Add(id, $"{view.Type!.Name} has two parts '{id.Text}'");
                else if (Fitting(part, member, id) is { } fitting)
                    links.Add(new(view.Index, member.Info.Name, [fitting.Index], []));
            }
        }
        return isTaken;
    }

    /// <summary>
    /// Resolves the ids in an attribute to one link, in the order written. For a map, "left:arrow"
    /// puts the part with the id "arrow" under the key "left".
    /// </summary>
    void LinkNamed(Draft owner, AuthoredMember member, Written written, ILookup<string, Draft> byId, HashSet<Draft> taken)
    {
        var (to, keys) = (new List<int>(), new List<string>());
        foreach (string text in member.ItemType == null ? [written.Text] : WrittenValue.Split(member.ItemType, written.Text))
        {
            var (key, id) = member.KeyType == null ? ("", text) : Pair(written, text);
            // Several parts may share an id; the first in reading order that lies within the
            // owner's object is taken. In a data file there are no ids, so the missing owner of a
            // record is never looked at.
            if (byId[id].FirstOrDefault(part => IsWithin(part, owner.Owner!, id)) is not { } part)
            {
                faults.Add(written, $"no part '{id}' lies here");
                continue;
            }
            taken.Add(part);
            if (Fitting(part, member, written) is not { } fitting)
                continue;
            // The key is added only once its part is, so that both lists stay equally long and
            // match by position.
            to.Add(fitting.Index);
            if (member.KeyType != null)
                keys.Add(Settle(member.KeyType, written, key));
        }
        links.Add(new(owner.Index, member.Info.Name, [.. to], [.. keys]));
    }

    /// <summary>Whether a part lies on an object or below it, with no view in between that has a field of that name itself.</summary>
    static bool IsWithin(Draft part, Draft top, string id)
    {
        for (Draft? at = part; at != null; at = at.Owner)
        {
            // Asked before the check for other views, so the views on the top object do not block
            // their own parts. With the top at A and a view B between A and the part, the part is
            // out of reach if B has a part field of that name.
            if (at == top)
                return true;
            if (at != part && at.Components.Any(view => Wanted(view, id) != null))
                return false;
        }
        return false;
    }

    /// <summary>The object or the one of its components that fits into a member.</summary>
    Draft? Fitting(Draft part, AuthoredMember member, Written at)
    {
        Type wanted = member.ItemType ?? member.Type;
        // A member of type SceneObject gets the object's own index; for others it is the index of
        // the first component that is of the wanted type or derived from it.
        Draft? fitting = wanted == typeof(SceneObject) ? part : part.Components.Find(component => wanted.IsAssignableFrom(component.Type));
        if (fitting == null)
            faults.Add(at, $"'{member.Name}' has to be a {wanted.Name}, not a {part.Element.Name}");
        return fitting;
    }

    /// <summary>
    /// Only members that hold parts count. A plain text member called "title" does not claim a part
    /// with the id "title".
    /// </summary>
    static AuthoredMember? Wanted(Draft view, string id) => AuthoredType.Of(view.Type!).Find(id) is { IsPart: true } member ? member : null;

    /// <summary>Buttons and bars have parts too, but what lies on them is mostly meant for the view around them.</summary>
    static Type? ViewAbove(Draft part)
    {
        for (Draft? at = part.Owner; at != null; at = at.Owner)
        {
            // Looks for the nearest component that is no Control and has any part member, whatever
            // its name. Where there is none, the unused id is not reported.
            if (at.Components.Find(component => !component.Type!.IsSubclassOf(typeof(Control)) && AuthoredType.Of(component.Type).Members.Any(member => member.IsPart)) is { } view)
                return view.Type;
        }
        return null;
    }

    /// <summary>A part while its surroundings are still being read.</summary>
    /// <param name="owner">The object on which a component or record sits, or under which an object lies.</param>
    sealed class Draft(Type? type, Element element, Draft? owner)
    {
        /// <summary>
        /// Null for an object, set for a component or a record. Many checks in the reader tell the
        /// kinds apart by this.
        /// </summary>
        public Type? Type => type;
        public Element Element => element;
        public Draft? Owner => owner;
        public int Index { get; set; }
        /// <summary>
        /// Set for objects only; components and records keep it empty.
        /// </summary>
        public string Name { get; set; } = "";
        public bool IsOn { get; set; } = true;
        /// <summary>
        /// Go by the member's name in code, not by the one written in a template.
        /// </summary>
        public List<BlueprintValue> Values { get; } = [];

        /// <summary>Of an object.</summary>
        public List<Draft> Components { get; } = [];

        /// <summary>Members for which an attribute names the parts.</summary>
        public Dictionary<AuthoredMember, Written> Named { get; } = [];

        /// <summary>Members that the records inside the element fill.</summary>
        public Dictionary<AuthoredMember, List<Draft>> Gathered { get; } = [];

        /// <summary>Members that found their part by its id.</summary>
        public HashSet<AuthoredMember> Filled { get; } = [];

        public void Set(string member, string[] texts)
        {
            // The last value for a member counts, so an element's own attribute replaces what a
            // style put in front of it.
            Values.RemoveAll(value => value.Member == member);
            Values.Add(new(member, texts));
        }

        public void Gather(AuthoredMember member, Draft record)
        {
            if (!Gathered.TryGetValue(member, out var others))
                Gathered[member] = others = [];
            others.Add(record);
        }

        /// <summary>
        /// Covers all the ways in which a member can get its content, so it is only right after all
        /// ids have been handed out.
        /// </summary>
        public bool IsSet(AuthoredMember member) =>
            Named.ContainsKey(member) || Gathered.ContainsKey(member) || Filled.Contains(member) || Values.Any(value => value.Member == member.Info.Name);
    }
}

/// <summary>The attributes that say where an object lies.</summary>
static class Placing
{
    /// <summary>
    /// The anchor has no member here because it sets two, AnchorMin and AnchorMax, which Read
    /// writes itself.
    /// </summary>
    static readonly Dictionary<string, string> members = new()
    {
        ["size"] = nameof(SceneObject.SizeOffset), ["position"] = nameof(SceneObject.AnchoredPosition), ["anchor"] = "", ["pivot"] = nameof(SceneObject.Pivot),
        ["scale"] = nameof(SceneObject.Scale), ["turn"] = nameof(SceneObject.Turn),
    };

    /// <summary>
    /// TemplateReader.IsCommon asks for these, which keeps them from being looked for in the
    /// components.
    /// </summary>
    public static IReadOnlyCollection<string> Attributes => members.Keys;

    public static IEnumerable<BlueprintValue> Read(Element element, Faults faults)
    {
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        foreach (var (attribute, member) in members)
        {
            // The last one written counts, so an element's own placing wins over that of its
            // styles.
            int index = element.Attributes.FindLastIndex(written => written.Name == attribute);
            if (index < 0)
                continue;
            Written written = element.Attributes[index];
            if (attribute == "anchor" && TryAnchor(written.Text, out min, out max))
            {
                yield return new(nameof(SceneObject.AnchorMin), [Text(min)]);
                yield return new(nameof(SceneObject.AnchorMax), [Text(max)]);
                // Without a written size, a stretched direction gets 0 and the other 100. "stretch
                // top" has the anchors (0, 1) and (1, 1), so the size offset becomes "0 100";
                // plain "stretch" gives "0 0".
                if (min != max && element["size"] == null)
                    yield return new(nameof(SceneObject.SizeOffset), [Text(new(min.X == max.X ? 100 : 0, min.Y == max.Y ? 100 : 0))]);
            }
            else if (attribute == "pivot" && TryAnchor(written.Text, out Vector2 point, out Vector2 end) && point == end)
            {
                // A pivot shares the words of the anchor but has to be one point: "top left" gives
                // "0 1", while "stretch" spans an area and ends up as a fault below.
                yield return new(member, [Text(point)]);
            }
            else if (attribute is "anchor" or "pivot" || !IsReadable(attribute == "turn" ? typeof(float) : typeof(Vector2), written.Text))
            {
                // An anchor or pivot that gets this far could not be used above. For the rest, a
                // turn has to be one number and the others two.
                faults.Add(written, $"'{written.Text}' is no {attribute}");
            }
            else
            {
                yield return new(member, [written.Text]);
            }
        }
    }

    /// <summary>"top left", "stretch" over the whole parent, "stretch top" along its upper edge, a point, or two points.</summary>
    static bool TryAnchor(string text, out Vector2 min, out Vector2 max)
    {
        // Starts in the middle, so a direction that no word mentions stays centred: "top" gives
        // (0.5, 1). Upwards is 1, to the right is 1.
        min = max = new(0.5f);
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is 2 or 4 && words.All(word => WrittenValue.TryNumber(word, out _)))
        {
            // Counting from the end serves both lengths. With two numbers both corners are the
            // same point; "0 0 1 .5" gives (0, 0) and (1, 0.5).
            float[] numbers = [.. words.Select(word => WrittenValue.TryNumber(word, out float number) ? number : 0)];
            (min, max) = (new(numbers[0], numbers[1]), new(numbers[^2], numbers[^1]));
            return true;
        }
        bool stretches = words.Contains("stretch"), isAcross = false, isUpright = false;
        foreach (string word in words)
        {
            switch (word)
            {
                case "left": (min.X, max.X, isAcross) = (0, 0, true); break;
                case "right": (min.X, max.X, isAcross) = (1, 1, true); break;
                case "top": (min.Y, max.Y, isUpright) = (1, 1, true); break;
                case "bottom": (min.Y, max.Y, isUpright) = (0, 0, true); break;
                case "centre" or "stretch": break;
                // The corners may be half changed by now, so they mean nothing when the answer is
                // false.
                default: return false;
            }
        }
        // Stretching fills only a direction that no edge has settled: in "stretch top" the height
        // stays at 1 and the width runs from 0 to 1. Empty text gets to the end and is refused
        // there.
        if (stretches && !isAcross)
            (min.X, max.X) = (0, 1);
        if (stretches && !isUpright)
            (min.Y, max.Y) = (0, 1);
        return words.Length > 0;
    }

    static bool IsReadable(Type type, string text)
    {
        // Tries the text out only for whether it can be read, leaving it to the caller to word the
        // fault.
        try
        {
            WrittenValue.Read(type, text);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>
    /// Written with a decimal point whatever the language of the machine, as the text goes into the
    /// blueprint and is read again later.
    /// </summary>
    static string Text(Vector2 vector) => FormattableString.Invariant($"{vector.X} {vector.Y}");
}
