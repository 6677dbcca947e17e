using Teka.TestDebug;
using EquipmentModel = Teka.EquipmentModel;

namespace Tests.Run;

/// <summary>What the heroine can wear and carry keeps its word in a run: a trigger or a condition that never holds is a fault that no table shows.</summary>
public class BelongingsTests : Fixture
{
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
            HashSet<BaseAbility> heard = [];
            Begin(worn, action =>
            {
                if (action.SourceAbility is { } ability && ability.Source?.GetID() == thing.ID)
                    heard.Add(ability);
            });
            // what acts as it is put on has done so before anybody could listen
            int expected = thing.Abilities.Count(ability => ability.Trigger is not ManualTrigger);
            foreach (Action scene in Evening().TakeWhile(_ => heard.Count < expected))
                scene();
            if (heard.Count < expected)
                idle.Add($"{thing.ID} {heard.Count}/{expected}");
        }
        Assert.True(idle.Count == 0, string.Join(", ", idle));

        static List<(AbilityContainerModel, EquipmentModel)> Each<T>(Func<string, EquipmentModel> wear) where T : AbilityContainerModel
            => [.. DatabaseManager.GetAll<T>().Select(thing => ((AbilityContainerModel)thing, wear(thing.ID)))];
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
        yield return BeginFight;
        for (int round = 1; round <= Rounds; round++)
        {
            // every third round she lets herself be hit
            if (round % 3 != 2)
            {
                yield return PlayHand;
                yield return () => Drink("守りの小瓶");
            }
            yield return () => Do(new Draw(), new Draw(), new Discard(), new Draw(), new Exile());
            yield return EndTurn;
        }
        yield return () => Enemies.ToList().ForEach(enemy => Do(new StartDying(Hero, enemy, 100)));
        yield return () => PlayUntil(() => !GameState.IsOngoing(EGameState.Battling) && !Window.IsAnyOpen() && GameState.GetFirst() is EGameState.InMap or EGameState.Idle);
        yield return () => Visit(Shop.Enter, EGameState.Shopping);
        yield return () => Visit(Treasure.Enter, EGameState.InTreassure);
        yield return () => Visit(Camp.Enter, EGameState.Camping, "healButton", "acceptButton", "acceptButton");
    }

    void BeginFight()
    {
        Hero.GetHP()!.CurrentValue = 30;
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>("大立ち回り");
        Battle.Enter(null, Battle.Chosen!.Category);
        UntilHerTurn();
        foreach (AiCharacter enemy in Enemies)
            enemy.GetHP()!.CurrentValue = enemy.GetHP()!.MaxValue = 900;
        Hero.GetHP()!.MaxValue = 900;
        Hero.GetHP()!.CurrentValue = 400;
    }

    void PlayHand()
    {
        Do(new Energize(9, 1));
        foreach (Card card in Hand.Instance!.GetEntities().Where(card => card.GetID() != "破れた頁").OrderBy(card => card.GetID()).ToList())
        {
            if (!Hand.Instance.GetEntities().Contains(card))
                continue;
            card.OnTap(new TapEvent(null, null));
            Answer();
        }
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
        Driver.Play(0.6);
        PlayUntil(() => !SelectTarget.IsAnyPending() && !Playable.IsPendingConfirm() && !Window.IsAnyOpen());
        UntilHerTurn();
    }

    void Do(params BaseAction[] actions)
    {
        foreach (BaseAction action in actions)
        {
            BaseAction.Post(action);
            Driver.Play(0.2);
            Until(() => !ActionChain.IsBusy());
        }
    }

    void EndTurn()
    {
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
        foreach (string button in buttons)
            Press(() => HeadlessDriver.Active().FirstOrDefault(thing => thing.Name == button && StandIn.IsWithinReach(thing)));
        PlayUntil(() => !GameState.IsOngoing(state));
    }

    void Press(Func<SceneObject?> find)
    {
        Until(() => StandIn.IsWithinReach(find()));
        Driver.Play(0.5);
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
