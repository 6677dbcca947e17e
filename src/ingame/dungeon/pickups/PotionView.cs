/*
 * Shows a potion with its details panel and the buttons to use, cancel, close or dispose.
 * SetPotion ties it to the potion that the buttons act on, and OnCreate wires them up. Use clears
 * the hand's preview, asks the potion again after the wait and then either confirms the play at
 * once or starts the choice of a target. Disposal is only announced by an event, which the potion
 * that has this view answers.
 */
namespace Teka.Pickups;

/// <summary>A potion on the belt, with the panel that tells about it and from which it is used or thrown away.</summary>
class PotionView : PlayableView
{
    /// <summary>Where the details stand, from the middle of the screen.</summary>
    public static readonly Vector2 detailsOffset = new(0, -384);

    static readonly Vector2 highlighted = new(1.25f);
    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    [Authored] SceneObject? useRoot, cancelRoot, detailsPanel;
    [Authored] CustomButton? disposeButton;
    [Authored] Image? previewImage, rarityIcon;
    [Authored] Label? disposeText;

    Potion? potion;
    /// <summary>
    /// The panel's own place beside the potion, read in OnCreate. ShowDetails moves the panel to a
    /// place on the screen, and HideDetails puts it back here.
    /// </summary>
    Vector2 localDetailsPosition;

    [Authored] public Canvas? Canvas { get; private set; }
    [Authored] public CustomButton? UseButton { get; private set; }
    [Authored] public CustomButton? CancelButton { get; private set; }
    [Authored] public CustomButton? CloseButton { get; private set; }
    /// <summary>The whole area behind the details.</summary>
    [Authored] public Button? ClosePanel { get; private set; }
    public SceneObject? PotionUse => UseButton.Exists() ? UseButton.Object : Rect;

    bool IsDetailed => detailsPanel.Exists() && detailsPanel.IsOn;

    public void SetPotion(Potion? potion) => this.potion = potion;

    public void SetUsable(bool isUsable)
    {
        if (!UseButton.Exists())
            return;
        UseButton.Interactable = isUsable;
        UseButton.SetAlpha(isUsable ? 1 : 0.5f);
    }

    public void SetEnableDisposeButton(bool enable)
    {
        if (!disposeButton.Exists())
            return;
        Colour colour = enable ? Colour.White : grey;
        disposeButton.Interactable = enable;
        disposeButton.Get<Image>().Tint(colour);
        disposeText.Tint(colour);
    }

    public void EnableDispose(bool enable)
    {
        if (disposeButton.Exists())
            disposeButton.Enabled = enable;
    }

    public void ShowUseButton(bool show)
    {
        useRoot.Turn(show);
        cancelRoot.Turn(!show);
    }

    /// <summary>Answers whether the details are open now.</summary>
    public bool ToggleDetails()
    {
        if (!detailsPanel.Exists())
            return false;
        if (IsDetailed)
            HideDetails();
        else
            ShowDetails();
        ClosePanel.Turn(true);
        // Read anew from the panel, since HideDetails leaves it open while IsHeldOpen; a tap on
        // open details can then answer true.
        return IsDetailed;
    }

    public void ShowDetails()
    {
        // Whatever the hand has in preview gives way to the details.
        Hand.InPreview?.CancelPlay();
        if (!detailsPanel.Exists())
            return;
        Highlight();
        detailsPanel.Switch(true);
        if (GameView.CanvasTransform is not { } screen)
            return;
        // as large as it was drawn, whatever the belt does to the potion itself
        Vector2 scale = ScaleOf(Object);
        // Dividing by the potion's world scale cancels what the panel inherits from it. With a
        // screen scale of 1 and a potion highlighted to 1.25 the panel gets 0.8, and 0.8 x 1.25 is
        // 1 again. Highlight has to come before this, as it changes the scale that is measured.
        // The floor of 0.01 prevents a division by zero.
        detailsPanel.Scale = ScaleOf(screen) / Vector2.Max(scale, new(0.01f));
        // The offset is in screen units: at a screen scale of 2, (0, -384) becomes (0, -768).
        detailsPanel.Position = screen.Position + detailsOffset * ScaleOf(screen);
    }

    public void HideDetails()
    {
        if (!detailsPanel.Exists() || IsHeldOpen())
            return;
        detailsPanel.Switch(false);
        detailsPanel.LocalPosition = localDetailsPosition;
        // Raised even if the panel was closed already, as when ShowView calls this on a fresh
        // view.
        GameEvents.RaiseEvent(new HideDetailsEvent(potion));
        ShowUseButton(true);
        UnHighlight();
    }

    public void Highlight() => Object.Scale = highlighted;
    public void UnHighlight() => Object.Scale = Vector2.One;

    public override void SetArtwork(Sprite? artwork)
    {
        base.SetArtwork(artwork);
        previewImage.Picture(artwork);
    }

    public void SetRarity(ERarity rarity)
    {
        if (GameResources.RarityIcons.GetValueOrDefault(rarity) is { } icon)
            rarityIcon.Picture(icon);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (detailsPanel.Exists())
            localDetailsPosition = detailsPanel.LocalPosition;
        UseButton.AddOnPointerDown(() => GameTick.RunCoroutine(Use()));
        CancelButton.AddOnPointerDown(Cancel);
        CloseButton.AddOnPointerDown(Cancel);
        disposeButton.AddOnPointerDown(Dispose);
        ClosePanel.AddOnPointerDown(PlayerInventory.ClosePotions);
    }

    /// <summary>A lesson explains the details and wants them to stay.</summary>
    static bool IsHeldOpen() => Dungeon.Instance?.GetID() == "c1-e1-2" && TutorialDatabase.CurrentStepID == "Tutorial_03_017";

    static Vector2 ScaleOf(SceneObject thing)
    {
        // The length of a matrix row is the scale along that axis, whatever the rotation. A
        // quarter turn at scale 2 has M11 = 0 and M12 = 2, which gives 2, where M11 alone would
        // give 0.
        Matrix3x2 world = thing.ToWorld;
        return new(new Vector2(world.M11, world.M12).Length(), new Vector2(world.M21, world.M22).Length());
    }

    IEnumerator<Wait> Use()
    {
        if (potion?.IsPlayable() != true)
            yield break;
        // Held in a local, since SetPotion may change the field during the waits.
        Potion used = potion;
        SFX.Play(ESFX.TapAccept);
        useRoot.Turn(false);
        Hand.InPreview?.CancelPlay();
        // The play starts only when the hand has nothing in preview and nothing on its way back
        // from it.
        while (Hand.InPreview != null || Hand.ReturningFromPreview != null)
            yield return default;
        yield return GameTick.wait100ms;
        // The player may have thought better of it meanwhile.
        if (!IsDetailed || !used.IsPlayable())
            yield break;
        if (used.IsAutoUsable())
        {
            // There is no target to choose, so the preview state is set directly and the play
            // confirmed at once.
            used.State = EPlayableState.Preview;
            used.ConfirmPlay();
        }
        else
        {
            used.StartPreview();
            // A press on this area closes the potions, so it is off while the player chooses a
            // target; Cancel turns it on again.
            ClosePanel.Turn(false);
            ShowUseButton(false);
        }
    }

    void Cancel()
    {
        SFX.Play(ESFX.TapCancel);
        potion?.CancelPlay();
        ClosePanel.Turn(true);
        ShowUseButton(true);
    }

    void Dispose()
    {
        SFX.Play(ESFX.TapCancel);
        // Sent first, so that a play still being prepared is given up before the potion is asked
        // to go.
        GameEvents.RaiseEvent(new CancelPlayEvent());
        GameEvents.RaiseEvent(new ConfirmDisposeEvent(this));
    }
}
