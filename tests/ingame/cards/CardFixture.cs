using Teka.XlsxDataSystem;

namespace Tests.Cards;

/// <summary>The heroine's turn in a fight with one enemy: 3 energy, all piles empty.</summary>
public abstract class CardFixture : Fixture
{
    readonly List<string> tableRows = [];

    protected CardFixture()
    {
        InGame.DebugSetGameModel(new(null));
        Hero = Player.Hero!;
        _ = new Dungeon(new DungeonModel(Dungeon.brevikDungeon, "", 1, "", "", "", null, 1, null, false, false));
        var battle = new Battle();
        battle.SetAsCurrent();
        GameState.Start(EGameState.Battling);
        Enemy = Abilities.Cast.Enemy();
        battle.EnemyGroup.Add(Enemy);
        Hand = battle.Hand;
        DrawPile = battle.DrawPile;
        DiscardPile = battle.DiscardPile;
        ExilePile = battle.ExilePile;
        PlayStack = battle.PlayStack;
        ZoneManager.AddZone(new CharacterZone(EZone.EnemyZone, battle.EnemyGroup));
        foreach (var (zone, cards) in new (EZone, ITargetableGroup<Card>)[]
                 {
                     (EZone.Hand, Hand), (EZone.CombatDeck, DrawPile), (EZone.DiscardPile, DiscardPile), (EZone.ExilePile, ExilePile), (EZone.PlayStack, PlayStack),
                 })
            ZoneManager.AddZone(new CardZone(zone, cards));
        new HeroTurn().SetAsCurrent();
        Hero.Energy!.SetToMax();
        // There is no group of enemies in the tables.
        Errors.Clear();
    }

    private protected PlayerCharacter Hero { get; }
    private protected AiCharacter Enemy { get; }
    private protected Hand Hand { get; }
    private protected CardPile DrawPile { get; }
    private protected CardPile DiscardPile { get; }
    private protected CardPile ExilePile { get; }
    private protected PlayStack PlayStack { get; }

    /// <summary>What the abilities of the cards have done.</summary>
    private protected List<int> Done { get; } = [];

    private protected int Energy { get => Hero.Energy!.CurrentValue; set => Hero.Energy!.CurrentValue = value; }

    public override void Dispose()
    {
        foreach (string id in tableRows)
            XlsxData.CardDatabase.Data.Remove(id);
        base.Dispose();
    }

    /// <summary>A card that notes its level when it is played, unless it can do something else.</summary>
    private protected CardModel Model(string name, string cost = "1", ECardType type = ECardType.Skill, string upgrade = "", string level = "1", params AbilityModel[] abilities)
        => new(name, name, null, "", 10, ERarity.Common, type, EHero.Neutral, cost,
            abilities.Length > 0 ? [.. abilities] : [Does(new Abilities.Note(Done), level)], upgrade, null, null, 0);

    private protected static AbilityModel Does(BaseAction action, string level = "1", ETriggerCategory on = ETriggerCategory.OnPlay, BaseTargetModel? target = null, string text = "")
        => Abilities.Cast.Ability(new ManualTrigger(on), action, text, level, target: target);

    private protected static AbilityModel Draws(string count) => Does(new Draw(), count, target: new TargetModel(EZone.CombatDeck, ETargetSelection.Top));

    /// <summary>Models that the game finds by their ids until the test is over.</summary>
    private protected void AddToTable(params CardModel[] models)
    {
        foreach (CardModel model in models)
        {
            XlsxData.CardDatabase.Data.Add(model.ID, model);
            tableRows.Add(model.ID);
        }
    }

    /// <summary>A card that lies at the bottom of a zone.</summary>
    private protected Card Put(EZone zone, CardModel? model = null)
    {
        var card = new Card(model ?? Model($"card {DrawPile.GetSize() + Hand.GetSize()}"));
        card.SetUser(Hero);
        card.EnterZone(zone, ETargetSelection.Bottom);
        Driver.Play(1);
        return card;
    }

    private protected Card[] Put(EZone zone, int count) => [.. Enumerable.Range(0, count).Select(_ => Put(zone))];

    private protected void Finish() => Assert.True(Driver.Until(() => !ActionChain.IsBusy() && Battle.CardCleanup.Count == 0), "It never came to an end.");

    private protected void Post(BaseAction action)
    {
        BaseAction.Post(action);
        Finish();
    }

    /// <summary>As the player does it: one tap on the card shows it, one on the button plays it.</summary>
    private protected void Play(Card card)
    {
        Show(card);
        GameEvents.RaiseEvent(new ConfirmPlayEvent());
        Finish();
    }

    private protected void Show(Card card)
    {
        card.OnTap(new TapEvent(null, null));
        Assert.True(Driver.Until(() => card.State == EPlayableState.Preview), "The card was never shown.");
    }
}
