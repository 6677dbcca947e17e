namespace Teka.Cards;

partial class Card
{
    /// <summary>The size of every card on screen; whoever shows it scales it down.</summary>
    public static readonly Vector2 TapArea = new(720, 986);

    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    public void RefreshCost() { }
    public void CenterCanvasGroup() { }
    public override void PreviewSelected() { }
    public override void UnpreviewSelect() { }
    protected override void OnHideView() { }
    protected override void OnTrashView() { }
}
