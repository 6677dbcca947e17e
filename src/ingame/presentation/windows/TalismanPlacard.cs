namespace Teka.UI;

/// <summary>A talisman with its name and what it does: on a sheet as large as a card where one is to be chosen, and over an open chest.</summary>
class TalismanPlacard : Component
{
    [Authored] Label? talismanName, effect, flavour;
    [Authored] Image? picture, rarity;
    /// <summary>The whole sheet answers as the talisman does.</summary>
    [Authored] Button? paper;

    Relic? shown;

    /// <summary>Where the talisman's own view lies.</summary>
    [Authored] public SceneObject? Holder { get; private set; }

    public void Show(Relic relic)
    {
        shown = relic;
        talismanName.Write(relic.GetName());
        effect.Write(relic.GetDescriptionDisplay());
        flavour.Write(relic.GetFlavour());
        picture.Picture(relic.GetArtwork());
        rarity.Picture(GameResources.RarityIcons.GetValueOrDefault(relic.GetRarity()));
    }

    protected override void OnCreate() => paper?.Clicked.Add(() => shown?.Choose());
}
