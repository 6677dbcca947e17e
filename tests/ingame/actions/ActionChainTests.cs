/*
 * Checks the order in which the action chain resolves what is posted to it. Probes write their
 * names into Done when they begin, and their effects post further actions while the chain is
 * running. Play starts from a card action that posts the rest, Post adds plain probes by name, and
 * Finish lets frames pass until the chain is empty. The recorded names are then compared with the
 * expected order.
 */
namespace Tests.Actions;

public class ActionChainTests : ActionFixture
{
    [Fact]
    public void What_an_action_brings_about_comes_before_what_waited()
    {
        // The card posts X and P, then X posts A, B and C, which go in front of the waiting P.
        Play(Act("X", () => Post("A", "B", "C")), Act("P"));
        Assert.Equal(["card"], Done); // has begun already
        Finish();
        Assert.Equal("card X A B C P", string.Join(' ', Done));
    }

    [Fact]
    public void Higher_priorities_come_first()
    {
        BaseAction.Post(Act("X", () =>
        {
            BaseAction.Post(Act("low", priority: -2));
            BaseAction.Post(Act("A"));
            // B has the same priority as A and is posted later, yet comes before it because high
            // brings it about. The low one, posted first, goes last.
            BaseAction.Post(Act("high", () => Post("B"), priority: 1));
        }));
        Finish();
        Assert.Equal("X high B A low", string.Join(' ', Done));
    }

    [Fact]
    public void Repeats_stand_in_line_one_by_one()
    {
        // The effect receives the number of the run. B from the first run ends up behind the
        // remaining repeats, while C and E come straight after the run that posted them.
        BaseAction.Post(new Probe(Done, "run", run => Post(run == 1 ? "B" : run == 2 ? "C" : "E"), repeats: 3));
        Finish();
        Assert.Equal("run run C run E B", string.Join(' ', Done));
    }

    [Fact]
    public void Interruptions_wait_for_everything_and_take_turns()
    {
        Play(Act("X", () =>
        {
            // Posted before A, the interruptions still wait for A and P. What I1 posts comes
            // before I2.
            BaseAction.Post(new Interuption(Done, "I1", _ => Post("of I1")));
            BaseAction.Post(new Interuption(Done, "I2"));
            Post("A");
        }), Act("P"));
        Finish();
        Assert.Equal("card X A P I1 of I1 I2", string.Join(' ', Done));
    }

    [Fact]
    public void Late_actions_come_in_behind_the_next_one()
    {
        Play(Act("X", () =>
        {
            // L is posted first but lets A go ahead; it then comes before B, which A posts, and
            // before P.
            BaseAction.Post(new Late(Done, "L"));
            BaseAction.Post(Act("A", () => Post("B")));
        }), Act("P"));
        Finish();
        Assert.Equal("card X A L B P", string.Join(' ', Done));
        Assert.False(ActionChain.HasInteruption);
    }

    [Fact]
    public void Every_step_is_announced()
    {
        var heard = new List<string>();
        GameEvents.AddEventListener<ActionEnqueue>(_ => heard.Add("in"));
        GameEvents.AddEventListener<ActionChainLock>(_ => heard.Add("busy"));
        GameEvents.AddEventListener<ActionRessolvedEvent>(resolved => heard.Add($"resolved {resolved.Action.RessolveCount}"));
        GameEvents.AddEventListener<ActionChainRelease>(_ => heard.Add("free"));
        GameEvents.AddEventListener<ActionDequeue>(_ => heard.Add("out"));
        BaseAction.Post(Act("X", repeats: 2));
        Finish();
        // Both repeats enter and leave the chain on their own. The first locks the chain before
        // the second comes in, and the release is announced before the last one leaves.
        Assert.Equal("in busy in resolved 1 out resolved 2 free out", string.Join(' ', heard));
    }

    /// <summary>A blow starts something beside the chain that hits a frame later; the blow itself is over in the same frame.</summary>
    [Fact]
    public void A_hit_lands_before_the_next_blow()
    {
        // Raised at the strike, so a hit keeps the number of its own blow although it is posted a
        // frame later.
        int blows = 0;
        Play(new Blow(Done, () => Routines.Start(Hit(++blows))), Act("next card"));
        Finish();
        Assert.Equal("card blow hit1 blow hit2 blow hit3 next card", string.Join(' ', Done));

        IEnumerator<Wait> Hit(int blow)
        {
            yield return default;
            Post($"hit{blow}");
        }
    }

    [Fact]
    public void A_mistake_does_not_hold_the_chain()
    {
        GameEvents.AddEventListener<ActionDequeue>(_ => throw new InvalidOperationException("listener"));
        BaseAction.Post(Act("X", () => throw new InvalidOperationException("effect")));
        BaseAction.PostImmediate(Act("I", () => throw new InvalidOperationException("immediate effect")));
        BaseAction.Post(Act("P"));
        Finish();
        Assert.Equal(["X", "I", "P"], Done);
        Assert.False(ActionChain.Instance.IsLock);
        // Two effects throw, and the dequeue listener throws for X and for P, while the immediate
        // action does not pass through the queue: 2 + 2 = 4.
        Assert.Equal(4, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void What_outlives_its_chain_leaves_the_next_one_alone()
    {
        BaseAction.Post(Act("old"));
        ActionChain.Trash();
        // The old action is still in its frame when the chain is dropped. Were its end to move the
        // new chain on, newer would already stand in Done when this effect runs.
        BaseAction.Post(Act("new", () => Assert.Equal(["old", "new"], Done)));
        BaseAction.Post(Act("newer"));
        Finish();
        Assert.Equal(["old", "new", "newer"], Done);
    }

    [Fact]
    public void It_knows_what_is_on_it()
    {
        var late = new Late(Done, "L");
        Assert.False(ActionChain.Contains<Probe>());
        BaseAction.Post(Act("X"));
        BaseAction.Post(late);
        // A kind also matches through its base type, so GameAction finds the probes.
        Assert.True(ActionChain.Contains(late) && ActionChain.Contains<Late>() && ActionChain.Contains<GameAction>());
        Assert.False(ActionChain.Contains<Interuption>());
        Finish();
        Assert.False(ActionChain.Contains(late));
    }

    /// <summary>Most actions come from one that is on the chain already.</summary>
    void Play(params BaseAction[] actions) => BaseAction.Post(Act("card", () => Array.ForEach(actions, BaseAction.Post)));

    void Post(params string[] names) => Array.ForEach(names, name => BaseAction.Post(Act(name)));

    sealed class Blow(List<string> done, Action strike) : GameAction(null, 0, 3), ICombatAction
    {
        protected override IEnumerator<Wait> DoResolve()
        {
            done.Add("blow");
            strike();
            yield return default;
        }
    }
}
