/*
 * Sets up a single trial fight and checks both its rules and what the screen shows of them. The
 * constructor waits until five cards are held and the turn can be ended, so the tests start from a
 * quiet first turn. They press, hold or post actions, let the driver play until the action chain
 * is idle, and then compare models with their views. Take supplies a card of the wanted type,
 * whatever was dealt.
 */
using Teka.TestDebug;
using Tests.Abilities;

namespace Tests.Run;

/// <summary>A fight on its stage, as a player sees and plays it.</summary>
public class StageTests : Fixture
{
    public StageTests()
    {
        Rehearsal.Open();
        BattleTrial.Begin("こぼれたインク", EHero.Avrel);
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        Driver.Play(1);
    }

    static BattleView Stage => (BattleView)Battle.GetCurrent()!.RawView!;
    /// <summary>
    /// Looked up anew at each use: once the first enemy leaves the group, it names another one, so
    /// tests that outlive such a change keep their own reference.
    /// </summary>
    static AiCharacter Slime => Battle.GetCurrent()!.EnemyGroup.GetEnemies()[0];
    static PlayerCharacter Avrel => Player.Hero!;

    [Fact]
    public void A_slash_is_aimed_with_two_presses()
    {
        Card slash = Take(ECardType.Attack_Slash);
        int life = Slime.GetHP()!.CurrentValue;
        // The first press only picks the card and shows the outcome; life falls by 6 after the
        // second one, on the enemy.
        Driver.Press(slash.GetTransform()!);
        Driver.Play(0.6);
        Assert.True(Driver.Reads($"/{Slime.GetHP()!.MaxValue}"));
        Assert.True(Driver.Reads($"{life - 6}"), "what the blow would leave is not shown");

        Driver.Press(Slime.GetTransform()!);
        Assert.True(Driver.Until(() => Slime.GetHP()!.CurrentValue == life - 6 && !ActionChain.IsBusy()));
        Driver.Play(1);
        Assert.Equal(2, Stage.EnergyOrbs.Count(orb => orb.Object.IsActive));
        // She steps forward to strike and must stand in her own place again afterwards.
        Assert.Equal(default, Avrel.RawView!.Object.LocalPosition);
    }

    [Fact]
    public void A_guard_waits_for_the_players_word()
    {
        Driver.Press(Take(ECardType.Skill).GetTransform()!);
        Driver.Play(0.6);
        // The press has only raised the card. Block appears after the confirmation, whose button
        // then has to vanish.
        Assert.Equal(0, Avrel.GetBlock()!.CurrentValue);
        Driver.Press("confirmPlay");
        Assert.True(Driver.Until(() => Avrel.GetBlock()!.CurrentValue == 5));
        Assert.Null(Driver.Find("confirmPlay"));
        Assert.True(((CharacterView)Avrel.RawView!).Block!.IsActive);
    }

    /// <summary>
    /// Ends the turn at once, a little into the preview and later still, as the card may be on its
    /// way up at any of these moments.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(10)]
    public void No_card_is_shown_on_into_the_next_turn(int frames)
    {
        Take(ECardType.Skill).StartPreview();
        Driver.Frames(frames);
        Battle.EndTurn();
        Assert.True(Driver.Until(() => Turn.GetCurrent() is HeroTurn { Index: 1 } && Turn.IsPlayAllowed()));
        Assert.Null(Hand.InPreview);
    }

    [Fact]
    public void Whoever_is_pressed_long_tells_about_himself()
    {
        Driver.Hold(Slime.GetTransform()!);
        Assert.True(Driver.Until(Window.IsAnyOpen<EnemyWindow>, 5));
        Assert.True(GameState.IsOngoing(EGameState.BattlePause));
        // The window holds the fight in a pause, which must be lifted before the hero can be held
        // in turn.
        Window.CloseAll();
        Assert.True(Driver.Until(() => !GameState.IsOngoing(EGameState.BattlePause), 5));
        Driver.Hold(Avrel.GetTransform()!);
        Assert.True(Driver.Until(Window.IsAnyOpen<HeroWindow>, 5));
    }

    [Fact]
    public void Nobody_tells_about_himself_once_he_has_fallen()
    {
        // The window is opened on one who is about to die, so his death has to close it or keep it
        // from appearing.
        GameTick.RunCoroutine(Slime.ShowDetailsWindow());
        BaseAction.Post(new StartDying(Avrel, Slime, 100));
        Assert.True(Driver.Until(() => Battle.IsAllowLeave));
        Assert.False(Window.IsAnyOpen<EnemyWindow>());
    }

    [Fact]
    public void The_last_enemy_rises_again_and_the_fight_goes_on()
    {
        AiCharacter slime = Slime;
        // The skill answers its owner's death by reviving him with 7 life. As he is the only
        // enemy, the fight must not count as won in between.
        Cast.Skill(slime, Cast.Written("Revive", "7", target: new TargetModel(EZone.UserZone, ETargetSelection.User), trigger: new AutoAbilityTrigger<DeathEvent>(1)));
        BaseAction.Post(new StartDying(Avrel, slime, 100));
        Assert.True(Driver.Until(() => slime.GetHP()!.CurrentValue == 7 && !ActionChain.IsBusy()));
        Driver.Play(2);
        Assert.Equal((EZone.EnemyZone, 5, true), (slime.GetCurrentZone(), Hand.CardCount, Battle.IsEndTurnEnabled()));
    }

    [Fact]
    public void Who_changes_sides_leaves_the_other_one()
    {
        // A second enemy keeps the fight going when the first one changes sides.
        BaseAction.Post(new Spawn(Slime.Model, EZone.EnemyZone, 1, ECharacterAlliance.Enemy));
        Assert.True(Driver.Until(() => Battle.GetCurrent()!.EnemyGroup.GetSize() == 2 && !ActionChain.IsBusy()));
        AiCharacter friend = Slime;
        bool isRising = true;
        // Posts the revival in answer to a death, but into the heroine's zone. The flag is cleared
        // later so that his second death is final.
        GameEvents.AddEventListener<DeathEvent>(_ =>
        {
            if (isRising)
                BaseAction.Post(new Revive(Avrel, new Target(friend), 7, false, EZone.HeroZone));
        });
        BaseAction.Post(new StartDying(Avrel, friend, 100));
        Assert.True(Driver.Until(() => friend.GetHP()!.CurrentValue == 7 && !ActionChain.IsBusy()));
        Assert.DoesNotContain(friend, Battle.GetCurrent()!.EnemyGroup.GetEnemies());
        Assert.Contains(friend, Battle.GetCurrent()!.HeroGroup.GetEntities());

        isRising = false;
        BaseAction.Post(new StartDying(null, friend, 100));
        Assert.True(Driver.Until(() => Battle.GetCurrent()!.Graveyard.Contains(friend)));
        // He must leave the side he died on, not the one he first came from.
        Assert.Equal([Avrel], Battle.GetCurrent()!.HeroGroup.GetEntities());
    }

    /// <summary>
    /// The figure stops at 9+, while the lamps count on to 10. With 12 energy all 10 are lit and
    /// the last wears another picture; with exactly 10 it looks like the rest.
    /// </summary>
    [Theory]
    [InlineData(12, 10, "9+", 10, true)]
    [InlineData(10, 10, "9+", 10, false)]
    [InlineData(3, 10, "3", 3, false)]
    [InlineData(0, 10, "0", 0, false)]
    public void Lamps_tell_the_energy(int energy, int lamps, string told, int lit, bool isOverflowing)
    {
        Assert.Equal(lamps, Stage.EnergyOrbs.Count);
        Stage.SetEnergy(energy);
        Driver.Play(0.5);
        Assert.True(Driver.Reads(told));
        Assert.Equal(lit, Stage.EnergyOrbs.Count(orb => orb.Object.IsActive));
        // without pictures there is nothing to compare
        if (lit == lamps && Stage.EnergyOrbs[0].CurrentIcon!.Sprite is { } plain)
            Assert.Equal(isOverflowing, Stage.EnergyOrbs[^1].CurrentIcon!.Sprite != plain);
    }

    [Fact]
    public void A_lamp_that_is_lit_again_while_it_goes_out_stays()
    {
        Stage.SetEnergy(0);
        // Follows at once, while the lamps are still fading. The old fade must not finish and
        // shrink the two that are wanted again.
        Stage.SetEnergy(2);
        Driver.Play(0.5);
        Assert.All(Stage.EnergyOrbs.Take(2), orb => Assert.Equal(1, orb.Object.Scale.X, 0.01));
        Assert.False(Stage.EnergyOrbs[2].Object.IsActive);
    }

    /// <summary>
    /// With 12 life, a blow of 5 leaves 7 and marks 5/12 of the bar. A blow of 15 is cut off at 0
    /// life and the whole bar.
    /// </summary>
    [Theory]
    [InlineData(5, false, "7", "default", 5f / 12)]
    [InlineData(15, false, "0", "dead", 1)]
    [InlineData(5, true, "7", "random", 5f / 12)]
    [InlineData(0, false, "12", "plain", 0)]
    public void An_enemy_shows_what_a_blow_would_leave(int damage, bool isRandom, string left, string colour, float share)
    {
        var view = (AiCharacterView)Slime.RawView!;
        Slime.GetHP()!.CurrentValue = 12;
        view.PreviewDamage(Slime.GetHP(), damage, isRandom);
        Label life = view.Object.Find("hpText")!.Get<Label>()!;
        Assert.Equal(left, life.Text);
        Assert.Equal(share, view.Object.Find("damagePreview")!.Get<Slider>()!.Value, 0.001);
        Colour expected = colour switch { "dead" => new(1, 0, 0), "random" => new(0, 1, 1), "plain" => Colour.White, _ => life.Tint };
        Assert.Equal(expected, life.Tint);
        // The maximum changes colour only with a deadly blow; otherwise it stays white.
        Assert.Equal(colour == "dead" ? expected : Colour.White, view.Object.Find("maxHpText")!.Get<Label>()!.Tint);
        view.UnpreviewDamage();
        Assert.Equal(Colour.White, life.Tint);
    }

    /// <summary>
    /// Minutes are not folded into hours: 5999 is 99 minutes and 59 seconds, and from 6000, a full
    /// 100 minutes, only 100+ is shown.
    /// </summary>
    [Theory]
    [InlineData(59, "0:59")]
    [InlineData(61, "1:01")]
    [InlineData(5999, "99:59")]
    [InlineData(6000, "100+")]
    public void The_clock_of_the_run(float seconds, string told)
    {
        var hud = (PlayerView)Player.Instance!.RawView!;
        hud.SetTimer(seconds);
        Assert.Equal(told, hud.Object.Find("playtime")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_belt_opens_and_any_other_tap_closes_it()
    {
        Driver.Press("toggle");
        Assert.True(Driver.Until(PlayerInventory.IsShowingPotions));
        // The belt needs time to open fully before the next tap can count as one beside it.
        Driver.Play(0.6);
        Driver.Press(Slime.GetTransform()!);
        Assert.True(Driver.Until(() => !PlayerInventory.IsShowingPotions()));
        Driver.Play(0.4);
        Driver.Press("toggle");
        // Locks the belt while it is opening; the close button must not be left switched on.
        PlayerInventory.LockPotionBelt(true);
        Driver.Play(1);
        Assert.False(((PotionBeltView)PlayerInventory.PotionBelt!.RawView!).CloseButton!.Object.IsOn);
        PlayerInventory.PotionBelt!.SetCapacity(4);
        PlayerInventory.DecreasePotionSlots(2);
        // Asking for two slots fewer at a capacity of 4 still leaves four free spaces.
        Assert.Equal(4, PlayerInventory.GetPotionSpace());
    }

    /// <summary>A card of that type in the hand, put there if chance did not.</summary>
    Card Take(ECardType type)
    {
        // A card already held is preferred. Otherwise one is moved out of the draw pile, which
        // must contain that type or First throws, and the hand then holds one card more.
        if (Hand.Instance!.GetEntities().Find(card => card.GetCardType() == type) is { } held)
            return held;
        Card drawn = Battle.GetCurrent()!.DrawPile.GetEntities().First(card => card.GetCardType() == type);
        GameTick.RunCoroutine(drawn.MoveTo(EZone.Hand, ETargetSelection.Top));
        Driver.Play(2);
        return drawn;
    }
}
