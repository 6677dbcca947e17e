namespace Outgame.UI.Widget;

/// <summary>Spreads the children of the row beside it over its whole width; too many of them overlap.</summary>
class LayoutDynamicSpacing : Component, ILateUpdate
{
    /// <summary>Of one child.</summary>
    [Authored(Required = true)] float width;

    public void LateUpdate()
    {
        int count = 0;
        for (int i = 0; i < Object.Children.Count; i++)
            count += Object.Children[i].IsOn ? 1 : 0;
        if (count < 2 || Get<Row>() is not { } row)
            return;
        float gap = (Object.Size.X - count * width) / (count - 1);
        if (row.Gap != gap)
            row.Gap = gap;
    }
}
