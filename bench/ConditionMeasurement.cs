/*
 * Times how fast parsed conditions are tested against a card model and a card made from it, and
 * what parsing one text costs. Run parses the texts once up front, and AskAll is the shared
 * workload for both the time and the allocation figure, so parsing stays out of those.
 */
using Teka;
using Teka.Abilities;
using Teka.Cards;

namespace Bench;

/// <summary>Conditions are asked at every event of a fight, of every ability that listens.</summary>
sealed class ConditionMeasurement : Measurement
{
    static readonly string[] texts =
    [
        "card(type==Attack)", "card(type==Skill,cost<=1)", "card(rarity>=Rare,category==Avrel)", "and(card(name^紙),card(upgrade==Upgradable))",
        "or(card(id==灯り),not(card(type==Curse)),combo(Skill>=3))", "and(or(card(type==Skill),card(type==Power)),card(price%50))",
    ];

    public override string Name => "conditions";

    public override void Run()
    {
        HeadlessDriver.Start();
        BaseMatch[] conditions = [.. texts.Select(BaseMatch.New)];
        var model = new CardModel("紙灯り", "紙の灯り", null, "", 100, ERarity.Rare, ECardType.Attack_Slash, EHero.Avrel, "1", null, "紙灯り+", CardModel.NoDowngrade, null, 0);
        IMatchable[] subjects = [model, new Card(model)];
        int held = 0;
        void AskAll()
        {
            for (int i = 0; i < 1000; i++)
                foreach (BaseMatch condition in conditions)
                    foreach (IMatchable subject in subjects)
                        held += condition.IsMatch(subject) ? 1 : 0;
        }
        // A round is 1000 * 6 * 2 = 12,000 tests. If it takes 6 ms, each is 0.0005 ms, which
        // prints as 500 ns and 2 million/s.
        double each = Milliseconds(AskAll) / (1000 * conditions.Length * subjects.Length);
        Print("conditions.tested", 1 / each / 1000, "million/s");
        Print("conditions.test-takes", each * 1e6, "ns", atMost: 500);
        Print("conditions.testing-allocates", Allocated(AskAll, 100), "bytes", atMost: 0);
        Print("conditions.compile", Milliseconds(() => Array.ForEach(texts, text => BaseMatch.New(text))) / texts.Length, "ms", atMost: 0.1);
        // Using the count keeps the tests from being idle work, and zero would mean that the
        // figures only cover conditions that fail.
        if (held == 0)
            throw new InvalidOperationException("No condition held.");
    }
}
