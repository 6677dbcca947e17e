/*
 * Gives the Japanese display text for a character's race or category through two switches that
 * share no state. A value without an arm comes out as the Unknown text instead of throwing, so a
 * new enum member shows question marks until it gets an arm here.
 */
namespace Teka.Characters;

static class EnemyUtils
{
    const string Unknown = "?????";

    public static string TranslateRace(ECharacterRace race) => race switch
    {
        ECharacterRace.Knight => "ナイト",
        ECharacterRace.Wizard => "ウィザード",
        ECharacterRace.Chief => "シーフ",
        ECharacterRace.Zombie => "ゾンビ",
        ECharacterRace.Mecha => "メカ",
        ECharacterRace.Beast => "ビースト",
        ECharacterRace.LivingArmor => "リビングアーマー",
        ECharacterRace.Slime => "スライム",
        ECharacterRace.Insect => "インセクト",
        ECharacterRace.Bird => "バード",
        ECharacterRace.Doll => "ドール",
        ECharacterRace.Elemental => "エレメント",
        ECharacterRace.Plant => "プラント",
        ECharacterRace.Dragon => "ドラゴン",
        ECharacterRace.MosselHeartChan => "ミュルネ",
        _ => Unknown,
    };

    /// <summary>
    /// The texts differ in sense from the member names: Normal reads as "monster" and Elite as
    /// "leader". ECharacterCategory.None, which EnemyGroup takes when it has no model, has no arm
    /// and gives Unknown.
    /// </summary>
    public static string TransalateCategory(ECharacterCategory category) => category switch
    {
        ECharacterCategory.Minion => "ミニオン",
        ECharacterCategory.Normal => "モンスター",
        ECharacterCategory.Elite => "リーダー",
        ECharacterCategory.Boss => "ボス",
        _ => Unknown,
    };
}
