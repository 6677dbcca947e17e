/*
 * Serves as the common base of card groups, typed by model and view. ICardCollection has no type
 * parameters, so code can count keys in a collection without knowing either type.
 */
namespace Teka.Cards;

interface ICardCollection
{
    int CountKey(string keyID);
}

class CardCollectionModel : EntityGroupModel
{
    /// <summary>
    /// Leaves id and name to the base group. The hand is built this way, while piles and the play
    /// stack pass their own through the other constructor.
    /// </summary>
    public CardCollectionModel(int capacity) : base(capacity) { }
    public CardCollectionModel(string id, string name, int capacity) : base(id, name, capacity) { }
}

class CardCollectionView : EntityGroupView;

/// <summary>Cards in order, the top one first.</summary>
abstract class CardCollection<M, U> : TargetableGroup<Card, M, U>, ICardCollection where M : CardCollectionModel where U : CardCollectionView
{
    protected CardCollection(M? model, IEnumerable<Card>? cards) : base(model, cards) { }
    protected CardCollection(M? model, U? view, IEnumerable<Card>? cards) : base(model, view, cards) { }

    public List<string> GetCardIDList() => [];
    public virtual int CountKey(string keyID) => 0;
    /// <summary>Locks every card that is not held in preview.</summary>
    public void DisablePlayability() { }
    public void EnablePlayability() { }
    public override void Clear() { }
}
