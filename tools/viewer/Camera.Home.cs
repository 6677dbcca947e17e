/*
 * Carries out the scripted steps that lead a player through the home. TakeAtHome gets one step and
 * the queue of words after it, takes the arguments it needs and passes the work to the Visitor,
 * which lives on from step to step. An opening step must come first, as it creates that visitor;
 * until then TakeAtHome answers false, as it does for steps it does not know. Learn photographs
 * tutorials on the way, Set writes into a screen's record by reflection, and TellLacking lists
 * what has no template or layout.
 */
using System.Globalization;
using System.Reflection;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Tests;

namespace Viewer;

// The steps through the home. They are those of its tests.
sealed partial class Camera
{
    /// <summary>
    /// Arguments stand here in the order in which TakeAtHome takes them from the queue, so a change
    /// to one calls for a change to the other.
    /// </summary>
    const string HomeUsage = """
          intro | title          starts the program with a server of its own; title waits until that stands
          signup                 goes from there through the terms and gives a name
          home                   a new player, logged in on a server of her own; no page is open yet
          newcomer               at the title, with all tutorials before her
          resume STEP            after home: she has come so far in the home's tutorials, and logs in again
          learn STEP             follows the tutorials up to that step, and photographs each one of the home's
          win DUNGEON            clears it, with what its first clear brings
          give ITEM COUNT        by its name or id
          veteran                owns all there is, researched to its end, and has a high rank
          clear DUNGEON          c1-e2-3 and all that leads to it
          stars DUNGEON          clears it, with its three stars
          score DUNGEON POINTS   a won run with that score, which she sees at her next login
          days NUMBER            so many pass, and she logs in again, with her bonus
          layout NAME | NUMBER   turns to a page
          set SCREEN.FIELD VALUE writes into a screen's record: a text, a number, an item's name
          show NAME | NUMBER     shows a screen
          hold NAME, beside, type TEXT, wheel NAME NOTCHES
          enter DUNGEON          begins a run there, with all the equipment that she owns
          end HOW                ends it: PlayerWin, PlayerEscape or PlayerLose; waits for the results
          draw "PRIZES"          the owl's show: "R SR:Stone SR:Cylinder SSR:Card"; Display, Body or Mixer at the end freezes it there
          watch                  from now on she does not skip the scenes of the story
          lag SECONDS            the server takes so long
          lacking                lists the screens and layouts that have no file
        """;

    /// <summary>
    /// Passed to HeadlessDriver.Picture for the photographs that Learn takes.
    /// </summary>
    const int StepWidth = 912;

    /// <summary>
    /// Null until one of the four opening steps has run.
    /// </summary>
    Visitor? visitor;

    /// <returns>Whether it is a step through the home.</returns>
    bool TakeAtHome(string step, Queue<string> words)
    {
        // Each opening step replaces an earlier visitor, so settings made on that one, such as by
        // "watch", do not carry over. Only "newcomer" marks the new one as IsNew.
        if (step is "intro" or "title" or "home" or "newcomer")
            visitor = new(driver) { IsNew = step == "newcomer" };
        // The steps below all work on a visitor, so without one the step is declined and not
        // failed.
        if (visitor == null)
            return false;
        // What is filmed is not waited for.
        visitor.Settles = words.ElementAtOrDefault(step == "beside" ? 0 : 1) != "film";
        // Each case dequeues just its own arguments, from left to right, and a missing one makes
        // Dequeue throw. The look ahead for "film" above removes nothing from the queue.
        switch (step)
        {
            case "intro":
                // The server is started before the opening begins.
                visitor.StartServer();
                Outgame.Opening.Begin();
                break;
            case "title" or "newcomer": visitor.Arrive(); break;
            case "signup":
                // Overrides the look ahead above, so signing up settles even where "film" follows.
                visitor.Settles = true;
                visitor.SignUp();
                break;
            case "home": visitor.ComeHome(); break;
            case "give": visitor.Give(words.Dequeue(), int.Parse(words.Dequeue(), CultureInfo.InvariantCulture)); break;
            case "veteran": visitor.GrowOld(); break;
            case "clear": visitor.Clear(words.Dequeue()); break;
            case "win": visitor.Win(words.Dequeue()); break;
            case "resume": visitor.Resume(int.Parse(words.Dequeue(), CultureInfo.InvariantCulture)); break;
            case "learn": Learn(new(visitor), int.Parse(words.Dequeue(), CultureInfo.InvariantCulture)); break;
            // The dungeon is dequeued before the points are read. The cast cuts off a fraction:
            // 1200.9 becomes 1200.
            case "score": visitor.Book(words.Dequeue(), (int)Seconds(words)); break;
            case "stars": visitor.EarnStars(words.Dequeue()); break;
            case "days":
                // Time must pass before she logs in, so that this login comes after the days and
                // can show its bonus. A fraction of a day is possible, as FromDays takes a double.
                visitor.Pass(TimeSpan.FromDays(Seconds(words)));
                visitor.LogIn(showsBonus: true);
                break;
            case "layout": visitor.Open(Enum.Parse<LayoutEnumerations>(words.Dequeue(), ignoreCase: true)); break;
            case "set": Set(words.Dequeue(), words.Dequeue()); break;
            case "show": visitor.Show(Enum.Parse<ScreenEnumerations>(words.Dequeue(), ignoreCase: true)); break;
            // Both "press" cases apply only while there is no hero; otherwise the step falls to
            // the default and is declined. This case must stand before the plain one, which would
            // take a word with '@' as well.
            case "press" when Teka.Player.Hero == null && words.Peek().Contains('@'): visitor.Press(Find(words.Dequeue())); break;
            case "press" when Teka.Player.Hero == null: visitor.Press(words.Dequeue()); break;
            case "hold": visitor.Hold(words.Dequeue()); break;
            case "beside": visitor.PressBeside(); break;
            case "type": visitor.Type(words.Dequeue()); break;
            case "wheel": visitor.Wheel(words.Dequeue(), int.Parse(words.Dequeue(), CultureInfo.InvariantCulture)); break;
            case "enter": visitor.Enter(words.Dequeue()); break;
            case "end": visitor.EndRun(Enum.Parse<Teka.EGameResult>(words.Dequeue(), ignoreCase: true)); break;
            case "draw": visitor.WatchDraw(words.Dequeue()); break;
            case "watch": visitor.SkipsStories = false; break;
            case "lag": Web.Lag = (float)Seconds(words); break;
            case "lacking": TellLacking(); break;
            // Tells the caller that the step was not handled here; no word has been taken from the
            // queue by then.
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Follow calls back with a step, and each call adds one picture named after its TutorialID.
    /// Playing on for 0.3 comes first, so the picture shows the state after that.
    /// </summary>
    void Learn(Pupil pupil, int last) => pupil.Follow(last, step =>
    {
        driver.Play(0.3);
        taken.Add(new($"{step.TutorialID}", HeadlessDriver.Picture(StepWidth)));
    });

    static void Set(string target, string text)
    {
        // Exactly one point is allowed: "A.B" gives screen A and field B, while "A" and "A.B.C"
        // are both refused.
        if (target.Split('.') is not [var screen, var name])
            throw new FormatException($"{target}: a screen and a field, parted by a point");
        var id = Enum.Parse<ScreenEnumerations>(screen, ignoreCase: true);
        ScreenProperties record = UIManager.Instance.RecordOf(id) ?? throw new FormatException($"{id} has no template");
        // Finds a public field or property whatever its case. Where several names differ only in
        // case, the first one found is taken.
        MemberInfo member = record.GetType().GetMember(name, MemberTypes.Field | MemberTypes.Property, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase).FirstOrDefault()
            ?? throw new FormatException($"{record.GetType().Name} has no {name}");
        Type type = Members.TypeOf(member);
        // An interface can't be built from text, so for such a member, as for master data, the
        // text is looked up as an item. Other types are parsed from the text itself.
        Members.Setter(member)(record, type.IsInterface || type.IsAssignableTo(typeof(IMasterData)) ? Visitor.Item(text) : WrittenValue.Read(type, text));
    }

    static void TellLacking()
    {
        ScreenShelf shelf = ScreenShelf.Instance;
        // A screen is listed only if no layer has a template for it; a template on a single layer
        // is enough to leave it out.
        IEnumerable<ScreenEnumerations> screens = ScreenEnumUtilities.All.Keys.Where(id => Enum.GetValues<LayerType>().All(layer => shelf.TemplateOf(id, layer) == null));
        Console.WriteLine($"screens: {string.Join(' ', screens)}");
        // GetValues is ordered by value, so Skip(1) leaves out the lowest member of the
        // enumeration, whether it has a layout or not.
        Console.WriteLine($"layouts: {string.Join(' ', Enum.GetValues<LayoutEnumerations>().Skip(1).Where(id => shelf.LayoutOf(id) == null))}");
    }
}
