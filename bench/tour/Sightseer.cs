using Outgame.UI.Core;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Tests;

namespace Bench.Tour;

/// <summary>Wanders through the home and presses what she has pressed least, or fidgets. She writes into the fields that she finds, starts no run and stays logged in.</summary>
sealed class Sightseer(Visitor visitor, Critic critic)
{
    static readonly string[] avoided = ["OKButton", "returnToTitle"], avoidedWords = ["受験する", "再受験"];

    /// <summary>Serves as a name and as a password.</summary>
    const string Scribble = "旅がらす";

    /// <summary>By page and place; the cells of a list count as one.</summary>
    readonly Dictionary<string, int> presses = [];
    readonly HashSet<string> alive = [], dead = [];

    public IEnumerable<string> DeadButtons => dead.Except(alive).Order();

    public int Pressed => presses.Count;

    static UIManager UI => UIManager.Instance;

    public void Wander(int steps)
    {
        for (int step = 0; step < steps; step++)
        {
            if (Outgame.Opening.Stands && UI.FrontDialog == ScreenEnumerations.None)
                visitor.GoIn();
            if (Reachable().MinBy(control => (presses.GetValueOrDefault(Key(control)), IsWayOut(control))) is { } chosen)
                Press(chosen);
            else
                visitor.PressBeside();
            visitor.Driver.Play(0.6);
            visitor.Settle();
        }
    }

    /// <summary>Presses whatever she meets while things come and go, once, twice or dragging. Nothing may break of it.</summary>
    public void Fidget(int times)
    {
        for (int time = 0; time < times; time++)
        {
            if (Reachable().FirstOrDefault() is not { } control)
            {
                visitor.Driver.Frames(Chance.Looks.Range(1, 30));
                continue;
            }
            Vector2 at = HeadlessDriver.Middle(control.Object);
            for (int presses = Chance.Looks.Range(1, 4); presses > 0; presses--)
            {
                Pointer.Press(at);
                visitor.Driver.Frames(Chance.Looks.Range(1, 5));
                Pointer.Release(presses == 3 ? at + new Vector2(0, 60) : at);
                visitor.Driver.Frames(Chance.Looks.Range(1, 5));
            }
            visitor.Driver.Frames(Chance.Looks.Range(0, 40));
        }
        visitor.Settle();
    }

    /// <summary>In no order.</summary>
    static List<Control> Reachable()
    {
        List<Control> reachable =
        [
            .. HeadlessDriver.Active().Select(thing => thing.Get<Control>()).OfType<Control>()
                .Where(control => control is { IsActive: true, IsUsable: true } && StandIn.IsWithinReach(control.Object) && !IsAvoided(control)),
        ];
        Chance.Looks.Shuffle(reachable);
        return reachable;
    }

    static bool IsAvoided(Control control) => avoided.Contains(control.Object.Name, StringComparer.OrdinalIgnoreCase) && UI.FrontDialog == ScreenEnumerations.None
        || control.Object.GetAll<Label>().Any(label => avoidedWords.Any(label.Text.Contains) || label.Text == "タイトルへ");

    static bool IsWayOut(Control control) => control.Get<Dismiss>() != null || control.Object.Name is "return" or "close";

    static string Name(Control control) => $"{Critic.PlaceOf(control.Object)} {(control.Object.GetAbove<IMasterBoxItem>() == null && control.Object.GetAbove<ScrollView>() == null ? control.Object.GetBelow<Label>()?.Text.Trim("0123456789,".ToCharArray()) : "")}";

    static string Key(Control control) => $"{UI.CurrentLayoutID} {Name(control)}";

    static bool HasLike(Control control)
        => HeadlessDriver.Active().Any(thing => thing != control.Object && thing.Name == control.Object.Name && thing.Get<Control>() != null && Critic.PlaceOf(thing) == Critic.PlaceOf(control.Object));

    /// <summary>All that a press could change.</summary>
    static int Sight()
    {
        var hash = new HashCode();
        foreach (SceneObject thing in HeadlessDriver.Active())
            hash.Add((thing, (thing.Graphic as Label)?.Text, (thing.Graphic as Image)?.Sprite, thing.Get<ScrollView>()?.NormalizedPosition));
        return hash.ToHashCode();
    }

    void Press(Control control)
    {
        string name = Name(control);
        presses[Key(control)] = presses.GetValueOrDefault(Key(control)) + 1;
        int before = Sight();
        // A tab that is open already has nothing to do, nor has the only thing on a shelf, which is chosen, or one behind a lock.
        bool mayRest = control is not Button || (control.Object.GetAbove<IWidgetCommon>() != null && !HasLike(control)) || control.Object.Find("locked") is { IsOn: true };
        visitor.Press(control.Object);
        visitor.Driver.Play(0.4);
        if (TextInput.Active is { Text: "" })
            visitor.Type(Scribble);
        (Sight() == before && !mayRest ? dead : alive).Add(name);
        critic.LookOver();
    }
}
