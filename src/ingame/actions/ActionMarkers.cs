namespace Teka.ActionSystem;

// What an action implements decides when it may resolve and where the chain puts it. Markers are inherited.

/// <summary>Resolves while a battle is ready.</summary>
interface ICombatAction;

/// <summary>Resolves while no battle is ready.</summary>
interface INonCombatAction;

interface ICrossCombatAction : ICombatAction, INonCombatAction;

/// <summary>Waits until the chain has run empty.</summary>
interface IInteruption;

/// <summary>Comes back to the chain after what is on it, one a step.</summary>
interface ILateAction;

/// <summary>Is never put on the chain itself.</summary>
interface INonRessolveableAction;

/// <summary>Has a lasting effect. An ability gives the action its own duration when it posts it.</summary>
interface IOngoingAction
{
    BaseDuration? Duration { get; set; }
    /// <summary>What an action gets that has no duration of its own.</summary>
    BaseDuration DefaultDuration => BaseDuration.EndOfCombat;
}

static class OngoingActions
{
    public static BaseDuration GetDuration(this IOngoingAction action) => action.Duration ??= action.DefaultDuration;
    public static void SetDuration(this IOngoingAction action, BaseDuration? duration) => action.Duration = duration ?? action.DefaultDuration;
}

/// <summary>Happens again when a saved run is continued.</summary>
interface ILoadableAction;

/// <summary>Looks its subject up by an id.</summary>
interface ILookupAction
{
    void SetTargetID(string id);
}

/// <summary>Shows its effect before its popup.</summary>
interface ICompoundAction;

interface ITargetiveAction;

interface IDamagingAction
{
    EDamageSource GetDamageSource();
    EDamagePattern GetDamagePattern();
    int GetRessolveCount();
}
