/*
 * Runs the dressing room's two lists, heroines and the chosen one's costumes, and shows the
 * figures for what is chosen. Filling the first list also chooses in it, which calls Set for the
 * heroine; that fills the costume list and chooses there, which calls Set for the costume. Both
 * end up in UpdateTexts, which asks the heroine's screen to change her. The choice itself lives in
 * the shared Character and Costume tables, and is written to the preferences as well.
 */
namespace Outgame.UI.Screens;

sealed class PScreenLeftMenuCharacter : PanelProperties
{
    public Character Character = null!;
    public Costume Costume = null!;
    public CharacterLevel CharacterLevel = null!;
    public Card Card = null!;
    public Equipment Equipment = null!;
}

/// <summary>The dressing room: who sits backstage, and in what.</summary>
[InLayout(LayoutEnumerations.LeftChara, ScreenEnumerations.ScreenMainMenuCharacter)]
sealed class ScreenLeftMenuCharacter : PanelController<PScreenLeftMenuCharacter>
{
    [Authored(Required = true)] Label CharacterName = null!, ChosenCostume = null!, CharacterLevel = null!;
    [Authored(Required = true), Format(2)] Label CharacterExp = null!, CharacterCostumes = null!, CharacterEquipment = null!, CharacterCards = null!;
    [Authored(Required = true)] Image experienceFill = null!;
    [Authored(Required = true)] WidgetItemBoxChangeCharacter CharacterWidget = null!;
    [Authored(Required = true)] WidgetItemBoxChangeCostume CostumeWidget = null!;

    /// <summary>
    /// The choice goes into the table first, because UpdateTexts reads it back from there.
    /// </summary>
    public void Set(Costume.Item costume)
    {
        Properties.Costume.Chosen = costume.ID;
        UpdateTexts();
        Preferences.Set(Costume.ChosenKey, costume.ID);
    }

    public void Set(Character.Item heroine)
    {
        Costume costumes = Properties.Costume;
        Properties.Character.ChooseCharacter(heroine.DataType);
        // A costume of another heroine cannot stay on: her own from the lookup replaces it, and if
        // there is none the old ID is kept.
        if (costumes.GetItem()?.DataType != heroine.DataType)
            costumes.Chosen = costumes.GetItem(heroine.DataType)?.ID ?? costumes.Chosen;
        UpdateTexts();
        CostumeWidget.Fill(costumes.Rows.Where(row => row.IsUnlocked && row.DataType == heroine.DataType));
        CostumeWidget.Override(costumes.GetItem());
        Preferences.Set(Character.ChosenKey, (int)heroine.DataType);
    }

    /// <summary>
    /// Override calls Choose at once, so both must be set before the lists are first filled.
    /// </summary>
    protected override void OnCreate() => (CharacterWidget.Choose, CostumeWidget.Choose) = (Set, Set);

    protected override void OnPropertiesSet()
    {
        // The ContainsKey test also guards the sort, which looks up each remaining type in
        // DisplayPriority.
        CharacterWidget.Fill(Properties.Character.Rows
            .Where(row => row.IsUnlocked && Character.DisplayPriority.ContainsKey(row.DataType)).OrderByDescending(row => Character.DisplayPriority[row.DataType]));
        CharacterWidget.Override(Properties.Character.GetChosenCharacter());
    }

    protected override void OnHideAnimationEnd()
    {
        CharacterWidget.RemoveAll();
        CostumeWidget.RemoveAll();
    }

    void UpdateTexts()
    {
        Character.Item? heroine = Properties.Character.GetChosenCharacter();
        CharacterName.Text = heroine?.Name ?? "";
        ChosenCostume.Text = Properties.Costume.GetItem()?.Name ?? "";
        CharacterLevel.Text = $"{heroine?.Level ?? 0}";

        // The highest level has no row: it shows the last one, filled.
        int level = heroine?.Level ?? 1;
        var row = Properties.CharacterLevel.GetItem(level);
        int needed = (row ?? Properties.CharacterLevel.GetItem(level - 1))?.Exp ?? 0, points = row == null ? needed : heroine?.Experience ?? 0;
        CharacterExp.Fill(points, needed);
        // The bar runs from 0 to 1: 30 points of 120 give 0.25. A need of 0 counts as 1, so
        // nothing is divided by zero.
        experienceFill.Fill = Math.Min(1, points / (float)Math.Max(1, needed));

        ShowOwned(CharacterCostumes, Properties.Costume.Rows);
        ShowOwned(CharacterEquipment, Properties.Equipment.Rows);
        ShowOwned(CharacterCards, Properties.Card.Rows);
        // A new heroine brings this here twice, once for her and once for her costume; her screen
        // ignores the second while she is changing.
        UI.PlayWidgetAnimation(ScreenEnumerations.ScreenMainMenuCharacter, CharacterAnimation.Hide, isInAnime: true);
    }

    void ShowOwned(Label label, IEnumerable<ItemRow<Character.Type>> rows)
    {
        List<ItemRow<Character.Type>> hers = [.. rows.Where(row => row.DataType == Properties.Character.Chosen)];
        label.Fill(hers.Count(row => row.IsUnlocked), hers.Count);
    }
}
