using Teka.SaveSystem;
using TekaNetwork;
using static Outgame.UI.Data.NetworkDataStorage;

namespace Outgame.UI.Utility;

/// <summary>What is known about one tutorial: whether it is done, whether it is due, and where it goes on.</summary>
abstract class CommonTutorialInfo(TutorialOrder order)
{
    public TutorialOrder Order => order;

    public bool Cleared { get; protected set; }

    public bool Initialized { get; set; }

    public int FirstID { get; private set; }

    public int LastID { get; private set; }

    protected static int ProgressPointer => TutorialManager.Progress;

    static TutorialManager Manager => TutorialManager.Instance;

    /// <summary>Holds the stored progress against her record, which may have come further. That can move the progress.</summary>
    public abstract bool CanStartTutorial();

    public virtual bool IsClearedServerDataCheck() => true;

    public TutorialMarkerNavigator? GetFirstTutorial() => GetOwnTutorials().FirstOrDefault();

    /// <summary>Marks the steps that are done, goes back or ahead to where the next one can be taken up, and repeats what they left in the screens' records.</summary>
    public virtual void UpdateTutorialStatus()
    {
        List<TutorialMarkerNavigator> own = GetOwnTutorials();
        if (Initialized || own.Count == 0)
            return;
        (FirstID, LastID, Initialized) = (own[0].TutorialID, own[^1].TutorialID, true);
        Cleared = ProgressPointer >= LastID;
        int resumeAt = Cleared ? int.MaxValue : Manager.ReferenceTutorials[own.First(entry => entry.TutorialID > ProgressPointer).TutorialID].RollbackTutorialID;
        own.ForEach(entry => entry.IsCleared = entry.TutorialID < resumeAt);
        foreach (TutorialMarkerNavigator done in own.Where(entry => !Cleared && entry.IsCleared))
            Manager.Raise(Manager.ReferenceTutorials[done.TutorialID].BeforeLayoutRestore);
    }

    public void Finished()
    {
        Cleared = true;
        Manager.DeactivateTutorial();
    }

    /// <summary>It counts as done without its remaining steps.</summary>
    public virtual void Skip() => ResumeAfter(LastID + 1);

    protected bool ResumeAfter(int step)
    {
        TutorialManager.Progress = step;
        Manager.ReinitializeTutorial(Order);
        return !Cleared;
    }

    /// <summary>What is left of it has been done, or cannot be.</summary>
    protected bool PassOver()
    {
        if (ProgressPointer > FirstID)
            StartupSequence.ResetStartingLayout();
        Skip();
        return false;
    }

    List<TutorialMarkerNavigator> GetOwnTutorials() => [.. Manager.TutorialStack.Where(entry => entry.SubType == Order)];
}

/// <summary>Stands for no tutorial.</summary>
sealed class DummyTutorialInfo : CommonTutorialInfo
{
    public DummyTutorialInfo() : base(TutorialOrder.None) => Cleared = true;

    public override bool CanStartTutorial() => false;
}

/// <summary>The first lesson, the presents and the first draw.</summary>
sealed class MainTutorialInfo() : CommonTutorialInfo(TutorialOrder.Main)
{
    public const int Lesson = 1001101, Ticket = 71339008;

    const int BeforeLesson = 1200, LessonBegun = 1300, BeforePresents = 1800, FirstOfGacha = 1900, BeforeGacha = 2100, LastOfGacha = 2600;

    public bool BlockLoginBonus { get; set; }

    public override void UpdateTutorialStatus()
    {
        base.UpdateTutorialStatus();
        BlockLoginBonus = Initialized && !Cleared;
    }

    public override bool CanStartTutorial()
    {
        // The ticket comes with the lesson, so one that was lost or broken off is taken again.
        bool hasLearned = Table<Dungeon>().GetItem(Lesson)?.ClearCount > 0;
        if (ProgressPointer < FirstOfGacha && hasLearned != ProgressPointer >= LessonBegun)
            return ResumeAfter(hasLearned ? LessonBegun : BeforeLesson);
        // From here on the next step asks for the ticket, which may have been taken or spent before the progress came to lie on the disk.
        if (ProgressPointer is < BeforePresents or > LastOfGacha)
            return Initialized;
        if (Table<Storage>().storageContainer.Exists(present => present.ID == Ticket))
            return ResumeAfter(BeforePresents);
        return Table<GachaTicket>().GetItem(Ticket)?.Number >= 1 ? ResumeAfter(BeforeGacha) : PassOver();
    }

    /// <summary>Its mission is hers however it ends.</summary>
    public override void Skip()
    {
        TutorialHelper.OweReport();
        base.Skip();
    }
}

/// <summary>A research that is taught on the thing that a dungeon has given.</summary>
abstract class ResearchTutorialInfo(TutorialOrder order, int dungeon) : CommonTutorialInfo(order)
{
    protected abstract ResearchableRow? Item { get; }

    bool IsEligible => Table<Dungeon>().GetItem(dungeon)?.ClearCount >= 1 && Item?.PickedUp == true;

    public override bool IsClearedServerDataCheck() => IsEligible && Item!.IsResearched;

    /// <summary>It waits while a run is saved: no run outlives a tutorial.</summary>
    public override bool CanStartTutorial() => Initialized && IsEligible && !GameSave.IsSaved() && (IsLeftToDo() ? Resume() : PassOver());

    protected static bool CanPay(RecipeRow? recipe, int times = 1)
        => recipe != null && Table<Currency>().GetItem(Currency.Type.Giff)?.Number >= recipe.UseGiff * times
            && recipe.Materials().All(need => Table<Material>().GetItem(need.Key)?.Number >= need.Value * times);

    /// <summary>Whether she can do what it is going to ask of her. She may have done it by herself.</summary>
    protected virtual bool IsLeftToDo()
        => !Item!.IsResearched && Table<ResearchItem>().GetItem(Item.ID) is { } step && CanPay(step, Protocol.Rules.Workshop.StepsLeft(Item.Progress, step.IncreaseWidth));

    protected abstract bool Resume();
}

sealed class ResearchPotionTutorialInfo() : ResearchTutorialInfo(TutorialOrder.ResearchPotion, 1001201)
{
    const int AtTheBench = 3200, Paid = 3400;

    public static Potion.Item? Potion => Table<Potion>().GetItem(81789955);

    protected override ResearchableRow? Item => Potion;

    protected override bool Resume() => ProgressPointer < Paid || ResumeAfter(AtTheBench);
}

/// <summary>Research with tickets, then a strengthening in the slot that it has opened.</summary>
sealed class ResearchEquipmentTutorialInfo() : ResearchTutorialInfo(TutorialOrder.ResearchEquipment, 1001202)
{
    public const int Ticket = 70273034;

    const int AtTheBench = 4500, Researched = 5300, Recipe = 110001;

    public static Equipment.Item? Piece => Table<Equipment>().GetItem(79710210);

    protected override ResearchableRow? Item => Piece;

    protected override bool IsLeftToDo()
        => Piece!.Slots is not [{ EffectID: > 0 }, ..] && CanPay(Table<StrengthenTable>().GetItem(Recipe))
            && Table<ResearchTicket>().GetItem(Ticket) is { } tickets && tickets.Number >= Protocol.Rules.Workshop.StepsLeft(Piece.Progress, tickets.AdditionalValue);

    protected override bool Resume() => Piece!.IsResearched ? ResumeAfter(Researched) : ProgressPointer <= FirstID || ResumeAfter(AtTheBench);
}

sealed class ResearchCardTutorialInfo() : ResearchTutorialInfo(TutorialOrder.ResearchCard, 1001203)
{
    const int AtTheBench = 6400, Counted = 6401;

    public static Card.Item? Card => Table<Card>().GetItem(80758796);

    protected override ResearchableRow? Item => Card;

    protected override bool Resume() => ProgressPointer < Counted || ResumeAfter(AtTheBench);
}
