/*
 * Compares what the screen announces with what the fight then does. Begin opens a battle and waits
 * until her first hand is dealt, the test sets intents and burdens and plays on so that the labels
 * can follow, Read takes the numbers off them, and EndTurn runs the enemies' round. Life asks the
 * running fight each time, so the value before must be stored ahead of EndTurn. The last two tests
 * use the same start for a choice of talisman and for the spacing of a crowd.
 */
using System.Text.RegularExpressions;
using Teka.TestDebug;

namespace Tests.Run;

/// <summary>A fight can be read, and what it announces is what happens.</summary>
public class ForecastTests : Fixture
{
    static List<AiCharacter> Enemies => Battle.GetCurrent()!.EnemyGroup.GetEnemies();
    static int Life => Player.Hero!.GetHP()!.CurrentValue;

    /// <param name="status">Lies on her, or a seal on the enemy.</param>
    [Theory]
    [InlineData("単体攻撃", "こぼれたインク", 0, "", 0)]
    [InlineData("単体攻撃", "こぼれたインク", 3, "脆弱", 2)]
    [InlineData("単体攻撃", "こぼれたインク", 0, "脆弱", 1)]
    [InlineData("単体攻撃", "こぼれたインク", 0, "封印", 1)]
    [InlineData("オフェンスの再演", "古いレコード", 0, "", 0)]
    [InlineData("断ち切る", "はさみの音", 20, "", 0)]
    [InlineData("星のくしゃみ", "寝起きのバク", 0, "", 0)]
    public void Her_bar_tells_her_life_and_what_the_blow_will_leave(string skill, string group, int block, string status, int stacks)
    {
        Begin(group);
        AiCharacter enemy = Enemies.Single();
        Player.Hero!.GetBlock()!.CurrentValue = block;
        enemy.SetIntent(enemy.SelectSkill(skill));
        Assert.Equal(skill, enemy.Intent!.GetID());
        ICharacter carrier = status == "封印" ? enemy : Player.Hero;
        if (status != "")
            GameTick.RunCoroutine(carrier.GetPermanentCollection().AddPermanent(carrier, new Status(DatabaseManager.Find<StatusModel>(status), stacks), silent: true));
        Driver.Play(2);

        // Without a preview label no loss is announced, so her present life stands for it. The
        // intent label has no such fallback and must be there.
        int before = Life, left = Read("hpPreview") ?? before, onTag = Read("intentText")!.Value;
        Assert.Equal(before, Read("hp"));
        EndTurn();
        Assert.Equal(Life, left);
        // The tag counts the blow before block: a tag of 10 against 3 block costs her 7. Block
        // must not exceed the blow here, or the right side goes negative. 断ち切る is expected to cost
        // the full tag in spite of 20 block.
        Assert.Equal(before - Life, onTag - (skill == "断ち切る" ? 0 : block));
    }

    /// <param name="stacks">Of 脆弱 that she has already: one is gone before they act, two stay and are not counted twice.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_weakness_that_one_enemy_lays_counts_in_the_blow_of_the_next(int stacks)
    {
        Begin("総稽古");
        foreach (AiCharacter enemy in Enemies)
            enemy.SetIntent(enemy.SelectSkill(enemy.GetID() == "一つ目スポット" ? "照らし出す" : "単体攻撃"));
        if (stacks > 0)
            GameTick.RunCoroutine(Player.Hero!.GetPermanentCollection().AddPermanent(Player.Hero, new Status(DatabaseManager.Find<StatusModel>("脆弱"), stacks), silent: true));
        Driver.Play(2);

        // Several enemies carry a tag, so all are added up, while her bar shows one number for the
        // whole round.
        int before = Life, left = Read("hpPreview")!.Value, onTags = HeadlessDriver.Active().Where(thing => thing.Name == "intentText").Sum(tag => Read(tag)!.Value);
        EndTurn();
        Assert.Equal((Life, before - Life), (left, onTags));
    }

    [Theory]
    [InlineData("燃焼")]
    [InlineData("ひび割れた面")]
    [InlineData("お昼寝の帽子")]
    public void What_the_end_of_her_turn_costs_or_wards_off_is_counted(string id)
    {
        Begin("はさみの音");
        Enemies[0].SetIntent(Enemies[0].SelectSkill("単体攻撃"));
        // What BattleTrial.Give turns down is laid on her as a status instead, so one test serves
        // both kinds of id.
        if (!BattleTrial.Give(id))
            BaseAction.Post(new ApplyStatus(Player.Hero, BaseTarget.Hero, id, 4, -1));
        Driver.Play(3);

        int before = Life, left = Read("hpPreview") ?? before, onTag = Read("intentText")!.Value;
        EndTurn();
        Assert.Equal(Life, left);
        // The tag tells only the blow. If the loss were equal to it, the burden or ward would have
        // done nothing and the match above would prove little.
        Assert.NotEqual(onTag, before - Life);
    }

    [Fact]
    public void A_talisman_of_a_boss_is_chosen_by_the_sheet_that_tells_of_it()
    {
        Begin("最後のページ");
        BaseAction.Post(new StartDying(Player.Hero, Enemies[0], 100));
        Assert.True(Driver.Until(() => Battle.IsAllowLeave));
        Driver.Play(3);
        Vector2 niche = HeadlessDriver.Middle(Driver.FindWords("タリスマン選択")!);
        // More than one reward can have a button of this name; the one nearest to the words
        // belongs to the talisman.
        Driver.Press(HeadlessDriver.Active().Where(thing => thing.Name == "getButton").MinBy(button => Vector2.Distance(HeadlessDriver.Middle(button), niche))!);
        Driver.Play(1);
        Assert.Equal(3, HeadlessDriver.Active().Count(thing => thing.Name == "talismanName"));
        SceneObject name = Driver.Find("talismanName")!;
        // Kept before the press, as the label may be gone once the choice is made.
        string chosen = ((Label)name.Graphic!).Text;
        Driver.Press(name);
        Assert.True(Driver.Until(() => PlayerInventory.GetRelics()!.Exists(relic => relic.GetName() == chosen), 5));
    }

    [Fact]
    public void Nobody_in_a_crowd_stands_in_front_of_another()
    {
        Begin("大立ち回り");
        Enemies.ForEach(enemy => GameTick.RunCoroutine(enemy.Replicate(1)));
        Driver.Play(4);
        List<SceneObject> figures = [.. HeadlessDriver.Active().Where(thing => thing.Get<EnemyArtwork>() != null).OrderBy(figure => figure.Position.X)];
        Assert.Equal(4, figures.Count);
        // Sorted by their X, each figure is held against its right neighbour; an overlap of up to
        // 1 is let pass.
        Assert.All(figures.Zip(figures.Skip(1)), pair => Assert.True(Edge(pair.First, 1) <= Edge(pair.Second, 0) + 1));

        static float Edge(SceneObject figure, int side) => Vector2.Transform(figure.Corner + figure.Size * side, figure.ToWorld).X;
    }

    void Begin(string group)
    {
        Rehearsal.Open();
        BattleTrial.Begin(group, EHero.Avrel);
        // Waits for the five cards and for the last running action, or a test would change things
        // in the middle of the deal.
        Assert.True(Driver.Until(() => Hand.CardCount == 5 && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy()));
    }

    void EndTurn()
    {
        Driver.Press("endTurn");
        // The count is 1 after Begin, so 2 means that the enemies' whole round is over. This works
        // once per fight.
        Assert.True(Driver.Until(() => PlayerRound.CurrentCount == 2 && Battle.CanEndTurn() && !ActionChain.IsBusy()));
    }

    /// <summary>The first number of a text, if that is to be seen.</summary>
    int? Read(string name) => Read(Driver.Find(name));

    /// <summary>
    /// Markup goes first, so that its digits do not count: "&lt;size=20&gt;12&lt;/size&gt;" gives
    /// 12. No label gives null, but a label without a digit makes the parse throw.
    /// </summary>
    static int? Read(SceneObject? text) => text?.Graphic is Label label ? int.Parse(Regex.Match(Regex.Replace(label.Text, "<.*?>", ""), @"\d+").Value) : null;
}
