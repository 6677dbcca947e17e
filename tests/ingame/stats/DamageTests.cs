/*
 * Checks the arithmetic of a hit: how output and resistance modifiers change it, how they are
 * cleared, how two hits are told apart and what loss a series of hits foretells. Modifiers and
 * hits are written as short texts in the data rows and parsed inside the tests. The collections
 * are used directly, without a battle, and Guard supplies the one character a forecast needs.
 */
namespace Tests.Stats;

public class DamageTests : Fixture
{
    /// <summary>
    /// Output adds what resistance takes away, with percentages reckoned on the plain amount:
    /// Addition 3 and Percent 50 turn 10 into 10 + 5 + 3 = 18 dealt and 10 - 5 - 3 = 2 taken.
    /// Halves go down for dealt and up for taken, so 7 at 50 percent gives 10 and 4. A Substitution
    /// overrides an Addition, and a resistance result may fall below zero.
    /// </summary>
    [Theory]
    [InlineData(10, "Attack Addition 3, Attack Percent 50", 18, 2)]
    [InlineData(7, "Attack Percent -50", 3, 11)]
    [InlineData(7, "Attack Percent 50", 10, 4)]
    [InlineData(1, "Attack Percent 50", 1, 1)]
    [InlineData(2, "Attack Addition 5", 7, -3)]
    [InlineData(10, "Potion Addition 5", 10, 10)]
    [InlineData(10, "Any Substitution 4, Attack Addition 5", 4, 4)]
    [InlineData(10, "Attack Substitution 0, Any Substitution 4", 0, 0)]
    [InlineData(10, "Any Percent 10, Attack Percent 10, Attack None 99", 12, 8)]
    public void Outputs_and_resistances_change_a_hit(int amount, string modifiers, int dealt, int taken)
    {
        var hit = new Damage(EDamageSource.Attack, amount, EDamagePattern.Normal);
        DamageModifierCollection output = new DamageOutput(), resistance = new DamageResistance();
        foreach (string[] modifier in modifiers.Split(", ").Select(modifier => modifier.Split(' ')))
        {
            foreach (DamageModifierCollection collection in new[] { output, resistance })
                collection.AddAModifier(new DamageModifier(Enum.Parse<EDamageSource>(modifier[0]), float.Parse(modifier[2]), Enum.Parse<EDamageModifierType>(modifier[1])), null);
        }
        // The second pass shows that applying the modifiers changed neither the hit nor the
        // collections.
        for (int i = 0; i < 2; i++)
            Assert.Equal((dealt, taken), (output.ApplyModifiers(hit), resistance.ApplyModifiers(hit)));
    }

    [Fact]
    public void Modifiers_are_cleared_by_source_and_side()
    {
        var resistance = new DamageResistance();
        foreach (EDamageSource source in new[] { EDamageSource.Attack, EDamageSource.Potion })
        {
            // Here 5 is a buff, -2 a debuff and 0 neither, so 0 outlasts both kinds of clearing.
            foreach (int value in new[] { 5, -2, 0 })
                resistance.AddAModifier(new DamageModifier(source, value, EDamageModifierType.Addition), null);
        }
        resistance.ClearBuffs(EDamageSource.Attack);
        Assert.Equal(["-2 0", "5 -2 0"], Held());
        resistance.ClearBuffs(EDamageSource.Any);
        resistance.ClearDebuffs(EDamageSource.Potion);
        Assert.Equal(["-2 0", "0"], Held());

        List<DamageModifierEvent> heard = Hear<DamageModifierEvent>();
        // Attack still holds -2 and 0, and one event is raised for each. What is left was added
        // with a null duration and lasts until the dungeon ends.
        resistance.RemoveModifier(EDamageSource.Attack);
        Assert.Equal(2, heard.Count);
        GameEvents.RaiseEvent(new DungeonEndEvent(null));
        Assert.True(resistance.IsEmpty());

        IEnumerable<string> Held() => resistance.Modifiers.Values.Select(held => string.Join(' ', held.Select(modifier => modifier.Value)));
    }

    [Fact]
    public void A_hit_is_known_by_its_stamp()
    {
        var hit = new Damage(EDamageSource.Attack, -3, EDamagePattern.Normal);
        // Clone keeps what == compares, even when the amount changes later, while the copying
        // constructor renews it. A negative amount is held at 0.
        Damage same = hit.Clone(), other = new(hit);
        same.Amount = 9;
        Assert.True(hit == same && !hit.Equals(same) && hit != other);
        Assert.Equal((0, 0), (hit.Amount, other.Amount));
        Assert.Equal(100, Enumerable.Range(0, 100).Select(_ => new Damage(hit)).Distinct().Count());
    }

    /// <summary>
    /// Block 5 is taken off the Normal hits and their rest is capped at the life of 10, while other
    /// patterns count in full: 12 - 5 + 4 = 11, but Normal 30 gives 10 and Unblockable 30 gives 30.
    /// With no target, Normal hits add nothing.
    /// </summary>
    [Theory]
    [InlineData("Normal 12, Unblockable 4", 11)]
    [InlineData("Normal 30", 10)]
    [InlineData("Unblockable 30", 30)]
    [InlineData("Normal 3, GuardBreak 2", 2)]
    public void A_forecast_takes_block_into_account(string hits, int loss)
    {
        List<Damage> damages = [.. hits.Split(", ").Select(hit => hit.Split(' ')).Select(hit => new Damage(EDamageSource.Attack, int.Parse(hit[1]), Enum.Parse<EDamagePattern>(hit[0])))];
        Assert.Equal(loss, Damage.Forecast(new Guard(10, 5), damages));
        Assert.Equal(damages.Where(damage => damage.Property != EDamagePattern.Normal).Sum(damage => damage.Amount), Damage.Forecast(null, damages));
    }

    sealed class Guard : AiCharacter
    {
        public Guard(int life, int block) : base(new AiCharacterModel("", "", life, "", 0, null, ECharacterCategory.Normal, ECharacterSize.Medium, ECharacterRace.None), ECharacterAlliance.Enemy)
        {
            StatCollection = new CharacterStatCollection(this);
            GetBlock()!.CurrentValue = block;
        }
    }
}
