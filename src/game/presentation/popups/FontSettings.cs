namespace Teka;

/// <summary>A look of text that several kinds of popups share.</summary>
class FontSettings
{
    public void Apply(Label? label) { }
}
