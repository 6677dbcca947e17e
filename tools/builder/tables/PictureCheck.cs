/*
 * Finds table rows whose picture is missing and enemies whose figure template is missing.
 * PicturesOf maps a record's type to its picture columns and folders, and FindMissing looks each
 * one up; enemies are checked by their sprite cells instead.
 */
using Custom.Utilities;
using LumiKDX.DataConversion;
using Teka;
using Teka.Cards;
using Teka.Common;

namespace Builder.Tables;

/// <summary>Rows name their pictures, and enemies the template that shows their figure; the game shows nothing where one is missing.</summary>
sealed class PictureCheck : TableCheck
{
    public override IEnumerable<ContentException> FindFaults(SourceTables tables) => FindMissing(tables).Concat(
        from cell in tables.Cells(typeof(EnemyData), header => header == "sprite")
        let template = $"templates/{GameResources.EnemyArtPath}{cell.Text}.xml"
        where !tables.Has(template)
        select cell.Fault($"there is no {template} that shows its figure"));

    /// <summary>
    /// Empty names are passed over, and so are records of a type that PicturesOf does not list, so
    /// a new kind of row needs an arm there. A happening names two pictures and can yield two
    /// faults. Folder and name are joined first and then split again into archive and file, because
    /// a name may carry folders of its own. Only the message is put in lower case, not the lookup.
    /// </summary>
    static IEnumerable<ContentException> FindMissing(SourceTables tables) =>
        from sheet in tables.Sheets
        from row in tables.Rows(sheet)
        from picture in PicturesOf(row.Record)
        where !string.IsNullOrEmpty(picture.Name)
        let path = picture.Folder + picture.Name
        where !tables.HasPicture(ABUtils.GetArchiveName(path), ABUtils.GetFileName(path))
        select row.Fault($"there is no picture art/{ABUtils.GetArchiveName(path)}/{ABUtils.GetFileName(path)}.svg".ToLowerInvariant(), picture.Column);

    /// <summary>The columns that name a picture, and where the game looks for it.</summary>
    static IEnumerable<(string Column, string Folder, string? Name)> PicturesOf(object record) => record switch
    {
        CardData card => [("artwork", GameResources.GetCardArtworkPath(UtilEnum.QuickParse<EHero>(card.Category), ""), card.Artwork)],
        EquipmentRow equipment => [("artwork", GameResources.GetSenguIconPath(UtilEnum.QuickParse<EHero>(equipment.Category), ""), equipment.Artwork)],
        EnchantData enchant => [("artwork", "icon_enchants/", enchant.Artwork)],
        RelicData relic => [("artwork", GameResources.TalismanIcons, relic.Artwork)],
        PotionData potion => [("artwork", GameResources.PotionIcons, potion.Artwork)],
        StatusData status => [("artwork", GameResources.StatusIcons, status.Artwork)],
        PowerData power => [("artwork", GameResources.PowerIcons, power.Artwork)],
        SkillsData skill => [("icon", "art/", skill.Icon)],
        HappeningData happening => [("icon", GameResources.HappeningIcons, happening.Icon), ("storyart", GameResources.HappeningIcons, happening.Storyart)],
        _ => [],
    };
}
