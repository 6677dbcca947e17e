/*
 * Plays through a camp by its buttons: resting, upgrading a card, changed choices and a camp
 * loading from a save. The run and its hero come from EncounterFixture, whose Enter, Press and
 * UntilLeft wait for the game to catch up before a test goes on. Changes to the choices are made
 * through static members of Camp before the camp is entered.
 */
namespace Tests.Dungeons;

public class CampTests : EncounterFixture
{
    [Fact]
    public void A_rest_heals_once_and_ends_the_camp()
    {
        Hero.GetHP()!.CurrentValue = 40;
        Enter<Camp>(Camp.Enter, EGameState.Camping);
        // The button names the amount beforehand; the same 30 takes life from 40 to 70 below.
        Assert.True(Driver.Reads("(30)"));
        // thinking better of it costs nothing
        Press("healButton");
        Press("cancelButton");
        Driver.Play(1);
        Assert.Equal(40, Hero.GetHP()!.CurrentValue);
        Press("healButton");
        Press("acceptButton");
        // A second start after the accepted one must do nothing, or life would rise by more than
        // 30.
        Camp.StartRest();
        Assert.True(Driver.Until(() => Driver.Reads("休息完了")), "nothing tells of the rest");
        Assert.Equal(70, Hero.GetHP()!.CurrentValue);
        Press("acceptButton");
        UntilLeft(EGameState.Camping);
    }

    /// <summary>
    /// The rest gives three tenths of the greatest life, without the fraction, plus the flat
    /// change: 75 gives 22.5 and so 22, 50 with 5 gives 15 + 5. The sum is not held at zero, as 15
    /// - 30 = -15 shows.
    /// </summary>
    [Theory]
    [InlineData(75, 0, 22)]
    [InlineData(80, 0, 24)]
    [InlineData(50, 5, 20)]
    [InlineData(50, -30, -15)]
    public void What_a_rest_gives(int life, int flat, int expected)
    {
        Hero.GetHP()!.MaxValue = life;
        Camp.ModifyFlatHeal(new Modifier(EStat.None, flat, EModifierType.Addition));
        Assert.Equal(expected, Camp.HealValue);
    }

    [Fact]
    public void Effects_add_choices_and_take_them_away()
    {
        Camp.AddOption(ECampOption.PowerUp);
        // The removal lasts until one camp has been left, which is why the button is back on the
        // second visit.
        Camp.RemoveOption(ECampOption.Heal, new ActionDuration<CampLeaveEvent>(EDurationType.RestLeave, 1, true, ETriggerDispatcher.Any));
        Enter<Camp>(Camp.Enter, EGameState.Camping);
        Assert.Null(Driver.Find("healButton"));
        int strength = Hero.GetStat(EStat.Strength)!.Value;
        Press("powerUpButton");
        Press("acceptButton");
        Assert.True(Driver.Until(() => Driver.Reads("攻撃力が1上がりました。")));
        Press("acceptButton");
        UntilLeft(EGameState.Camping);
        Assert.Equal(strength + 1, Hero.GetStat(EStat.Strength)!.Value);
        Driver.Play(1);
        Enter<Camp>(Camp.Enter, EGameState.Camping);
        Assert.NotNull(Driver.Find("healButton"));
    }

    [Fact]
    public void A_card_learns_at_the_fire()
    {
        Enter<Camp>(Camp.Enter, EGameState.Camping);
        Card card = Player.Deck!.GetEntities().First(card => card.IsUpgradable());
        // Fetched before the upgrade, since the card has another model afterwards.
        CardModel better = card.GetUpgrade()!;
        Press("upgradeButton");
        Assert.True(Driver.Until(() => card.GetRawView()?.IsActive == true), "the deck is not shown");
        card.OnTap(new TapEvent(null, null));
        Press("acceptButton");
        Assert.True(Driver.Until(() => Driver.Reads("ラーニング完了")), "nothing tells of it");
        Press("closeButton");
        UntilLeft(EGameState.Camping);
        Assert.Same(better, card.Model);
    }

    [Fact]
    public void A_spent_camp_is_over_when_the_run_goes_on()
    {
        Enter<Camp>(Camp.Enter, EGameState.Camping);
        // Spent before saving, so that the save knows of it. After loading, the camp must open and
        // then end with no button pressed.
        Camp.SpendCurrent();
        GameSave saved = SavedNow();
        Camp.Leave();
        UntilLeft(EGameState.Camping);
        Driver.Play(1);
        GameTick.RunCoroutine(Camp.Load(saved, saved.EncounterSave!.CampSave));
        // Without this wait UntilLeft could pass at once, before the loaded camp has begun.
        UntilThere<Camp>(EGameState.Camping);
        UntilLeft(EGameState.Camping);
    }
}
