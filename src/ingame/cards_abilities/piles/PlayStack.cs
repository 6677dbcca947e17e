/*
 * Keeps the cards being played in one row whose gap shrinks as it fills. OnAdd first puts the card
 * under the row, so that Resize counts it and GetLowestSorting looks at it too, and only then
 * gives it an order one below the lowest. Remove ends that sorting.
 */
namespace Teka.Cards;

class PlayStackModel() : CardCollectionModel("PlayStack", "PlayStack", -1);

/// <summary>The cards that are being played, in a row.</summary>
class PlayStack(PlayStackView? view = null, IEnumerable<Card>? cards = null) : CardCollection<PlayStackModel, PlayStackView>(new PlayStackModel(), view, cards)
{
    public override void Remove(Card entity)
    {
        base.Remove(entity);
        entity.DisableSorting(ESortingLayer.Cards);
    }

    protected override void OnAdd(Card entity)
    {
        base.OnAdd(entity);
        if (entity == null || AttachedView is not { } view)
            return;
        view.AddCard(entity);
        view.Resize();
        // The first card stays in front.
        entity.EnableSorting(ESortingLayer.PlayStack, view.GetLowestSorting() - 1);
    }
}

class PlayStackView : CardCollectionView, ISingletonView
{
    [Authored] Row? layout;
    /// <summary>So many cards lie at full distance.</summary>
    [Authored] int shrinkThreshold = 3;
    [Authored] float shrinkStep = 25;
    float defaultSpacing;

    public void AddCard(Card card)
    {
        if (layout.Exists())
            card.ShowView(layout.Object);
    }

    public void Resize()
    {
        // With the initial 3 and 25, five children narrow the gap by 2 * 25 = 50, measured from
        // the default and not from the last gap.
        if (layout.Exists())
            layout.Gap = defaultSpacing - shrinkStep * Math.Max(0, layout.Object.Children.Count - shrinkThreshold);
    }

    public int GetLowestSorting()
    {
        // Starting at 0 keeps the result at 0 or below, also for an empty or missing row.
        int lowest = 0;
        foreach (SceneObject child in layout?.Object.Children ?? [])
            lowest = Math.Min(lowest, child.Get<CardView>()?.GetSortingOrder() ?? 0);
        return lowest;
    }

    protected override void OnCreate() => defaultSpacing = layout?.Gap ?? 0;
}
