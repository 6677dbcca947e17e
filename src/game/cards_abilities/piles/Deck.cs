namespace Teka.Cards;

class DeckModel : CardPileModel
{
    public DeckModel(List<CardModel>? cards) : base("Deck", "Deck", true) => Cards = cards ?? [];

    /// <summary>From ids; unknown ones are left out.</summary>
    public DeckModel(List<string>? cardList) : this(new List<CardModel>()) { }

    public List<CardModel> Cards { get; }
}

/// <summary>The encounter at which a card is improved or removed.</summary>
interface IDeckEditor
{
    /// <summary>The player's card has been improved or removed.</summary>
    void OnEdit();
    bool IsBusy();
    IEnumerator<Wait> CleanupEdit();
}

/// <summary>The deck of the run. A battle plays with copies of its cards.</summary>
class Deck(DeckModel? model, CardPileView? view = null) : CardPile(model, view, null)
{
    /// <summary>Above 0, the draw pile shows its true order.</summary>
    public static CharacterStat Unveil { get; } = new(0);

    public static bool IsRevealed() => Unveil.Value > 0;
    public static Deck? GetActiveDeck() => Player.Deck;
    public static IEnumerator<Wait> Reveal(BaseDuration? duration) { yield break; }
    public static IEnumerator<Wait> Conceal() { yield break; }
    public static IEnumerator<Wait> UpgradeCards(IDeckEditor upgrader) { yield break; }
    public static IEnumerator<Wait> RemoveCards(IDeckEditor remover) { yield break; }
    public static void EndEdit() { }
}
