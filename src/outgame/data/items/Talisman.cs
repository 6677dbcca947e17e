/*
 * Marks the talismans that the player's record names as found, and as new only when they weren't
 * found before. Nothing else is taken from an entry, and rows left out keep their marks.
 */
using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Talisman : RunItemTable<Talisman.Item>
{
    public override void FirebaseUserInfo(User.Info? info)
    {
        foreach ((Item row, _) in Listed(info?.talisman_list))
            row.MarkListed();
    }

    public sealed class Item : RunItemRow
    {
        /// <summary>Its flavour.</summary>
        public string ItemDescription { get; set; } = "";

        public string EffectDescription { get; set; } = "";
        public string Character { get; set; } = "";
        public int Price { get; set; }

        public override string TypeAsString => "タリスマン";

        public override string GetDescription() => EffectDescription;
    }
}
