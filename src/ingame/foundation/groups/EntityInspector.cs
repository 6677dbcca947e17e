namespace Teka;

/// <summary>The full-screen view in which the player looks through a deck, a pile or the talismans.</summary>
static class EntityInspector
{
    public const string TemplatePath = "Prefabs/EntityInspector";

    static EntityInspectorView? inspector;

    static EntityInspector() => RunScope.OnReset(() => (inspector, InspectionLayout) = (null, null));

    /// <summary>Made on first use, and kept until its scene goes.</summary>
    public static EntityInspectorView? Inspector => inspector.Exists() ? inspector : inspector = Make();
    /// <summary>What is shown now. A layout serves one inspection only.</summary>
    public static IEntityLayout? InspectionLayout { get; private set; }

    public static void Inspect(IEntityLayout layout, bool hideReturn = false)
    {
        SFX.Play(ESFX.OpenWindow);
        GameState.EndAllOf(EGameState.Inspector);
        GameState.Start(EGameState.Inspector);
        InspectionLayout?.TrashView();
        InspectionLayout = layout;

        int order = Window.CurrentSortingOrder;
        layout.EnableSorting(ESortingLayer.GameWindow, order);
        if (Inspector is { } view)
        {
            view.EnableReturn(!hideReturn);
            view.HideReturn(hideReturn);
            view.Show();
            view.EnableSorting(ESortingLayer.GameWindow, order);
        }
        layout.ShowView(Inspector?.LayoutSlot);
    }

    public static void Close()
    {
        SFX.Play(ESFX.CloseWindow);
        GameEvents.RaiseEvent(new CancelPlayEvent());
        GameEvents.RaiseEvent(new CloseInspectorEvent(InspectionLayout));
        bool isHand = InspectionLayout != null && InspectionLayout == Hand.Inspecting;
        GameTick.RunCoroutine(PutAway());
        if (isHand)
            Hand.ReturnFromInspector();
        // An encounter may have begun while it was open, and goes on.
        GameState.EndAllOf(EGameState.Inspector);
    }

    public static bool IsInspecting(BaseEntity? entity) => entity != null && InspectionLayout?.GetEntities().Contains(entity) == true;

    public static bool IsCardCollection() => InspectionLayout is EntityGrid<Card>;

    public static void EnableReturn(bool enable) => Inspector?.EnableReturn(enable);

    /// <summary>Shows copies in place of the cards of an open card grid, while the cards themselves move away.</summary>
    public static void MirrorIfCardLayout()
    {
        if (InspectionLayout is not EntityGrid<Card> shown)
            return;
        List<CardModel> models = [.. shown.Entities.Select(static card => card?.Model).OfType<CardModel>()];
        Close();
        if (models.Count > 0)
            Inspect(new EntityGrid<Card>(models.ConvertAll(static model => new Card(model))));
    }

    static IEnumerator<Wait> PutAway()
    {
        IEntityLayout? closed = InspectionLayout;
        closed?.TrashView();
        if (inspector.Exists())
            inspector.Hide();
        closed?.OnCloseInspector();
        InspectionLayout = null;
        yield return default;
    }

    static EntityInspectorView? Make()
    {
        EntityInspectorView? made = ABResourceLoadFactory.Load<Template>(TemplatePath)?.Make(GameView.CanvasTransform).Get<EntityInspectorView>();
        made?.EnableSorting(ESortingLayer.Inspector, 0);
        return made;
    }
}

class EntityInspectorView : EntityView
{
    /// <summary>Dark enough to be read on a ticket that has paled.</summary>
    static readonly Colour grey = new(0.32f, 0.32f, 0.32f);

    [Authored] public SceneObject? LayoutSlot { get; private set; }
    [Authored] Button? returnButton;
    [Authored] Label? returnText;

    protected override void OnCreate()
    {
        base.OnCreate();
        returnButton.AddOnPointerDown(Close);
    }

    public void EnableReturn(bool enable)
    {
        if (!returnButton.Exists())
            return;
        returnButton.Interactable = enable;
        if (returnText.Exists())
            returnText.Colour = enable ? Colour.White : grey;
    }

    public void HideReturn(bool hide) => returnButton.Turn(!hide);

    public void Close()
    {
        SFX.Play(ESFX.TapCancel);
        EntityInspector.Close();
    }
}
