namespace Outgame.UI.Widget;

/// <summary>What a tutorial needs of a cell to find it, point at it and hear it pressed.</summary>
interface IMasterBoxItem
{
    Action? ScriptableShortPress { get; set; }
    Action? ScriptableLongPress { get; set; }
    void CleanScriptablePresses();
    Button? GetButton();
    SceneObject GetGameobject();
    IMasterData? GetMasterItem();
}

/// <summary>
/// A cell of a <see cref="WidgetItemBox{T}"/>. A kind of cell draws its record in <see cref="Reset"/> and answers in <see cref="ShortPress"/> and
/// <see cref="TimedPress"/>. A press that becomes a drag scrolls the list and is no press.
/// </summary>
class PWidgetItemBoxItem<T> : WidgetProperties, IMasterBoxItem, IPointerDown, IPointerUp, IPointerGate
{
    readonly PressClock press;

    /// <summary>The button that a cell is given when its template has none.</summary>
    Button? lent;

    public PWidgetItemBoxItem() => press = new(() => Run(ShortPress, ScriptableShortPress), () => Run(LongPress, ScriptableLongPress), TimedPress);

    /// <summary>Off for cells that only show something.</summary>
    [Authored] public bool Clickable { get; set { field = value; ShowPressable(); } } = true;

    [Authored] public bool IgnoreClickIfDragging { get; set; } = true;

    /// <summary>Milliseconds from which a press is a long one.</summary>
    [Authored] public int LongPressTime { get; set; } = 300;

    /// <summary>Milliseconds that the press is counted in.</summary>
    [Authored] public float UpdateInterval { get; set; } = 9;

    /// <summary>The picture that is pressed, mostly the record's icon.</summary>
    [Authored] public Image? PressArea { get; set; }

    public T? Item { get; set; }

    /// <summary>Whether it is there only to fill up a grid.</summary>
    public bool IsFiller => Item is null;

    public IMasterData? MasterItem => Item as IMasterData;

    /// <summary>The way to its list.</summary>
    public WidgetItemBoxChild Widget => field ??= Object.Force<WidgetItemBoxChild>();

    public Action? ScriptableShortPress { get; set; }
    public Action? ScriptableLongPress { get; set; }

    bool IPointerGate.TakesPointer => Clickable && !IsFiller;

    public void CleanScriptablePresses() => ScriptableShortPress = ScriptableLongPress = null;

    public Button? GetButton() => PressArea?.Get<Button>() ?? Object.GetBelow<Button>();

    public SceneObject GetGameobject() => Object;

    public T? GetMasterItem() => Item;

    IMasterData? IMasterBoxItem.GetMasterItem() => MasterItem;

    /// <summary>Shows a record. The cell may have shown another before, so set everything.</summary>
    public virtual void Reset(T? record)
    {
        Item = record;
        ShowPressable();
    }

    /// <summary>Makes its record the list's chosen one.</summary>
    public void Choose() => Widget.OutgoingPress(Item);

    public virtual void ShortPress() { }

    /// <summary>Let go after a long press.</summary>
    public virtual void LongPress() { }

    /// <summary>Held for long enough, and still down.</summary>
    public virtual void TimedPress() { }

    /// <summary>It has left its list.</summary>
    public virtual void Despawned() { }

    public virtual void SetAsset() { }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (Clickable && !IsFiller && Get<Button>()?.IsUsable != false)
            press.Press(Object, LongPressTime, UpdateInterval);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.IsDragging && !IgnoreClickIfDragging)
            StartRoutine(ReleaseAfterDrag());
        else if (!pointer.IsDragging && pointer.Over?.IsUnder(Object) == true)
            press.Release();
        else
            press.Cancel();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // A button on the picture takes the pointer before the cell does.
        if (PressArea?.Get<Button>() is { } inner && inner.Object != Object)
            inner.Object.Add(new Relay(this, inner));
        else if (GetButton() == null)
            lent = Object.Add<Button>();
        ShowPressable();
    }

    protected override void OnDisable() => press.Cancel();

    void ShowPressable() => lent?.Enabled = Clickable && !IsFiller;

    IEnumerator<Wait> ReleaseAfterDrag()
    {
        while (Pointer.IsDown)
            yield return default;
        press.Release();
    }

    static void Run(Action own, Action? extra)
    {
        own();
        extra?.Invoke();
    }

    sealed class Relay(PWidgetItemBoxItem<T> cell, Button button) : Component, IPointerDown, IPointerUp
    {
        public void OnPointerDown(PointerEvent pointer)
        {
            if (button.IsUsable)
                cell.OnPointerDown(pointer);
        }

        public void OnPointerUp(PointerEvent pointer) => cell.OnPointerUp(pointer);
    }
}
