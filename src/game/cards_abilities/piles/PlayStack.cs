/*
 * Builds its own model with a fixed id and name, so a caller supplies at most a view and the first
 * cards, and may leave out both.
 */
namespace Teka.Cards;

class PlayStackModel() : CardCollectionModel("PlayStack", "PlayStack", -1);

/// <summary>The cards that are being played.</summary>
class PlayStack(PlayStackView? view = null, IEnumerable<Card>? cards = null) : CardCollection<PlayStackModel, PlayStackView>(new PlayStackModel(), view, cards)
{
    protected override void OnAdd(Card entity) { }
    public override void Remove(Card entity) { }
}

class PlayStackView : CardCollectionView, ISingletonView
{
    public void AddCard(Card card) { }
    public void Resize() { }
    public int GetLowestSorting() => 0;
}
