/*
 * Checks how canvases get their sorting layer, how pictures are loaded by key, and how a
 * background is chosen, saved and restored. BuiltAssets supplies the bundles that a test may find,
 * and its NameOf turns a loaded asset back into its path for comparison. The choice of a
 * background is shared state: GetRandom records it, and the static ToSaveData reads it from there.
 */
using Tests.Bundles;

namespace Tests.Foundation;

public class ResourceTests
{
    [Fact]
    public void A_canvas_is_set_by_layer_and_order()
    {
        HeadlessDriver.Start();
        SortingLayerManager.DefineLayers();
        var canvas = new SceneObject("sheet").Add<Canvas>();
        // DisableSorting stores layer and order but leaves the override off. ChangeLayer then
        // turns it on and keeps the order of 7.
        SortingLayerManager.DisableSorting(canvas, ESortingLayer.Hand, 7);
        Assert.Equal(("Hand", 7, false), (canvas.Layer, canvas.Order, canvas.Overrides));
        SortingLayerManager.ChangeLayer(canvas, ESortingLayer.GameOver);
        Assert.Equal(("GameOver", 7, true), (canvas.Layer, canvas.Order, canvas.Overrides));
        // Layer names are matched without regard to case, and an unknown one falls back to Hidden.
        Assert.Equal([ESortingLayer.GameOver, ESortingLayer.Hidden], new[] { "gameover", "nowhere" }.Select(SortingLayerManager.NameToEnum));
        SortingLayerManager.ChangeLayer(null, ESortingLayer.Hand);
    }

    [Fact]
    public void Card_pictures_that_were_missing_are_asked_for_again()
    {
        // a table of its own: those of the game keep what an earlier test has loaded
        var papers = new AssetTable<ECardType, Sprite>(GameResources.CardBodyArchiveName) { { "card_base_01", ECardType.Skill, ECardType.Power }, { "card_base_03", ECardType.Curse } };
        using var built = new BuiltAssets("cardbody/card_base_01");
        Assert.Equal("cardbody/card_base_01", built.NameOf(papers.Load().GetValueOrDefault(ECardType.Power)));
        // The missing picture leaves its key out of the result. That gap must not be remembered as
        // final, because the next Load has to find the picture once it is built.
        Assert.False(papers.Load().ContainsKey(ECardType.Curse));
        built.Add("cardbody/card_base_03");
        Assert.Equal("cardbody/card_base_03", built.NameOf(papers.Load()[ECardType.Curse]));
        Assert.Equal("sengu_nimsa/weapon_01", GameResources.GetSenguIconPath(EHero.Nimsa, "weapon_01"));
        Assert.Equal("card_any/slash", GameResources.GetCardArtworkPath(EHero.Any, "slash"));
    }

    [Fact]
    public void A_background_is_saved_and_found_again()
    {
        using var built = new BuiltAssets("halls/dusk", "halls/noon");
        // Starts the run anew, so that no background chosen elsewhere is saved here.
        RunScope.Reset();
        var set = new BackgroundSet { BattleBackrounds = ["Halls/Dusk", "Halls/Noon"] };

        string? seen = built.NameOf(set.GetRandom(EBackgroundType.BattleBackground));
        EncounterBackgroundData saved = BackgroundSet.ToSaveData()!;
        // Either hall may be drawn, so the save is compared with what was seen. The saved name
        // lacks the folder and keeps its capitals, hence the added prefix and the lowering.
        Assert.Equal(("BattleBackground", seen), (saved.BackgroundType, $"halls/{saved.Name}".ToLowerInvariant()));
        Assert.Equal(seen, built.NameOf(set.Load(saved)));

        // Asking for None also overwrites the recorded choice, which is then saved with an empty
        // name and index -1.
        Assert.Null(set.GetRandom(EBackgroundType.None));
        Assert.Equal(("None", "", -1), (BackgroundSet.ToSaveData()!.BackgroundType, BackgroundSet.ToSaveData()!.Name, BackgroundSet.ToSaveData()!.Index));
    }

    /// <summary>
    /// Index 1 wins over the name Dusk and gives noon. Index 5 is out of range, so the name
    /// decides; with -1 and an unknown name nothing is left. The kind is read in any case, but a
    /// digit, null or a kind without pictures gives null.
    /// </summary>
    [Theory]
    [InlineData("battlebackground", 1, "Dusk", "halls/noon")]
    [InlineData("BattleBackground", 5, "Dusk", "halls/dusk")]
    [InlineData("BattleBackground", -1, "Dawn", null)]
    [InlineData("BossBackground", 0, "Dusk", null)]
    [InlineData("2", 0, "Dusk", null)]
    [InlineData(null, 0, "Dusk", null)]
    public void A_saved_place_goes_before_a_saved_name(string? kind, int index, string name, string? expected)
    {
        using var built = new BuiltAssets("halls/dusk", "halls/noon");
        var set = new BackgroundSet { BattleBackrounds = ["Halls/Dusk", "Halls/Noon"] };
        Assert.Equal(expected, built.NameOf(set.Load(new() { BackgroundType = kind, Index = index, Name = name })));
    }
}
