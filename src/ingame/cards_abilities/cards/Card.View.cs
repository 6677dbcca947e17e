namespace Teka.Cards;

partial class Card
{
    /// <summary>The size of every card on screen; whoever shows it scales it down.</summary>
    public static readonly Vector2 TapArea = new(720, 986);

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        Listen<RefreshStatEvent>(OnEnergyChanged);
        view.ResizeRect(TapArea);
        view.HideTargetFrame();
        view.SetPlayablity(false, GetUsabilityFrame(), false);
        view.ShowNewTag(false);
        view.Object.Turn = 0;
        Animate("Idle");
        CenterCanvasGroup();
    }

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        // The kind decides how the text is written.
        view.SetType(GetCardType());
        base.RefreshView();
        view.SetBackground(GetCardType());
        view.SetFrame(GetRarity());
        view.SetRarity(GetRarity());
        view.SetUpgrade(IsUpgraded());
        view.HideTargetFrame();
        RefreshCost();
    }

    public void RefreshCost()
    {
        if (AttachedView is not { } view)
            return;
        // Only where it can be played does it say how much "all" is.
        bool showsX = Model?.CostsAllEnergy == true && CurrentZone is not (EZone.Hand or EZone.PlayStack);
        if (showsX)
            view.SetCost("X");
        else if (Cost != null)
            view.SetCost($"{Math.Max(0, Cost.Value)}");
        view.SetCostFrame(GetCategory());
        view.ShowCost(showsX || Cost != null);
    }

    /// <summary>Puts the face of the card back onto its place after a flight.</summary>
    public void CenterCanvasGroup()
    {
        if (AttachedView?.CanvasGroupRect is not { } face || !face.Exists())
            return;
        Tweens.Kill(face);
        (face.Scale, face.Turn) = (Vector2.One, 0);
        face.Centre();
    }

    public override void PreviewSelected() => AttachedView?.ShowTargetFrame();
    public override void UnpreviewSelect() => AttachedView?.HideTargetFrame();

    protected override void OnHideView()
    {
        base.OnHideView();
        StopListening<RefreshStatEvent>(OnEnergyChanged);
        Animate("Idle");
        CenterCanvasGroup();
    }

    protected override void OnTrashView()
    {
        // What lies in the deck, the hand or a pile goes on acting when nobody looks at it any more.
        if (Player.Deck?.Contains(this) != true && ZoneManager.GetZone<CardZone>(CurrentZone)?.Contains(this) != true)
            base.OnTrashView();
        StopListening<RefreshStatEvent>(OnEnergyChanged);
    }
}
