/*
 * Connects an entity to the GameEvents bus, so that pointer events raised by its view reach the
 * entity's own tap and drag methods. ShowView calls RegisterToInput and Hide calls
 * UnRegisterFromInput, so the two must name the same handlers. Events go out to the bus rather
 * than to one entity, hence each pointer handler asks IsMine first. The casts after that hold
 * because a handler is registered only once the matching interface test has passed.
 */
namespace Teka;

// What an entity hears: events in general, and pointers on its view while that is shown.
partial class BaseEntity
{
    protected void Listen<T>(GameEvents.EventDelegate<T> listener) where T : BaseEvent => GameEvents.AddEventListener(listener);

    protected void StopListening<T>(GameEvents.EventDelegate<T> listener) where T : BaseEvent => GameEvents.RemoveEventListener(listener);

    protected void Raise<T>(T gameEvent) where T : BaseEvent => GameEvents.RaiseEvent(gameEvent);

    void RegisterToInput()
    {
        // The two tests are independent, so a class with both interfaces hears taps and drags
        // alike.
        if (this is IClickableEntity)
        {
            Listen<TapEvent>(OnTap_Validate);
            Listen<LongTapEvent>(OnLongTapRelease_Validate);
            Listen<DoubleTapEvent>(OnDoubleTap_Validate);
            Listen<PointerEnterEvent>(OnPointerEnter_Validate);
            Listen<PointerExitEvent>(OnPointerExit_Validate);
            Listen<PointerDownEvent>(OnPointerDown_Validate);
        }
        if (this is IDraggableEntity)
        {
            Listen<DragBeginEvent>(OnDragBegin_Validate);
            Listen<DragStayEvent>(OnDragStay_Validate);
            Listen<DragEndEvent>(OnDragEnd_Validate);
        }
    }

    void UnRegisterFromInput()
    {
        if (this is IClickableEntity clickable)
        {
            StopListening<TapEvent>(OnTap_Validate);
            StopListening<LongTapEvent>(OnLongTapRelease_Validate);
            StopListening<DoubleTapEvent>(OnDoubleTap_Validate);
            StopListening<PointerEnterEvent>(OnPointerEnter_Validate);
            StopListening<PointerExitEvent>(OnPointerExit_Validate);
            StopListening<PointerDownEvent>(OnPointerDown_Validate);
            // OnPointerDown_Validate hands the entity itself to GameInput, so dropping the
            // listeners alone would not undo that.
            GameInput.Forget(clickable);
        }
        if (this is IDraggableEntity)
        {
            StopListening<DragBeginEvent>(OnDragBegin_Validate);
            StopListening<DragStayEvent>(OnDragStay_Validate);
            StopListening<DragEndEvent>(OnDragEnd_Validate);
        }
    }

    /// <summary>
    /// RawView is null without a living view, so the null test keeps an event that has no
    /// dispatcher from matching an entity that has no view.
    /// </summary>
    bool IsMine(BaseInputEvent input) => input.Dispatcher != null && input.Dispatcher == RawView;

    void OnTap_Validate(TapEvent tap)
    {
        if (IsMine(tap))
            ((IClickableEntity)this).OnTap(tap);
    }

    void OnLongTapRelease_Validate(LongTapEvent longTap)
    {
        if (IsMine(longTap))
            ((IClickableEntity)this).OnLongTapRelease(longTap);
    }

    void OnDoubleTap_Validate(DoubleTapEvent doubleTap)
    {
        if (IsMine(doubleTap))
            ((IClickableEntity)this).OnDoubleTap(doubleTap);
    }

    void OnPointerEnter_Validate(PointerEnterEvent pointerEnter)
    {
        if (IsMine(pointerEnter))
            ((IClickableEntity)this).OnPointerEnter(pointerEnter);
    }

    void OnPointerExit_Validate(PointerExitEvent pointerExit)
    {
        if (IsMine(pointerExit))
            ((IClickableEntity)this).OnPointerExit(pointerExit);
    }

    void OnPointerDown_Validate(PointerDownEvent pointerDown)
    {
        // Calls no method of the entity here: GameInput gets the entity, and on the click the view
        // asks GameInput whether the press was a long one.
        if (IsMine(pointerDown))
            GameInput.StartLongPress((IClickableEntity)this);
    }

    void OnDragBegin_Validate(DragBeginEvent dragBegin)
    {
        if (IsMine(dragBegin))
            ((IDraggableEntity)this).OnDragBegin(dragBegin);
    }

    void OnDragStay_Validate(DragStayEvent dragStay)
    {
        if (IsMine(dragStay))
            ((IDraggableEntity)this).OnDragStay(dragStay);
    }

    void OnDragEnd_Validate(DragEndEvent dragEnd)
    {
        if (IsMine(dragEnd))
            ((IDraggableEntity)this).OnDragEnd(dragEnd);
    }
}
