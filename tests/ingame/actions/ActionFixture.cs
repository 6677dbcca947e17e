/*
 * Prepares the ground for tests that post actions and read the order in which they ran. Act builds
 * a Probe, which notes its name in Done as it begins and runs its effect a frame later. Finish
 * lets frames pass until the chain is no longer busy, and fails the test if that does not happen.
 */
namespace Tests.Actions;

/// <summary>A battle without anybody in it, and actions that write down what they do.</summary>
public abstract class ActionFixture : Fixture
{
    protected ActionFixture()
    {
        _ = new Dungeon(new DungeonModel(Dungeon.brevikDungeon, "", 1, "", "", "", null, 1, null, false, false));
        // Combat actions are passed over outside this state.
        GameState.Start(EGameState.Battling);
    }

    protected List<string> Done { get; } = [];

    private protected Probe Act(string name, Action? effect = null, int repeats = 1, int priority = 0) => new(Done, name, _ => effect?.Invoke(), repeats, priority);

    protected void Finish() => Assert.True(Driver.Until(() => !ActionChain.IsBusy()), "The chain never ran empty.");

    /// <summary>Takes a frame, writes down its name and has its effect.</summary>
    private protected class Probe : GameAction, ICrossCombatAction
    {
        readonly List<string> done;
        readonly string name;
        readonly Action<int> effect;

        public Probe(List<string> done, string name, Action<int> effect, int repeats = 1, int priority = 0) : base(null, 0, repeats)
        {
            (this.done, this.name, this.effect) = (done, name, effect);
            Priority = priority;
        }

        protected override IEnumerator<Wait> DoResolve()
        {
            done.Add(name);
            yield return default;
            // RessolveCount is raised after the run, so adding 1 makes the first run number 1.
            effect(RessolveCount + 1);
        }
    }

    private protected class Interuption(List<string> done, string name, Action<int>? effect = null) : Probe(done, name, effect ?? (_ => { })), IInteruption;

    private protected class Late(List<string> done, string name) : Probe(done, name, _ => { }), ILateAction;
}
