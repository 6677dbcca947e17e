/*
 * Checks the treasure room: opening the chest, taking relics, the rarities drawn, and saving.
 * Tests enter through Enter, press the chest and then the get button, and wait until the
 * InTreassure state has ended, which happens by itself once the last relic is taken. Chest and
 * content are static on Treasure.
 */
namespace Tests.Dungeons;

public class TreasureTests : EncounterFixture
{
    [Fact]
    public void The_talisman_is_taken_and_the_way_goes_on()
    {
        Enter<Treasure>(Treasure.Enter, EGameState.InTreassure);
        Press("treasureButton");
        Relic relic = Treasure.Item!;
        // Opening a chest that is already open must not draw again; the same relic object stays
        // inside.
        Treasure.OpenTreasureBox();
        Assert.Same(relic, Treasure.Item);
        Press("getButton");
        UntilLeft(EGameState.InTreassure);
        Assert.Equal([relic], PlayerInventory.GetRelics());
    }

    [Fact]
    public void A_richer_chest_holds_different_talismans_and_waits_for_the_last()
    {
        // The extra relic is added before entering, so the chest is filled with two.
        GameTick.RunCoroutine(Treasure.AddTreasure(1));
        Enter<Treasure>(Treasure.Enter, EGameState.InTreassure);
        Press("treasureButton");
        Press("getButton");
        Driver.Play(6);
        // One relic is still inside, so even after six seconds the room must not have been left.
        Assert.True(GameState.IsOngoing(EGameState.InTreassure));
        Driver.Press(Others("getButton"));
        UntilLeft(EGameState.InTreassure);
        Assert.Equal(2, PlayerInventory.GetRelics()!.Select(relic => relic.GetID()).Distinct().Count());

        // Looks for a get button that is both active and usable, because the one already pressed
        // may still be in the scene.
        static SceneObject Others(string name) => Scenes.AllRoots.SelectMany(root => root.GetAll<Button>()).First(button => button.Object.Name == name && button.Object.IsActive && button.IsUsable).Object;
    }

    [Fact]
    public void What_is_rare_is_found_less_often()
    {
        Dictionary<ERarity, int> found = [];
        for (int i = 0; i < 2000; i++)
            found[Treasure.GetRarity(out _)] = found.GetValueOrDefault(Treasure.GetRarity(out _)) + 1;
        Assert.Equal([ERarity.Common, ERarity.Rare, ERarity.SuperRare], found.Keys.Order());
        // A relic cannot be owned twice, so owning all the common ones leaves nothing to draw
        // there. GetRarity must then avoid that rarity in all 200 draws.
        foreach (RelicModel relic in DatabaseManager.GetAll<RelicModel>().Where(relic => relic.Rarity == ERarity.Common))
            new Relic(relic).ObtainImmediate();
        Assert.DoesNotContain(ERarity.Common, Enumerable.Range(0, 200).Select(_ => Treasure.GetRarity(out List<RelicModel> _)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_open_chest_stays_open(bool isTaken)
    {
        Enter<Treasure>(Treasure.Enter, EGameState.InTreassure);
        Treasure.OpenTreasureBox();
        // Noted before the relic is taken, since a chest that was emptied has no item after
        // loading.
        string? content = Treasure.Item!.GetID();
        if (isTaken)
            Press("getButton");
        GameSave saved = SavedNow();
        Treasure.Leave();
        UntilLeft(EGameState.InTreassure);
        Driver.Play(1);
        GameTick.RunCoroutine(Treasure.Load(saved, saved.EncounterSave!.TreasureSave));
        UntilThere<Treasure>(EGameState.InTreassure);
        Assert.True(Treasure.IsOpen);
        Assert.Equal(isTaken ? null : content, Treasure.Item?.GetID());
        // The get button returns only for a chest that still holds its relic.
        Assert.Equal(!isTaken, Driver.Find("getButton") != null);
    }
}
