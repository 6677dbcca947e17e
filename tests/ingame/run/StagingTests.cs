/*
 * Plays a battle against the clock and checks what can be seen of it: effects and their targets,
 * the places of stat badges, the answer to blows. The constructor brings the fight to the point
 * where the hand is dealt and the turn is open, so a test can start pressing at once. Each test
 * then presses cards or posts actions, lets time run through Driver and reads the scene; EffectsOf
 * does the last two together, step by step.
 */
using Teka.TestDebug;
using Teka.Theatre;

namespace Tests.Run;

/// <summary>What is to be seen of the moves in a fight, and on whom.</summary>
public class StagingTests : Fixture
{
    public StagingTests()
    {
        Rehearsal.Open();
        BattleTrial.Begin("こぼれたインク", EHero.Avrel);
        // Five cards in hand are not enough to go on, since the turn may not be open yet or a
        // chain may still be running.
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
        Driver.Play(1);
    }

    static AiCharacter Slime => Battle.GetCurrent()!.EnemyGroup.GetEntities().OfType<AiCharacter>().First();
    static PlayerCharacter Avrel => Player.Hero!;

    [Theory]
    [InlineData("スラッシュ", "Cut_Ribbon on foe")]
    [InlineData("毒きのこ", "Poison_Spores on foe")]
    [InlineData("ガード", "Guard_Paper on her")]
    [InlineData("ふりまわす灯り", "Fire_Swing on foe, Fire_Catch on foe")]
    [InlineData("火の輪", "Guard_Fire on her, Fire_Wave on foes")]
    public void A_card_shows_its_effects_on_those_whom_it_means(string id, string seen)
    {
        BaseAction.PostImmediate(new AddCard(Avrel, new Target(EZone.Hand, ETargetSelection.Top), id, 1, 1));
        Driver.Play(2);
        // Takes the last match, because the opening hand may already hold a card with the same id.
        Card card = Hand.Instance!.GetEntities().Last(held => held.GetID() == id);
        Driver.Press(card.GetTransform()!);
        Driver.Play(0.7);
        // Where no confirmPlay button is found, the card is played by pressing the slime as its
        // target.
        Driver.Press(Driver.Find("confirmPlay") ?? Slime.GetTransform()!);
        // Effects named hit_ or target_ are left out, so a row lists the rest. The expected text
        // is lowered because EffectsOf lowers its own.
        Assert.Equal(seen.ToLowerInvariant(), string.Join(", ", EffectsOf(2).Where(effect => !effect.StartsWith("hit_", StringComparison.Ordinal) && !effect.StartsWith("target_", StringComparison.Ordinal))));
    }

    [Fact]
    public void Badges_keep_their_places_when_a_stat_changes_again()
    {
        // Each stat changes twice, in turn, so the second pair meets badges that are already
        // there. Two badges must remain, neither doubled nor on one spot.
        foreach (EStat changed in (EStat[])[EStat.Strength, EStat.Agility, EStat.Strength, EStat.Agility])
        {
            Avrel.GetStat(changed)!.RawValue++;
            Driver.Play(0.1);
        }
        float[] places = [.. Avrel.GetParametersRoot()!.Children.Where(badge => badge.IsOn).Select(badge => badge.LocalPosition.X)];
        Assert.Equal(2, places.Length);
        Assert.True(Math.Abs(places[0] - places[1]) >= 64);
    }

    [Fact]
    public void Quick_hands_press_a_card_and_its_target_at_once()
    {
        int life = Slime.GetHP()!.CurrentValue;
        Driver.Press(Hand.Instance!.GetEntities().Find(card => card.GetID() == "スラッシュ")!.GetTransform()!);
        Driver.Play(0.2);
        Driver.Press(Slime.GetTransform()!);
        Assert.True(Driver.Until(() => Slime.GetHP()!.CurrentValue == life - 6, 1.2));
    }

    [Fact]
    public void A_blow_that_is_held_shows_the_shield_and_a_great_one_shakes_the_stage()
    {
        Avrel.GetBlock()!.CurrentValue = 5;
        BaseAction.Post(new DealDamage(Slime, BaseTarget.Hero, new Damage(EDamageSource.Attack, 3, EDamagePattern.Normal)));
        Assert.Contains("hit_block on her", EffectsOf(2));
        BaseAction.Post(new DealDamage(Slime, BaseTarget.Hero, new Damage(EDamageSource.Attack, 30, EDamagePattern.Normal)));
        SceneObject stage = Battle.GetCurrent()!.RawView!.Object.GetBelow<Backdrop>()!.Object.GetBelow<BackdropLayer>()!.Object;
        // Read before time moves on, so it holds the place at rest, to which the stage must return
        // exactly.
        Vector2 rest = stage.LocalPosition;
        Assert.True(Driver.Until(() => stage.LocalPosition != rest, 3));
        Driver.Play(2);
        Assert.Equal(rest, stage.LocalPosition);
    }

    /// <summary>Every effect that begins within some seconds, in order, and on whom.</summary>
    List<string> EffectsOf(double seconds)
    {
        var effects = new List<string>();
        // Looks at the running effects on each step. One left over from before the call is listed
        // too, and one seen often, or started twice on the same target, appears once, where it was
        // first seen.
        for (double end = Clock.Now + seconds; Clock.Now < end; Driver.Next())
            foreach (VFX effect in VFX.ActiveEffects)
            {
                SceneObject? place = effect.Object.Parent;
                string whom = place == Avrel.GetVfxCenterTransform() ? "her" : place == Slime.GetVfxCenterTransform() ? "foe" : place == ZoneManager.GetZone(EZone.EnemyZone)?.GetCenter() ? "foes" : "?";
                string told = $"{effect.Object.Name} on {whom}".ToLowerInvariant();
                if (!effects.Contains(told))
                    effects.Add(told);
            }
        return effects;
    }
}
