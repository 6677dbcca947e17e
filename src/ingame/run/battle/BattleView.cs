/*
 * Gives battle code its hold on the scene: other classes reach the authored hands, piles, groups
 * and canvases through the read-only properties, and switch buttons and titles through the small
 * show, hide and enable methods. OnCreate wires the buttons once, and OnShow opens the curtain. A
 * press on the leave or end-turn button passes through Press, which drops it while the button is
 * not usable. Leaving takes a second step, a window held in a static field so that a further press
 * cannot stack another.
 */
namespace Teka.Encounters;

/// <summary>The stage of a battle: who fights, the cards, what can still be spent. All battles of a run share it. The energy and the combo have a file of their own.</summary>
partial class BattleView : EncounterView, ISingletonView
{
    /// <summary>
    /// Not null exactly while the question is open; ConfirmLeave relies on this.
    /// </summary>
    static MessageWindow? leaveWindow;

    [Authored] Canvas? titleCanvas;
    [Authored] BattleTempo? tempo;
    [Authored] Button? endTurn;
    [Authored] HandView? hand;
    [Authored] CardPileView? discardPile, exilePile;
    [Authored] PlayStackView? playStack;
    [Authored] SceneObject? battlefield;
    [Authored] Canvas? enemyCanvas;
    [Authored] EnemyGroupView? enemyGroup, hugeEnemyGroup;
    [Authored] Canvas? heroCanvas;
    [Authored] HeroGroupView? heroGroup;
    [Authored] SceneObject? lootCenter;
    [Authored] Button? confirmPlay;
    [Authored] Image? homeBar;
    [Authored] SceneObject? vfxCenter;
    [Authored] Theatre.Curtain? curtain;

    /// <summary>
    /// A window left over from an earlier run would otherwise make ConfirmLeave return at once in
    /// the next.
    /// </summary>
    static BattleView() => RunScope.OnReset(() => leaveWindow = null);

    public HandView? HandView => hand;
    public CardPileView? DiscardView => discardPile;
    public CardPileView? ExileView => exilePile;
    public PlayStackView? PlayStackView => playStack;
    public HeroGroupView? HeroView => heroGroup;
    public EnemyGroupView? EnemyView => enemyGroup;
    public EnemyGroupView? HugeEnemyView => hugeEnemyGroup;
    public Canvas? EnemyCanvas => enemyCanvas;
    public Canvas? HeroCanvas => heroCanvas;
    /// <summary>What a zoom would make larger or smaller.</summary>
    public SceneObject? Battlefied => battlefield ?? Rect;
    /// <summary>
    /// Falls back on the view's own Rect, whereas LootCanvas stays null without a loot center.
    /// </summary>
    public SceneObject? LootCenter => lootCenter ?? Rect;
    public SceneObject? EndTurnTransform => endTurn?.Object;
    /// <summary>
    /// Without an authored tempo each read builds a new one, so a change made to that object is not
    /// kept.
    /// </summary>
    public BattleTempo Tempo => tempo ?? new(1, 1);
    public Canvas? EndTurnCanvas => endTurn?.Object.Force<Canvas>();
    public Canvas? LootCanvas => lootCenter?.Force<Canvas>();
    public Canvas? LeaveCanvas => LeaveButton?.Object.Parent?.Force<Canvas>();
    /// <summary>One for each place where loot can drop.</summary>
    public List<Canvas> DropItemCanvasList => [.. lootCenter?.Children.Select(child => child.Force<Canvas>()) ?? []];
    public EntitySlideView? EntitySlideView => (EntityInspector.InspectionLayout as BaseEntity)?.RawView as EntitySlideView;
    public EntityGridView? EntityGridView => (EntityInspector.InspectionLayout as BaseEntity)?.RawView as EntityGridView;

    /// <summary>
    /// Looked up at each use, since the player may be absent; the calls on it are then skipped.
    /// </summary>
    static PlayerView? Hud => Player.Instance?.RawView as PlayerView;

    public override SceneObject? GetVFXTransform() => vfxCenter ?? Rect;

    public void EnableEndTurn()
    {
        // The button here and the one in the player's HUD are switched together, so that both show
        // the same state.
        endTurn?.Interactable = true;
        Hud?.EnableEndTurn();
    }

    public void DisableEndTurn()
    {
        endTurn?.Interactable = false;
        Hud?.DisableEndTurn();
    }

    /// <summary>
    /// Needs the button to be both shown and interactable; a missing button counts as not enabled.
    /// </summary>
    public bool IsEndTurnEnabled() => endTurn is { Object.IsActive: true, Interactable: true };

    public void ShowEndTurn() => endTurn.Turn(true);

    public void HideEndTurn() => endTurn.Turn(false);

    public void EnableLeaveButton() => LeaveButton?.Interactable = true;

    public void DisableLeaveButton() => LeaveButton.Turn(false);

    public void HideLeaveButton() => LeaveButton.Turn(false);

    public void ShowLeaveButton() => LeaveButton.Turn(true);

    public void ShowConfirmPlay() => confirmPlay.Turn(true);

    public void HideConfirmPlay() => confirmPlay.Turn(false);

    public void ShowTitle() => titleCanvas.Turn(true);

    public void HideTitle() => titleCanvas.Turn(false);

    public void ShowHomebar(bool show) => homeBar?.Enabled = show;

    public void ConfirmLeave()
    {
        // Nothing is asked while a leave is under way or the question is already on screen.
        if (Encounter<Battle>.IsLeaving || leaveWindow != null)
            return;
        WindowButton cancel = WindowButton.CancelButton((Action?)null), accept = WindowButton.AcceptButton(Encounter<Battle>.Leave);
        leaveWindow = new MessageWindow(new("確認", "バトルから出ますか？", cancel, accept));
        // Closing has to clear the field, whichever button was chosen, or the check above would
        // refuse every later request.
        leaveWindow.AddOnCloseListener(static () => leaveWindow = null);
        Window.Show(leaveWindow);
    }

    /// <summary>The shown card is played.</summary>
    public void OnCofirmPlay() => GameEvents.RaiseEvent(new ConfirmPlayEvent());

    protected override void OnCreate()
    {
        base.OnCreate();
        // The lambda reads the button when pressed, so Press judges its state at that moment and
        // not at creation.
        LeaveButton.AddOnPointerDown(() => Press(LeaveButton, ConfirmLeave));
        endTurn.AddOnPointerDown(() => Press(endTurn, Battle.EndTurn));
        confirmPlay.AddOnPointerDown(OnCofirmPlay);
    }

    /// <summary>Every battle begins with the curtain.</summary>
    protected override void OnShow()
    {
        if (!curtain.Exists())
            return;
        // The curtain is hung closed first, and the routine then opens it while the battle goes on
        // loading its view.
        curtain.Hang();
        StartRoutine(curtain.Open(0.6f));
    }

    static void Press(Button? button, Action action)
    {
        // A missing button gives null, which is not true, so the action is skipped.
        if (button?.IsUsable == true)
            action();
    }
}
