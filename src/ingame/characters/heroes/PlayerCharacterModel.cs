/*
 * Adds to the common character data what a playable hero starts a run with, and loads her
 * portraits by names built from ID.
 */
namespace Teka.Characters;

class PlayerCharacterModel : CharacterModel
{
    public PlayerCharacterModel(EHero hero, string name, int hp, Sprite? sprite, int maxEnergy, int potionSlots, int gold, Sprite? energyIcon, ECharacterSize characterSize)
        : base(hero.ToString(), name, hp, sprite, characterSize)
    {
        Hero = hero;
        MaxEnergy = maxEnergy;
        PotionSlots = potionSlots;
        Gold = gold;
        EnergyIcon = energyIcon;
    }

    public EHero Hero { get; }
    public Sprite? EnergyIcon { get; }
    /// <summary>
    /// Loaded at the first read and then kept. A load that gave null is not remembered, so the next
    /// read tries again; the same holds for the other two portraits.
    /// </summary>
    public Sprite? Avatar => field ??= Portrait($"Artwork_Avatar_{ID}");
    public Sprite? CriticalAvatar => field ??= Portrait($"Artwork_Avatar_{ID}_Critical");
    public Sprite? HeroWindowAvatar => field ??= Portrait($"Ico_{ID}");
    /// <summary>At the start of a run.</summary>
    public int Gold { get; }
    public int MaxEnergy { get; }
    public int PotionSlots { get; }

    static Sprite? Portrait(string name) => ABResourceLoadFactory.Load<Sprite>("Art", name);
}
