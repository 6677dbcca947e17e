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
