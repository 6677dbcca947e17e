namespace Teka.UI;

/// <summary>A slip of paper that explains a part of the screen while the pointer rests on it.</summary>
class Slip : Component, IPointerEnter, IPointerExit
{
    [Authored(Required = true)] SceneObject slip = null!;

    public void OnPointerEnter(PointerEvent pointer) => slip.Switch(true);

    public void OnPointerExit(PointerEvent pointer) => slip.Switch(false);

    protected override void OnDisable() => slip.Switch(false);
}
