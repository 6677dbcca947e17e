/*
 * Gives Hand and CardPile their common ground: an ordered group of cards that can be listed by id,
 * counted by key and locked together. Leaving through Dismiss also switches a card's own activity
 * off.
 */
namespace Teka.Cards;

interface ICardCollection
{
    int CountKey(string keyID);
}

class CardCollectionModel : EntityGroupModel
{
    public CardCollectionModel(int capacity) : base(capacity) { }
    public CardCollectionModel(string id, string name, int capacity) : base(id, name, capacity) { }
}

class CardCollectionView : EntityGroupView;

/// <summary>Cards in order, the top one first.</summary>
abstract class CardCollection<M, U> : TargetableGroup<Card, M, U>, ICardCollection where M : CardCollectionModel where U : CardCollectionView
{
    protected CardCollection(M? model, IEnumerable<Card>? cards) : base(model, cards) { }
    protected CardCollection(M? model, U? view, IEnumerable<Card>? cards) : base(model, view, cards) { }

    public List<string> GetCardIDList() => GetEntities().ConvertAll(card => card.GetID());

    public virtual int CountKey(string keyID) => GetEntities().Count(card => card.HasKey(keyID));

    /// <summary>Locks every card that is not held in preview.</summary>
    public void DisablePlayability() => LockAll(true);

    /// <summary>
    /// Passes over a card in preview too, so that one keeps whatever lock it had.
    /// </summary>
    public void EnablePlayability() => LockAll(false);

    protected override void Dismiss(Card card)
    {
        // Abilities and playability updates are stopped before the base class lets the card go.
        card.DisableAbilities();
        card.EnablePlayabilityUpdate(false, true);
        base.Dismiss(card);
    }

    void LockAll(bool isLock)
    {
        foreach (Card card in GetEntities())
            if (card.State != EPlayableState.Preview)
                card.Lock(isLock);
    }
}
