namespace Outgame.UI.Widget;

/// <summary>A player's title: two words on the plain plate, or a special plate, which bears its own name.</summary>
sealed class TitlePlate : Component
{
    [Authored(Required = true)] Image plain = null!, special = null!;
    [Authored(Required = true)] Label titleText = null!;

    public string Text => titleText.Text;

    public void Show(Degree.Current worn)
    {
        Degree titles = NetworkDataStorage.Table<Degree>();
        Show(titles.GetItem(worn.Special), worn.Special >= 1 ? "" : $"{titles.GetItem(worn.Front)?.Word} {titles.GetItem(worn.Rear)?.Word}");
    }

    /// <param name="words">For the plain plate, where there is no special one.</param>
    public void Show(Degree.Item? plate, string words)
    {
        titleText.Text = plate?.PlateName ?? words;
        special.Sprite = ABResourceLoadFactory.Load<Sprite>(plate?.IconPath);
        special.Object.Switch(special.Sprite != null);
        plain.Object.Switch(special.Sprite == null);
    }
}
