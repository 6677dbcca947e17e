namespace Teka.ActionSystem;

/// <summary>The kinds of actions that a character may not use. Bars count by the exact class and end one by one.</summary>
class ActionRestriction
{
    /// <summary>How many bars are on each kind.</summary>
    public Dictionary<Type, ModifiableStat> Restrictions { get; } = [];

    /// <param name="duration">Until the end of the combat when there is none.</param>
    public void Disable<T>(BaseDuration? duration) where T : BaseAction
    {
        if (!Restrictions.TryGetValue(typeof(T), out ModifiableStat? bars))
            Restrictions.Add(typeof(T), bars = new CharacterStat(0));
        bars.AddModifier(Modifier.PlusOne(duration, bars));
    }

    /// <summary>Lifts every bar on the kind.</summary>
    public void Enable<T>() where T : BaseAction => Restrictions.GetValueOrDefault(typeof(T))?.ClearModifiers(EEffectAffinity.All);

    public bool IsDisabled(BaseAction? action) => action != null && IsDisabled(action.GetType());
    public bool IsDisabled<T>() where T : BaseAction => IsDisabled(typeof(T));

    bool IsDisabled(Type kind) => Restrictions.GetValueOrDefault(kind)?.Value > 0;
}
