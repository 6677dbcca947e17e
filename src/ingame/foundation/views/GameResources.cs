/*
 * Maps card types, rarities and enemy categories to the names of shared pictures and animations,
 * and builds paths for heroine artwork. Reading a picture property calls Load on its table, which
 * fetches the entries still missing and hands out the same dictionary again. The enemy animations
 * differ: Preload loads them, and their property only shows what is there already. Clear, which a
 * reset of RunScope also runs, empties that one table, so the pictures stay loaded from run to
 * run.
 */
namespace Teka;

/// <summary>Where shared pictures lie, and the pictures that every card uses.</summary>
static class GameResources
{
    /// <summary>
    /// The slash at the end is needed, since a table joins folder and name as they are:
    /// "card_base_01" is loaded from "cardbody/card_base_01".
    /// </summary>
    public const string CardBodyArchiveName = "cardbody/";
    public const string PotionIcons = "potions/";
    public const string TalismanIcons = "talisman/";
    public const string StatusIcons = "icon_battle/";
    public const string PowerIcons = "icon_battle/";
    public const string IconsPath = "icon_battle/";
    public const string HappeningIcons = "Art/UI_Happening/";
    public const string EnemyArtPath = "pref_enemies/";

    /// <summary>
    /// A key may stand in a table only once; a second one makes Add throw, and then the whole class
    /// fails to initialise.
    /// </summary>
    static readonly AssetTable<ECardType, Sprite> backgrounds = new(CardBodyArchiveName)
    {
        { "card_base_01", ECardType.Attack, ECardType.Attack_Slash, ECardType.Attack_Blunt, ECardType.Attack_Pierce, ECardType.Attack_Magic, ECardType.Skill, ECardType.Power },
        { "card_base_02", ECardType.Nuisance },
        { "card_base_03", ECardType.Curse },
    };

    static readonly AssetTable<ERarity, Sprite> frames = new(CardBodyArchiveName)
    {
        { "card_rarity_frame_c", ERarity.Basic, ERarity.Common },
        { "card_rarity_frame_r", ERarity.Rare },
        { "card_rarity_frame_sr", ERarity.SuperRare, ERarity.SSR },
    };

    /// <summary>
    /// SuperRare and SSR share a frame above, so only these icons tell them apart.
    /// </summary>
    static readonly AssetTable<ERarity, Sprite> rarityIcons = new(CardBodyArchiveName)
    {
        { "card_rarity_c", ERarity.Basic, ERarity.Common },
        { "card_rarity_r", ERarity.Rare },
        { "card_rarity_sr", ERarity.SuperRare },
        { "card_rarity_ssr", ERarity.SSR },
    };

    static readonly AssetTable<ECardType, Sprite> attackIcons = new(CardBodyArchiveName)
    {
        { "card_type_01", ECardType.Attack, ECardType.Attack_Slash },
        { "card_type_02", ECardType.Attack_Blunt },
        { "card_type_03", ECardType.Attack_Pierce },
        { "card_type_04", ECardType.Attack_Magic },
    };

    static readonly AssetTable<ECharacterCategory, Animation> enemyAnimators = new("animation/")
    {
        { "Animator_Enemy_Boss", ECharacterCategory.Boss },
        { "Animator_Enemy_Elite", ECharacterCategory.Elite },
        { "Animator_Enemy_Normal", ECharacterCategory.Normal, ECharacterCategory.Minion },
    };

    static GameResources() => RunScope.OnReset(Clear);

    public static IReadOnlyDictionary<ECardType, Sprite> Backgrounds => backgrounds.Load();
    public static IReadOnlyDictionary<ERarity, Sprite> Frames => frames.Load();
    public static IReadOnlyDictionary<ERarity, Sprite> RarityIcons => rarityIcons.Load();
    public static IReadOnlyDictionary<ECardType, Sprite> AttackIcons => attackIcons.Load();

    /// <summary>How enemies move whose own artwork does not say it. Empty outside a run.</summary>
    public static IReadOnlyDictionary<ECharacterCategory, Animation> EnemyAnimator => enemyAnimators.Loaded;

    public static string GetSenguIconPath(EHero category, string iconName) => $"sengu_{NameOf(category)}/{iconName}";

    public static string GetCardArtworkPath(EHero category, string artwork) => $"card_{NameOf(category)}/{artwork}";

    /// <summary>Called when a run begins, before its first view is made.</summary>
    public static void Preload()
    {
        // Load returns at once when the table is full, so without this step the animations of an
        // earlier run could be kept.
        Clear();
        enemyAnimators.Load();
    }

    public static void Clear() => enemyAnimators.Clear();

    /// <summary>
    /// The invariant form keeps paths the same under every system language; "Avrel" becomes "avrel"
    /// and gives "card_avrel/".
    /// </summary>
    static string NameOf(EHero category) => UtilEnum.NameOf(category).ToLowerInvariant();
}
