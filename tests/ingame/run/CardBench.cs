/*
 * Runs short scripts of steps in a quiet fight and tells the outcome as text. Begin has to come
 * first: it starts the run, enters the fight and fixes the numbers once the opening hand is drawn.
 * Follow then splits the script at spaces, hands the steps to Take and compares two snapshots made
 * by Look. After a step, UntilHerTurn lets the game settle and has a StandIn answer what is asked,
 * so the next step finds the heroine free to act.
 */
using Teka.TestDebug;

namespace Tests.Run;

/// <summary>
/// A real fight with nothing in it that moves by itself: two enemies of 100 HP who miss their turns, a heroine of 60 in 100 with nine mana, and a deck of ガード.
/// </summary>
public abstract class CardBench : Fixture
{
    const int Life = 100, Mana = 9, Blow = 10;

    static readonly EZone[] piles = [EZone.Hand, EZone.CombatDeck, EZone.DiscardPile, EZone.ExilePile];

    /// <summary>
    /// Taken once in Begin and kept, so index 0 stays the first enemy and can still be read after
    /// it has died.
    /// </summary>
    List<AiCharacter> foes = [];

    static PlayerCharacter Hero => Player.Hero!;

    protected void Begin()
    {
        HeadlessDriver.Start();
        Rehearsal.Open();
        InGame.Start(new InGameModel(new() { Hero = EHero.Avrel, DungeonID = Dungeon.brevikDungeon, Deck = [.. Enumerable.Repeat("ガード", 30)] }));
        Until(() => Floor.CurrentCell != null && !ActionChain.IsBusy());
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>("二羽の噂");
        Battle.Enter(null, ECharacterCategory.Normal);
        UntilHerTurn();
        foes = [.. Battle.GetCurrent()!.EnemyGroup.GetEnemies()];
        foreach (AiCharacter foe in foes)
        {
            foe.GetStatCollection()!.ClearModifiers(EStat.All, EEffectAffinity.All);
            foe.GetHP()!.CurrentValue = foe.GetHP()!.MaxValue = Life;
            // Without turns of their own the enemies change nothing, so what differs after an
            // "end" comes from cards and statuses.
            foe.GetRestrictions().Disable<TakeTurn>(null);
        }
        Hero.GetHP()!.CurrentValue = 60;
        Hero.Energy!.CurrentValue = Hero.Energy.MaxValue = Mana;
        PlayerInventory.SetGold(150);
    }

    /// <summary>Goes through the steps and tells what has changed since the last "|", or since the beginning.</summary>
    protected string Follow(string steps)
    {
        Dictionary<string, int> before = Look();
        foreach (string step in steps.Split(' '))
        {
            if (step == "|")
                before = Look();
            else
                Take(step);
        }
        Dictionary<string, int> after = Look();
        // Names missing from one snapshot count as 0. Those in the later snapshot come first, in
        // the order of Look; a status that is gone follows at the very end.
        return string.Join(", ", after.Keys.Union(before.Keys).Select(name => (name, By: after.GetValueOrDefault(name) - before.GetValueOrDefault(name)))
            .Where(change => change.By != 0).Select(change => $"{change.name} {change.By:+0;-0}"));
    }

    void Take(string step)
    {
        // The first fitting pattern wins, so the order is part of the script's grammar. "foe=9"
        // has two parts and sets life; "foe:block=20" has three and must stand before the general
        // status case, which takes "foe:毒=4". Two parts with an unknown first word are read as a
        // pile, where Enum.Parse throws if there is none of that name.
        switch (step.Split(':', '='))
        {
            case ["end"]:
                Round? round = Round.GetCurrent();
                Battle.EndTurn();
                Until(() => Round.GetCurrent() != round);
                break;
            case ["blow"]: BaseAction.Post(new DealDamage(foes[0], BaseTarget.Hero, new Damage(EDamageSource.Attack, Blow, EDamagePattern.Normal))); break;
            case ["have", var id]: Assert.True(BattleTrial.Give(id), id); break;
            case ["own", var id]: DatabaseManager.Instantiate<Card>(id)!.ForceObtain(); break;
            case ["find", var id]: BaseAction.Post(new Obtain<Card>(id, false, 1)); break;
            case ["drink", var id]: Drink(id); break;
            case ["again", var id]: Play(id); break;
            case ["hp", var value]: Hero.GetHP()!.CurrentValue = int.Parse(value); break;
            case ["mana", var value]: Hero.Energy!.CurrentValue = int.Parse(value); break;
            case ["block", var value]: Hero.GetBlock()!.CurrentValue = int.Parse(value); break;
            case ["foe", var value]: foes[0].GetHP()!.CurrentValue = int.Parse(value); break;
            case ["foe", "block", var value]: foes[0].GetBlock()!.CurrentValue = int.Parse(value); break;
            case ["foe", "strength", var value]: BaseAction.Post(new ModifyStat(EStat.Strength, EModifierType.Addition, int.Parse(value), 1) { Target = new Target(foes[0]) }); break;
            // Whatever stands before the colon, if it is not "foe", means the heroine.
            case [var who, var status, var stacks]: BaseAction.Post(new ApplyStatus(Hero, new Target(who == "foe" ? foes[0] : Hero), status, int.Parse(stacks), -1)); break;
            case [var pile, var id]: BaseAction.Post(new AddCard(Hero, new Target(Enum.Parse<EZone>(pile), ETargetSelection.Top), id, 1, 1)); break;
            default:
                // The card is given first and then played, so the hand gains one and loses one and
                // a plain card leaves its count unchanged. With "again" the card must already be
                // in hand, and the count falls by one.
                Take($"have:{step}");
                Play(step);
                break;
        }
        UntilHerTurn();
    }

    void Play(string id)
    {
        Card card = Hand.Instance!.GetEntities().First(card => card.GetID() == id);
        Assert.True(card.IsPlayable(), $"{id} cannot be played");
        card.OnTap(new TapEvent(null, null));
    }

    void Drink(string id)
    {
        Take($"have:{id}");
        if (!PlayerInventory.IsShowingPotions())
            Press((PlayerInventory.PotionBelt!.GetRawView() as PotionBeltView)!.ToggleTransform!);
        SceneObject bottle = PlayerInventory.GetPotions().First(held => held.GetID() == id).GetRawView()!.Object;
        Press(bottle);
        Press(bottle.Find("useButton")!);

        void Press(SceneObject thing)
        {
            Driver.Play(1);
            Driver.Press(thing);
        }
    }

    Dictionary<string, int> Look()
    {
        var seen = new Dictionary<string, int>();
        foreach (var (name, who) in (ReadOnlySpan<(string, ICharacter)>)[("foe ", foes[0]), ("other ", foes[1]), ("", Hero)])
        {
            seen[$"{name}hp"] = who.GetHP()!.CurrentValue;
            seen[$"{name}block"] = who.GetBlock()!.CurrentValue;
            seen[$"{name}strength"] = who.GetStat(EStat.Strength)!.Value;
            seen[$"{name}agility"] = who.GetStat(EStat.Agility)!.Value;
            // A status has an entry just while it is there, under the same prefix as the other
            // values; hers have none.
            foreach (Status status in who.GetPermanentCollection().GetAll<Status>(EEffectAffinity.All))
                seen[name + status.GetID()] = status.Stacks.CurrentValue;
        }
        seen["mana"] = Hero.Energy!.CurrentValue;
        seen["hand"] = Hand.CardCount;
        seen["exiled"] = ZoneManager.GetZone(EZone.ExilePile)!.GetSize();
        // Counts plus signs in the ids over the four piles, so "大長編++" adds 2. A card that is
        // given already upgraded therefore shows up as learnt, too.
        seen["learnt"] = piles.SelectMany(pile => ZoneManager.GetZone(pile)!.GetEntities().OfType<Card>()).Sum(card => card.GetID().Count(letter => letter == '+'));
        seen["potions"] = PlayerInventory.GetPotions().Count;
        seen["talismans"] = PlayerInventory.RelicDisc!.InOrder.Count();
        seen["gold"] = PlayerInventory.Gold;
        return seen;
    }

    /// <summary>The stand-in answers whatever is asked meanwhile: it picks the weakest enemy and the first card.</summary>
    void UntilHerTurn()
    {
        var player = new StandIn();
        // One quiet moment may be a gap between two effects, so quiet has to be found three times,
        // with the game running on in between.
        for (int calm = 0; calm < 3; calm++)
        {
            Driver.Play(0.7);
            Until(() =>
            {
                bool isAsked = SelectTarget.IsAnyPending() || Playable.IsPendingConfirm() || Window.IsAnyOpen();
                // A press that has begun is carried on even when the question is gone, so that it
                // gets released.
                if (isAsked || player.IsPressing)
                    player.Act();
                return !isAsked && !player.IsPressing && Turn.IsPlayAllowed() && Battle.IsEndTurnEnabled() && !ActionChain.IsBusy() && Hand.InPreview == null;
            });
        }
    }

    void Until(Func<bool> holds) => Assert.True(Driver.Until(holds, 60),
        $"{GameState.GetFirst()}, chain {string.Join(' ', ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(' ', Window.OpenWindows)}");
}
