/*
 * Gives the player items, throws them away, turns them into others and switches their abilities on
 * or off. Obtain makes each item from an ID or a match, shows it outside battle and hands it to
 * TryObtain, which raises ObtainEvent once it is taken. Dispose puts the loss between
 * PreDisposeEvent and DisposeEvent, and Replace changes its target in place. These steps wait on
 * windows and pauses, so Obtain asks the game state again after them instead of remembering it.
 */
namespace Teka.ActionSystem;

/// <summary>Gives the player new items, as many as the action is strong. T is <see cref="Card"/>, <see cref="Potion"/> or <see cref="Relic"/>.</summary>
class Obtain<T> : BasePlayerAction, ICrossCombatAction where T : class, IPickable
{
    readonly string pickupID = "";
    readonly BaseMatch? matching;
    /// <summary>A card also joins the battle that is going on.</summary>
    readonly bool addToCombat;

    public Obtain(string pickupID, bool addToCombat, int intensity) : base(intensity) => (this.pickupID, this.addToCombat) = (pickupID, addToCombat);

    public Obtain(BaseMatch? matching, bool addToCombat, int intensity) : base(intensity) => (this.matching, this.addToCombat) = (matching, addToCombat);

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return default;
        for (int i = 0; i < Intensity; i++)
        {
            // An item that can't be made or taken uses up its turn: with Intensity 3 and one
            // failure, at most two items arrive.
            if (MakeItem() is not { } item || !item.CanObtain())
                continue;
            if (!GameState.IsOngoing(EGameState.Battling))
            {
                // Waits out a pickup that is still asking for a target, so that the window below
                // doesn't open in the middle of it.
                while (GameState.IsOngoing(EGameState.SelectTargetPickup))
                    yield return default;
                if (item.IsHiddenView())
                {
                    item.ObtainImmediate();
                    yield break;
                }
                item.PreviewStats();
                yield return Wait.For(PickupWindows.ShowObtained(item));
            }
            yield return GameTick.wait150ms;
            yield return Wait.For(TryObtain(item));
        }
    }

    /// <summary>
    /// Without a match the ID decides. For cards the match first goes through
    /// ApplyCategoryRestriction, and the filter at the end keeps relics the player already has from
    /// being drawn again.
    /// </summary>
    T? MakeItem() => matching == null
        ? DatabaseManager.Instantiate<T>(pickupID)
        : DatabaseManager.Instantiate<T>(typeof(T) == typeof(Card) ? CardMatch.ApplyCategoryRestriction(matching) : matching, model => !PlayerInventory.HasRelic(model as RelicModel));

    IEnumerator<Wait> TryObtain(T item)
    {
        // Asked a second time because a window and a pause may lie between the first check and
        // this one, and the answer can have changed.
        if (!item.CanObtain())
            yield break;
        yield return Wait.For(item.StartObtain());
        GameEvents.RaiseEvent(new ObtainEvent<T>(item));
        // The battle is asked about only now, after StartObtain has ended. The card enters the
        // combat deck by its ID, through a posted action of its own.
        if (addToCombat && item is Card && GameState.IsOngoing(EGameState.Battling))
            Post(new AddCard(ActionUser, new Target(EZone.CombatDeck, ETargetSelection.Random), item.GetID(), 1, 1));
    }
}

/// <summary>Throws items away.</summary>
/// <param name="isSelfDispose">Only where the item that acts is itself among the targets.</param>
class Dispose<T>(IActionUser? actionUser, BaseTarget? target, bool isSelfDispose) : BasePickupAction<T>(actionUser, target) where T : class, IPickable
{
    public Dispose(bool isSelfDispose = false) : this(Player.Hero, new Target(EZone.PotionZone, ETargetSelection.Random), isSelfDispose) { }

    protected override IEnumerator<Wait> EndResolve()
    {
        // Without the flag the base ending runs in any case. With it, the source of the ability
        // must be a T and one of the Targets, or the base ending is skipped.
        if (!isSelfDispose || SourceAbility?.Source is T self && Targets.Contains(self))
            yield return Wait.For(base.EndResolve());
    }

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(ThrowAway);

    IEnumerator<Wait> ThrowAway(T item)
    {
        // Raised before anything happens to the item, so listeners can still act on it;
        // DisposeEvent follows only when WaitForDispose has ended.
        GameEvents.RaiseEvent(new PreDisposeEvent<T>(item));
        // She has to be told what an answer has taken, unless she picked it herself.
        bool isTakenByChance = SourceAbility?.Source is HappeningOption && Target?.Selection == ETargetSelection.Random;
        // An item picked by the player herself outside battle and its results goes without a
        // window.
        if (isTakenByChance || GameState.IsOngoing(EGameState.Battling) || GameState.IsOngoing(EGameState.BattleResults))
            yield return Wait.For(PickupWindows.ShowDisposed(item, SourceAbility?.Source));
        yield return Wait.For(item.WaitForDispose());
        GameEvents.RaiseEvent(new DisposeEvent<T>(item));
    }
}

/// <summary>Turns items or enemies into others that match. T is the model type that is searched.</summary>
class Replace<T>(BaseMatch? replacementCondition) : TargetiveAction<IReplaceable>(null, null, 1, 1), ICrossCombatAction where T : EntityModel
{
    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(DoReplace);

    IEnumerator<Wait> DoReplace(IReplaceable target)
    {
        BaseMatch? condition = typeof(T) == typeof(CardModel) ? CardMatch.ApplyCategoryRestriction(replacementCondition) : replacementCondition;
        // When no model matches, the target stays as it was and no window opens.
        if (DatabaseManager.FindRandom<T>(condition) is not { } replacement)
            yield break;
        // Only between fights is there time to compare.
        IEntity? before = GameState.IsOngoing(EGameState.Battling) ? null : target.NewCopy();
        // Changes the target itself, which is why the copy had to be taken before: the window
        // needs both the old state and the new one.
        target.Replace(replacement.ID);
        if (before == null)
            yield break;
        while (Window.IsAnyOpen())
            yield return default;
        yield return GameTick.wait100ms;
        yield return Wait.For(PickupWindows.ShowChanged(before, target));
    }
}

class DisableItem<T>() : BasePickupAction<T>(null, null) where T : class, IPickable
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(DisableAbilities);

    static IEnumerator<Wait> DisableAbilities(T item)
    {
        item.DisableAbilities();
        yield return default;
    }
}

class EnableItem<T>() : BasePickupAction<T>(null, null) where T : class, IPickable
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(EnableAbilities);

    static IEnumerator<Wait> EnableAbilities(T item)
    {
        item.EnableAbilities();
        yield return default;
    }
}
