using Protocol;

namespace Outgame.UI.Screens;

/// <summary>The machine's pictures that go by rarity. One that is missing is none.</summary>
static class GachaResourceContainer
{
    public static Sprite? GetCardFrontSprite(int rarity) => Load($"gachacard/gacha_cardF_{GetRarityName(rarity)}");

    public static Sprite? GetCardBackSprite(int rarity) => Load($"gachacard/gacha_cardB_{GetRarityName(rarity)}");

    public static Sprite? GetRippleSprite(int cardType) => cardType == 0 ? null : Load($"gacha/gacha_pulscard_effect_{cardType}");

    public static Sprite? GetStoneSprite(int rarity) => Part("stone", rarity);

    public static Sprite? GetLightSprite(int rarity) => Part("gradeup_light", rarity);

    public static Sprite? GetStarSprite(int rarity) => Part("gradeup_star", rarity);

    public static Sprite? GetLiquidSprite(int rarity) => Part("gauge_bar", rarity);

    public static Sprite? GetGradeUpPerformanceLiquidSprite(int rarity) => Part("gauge_bar", rarity, "_gu");

    /// <param name="number">From 1: the light, the rosette, the wreath.</param>
    public static Sprite? GetDeviceFlash(int rarity, int number) => Part("deviceC_flash", rarity, $"{number}");

    /// <summary>The sign for where a piece of equipment is worn, or the plate behind that sign. Other prizes have neither.</summary>
    public static Sprite? LoadIconSprite(int rarity, IInventoryStorable item, bool isOutline)
    {
        if (item is not Equipment.Item piece)
            return null;
        string kind = $"_{(int)DataClass.Equipment}_{(int)piece.PositionID}";
        return isOutline ? Part("gauge_outline", rarity, kind) : Load($"gacha/gacha_normal_gauge_icon{kind}");
    }

    static string GetRarityName(int rarity) => $"{(DataRarity)rarity}";

    static Sprite? Part(string name, int rarity, string suffix = "") => Load($"gacha/gacha_normal_{name}_{GetRarityName(rarity)}{suffix}");

    static Sprite? Load(string path) => ABResourceLoadFactory.Load<Sprite>(path);
}
