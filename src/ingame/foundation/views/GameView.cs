namespace Teka;

/// <summary>The root of everything that a run shows, with the pools of all views. The end of the run destroys it whole.</summary>
class GameView : Component, IPointerFilter
{
    const string TemplatePath = "Prefabs/GameView";
    const float WideScreen = 1.5f;

    static GameView? instance;
    /// <summary>Whose figure the heroine's pool holds.</summary>
    static EHero heroPool = EHero.None;

    readonly Dictionary<Type, ViewPool> viewPools = [];
    SceneObject? poolsTransform;

    [Authored(Required = true)] Canvas? gameCanvas;
    [Authored(Required = true)] SceneObject? cardVoid;
    /// <summary>Darkens the run.</summary>
    [Authored(Required = true)] Graphic? curtain;
    /// <summary>While it is on, no press reaches the map.</summary>
    [Authored(Required = true)] SceneObject? mapBlocker;
    /// <summary>While it is on, nothing of the run can be pressed.</summary>
    [Authored(Required = true)] SceneObject? screenBlocker;

    static GameView() => RunScope.OnReset(Trash);

    /// <summary>The current root, made on first use.</summary>
    public static GameView? Instance => instance.Exists() ? instance : instance = Make();

    public static bool IsNull => !instance.Exists();
    public static Canvas? GameCanvas => Instance?.gameCanvas;
    public static SceneObject? CanvasTransform => GameCanvas?.Object;
    public static SceneObject? GameRect => CanvasTransform;
    public static SceneObject? PoolsTransform => Instance?.poolsTransform;
    public static float CanvasScale => Instance?.Object.Scale.X ?? 1;
    /// <summary>Holds cards and their windows that lie in no zone.</summary>
    public SceneObject? CardVoid => cardVoid;
    public CanvasGroup? CanvasGroup => Get<CanvasGroup>();

    public static bool IsReady() => !IsNull;

    /// <summary>A view of that type, from its pool. The pool is made when it is first needed.</summary>
    public static T? Fetch<T>() where T : EntityView
    {
        if (typeof(T) == typeof(PlayerCharacterView))
            return FetchHero(InGame.GameModel?.Hero ?? EHero.Avrel) as T;
        if (PoolOf(typeof(T)) == null && ViewRegistry.Find(typeof(T)) is { } row)
            Add<T>(row.Require(), row.InitSize, row.GrowSize);
        return PoolOf(typeof(T))?.Fetch() as T;
    }

    public static PlayerCharacterView? FetchHero(EHero hero)
    {
        if (Instance is not { } root)
            return null;
        if (hero != heroPool && root.viewPools.Remove(typeof(PlayerCharacterView), out ViewPool? before))
            before.Clear();
        heroPool = hero;
        if (PoolOf(typeof(PlayerCharacterView)) == null)
            Add<PlayerCharacterView>(new ViewInit(typeof(PlayerCharacterView), $"Prefabs/Characters/Hero_{UtilEnum.NameOf(hero)}", 1, 1).Require(), 1, 1);
        return PoolOf(typeof(PlayerCharacterView))?.Fetch() as PlayerCharacterView;
    }

    /// <summary>Makes the pools of all rows of <see cref="ViewRegistry"/>, so that play rarely has to make a view.</summary>
    public static void Preload()
    {
        if (Instance is not { } root)
            return;
        foreach (ViewInit row in ViewRegistry.Rows)
        {
            if (!root.viewPools.ContainsKey(row.ViewType) && row.Prefab is { } template)
                root.viewPools.Add(row.ViewType, new(template, row.InitSize, row.GrowSize));
        }
    }

    /// <summary>Makes the pool of T or enlarges it. Of a shared view there is never more than one.</summary>
    public static void Add<T>(Template? template, int size, int growSize) where T : EntityView
    {
        if (template == null || Instance is not { } root)
            return;
        bool isSingleton = typeof(T).IsAssignableTo(typeof(ISingletonView));
        if (PoolOf(typeof(T)) is not { } pool)
            root.viewPools.Add(typeof(T), new(template, isSingleton ? 1 : size, growSize));
        else if (!isSingleton || pool.GetPoolSize() == 0)
            pool.Add(template, isSingleton ? 1 : size);
    }

    public static void SendToStandby<T>(EntityView? view) where T : EntityView => PoolOf(typeof(T))?.AddToStandby(view);

    public static void Return<T>(EntityView? view) where T : EntityView => PoolOf(typeof(T))?.Return(view);

    /// <summary>Destroys the root with all pools and views.</summary>
    public static void Trash()
    {
        instance?.Object.Destroy();
        instance = null;
        heroPool = EHero.None;
    }

    /// <summary>Whoever asked for it hides it again.</summary>
    public static LoadingScreen? ShowLoadingScreen(float alpha)
    {
        if (Fetch<LoadingScreen>() is not { } screen)
            return null;
        screen.Show(CanvasTransform, default);
        screen.FullStrech();
        screen.EnableSorting(ESortingLayer.GameOver, 1000);
        screen.SetAlpha(alpha);
        return screen;
    }

    public static bool IsWidthAligned() => Screen.Size.X / Screen.Size.Y > WideScreen;

    public static SceneObject NewGameObject(string name, SceneObject? parent, Vector2 localPosition = default) => NewGameObject(name, Vector2.One, parent, localPosition);

    public static SceneObject NewGameObject(string name, Vector2 localScale, SceneObject? parent, Vector2 localPosition = default)
        => new(name, parent) { Scale = localScale, LocalPosition = localPosition };

    /// <summary>Darkens the run over some seconds.</summary>
    public IEnumerator<Wait> FadeOutInGameCurtain(float delay)
    {
        for (float passed = 0; passed < delay; passed += Clock.FrameTime)
        {
            SetCurtain(passed / delay);
            yield return default;
        }
        SetCurtain(1);
    }

    public void SetInGameCurtainTransparent() => SetCurtain(0);

    public void SetRaycastBlockerForDungeonMap(bool isBlock) => mapBlocker?.Switch(isBlock);

    public void SetRaycastBlockerForInGame(bool isBlock) => screenBlocker?.Switch(isBlock);

    public bool Admits(SceneObject thing) => Tutorial.Admits(thing);

    protected override void OnEnable()
    {
        // There is one root only.
        if (instance.Exists() && instance != this)
            Object.Switch(false);
    }

    static ViewPool? PoolOf(Type viewType) => instance.Exists() ? instance.viewPools.GetValueOrDefault(viewType) : null;

    static GameView? Make()
    {
        heroPool = EHero.None;
        if (ABResourceLoadFactory.Load<Template>(TemplatePath)?.Make<GameView>() is not { } root)
            return null;
        root.Object.MoveToBack();
        root.poolsTransform = NewGameObject("[View Pools]", root.gameCanvas?.Object);
        root.poolsTransform.Stretch();
        // Whatever waits in a pool is neither seen nor runs.
        root.poolsTransform.Switch(false);
        return root;
    }

    void SetCurtain(float alpha)
    {
        if (curtain.Exists())
            curtain.Tint = curtain.Tint.WithAlpha(alpha);
    }
}
