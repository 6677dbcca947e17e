/*
 * Turns each CardModel of a DeckModel into a Card that belongs to the heroine, is noted as seen if
 * new, and joins the pile. The static Unveil stat outlives any single deck, so the run reset
 * clears it; Reveal raises it, Conceal clears it, and IsReveal reads it for draw piles.
 */
namespace Teka.Cards;

class DeckModel : CardPileModel
{
    public DeckModel(List<CardModel>? cards) : base("Deck", "Deck", true) => Cards = cards ?? [];

    /// <summary>From ids; unknown ones are left out.</summary>
    public DeckModel(List<string>? cardList) : this([.. (cardList ?? []).Select(DatabaseManager.Find<CardModel>).OfType<CardModel>()]) { }

    public List<CardModel> Cards { get; }
}

/// <summary>The deck of the run. A battle plays with copies of its cards.</summary>
partial class Deck : CardPile
{
    static Deck() => RunScope.OnReset(() =>
    {
        Unveil.ClearModifiers(EEffectAffinity.All);
        editor = null;
    });

    public Deck(DeckModel? model, CardPileView? view = null) : base(model, view, null)
    {
        // Without a model the deck starts empty.
        foreach (CardModel card in model?.Cards ?? [])
            InitCard(new Card(card));
    }

    /// <summary>Above 0, the draw pile shows its true order.</summary>
    public static CharacterStat Unveil { get; } = new(0);

    public static bool IsRevealed() => Unveil.Value > 0;
    public static Deck? GetActiveDeck() => Player.Deck;

    public static IEnumerator<Wait> Reveal(BaseDuration? duration)
    {
        Unveil.AddModifier(Modifier.PlusOne(duration));
        yield return default;
    }

    public static IEnumerator<Wait> Conceal()
    {
        yield return default;
        // Drops all modifiers together, so one Conceal ends several Reveals, whatever duration
        // they had left.
        Unveil.ClearModifiers(EEffectAffinity.All);
    }

    void InitCard(Card card)
    {
        card.SetUser(Player.Hero);
        if (InGame.IsNewItem(card))
            InGame.AddSeenItem(card.GetID());
        Add(card);
    }
}
