/*
 * Checks when and how often actions resolve, and on which targets. Tests post small actions that
 * record their runs in Done or in their own properties, let the chain run empty and read the
 * record. The fixture starts in battle, and the game state decides which of them may run.
 * Restrictions on kinds of action and the making of generic actions from a runtime type are tested
 * without the chain.
 */
namespace Tests.Actions;

public class ResolutionTests : ActionFixture
{
    [Theory]
    [InlineData("battle", true, false, true)]
    [InlineData("map", false, true, true)]
    [InlineData("pause", true, true, true)]
    public void The_game_decides_what_resolves(string where, bool inBattleOnly, bool outsideOnly, bool both)
    {
        if (where == "map")
            GameState.End(EGameState.Battling);
        if (where == "pause")
            GameState.Start(EGameState.BattlePause);
        BaseAction.Post(new InBattle(Done));
        BaseAction.Post(new Outside(Done));
        BaseAction.Post(Act("both"));
        // Time enough for anything that may resolve to do so, which gives the empty list in a
        // pause its meaning.
        Driver.Frames(30);
        if (where == "pause")
        {
            Assert.Empty(Done); // the first one waits, and all behind it
            GameState.End(EGameState.BattlePause);
            // Once the pause is over the game is back in battle, so the action for outside is
            // passed over despite the true in the row.
            outsideOnly = false;
        }
        Finish();
        // An action that does not fit the state is dropped rather than kept waiting; otherwise
        // Finish would not have returned.
        Assert.Equal((inBattleOnly, outsideOnly, both), (Done.Contains("in battle"), Done.Contains("outside"), Done.Contains("both")));
    }

    [Fact]
    public void Immediate_actions_pass_the_chain_and_hold_it()
    {
        // The three repeats are ignored: an immediate action runs once. The ordinary one, posted
        // while it runs, has to wait until it is over.
        Probe immediate = Act("immediate", () => Done.Add("over"), repeats: 3);
        BaseAction.PostImmediate(immediate);
        BaseAction.Post(Act("ordinary"));
        Finish();
        Assert.Equal(["immediate", "over", "ordinary"], Done);
    }

    [Fact]
    public void Without_repeats_nothing_happens()
    {
        BaseAction.Post(Act("X", repeats: 0));
        BaseAction.Post(new ActionBatch([Act("Y")]));
        // Asked before any frame passes. An action posted to an idle chain begins at once, so its
        // name would already be in Done.
        Assert.False(ActionChain.IsBusy());
        Assert.Empty(Done);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 6)]
    public void Targets_are_hit_together_or_in_turn(bool together, int frames)
    {
        // The zone numbers 1, 2 and 3 make the cards take that many frames: together the longest
        // counts, 3, and in turn they add up to 6.
        var action = new OnEach(new Chosen(Enumerable.Range(1, 3).Select(number => new Card(null) { CurrentZone = (EZone)number })), together);
        BaseAction.Post(action);
        Finish();
        Assert.Equal(frames, action.LastFrame - action.FirstFrame);
    }

    [Fact]
    public void The_popup_shows_once_before_the_effect()
    {
        // The popup belongs to the action and not to its repeats: it comes once, ahead of three
        // effects.
        var action = new OnEach(new Chosen([new Card(null)]), true, repeats: 3) { OnRessolve = Popup };
        GameEvents.AddEventListener<ActionRessolvedEvent>(_ => Done.Add("effect"));
        BaseAction.Post(action);
        Finish();
        Assert.Equal(["popup", "effect", "effect", "effect"], Done);

        IEnumerator<Wait> Popup()
        {
            Done.Add("popup");
            yield return default;
        }
    }

    [Theory]
    [InlineData("Top", 1)]
    [InlineData("Random", 3)]
    public void Repeats_hit_the_same_target_unless_it_is_drawn_by_lot(string selection, int different)
    {
        ZoneManager.AddZone(new CardZone(EZone.Hand, new Group<Card>(new Card(null), new Card(null), new Card(null))));
        BaseTarget target = BaseTarget.New(new TargetModel(EZone.Hand, Enum.Parse<ETargetSelection>(selection)), null, null, null)!;
        // Twenty repeats give the random draw ample room to reach all three cards, while Top has
        // to stay with one. Afterwards the selection is cleared, so the target can choose anew.
        var action = new OnEach(target, true, repeats: 20);
        BaseAction.Post(action);
        Finish();
        Assert.Equal(20, action.Hit.Count);
        Assert.Equal(different, action.Hit.Distinct().Count());
        Assert.Null(target.Selected);
    }

    [Fact]
    public void Bars_on_a_kind_end_one_by_one()
    {
        var restrictions = new ActionRestriction();
        restrictions.Disable<Heal>(BaseDuration.EndOfDungeon);
        restrictions.Disable<Heal>(null);
        Assert.True(restrictions.IsDisabled<Heal>() && restrictions.IsDisabled(new Heal(1)));
        Assert.False(restrictions.IsDisabled<LoseHP>());
        // Both bars on Heal share one entry. The kind is still barred after the combat end, and a
        // single Enable then frees it.
        Assert.Single(restrictions.Restrictions);
        GameEvents.RaiseEvent(new CombatEndEvent(null));
        Assert.True(restrictions.IsDisabled<Heal>());
        restrictions.Enable<Heal>();
        Assert.False(restrictions.IsDisabled<Heal>());
    }

    [Fact]
    public void Actions_about_kinds_are_made_by_type()
    {
        Assert.IsType<Disable<Heal>>(Disable.Create(typeof(Heal)));
        Assert.IsType<Enable<Heal>>(Enable.Create(typeof(Heal)));
        Assert.IsType<ModifyAction<DealDamage>>(ModifyAction.Create(typeof(DealDamage), new(EStat.AbilityLevel, 0, EModifierType.Addition)));
        // A type that is not an action, or no type at all, gives null instead of an exception.
        Assert.Null(Disable.Create(typeof(Card)));
        Assert.Null(Disable.Create(null));
    }

    /// <summary>
    /// The interface alone ties it to battle, as INonCombatAction ties its counterpart to the time
    /// outside. Both end without taking a frame.
    /// </summary>
    sealed class InBattle(List<string> done) : GameAction(null, 0, 1), ICombatAction
    {
        protected override IEnumerator<Wait> DoResolve()
        {
            done.Add("in battle");
            yield break;
        }
    }

    sealed class Outside(List<string> done) : GameAction(null, 0, 1), INonCombatAction
    {
        protected override IEnumerator<Wait> DoResolve()
        {
            done.Add("outside");
            yield break;
        }
    }

    /// <summary>Takes as many frames for each card as the number of its zone says.</summary>
    sealed class OnEach(BaseTarget target, bool together, int repeats = 1) : TargetiveAction<Card>(null, target, 0, repeats), ICombatAction
    {
        public List<Card> Hit { get; } = [];
        /// <summary>
        /// Set anew in each repeat, so the difference between the two frames covers the last repeat
        /// only.
        /// </summary>
        public long FirstFrame { get; private set; }
        public long LastFrame { get; private set; }

        protected override IEnumerator<Wait> DoResolve()
        {
            FirstFrame = Clock.FrameCount;
            // Waits for the whole round over the targets, so LastFrame is read after the last card
            // is done.
            yield return Wait.For(together ? RessolveSynchronously(Take) : RessolveAsynchronously(Take));
            LastFrame = Clock.FrameCount;
        }

        IEnumerator<Wait> Take(Card card)
        {
            // Noted before the waiting, once for every repeat, so Hit shows the cards in the order
            // they were taken.
            Hit.Add(card);
            for (int i = 0; i < (int)card.CurrentZone; i++)
                yield return default;
        }
    }

    /// <summary>
    /// Hands out the targets it was built with, so a test needs no zone to choose from.
    /// </summary>
    sealed class Chosen(IEnumerable<ITargetable> chosen) : Target([.. chosen])
    {
        public override List<ITargetable> GetSelected() => BoundTargets!;
    }
}
