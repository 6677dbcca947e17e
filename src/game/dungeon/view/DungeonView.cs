namespace Teka.DungeonMap;

class DungeonView : GameSectionView, ISingletonView
{
    /// <summary>Where the floor's view is placed.</summary>
    public SceneObject? Floor => null;

    public void SetTitle(string text) { }
    public void ShowTitle() { }
    public void HideTitle() { }
}
