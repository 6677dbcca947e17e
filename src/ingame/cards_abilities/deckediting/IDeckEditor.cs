namespace Teka.Cards;

/// <summary>The encounter at which a card is improved or removed.</summary>
interface IDeckEditor
{
    /// <summary>The player's card has been improved or removed.</summary>
    void OnEdit();
    bool IsBusy();
    IEnumerator<Wait> CleanupEdit();
}
