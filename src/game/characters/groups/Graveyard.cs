/*
 * Joins a targetable group of characters with the handlers for inspection and pointer input, so
 * one object is both the collection and the thing that is tapped. It builds its own model and
 * starts with no view.
 */
namespace Teka.Characters;

class Graveyard() : TargetableGroup<ICharacter, EntityGroupModel, GraveyardView>(new(-1), null), IClickableEntity, IInspectableGroup
{
    public void ToggleInspection() { }

    public void Inspect() { }

    public void Uninspect() { }

    public bool TryInspect() => false;

    public void Close() { }

    public virtual void OnTap(TapEvent tap) { }

    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }

    public virtual void OnLongTapRelease(LongTapEvent longTap) { }

    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }

    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }

    public virtual void OnLongPress(PointerDownEvent? press) { }
}

class GraveyardView : EntityGroupView;
