/*
 * Times repeated reads of a stat with ten modifiers, and checks that reading it and a stat linked
 * to it allocates nothing.
 */
using Teka.StatSystem;

namespace Bench;

/// <summary>Stats have no cache: every number on a card or below a fighter is worked out at each read.</summary>
sealed class StatMeasurement : Measurement
{
    const int Reads = 100_000;

    public override string Name => "stats";

    public override void Run()
    {
        var strength = new CharacterStat("Strength", EStat.Strength, 10);
        for (int i = 0; i < 5; i++)
        {
            // The additions are 3, 2, 1, 0 and -1, together 5; the percentages make 50.
            strength.AddModifier(new Modifier(EStat.Strength, 3 - i, EModifierType.Addition));
            strength.AddModifier(new Modifier(EStat.Strength, 10, EModifierType.Percentage));
        }
        var level = new LinkableStat("Level", EStat.AbilityLevel, 2, new StatLinker(strength, ELinkType.Addition, 1));
        int sum = 0;
        // 100,000 reads in 2 ms are 50,000 a millisecond, which is 50 million a second.
        Print("stats.read-10-modifiers", Reads / Milliseconds(() => Read(strength)) / 1000, "million/s");
        Print("stats.allocates", Allocated(() => sum += strength.Value + level.Value), "bytes/read", atMost: 0);

        void Read(BaseStat stat)
        {
            for (int i = 0; i < Reads; i++)
                sum += stat.Value;
        }
    }
}
