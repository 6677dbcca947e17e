/*
 * Keeps one starting model for each heroine and tells which poses count as melee. The models are
 * made once and the same instances are handed out each time, so a change to one would show
 * wherever it is used.
 */
namespace Teka;

/// <summary>The three heroines as they start a run.</summary>
static class Heroes
{
    static readonly Dictionary<EHero, PlayerCharacterModel> heroes = new()
    {
        [EHero.Avrel] = Make(EHero.Avrel, "アヴレル", 100),
        [EHero.Nimsa] = Make(EHero.Nimsa, "ニムサ", 80),
        [EHero.Ostrel] = Make(EHero.Ostrel, "オストレル", 90),
    };

    public static PlayerCharacterModel Avrel => heroes[EHero.Avrel];
    public static PlayerCharacterModel Nimsa => heroes[EHero.Nimsa];
    public static PlayerCharacterModel Ostrel => heroes[EHero.Ostrel];

    /// <summary>Avrel for everything that is no heroine.</summary>
    public static PlayerCharacterModel GetModel(EHero hero) => heroes.GetValueOrDefault(hero, Avrel);

    public static bool IsMeleePose(PlayerCharacter? playerCharacter) => playerCharacter != null && IsMeleePose(playerCharacter.CurrentPose);

    /// <summary>
    /// Relies on the order of ECharacterPose: moving a pose into or out of this range changes what
    /// counts as melee.
    /// </summary>
    public static bool IsMeleePose(ECharacterPose pose) => pose is >= ECharacterPose.Attack_Begin and <= ECharacterPose.Attack_Pierce;

    static PlayerCharacterModel Make(EHero hero, string name, int hp) => new(hero, name, hp, null, 3, 3, 100, null, ECharacterSize.Medium);
}
