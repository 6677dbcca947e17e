namespace Teka.Abilities;

/// <summary>What a character is about to suffer, shown on its life before it happens.</summary>
static class DamagePreview
{
    /// <summary>A card is held in preview.</summary>
    public static bool IsPlayablePreview => false;

    public static void PreviewHero() { }
    public static void StartPlayablePreview(IPlayable playable) { }
    public static void EndPlayablePreview() { }
    public static void Clear() { }
}
