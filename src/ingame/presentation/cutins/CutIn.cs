namespace Teka.CutInSystem;

/// <summary>The heroine rushes across the screen before a great blow.</summary>
static class CutIn
{
    const string CutInPath = "Prefabs/BattleCutIn/";
    const int PoolSize = 2;

    static readonly Dictionary<string, ObjectPool<CutInView>> cutinPool = [];
    static bool isOn = true;

    static CutIn() => RunScope.OnReset(ClearPool);

    /// <summary>Holds whoever asks for a part of the time only; the rest is seen while the blow already falls.</summary>
    public static IEnumerator<Wait> Play(string? id, IEntity? source)
    {
        if (!isOn || FindCutIn(id) is not { } template)
            yield break;
        if (!cutinPool.TryGetValue(id!, out ObjectPool<CutInView>? pool))
            cutinPool.Add(id!, pool = new(template, PoolSize, PoolSize));
        if (pool.Fetch() is not { } view)
            yield break;
        view.SetPool(pool);
        view.SetTitle(source?.GetName());
        view.SetVfxSuffix(source is Card card ? CardUtils.GetTypeName(card.GetCardType(), isKatakana: false) : "");
        GameTick.RunCoroutine(Play(view));
        yield return view.ActionPause;
    }

    public static IEnumerator<Wait> Play(CutInView? view)
    {
        if (!isOn || !view.Exists())
            yield break;
        if (PlayerInventory.PotionBelt is { } belt)
            GameTick.RunCoroutine(belt.Close());
        view.Show(GameView.CanvasTransform, default);
        if (view.IsAutoStretch)
            view.FullStrech();
        // over the count of the combo, which flies up at the same moment
        view.EnableSorting(ESortingLayer.CutIn, 200);
        GameState.Start(EGameState.CutIn);
        yield return view.Duration;
        view.Trash();
        GameState.EndOnlyTop(EGameState.CutIn);
    }

    public static Template? FindCutIn(string? id) => string.IsNullOrEmpty(id) ? null : ABResourceLoadFactory.Load<Template>(CutInPath + id);

    public static void ClearPool() => cutinPool.Clear();

    public static void TurnOn(bool on) => isOn = on;
}
