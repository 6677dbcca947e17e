using Outgame;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Screens;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Protocol.Rules;
using TekaFirebaseApi;
using Tests;
using Character = Outgame.UI.Data.Character;
using Dungeon = Outgame.UI.Data.Dungeon;
using Equipment = Outgame.UI.Data.Equipment;

namespace Bench.Career;

// Where she goes, and with what.
sealed partial class Regular
{
    ulong runs;

    /// <summary>TEKA_HEROINE=Nimsa lets somebody else have the month.</summary>
    static Character.Type Heroine { get; } = Enum.TryParse(Environment.GetEnvironmentVariable("TEKA_HEROINE"), out Character.Type wanted) ? wanted : Character.Type.Avrel;

    /// <summary>What she has brought to her first run in each chapter, and in the free dungeon.</summary>
    public Dictionary<string, Kit> Kits { get; } = [];

    /// <summary>The first scene of the play that she has not won yet.</summary>
    public static Dungeon.Item? NextOfStory => Table<Dungeon>().Rows.Where(row => Block(row).Category == DungeonBlock.Item.Type.Story).OrderBy(row => row.ID).FirstOrDefault(row => !(row.ClearCount > 0));

    /// <summary>Her best weapon, her best armour and her three best accessories.</summary>
    public static List<Equipment.Item> Wanted() =>
    [
        .. Table<Equipment>().Rows.Where(piece => piece.IsUnlocked && piece.IsFor(Heroine)).OrderByDescending(piece => (piece.GetRarity(), piece.Progress))
            .GroupBy(piece => piece.PositionID).SelectMany(kind => kind.Take(kind.Key == Equipment.ItemType.Accessory ? 3 : 1)),
    ];

    static DungeonBlock.Item Block(Dungeon.Item dungeon) => Table<DungeonBlock>().GetItem(dungeon.ParentDungeonBlockID1 ?? 0)!;

    /// <summary>The story, then the event or a rehearsal by turns; every other day one run more, and first of all another try at what she has lost.</summary>
    void MakeRuns(int day)
    {
        PlayStory();
        bool isLost = Today.Runs.LastOrDefault()?.EndsWith(Diary.Lost) == true;
        if (!(day % 2 == 0 ? Rehearse() : PlayEvent()))
            PlayStory();
        if (day % 2 == 0 && (isLost || !(day % 4 == 0 ? SitExam() : PlayEvent())))
            PlayStory();
    }

    public void PlayStory()
    {
        GoTo("dungeon");
        if (NextOfStory is not { } next)
        {
            Press("フリーダンジョン");
            while (Stepper("level", "plus") is { Interactable: true } higher)
                Press(higher.Object);
            Run();
            return;
        }
        Press("story", Table<DungeonBlock>().GetItem(Block(next).ParentDungeonBlockID ?? 0)!.Name);
        Press(Shown<PWidgetItemBoxDungeon>().First(cell => cell.Item == Block(next)).Object);
        Choose(next);
        if (next.CampaignID != StoryScenes.Epilogue)
        {
            Run();
            return;
        }
        visitor.Await(() => NextOfStory == null && !UI.IsVisible(ScreenEnumerations.ScreenLoading), "the end of the play");
        HearOut();
    }

    bool Rehearse()
    {
        GoTo("dungeon");
        Press("曜日ダンジョン");
        return RunHardest();
    }

    bool PlayEvent()
    {
        GoTo("event");
        if (Table<Event>().Rows.FirstOrDefault(row => row.OpenAt <= GameTime.UnixNow && !GameTime.HasDatePassed(row.CloseAt)) is not { } running
            || !PressIfThere(running.EventType switch { Event.Type.Marathon => "マラソンイベント", Event.Type.League => "リーグイベント", _ => "ガチャイベント" }))
            return false;
        HearOut();
        return PressIfThere("Dungeon") && RunHardest();
    }

    bool SitExam()
    {
        GoTo("exam");
        Start("受験する");
        return true;
    }

    /// <summary>Of the dungeons that are listed, if any are.</summary>
    bool RunHardest()
    {
        HearOut();
        if (Shown<WidgetItemBoxDungeons>().FirstOrDefault()?.Cells.Where(cell => cell.Clickable).MaxBy(cell => cell.Item!.Difficulty)?.Item is not { } hardest)
            return false;
        Choose(hardest);
        Run();
        return true;
    }

    void Choose(Dungeon.Item dungeon) => Press(visitor.Find<WidgetItemBoxDungeons>().Cells.First(cell => cell.Item == dungeon).Object);

    static Button? Stepper(string stepper, string sign) => HeadlessDriver.Active().FirstOrDefault(thing => thing.Name == stepper)?.GetAll<Button>().First(button => button.Object.Name == sign);

    void ChooseHeroine()
    {
        if (Table<Character>().Chosen == Heroine)
            return;
        GoTo("characterButton");
        Press(Shown<PWidgetItemBoxCharacter>().First(cell => cell.Item?.DataType == Heroine).Object.GetAll<Button>().First().Object);
        HearOut();
    }

    /// <summary>From the preparation, through the run and its results.</summary>
    void Run()
    {
        HearOut();
        Pack("equipmentButton", piece => Wanted().Contains(piece));
        // Inks and herbs are for research first.
        bool isStory = Block(Table<Dungeon>().GetItem(UI.Record<PScreenDungeonPrepare>().DungeonID)!).Category == DungeonBlock.Item.Type.Story;
        Pack("cardButton", _ => isStory);
        Pack("potionButton", _ => isStory);
        Start("探索開始");
    }

    void Start(string button)
    {
        (double begun, int revivals) = (Clock.Now, visitor.Server.Count(ApiName.DungeonPay));
        Driver.Press(Visitor.Reach(button));
        RunReport report = visitor.PlayThrough(++runs) ?? throw new InvalidOperationException("the run has no end");
        string dungeon = report.Party.Dungeon.CampaignID;
        Today.Runs.Add(dungeon + (report.Result == Dungeon.Item.DungeonResult.Win ? "" : Diary.Lost));
        if (report.Party.Kind is DungeonBlock.Item.Type.Story or DungeonBlock.Item.Type.Free)
            Kits.TryAdd(dungeon[..2], Kit.Of(report.Party.GenerateInGameModel(), report.Party.Hero.Level));
        // She cannot look at her stones between a revival and the run's prizes.
        int paid = (visitor.Server.Count(ApiName.DungeonPay) - revivals) * Revival.Price;
        (Today.Spent, stones) = (Today.Spent + paid, stones - paid);
        visitor.Pass(TimeSpan.FromSeconds(Clock.Now - begun));
        for (int presses = 0; TekaNetwork.StartupSequence.NeedResults; presses++)
        {
            if (presses > 100)
                throw new InvalidOperationException("the results do not end");
            Driver.Play(1);
            visitor.Settle();
            _ = acknowledgements.Any(PressIfThere) || PressIfThere("次へ");
        }
        visitor.Await(() => !UI.IsVisible(ScreenEnumerations.ScreenLoading), "the way back");
        HearOut();
    }

    /// <summary>Takes everything out, and then puts in what is her heroine's own, the rarest first, and what is open to all, as far as she can pay without stones.</summary>
    void Pack(string kind, Func<ResearchableRow, bool> isWanted)
    {
        if (!PressIfThere(kind))
            return;
        SceneObject? Packed(ResearchableRow? item) => visitor.Find<WidgetItemBoxDungeonChosen>().Cells.FirstOrDefault(cell => cell.Item?.Item is { } there && (item == null || there == item))?.Object;
        while (Packed(null) is { } taken)
            Press(taken);
        foreach (var cell in visitor.Find<WidgetItemBoxDungeonPrepare>().Cells.Where(cell => cell.Item != null && isWanted(cell.Item)).OrderByDescending(cell => (cell.Item!.DataType == Heroine, cell.Item.GetRarity())).Take(8).ToList())
        {
            Press(cell.Object);
            if (!Can("ok"))
                Press(Packed(cell.Item)!);
        }
        Press("ok");
    }
}
