/*
 * Maps each character size to the side of its square view; new(128) sets both width and height to
 * 128. ECharacterSize.None has no entry, so indexing with it throws.
 */
namespace Teka.Characters;

static class CharacterUtils
{
    /// <summary>Width and height of a fighter's view.</summary>
    public static IReadOnlyDictionary<ECharacterSize, Vector2> SizeDimensions { get; } = new Dictionary<ECharacterSize, Vector2>
    {
        [ECharacterSize.Minute] = new(128),
        [ECharacterSize.Tiny] = new(172),
        [ECharacterSize.Small] = new(256),
        [ECharacterSize.Medium] = new(384),
        [ECharacterSize.Large] = new(512),
        [ECharacterSize.Huge] = new(720),
        [ECharacterSize.Colossal] = new(1024),
    };
}
