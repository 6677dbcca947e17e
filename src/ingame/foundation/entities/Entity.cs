namespace Teka;

/// <summary>An entity with its model and view types. The view type is also the key of the pool that its views come from.</summary>
abstract class Entity<T, U> : BaseEntity where T : EntityModel where U : EntityView
{
    protected Entity(T? model) : base(model) { }

    protected Entity(T? model, U? view) : base(model, view) { }

    public T? Model => GetModel() as T;
    /// <summary>The attached view; fetches one from the pools when there is none.</summary>
    public U? View => GetView() as U;
    /// <summary>The view that it has now, if any: never fetches.</summary>
    protected U? AttachedView => RawView as U;

    protected sealed override EntityView? AssertView(EntityView? view) => view.Exists() ? view : GameView.Fetch<U>();

    public sealed override void HideView()
    {
        if (RawView != null)
            OnHideView();
        Hide<U>();
    }

    public sealed override void TrashView()
    {
        if (RawView != null)
        {
            OnHideView();
            OnTrashView();
        }
        Trash<U>();
    }

    protected virtual void OnHideView() { }

    protected virtual void OnTrashView() { }
}
