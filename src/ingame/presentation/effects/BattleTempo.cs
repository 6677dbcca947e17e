namespace Teka;

/// <summary>How long a battle pauses for what it shows: 1 not at all, 0 a second.</summary>
class BattleTempo
{
    public BattleTempo() { }

    public BattleTempo(float damageTempo, float popupsTempo) => (DamageTempo, PopupsTempo) = (damageTempo, popupsTempo);

    [Authored] public float DamageTempo { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    [Authored] public float PopupsTempo { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public static float TempoToSeconds(float tempo) => 1 - Math.Clamp(tempo, 0, 1);

    /// <summary>Without a pause: one frame.</summary>
    public static IEnumerator<Wait> WaitForTempo(float tempo) { yield return TempoToSeconds(tempo); }

    public IEnumerator<Wait> WaitForDamageTempo() => WaitForTempo(DamageTempo);
    public IEnumerator<Wait> WaitForPopupTempo() => WaitForTempo(PopupsTempo);
}
