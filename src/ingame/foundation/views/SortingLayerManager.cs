/*
 * Puts a canvas on a named sorting layer with an order, and turns between the layer enum and the
 * names the host knows. DefineLayers has to register those names first, because SetSortingLayer
 * passes layers on as text.
 */
namespace Teka;

/// <summary>Sets the layer, the order and the override flag of a canvas.</summary>
static class SortingLayerManager
{
    /// <summary>Tells the host which layers there are; once, before anything is shown.</summary>
    public static void DefineLayers() => SortingLayers.Define(Enum.GetNames<ESortingLayer>());

    public static void SetSortingLayer(Canvas? canvas, ESortingLayer layer, bool overrideSorting, int order)
    {
        if (!canvas.Exists())
            return;
        canvas.Overrides = overrideSorting;
        canvas.Layer = EnumToName(layer);
        canvas.Order = order;
    }

    public static void EnableSorting(Canvas? canvas, ESortingLayer layer, int order) => SetSortingLayer(canvas, layer, true, order);
    public static void DisableSorting(Canvas? canvas, ESortingLayer layer, int order) => SetSortingLayer(canvas, layer, false, order);
    /// <summary>
    /// Keeps the order but turns the override on. The 0 only fills the argument for a null canvas,
    /// which is then left alone.
    /// </summary>
    public static void ChangeLayer(Canvas? canvas, ESortingLayer layer) => SetSortingLayer(canvas, layer, true, canvas?.Order ?? 0);

    /// <summary>
    /// Needs a canvas that exists; nothing is checked here.
    /// </summary>
    public static void SetOderInLayer(Canvas canvas, int order)
    {
        canvas.Overrides = true;
        canvas.Order = order;
    }

    public static string EnumToName(ESortingLayer layer) => layer.ToString();
    public static ESortingLayer NameToEnum(string? name) => UtilEnum.QuickParse<ESortingLayer>(name);
}
