/*
 * Checks the offer to revive the heroine for ten stones. The constructor places her in a hero
 * zone, where the Revive inside the offer looks for its target, and each test posts the offer as
 * an action.
 */
namespace Tests.Dungeons;

public class PurchaseTests : EncounterFixture
{
    readonly PayDropStones offer;

    public PurchaseTests()
    {
        var zone = new CharacterZone(EZone.HeroZone, null);
        zone.SetGroup(new Group<ICharacter>(Hero));
        ZoneManager.AddZone(zone);
        offer = new(10, new Revive(Hero, new Target(Hero), 30, true, EZone.HeroZone));
    }

    /// <summary>
    /// Of 15 stones 5 are left, and of 10 none. With 5 the button leads to the shop instead, and
    /// the stones stay as they were.
    /// </summary>
    [Theory]
    [InlineData(15, "決定", 5)]
    [InlineData(10, "決定", 0)]
    [InlineData(5, "ショップ", 5)]
    public void A_revival_costs_stones(int owned, string accept, int left)
    {
        Rehearsal.Current.Stones = owned;
        Hero.GetHP()!.CurrentValue = 0;
        BaseAction.Post(offer);
        Assert.True(Driver.Until(() => Driver.Reads(accept)), "nothing is offered");
        Press("acceptButton");
        Driver.Play(2);
        Assert.Equal(left, Rehearsal.Current.Stones);
        // Unchanged stones mark the case that could not pay: she stays dead, no purchase is
        // counted, and the offer has to be cancelled by hand.
        Assert.Equal(left == owned, Hero.IsDead());
        Assert.Equal(left == owned ? 0 : 1, InGamePurchases.PurchaseCount);
        if (left == owned)
            Press("cancelButton");
        Driver.Play(1);
        Assert.False(GameState.IsOngoing(EGameState.IAP));
    }

    [Fact]
    public void Nobody_pays_for_a_living_heroine()
    {
        BaseAction.Post(offer);
        Driver.Play(1);
        Assert.False(Window.IsAnyOpen());
    }
}
