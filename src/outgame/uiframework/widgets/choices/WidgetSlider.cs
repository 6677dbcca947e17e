namespace Outgame.UI.Widget;

/// <summary>A whole number between two ends, with any of these on it: buttons called "plus" and "minus", a slider, a text called "value".</summary>
class WidgetSlider : Widget<WidgetProperties>, IWidget<int>, IWidgetCommon
{
    [Authored] int minValue, maxValue = 10, sliderValue;

    Button? plus, minus;
    Slider? bar;
    Label? digit;
    bool isShowing;

    /// <summary>Told the value whenever it is set, changed or not.</summary>
    public Action<int>? Callback { get; set; }

    public int Get() => sliderValue;

    public void Set(int value) => Override(value);

    /// <summary>New ends. The value is kept between them, and nobody is told.</summary>
    public void SetRange(int min, int max)
    {
        (minValue, maxValue) = (min, Math.Max(min, max));
        sliderValue = Math.Clamp(sliderValue, minValue, maxValue);
        SetForOthers();
    }

    public void Plus() => Override(sliderValue + 1);

    public void Minus() => Override(sliderValue - 1);

    /// <summary>A value beyond the ends leaves it as it is.</summary>
    public void Override(int value)
    {
        if (value >= minValue && value <= maxValue)
            sliderValue = value;
        SetForOthers();
        Callback?.Invoke(sliderValue);
    }

    public void SetForOthers()
    {
        plus?.UnlockButton(sliderValue < maxValue);
        minus?.UnlockButton(sliderValue > minValue);
        digit?.Text = sliderValue.ToString();
        isShowing = true;
        if (bar != null)
            (bar.Min, bar.Max, bar.Value) = (minValue, maxValue, sliderValue);
        isShowing = false;
        foreach (WidgetDefaultChild child in children.OfType<WidgetDefaultChild>())
            child.Press(sliderValue);
    }

    void IWidgetCommon.UnsetForOthers() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        (plus, minus) = (Object.Find("plus")?.Get<Button>(), Object.Find("minus")?.Get<Button>());
        (bar, digit) = (Object.GetBelow<Slider>(), Object.Find("value")?.Get<Label>());
        plus?.Clicked.Add(Plus);
        minus?.Clicked.Add(Minus);
        SetForOthers();
        bar?.Changed.Add(FollowBar);
    }

    /// <summary>The handle clicks from step to step; halfway between two it takes the lower.</summary>
    void FollowBar(float place)
    {
        if (isShowing)
            return;
        int nearest = (int)MathF.Ceiling(place - 0.5f);
        if (nearest == sliderValue)
        {
            SetForOthers();
            return;
        }
        Override(nearest);
        AudioManager.Instance.PlaySE(AudioInjector.ClipOf(bar!));
    }
}
