/*
 * Checks how game events turn into points. The tests raise events on the bus, and the rules,
 * looked up by id in ScoreRules.Database, add up ticks and points. Rules and log are static, so
 * the constructor clears and enables the log before each test.
 */
using LumiKDX.TekaSaveData;
using Teka.ScoreSystem;

namespace Tests.Dungeons;

public class ScoreTests : EncounterFixture
{
    public ScoreTests()
    {
        ScoreLog.Clear();
        ScoreLog.Enable();
    }

    static Score Rule(string id) => ScoreRules.Database[id];

    [Fact]
    public void The_end_counts_what_she_brings_home()
    {
        PlayerInventory.SetGold(301);
        Player.Instance!.PlayTime = 1000;
        GameEvents.RaiseEvent(new DungeonEndEvent(Dungeon.Instance));
        Score gold = Rule("MH所持数");
        // Half a point for each coin: 301 × 0.5 is 150.5, which is cut to 150. The 5000 coins
        // below would give 2500 but stop at the limit of 500.
        Assert.Equal((150, 301, 0.5f), (gold.TotalPoints, gold.MetaTicks, gold.MetaWeight));
        Assert.Equal(0, Rule("タイムボーナス").TotalPoints);
        PlayerInventory.SetGold(5000);
        GameEvents.RaiseEvent(new DungeonEndEvent(Dungeon.Instance));
        Assert.Equal(500, gold.TotalPoints);
    }

    [Fact]
    public void Feats_count_while_they_happen()
    {
        AiCharacter enemy = Abilities.Cast.Enemy();
        foreach (int combo in new[] { 2, 3, 4, 5, 10 })
            GameEvents.RaiseEvent(new ComboUpEvent(combo));
        // Five combos make five ticks. A combo of 10 alone gives 100 points, so 2, 3, 4 and 5
        // together add the other 11.
        Assert.Equal((5, 111), (Rule("コンボボーナス").Ticks, Rule("コンボボーナス").TotalPoints));
        GameEvents.RaiseEvent(new DealDamageEvent(enemy, Hero, new Damage(EDamageSource.Attack, 100, EDamagePattern.Normal)));
        // One point of damage below the 100 that the rule asks for, so neither ticks nor points
        // move.
        GameEvents.RaiseEvent(new DealDamageEvent(enemy, Hero, new Damage(EDamageSource.Attack, 99, EDamagePattern.Normal)));
        // not hers
        GameEvents.RaiseEvent(new DealDamageEvent(Hero, enemy, new Damage(EDamageSource.Attack, 100, EDamagePattern.Normal)));
        Assert.Equal((1, 100), (Rule("一撃必殺").Ticks, Rule("一撃必殺").TotalPoints));
        Assert.Equal(39, ScoreLog.ScoreList.Count);
    }

    [Fact]
    public void Points_are_kept_with_the_run()
    {
        GameEvents.RaiseEvent(new ComboUpEvent(10));
        GameSave saved = SavedNow();
        ScoreLog.Clear();
        Assert.Equal(0, Rule("コンボボーナス").TotalPoints);
        GameTick.RunCoroutine(ScoreLog.Load(saved.ScoreSave));
        Assert.Equal((1, 100), (Rule("コンボボーナス").Ticks, Rule("コンボボーナス").TotalPoints));
        // The limit holds for loaded data too: 900 stored points become 500, while the three ticks
        // are kept.
        Rule("素材所持数").Load(new ScoreData { Ticks = 3, TotalPoints = 900 });
        Assert.Equal((3, 500), (Rule("素材所持数").Ticks, Rule("素材所持数").TotalPoints));
    }
}
