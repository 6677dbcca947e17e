/*
 * Checks the loot that follows a won fight and the rules that fill it. Tests about real loot start
 * through Drop, which runs the collection's coroutine and plays frames until it reports ready.
 * They then open or tap items and play on for a while, because windows and arrivals take several
 * frames. The collection is the static NormalLoot, so tests share one object. Rolls needs no
 * scene: it asks a hand-made LootModel directly for its rarities.
 */
namespace Tests.Dungeons;

public class LootTests : EncounterFixture
{
    readonly LootCollection loot = LootCollection.NormalLoot!;

    void Drop()
    {
        GameTick.RunCoroutine(loot.Drop(new EnemyGroup(DatabaseManager.Find<EnemyGroupModel>("こぼれたインク")), GameView.CanvasTransform));
        // The coroutine has only begun here, so IsReady must be false; otherwise the wait below
        // could pass on a state left by an earlier drop.
        Assert.False(loot.IsReady);
        Assert.True(Driver.Until(() => loot.IsReady), "nothing is shown");
        Driver.Play(3);
    }

    static void Tap(IEntity thing) => ((IClickableEntity)thing).OnTap(new TapEvent(null, null));

    [Fact]
    public void Coins_come_by_themselves_and_one_card_of_three_is_chosen()
    {
        Drop();
        Assert.True(PlayerInventory.Gold > 0);
        Assert.DoesNotContain(loot.PickableItems, item => item is CoinBag);
        CardPack pack = loot.PickableItems.OfType<CardPack>().Single();
        Assert.Equal(3, pack.Contents.Select(card => card.Model).Distinct().Count());
        int cards = Player.Deck!.GetSize();
        // closed without a choice, the pack can be opened again
        pack.Open(true);
        Press("closeButton");
        Assert.True(Driver.Until(() => CardPack.CardPackWindow?.IsOpen() != true));
        Assert.False(GameState.IsOngoing(EGameState.Looting));
        pack.Open(true);
        Driver.Play(1);
        Card chosen = pack.Contents[1];
        Tap(chosen);
        // This second tap comes after a choice was made and must count for nothing: the deck grows
        // by one, and the added model is that of Contents[1].
        Tap(pack.Contents[0]);
        Driver.Play(5);
        Assert.Equal(cards + 1, Player.Deck.GetSize());
        Assert.Contains(Player.Deck.GetEntities(), card => card.Model == chosen.Model);
        Assert.DoesNotContain(pack, loot.PickableItems);
        Assert.False(CardPack.CardPackWindow?.IsOpen() == true);
    }

    [Fact]
    public void What_is_left_stays_until_there_is_room_for_it()
    {
        while (PlayerInventory.GetPotionSpace() > 0)
            new Potion(DatabaseManager.FindRandom<PotionModel>(null)).ObtainImmediate();
        // The belt is full, so this is its whole size. One potion is thrown away and one taken
        // later, which brings the count back to the same number.
        int held = PlayerInventory.PotionCount;
        Drop();
        LootItem<Potion> potion = loot.PickableItems.OfType<LootItem<Potion>>().First();
        potion.Open();
        Driver.Play(3);
        Assert.False(potion.IsLooted);
        Assert.True(Driver.Reads("ベルトがいっぱい"));
        // The disposal is posted as an action and resolved in later frames, so the test waits for
        // the notice to vanish before trying the potion again.
        BaseAction.Post(new Dispose<Potion>(Hero, new Target(PlayerInventory.GetPotions()[0]), false));
        Assert.True(Driver.Until(() => !Driver.Reads("ベルトがいっぱい")), "it cannot be had though there is room");
        potion.Open();
        Driver.Play(3);
        Assert.True(potion.IsLooted);
        Assert.Equal(held, PlayerInventory.PotionCount);
        loot.ClearCollection();
        Assert.Empty(loot.PickableItems);
    }

    /// <summary>
    /// In the second case one roll gives Rare, the only rarity with weight, and two Commons fill up
    /// to the three demanded.
    /// </summary>
    [Theory]
    [InlineData("Common 1", 0, 1, "Common")]
    [InlineData("Common 0, Rare 1", 3, 1, "Rare Common Common")]
    [InlineData("Common 0", 2, 2, "Common Common")]
    [InlineData("", 3, 3, "")]
    public void Rolls(string weights, int fewest, int rolls, string expected)
    {
        var table = weights.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(' ')).ToDictionary(entry => Enum.Parse<ERarity>(entry[0]), entry => float.Parse(entry[1]));
        // Math.Max keeps the range valid when fewest exceeds rolls: 3 and 1 give a range of 3 to
        // 3.
        Assert.Equal(expected, string.Join(' ', new LootModel(new IntRange(fewest, Math.Max(fewest, rolls)), table, 0, null).SelectRarities(fewest, rolls)));
    }

    [Fact]
    public void Packs_keep_their_new_size_for_the_run_only()
    {
        LootCollection.ResizeCardPacks(5);
        Assert.Equal(5, loot.DropCards().Contents.Count);
        RunScope.Reset();
        Assert.False(LootCollection.CardPackResisze.IsModified);
    }
}
