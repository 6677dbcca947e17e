namespace Teka;

/// <summary>Something of the run that has data and can be shown: a card, a character, a window, the map.</summary>
interface IEntity
{
    string GetID();
    string GetName();
    string GetDescriptionDisplay();
    string GetRawDescription();
    void ShowView(SceneObject? parent = null);
    void RefreshView();
    void HideView();
    void TrashView();
    void EnableSorting(ESortingLayer layer, int order);
    EntityModel? GetModel();
    /// <summary>The attached view; fetches one from the pools when there is none.</summary>
    EntityView? GetView();
    /// <summary>The attached view or none; never fetches.</summary>
    EntityView? GetRawView();
    SceneObject? GetTransform();
    SceneObject? GetViewRect();
    Canvas? GetViewCanvas();
    IEntity? NewCopy();
    T? GetModelAs<T>() where T : class;
    T? GetViewAs<T>(bool autoFetch = false) where T : EntityView;
    /// <summary>Fires an animation trigger and gives the seconds to wait for it.</summary>
    float Animate(string trigger);
    IEnumerator<Wait> WaitForAnimation(string trigger, float waitRatio = 1);
    void DisableSorting(ESortingLayer layer);
}

/// <summary>An entity that hands out its model and view already cast.</summary>
interface IEntity<out TModel, out TView> where TModel : EntityModel where TView : EntityView
{
    TModel? GetAndConverModel();
    TView? GetAndConvertView();
}

/// <summary>An entity that hears taps on its view. The base entity does the wiring; each answers what concerns it.</summary>
interface IClickableEntity
{
    void OnTap(TapEvent tap) { }
    void OnDoubleTap(DoubleTapEvent doubleTap) { }
    void OnLongTapRelease(LongTapEvent longTap) { }
    void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    void OnPointerExit(PointerExitEvent pointerExit) { }
    /// <param name="press">None when the press came to its length without a new event.</param>
    void OnLongPress(PointerDownEvent? press) { }
}

/// <summary>An entity that hears drags on its view.</summary>
interface IDraggableEntity
{
    void OnDragBegin(DragBeginEvent dragBegin) { }
    void OnDragStay(DragStayEvent dragStay) { }
    void OnDragEnd(DragEndEvent dragEnd) { }
}

/// <summary>Marks a view class of which one shared instance serves everybody.</summary>
interface ISingletonView;

interface IHasArtwork
{
    Sprite? GetArtwork();
}

interface IHasFlavour
{
    string GetFlavour();
}

interface IReplicable
{
    /// <summary>Makes copies of this entity where it is.</summary>
    IEnumerator<Wait> Replicate(int replications);
}

/// <summary>A group whose contents the player can look through.</summary>
interface IInspectableGroup
{
    bool TryInspect();
    void Close();
}
