/*
 * Puts one thing at a time on the heroine, or gives her one potion, and listens for which of its
 * abilities act. Begin starts a run with the given equipment and hooks a listener to resolved
 * actions; Note then collects the abilities that belong to the thing under test. Evening supplies
 * the scenes that should set them off, in an order that leads from a fight to the map and on to
 * shop, treasure and camp. The small helpers below post an action or press a button and then wait
 * until the game is quiet, so steps can be written one after the other.
 */
using Teka.TestDebug;
using EquipmentModel = Teka.EquipmentModel;

namespace Tests.Run;

/// <summary>What the heroine can wear and carry keeps its word in a run: a trigger or a condition that never holds is a fault that no table shows.</summary>
public class BelongingsTests : Fixture
{
    /// <summary>
    /// With nine rounds she plays in rounds 1, 3, 4, 6, 7 and 9 and holds back in 2, 5 and 8.
    /// </summary>
    const int Rounds = 9;

    /// <summary>Every kind of card, free ones and dear ones, in more than two hands.</summary>
    static readonly List<string> deck =
        ["スラッシュ", "スラッシュ", "スラッシュ", "マッチ一本", "マッチ一本", "マッチ一本", "不死鳥の舞", "ガード", "ガード", "ガード", "ガード", "積まれた本", "破れた頁"];

    static PlayerCharacter Hero => Player.Hero!;

    static List<AiCharacter> Enemies => Battle.GetCurrent()!.EnemyGroup.GetEnemies();

    [Theory]
    [InlineData("weapons")]
    [InlineData("armour")]
    [InlineData("accessories")]
    [InlineData("effects")]
    [InlineData("talismans")]
    public void Every_ability_has_its_moment(string kind)
    {
        // The function handed to Each dresses her in the one thing under test. An enchantment
        // needs a weapon to sit on, and accessories come with a talisman beside them; Note matches
        // ids, so these companions do not count.
        IEnumerable<(AbilityContainerModel Thing, EquipmentModel Worn)> all = kind switch
        {
            "weapons" => Each<WeaponModel>(id => new(new(id, []), default, null, null, null)),
            "armour" => Each<ArmorModel>(id => new(default, new(id, []), null, null, null)),
            "accessories" => Each<AccessoryModel>(id => new(default, default, [new(id, [])], null, ["真鍮の鍵"])),
            "effects" => Each<EnchantModel>(id => new(new("稽古の木剣", [id]), default, null, null, null)),
            _ => Each<RelicModel>(id => new(default, default, null, null, [id])),
        };
        List<string> idle = [];
        foreach (var (thing, worn) in all)
        {
            // A set, so an ability that acts in several rounds is counted once.
            HashSet<BaseAbility> heard = [];
            Begin(worn, action => Note(heard, action, thing));
            // what acts as it is put on has done so before anybody could listen
            int expected = thing.Abilities.Count(ability => ability.Trigger is not ManualTrigger);
            // TakeWhile asks before each scene, so the evening stops as soon as enough abilities
            // were heard. If one of two acts at the start of the fight and the other in camp, the
            // scenes run up to the camp and the last is left out; with none expected, no scene is
            // played.
            foreach (Action scene in Evening().TakeWhile(_ => heard.Count < expected))
                scene();
            if (heard.Count < expected)
                idle.Add($"{thing.ID} {heard.Count}/{expected}");
        }
        Assert.True(idle.Count == 0, string.Join(", ", idle));

        static List<(AbilityContainerModel, EquipmentModel)> Each<T>(Func<string, EquipmentModel> wear) where T : AbilityContainerModel
            => [.. DatabaseManager.GetAll<T>().Select(thing => ((AbilityContainerModel)thing, wear(thing.ID)))];
    }

    [Fact]
    public void Every_potion_can_be_drunk_and_does_all_that_it_says()
    {
        foreach (PotionModel potion in DatabaseManager.GetAll<PotionModel>())
        {
            HashSet<BaseAbility> heard = [];
            Begin(new(), action => Note(heard, action, potion));
            BeginFight();
            // Here the listener is in place before the potion is used, so the full number of
            // abilities is expected, whatever their trigger.
            Drink(potion.ID);
            Assert.True(heard.Count == potion.Abilities.Count && PlayerInventory.GetPotions()!.Count == 0, potion.ID);
        }
    }

    /// <summary>
    /// In the first row the talisman must act at the third スラッシュ, which is the fifth card played;
    /// in the second at the fifth マッチ一本, the seventh card. If ガード were counted too, it would act
    /// during the cards before, and the check for an empty set would fail.
    /// </summary>
    [Theory]
    [InlineData("吸血鬼のつけ牙", "スラッシュ ガード スラッシュ ガード", "スラッシュ")]
    [InlineData("手品師の帽子", "マッチ一本 ガード マッチ一本 マッチ一本 ガード マッチ一本", "マッチ一本")]
    public void A_talisman_that_counts_cards_counts_only_those_that_it_names(string talisman, string before, string last)
    {
        HashSet<BaseAbility> heard = [];
        Begin(new(default, default, null, null, [talisman]), action => Note(heard, action, DatabaseManager.Find<RelicModel>(talisman)!));
        BeginFight();
        Array.ForEach(before.Split(' '), Play);
        Assert.Empty(heard);
        Play(last);
        Assert.Single(heard);
    }

    /// <summary>
    /// The order matters: トゲ comes first to show that a good status does not use up the protection,
    /// 毒 is the one kept off, and 弱体 gets through because the protection is spent by then.
    /// </summary>
    [Fact]
    public void The_rain_doll_keeps_off_one_ill_and_nothing_good()
    {
        Begin(new(default, default, null, null, ["てるてる坊主"]));
        BeginFight();
        foreach (string status in (string[])["トゲ", "毒", "弱体"])
            Do(new ApplyStatus(status, 2, 1, -1) { Target = BaseTarget.Hero });
        Assert.Equal(["トゲ", "弱体"], Hero.GetPermanentCollection().GetAll<Status>(EEffectAffinity.All).Select(status => status.GetID()));
    }

    [Fact]
    public void The_sake_doubles_her_blows_for_one_turn()
    {
        Begin(new());
        BeginFight();
        // The usual blow is measured and not written as a number, so the test holds when the
        // card's damage is changed.
        int usual = Blow();
        Drink("千両役者の酒");
        Assert.Equal(2 * usual, Blow());
        EndTurn();
        Assert.Equal(usual, Blow());

        int Blow()
        {
            int before = Stamina();
            Play("スラッシュ");
            return before - Stamina();
        }

        // Block is added to life, so a blow that is partly blocked still counts in full.
        static int Stamina() => Enemies.Sum(enemy => enemy.GetHP()!.CurrentValue + enemy.GetBlock()!.CurrentValue);
    }

    /// <summary>
    /// Actions without a source ability are passed over, as are those whose source has another id.
    /// </summary>
    static void Note(HashSet<BaseAbility> heard, BaseAction action, AbilityContainerModel of)
    {
        if (action.SourceAbility is { } ability && ability.Source?.GetID() == of.ID)
            heard.Add(ability);
    }

    void Begin(EquipmentModel worn, Action<BaseAction>? onResolved = null)
    {
        HeadlessDriver.Start();
        Rehearsal.Open();
        InGame.Start(new InGameModel(new() { Hero = EHero.Avrel, DungeonID = Dungeon.brevikDungeon, Deck = [.. deck], EquipmentModel = worn }));
        Until(() => Floor.CurrentCell != null && !ActionChain.IsBusy());
        Driver.Play(1);
        GameEvents.AddEventListener<ActionRessolvedEvent>(resolved => onResolved?.Invoke(resolved.Action));
    }

    /// <summary>All that things wait for, scene by scene: a long fight at low life, its end, a shop and a night in camp.</summary>
    IEnumerable<Action> Evening()
    {
        // The scenes are handed out as delegates and nothing runs until the caller invokes one.
        // They build on each other: the rounds need the fight begun here, and the visits need it
        // to be over.
        yield return () => BeginFight("大立ち回り");
        for (int round = 1; round <= Rounds; round++)
        {
            // every third round she lets herself be hit
            if (round % 3 != 2)
            {
                yield return PlayHand;
                yield return () => Play("マッチ一本");
                yield return () => Drink("守りの小瓶");
            }
            yield return () => Do(new Draw(), new Draw(), new Discard(), new Draw(), new Exile());
            yield return EndTurn;
        }
        // Walks over a copy, since dying enemies may leave the list meanwhile.
        yield return () => Enemies.ToList().ForEach(enemy => Do(new StartDying(Hero, enemy, 100)));
        yield return () => PlayUntil(() => !GameState.IsOngoing(EGameState.Battling) && !Window.IsAnyOpen() && GameState.GetFirst() is EGameState.InMap or EGameState.Idle);
        yield return () => Visit(Shop.Enter, EGameState.Shopping);
        yield return () => Visit(Treasure.Enter, EGameState.InTreassure);
        yield return () => Visit(Camp.Enter, EGameState.Camping, "healButton", "acceptButton", "acceptButton");
        yield return () =>
        {
            // The event is raised by itself, so things that wait for the dungeon's end can act
            // without the run being ended.
            GameEvents.RaiseEvent(new DungeonEndEvent(Dungeon.Instance));
            Driver.Play(0.5);
        };
    }

    void BeginFight(string group = "にじんだ頁")
    {
        PlayerInventory.SetGold(200);
        // She enters at 30 so that things which look for low life find it at the start. Once her
        // turn has come she gets 400 of 900, still below half, which lets her last through the
        // rounds.
        Hero.GetHP()!.CurrentValue = 30;
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>(group);
        Battle.Enter(null, Battle.Chosen!.Category);
        UntilHerTurn();
        // The right-hand assignment is done first, so the maximum is already 900 when the life is
        // set.
        foreach (AiCharacter enemy in Enemies)
            enemy.GetHP()!.CurrentValue = enemy.GetHP()!.MaxValue = 900;
        Hero.GetHP()!.MaxValue = 900;
        Hero.GetHP()!.CurrentValue = 400;
    }

    void PlayHand()
    {
        Do(new Energize(9, 1));
        // The list is a copy, because playing changes the hand; cards drawn meanwhile are not in
        // it. Sorting by id makes the order independent of how the cards were drawn.
        foreach (Card card in Hand.Instance!.GetEntities().Where(card => card.GetID() != "破れた頁").OrderBy(card => card.GetID()).ToList())
        {
            // An earlier card may have discarded or exiled this one.
            if (!Hand.Instance.GetEntities().Contains(card))
                continue;
            card.OnTap(new TapEvent(null, null));
            Answer();
        }
    }

    void Play(string id)
    {
        Do(new Energize(1, 1), new AddCard(id, 1));
        UntilHerTurn();
        Hand.Instance!.GetEntities().First(card => card.GetID() == id).OnTap(new TapEvent(null, null));
        Answer();
    }

    void Drink(string potion)
    {
        BattleTrial.Give(potion);
        UntilHerTurn();
        Potion bottle = PlayerInventory.GetPotions()!.First(held => held.GetID() == potion);
        if (!PlayerInventory.IsShowingPotions())
            Press(() => (PlayerInventory.PotionBelt!.GetRawView() as PotionBeltView)?.ToggleTransform);
        Press(() => bottle.GetRawView()?.Object);
        Press(() => bottle.GetRawView()?.Object.Find("useButton"));
        Answer();
    }

    /// <summary>The stand-in answers whatever a card or a potion asks.</summary>
    void Answer()
    {
        // The game runs on a little first; otherwise the condition could hold before the question
        // has come up.
        Driver.Play(0.6);
        PlayUntil(() => !SelectTarget.IsAnyPending() && !Playable.IsPendingConfirm() && !Window.IsAnyOpen());
        UntilHerTurn();
    }

    void Do(params BaseAction[] actions)
    {
        foreach (BaseAction action in actions)
        {
            BaseAction.Post(action);
            // Gives the posted action time to enter the chain, so that an idle chain afterwards
            // means it is done.
            Driver.Play(0.2);
            Until(() => !ActionChain.IsBusy());
        }
    }

    void EndTurn()
    {
        // The round is remembered as an object; a different current one shows that the enemies
        // have had their turn.
        Round? round = Round.GetCurrent();
        Battle.EndTurn();
        Until(() => Round.GetCurrent() != round);
        UntilHerTurn();
    }

    void Visit(Action<IDungeonCell?> enter, EGameState state, params string[] buttons)
    {
        Hero.GetHP()!.CurrentValue = 20;
        enter(null);
        Until(() => GameState.IsOngoing(state));
        Driver.Play(2);
        PlayUntil(() => !Window.IsAnyOpen());
        // A name may stand twice, as acceptButton does for the camp: Press searches anew for each
        // entry and waits until the thing is within reach.
        foreach (string button in buttons)
            Press(() => HeadlessDriver.Active().FirstOrDefault(thing => thing.Name == button && StandIn.IsWithinReach(thing)));
        PlayUntil(() => !GameState.IsOngoing(state));
    }

    void Press(Func<SceneObject?> find)
    {
        Until(() => StandIn.IsWithinReach(find()));
        Driver.Play(0.5);
        // Searched for once more, since the object found while waiting may have been replaced.
        Driver.Press(find()!);
        Driver.Play(1);
    }

    void UntilHerTurn()
    {
        Driver.Play(0.6);
        Until(() => Turn.IsPlayAllowed() && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy());
        Driver.Play(0.5);
    }

    void PlayUntil(Func<bool> holds)
    {
        var player = new StandIn();
        Until(() =>
        {
            if (holds())
                return true;
            player.Act();
            return false;
        });
        player.LetGo();
    }

    void Until(Func<bool> holds) => Assert.True(Driver.Until(holds, 120), $"{GameState.GetFirst()}, windows {string.Join(' ', Window.OpenWindows)}");
}
