using System.Numerics;
using Outgame;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Teka.TestDebug;
using Dungeon = Outgame.UI.Data.Dungeon;
using InGame = Teka.InGame;

namespace Tests;

/// <summary>
/// A new player on her way through the tutorials. While a step is shown she presses only where it points; in between she reads what opens,
/// and goes to the next dungeon of the story, where the stand-in plays.
/// </summary>
sealed class Pupil(Visitor visitor, ulong seed = 1)
{
    public const int LastStep = 6600, TutorialMission = 3011;

    public const double Patience = 600;

    const double Pause = 0.2;

    /// <summary>What leads on in a dialog, by name or words, the best first.</summary>
    static readonly string[] onward = ["returnButton", "skipButton", "同意する", "はじめから", "yes", "screenButton", "nextButton", "closeButton", "close"];

    readonly StandIn standIn = new(seed);

    public static bool IsThrough => TutorialManager.Progress >= LastStep;

    /// <summary>The step of the home's tutorials that stands before her, written out.</summary>
    public static TutorialMarker? Step
        => UI.Find(ScreenEnumerations.ScreenDialogTutorial) is ScreenDialogTutorial { IsTyping: false, Presented: { } step } ? step : null;

    /// <summary>A tutorial waits for a screen that she has not gone to.</summary>
    public static bool IsAstray
        => !TutorialManager.TutorialCleared && IsAtRest && !UI.IsVisible(ScreenEnumerations.ScreenDialogTutorial) && UI.FrontDialog == ScreenEnumerations.None
            && !InGame.isInDungeon && UI.CurrentLayoutID is not (LayoutEnumerations.None or LayoutEnumerations.Start or LayoutEnumerations.Title or LayoutEnumerations.Result);

    public static bool IsInRun => InGame.isInDungeon && UI.FrontDialog == ScreenEnumerations.None;

    static UIManager UI => UIManager.Instance;

    static bool IsAtRest => UI.IsAtRest && !InputManager.Instance.IsBlocked && !UI.IsVisible(ScreenEnumerations.ScreenLoading);

    static Dungeon.Item? NextDungeon
        => NetworkDataStorage.Table<Dungeon>().Rows.FirstOrDefault(row => row is { IsUnlocked: true, ClearCount: 0, Block.Category: DungeonBlock.Item.Type.Story });

    HeadlessDriver Driver => visitor.Driver;

    /// <summary>Where she is, for whoever finds her standing still.</summary>
    public static string Where()
        => $"after step {TutorialManager.Progress}, on {UI.CurrentLayoutID}, before {UI.FrontDialog}"
            + (InGame.isInDungeon ? $", in {InGame.GameModel?.DungeonID} at row {Teka.DungeonMap.Floor.CurrentCell?.GetRow()}" : "");

    /// <summary>One press, or a moment of waiting.</summary>
    public void Act()
    {
        if (visitor.IsSkipping && !standIn.IsPressing)
        {
            Driver.Play(Pause);
            return;
        }
        if (IsInRun || standIn.IsPressing)
        {
            standIn.Act();
            Driver.Next();
            return;
        }
        if (Step is { } step)
            PressAt(step.IsClearedAnywhere ? Vector2.Zero : visitor.Find<HighlightController>().Target);
        else if (IsAtRest && Choose() is { } thing)
            Driver.Press(thing);
        Driver.Play(Pause);
    }

    /// <summary>Goes on until a step of the home's is done. Throws where she stands still.</summary>
    /// <param name="look">Is given each of those steps before it is pressed.</param>
    public void Follow(int last = LastStep, Action<TutorialMarker>? look = null)
    {
        TutorialMarker? seen = null;
        for ((string where, double since) = (Where(), Clock.Now); TutorialManager.Progress < last; Act())
        {
            if (Step is { } step && step != seen)
                look?.Invoke(seen = step);
            if (Where() != where)
                (where, since) = (Where(), Clock.Now);
            else if (Clock.Now - since > Patience)
                throw new InvalidOperationException($"she stands still {where}");
        }
    }

    public void LetGo() => standIn.LetGo();

    /// <summary>What is not as it should be in the server's record of one who is through.</summary>
    public List<string> Faults() => visitor.Ask(call =>
    {
        (string Fault, bool IsSound)[] checks =
        [
            ("the first draw was not made once", call.Player.GachaPresses.Where(button => button.Key.StartsWith("100000 ", StringComparison.Ordinal)).Sum(button => button.Value.Count) == 1),
            ("a ticket is left over", call.Purse.Count(MainTutorialInfo.Ticket) == 0 && !call.Info.present_list!.Values.Any(present => present.item_list!.ContainsKey(MainTutorialInfo.Ticket))),
            ("the tutorial's mission is not cleared", NetworkDataStorage.Table<Mission>().GetItem(TutorialMission)!.IsClear),
            .. ((ResearchableRow[])[ResearchPotionTutorialInfo.Potion!, ResearchEquipmentTutorialInfo.Piece!, ResearchCardTutorialInfo.Card!])
                .Select(item => ($"{item.Name} is not researched", call.Purse.Progress(item.ID) >= ResearchableRow.Complete)),
            ("nothing is sewn on", ResearchEquipmentTutorialInfo.Piece!.Slots[0].EffectID > 0),
        ];
        return checks.Where(check => !check.IsSound).Select(check => check.Fault).ToList();
    });

    void PressAt(Vector2 point)
    {
        Pointer.Press(point);
        Driver.Next();
        Pointer.Release(point);
        Driver.Next();
    }

    SceneObject? Choose()
    {
        if (UI.FrontDialog == ScreenEnumerations.ScreenNewAccount)
        {
            visitor.Find<TextInput>().Text = Visitor.PlayerName;
            return Usable("決定");
        }
        if (UI.FrontDialog != ScreenEnumerations.None)
            return onward.Select(Usable).FirstOrDefault(found => found != null) ?? UI.Find(UI.FrontDialog)?.Canvas!.Object.GetAll<Button>().Select(button => button.Object).LastOrDefault(StandIn.IsWithinReach);
        return UI.CurrentLayoutID switch
        {
            LayoutEnumerations.Start or LayoutEnumerations.Title => Opening.Stands ? Usable(Visitor.Ticket) : null,
            LayoutEnumerations.Result => Usable("Next") ?? Usable("PressArea"),
            _ when !TutorialManager.TutorialCleared => null,
            LayoutEnumerations.MainMenu => Usable("dungeon"),
            LayoutEnumerations.FooterDungeon => Usable("story"),
            LayoutEnumerations.FooterDungeonStoryTitle => Cell(NextDungeon?.Block?.ParentDungeonBlockID),
            LayoutEnumerations.FooterDungeonStorySelect => Cell(NextDungeon?.ID) ?? Cell(NextDungeon?.ParentDungeonBlockID1) ?? Usable("return"),
            LayoutEnumerations.FooterDungeonPrepare when UI.Record<PScreenDungeonFooterStart>().DungeonID == NextDungeon?.ID => Usable("OKButton"),
            _ => Usable("return"),
        };
    }

    static SceneObject? Usable(string nameOrWords) => HeadlessDriver.Active()
        .Where(thing => thing.Name.Equals(nameOrWords, StringComparison.OrdinalIgnoreCase) || thing.Get<Label>()?.Text == nameOrWords)
        .Select(thing => thing.GetAbove<Button>()?.Object).FirstOrDefault(StandIn.IsWithinReach);

    static SceneObject? Cell(int? id) => HeadlessDriver.Active().FirstOrDefault(thing => id != null && thing.Get<IMasterBoxItem>()?.GetMasterItem()?.GetID() == id);
}
