namespace Teka;

/// <summary>How cards come, go and fly.</summary>
class CardVFX : VFX
{
    public static void PreloadTrails() { }
    public static void UnloadTrails() { }
    public static IEnumerator<Wait> Materialize(Card? card) { yield break; }
    public static IEnumerator<Wait> Dematerialize(Card? card) { yield break; }
    /// <summary>What is seen of a card's way into a zone.</summary>
    public static IEnumerator<Wait> Move(Card? card, EZone zone) { yield break; }
    public static IEnumerator<Wait> FromNowhere(Card? card) { yield break; }
    public static IEnumerator<Wait> ToDeck(Card? card) { yield break; }
    public static IEnumerator<Wait> Discard(Card? card) { yield break; }
    public static IEnumerator<Wait> Exile(Card? card) { yield break; }
    public static IEnumerator<Wait> Draw(Card? card) { yield return default; }
    public static IEnumerator<Wait> SendToPlayStack(Card? card) { yield break; }
    public static IEnumerator<Wait> SendToPreview(Card? card, float speed, float rotationSpeed) { yield break; }
    public static IEnumerator<Wait> ReturnFromPreview(Card? card, float speed, float rotationSpeed) { yield break; }
    public static IEnumerator<Wait> StartTrail(Card? card, EZone zone) { yield break; }
    /// <summary>A trail from something found to where it is kept.</summary>
    public static IEnumerator<Wait> ObtainTrail<T>(T? item) where T : class, IEntity, IPickable { yield break; }
}

class CardTrailView : VFX
{
    public EZone TrailZone => EZone.None;
}
