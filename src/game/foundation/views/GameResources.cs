/*
 * Gathers the folder prefixes of pictures, the lookup tables from card type, rarity or category to
 * a picture or animation, and the builders of paths that depend on the hero. The only value that
 * can be set from outside is CardBodyArchiveName, which a reset of the run puts back.
 */
namespace Teka;

/// <summary>Where shared pictures lie, and the pictures that every card uses.</summary>
static class GameResources
{
    public const string PotionIcons = "potions/";
    public const string TalismanIcons = "talisman/";
    /// <summary>
    /// Has the same value as PowerIcons and IconsPath, so one icon name under any of the three
    /// leads to the same path.
    /// </summary>
    public const string StatusIcons = "icon_battle/";
    public const string PowerIcons = "icon_battle/";
    public const string IconsPath = "icon_battle/";
    public const string HappeningIcons = "Art/UI_Happening/";
    public const string EnemyArtPath = "pref_enemies/";

    /// <summary>
    /// Runs before the first use of a static property or method here, so the reset is registered
    /// before the name can be changed. The text must match the initial value of the property.
    /// </summary>
    static GameResources() => RunScope.OnReset(() => CardBodyArchiveName = "cardbody/");

    public static string CardBodyArchiveName { get; set; } = "cardbody/";

    public static IReadOnlyDictionary<ECardType, Sprite> Backgrounds { get; } = new Dictionary<ECardType, Sprite>();
    public static IReadOnlyDictionary<ERarity, Sprite> Frames { get; } = new Dictionary<ERarity, Sprite>();
    public static IReadOnlyDictionary<ERarity, Sprite> RarityIcons { get; } = new Dictionary<ERarity, Sprite>();
    public static IReadOnlyDictionary<ECardType, Sprite> AttackIcons { get; } = new Dictionary<ECardType, Sprite>();
    public static IReadOnlyDictionary<ECharacterCategory, Animation> EnemyAnimator { get; } = new Dictionary<ECharacterCategory, Animation>();

    /// <summary>
    /// The invariant lower case keeps the path the same under every system language. A hero named
    /// Abc with the icon "x" gives "sengu_abc/x".
    /// </summary>
    public static string GetSenguIconPath(EHero category, string iconName) => $"sengu_{category.ToString().ToLowerInvariant()}/{iconName}";

    public static string GetCardArtworkPath(EHero category, string artwork) => $"card_{category.ToString().ToLowerInvariant()}/{artwork}";

    public static void Preload() { }

    public static void Clear() { }
}
