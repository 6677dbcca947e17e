/*
 * Gathers the HUD of a run in one view: references to slots, canvases and piles, setters for what
 * is written on it, and handlers for its buttons. The setters take plain values such as a text, a
 * number or a sprite, so a caller reads the run's state first and hands over the result. The scene
 * references are nullable, and a caller must allow for null before using one.
 */
namespace Teka;

/// <summary>The HUD of a run.</summary>
class PlayerView : EntityView, ISingletonView
{
    /// <summary>
    /// Static, unlike the canvases below, so the two map pictures can be read without a view at
    /// hand.
    /// </summary>
    public static Sprite? MapButton_Preview => null;
    public static Sprite? MapButton_Back => null;

    public bool IsOverlayingWindows => false;
    public SceneObject? WeaponSlot => null;
    public SceneObject? ArmorSlot => null;
    public Canvas? HeroCanvas => null;
    public Canvas? InventoryCanvas => null;
    public Canvas? EquipmentCanvas => null;
    public Canvas? PotionCanvas => null;
    public SceneObject? PotionsRoot => null;
    public CardPileView? DeckView => null;
    public CardPileView? DrawPileView => null;
    public Image? HeroAvatar => null;
    public Button? AvatarButton => null;
    public Animator? DungeonHUDAnimator => null;
    public SceneObject? GoldTransform => null;
    public Canvas? GoldCanvas => null;

    public EntityDiscView? GetRelicDisc() => null;

    public SceneObject? GetRelicDiscTransform() => null;

    public void SetPlayerName(string name) { }

    public void SetHeroName(string name) { }

    public void SetHeroAvatar(Sprite? sprite) { }

    public void SetGold(int gold) { }

    /// <summary>
    /// Takes seconds as a float, the same type as Player.PlayTime, so any turning into minutes
    /// belongs behind this call and not before it.
    /// </summary>
    public void SetTimer(float seconds) { }

    public void SetDungeonName(string name) { }

    public void SetFloor(string floorName) { }

    public void SetRow(int row) { }

    public void RefreshHp() { }

    public void ShowHp(bool show) { }

    /// <summary>
    /// Takes the whole list and not one piece, so a caller passes what is worn now instead of
    /// telling what changed.
    /// </summary>
    public void SetAccesories(List<Accessory> accessories) { }

    public void RefreshPreviewButton() { }

    public void ShowMissionButton(bool show) { }

    public void SetEnableMission(bool enable) { }

    public void SetEnableGiveup(bool enable) { }

    public void SetEnableMap(bool enable) { }

    public void SetEnableOption(bool enable) { }

    public void EnableEndTurn() { }

    public void DisableEndTurn() { }

    public void ToggleDungeonHUD() { }

    public void CloseDungeonHUD() { }

    public void ClickToggle() { }

    /// <summary>Lifts what the heroine carries above windows, or puts it back.</summary>
    public void OverlayWindow(bool overlay) { }

    public void BringHUDForward_(bool isForward) { }

    public void TryEndTurn() { }

    public void PreviewFloor() { }

    public void Giveup() { }

    public void ShowMissions() { }
}
