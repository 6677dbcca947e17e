namespace Teka.EventSystem;

/// <summary>Something happened to a card. One event can be raised for several cards in turn.</summary>
abstract class BaseCardEvent(Card? card = null) : GameplayEvent, ISubjectableEvent
{
    public Card? Card { get; private set; } = card;

    public ITargetable? GetSubject() => Card;

    public void RaiseFor(Card card)
    {
        Card = card;
        GameEvents.RaiseEvent(this);
    }
}

class DrawEvent(Card? card = null) : BaseCardEvent(card);

class DiscardEvent(Card? card = null) : BaseCardEvent(card);

class ExileEvent(Card? card = null) : BaseCardEvent(card);

/// <summary>A played card has been put away.</summary>
class CleanupEvent(Card? card = null) : BaseCardEvent(card);

class EnterHandEvent(Card? card = null) : BaseCardEvent(card);

/// <summary>A card was left in the hand at the end of the heroine's turn.</summary>
class LeftoverEvent(Card? card = null) : BaseCardEvent(card);

class LoadHandEvent(Hand? hand) : GameplayEvent
{
    public Hand? Hand { get; } = hand;
}

/// <summary>The discard pile was shuffled back into the draw pile.</summary>
class RecycleCardsEvent : GameplayEvent;

class ComboUpEvent(int comboCount) : GameplayEvent
{
    public int ComboCount { get; } = comboCount;

    public int GetScoreBonus() => ComboCount switch { 3 => 1, 5 => 10, 10 => 100, _ => 0 };
}

class EndComboEvent : GameplayEvent;
