namespace Teka.TutorialSystem;

/// <summary>Leads a new player through the first dungeons: shows one step at a time, dims, lifts and points. What she may press meanwhile has a file of its own.</summary>
static partial class Tutorial
{
    const string MaskPath = "Prefabs/Tutorial/TutorialMask";

    static readonly List<TutorialPointer> pointerList = [];
    static TutorialMask? mask;

    static Tutorial() => RunScope.OnReset(() =>
    {
        (mask, CurrrentWidget) = (null, null);
        pointerList.Clear();
    });

    /// <summary>The step that is shown or waits now.</summary>
    public static TutorialStep? CurrrentWidget { get; private set; }

    /// <summary>Canvases that are lifted above the dimming.</summary>
    public static IReadOnlyList<Canvas> Highlighted => mask.Exists() ? mask.Lifted : [];

    public static IReadOnlyList<TutorialPointer> Pointers => pointerList;

    static TutorialMask? Mask => mask.Exists() ? mask : mask = ABResourceLoadFactory.Load<Template>(MaskPath)?.Make<TutorialMask>(GameView.CanvasTransform);

    /// <summary>Such a run is never saved, even when its lesson is known.</summary>
    public static bool IsTutorialDungeon()
        => InGame.GameModel is { } model && (model.IsForceTutorial || TutorialDatabase.DungeonID.Contains(model.DungeonID));

    /// <summary>Ends what is left of a sequence, and in a guided run lets all sequences wait for their events.</summary>
    public static void Enable(bool isGuided)
    {
        TutorialSequence.Current?.End();
        if (!isGuided)
            return;
        foreach (TutorialSequence sequence in TutorialDatabase.Sequences.Values)
            sequence.Enable();
    }

    /// <summary>Nothing more is explained in this run.</summary>
    public static void Disable()
    {
        TutorialSequence.Current?.End();
        foreach (TutorialSequence sequence in TutorialDatabase.Sequences.Values)
            sequence.Disable();
        GameState.EndAllOf(EGameState.Tutorial);
    }

    public static void ShowStep(TutorialStep step)
    {
        CurrrentWidget?.TrashAndDisable();
        CurrrentWidget = step;
        stepBegan = Clock.Now;
        if (step.GetRawDescription() != "")
            step.ShowView(GameView.CanvasTransform);
    }

    /// <summary>Takes the step away with all that it has put on the screen.</summary>
    public static void Hide()
    {
        CurrrentWidget?.TrashAndDisable();
        CurrrentWidget = null;
        if (mask.Exists())
            mask.Hide();
        HidePointer();
    }

    /// <summary>Goes on behind the step, without its clear actions.</summary>
    public static void Clear()
    {
        if (CurrrentWidget is { } step)
            TutorialSequence.ClearStep(step);
    }

    public static void HidePointer()
    {
        pointerList.ForEach(static pointer => pointer.TrashView());
        pointerList.Clear();
    }

    /// <summary>Leaves only the frames of some pointers, counted in the order in which they came.</summary>
    public static void HideTutorialPointerContent(int startIndex, int endIndex)
    {
        for (int i = startIndex; i < Math.Min(endIndex, pointerList.Count); i++)
            pointerList[i].Hide();
    }

    public static void Highlight(Canvas? canvas, PointerOption? pointerOption = null) => Highlight([canvas], pointerOption);

    /// <summary>Dims the stage and lifts these above it, the later ones in front, each with a pointer where one is wanted.</summary>
    public static void Highlight(IEnumerable<Canvas?> canvases, PointerOption? pointerOption = null)
    {
        if (Mask is not { } dimming)
            return;
        dimming.Show();
        foreach (Canvas? canvas in canvases)
        {
            if (!canvas.Exists())
                continue;
            dimming.Lift(canvas);
            if (pointerOption == null)
                continue;
            var pointer = new TutorialPointer(pointerOption, canvas.Object);
            pointer.ShowView(GameView.CanvasTransform);
            pointerList.Add(pointer);
        }
    }

    /// <summary>Everybody in a zone. For <see cref="EZone.All"/>, that is whoever fights, or the heroine on her map.</summary>
    public static void HighlightCharacters(EZone zone = EZone.All, PointerOption? pointerOption = null)
    {
        if (zone != EZone.All)
        {
            Highlight(ZoneManager.GetZone(zone)?.GetEntities().Select(CanvasOf) ?? [], pointerOption);
        }
        else if (Battle.GetCurrent() is { IsResolvingEnd: false })
        {
            HighlightCharacters(EZone.HeroZone, pointerOption);
            HighlightCharacters(EZone.EnemyZone, pointerOption);
        }
        else
        {
            Highlight(HeroMarker.MarkerObj?.GetAbove<Canvas>(), pointerOption);
        }
    }

    /// <summary>Those in the fan of the hand.</summary>
    public static void HighlightCards(Predicate<Card> match, PointerOption? pointerOption = null) => Highlight(Hand.CardsInView.FindAll(match).Select(CanvasOf), pointerOption);

    public static void HighlightCells<T>(PointerOption? pointerOption = null) where T : IDungeonCell
        => Highlight(Floor.GetCurrent()?.Map.SelectMany(static column => column).OfType<T>().Where(static cell => !cell.IsFallen()).Select(cell => CanvasOf(cell)) ?? [], pointerOption);

    public static void HighlightCellsInRow<T>(int row, PointerOption? pointerOption = null) where T : IDungeonCell
        => Highlight(Floor.GetCurrent() is { } floor && row < floor.Rows ? floor.GetRow<T>(row).Select(cell => CanvasOf(cell)) : [], pointerOption);

    public static Canvas? CanvasOf(IEntity? entity) => entity?.GetRawView()?.ViewCanvas;
}
