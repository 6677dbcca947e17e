namespace Outgame.UI.Core;

/// <summary>Holds a value and tells its children, which pass it on to the behaviours of kind <typeparamref name="T"/> on their objects.</summary>
abstract class Widget<T> : Component where T : class
{
    /// <summary>Off: children are added by code.</summary>
    [Authored] protected bool automaticParenting = true;

    protected readonly List<WidgetChild<T>> children = [];

    protected List<T> properties => field ??= [.. Object.Components.OfType<T>()];

    public void AddChild(WidgetChild<T> child)
    {
        child.parent = this;
        children.Add(child);
    }

    protected override void OnCreate()
    {
        if (!automaticParenting)
            return;
        foreach (WidgetChild<T> child in Object.GetAll<WidgetChild<T>>())
            AddChild(child);
    }
}

abstract class WidgetChild<T> : Component where T : class
{
    public Widget<T>? parent { get; set; }

    protected List<T> properties => field ??= [.. Object.Components.OfType<T>()];
}

/// <summary>What an object does when its widget's value comes and goes.</summary>
abstract class WidgetProperties : Component
{
    public virtual void Do() { }
    public virtual void Do(int value) { }
    public virtual void Undo() { }
    public virtual void Undo(int value) { }
    public virtual void DoOut() { }
    public virtual void UndoOut() { }
}
