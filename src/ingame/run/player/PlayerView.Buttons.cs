/*
 * Connects the HUD's buttons, sets which of them can be used and moves the HUD above or below
 * windows. A button joined by Wire closes the potion belt on pointer down and then runs its
 * action. The windows for giving up and for missions go through HoldFor, which pauses an ongoing
 * battle until they are closed.
 */
namespace Teka;

partial class PlayerView
{
    /// <summary>
    /// White leaves a picture's own colours as they are; 0.5 halves each channel and so greys the
    /// button.
    /// </summary>
    static readonly Colour usable = Colour.White, unusable = new(0.5f, 0.5f, 0.5f);

    /// <summary>A double tap on her ends the turn.</summary>
    [Authored] Button? avatarButton;
    [Authored] Button? giveupButton;
    [Authored] Label? giveupText;
    [Authored] SceneObject? missionsRoot;
    [Authored] Button? missionsButton;
    [Authored] Animator? dungeonHUDAnimator;
    [Authored] Button? dungeonHUDToggle;
    [Authored] Button? mapToggle;
    [Authored] Button? optionToggle;
    [Authored] Image? previewMapIcon;

    /// <summary>
    /// What was last asked of the panel, true for closed. It starts false, so a first toggle sends
    /// "Close" unless CloseDungeonHUD has run before.
    /// </summary>
    bool closeDungeonHUD;

    public Button? AvatarButton => avatarButton;
    /// <summary>Opens what the house has for settings.</summary>
    public Button? OptionToggle => optionToggle;
    public Animator? DungeonHUDAnimator => dungeonHUDAnimator;
    /// <summary>What the heroine carries lies above windows.</summary>
    public bool IsOverlayingWindows { get; private set; }

    protected override void OnCreate()
    {
        avatarButton.AddOnDoubleClick(() =>
        {
            // Checked at the click itself, because DisableEndTurn only switches Enabled off and
            // leaves this handler attached.
            if (avatarButton is { IsUsable: true, Enabled: true })
                TryEndTurn();
        });
        Wire(dungeonHUDToggle, ClickToggle);
        Wire(missionsButton, ShowMissions);
        Wire(giveupButton, Giveup);
        Wire(mapToggle, PreviewFloor);
    }

    /// <summary>Opens or closes the panel about the dungeon.</summary>
    public void ToggleDungeonHUD()
    {
        // Returns before the flag flips, so the flag never claims a movement that no animator has
        // made.
        if (!dungeonHUDAnimator.Exists())
            return;
        closeDungeonHUD = !closeDungeonHUD;
        dungeonHUDAnimator.SetTrigger(closeDungeonHUD ? "Close" : "Open");
    }

    public void CloseDungeonHUD()
    {
        if (!dungeonHUDAnimator.Exists())
            return;
        // Set, not flipped, so closing twice still leaves the next toggle to open the panel.
        closeDungeonHUD = true;
        dungeonHUDAnimator.SetTrigger("Close");
    }

    /// <summary>
    /// The sound belongs to the tap; code that calls ToggleDungeonHUD directly moves the panel
    /// silently.
    /// </summary>
    public void ClickToggle()
    {
        SFX.Play(ESFX.TapMisc);
        ToggleDungeonHUD();
    }

    public void TryEndTurn()
    {
        // Outside a battle a double tap on the portrait does nothing.
        if (GameState.IsOngoing(EGameState.Battling))
            Battle.EndTurn();
    }

    public void EnableEndTurn() => avatarButton?.Enabled = true;

    public void DisableEndTurn() => avatarButton?.Enabled = false;

    /// <summary>
    /// The icon shows what the next tap will do: back during a preview, preview otherwise.
    /// </summary>
    public void RefreshPreviewButton() => previewMapIcon.Picture(GameState.IsOngoing(EGameState.MapPreview) ? MapButton_Back : MapButton_Preview);

    public void PreviewFloor()
    {
        // When the floor does not toggle its preview, neither the sound nor the icon changes.
        if (!Floor.TogglePreview())
            return;
        SFX.Play(ESFX.TapMisc);
        RefreshPreviewButton();
    }

    public void ShowMissionButton(bool show)
    {
        // Judged by the button alone; the root is switched along with it and is not looked at.
        if (!missionsButton.Exists() || missionsButton.Object.IsOn == show)
            return;
        missionsButton.Turn(show);
        missionsRoot.Turn(show);
    }

    public void SetEnableMission(bool enable)
    {
        missionsButton?.Interactable = enable;
        // Enabling also brings the button out, while disabling leaves it visible but without
        // response.
        if (enable)
            ShowMissionButton(true);
    }

    public void SetEnableGiveup(bool enable)
    {
        SetEnable(giveupButton, enable);
        // SetEnable tints only the image on the button, so the text needs its own tint.
        giveupText.Tint(enable ? usable : unusable);
    }

    public void SetEnableMap(bool enable) => SetEnable(mapToggle, enable);

    public void SetEnableOption(bool enable) => SetEnable(optionToggle, enable);

    public void Giveup()
    {
        // Leaving counts as a defeat but goes straight to EndGame, without the curtain and music
        // of LoseGame.
        WindowButton stay = WindowButton.CancelButton((Action?)null),
            leave = new("あきらめる", static () => GameTick.RunCoroutine(InGame.EndGame(EGameResult.PlayerLose)), ESFX.TapCancel);
        GameTick.RunCoroutine(HoldFor(new QuitWindow(new("出口", "あきらめると経験値などは手に入りますが\nBPブーストが適用されません。\nあきらめますか？", stay, leave))));
    }

    public void ShowMissions()
    {
        // One line for each goal, green when it is met and white when not.
        string goals = string.Concat(InGame.GetMissionGoals().Select(mission => $"<color={(mission.IsClreared ? "green" : "white")}>{mission.Details}</color>\n"));
        GameTick.RunCoroutine(HoldFor(new MessageWindow(new("ミッション", goals, null, WindowButton.AcceptButton((Action?)null)))));
    }

    /// <summary>Lifts what the heroine carries above windows, or puts it back.</summary>
    public void OverlayWindow(bool overlay)
    {
        // With a window at order 10 the inventory gets 11, and the potions and card piles 10. Back
        // in the HUD layer the inventory and the piles get 3 and the potions 2.
        IsOverlayingWindows = overlay;
        (ESortingLayer layer, int back, int front) = overlay ? (ESortingLayer.GameWindow, Window.CurrentSortingOrder, Window.CurrentSortingOrder + 1) : (ESortingLayer.HUD, 2, 3);
        SortingLayerManager.EnableSorting(inventoryCanvas, layer, front);
        SortingLayerManager.EnableSorting(potionCanvas, layer, back);
        SortingLayerManager.DisableSorting((PlayerInventory.PotionBelt?.RawView as PotionBeltView)?.ViewCanvas, layer, back);
        deck?.EnableSorting(layer, overlay ? back : front);
        drawPile?.EnableSorting(layer, overlay ? back : front);
    }

    public void BringHUDForward_(bool isForward)
    {
        SortingLayerManager.ChangeLayer(ViewCanvas, isForward ? ESortingLayer.WindowOverlay : ESortingLayer.HUD);
        SortingLayerManager.ChangeLayer(heroCanvas, ESortingLayer.WindowOverlay);
    }

    /// <summary>Opens a window unless a quick second press asks for it again; a battle waits until it is closed.</summary>
    static IEnumerator<Wait> HoldFor<T>(T window) where T : class, IBaseWindow
    {
        if (Window.IsAnyOpen<T>())
            yield break;
        SFX.Play(ESFX.TapMisc);
        // Remembered before the pause starts, so that the pause is ended exactly when this call
        // began one, even if the battle state has changed meanwhile.
        bool isHeld = GameState.IsOngoing(EGameState.Battling);
        if (isHeld)
            GameState.Start(EGameState.BattlePause);
        yield return Wait.For(Window.UntilClosed(Window.Show(window)));
        if (isHeld)
            GameState.EndOnlyTop(EGameState.BattlePause);
    }

    /// <summary>Every button of the HUD closes the potion belt first.</summary>
    static void Wire(Button? button, Action action) => button.AddOnPointerDown(() =>
    {
        // Comes before the action, so the belt is already told to close when a window or the map
        // opens.
        PlayerInventory.ClosePotions();
        action();
    });

    static void SetEnable(Button? button, bool enable)
    {
        // Both settings change together, so a button that cannot be used also looks that way.
        button?.Interactable = enable;
        button?.Get<Image>().Tint(enable ? usable : unusable);
    }
}
