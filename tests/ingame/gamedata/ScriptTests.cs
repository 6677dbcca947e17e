/*
 * These theories pin down how the text of a table cell is turned into game objects.
 * BracketsGlossary first splits a cell into keyword and bracketed arguments, and the Xlsx readers
 * then build targets, triggers, durations, status fades and actions from cells. The last two tests
 * check the notes collected while reading and the assembly of a whole ability from parallel
 * columns. Expected values are mostly written as one short string, so a row shows every checked
 * property at a glance. An unreadable cell ends in a default or in null, depending on the reader,
 * and the rows fix which.
 */
namespace Tests.GameData;

public class ScriptTests
{
    /// <summary>
    /// The keyword is whatever stands outside the brackets, before or after them, and a remark in
    /// 〔〕 is dropped. Text on both sides of a bracket is joined, so `OpenCardPack【夜】until【…】` is
    /// named `OpenCardPackuntil`, while its arguments remain the entire cell. A cell of brackets
    /// alone has an empty name.
    /// </summary>
    [Theory]
    [InlineData("ApplyStatus【毒】〔a comment〕", "ApplyStatus", "【毒】")]
    [InlineData("【毒】ApplyStatus", "ApplyStatus", "【毒】")]
    [InlineData("Discard【DiscardPile.Top】<Attack>", "Discard", "【DiscardPile.Top】<Attack>")]
    [InlineData("OpenCardPack【夜】until【card(rarity==Rare)】", "OpenCardPackuntil", "OpenCardPack【夜】until【card(rarity==Rare)】")]
    [InlineData("(2)(must)", "", "(2)(must)")]
    public void A_cell_is_a_keyword_with_arguments(string cell, string name, string arguments) =>
        Assert.Equal((name, arguments), (BracketsGlossary.ExtractName(cell), BracketsGlossary.ExtractArguments(cell)));

    /// <summary>
    /// Blanks inside the brackets are trimmed. A bare number and null both give an empty cost, so a
    /// forgotten bracket does not pass for a price.
    /// </summary>
    [Fact]
    public void Cost_stands_in_its_own_brackets() => Assert.Equal(["2", "", ""], new[] { "【 2 】", "2", null }.Select(BracketsGlossary.ExtractCardCost));

    /// <summary>
    /// The expected text reads zone, selection, offset, amount. 『n』 counts from one in the cell and
    /// from zero in the model, so `First『3』` becomes offset 2, while `(n)` sets the amount, which
    /// is 1 when left out. A zone without a selection gives None, and an empty cell gives None for
    /// both.
    /// </summary>
    [Theory]
    [InlineData("Hand.Random(2)", "Hand Random 0 2")]
    [InlineData("DiscardPile.First『3』", "DiscardPile Top 2 1")]
    [InlineData("Owner", "UserZone User 0 1")]
    [InlineData("This", "MyZone This 0 1")]
    [InlineData("Trigger.Cause", "Trigger TriggerCause 0 1")]
    [InlineData("Revive.Source", "Trigger ReviveSource 0 1")]
    [InlineData("SameTarget", "None SameTarget 0 1")]
    [InlineData("Enemies.Target.LockOn", "EnemyZone Target 0 1 lock-on")]
    [InlineData("Enemies.RandomMany(3)", "EnemyZone Random 0 3")]
    [InlineData("Hand.Target(2)(must)", "Hand Target 0 2 must")]
    [InlineData("CombatDeck.Top", "CombatDeck Top 0 1")]
    [InlineData("Hand", "Hand None 0 1")]
    [InlineData("【毒】【Enemies.Target】", "EnemyZone Target 0 1")]
    [InlineData("", "None None 0 1")]
    public void A_target_is_a_zone_and_a_selection(string cell, string zoneSelectionOffsetAmount)
    {
        BaseTargetModel target = XlsxTargetReader.ReadTargetData(cell);
        // The two flags are printed only when set, so every row without them also proves that they
        // are off.
        Assert.Equal(zoneSelectionOffsetAmount, $"{target.Zone} {target.Selection} {target.Offset} {target.Amount}{(target.IsMust ? " must" : "")}{(target.IsLockOn ? " lock-on" : "")}");
    }

    /// <summary>
    /// The number joined to the period becomes the archive index: `Turn-1` gives -1, and a period
    /// without a number gives 0. `Last` is read as Bottom, and `All` keeps the default amount of 1.
    /// </summary>
    [Theory]
    [InlineData("Turn.Played.Random(2)", "Turn 0 Played Random 2")]
    [InlineData("Turn-1.Played.All", "Turn -1 Played All 1")]
    [InlineData("Combat.Exiled.Last", "Combat 0 Exiled Bottom 1")]
    public void A_target_may_lie_in_the_past(string cell, string expected)
    {
        // Assert.IsType accepts the exact type only, so a plain target with the right selection
        // would fail here.
        var target = Assert.IsType<ArchiveTargetModel>(XlsxTargetReader.ReadTargetData(cell));
        Assert.Equal(expected, $"{target.TargetArchive} {target.ArchiveIndex} {target.TargetHistory} {target.Selection} {target.Amount}");
    }

    /// <summary>
    /// An empty cell, `OnUse` and an unknown moment such as `OnTeatime` all end as OnPlay. A
    /// misspelt moment therefore cannot be told from an intended OnPlay by looking at the trigger.
    /// </summary>
    [Theory]
    [InlineData("", nameof(ETriggerCategory.OnPlay))]
    [InlineData("【This】OnDraw", nameof(ETriggerCategory.OnDraw))]
    [InlineData("OnUse", nameof(ETriggerCategory.OnPlay))]
    [InlineData("【This】OnAfterPlay", nameof(ETriggerCategory.OnAfterPlay))]
    [InlineData("OnTeatime", nameof(ETriggerCategory.OnPlay))]
    public void A_carrier_fires_its_own_moments(string cell, string category) =>
        Assert.Equal(category, UtilEnum.NameOf(Assert.IsType<ManualTrigger>(XlsxTriggerReader.ReadTriggerData(cell)).TriggerCategory));

    /// <summary>
    /// Names are matched without regard to case. Where the event is generic, the bracket names its
    /// type argument; without one, or with an unknown one such as `Curse`, there is no trigger at
    /// all. In `OnAttack【Hero】【Other】` the dispatcher is taken from `Other`, and `(2)` is the
    /// frequency, otherwise 1.
    /// </summary>
    [Theory]
    [InlineData("OnDraw", typeof(DrawEvent), "Any 1")]
    [InlineData("OnTurnStart【Owner】(2)", typeof(TurnStartEvent), "Owner 2")]
    [InlineData("onturnstart", typeof(TurnStartEvent), "Any 1")]
    [InlineData("OnAttack【Hero】【Other】", typeof(AttackEvent), "Other 1")]
    [InlineData("OnObtain【Relic】", typeof(ObtainEvent<Relic>), "Any 1")]
    [InlineData("OnPlay【Card】", typeof(PlayEvent<Card>), "Any 1")]
    [InlineData("OnWillAdd【Status】", typeof(WillAdd<Status>), "Any 1")]
    [InlineData("OnAfterPlay", typeof(CleanupEvent), "Any 1")]
    [InlineData("OnWillAdd【Curse】", null, null)]
    [InlineData("OnObtain", null, null)]
    [InlineData("OnPlay", null, null)]
    public void Events_fire_abilities(string cell, Type? eventType, string? dispatcherAndFrequency)
    {
        BaseTrigger? trigger = XlsxTriggerReader.ReadTriggerData(cell);
        // The frequency comes from a separate reader, not from the trigger. It is asked for only
        // when there is a trigger, so that both halves are null in the rows that expect nothing.
        Assert.Equal((eventType, dispatcherAndFrequency), (trigger?.EventType, trigger == null ? null : $"{trigger.DispatcherCull} {XlsxTriggerReader.ReadFrequency(cell)}"));
    }

    /// <summary>
    /// Ticks count only in the first bracket: `【Owner】【2】` still finds the owner but falls back to
    /// 1 tick. CombatEnd is persistent unless 『∝』 says otherwise, TurnEnd only with 『∞』, and any
    /// other mark there, like 『x』, changes nothing.
    /// </summary>
    [Theory]
    [InlineData("TurnEnd【2】", "TurnEnd 2 Any")]
    [InlineData("TurnEnd【2】【Owner】", "TurnEnd 2 Owner")]
    [InlineData("TurnEnd【Owner】【2】", "TurnEnd 1 Owner")]
    [InlineData("CombatEnd", "CombatEnd 1 Any persistent")]
    [InlineData("CombatEnd『∝』", "CombatEnd 1 Any")]
    [InlineData("TurnEnd『∞』", "TurnEnd 1 Any persistent")]
    [InlineData("TurnEnd『x』", "TurnEnd 1 Any")]
    [InlineData("Forever", "None 1 Any")]
    public void A_duration_counts_events(string cell, string typeTicksDispatcher)
    {
        DurationModel duration = XlsxDurationReader.ReadDuration(cell);
        Assert.Equal(typeTicksDispatcher, $"{duration.DurationType} {duration.DurationTicks} {duration.DispatcherCull}{(duration.IsPersistent ? " persistent" : "")}");
    }

    /// <summary>
    /// Unlike triggers, fades are matched with regard to case, so `onturnstart` gives null here.
    /// `OnTurnStart` also leads to EarlyTurnStartEvent, not to the TurnStartEvent that the trigger
    /// reader picks.
    /// </summary>
    [Theory]
    [InlineData("OnObtain【Relic】", typeof(StatusFade<ObtainEvent<Relic>>))]
    [InlineData("OnTurnStart", typeof(StatusFade<EarlyTurnStartEvent>))]
    [InlineData("OnObtain【relic】", null)]
    [InlineData("onturnstart", null)]
    [InlineData("", null)]
    public void Statuses_fade_by_events(string cell, Type? fade) => Assert.Equal(fade, XlsxStatusReader.ReadStatusFade(cell)?.GetType());

    /// <summary>
    /// `until` makes another action only where it stands between two brackets; written into the
    /// keyword, as in `OpenCardPackuntil【夜】`, it is read as the plain OpenCardPack. Case matters,
    /// and a keyword that makes no action gives null.
    /// </summary>
    [Theory]
    [InlineData("DealDamage【Unblockable】<Relic>", typeof(DealDamage))]
    [InlineData("DrainLife", typeof(DrainLife))]
    [InlineData("Spawn【鼠】【Enemies.Top】", typeof(Spawn))]
    [InlineData("OpenCardPack【夜】", typeof(OpenCardPack))]
    [InlineData("OpenCardPack【夜】until【card(rarity==Rare)】", typeof(OpenCardPacksUntil))]
    [InlineData("OpenCardPackuntil【夜】", typeof(OpenCardPack))]
    [InlineData("ObtainRandRelic【Rare】", typeof(Obtain<Relic>))]
    [InlineData("PayFor【x】<Revive>", null)]
    [InlineData("dealdamage", null)]
    [InlineData("DisableObtain", null)]
    [InlineData("", null)]
    public void A_keyword_makes_an_action(string cell, Type? action) => Assert.Equal(action, XlsxActionReader.ReadAction(cell)?.GetType());

    [Fact]
    public void Arguments_have_defaults_and_forgive()
    {
        // `<…>` sets the source and leaves the pattern at its default, which is Normal for
        // DealDamage but None for DrainLife. The second cast also requires DrainLife to be a kind
        // of DealDamage.
        var damage = (DealDamage)XlsxActionReader.ReadAction("DealDamage<Skill>")!;
        Assert.Equal((EDamageSource.Skill, EDamagePattern.Normal), (damage.GetDamageSource(), damage.GetDamagePattern()));
        damage = (DealDamage)XlsxActionReader.ReadAction("DrainLife<Attack>")!;
        Assert.Equal((EDamageSource.Attack, EDamagePattern.None), (damage.GetDamageSource(), damage.GetDamagePattern()));
        // Nothing written means Addition, but an unknown mark means None, so the reader tells
        // silence from nonsense.
        Assert.Equal([EModifierType.Addition, EModifierType.Percentage, EModifierType.None], new[] { "", "『%』", "『?』" }.Select(text => new ActionArguments(text).ReadModification()));
        // A missing number counts as 1, an unreadable one as 0; the name survives either way.
        Assert.Equal([("毒", 2), ("毒", 1), ("毒", 0), ("", 1)], new[] { "(毒,2)", "(毒)", "(毒,x)", "" }.Select(text => new ActionArguments(text).ReadSecondaryEffect()));
        Assert.Equal([1, 0.5f, 1], new[] { "", "『0.5』", "『half』" }.Select(text => new ActionArguments(text).ReadRatio()));
        // The index chooses the keyword: the first three texts go with ClearParameter, the last
        // with ApplyStatus. The same empty text is harmless for the one and harmful for the other.
        Assert.Equal([true, false, false, true], new[] { "(Debuff)", "(Buff)", "", "" }.Select((text, i) => XlsxActionReader.IsHarmful(i < 3 ? "ClearParameter" : "ApplyStatus", text)));
    }

    [Fact]
    public void What_a_cell_leaves_open_is_noted()
    {
        // One notes object serves all four reads and gathers what each leaves behind, so the
        // faults stand in the order of the cells.
        var notes = new ScriptNotes();
        XlsxActionReader.ReadAction("ChangeParameter【Strenght】『-』", notes);
        XlsxActionReader.ReadAction("AplyStatus【毒】", notes);
        XlsxActionReader.ReadAction("CopyCard【Hand】", notes);
        XlsxActionReader.ReadAction("ApplyStatus【毒】", notes);
        Assert.Equal(3, notes.Faults.Count);
        Assert.StartsWith("'Strenght' is none of", notes.Faults[0]);
        Assert.Equal("there is no action 'AplyStatus'; did you mean 'ApplyStatus'?", notes.Faults[1]);
        // Only the correctly written ApplyStatus leaves a reference to a status. The misspelt
        // keyword before it names 毒 as well but adds none.
        Assert.Equal([(typeof(StatusModel), "毒")], notes.References);
    }

    [Fact]
    public void Abilities_are_put_together_cell_by_cell()
    {
        // The columns run in parallel, and one index stands for one ability. Index 0 is blank
        // everywhere and must be skipped, which is why a single ability comes out of two entries.
        List<string?> actions = ["", "DealDamage【Normal】"], blank = ["", ""];
        AbilityModel ability = Assert.Single(XlsxAbilityReader.TranslateAbilityList("Attack", actions, blank, ["", "Strength*2"], blank, ["", "Enemies.Target"], blank, ["", "【This】OnPlay"], blank, blank, [], []));
        // The reader writes into the caller's list: after the call `actions[1]` carries
        // `<Attack>`, taken from the first argument, while ID and Name keep the text as it was.
        // The list passed in must therefore be writable.
        Assert.Equal(("DealDamage【Normal】", "DealDamage【Normal】", "DealDamage【Normal】<Attack>"), (ability.ID, ability.Name, actions[1]));
        Assert.Equal((EDamageSource.Attack, EZone.EnemyZone, ETriggerCategory.OnPlay), (((DealDamage)ability.Action!).GetDamageSource(), ability.Target!.Zone, ability.Trigger!.TriggerCategory));
        // The 2 comes from `Strength*2`. Blank cells differ in outcome: the repetition is still a
        // formula, with base value 0, but the duration is null.
        Assert.Equal((2, 0, null, true), (ability.LevelFormula!.GetBaseValue(), ability.RepetitionFormula!.GetBaseValue(), ability.DurationModel, ability.IsHarmful));
    }
}
