namespace Teka.Encounters;

/// <summary>What happens on a cell of the map.</summary>
interface IEncounter : IGameSection, IEntity
{
    IDungeonCell? Cell { get; }
    EGameState EncounterState { get; }
    bool IsResolvingEnd { get; }
    /// <summary>It waits for the player, and nothing that she has chosen in it is half done.</summary>
    bool IsAtRest { get; }
}

class EncounterModel(string? id, string? name) : GameSectionModel(id, name);

/// <summary>
/// An encounter of one kind: how it begins when the heroine has walked to its cell, and how the map comes back afterwards.
/// What happens in between belongs to the kinds.
/// </summary>
abstract class Encounter<T> : GameSection<T>, IEncounter where T : GameSection
{
    static T? instance;

    static Encounter() => RunScope.OnReset(() => (Starting, instance, IsLeaving) = (null, null, false));

    protected Encounter(EncounterModel? model, IDungeonCell? cell, LogBook? encounterLog = null) : this(model, null, cell, encounterLog) { }

    protected Encounter(EncounterModel? model, EncounterView? view, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, view, encounterLog) => Cell = cell;

    /// <summary>The encounter of this kind that is on its way in.</summary>
    public static T? Starting { get; set; }
    /// <summary>One object of the kind that is never current; it reaches the kind's shared view.</summary>
    public static T Instance => instance ??= Activator.CreateInstance<T>();
    /// <summary>The player has asked to leave; so it stays until the next one of the kind begins.</summary>
    public static bool IsLeaving { get; protected set; }

    public IDungeonCell? Cell { get; }
    public bool IsResolvingEnd { get; private set; }
    public virtual bool IsAtRest => Starting == null;
    public abstract BaseEncounterEvent? StartEvent { get; }
    public abstract BaseEncounterEvent? EndEvent { get; }
    public abstract EGameState EncounterState { get; }

    public static void Leave()
    {
        IsLeaving = true;
        PlayerHUD.OverlayWindow(false);
        BaseAction.Post(new EndEncounter<T>(GetCurrent()));
    }

    /// <summary>Shows the view over the whole screen.</summary>
    public IEnumerator<Wait> FadeIn()
    {
        ShowView(GameView.CanvasTransform);
        GetViewCanvas().FullStretch();
        GameView.Instance?.SetInGameCurtainTransparent();
        PlayerHUD.OverlayWindow(false);
        yield return default;
    }

    public override IEnumerator<Wait> ResolveStart()
    {
        Starting = this as T;
        IsResolvingEnd = false;
        if (Cell != null)
            yield return GameTick.WaitForSeconds(Floor.GetCurrent()?.GetAndConvertView() is { } view ? view.WaitTimeAfterMoveNextCellFinished + view.MoveNextCellTime : 0);
        yield return Wait.For(Floor.FadeOut());
        IsLeaving = false;
        while (GameState.IsOngoing(EGameState.TalkPart))
            yield return default;
        yield return Wait.For(base.ResolveStart());
        if (this is not Battle)
            Starting = null;
    }

    public override IEnumerator<Wait> Start()
    {
        GameState.Start(EncounterState);
        yield return Wait.For(FadeIn());
        yield return Wait.For(GameAnimation.WaitFor(GetRawView(), ETweenTrigger.OnStart));
        yield return default;
        if (StartEvent is { } start)
            GameEvents.RaiseEvent(start);
    }

    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave is not EncounterSave encounterSave)
            yield break;
        SetAsCurrent();
        yield return Wait.For(Floor.FadeOut());
        IsLeaving = false;
        IsResolvingEnd = false;
        GameState.Start(EncounterState);
        yield return Wait.For(FadeIn());
        if (encounterSave.Background is { } background && GetView() is EncounterView view)
            view.SetBackgroundImage(background);
        yield return Wait.For(GameAnimation.WaitFor(GetRawView(), ETweenTrigger.OnStart));
    }

    /// <summary>An encounter ends once, however often it is asked to.</summary>
    public override IEnumerator<Wait> ResolveEnd()
    {
        if (IsResolvingEnd)
            yield break;
        IsResolvingEnd = true;
        yield return Wait.For(base.ResolveEnd());
        yield return Wait.For(Floor.FadeIn());
    }

    public override IEnumerator<Wait> End()
    {
        GameState.End(EncounterState);
        EntityInspector.Close();
        yield return Wait.For(GameAnimation.WaitFor(GetRawView(), ETweenTrigger.OnEnd));
        HideView();
        if (Cell != null && !Cell.IsFallen() && Cell == Floor.CurrentCell)
            Cell.Leave();
        HeroMarker.PlaceAt(Floor.CurrentCell);
        if (this is not Battle && EndEvent is { } end)
            GameEvents.RaiseEvent(end);
        GameEvents.RaiseEvent(new CleanEncounterEvent(this));
        ScreenFader.FadeIn(0.2f);
        if (GameState.IsOngoing(EGameState.MapPreview))
        {
            Floor.TogglePreview();
            PlayerHUD.RefreshPreviewButton();
        }
    }

    public override IEnumerator<Wait> Repeat()
    {
        yield return default;
    }
}

/// <summary>An encounter with its model and view types.</summary>
abstract class Encounter<T, M, V> : Encounter<T>, IEntity<M, V> where T : GameSection where M : EncounterModel where V : EncounterView
{
    protected Encounter(M? model, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, cell, encounterLog) { }

    protected Encounter(M? model, V? view, IDungeonCell? cell, LogBook? encounterLog = null) : base(model, view, cell, encounterLog) { }

    /// <inheritdoc cref="Entity{T, U}.AttachedView"/>
    protected V? AttachedView => RawView as V;

    public virtual M? GetAndConverModel() => GetModel() as M;

    public virtual V? GetAndConvertView() => GetView() as V;

    protected override EntityView? AssertView(EntityView? view) => view.Exists() ? view : GameView.Fetch<V>();

    public override void RefreshView()
    {
        AttachedView?.SetBackgroundImage(Dungeon.GetBackgroundImage(EBackgroundType.NormalBackground));
    }

    public override void HideView() => Hide<V>();

    public override void TrashView() => Trash<V>();
}
