/*
 * Parses condition texts with BaseMatch.New and asks the result about cards, characters, zones,
 * damage and events. The same condition is put to several entry points, which have to agree: the
 * object itself, an event about it, and TryManualMatch. Some conditions ignore what they are
 * handed and look up the zones in ZoneManager or the current game model, so those tests set up
 * that state first. ConditionFaults is tested beside them, as it reports the mistakes that the
 * parser passes over in silence.
 */
namespace Tests.Conditions;

/// <summary>Texts as designers write them, asked about cards, characters and zones.</summary>
public class ConditionTests : Fixture
{
    /// <summary>
    /// Keyed by ID, so rows can name their card. The two slashes point at each other: "slash" has
    /// an upgrade and counts as Upgradable, "slash+" has a downgrade and counts as upgraded. The
    /// cost "NA" is read as -1, which the curse row relies on.
    /// </summary>
    static readonly Dictionary<string, CardModel> cards = new CardModel[]
    {
        NewCard("slash", ECardType.Attack_Slash, "1", EHero.Avrel, ERarity.Common, upgrade: "slash+"),
        NewCard("slash+", ECardType.Attack_Slash, "1", EHero.Avrel, ERarity.Common, downgrade: "slash"),
        NewCard("guard", ECardType.Skill, "2", EHero.Neutral, ERarity.Rare),
        NewCard("curse", ECardType.Curse, "NA", EHero.None, ERarity.Basic),
    }.ToDictionary(card => card.ID);

    /// <summary>
    /// A part that cannot be read drops out, and a condition without tests holds, so a typing error
    /// lets cards through instead of blocking them. Attack covers Attack_Slash, but Attack_Slash
    /// does not cover Attack_Blunt. A second test of the same property replaces the first:
    /// card(id==slash,id==guard) matches only the guard. Blanks in a value survive in a single
    /// condition, where "Card s" is found at the start of "Card slash", but not inside and(…).
    /// </summary>
    [Theory]
    // what cannot be read holds
    [InlineData("", "slash", true)]
    [InlineData("card", "slash", true)]
    [InlineData("not()", "slash", true)]
    [InlineData("unknown(x==1)", "slash", true)]
    [InlineData("(card(type==Skill))", "slash", true)]
    [InlineData("card(id=guard)", "slash", true)]
    [InlineData("card(type==0)", "guard", true)]
    // cards
    [InlineData(" Card ( type == Skill ) ", "guard", true)]
    [InlineData(" Card ( type == Skill ) ", "slash", false)]
    [InlineData("card(type==Attack)", "slash", true)]
    [InlineData("card(type!=Attack)", "slash", false)]
    [InlineData("card(type!=Attack_Slash)", "slash", false)]
    [InlineData("card(type!=Attack)", "guard", true)]
    [InlineData("card(type==Attack_Blunt)", "slash", false)]
    [InlineData("card(rarity==B)", "guard", true)]
    [InlineData("card(rarity>=Common,price<=100)", "slash", true)]
    [InlineData("card(price>100)", "slash", false)]
    [InlineData("card(category==avrel)", "slash", true)]
    [InlineData("card(category==avrel)", "guard", false)]
    [InlineData("card(id==slash,id==guard)", "guard", true)]
    [InlineData("card(id==slash,id==guard)", "slash", false)]
    [InlineData("card(cost==-1)", "curse", true)]
    [InlineData("card(upgrade==Upgradable)", "slash", true)]
    [InlineData("card(upgrade==Upgradable)", "guard", false)]
    [InlineData("card(upgrade==NotUpgradable)", "guard", true)]
    [InlineData("card(upgrade==Yes)", "slash+", true)]
    [InlineData("card(upgrade==No)", "slash+", false)]
    [InlineData("card(name!^Card s)", "slash", false)]
    [InlineData("card(description⊇and)", "slash", true)]
    // joined
    [InlineData("not(card(type==Curse))", "curse", false)]
    [InlineData("not(card(type==Curse))", "slash", true)]
    [InlineData("and(card(type==Skill,category==Neutral),card(rarity==Rare))", "guard", true)]
    [InlineData("and(card(type==Skill),card(rarity==Common))", "guard", false)]
    [InlineData("or(card(type==Skill), card(type==Curse))", "curse", true)]
    [InlineData("or(card(type==Skill),card(type==Curse))", "slash", false)]
    [InlineData("and(or(card(type==Skill),card(type==Power)),card(price>0))", "slash", false)] // brackets inside brackets
    [InlineData("and(card(name==Card guard))", "guard", false)] // joined conditions lose their blanks
    // other kinds
    [InlineData("relic(rarity==Rare)", "guard", false)]
    [InlineData("aicharacter(hp>0)", "guard", false)]
    [InlineData("damage(>=0)", "guard", false)]
    public void Cards_and_their_models(string text, string card, bool expected)
    {
        BaseMatch condition = BaseMatch.New(text);
        // The model, a card made from it and the manual check have to give one answer. The
        // condition is parsed once and asked three times, so asking must not change it.
        Assert.Equal(expected, condition.IsMatch(cards[card]));
        Assert.Equal(expected, condition.IsMatch(new Card(cards[card])));
        Assert.Equal(expected, condition.TryManualMatch(cards[card]));
    }

    /// <summary>
    /// The numbers come from Enemy below. 8 of 20 HP is a ratio of 0.4, which fails &lt;=0.25 and
    /// passes &lt;0.5. Poison 3 and burn 2 give a debuffcount of 2 and a debuffsum of 5; calm 1
    /// brings the sum to 6 and the count to 3. Atk reads Strength. A status or power the enemy
    /// lacks counts as 0, but a stat it lacks fails even &gt;=0. skill-3 reaches back to the oldest
    /// of the three uses, while skill-5 and skill9 point past them and do not match.
    /// </summary>
    [Theory]
    [InlineData("aicharacter(hp<10)", true)]
    [InlineData("aicharacter(hp<=10,hp>=9)", false)]
    [InlineData("aicharacter(hpratio<=0.25)", false)]
    [InlineData("aicharacter(hpratio<0.5,maxhp==20)", true)]
    [InlineData("aicharacter(block>=5,size>=Large)", true)]
    [InlineData("aicharacter(Atk==3)", true)]
    [InlineData("aicharacter(draw>=0)", false)] // has no such stat
    [InlineData("aicharacter(race==Slime,category>=Elite)", true)]
    [InlineData("aicharacter(category==Normal)", false)]
    [InlineData("aicharacter(intention==Attack)", false)] // intends nothing
    [InlineData("aicharacter(status.debuffcount>=2)", true)]
    [InlineData("aicharacter(status.debuffsum==5)", true)]
    [InlineData("aicharacter(status.sum==6)", true)]
    [InlineData("aicharacter(status.count==3)", true)]
    [InlineData("aicharacter(status.poison>=3)", true)]
    [InlineData("aicharacter(status.poison>=4)", false)]
    [InlineData("aicharacter(status.buff>=2)", false)]
    [InlineData("aicharacter(status.absent==0)", true)]
    [InlineData("aicharacter(status.none==0)", true)] // all of them help or hurt
    [InlineData("aicharacter(power.Thorns>=2)", true)]
    [InlineData("aicharacter(power.Thorns>=3)", false)]
    [InlineData("aicharacter(power.Thorns<1)", false)]
    [InlineData("aicharacter(power.Absent<1)", true)]
    [InlineData("aicharacter(power.sum==2)", true)]
    [InlineData("streak(type==Attack)>=2", true)]
    [InlineData("streak(type==Attack)>2", false)]
    [InlineData("skill(type==Attack)", true)]
    [InlineData("lastskill(id==bite)", true)]
    [InlineData("skill-3(type==Defend)", true)]
    [InlineData("skill-5(type==Attack)", false)]
    [InlineData("skill1(type==Attack)", true)]
    [InlineData("skill9(type==Defend)", false)]
    [InlineData("status(affinity==Buff)", false)]
    public void Enemies(string text, bool expected)
    {
        var enemy = new Enemy();
        BaseMatch condition = BaseMatch.New(text);
        Assert.Equal(expected, condition.IsMatch(enemy));
        Assert.Equal(expected, condition.TryManualMatch(enemy));
        // A death is judged by the character that died, so it answers like the enemy itself.
        // Status conditions are asked of the character alone.
        if (!text.StartsWith("status"))
            Assert.Equal(expected, condition.IsMatch(new DeathEvent(enemy, null)));
    }

    /// <summary>
    /// The hand holds two attacks and a skill. A comparison behind the brackets tests how many
    /// cards match, and "only" demands that all of them do. With neither, nothing is tested, so
    /// hand(card(type==Power)) holds without a single power in the hand. The inner card(…) may be
    /// left out.
    /// </summary>
    [Theory]
    [InlineData("hand(card(type==Attack))>=2", true)]
    [InlineData("hand(type==Attack)==2", true)]
    [InlineData("hand(card(type==Attack))>2", false)]
    [InlineData("hand(card(type==Attack)) only", false)]
    [InlineData("hand(card(price>0)) only", true)]
    [InlineData("hand(card(type==Power))==0", true)]
    [InlineData("hand(card(type==Power))", true)]
    [InlineData("and(hand(card(type==Attack))>=2,hand(card(type==Power))>=1)", false)]
    public void Zones(string text, bool expected)
    {
        var hand = new Group<Card>(new Card(cards["slash"]), new Card(cards["guard"]), new Card(cards["slash+"]));
        BaseMatch condition = BaseMatch.New(text);
        // Comes before AddZone, so the answer can only be taken from the group handed in.
        Assert.Equal(expected, condition.IsMatch(hand));
        // From here on the condition has to find the hand through ZoneManager. The curse asked
        // about last is not in the hand and must not affect the count.
        ZoneManager.AddZone(new CardZone(EZone.Hand, hand));
        Assert.Equal(expected, condition.IsMatch((IMatchable?)null));
        Assert.Equal(expected, condition.IsMatch(new RecycleCardsEvent()));
        Assert.Equal(expected, condition.TryManualMatch(new Card(cards["curse"])));
    }

    [Theory]
    [InlineData("enemies(hp<10)>=1", false)]
    [InlineData("enemies(hp<10)==0", true)] // without a zone there are no characters
    [InlineData("exile(card(cost==1))==0", false)] // without a pile there is nothing to count
    public void Zones_that_do_not_exist(string text, bool expected)
    {
        // Needs a ZoneManager without these zones. An enemy zone holding a weak enemy would turn
        // the first two rows round.
        BaseMatch condition = BaseMatch.New(text);
        Assert.Equal(expected, condition.IsMatch((IMatchable?)null));
        Assert.Equal(expected, condition.IsMatch(new RecycleCardsEvent()));
        Assert.Equal(expected, condition.TryManualMatch(new Card(cards["curse"])));
    }

    /// <summary>
    /// Both enemies have 8 HP, so hp&lt;10 counts two and "hp&gt;=10 only" fails. As with the hand,
    /// the inner aicharacter(…) is optional. In the last row the enemies match and the missing
    /// combo decides.
    /// </summary>
    [Theory]
    [InlineData("enemies(hp<10)==2", true)]
    [InlineData("enemies(aicharacter(race==Slime)) only", true)]
    [InlineData("enemies(hp>=10) only", false)]
    [InlineData("and(enemies(hp<10)>=1,combo(>=1))", false)]
    public void Enemies_of_a_zone(string text, bool expected)
    {
        ZoneManager.AddZone(new CharacterZone(EZone.EnemyZone, new Group<ICharacter>(new Enemy(), new Enemy())));
        Assert.Equal(expected, BaseMatch.New(text).IsMatch(new RecycleCardsEvent()));
    }

    /// <summary>
    /// An event is judged by what it carries. The slash fails the Skill test when drawn or
    /// obtained, while recycling carries no card and lets the card condition hold. Obtaining a card
    /// does fail a potion condition, unlike drawing one. Conditions on characters and damage find
    /// nothing to test in these events and fail.
    /// </summary>
    [Theory]
    [InlineData("card(type==Skill)", false, false, true)]
    [InlineData("potion(rarity==Rare)", true, false, true)] // a card is drawn: no matter of potions
    [InlineData("aicharacter(hp>0)", false, false, false)]
    [InlineData("damage(>=0)", false, false, false)]
    public void Events(string text, bool onDraw, bool onObtain, bool onRecycle)
    {
        BaseMatch condition = BaseMatch.New(text);
        Assert.Equal(onDraw, condition.IsMatch(new DrawEvent(new Card(cards["slash"]))));
        Assert.Equal(onObtain, condition.IsMatch(new ObtainEvent<Card>(new Card(cards["slash"]))));
        Assert.Equal(onRecycle, condition.IsMatch(new RecycleCardsEvent()));
    }

    /// <summary>
    /// Type and amount are both optional. An empty type or Any takes every type, so 9 Magic fails
    /// &gt;=10 by its amount alone, and damage(Magic) accepts any amount of Magic.
    /// </summary>
    [Theory]
    [InlineData("damage(Slash>=10)", "Slash", 10, true)]
    [InlineData("damage(Slash>=10)", "Blunt", 10, false)]
    [InlineData("damage(>=10)", "Magic", 9, false)]
    [InlineData("damage(Any>=10)", "Magic", 10, true)]
    [InlineData("damage(Magic)", "Magic", 1, true)]
    public void Damages(string text, string type, int amount, bool expected)
    {
        var damage = new Damage(EDamageSource.Attack, amount, EDamagePattern.Normal) { DamageType = Enum.Parse<EDamageType>(type) };
        Assert.Equal(expected, BaseMatch.New(text).IsMatch(damage));
        // The event answers by the damage inside it; the null beside it plays no part.
        Assert.Equal(expected, BaseMatch.New(text).IsMatch(new TakeDamageEvent(null, damage)));
    }

    /// <summary>
    /// Looks at the parsed parts without evaluating them. A subtype is widened to its family,
    /// Attack_Slash becoming Attack, and a part left out of the text stays null instead of getting
    /// a default.
    /// </summary>
    [Theory]
    [InlineData("combo(Skill>=3)", "Skill", "GreaterOrEqual 3")]
    [InlineData("combo(Attack_Slash>=2)", "Attack", "GreaterOrEqual 2")]
    [InlineData("combo(>=3)", null, "GreaterOrEqual 3")]
    [InlineData("combo(Skill)", "Skill", null)]
    public void Combos(string text, string? type, string? streak)
    {
        var condition = Assert.IsType<ComboMatch>(BaseMatch.New(text));
        Assert.Equal((type, streak), (condition.ComboType?.Value.ToString(), condition.Streak?.ToString()));
    }

    /// <summary>
    /// A null fault means that the text is clean. Otherwise there must be exactly one message, and
    /// it must contain the given words, so a single mistake may not set off a second report. Many
    /// rows mirror behaviour tested above: a repeated property replaces the earlier one, and a zone
    /// without a comparison holds. status.sum and status.count share one place, so they replace
    /// each other too. Any holds for nothing as a card type, though damage(…) accepts it.
    /// </summary>
    [Theory]
    [InlineData("and(hand(card(type==Attack))>=2,combo(Skill>=3),aicharacter(hp<10,status.poison>=1))", null)]
    [InlineData("streak(type==Attack)>=2", null)]
    [InlineData("round-1(Played(type==Attack)>=3;Dealt()>10;AttackEvent()>=1;count()==1)", null)]
    [InlineData("global dungeon(getid()==c1)", null)]
    [InlineData("turn(Playd()>=3)", "'Playd()>=3' tests nothing of a Turn")]
    [InlineData("turn(Played())", "'Played()' always holds")]
    [InlineData("turn(Played(colour==red)>=1)", "'colour==red' tests nothing")]
    [InlineData("stage(count()==1)", "tests nothing of a Stage")]
    [InlineData("card(cost=1)", "'cost=1' is no comparison")]
    [InlineData("card(colour==red)", "'colour==red' tests nothing that a CardMatch knows")]
    [InlineData("card(type==Skil)", "'type==Skil' tests nothing")]
    [InlineData("card(type==Any)", "'type==Any' holds for nothing")]
    [InlineData("aicharacter(hp<=10,hp>=5)", "'hp>=5' replaces an earlier test")]
    [InlineData("aicharacter(status.sum>=2,status.count>=1)", "'status.count>=1' replaces")]
    [InlineData("crad(type==Skill)", "there is no condition 'crad(…)'")]
    [InlineData("card(type==Skill)>=2", "'>=2' behind 'card(…)' is not read")]
    [InlineData("hand(card(type==Skill))", "always holds")]
    [InlineData("hand(or(card(type==Skill),card(type==Power)))>=1", "only reads 'type==Power'")]
    [InlineData("streak(type==Attack)", "always holds")]
    [InlineData("round(count()!%2)", "write not(…)")]
    [InlineData("combo(skill>=3)", "'skill>=3' in 'skill>=3' is neither")]
    [InlineData("not(card(type==Skill),card(cost==1))", "only turns the first condition round")]
    [InlineData("and(card(name==Small Lamp))", "'==Small Lamp' loses its blanks")]
    [InlineData("hero(level>=3)", "'level>=3' tests nothing")]
    public void Authors_hear_what_the_game_leaves_out(string text, string? fault)
    {
        List<string> faults = ConditionFaults.Find(text);
        if (fault == null)
            Assert.Empty(faults);
        else
            Assert.Contains(fault, Assert.Single(faults));
    }

    /// <summary>
    /// The hero is read from the current game model, whatever object or event is passed in. A new
    /// run gives her full HP, less than 100 gold, and neither energy nor block.
    /// </summary>
    [Theory]
    [InlineData("hero(hpratio>=1,id==Nimsa)", true)]
    [InlineData("hero(gold>=100)", false)]
    [InlineData("hero(energy==0,block<1)", true)]
    public void The_heroine_answers_whoever_is_asked(string text, bool expected)
    {
        InGame.DebugSetGameModel(new(new() { Hero = EHero.Nimsa }));
        Assert.Equal(expected, BaseMatch.New(text).IsMatch(new Enemy()));
        Assert.Equal(expected, BaseMatch.New(text).IsMatch(new RecycleCardsEvent()));
    }

    [Fact]
    public void Cards_out_of_nowhere_are_neutral_or_the_heroines_own()
    {
        InGame.DebugSetGameModel(new(new() { Hero = EHero.Nimsa }));
        // With null for the category, the restriction follows the heroine of the current run.
        // Nimsa gets the neutral guard but not the slash, which belongs to Avrel.
        BaseMatch condition = CardMatch.ApplyCategoryRestriction(null);
        Assert.Equal((true, false), (condition.IsMatch(cards["guard"]), condition.IsMatch(cards["slash"])));
        InGame.DebugSetGameModel(new(new() { Hero = EHero.Avrel }));
        // The restriction is then built again rather than reused, as the first one was made under
        // Nimsa.
        RunScope.Reset();
        Assert.True(CardMatch.ApplyCategoryRestriction(null).IsMatch(cards["slash"]));
    }

    /// <summary>
    /// Name, description and price are the same pattern for all cards, and rows rely on them: "Card
    /// slash", the "and" within "cut and run", and the price of exactly 100. An empty upgrade makes
    /// a card NotUpgradable.
    /// </summary>
    static CardModel NewCard(string id, ECardType type, string cost, EHero category, ERarity rarity, string upgrade = "", string downgrade = CardModel.NoDowngrade)
        => new(id, $"Card {id}", null, "cut and run", 100, rarity, type, category, cost, null, upgrade, downgrade, null, 0);

    /// <summary>Has 8 of 20 HP, three statuses, a power, and has used a defence and two attacks.</summary>
    sealed class Enemy : AiCharacter
    {
        public Enemy() : base(new("slime", "Slime", 20, "", 0, [], ECharacterCategory.Elite, ECharacterSize.Large, ECharacterRace.Slime), ECharacterAlliance.Enemy)
        {
            StatCollection = new(this);
            // Hp starts with a maximum of 20 and is then lowered to 8, which gives maxhp and
            // hpratio something to tell apart from hp. Draw is left out on purpose of the row that
            // asks for it.
            foreach (BaseStat stat in new BaseStat[] { new VitalStat("", EStat.Hp, 20) { CurrentValue = 8 }, new VariableStat("", EStat.Block, 5), new CharacterStat("", EStat.Strength, 3) })
                StatCollection.Stats[stat.StatType] = stat;
            Add(new Status(NewStatus("poison", EEffectAffinity.Debuff), 3));
            Add(new Status(NewStatus("burn", EEffectAffinity.Debuff), 2));
            Add(new Status(NewStatus("calm", EEffectAffinity.Buff), 1));
            // Conditions find the power by "Thorns", not by "p1".
            Add(new Power(new("p1", "Thorns", "", null, null), 2));
            // Oldest first. The two attacks at the end make the streak of 2, and "bite" is the
            // last skill.
            foreach ((string id, ESkillType type) in new[] { ("hide", ESkillType.Defend), ("hit", ESkillType.Attack), ("bite", ESkillType.Attack) })
                SkillHistory.Add(new(this, new(id, id, "", null, null, type, "")));
        }

        /// <summary>
        /// Adding is a routine, and nothing here plays it on, so it has to be finished when Start
        /// returns; the tests question the enemy right after building it.
        /// </summary>
        void Add<T>(T permanent) where T : class, IPermanent => Routines.Start(GetPermanentCollection().AddPermanent(null, permanent, silent: true));

        /// <summary>
        /// The affinity decides whether a status counts towards the buffs or the debuffs.
        /// </summary>
        static StatusModel NewStatus(string id, EEffectAffinity affinity) => new(id, id, "", EStatusType.None, affinity, 0, null, null, null);
    }
}
