namespace Teka.Pickups;

class PotionView : PlayableView
{
    /// <summary>Where the details stand, from the middle of the screen.</summary>
    public static readonly Vector2 detailsOffset = new(0, -384);

    public Canvas? Canvas => null;
    public CustomButton? UseButton => null;
    public CustomButton? CancelButton => null;
    public CustomButton? CloseButton => null;
    /// <summary>The whole area behind the details.</summary>
    public Button? ClosePanel => null;
    public SceneObject? PotionUse => null;

    public void SetPotion(Potion? potion) { }
    public void SetUsable(bool isUsable) { }
    public void SetEnableDisposeButton(bool enable) { }
    public void EnableDispose(bool enable) { }
    public void ShowUseButton(bool show) { }
    /// <summary>Answers whether the details are open now.</summary>
    public bool ToggleDetails() => false;
    public void ShowDetails() { }
    public void HideDetails() { }
    public void Highlight() { }
    public void UnHighlight() { }
    public override void SetArtwork(Sprite? artwork) { }
    public void SetRarity(ERarity rarity) { }
}
