/*
 * Runs the heroine's stop at a camp, from Enter, which starts a new camp as a coroutine, to Leave.
 * The static methods act on the current camp, so the view can call them without holding one.
 * SpendCurrent marks the camp as used up, and from then on CanCamp refuses and RefreshView keeps
 * the buttons dead. A deck change goes its own way: OnEdit closes the camp while the change is
 * under way, and CleanupEdit raises the waiting event and leaves.
 */
namespace Teka.Encounters;

enum ECampOption
{
    None = 0,
    Heal = 1,
    UpgradeCards = 2,
    PowerUp = 3,
    FindRelic = 4,
    RemoveCards = 5,
}

class CampModel() : EncounterModel("Camp", "Camp");

/// <summary>
/// A place to rest. The heroine takes one of its options and goes on. What there is to choose and what each choice does have a file each.
/// </summary>
partial class Camp : Encounter<Camp, CampModel, CampView>, IDeckEditor
{
    /// <summary>Raised when the change of the deck that began here is done.</summary>
    static CampEvent? editEvent;

    bool isEditBusy, isSpent;

    static Camp() => RunScope.OnReset(ForgetRun);

    public Camp() : this(new CampModel()) { }

    public Camp(IDungeonCell? cell) : base(new CampModel(), cell) { }

    /// <summary>
    /// The save is not read here; Continue takes isSpent from it.
    /// </summary>
    public Camp(CampSave? campSave) : this(Floor.CurrentCell) { }

    public Camp(CampModel? model) : this(model, null) { }

    public Camp(CampModel? model, CampView? view) : base(model, view, null) { }

    public override BaseEncounterEvent? StartEvent => new CampEnterEvent(this);
    public override BaseEncounterEvent? EndEvent => new CampLeaveEvent(this);
    public override EGameState EncounterState => EGameState.Camping;
    /// <summary>Its one choice lasts until she has left.</summary>
    public override bool IsAtRest => base.IsAtRest && !isSpent && !IsLeaving;

    public static void Enter(IDungeonCell? cell) => GameTick.RunCoroutine(new Camp(cell).ResolveStart());

    /// <summary>
    /// Without a current camp the answer is true, so CanCamp refuses as well.
    /// </summary>
    public static bool IsSpent() => GetCurrent()?.isSpent ?? true;

    /// <summary>Its one option is taken.</summary>
    public static void SpendCurrent()
    {
        if (GetCurrent() is not { } camp)
            return;
        camp.isSpent = true;
        camp.AttachedView?.DisableAllInteractions();
    }

    public static bool CanCamp() => !IsLeaving && !IsSpent() && !GameState.IsOngoing(EGameState.UpgradeWindow) && !GameState.IsOngoing(EGameState.RemoveWindow);

    public override void RefreshView()
    {
        if (AttachedView is { } view)
        {
            view.RefreshHealAmount();
            foreach (var (option, count) in options)
            {
                // An option with a count of 0 is hidden. One that is still offered in a spent camp
                // stays visible but cannot be pressed.
                bool isOffered = count.Value >= 1 && (option != ECampOption.UpgradeCards || Player.Deck?.IsUpgradable() == true);
                view.SetInteractable(option, isOffered && !isSpent);
                view.ShowOption(option, isOffered && (option != ECampOption.FindRelic || FindableRelics.Count > 0));
            }
        }
        base.RefreshView();
    }

    public override IEnumerator<Wait> Start()
    {
        isEditBusy = false;
        yield return Wait.For(base.Start());
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave is not CampSave campSave)
            yield break;
        // Set before the base continues, so that IsAtRest and RefreshView already answer for a
        // spent camp meanwhile.
        isSpent = campSave.IsSpent();
        yield return Wait.For(base.Continue(gameSave, gameSave?.EncounterSave));
        // A camp saved after its option was taken is left at once, so loading gives no second
        // choice.
        if (isSpent)
            Leave();
    }

    public override IEnumerator<Wait> End()
    {
        editEvent = null;
        // Waits at least one turn, then until the last window is closed, before the base ends the
        // camp.
        do
            yield return default;
        while (Window.IsAnyOpen());
        yield return Wait.For(base.End());
    }

    public void OnEdit()
    {
        // IsLeaving makes CanCamp and IsAtRest false, so nothing else can be begun during the
        // change.
        isEditBusy = IsLeaving = true;
        AttachedView?.DisableAllOptions();
    }

    public bool IsBusy() => isEditBusy;

    public IEnumerator<Wait> CleanupEdit()
    {
        if (editEvent != null)
            Raise(editEvent);
        editEvent = null;
        isEditBusy = false;
        Leave();
        yield return default;
    }
}
