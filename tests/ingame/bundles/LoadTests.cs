/*
 * Checks how a path is cut into a bundle and an asset name, and what loading by such names
 * returns. The loading test fills a BuiltAssets folder and recognises the sprites by the names it
 * keeps.
 */
namespace Tests.Bundles;

public class LoadTests
{
    [Theory]
    [InlineData("icon_money/icon_BH", "icon_money", "icon_bh")]
    [InlineData("Prefabs/Inventory/ItemPreview", "prefabs", "itempreview")]
    [InlineData(@"Art\Items\Sword", "art", "sword")]
    [InlineData("alone", "alone", "alone")]
    [InlineData("folder/", null, null)]
    [InlineData("//", null, null)]
    [InlineData("", null, null)]
    [InlineData(null, null, null)]
    public void A_path_names_a_bundle_and_an_asset(string? path, string? bundle, string? asset)
    {
        Assert.Equal(bundle != null, ABResourceLoadFactory.ValidatePath(path, out string bundleName, out string assetName));
        // The first piece becomes the bundle and the last the asset, both in lower case, so
        // "Inventory" in the middle is dropped. A refused path leaves two empty strings, not
        // nulls.
        Assert.Equal((bundle ?? "", asset ?? ""), (bundleName, assetName));
    }

    [Fact]
    public void What_is_missing_is_none()
    {
        using var built = new BuiltAssets("potions/red", "potions/blue", "talisman/ring");
        Assert.Equal("potions/red", built.NameOf(ABResourceLoadFactory.Load<Sprite>("Potions/Red")));
        // Both ways of asking, in any mix of case, must give the very same object, not an equal
        // one.
        Assert.Same(ABResourceLoadFactory.Load<Sprite>("potions/red"), ABResourceLoadFactory.Load<Sprite>("Potions", "RED"));
        // Sorted here so that the test does not lean on the order in which LoadAll returns them.
        Assert.Equal(["potions/blue", "potions/red"], ABResourceLoadFactory.LoadAll<Sprite>("POTIONS").Select(built.NameOf).Order());
        Assert.Null(ABResourceLoadFactory.Load<Sprite>("potions/green"));
        Assert.Null(ABResourceLoadFactory.Load<Sprite>("nowhere/red"));
        Assert.Null(ABResourceLoadFactory.Load<Sprite>("potions", ""));
        Assert.Empty(ABResourceLoadFactory.LoadAll<Sprite>(null));
    }

    /// <summary>
    /// Index 3 lies one past the last of three pieces and gives the whole path back.
    /// </summary>
    [Theory]
    [InlineData(0, "c")]
    [InlineData(1, "b")]
    [InlineData(2, "a")]
    [InlineData(3, "a/b/c")]
    public void Pieces_of_a_path_are_counted_from_its_end(int index, string piece) => Assert.Equal(piece, ABUtils.GetNameFromPathIndex("a/b/c", index));
}
