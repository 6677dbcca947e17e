/*
 * Offers the anchor objects and the fall and lift animations of a cell on the map. DungeonCell
 * requires this class or a subclass as its view type.
 */
namespace Teka.DungeonMap;

class DungeonCellView : EntityView
{
    public SceneObject? HeroAnchor => null;
    public SceneObject? EntryPoint => null;
    public SceneObject? NavigationPoint => null;
    public SceneObject? ExitPoint => null;

    public void PlayAnimationOnTap() { }
    public IEnumerator<Wait> Fall() { yield break; }
    public IEnumerator<Wait> Lift() { yield break; }
    public void ClearFall() { }
    public void RewindFallAnimation() { }
}
