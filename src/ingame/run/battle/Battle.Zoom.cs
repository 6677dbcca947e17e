namespace Teka.Encounters;

// The stage keeps its size, whoever acts on it.
partial class Battle
{
    public static IEnumerator<Wait> AdjustZoom(ECharacterSize targetSize) { yield break; }

    public static IEnumerator<Wait> AdjustZoom(ECharacterSize size, float zoomSpeed) { yield break; }
}
