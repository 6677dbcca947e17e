namespace Teka;

/// <summary>The full-screen view in which the player looks through a deck, a pile or the talismans.</summary>
static class EntityInspector
{
    public const string TemplatePath = "Prefabs/EntityInspector";

    public static EntityInspectorView? Inspector => null;
    /// <summary>What is shown now. A layout serves one inspection only.</summary>
    public static IEntityLayout? InspectionLayout => null;

    public static void Inspect(IEntityLayout layout, bool hideReturn = false) { }

    public static void Close() { }

    public static bool IsInspecting(BaseEntity? entity) => false;

    public static bool IsCardCollection() => false;

    public static void EnableReturn(bool enable) { }

    /// <summary>Shows copies in place of the cards of an open card grid.</summary>
    public static void MirrorIfCardLayout() { }
}

class EntityInspectorView : EntityView
{
    public SceneObject? LayoutSlot => null;

    public void EnableReturn(bool enable) { }

    public void HideReturn(bool hide) { }

    public void Close() { }
}
