namespace Teka;

/// <summary>The root of everything that a run shows, with the pools of all views.</summary>
class GameView : Component
{
    /// <summary>The current root, made on first use.</summary>
    public static GameView? Instance => null;
    public static bool IsNull => true;
    public static Canvas? GameCanvas => null;
    public static SceneObject? CanvasTransform => null;
    public static SceneObject? GameRect => null;
    public static SceneObject? PoolsTransform => null;
    public static float CanvasScale => 1;
    public SceneObject? CardVoid => null;
    public CanvasGroup? CanvasGroup { get; set; }

    public static bool IsReady() => false;

    public static T? Fetch<T>() where T : EntityView => null;

    public static PlayerCharacterView? FetchHero(EHero hero) => null;

    /// <summary>Makes the pools of all rows of <see cref="ViewRegistry"/>.</summary>
    public static void Preload() { }

    public static void Add<T>(Template? template, int size, int growSize) where T : EntityView { }

    public static void SendToStandby<T>(EntityView? view) where T : EntityView { }

    public static void Return<T>(EntityView? view) where T : EntityView { }

    /// <summary>Destroys the root with all pools and views.</summary>
    public static void Trash() { }

    public static LoadingScreen? ShowLoadingScreen(float alpha) => null;

    public static bool IsWidthAligned() => true;

    public static SceneObject? NewGameObject(string name, SceneObject? parent, Vector2 localPosition = default) => null;

    public static SceneObject? NewGameObject(string name, Vector2 localScale, SceneObject? parent, Vector2 localPosition = default) => null;

    public IEnumerator<Wait> FadeOutInGameCurtain(float delay) { yield break; }

    public void SetInGameCurtainTransparent() { }

    public void SetRaycastBlockerForDungeonMap(bool isBlock) { }

    public void SetRaycastBlockerForInGame(bool isBlock) { }
}
