namespace Outgame.UI.Widget;

/// <summary>Stands between a widget and the behaviours on one of its parts: what the widget holds comes in, what is pressed goes out.</summary>
class WidgetDefaultChild : WidgetChild<WidgetProperties>
{
    IWidgetCommon? Common => parent as IWidgetCommon;

    public void Press(int digit) => properties.ForEach(behaviour => behaviour.Do(digit));

    public void Unpress(int digit) => properties.ForEach(behaviour => behaviour.Undo(digit));

    /// <summary>Tells the widget alone; its other parts hear nothing of it.</summary>
    public void OutgoingPress(int id) => Common?.Override(id);

    public void OutgoingUnpress() => Common?.UnsetForOthers();

    /// <summary>Makes a record the widget's current one.</summary>
    public void Outgoing<T>(T record) => ((IWidget<T>?)parent)?.Set(record);

    /// <summary>The widget's current record.</summary>
    public T? Current<T>() => parent == null ? default : ((IWidget<T>)parent).Get();
}

/// <summary>A cell's way to its list. Every cell gets one by itself.</summary>
class WidgetItemBoxChild : WidgetDefaultChild
{
    public void ButtonPress(int id) => Press(id);

    public void ButtonUnpress(int id) => Unpress(id);

    /// <summary>The list notes the choice, and every cell shows or clears its mark.</summary>
    public void OutgoingPress<T>(T record) => Outgoing(record);
}
