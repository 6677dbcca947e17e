namespace Host;

/// <summary>
/// A sheet on which everything below its object is drawn. Without <see cref="Overrides"/> it lies in its parent canvas, in the order of the tree;
/// with it, or without a canvas above, it is sorted among all canvases by layer and order.
/// </summary>
public class Canvas : Component
{
    /// <summary>The name of a sorting layer; see <see cref="SortingLayers"/>.</summary>
    [Authored]
    public string Layer
    {
        get;
        set
        {
            field = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    } = SortingLayers.Default;

    [Authored] public int Order { get; set; }

    [Authored] public bool Overrides { get; set; }

    /// <summary>Whether pointers reach what lies on it.</summary>
    [Authored] public bool TakesPointer { get; set; } = true;

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf(SortingLayers.Default);

    protected override void OnEnable() => Sheets.Add(this);

    protected override void OnDisable() => Sheets.Remove(this);
}

/// <summary>The named layers in which canvases are stacked, from back to front. The game says once which there are.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static string[] names = [Default];

    public static IReadOnlyList<string> Names => names;

    public static void Define(IEnumerable<string> backToFront) => names = [.. backToFront];

    /// <summary>Unknown layers count as the default one.</summary>
    public static int IndexOf(string layer)
    {
        int index = Array.IndexOf(names, layer);
        return index >= 0 ? index : Math.Max(0, Array.IndexOf(names, Default));
    }
}

/// <summary>Fades everything below its object, and decides whether it can be pressed.</summary>
public class CanvasGroup : Component
{
    [Authored] public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and toggles below look and act as switched off.</summary>
    [Authored] public bool Interactable { get; set; } = true;

    /// <summary>Off: pointers pass through to what lies behind.</summary>
    [Authored] public bool TakesPointer { get; set; } = true;
}

/// <summary>Cuts everything below its object off at its rectangle, for pointers too. A canvas that overrides its sorting escapes.</summary>
public class Mask : Component
{
    /// <summary>How far the cut is rounded at the corners.</summary>
    [Authored] public float Radius { get; set; }
}
