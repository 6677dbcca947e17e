namespace Outgame.UI.Widget;

/// <summary>Where a press has landed, seen from the middle of the list.</summary>
record TapEffect(Vector2 Position);

/// <summary>One small effect for each press, which leaves by itself.</summary>
class WidgetItemBoxTapEffect : WidgetItemBox<TapEffect>
{
    public override PWidgetItemBoxItem<TapEffect> Add(TapEffect? record)
    {
        var cell = (PWidgetItemBoxTapEffect)base.Add(record);
        Tweens.Pause(cell.AutoOffTimer, Object).Then(() => Remove(cell));
        return cell;
    }
}

class PWidgetItemBoxTapEffect : PWidgetItemBoxItem<TapEffect>
{
    /// <summary>Seconds that it stays: as long as its particles, at least.</summary>
    [Authored] public float AutoOffTimer { get => Math.Max(field, PoolableParticle.LengthOf(Object)); set; }

    public override void Reset(TapEffect? record)
    {
        base.Reset(record);
        Object.LocalPosition = record?.Position ?? default;
    }
}
