namespace Teka.Cards;

/// <summary>Shows a card of the deck alone on the darkened screen while something happens to it.</summary>
abstract class CardEdit<TModel, TView>(TModel model, Card? card) : Entity<TModel, TView>(model) where TModel : EntityModel where TView : CardEditView
{
    /// <summary>How the names of cards stand out in messages.</summary>
    protected const string NameColour = "#82FAFF";

    public Card? Card { get; private set; } = card;

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        if (Card != null && CanShow(Card))
            view.SetCard(Card);
        view.ShowCard();
        view.GrayoutScreen();
    }

    protected virtual bool CanShow(Card card) => true;

    /// <summary>Lies in front of everything else until its routine has run.</summary>
    protected void Open()
    {
        ShowView(GameView.Instance?.CardVoid);
        EnableSorting(ESortingLayer.WindowOverlay, 101);
        GameTick.RunCoroutine(HideChoice());
    }

    /// <summary>Keeps the screen dark until the window with the result has darkened it.</summary>
    protected IEnumerator<Wait> MakeWay()
    {
        EnableSorting(ESortingLayer.Inspector, 0);
        yield return GameTick.wait150ms;
        TrashView();
    }

    /// <summary>The cards to choose from stay until the screen has darkened before them: it would flash up.</summary>
    static IEnumerator<Wait> HideChoice()
    {
        yield return GameTick.wait150ms;
        EntityInspector.Inspector?.Hide();
    }

    protected IEnumerator<Wait> Play(Card card, params string[] animations)
    {
        Card = card;
        card.PreviewStats();
        AttachedView?.SetCard(card);
        foreach (string animation in animations)
            yield return Wait.For(WaitForAnimation(animation));
    }

    /// <summary>A copy to look at, with the numbers as they are for the heroine.</summary>
    protected internal static Card MakePreview(CardModel? model)
    {
        var preview = new Card(model);
        preview.PreviewStats();
        return preview;
    }
}

abstract class CardEditView : EntityView
{
    /// <summary>Stands for the card while the template is drawn.</summary>
    [Authored] SceneObject? cardSample;
    [Authored] SceneObject? cardRoot, vfxRoot, grayoutCanvas;

    protected Card? ShownCard { get; private set; }

    public void SetCard(Card card)
    {
        if (card == ShownCard)
            return;
        ShownCard?.TrashView();
        ShownCard = card;
        ShowCard();
    }

    public void ShowCard()
    {
        if (ShownCard == null)
            return;
        ShownCard.ShowView(cardRoot.Exists() ? cardRoot : Object);
        ShownCard.DisableSorting(ESortingLayer.Default);
    }

    public void GrayoutScreen()
    {
        if (!grayoutCanvas.Exists())
            return;
        grayoutCanvas.Switch(true);
        // Whoever holds the view may have scaled it down.
        if (GameView.GameRect is { } screen && grayoutCanvas.Parent?.ToWorld.M11 is { } scale and not 0)
            grayoutCanvas.Size = screen.Size / scale;
    }

    public override SceneObject? GetVFXTransform() => vfxRoot.Exists() ? vfxRoot : Object;

    protected override void OnLateEnable() => cardSample.Turn(false);
}
