namespace Teka.ActionSystem;

/// <summary>An action on what its target selects. Each posting selects with a target of its own.</summary>
abstract class TargetiveAction<T>(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : GameAction(actionUser, intensity, repeats), ITargetiveAction
    where T : class
{
    List<T> targets = [];

    public BaseTarget? Target { get; set; } = target;
    /// <summary>What the target selects now; without one what was selected last.</summary>
    public List<T> Targets => Target == null ? targets : targets = Target.GetSelected<T>();

    protected override void SetSourceAbility(BaseAbility ability)
    {
        base.SetSourceAbility(ability);
        Target = ability.Target?.Clone();
    }

    protected override IEnumerator<Wait> EndResolve()
    {
        bool showsEffectFirst = this is ICompoundAction;
        if (showsEffectFirst)
            yield return Wait.For(base.EndResolve());
        if (RessolveCount <= (showsEffectFirst ? 1 : 0))
            yield return OnRessolve == null ? default : Wait.For(OnRessolve());
        yield return Wait.For(PlayEffects());
        if (!showsEffectFirst)
            yield return Wait.For(base.EndResolve());

        // Repeats hit the same targets, unless these are drawn by lot.
        if (Target != null && (RessolveCount >= Repeats || !Target.IsLockOn()))
            Target.Clear();
    }

    public override IEnumerator<Wait> Preview(BaseAbility ability)
    {
        while (!Dungeon.IsReady)
            yield return default;
        if (ability.Target is not { } target)
            yield break;
        SourceAbility = ability;
        GameState.Start(EGameState.Target);
        target.SetSourceAction(this);
        target.StartPreview();
        if (target is not RandomTarget)
            yield return Wait.For(target.Select());
        GameState.EndOnlyTop(EGameState.Target);
        target.SetSourceAction(null);
        SourceAbility = null;
    }

    /// <summary>Who gets what the action takes from its targets or copies: the user where the model names nobody.</summary>
    protected BaseTarget? NewRecipient(BaseTargetModel? model)
    {
        bool isNamed = model is not (null or { Selection: ETargetSelection.None, TargetArchive: EArchiveTarget.None });
        return (isNamed ? BaseTarget.New(model, ActionUser, ActionUser, null) : null) ?? (ActionUser == null ? null : new Target(ActionUser));
    }

    /// <summary>Starts the effect on all targets in the same frame and waits for all.</summary>
    protected IEnumerator<Wait> RessolveSynchronously(Func<T, IEnumerator<Wait>> action) => RessolveSynchronously(Targets, action);

    protected static IEnumerator<Wait> RessolveSynchronously(List<T> targets, Func<T, IEnumerator<Wait>> action)
    {
        Routine?[] started = [.. targets.Where(target => target != null).Select(target => GameTick.RunCoroutine(action(target)))];
        foreach (Routine? routine in started)
            yield return Wait.For(routine);
    }

    /// <summary>One target after the other.</summary>
    protected IEnumerator<Wait> RessolveAsynchronously(Func<T, IEnumerator<Wait>> action)
    {
        foreach (T target in Targets.ToArray())
        {
            if (target != null)
                yield return Wait.For(action(target));
        }
    }

    /// <summary>Effects that are made for it play with every repeat, in a second form from then on where there is one; others only at the beginning.</summary>
    IEnumerator<Wait> PlayEffects()
    {
        if (Target == null || (string.IsNullOrEmpty(VisualEffect) && string.IsNullOrEmpty(SoundEffect)))
            yield break;
        // Most actions choose only when they resolve, which is after their effect.
        if (Target.GetVfxCenters().Count == 0 && (Targets.Count == 0 || Target.GetVfxCenters().Count == 0))
            yield break;
        Template? effect = VFX.FindVFX(VisualEffect);
        bool isMulti = VFX.IsMultiEffect(effect);
        if (!string.IsNullOrEmpty(SoundEffect) && (isMulti || RessolveCount <= 1))
            SFX.Enqueue(SoundEffect, SFX.ActionSFXVolume);
        if (effect == null || (!isMulti && RessolveCount >= 2))
            yield break;
        string continued = VisualEffect + "_cont";
        yield return Wait.For(VFX.PlayAt(RessolveCount > 1 && VFX.FindVFX(continued) != null ? continued : VisualEffect, Target, default, true, ESortingLayer.ActionVFX, 0));
    }
}

/// <summary>An action on cards; by itself on the top card of the draw pile.</summary>
abstract class BaseCardAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<Card>(actionUser, target, intensity, repeats)
{
    protected BaseCardAction(int intensity, int repeats) : this(Player.Hero, new Target(EZone.CombatDeck, ETargetSelection.Top), intensity, repeats) { }
}

/// <summary>An action on characters. While the heroine is dead, abilities can post none but a revival.</summary>
abstract class BaseCharacterAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<ICharacter>(actionUser, target, intensity, repeats)
{
    public override void PostFor(BaseAbility ability)
    {
        if (this is Revive || Player.Hero?.IsDead() != true)
            base.PostFor(ability);
    }
}

abstract class BaseHeroAction(IActionUser? actionUser, BaseTarget? target, int intensity, int repeats) : TargetiveAction<PlayerCharacter>(actionUser, target, intensity, repeats)
{
    protected BaseHeroAction(int intensity, int repeats) : this(Player.Hero, BaseTarget.Hero, intensity, repeats) { }
}

abstract class BaseStatAction(IActionUser? actionUser, BaseTarget? target, EStat stat, float intensity, int repeats)
    : TargetiveAction<IHasStatCollection>(actionUser, target, (int)MathF.Floor(intensity), repeats)
{
    public EStat Stat { get; } = stat;
}

/// <summary>An action on one status by id, or on all that match a condition.</summary>
abstract class BaseStatusAction(IActionUser? actionUser, BaseTarget? target, string statusID, BaseMatch? statusMatching, int stacks, int repeats)
    : TargetiveAction<IHasPermanents>(actionUser, target, stacks, repeats), ICombatAction
{
    public List<StatusModel> Statuses => field ??= ActionModels.Find<StatusModel>(statusID, statusMatching);

    /// <summary>One status after the other, each on all targets together.</summary>
    protected IEnumerator<Wait> ForEachStatus(Func<StatusModel, PermanentCollection, IEnumerator<Wait>> step)
    {
        foreach (StatusModel status in Statuses)
            yield return Wait.For(RessolveSynchronously(target => step(status, target.GetPermanentCollection())));
    }
}

/// <summary>An action on one power by id, or on all that match a condition.</summary>
abstract class BasePowerAction(IActionUser? actionUser, BaseTarget? target, string powerID, BaseMatch? powerMatching, int stacks, int repeats)
    : TargetiveAction<IHasPermanents>(actionUser, target, stacks, repeats), ICombatAction
{
    public string PowerID { get; } = powerID;
    public List<PowerModel> Powers => field ??= ActionModels.Find<PowerModel>(PowerID, powerMatching);

    /// <summary>One power after the other, each on all targets together.</summary>
    protected IEnumerator<Wait> ForEachPower(Func<PowerModel, PermanentCollection, IEnumerator<Wait>> step)
    {
        foreach (PowerModel power in Powers)
            yield return Wait.For(RessolveSynchronously(target => step(power, target.GetPermanentCollection())));
    }

    /// <summary>The powers of a character that are meant.</summary>
    protected List<Power> FindOn(IHasPermanents source)
        => source.GetPermanentCollection().GetAll<Power>(EEffectAffinity.All).FindAll(power => powerMatching?.IsMatch(power) ?? power.GetID() == PowerID);
}

static class ActionModels
{
    /// <summary>The model of that id, or all that match. With neither there is none: a missing id must not mean everything.</summary>
    public static List<M> Find<M>(string id, BaseMatch? matching) where M : EntityModel
        => matching != null ? [.. DatabaseManager.GetAll<M>().Where(matching.IsMatch)] : DatabaseManager.Find<M>(id) is { } found ? [found] : [];

    /// <summary>An action about a kind of actions that is only known at run time, such as <c>Disable&lt;TakeTurn&gt;</c>; none where it is no action.</summary>
    public static BaseAction? Make(Type genericAction, Type? kind, params object[] arguments)
        => kind?.IsAssignableTo(typeof(BaseAction)) == true ? (BaseAction?)Activator.CreateInstance(genericAction.MakeGenericType(kind), arguments) : null;
}

abstract class BasePickupAction<T>(IActionUser? actionUser, BaseTarget? target) : TargetiveAction<T>(actionUser, target, 0, 1), ICrossCombatAction where T : class;
