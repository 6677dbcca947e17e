namespace Outgame.UI.Screens;

/// <summary>The balloon of the heroine at home. What its children do when it is shown and hidden is written in its template.</summary>
sealed class WidgetCharacterBaloon : Widget<WidgetProperties>
{
    CharacterPhrase.Item? _currentPhrase;
    bool isShown;

    /// <summary>The last phrase, also after it has been hidden.</summary>
    public CharacterPhrase.Item? Get() => _currentPhrase;

    public void ShowBalloon(CharacterPhrase.Item phrase)
    {
        (_currentPhrase, isShown) = (phrase, true);
        foreach (WidgetDefaultChild child in children.OfType<WidgetDefaultChild>())
            child.Press(phrase.ID);
    }

    public void HideBalloon()
    {
        if (!isShown)
            return;
        isShown = false;
        foreach (WidgetDefaultChild child in children.OfType<WidgetDefaultChild>())
            child.Unpress(0);
    }
}

/// <summary>Writes the balloon's phrase, and who says it.</summary>
sealed class PWidgetCharacterPhrases : WidgetProperties
{
    [Authored(Required = true)] Label textComponent = null!, speaker = null!;

    public override void Do()
    {
        if (Object.GetAbove<WidgetCharacterBaloon>()?.Get() is not { } phrase)
            return;
        textComponent.Text = phrase.Text;
        speaker.Text = NetworkDataStorage.Table<Character>().GetItem(phrase.CharacterID)?.Name ?? "";
    }

    public override void Do(int value) => Do();
}
