using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Protocol;
using Tests;

namespace Bench.Career;

/// <summary>
/// An ordinary player who comes every day and does all by presses. She decides by looking at her tables, as a person would at the screens.
/// This file has how she gets about; the others have her runs, and what she does backstage.
/// </summary>
sealed partial class Regular(Visitor visitor)
{
    /// <summary>What she answers a dialog with that only tells her something.</summary>
    static readonly string[] acknowledgements = ["OK", "閉じる", "close"];

    int stones;

    /// <summary>What she has done since somebody last took a new page.</summary>
    public Diary Today { get; set; } = new();

    static UIManager UI => UIManager.Instance;

    static bool IsDialogOpen => UI.FrontDialog != ScreenEnumerations.None || UI.IsVisible(ScreenEnumerations.ScreenEventLeagueResult) || UI.IsVisible(ScreenEnumerations.ScreenCommonItemDetail);

    HeadlessDriver Driver => visitor.Driver;

    /// <summary>From the title of a new player, through all tutorials with their runs.</summary>
    public void SpendTheFirstEvening()
    {
        var pupil = new Pupil(visitor);
        pupil.Follow(look: _ => CountStones());
        pupil.LetGo();
        Today.Runs.Add("the tutorials");
        HearOut();
        SeeToThings();
    }

    /// <summary>From the title.</summary>
    public void SpendTheDay(int day)
    {
        visitor.GoIn();
        Today.Dialogs = HearOut();
        TakePresents();
        Search();
        ChooseHeroine();
        MakeRuns(day);
        SeeToThings();
    }

    /// <summary>The program has stayed open over night. At the main menu it notices, and turns to the title.</summary>
    public void ComeBack()
    {
        Driver.Press(Visitor.Reach("もどる"));
        visitor.Await(() => Outgame.Opening.Stands, "the title");
        visitor.Settle();
    }

    /// <summary>From wherever somebody else has left her to where her days end.</summary>
    public void FindHerWayBack()
    {
        HearOut();
        TakePresents();
    }

    void SeeToThings()
    {
        TakePresents();
        Draw();
        Research();
        Strengthen();
        TakePresents();
    }

    static T Table<T>() where T : class, NetworkDataStorage.IDataAccess => NetworkDataStorage.Table<T>();

    static int Owned(string item) => Visitor.Item(item).GetNumber();

    static bool Can(string nameOrWords) => Visitor.Within(nameOrWords) is { } thing && thing.GetAbove<Button>() is not { IsUsable: false };

    static IEnumerable<T> Shown<T>() where T : class => HeadlessDriver.Active().Select(thing => thing.Get<T>()).OfType<T>();

    void Press(params string[] presses)
    {
        foreach (string press in presses)
            Press(Visitor.Reach(press));
    }

    /// <summary>What lies in a list is rolled into sight first.</summary>
    void Press(SceneObject thing)
    {
        thing.GetAbove<ScrollView>()?.Reveal(thing);
        Driver.Play(0.4);
        visitor.Press(thing);
        Driver.Play(0.4);
        visitor.Settle();
        CountStones();
    }

    bool PressIfThere(string nameOrWords)
    {
        bool isThere = Can(nameOrWords);
        if (isThere)
            Press(nameOrWords);
        return isThere;
    }

    /// <summary>Closes all that she is told, one dialog after the other. Answers how many there were.</summary>
    public int HearOut()
    {
        int heard = 0;
        for (int tries = 0; tries < 200; tries++)
        {
            Driver.Play(1.3);
            visitor.Settle();
            CountStones();
            if (!IsDialogOpen)
                return heard;
            if (!acknowledgements.Any(PressIfThere))
                visitor.PressBeside();
            heard++;
        }
        throw new InvalidOperationException("the dialogs do not end");
    }

    /// <summary>Back to the main menu, and on from there. What a place says at a first visit is heard out.</summary>
    void GoTo(string place)
    {
        for (int steps = 0; UI.CurrentLayoutID != LayoutEnumerations.MainMenu; steps++)
        {
            if (steps > 8)
                throw new InvalidOperationException($"no way leads back from {UI.CurrentLayoutID}");
            Press("もどる");
            HearOut();
        }
        HearOut();
        Press(place);
        HearOut();
    }

    void CountStones()
    {
        int now = ItemValidation.Owned(PackedId.FreeStones);
        Today.Earned += Math.Max(0, now - stones);
        Today.Spent += Math.Max(0, stones - now);
        stones = now;
    }
}

/// <summary>One day of a <see cref="Regular"/>.</summary>
sealed class Diary
{
    public const string Lost = "×";

    public int Dialogs, Earned, Spent, Draws, Strengthened;
    public bool HasDoneDailies;

    /// <summary>Each with its dungeon, and a mark for one that was lost.</summary>
    public List<string> Runs { get; } = [];
}
