/*
 * Checks the book that keeps the history of a section: counted events, damage, cards, pickups and
 * kills. Entries come in by listening between StartTracking and StopTracking, by direct Record
 * calls or from saved data. The later tests read them back through condition texts, alone or bound
 * to a section such as a turn. MakeLog fills the book that those tests share as their example, so
 * their expected numbers hang on its contents.
 */
namespace Tests.Stats;

public class LogBookTests : Fixture
{
    [Fact]
    public void A_log_book_writes_down_what_happens_while_it_tracks()
    {
        // A book does not listen until told to, so the event raised next leaves no trace.
        var log = new LogBook();
        GameEvents.RaiseEvent(new CampHealEvent(null));
        log.StartTracking();
        // Starting twice must not listen twice, or the counts below would be 2.
        log.StartTracking();
        List<RecordEvent> heard = Hear<RecordEvent>();
        var card = new Card(null);
        GameEvents.RaiseEvent(new CampHealEvent(null));
        GameEvents.RaiseEvent(new StartEvent<PlayerRound>(null));
        GameEvents.RaiseEvent(new StartEvent<EnemyRound>(null));
        GameEvents.RaiseEvent(new DrawEvent(card));
        // A draw without a card adds nothing to the card history. Draws and exiles are kept as
        // cards and not as counted events, so they raise no RecordEvent either.
        GameEvents.RaiseEvent(new DrawEvent());
        GameEvents.RaiseEvent(new ExileEvent(card));
        log.StopTracking();
        GameEvents.RaiseEvent(new DrawEvent(card));

        Assert.Equal((1, 1, 0, 0), (log.Count<CampHealEvent>(), log.Count<StartEvent<PlayerRound>>(), log.Count<StartEvent<EnemyRound>>(), log.Count<DrawEvent>()));
        Assert.Equal([card], log.GetCards(ECardHistory.Drawn));
        Assert.Equal((1, 0, 0), (log.CountCards(ECardHistory.Exiled), log.CountCards(ECardHistory.Played), log.CountCards(ECardHistory.None)));
        Assert.Equal([typeof(CampHealEvent), typeof(StartEvent<PlayerRound>)], heard.Select(record => record.EventType));
    }

    [Fact]
    public void A_log_book_is_saved_and_read_again()
    {
        // This book never tracks; the entries are put in directly, which works without listening.
        var log = new LogBook();
        log.Record(new StartEvent<PlayerRound>(null));
        log.Record(new CampHealEvent(null));
        log.Record(new CampHealEvent(null));
        log.RecordDamage(EDamageHistory.Taken, -7);
        log.RecordPickup(new ObtainEvent<Relic>(new Relic(new RelicModel("bell", "鈴", null, "", 0, ERarity.Rare, null, null, null, null))));
        // Events and pickups are saved under full type names, so renaming or moving such a type
        // changes the keys of a save. The damage kinds are written out even when nothing was
        // recorded for them.
        LogSaveData saved = log.ToLogData();
        Assert.Equal(["Teka.EventSystem.StartEvent`1[Teka.GameCycle.PlayerRound]", "Teka.EventSystem.CampHealEvent"], saved.EventLog.Keys);
        Assert.Equal(["Blocked", "Dealt", "Taken", "Healed", "GainedBlock"], saved.DamageLog.Keys);
        Assert.Equal(["bell"], saved.PickupLog["Teka.Pickups.Relic"]);
        Assert.Equal(["鈴"], log.GetPickedUp<Relic>().Select(relic => relic.GetName()));

        // Old or damaged data must load without failing. A short event name is still found and a
        // count of -1 becomes 0, while types that are not events, unknown damage kinds and empty
        // pickup lists leave no entry.
        var old = new LogBook(new LogSaveData
        {
            EventLog = { ["AttackEvent"] = 3, ["Teka.EventSystem.KillEvent"] = -1, ["System.IO.File"] = 5, ["Teka.LogBook"] = 5 },
            DamageLog = { ["takendamage"] = 4, ["None"] = 9, ["Lost"] = 9 },
            CardLog = { ["Burnt"] = ["a"] },
            PickupLog = { ["System.String"] = ["x"], ["Teka.Pickups.Relic"] = [] },
            KillLog = { new EnemySaveData() },
        });
        Assert.Single(old.KillHistory);
        // Loading a book must not make it listen.
        Assert.Empty(GameEvents.Instance.AllListeners);
        Assert.Equal([(typeof(AttackEvent), 3), (typeof(KillEvent), 0)], old.EventHistory.Select(entry => (entry.Key, entry.Value.CurrentValue)));
        Assert.Equal((4, 0, 5), (old.GetDamage(EDamageHistory.Taken), old.GetDamage(EDamageHistory.None), old.DamageHistory.Count));
        Assert.Empty(old.PickupHistory);
        // The print is compared up to its pickups, because the second book was given none.
        Assert.Equal(log.GetLogPrint().Split("Pickup")[0], new LogBook(new LogSaveData { EventLog = saved.EventLog, DamageLog = saved.DamageLog }).GetLogPrint().Split("Pickup")[0]);
    }

    [Fact]
    public void Only_what_the_heroine_does_and_suffers_counts()
    {
        PlayerCharacter hero = MakeHero();
        AiCharacter enemy = new(null, ECharacterAlliance.Enemy), other = new(null, ECharacterAlliance.Enemy);
        var log = new LogBook();
        log.StartTracking();
        var hit = new Damage(EDamageSource.Attack, 7, EDamagePattern.Normal);
        // Runs through the four pairings of attacker and target, the last without the heroine. The
        // events take the target first and the attacker second.
        foreach ((ICharacter from, ICharacter to) in new (ICharacter, ICharacter)[] { (hero, enemy), (hero, other), (enemy, hero), (enemy, other) })
        {
            GameEvents.RaiseEvent(new DealDamageEvent(to, from, hit));
            GameEvents.RaiseEvent(new TakeDamageEvent(to, from, hit));
            GameEvents.RaiseEvent(new ApplyDebuffEvent(to, from, true));
            GameEvents.RaiseEvent(new KillEvent(to, from, 0));
        }
        // Only her two blows count as dealt, 7 + 7 = 14, and only the one that strikes her as
        // taken.
        Assert.Equal((14, 2), (log.GetDamage(EDamageHistory.Dealt), log.Count<DealDamageEvent>()));
        Assert.Equal((7, 1), (log.GetDamage(EDamageHistory.Taken), log.Count<TakeDamageEvent>()));
        // A debuff counts when she gives or receives it, which leaves out just the pair of enemy
        // and other.
        Assert.Equal(3, log.Count<ApplyDebuffEvent>());
        Assert.Equal([enemy, other], log.KillHistory);
        // An enemy without a model counts as Normal.
        Assert.Equal((2, 2, 0), (log.CountKills(ECharacterCategory.Any), log.CountKills(ECharacterCategory.Normal), log.CountKills(ECharacterCategory.Boss)));
    }

    /// <summary>
    /// Names may be short or full and in any case, with blanks around them. Brackets without a
    /// comparison ask for at least one match, as with the single Power. An unknown name or missing
    /// brackets give null instead of a condition that fails.
    /// </summary>
    [Theory]
    [InlineData("CampHealEvent()>=2", true)]
    [InlineData(" Teka.EventSystem.CampHealEvent ()>2", false)]
    [InlineData("DrawEvent()==0", true)]
    [InlineData("drawn(type==Skill) >= 2", true)]
    [InlineData("Drawn(type==Skill)>=3", false)]
    [InlineData("Drawn()>=3", true)]
    [InlineData("Drawn(type==Power)", true)]
    [InlineData("takendamage()>=7", true)]
    [InlineData("Dealt()>0", false)]
    [InlineData("Nothing()>=0", null)]
    [InlineData("Drawn", null)]
    public void Conditions_read_a_log_book(string condition, bool? holds)
    {
        LogBook log = MakeLog();
        Assert.Equal(holds, LogBookMatch.Parse(EArchiveTarget.Turn, 0, condition)?.IsMatch(log));
    }

    [Fact]
    public void A_streak_ends_at_the_first_card_that_does_not_match()
    {
        // The streak runs back from the latest card: two skills, then the power breaks it. Asked
        // for powers it is 0, since the last card drawn is a skill.
        LogBook log = MakeLog();
        Assert.Equal((2, 0, 3), (log.CountCardStreak(ECardHistory.Drawn, new CardMatch(ECardType.Skill)), log.CountCardStreak(ECardHistory.Drawn, new CardMatch(ECardType.Power)), log.CountCardStreak(ECardHistory.Drawn)));
    }

    /// <summary>
    /// Parts divided by a semicolon must all hold. The turn with index 0 has count() 1 and three
    /// drawn cards, so Drawn()&gt;=4 fails on it. An event that brings no section lets the Drawn
    /// parts pass but still judges count(), so ==1 holds there and ==2 does not.
    /// </summary>
    [Theory]
    [InlineData("turn(count()==1)", true, true)]
    [InlineData("turn(count()==2)", false, false)]
    [InlineData("turn(Drawn()>=3;count()==1)", true, true)]
    [InlineData("turn(Drawn()>=4;count()==1)", false, true)]
    [InlineData("global turn(Drawn()>=4)", false, true)]
    [InlineData("combat(Drawn()>=4)", false, true)]
    [InlineData("stage(Drawn()>=4)", true, true)]
    [InlineData("dungeon(getid()==well)", false, false)]
    public void Conditions_read_the_section_of_an_event(string condition, bool onTurn, bool onBattle)
    {
        var turn = new HeroTurn(new TurnSaveData { TurnIndex = 0 });
        // Fills the history directly, so the turn needs no tracking and no draw events.
        turn.GetLog().CardHistory[ECardHistory.Drawn].AddRange(MakeLog().GetCards(ECardHistory.Drawn));
        BaseMatch match = BaseMatch.New(condition);
        Assert.Equal((onTurn, onBattle), (match.IsMatch(new TurnStartEvent(turn)), match.IsMatch(new CombatStartEvent(null))));
    }

    /// <summary>A power and then two skills drawn, two rests, 7 damage taken.</summary>
    static LogBook MakeLog()
    {
        InGame.DebugSetGameModel(new(null));
        var log = new LogBook();
        log.Record(new CampHealEvent(null));
        log.Record(new CampHealEvent(null));
        log.RecordDamage(EDamageHistory.Taken, 7);
        // The order matters: the power has to come before the skills for the streak test to break
        // where it does.
        foreach (ECardType type in new[] { ECardType.Power, ECardType.Skill, ECardType.Skill })
            log.RecordCard(ECardHistory.Drawn, new Card(new CardModel("", "", null, "", 0, ERarity.Common, type, EHero.Any, "1", null, "", null, null, 0)));
        return log;
    }

    static PlayerCharacter MakeHero()
    {
        InGame.DebugSetGameModel(new(null));
        return Player.Hero!;
    }
}
