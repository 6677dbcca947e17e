/*
 * Copies, moves or clears what has been put on characters: modifiers of stats, statuses and
 * powers. Stat copies and transfers both start from the list that StatCopies.FindModifiers
 * gathers; a copy leaves the source as it is, while a transfer takes each modifier off once its
 * replacement has resolved. The full-state actions post new statuses and powers for the recipient
 * through PostPermanents. CopyFullState then copies the modifiers directly, whereas
 * TransferFullState posts a TransferStat and after it a ClearFullState for the same character.
 */
namespace Teka.ActionSystem;

static class StatCopies
{
    /// <summary>What has been put on the stat, or on any stat.</summary>
    public static List<BaseModifier> FindModifiers(IHasStatCollection source, EStat stat, EEffectAffinity affinity)
    {
        // A list of its own, filled at once, so that TransferFrom can remove modifiers from the
        // source while it walks the result. A source without a stat collection gives an empty
        // list.
        var found = new List<BaseModifier>();
        foreach (ModifiableStat held in source.GetStatCollection()?.GetAllStats<ModifiableStat>() ?? [])
            if (stat == EStat.Any || held.StatType == stat)
                found.AddRange(held.GetModifiers().Where(modifier => affinity == EEffectAffinity.All || modifier.Affinity == affinity));
        return found;
    }

    /// <param name="linkDuration">The copies end with what they were copied from, if not before.</param>
    public static void Copy(IHasStatCollection source, IHasStatCollection? recipient, EStat stat, EEffectAffinity affinity, bool linkDuration, BaseDuration duration)
    {
        // A modifier is skipped where the recipient is null, has no stat collection or does not
        // hold that stat. The others are handed to GameTick, because this method is no iterator
        // and cannot wait for them itself.
        foreach (BaseModifier modifier in FindModifiers(source, stat, affinity))
            if (recipient?.GetStatCollection()?.Contains(modifier.TargetStat) == true)
                GameTick.RunCoroutine(recipient.ModifyStat(new Modifier(modifier, linkDuration), duration));
    }
}

/// <summary>Gives the user what has been put on the targets' stats.</summary>
class CopyStat(EStat stat, BaseTargetModel? recipient, EEffectAffinity targetAffinity, bool linkDuration, int repeats)
    : BaseStatAction(Player.Hero, BaseTarget.RandomEnemy, stat, 0, repeats), ICombatAction, IOngoingAction
{
    /// <summary>As the data names it. The copies go to the user all the same.</summary>
    public BaseTargetModel? Recipient { get; } = recipient;
    public BaseDuration? Duration { get; set; }

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(CopyPasteFrom);

    IEnumerator<Wait> CopyPasteFrom(IHasStatCollection target)
    {
        yield return default;
        // A user that holds no stats becomes null in the cast, and Copy then adds nothing.
        StatCopies.Copy(target, ActionUser as IHasStatCollection, Stat, targetAffinity, linkDuration, this.GetDuration());
    }
}

/// <summary>Moves over what has been put on the targets' stats.</summary>
class TransferStat(IActionUser? actionUser, BaseTarget? target, EStat stat, BaseTargetModel? recipient, EEffectAffinity targetAffinity, int repeats)
    : BaseStatAction(actionUser, target, stat, 0, repeats), ICombatAction
{
    public TransferStat(EStat stat, BaseTargetModel? recipient, EEffectAffinity targetAffinity, int repeats)
        : this(Player.Hero, BaseTarget.RandomEnemy, stat, recipient, targetAffinity, repeats) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveAsynchronously(TransferFrom);

    IEnumerator<Wait> TransferFrom(IHasStatCollection target)
    {
        yield return default;
        // Worked out once before the loop, so that all modifiers from this target go to the same
        // receiver.
        BaseTarget? receiver = NewRecipient(recipient);
        foreach (BaseModifier modifier in StatCopies.FindModifiers(target, Stat, targetAffinity))
        {
            // Rebuilt from its stat, type, value and duration as an action of its own. It runs
            // once per modifier, whatever the repeats of this transfer.
            var move = new ModifyStat(ActionUser, receiver, modifier.TargetStat, modifier.ModifierType, modifier.Value, modifier.GetDuration(), 1);
            yield return Wait.For(move.ResolveWithin());
            // Comes after the wait, so the modifier stays on the target until the new one has
            // resolved.
            target.GetStatCollection()?.RemoveModifier(modifier);
        }
    }
}

/// <summary>An action on all that a fight has put on a character: statuses, powers and changes of stats.</summary>
abstract class FullStateAction(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity) : BaseCharacterAction(actionUser, target, 1, 1), ICombatAction
{
    protected EEffectAffinity TargetAffinity { get; } = targetAffinity;

    /// <summary>The recipient gets the same statuses and powers, over the chain.</summary>
    protected void PostPermanents(ICharacter source, BaseTarget? recipient)
    {
        // Stacks are read here, while the actions are built, so a later clearing of the source
        // does not change the amounts that were posted.
        PermanentCollection held = source.GetPermanentCollection();
        foreach (Status status in held.GetAll<Status>(TargetAffinity))
            Post(new ApplyStatus(ActionUser, recipient, status.GetID(), status.Stacks.CurrentValue, -1));
        foreach (Power power in held.GetAll<Power>(TargetAffinity))
            Post(new AddPower(ActionUser, recipient, power.GetID(), power.Stacks.CurrentValue, 1));
    }
}

class CopyFullState(EEffectAffinity targetAffinity) : FullStateAction(null, null, targetAffinity)
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Copy);

    IEnumerator<Wait> Copy(ICharacter target)
    {
        PostPermanents(target, NewRecipient(null));
        // Called directly and not posted. The link ends the copies with their originals, and the
        // end of combat is the latest they can last.
        StatCopies.Copy(target, ActionUser as IHasStatCollection, EStat.Any, TargetAffinity, true, BaseDuration.EndOfCombat);
        // The work is done by now; the yield is what makes this method an iterator, as its return
        // type demands.
        yield return default;
    }
}

class TransferFullState(BaseTargetModel? recipient, EEffectAffinity targetAffinity) : FullStateAction(null, null, targetAffinity)
{
    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(Transfer);

    IEnumerator<Wait> Transfer(ICharacter target)
    {
        PostPermanents(target, NewRecipient(recipient));
        // The character is passed as a fixed target, since the shorter constructor of TransferStat
        // would aim at a random enemy.
        Post(new TransferStat(ActionUser, new Target(target), EStat.Any, recipient, TargetAffinity, Repeats));
        // PostPermanents only gives the recipient new statuses and powers. It is this action that
        // takes the old ones off the character.
        Post(new ClearFullState(ActionUser, new Target(target), TargetAffinity));
        yield return default;
    }
}

class ClearFullState(IActionUser? actionUser, BaseTarget? target, EEffectAffinity targetAffinity) : FullStateAction(actionUser, target, targetAffinity)
{
    public ClearFullState(EEffectAffinity targetAffinity) : this(null, null, targetAffinity) { }

    protected override IEnumerator<Wait> DoResolve() => RessolveSynchronously(ClearState);

    IEnumerator<Wait> ClearState(ICharacter target)
    {
        // The permanents are gone before the modifiers are cleared, as the wait holds back the
        // next step.
        yield return Wait.For(target.GetPermanentCollection().RemovePermanents<IPermanent>(TargetAffinity));
        target.GetStatCollection()?.ClearModifiers(EStat.All, TargetAffinity);
        yield return default;
    }
}
