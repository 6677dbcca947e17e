/*
 * Turns a card's enum values into the sprites of its face. Each method lists sprite names in the
 * order of its enum's numbers, and Piece picks by position and loads from the card archive, so a
 * change to an enum's numbering has to be matched in its list.
 */
using Protocol;
using GameResources = Teka.GameResources;

namespace Outgame.UI.Data;

/// <summary>The pieces from which a card's face is put together: the same as in a run.</summary>
static class CardExtensions
{
    public static Sprite? GetCardRarityIcon(this DataRarity rarity)
        => Piece((int)rarity, null, "card_rarity_c", "card_rarity_r", "card_rarity_sr", "card_rarity_ssr");

    public static Sprite? GetCardFrameIcon(this DataRarity rarity)
        => Piece((int)rarity, "card_rarity_frame_c", "card_rarity_frame_c", "card_rarity_frame_r", "card_rarity_frame_sr", "card_rarity_frame_sr");

    /// <summary>Materials have no paper of their own.</summary>
    public static Sprite? GetCardBodyIcon(this Card.Body body) => Piece((int)body, "card_base_01", "card_base_02", "card_base_03", "card_base_01");

    /// <summary>
    /// Positions follow the enum, not the sprite numbers: Special is 1 and gives card_energy_02,
    /// and None gives no sprite.
    /// </summary>
    public static Sprite? GetCardEnergyIcon(this Card.Energy energy) => Piece((int)energy, null, "card_energy_02", "card_energy_01");

    public static Sprite? GetCardAttackTypeIcon(this Card.AttackType type)
        => Piece((int)type, "card_type_01", "card_type_01", "card_type_02", "card_type_03", "card_type_04");

    /// <summary>
    /// The cast to uint turns a negative index into a huge one, so a single comparison rejects both
    /// ends.
    /// </summary>
    static Sprite? Piece(int index, params ReadOnlySpan<string?> names)
        => (uint)index < names.Length && names[index] is { } name ? ABResourceLoadFactory.Load<Sprite>(GameResources.CardBodyArchiveName + name) : null;
}
