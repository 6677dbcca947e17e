/*
 * Lets an entity open and close a details panel through its view, and keeps two of them from being
 * open together by way of an event. An entity that opens its panel raises ShowDetailsEvent and
 * listens for it from then on; when another entity raises it, the listener closes its own panel
 * and stops listening. The view holds no state of its own for this: whether the panel is active is
 * the answer.
 */
namespace Teka.Abilities;

/// <summary>Opens a panel with its details beside itself. Only one entity shows them at a time.</summary>
abstract class DetailedContainer<TModel, TView>(TModel? model, TView? view = null) : AbilityContainer<TModel, TView>(model, view)
    where TModel : AbilityContainerModel where TView : DetailedContainerView
{
    public bool IsDetailedView() => AttachedView?.IsDetailedView() ?? false;

    /// <summary>Answers whether the details are open now.</summary>
    protected bool ToggleDetails(bool left)
    {
        bool isOpen = AttachedView?.ToggleDetails(left) ?? false;
        if (isOpen)
        {
            // Raised before listening, so the entities already open close first.
            Raise(new ShowDetailsEvent(this));
            Listen<ShowDetailsEvent>(OnShowDetails);
        }
        else
        {
            StopListening<ShowDetailsEvent>(OnShowDetails);
        }
        return isOpen;
    }

    protected override void OnHideView()
    {
        base.OnHideView();
        AttachedView?.HideDetails();
        StopListening<ShowDetailsEvent>(OnShowDetails);
    }

    void OnShowDetails(ShowDetailsEvent show)
    {
        if (show.Entity == this)
            return;
        AttachedView?.HideDetails();
        StopListening<ShowDetailsEvent>(OnShowDetails);
    }
}

class DetailedContainerView : AbilityContainerView
{
    static readonly Vector2 highlighted = new(1.25f);

    [Authored] protected SceneObject? DetailsPanel { get; set; }
    /// <summary>Where the panel hangs on that side.</summary>
    [Authored] protected SceneObject? RightPanel { get; set; }
    [Authored] protected SceneObject? LeftPanel { get; set; }

    public bool IsDetailedView() => DetailsPanel is { IsActive: true };

    public bool ToggleDetails(bool left)
    {
        if (IsDetailedView())
            HideDetails();
        else
            ShowDetails(left);
        // Asks the panel again, since ShowDetails does nothing without one.
        return IsDetailedView();
    }

    public virtual void ShowDetails(bool left)
    {
        if (!DetailsPanel.Exists())
            return;
        // Without a left anchor the panel opens at the right one, even if left was asked for.
        DetailsPanel.OpenAt(left && LeftPanel.Exists() ? LeftPanel : RightPanel);
        Highlight();
    }

    public void HideDetails()
    {
        if (!DetailsPanel.Exists())
            return;
        DetailsPanel.Switch(false);
        UnHighlight();
    }

    public void Highlight() => Object.Scale = highlighted;
    /// <summary>
    /// Sets the scale to one and not to what it was before Highlight, so another scale on this
    /// object is lost when the details close.
    /// </summary>
    public void UnHighlight() => Object.Scale = Vector2.One;
}
