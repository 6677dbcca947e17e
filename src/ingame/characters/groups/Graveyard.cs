/*
 * Collects dead fighters and shows them in a grid of the EntityInspector. A tap or double tap goes
 * through ToggleInspection, which opens the grid or closes it, while TryInspect opens it in any
 * case.
 */
namespace Teka.Characters;

/// <summary>The fallen of a battle. The player can look through them.</summary>
class Graveyard() : TargetableGroup<ICharacter, EntityGroupModel, GraveyardView>(new(-1), null), IClickableEntity, IInspectableGroup
{
    /// <summary>
    /// The grid opened last from here. Comparing it with the inspector's layout shows whether it is
    /// still on display; if another layout has taken its place, the next tap opens a new grid
    /// instead of closing.
    /// </summary>
    EntityGrid<ICharacter>? inspectable;

    public void ToggleInspection()
    {
        if (inspectable != null && EntityInspector.InspectionLayout == inspectable)
            Uninspect();
        else
            Inspect();
    }

    public void Inspect()
    {
        inspectable = new EntityGrid<ICharacter>(GetEntities());
        EntityInspector.Inspect(inspectable);
    }

    public void Uninspect()
    {
        inspectable = null;
        EntityInspector.Close();
    }

    public bool TryInspect()
    {
        Inspect();
        return true;
    }

    public void Close() => Uninspect();

    public virtual void OnTap(TapEvent tap) => ToggleInspection();

    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) => ToggleInspection();

    public virtual void OnLongTapRelease(LongTapEvent longTap) { }

    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    public virtual void OnLongPress(PointerDownEvent? press) { }
}

class GraveyardView : EntityGroupView;
