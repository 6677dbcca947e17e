/*
 * Shows the chest in its common or rare form. LootCollection.Drop calls SetRare before it shows
 * the view and waits for the animation, and the methods that clips call then choose picture or
 * effect by the stored isRare.
 */
namespace Teka.Loot;

/// <summary>The chest that falls on the battlefield.</summary>
class LootCollectionView : EntityView
{
    const string rareVFX = "FX_DropEffectsTreasure_r", commonVFX = "FX_DropEffectsTreasure", rareShine = "FX_ShineTreasure_ssr", commonShine = "FX_ShineTreasure";

    [Authored] Image? chestIcon;
    [Authored(Name = "close_common")] Sprite? closedCommon;
    [Authored(Name = "open_common")] Sprite? openCommon;
    [Authored(Name = "close_rare")] Sprite? closedRare;
    [Authored(Name = "open_rare")] Sprite? openRare;

    bool isRare;

    public void SetRare(bool isRare)
    {
        this.isRare = isRare;
        // Puts up the closed picture of the new kind, so a chest last shown open starts closed.
        Close();
    }

    // Animation clips call the following by name.

    public void Shine() => Play(isRare ? rareShine : commonShine);
    public void OpenBoxVFX() => Play(isRare ? rareVFX : commonVFX);
    public void Open() => chestIcon.Picture(isRare ? openRare : openCommon);
    public void Close() => chestIcon.Picture(isRare ? closedRare : closedCommon);

    void Play(string effect) => GameTick.RunCoroutine(VFX.PlayAt(effect, GetVFXTransform(), default, true));
}
