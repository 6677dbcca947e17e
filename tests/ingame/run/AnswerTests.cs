/*
 * Plays happenings in a real run and compares what the heroine owns at two moments, some of them
 * with the run left and taken up again in between. BeginWith starts a seeded run and hands her
 * gold, life and things; Open then puts a chosen page on the next cell, and Press picks an answer
 * on it. Belongings writes what she owns as one line of text, so two moments are compared as
 * strings. LostOverNight takes that line before and after QuitAndGoOn. The tests that walk through
 * a table gather their faults and assert once at the end.
 */
using Teka.TestDebug;

namespace Tests.Run;

/// <summary>The game's own happenings, and what stays with the heroine, in a run that is left and taken up again.</summary>
public class AnswerTests : RunFixture
{
    static PlayerCharacter Hero => Player.Hero!;

    /// <summary>
    /// The pattern takes in both states, so the conditions after it count for InMap and Idle alike.
    /// </summary>
    static bool IsOnTheMap => GameState.GetFirst() is EGameState.InMap or EGameState.Idle && CellNavigator.Entering == null && !ActionChain.IsBusy() && !Window.IsAnyOpen();

    /// <summary>
    /// The ids are sorted, so a card that merely changes its place in the deck makes no difference,
    /// while a second copy of it does.
    /// </summary>
    static string Belongings => $"life {Hero.GetHP()!.CurrentValue}/{Hero.GetHP()!.MaxValue}, gold {PlayerInventory.Gold}, rest {Camp.HealValue}, "
        + string.Join(' ', new[] { EStat.Strength, EStat.Agility, EStat.Energy, EStat.HandOpening, EStat.BlockRetain, EStat.PotionSlots }.Select(stat => Hero.GetStat(stat)?.Value)) + ", "
        + string.Join(' ', PlayerInventory.GetCardsInDeck()!.Concat<IEntity>(PlayerInventory.GetRelics()!).Concat(PlayerInventory.GetPotions()!).Select(thing => thing.GetID()).Order());

    [Fact]
    public void Every_answer_changes_something_and_leads_back_to_the_map()
    {
        List<string> faults = [];
        ulong seed = 1;
        // An option that is null, or whose abilities do nothing but end the encounter, is passed
        // over.
        foreach (HappeningModel page in DatabaseManager.GetAll<HappeningModel>())
            foreach (HappeningOptionModel answer in page.OptionList.Where(option => option?.Abilities.Exists(ability => ability.Action is not EndEncounter<Happening>) == true))
            {
                BeginWith(seed++, "真鍮の鍵", "火の小瓶");
                string before = Belongings;
                bool ledElsewhere = false;
                Open(page);
                if (!page.Requirement.TryManualMatchOrEmpty(Happening.GetCurrent()))
                    faults.Add($"{page.ID} is kept from a heroine who has all that it asks for");
                Press(() => Happening.GetCurrent()!.OptionsHistory.Find(option => option.GetID() == answer.ID)?.GetRawView()?.Object);
                PlayUntil(() =>
                {
                    // Stays true once set, because the camp, shop or fight is over again by the
                    // time she is back on the map.
                    ledElsewhere |= GameState.IsOngoing(EGameState.Camping) || GameState.IsOngoing(EGameState.Shopping) || GameState.IsOngoing(EGameState.Battling);
                    // it is not the fight that is tried here
                    if (Turn.IsPlayAllowed() && GameState.IsOngoing(EGameState.Battling))
                        Battle.GetCurrent()!.EnemyGroup.GetEnemies().ForEach(enemy => enemy.GetHP()!.CurrentValue = Math.Min(1, enemy.GetHP()!.CurrentValue));
                    return IsOnTheMap;
                });
                if (Belongings == before && !ledElsewhere)
                    faults.Add($"{answer.ID} does nothing");
                if (answer.Abilities.Exists(ability => ability.Action is ModifyStat))
                    faults.AddRange(LostOverNight(answer.ID));
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_choice_of_cards_that_an_answer_has_paid_for_cannot_be_closed()
    {
        BeginWith(1);
        Open(DatabaseManager.Find<HappeningModel>("紙の仕立屋")!);
        Press(() => Happening.GetCurrent()!.OptionsHistory[1].GetRawView()?.Object);
        Assert.True(Driver.Until(Window.IsAnyOpen<IPickupSelectWindow>));
        Driver.Play(1);
        Assert.Null(Driver.Find("closeButton"));
    }

    [Fact]
    public void An_answer_takes_all_its_life_though_she_leaves_while_it_is_counted_down()
    {
        BeginWith(1);
        var (life, most) = (Hero.GetHP()!.CurrentValue, Hero.GetHP()!.MaxValue);
        Open(DatabaseManager.Find<HappeningModel>("月をすくう井戸")!);
        Press(() => Happening.GetCurrent()!.OptionsHistory.Find(option => option.GetID() == "月を飲む")?.GetRawView()?.Object);
        PlayUntil(() => IsOnTheMap && Rest.IsReached);
        QuitAndGoOn();
        Assert.Equal((life - 6, most + 8), (Hero.GetHP()!.CurrentValue, Hero.GetHP()!.MaxValue));
    }

    [Fact]
    public void What_a_talisman_gives_when_it_is_found_is_neither_lost_nor_doubled_over_night()
    {
        List<string> faults = [];
        ulong seed = 1;
        foreach (RelicModel talisman in DatabaseManager.GetAll<RelicModel>().Where(model => model.Abilities.Exists(ability => ability.Trigger is ManualTrigger)))
        {
            BeginWith(seed++, talisman.ID);
            // The talisman was given in BeginWith, so the evening line already holds its gift: a
            // lost gift shows as less in the morning, a doubled one as more.
            faults.AddRange(LostOverNight(talisman.ID));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    void BeginWith(ulong seed, params string[] things)
    {
        StartProgram(seed);
        Begin();
        Until(() => IsOnTheMap);
        Driver.Play(3);
        // Gold and life are set before the things are given; the other way round, these lines
        // would wipe out what a thing adds to either.
        PlayerInventory.SetGold(200);
        Hero.GetHP()!.CurrentValue = 50;
        foreach (string thing in things)
        {
            BattleTrial.Give(thing);
            Driver.Play(1);
            PlayUntil(() => IsOnTheMap);
        }
    }

    /// <summary>On the next cell, with a wheel that stops there.</summary>
    void Open(HappeningModel page)
    {
        // The branches are read again after the swap, since the cell to enter is the HappeningCell
        // that now stands there. First throws if the current cell has no way onward.
        CellFactory.Swap(Floor.CurrentCell!.GetBranches().First().Destination, EDungeonEncounter.Happening);
        Floor.CurrentCell.GetBranches().Select(way => way.Destination).OfType<HappeningCell>().First().Enter();
        Until(() => GameState.IsOngoing(EGameState.InHappening));
        Driver.Play(1);
        Happening.GetCurrent()!.HappeningList.Add(page);
        Happening.StartRoulette(page);
        Until(() => Happening.CurrentModel == page);
    }

    IEnumerable<string> LostOverNight(string cause)
    {
        Driver.Play(2);
        string evening = Belongings;
        QuitAndGoOn();
        Driver.Play(3);
        return Belongings == evening ? [] : [$"{cause}: {evening} / {Belongings}"];
    }
}
