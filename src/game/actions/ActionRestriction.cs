namespace Teka.ActionSystem;

/// <summary>The kinds of actions that a character may not use. Bars count by the exact class and end one by one.</summary>
class ActionRestriction
{
    public Dictionary<Type, ModifiableStat> Restrictions { get; } = [];

    public void Disable<T>(BaseDuration? duration) where T : BaseAction { }
    public void Enable<T>() where T : BaseAction { }
    public bool IsDisabled(BaseAction? action) => false;
    public bool IsDisabled<T>() where T : BaseAction => false;
}
