namespace Teka.CutInSystem;

/// <summary>The heroine rushes across the screen before a great blow.</summary>
static class CutIn
{
    public static IEnumerator<Wait> Play(string? id, IEntity? source) { yield break; }
    public static IEnumerator<Wait> Play(CutInView? view) { yield break; }
    public static Template? FindCutIn(string? id) => null;
    public static void ClearPool() { }
    public static void TurnOn(bool on) { }
}

class CutInView : EntityView
{
    public float Duration => 1;
    /// <summary>Seconds for which the action that asked for it is held.</summary>
    public float ActionPause => 0.75f;
    public void SetTitle(string? text) { }
    public void SetVfxSuffix(string? text) { }
    public void Trash() { }
}
