/*
 * Plays whole fights without a window and looks for hangs, errors and actions without effect. The
 * base class starts worker processes, each of which runs Play on its share of the seeds and writes
 * what it found to its output with Tell; the parent gathers those lines and hands them to Report.
 * The kinds told in Play must therefore match those that Report asks for. An action's effect is
 * found by comparing fingerprints of the battle.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>
/// A thousand fights on all cores, each from another seed, by a player who taps like a person. Prints how fast they go, what went wrong,
/// and which kinds of actions of the tables nobody ever used or felt.
/// </summary>
sealed class SoakMeasurement : SpreadMeasurement
{
    public override string Name => "soak";

    protected override int Seeds => 1000;

    protected override void Report(Findings found, double seconds)
    {
        double fights = found.Sum("fights");
        Print("soak.fights", fights, "fights");
        // Divides by the parent's own clock, so this grows with the number of cores, unlike the
        // next figure.
        Print("soak.pace", fights / seconds, "fights/s");
        // Eight workers of 10 seconds each make 80; if they played 4000 game seconds, the speed is
        // 50.
        Print("soak.speed", found.Sum("game") / found.Sum("processor"), "game s / processor s");
        Print("soak.won", 100 * found.Sum("won") / fights, "%");
        Print("soak.length", found.Sum("game") / fights, "game s / fight");
        HashSet<string> used = found.Names("used"), felt = found.Names("felt"), written = found.Names("written");
        Console.WriteLine($"  never used: {string.Join(" ", written.Except(used).Order())}");
        // Only actions from the tables that did run are listed here; those that never ran stand in
        // the line above. Two are left out by name.
        Console.WriteLine($"  never felt: {string.Join(" ", used.Intersect(written).Except(felt).Except([nameof(DoNothing), nameof(StartCutin)]).Order())}");
    }

    protected override void Play(int firstSeed, int count)
    {
        var used = new HashSet<string>();
        var felt = new HashSet<string>();
        double game = 0;
        int won = 0, seed = firstSeed;
        string state = "";
        // The lambda reads the loop's variable at the moment of the error, so a fault names the
        // seed being played.
        TellErrors(() => seed);
        var clock = Stopwatch.StartNew();
        for (; seed < firstSeed + count; seed++)
        {
            HeadlessDriver driver = Trial.Begin(seed);
            GameEvents.AddEventListener<ActionRessolvedEvent>(resolved =>
            {
                string name = resolved.Action.GetType().Name;
                used.Add(name);
                // Compared with the fingerprint after the previous resolved action. One difference
                // in the whole share is enough to call the kind felt.
                string now = Fingerprint();
                if (now != state)
                    felt.Add(name);
                state = now;
            });
            double start = Clock.Now;
            bool isOver = Trial.Fight(driver, seed);
            game += Clock.Now - start;
            // An unfinished fight becomes a fault with its seed, and is not won, yet its game time
            // and the fight itself count in the averages.
            if (!isOver)
                TellHang($"no end with {Battle.GetCurrent()?.EnemyGroup.GetID()}: {Where()}", seed);
            else if (!Player.Hero!.IsDead())
                won++;
        }
        // Told once at the end, not per fight. The parent merges the names from all workers into
        // one set.
        foreach (string name in used)
            Tell("used", name);
        foreach (string name in felt)
            Tell("felt", name);
        foreach (string name in Written())
            Tell("written", name);
        Tell("fights", count);
        Tell("won", won);
        Tell("game", game);
        Tell("processor", clock.Elapsed.TotalSeconds);
    }

    /// <summary>
    /// Looks through the abilities of cards, character skills, statuses and powers. Abilities
    /// without an action give null, which OfType drops.
    /// </summary>
    static IEnumerable<string> Written() => new IEnumerable<AbilityContainerModel>[]
        {
            DatabaseManager.GetAll<CardModel>(), DatabaseManager.GetAll<CharacterSkillModel>(), DatabaseManager.GetAll<StatusModel>(), DatabaseManager.GetAll<PowerModel>(),
        }.SelectMany(models => models).SelectMany(model => model.Abilities).Select(ability => ability.Action?.GetType().Name).OfType<string>().Distinct();

    /// <summary>Everything that an effect could have changed.</summary>
    static string Fingerprint()
    {
        var text = new System.Text.StringBuilder();
        // Outside a battle there is nothing to compare, so all such moments look alike.
        if (Battle.GetCurrent() is not { } battle)
            return "";
        text.AppendJoin(' ', battle.Hand.GetSize(), battle.DrawPile.GetSize(), battle.DiscardPile.GetSize(), battle.ExilePile.GetSize(), PlayerInventory.TransactionResult, PlayerInventory.PotionCount);
        // A changed cost shows only for cards in the hand and the draw pile; the other piles count
        // by size alone.
        foreach (Card card in battle.Hand.GetEntities().Concat(battle.DrawPile.GetEntities()))
            text.Append(' ').Append(card.Cost?.Value);
        foreach (ICharacter one in battle.EnemyGroup.GetEntities().Append(Player.Hero!))
        {
            text.Append('|').Append(one.GetHpLossTarget()).Append(one is AiCharacter enemy && enemy.IsActionDisabled<DealDamage>());
            // A variable stat gives its current value as well, so a loss that leaves the full
            // value alone still shows.
            foreach (BaseStat stat in one.GetStatCollection()!.Stats.Values)
                text.Append(' ').Append(stat.Value).Append('/').Append((stat as VariableStat)?.CurrentValue);
            // The count stands beside the sum because modifiers of +3 and -3 add up to 0, just
            // like none.
            foreach (List<DamageModifier> modifiers in (IEnumerable<List<DamageModifier>>)[.. one.GetDamageOutput().Modifiers.Values, .. one.GetResistances().Modifiers.Values])
                text.Append(' ').Append(modifiers.Count).Append(' ').Append(modifiers.Sum(modifier => modifier.Value));
            foreach (IPermanent permanent in one.GetPermanentCollection())
                text.Append(' ').Append(permanent.GetID()).Append(permanent.GetStacks()?.CurrentValue);
        }
        return text.ToString();
    }

    /// <summary>
    /// Describes for a hang what the game may be waiting for. Most parts can be null then, and
    /// leave a gap in the text.
    /// </summary>
    static string Where() => $"{Round.GetCurrent()?.GetType().Name}, {Turn.GetCurrent()?.GetType().Name}, switching {Turn.IsSwitching}, {GameState.GetFirst()}, chain {ActionChain.IsBusy()}, stack {Battle.IsBusyStack()}, cleanup {Battle.CardCleanup.Count}, preview {Hand.InPreview?.GetID()}, "
        + $"waiting {string.Join(" ", ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(" ", Window.OpenWindows.Select(window => window.GetType().Name))}, playing {string.Join(" ", Battle.GetCurrent()?.PlayStack.Select(card => card.GetID()) ?? [])}";
}
