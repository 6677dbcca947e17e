/*
 * Holds the fixed data a fighter is built from: an HP range, a picture and a size, none of which
 * can be set again after construction. The constructors that take a single HP number or a sprite
 * path convert it and chain on to the one that stores the values. The variant constructor stores
 * them itself and falls back on the base model for what is not overridden.
 */
namespace Teka.Characters;

class CharacterModel : EntityModel
{
    /// <summary>A variant of another model, as spawned and split minions are.</summary>
    public CharacterModel(CharacterModel? baseModel, int hpOverride, ECharacterSize sizeOverride, Sprite? spriteOverride)
        : base(baseModel?.ID, baseModel?.Name)
    {
        HpRange = new(hpOverride, hpOverride);
        // None means "no override" here: None over a Large base gives Large, and None without a
        // base gives Medium.
        CharacterSize = sizeOverride != ECharacterSize.None ? sizeOverride : baseModel?.CharacterSize ?? ECharacterSize.Medium;
        Sprite = spriteOverride ?? baseModel?.Sprite;
    }

    public CharacterModel(string? id, string? name, int hp, string spritePath, ECharacterSize characterSize)
        : this(id, name, new IntRange(hp, hp), spritePath, characterSize) { }

    public CharacterModel(string? id, string? name, IntRange hpRange, string spritePath, ECharacterSize characterSize)
        : this(id, name, hpRange, ABResourceLoadFactory.Load<Sprite>(spritePath), characterSize) { }

    public CharacterModel(string? id, string? name, int hp, Sprite? sprite, ECharacterSize characterSize)
        : this(id, name, new IntRange(hp, hp), sprite, characterSize) { }

    public CharacterModel(string? id, string? name, IntRange hpRange, Sprite? sprite, ECharacterSize characterSize) : base(id, name)
    {
        HpRange = hpRange;
        Sprite = sprite;
        CharacterSize = characterSize;
    }

    /// <summary>The maximum HP of each fighter is drawn from it.</summary>
    public IntRange HpRange { get; }
    public Sprite? Sprite { get; }
    public ECharacterSize CharacterSize { get; }
}
