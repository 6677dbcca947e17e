/*
 * Fills the book with rows derived from the run's tables, after the YAML files have been read and
 * before numbers are applied. Add goes table by table: ForAll rebuilds a table with one row for
 * each source record, while ForWritten only completes rows that somebody wrote. Both get cells
 * from a function such as Card or Dungeon and pass them to Complete, where a written cell wins.
 * Keys without a source become faults in the book.
 */
using System.Text.RegularExpressions;
using Builder.Tables;
using Custom.Utilities;
using LumiKDX.DataConversion;
using Newtonsoft.Json.Linq;
using Teka;
using Teka.Abilities;
using Teka.Cards;
using Teka.XlsxDataSystem;

namespace Builder.HomeTables;

/// <summary>What the run's tables say of cards, things, enemies and dungeons becomes rows of the home. A row written there only adds to it.</summary>
sealed partial class RunRows(HomeBook book)
{
    const string InGameID = "InGameID";

    /// <summary>
    /// Also decides which cards get a row: Add drops kinds that are missing here, so Card can index
    /// it without a check.
    /// </summary>
    static readonly Dictionary<string, int> cardTypes = new() { ["Attack"] = 1, ["Skill"] = 2, ["Power"] = 3, ["Nuisance"] = 10, ["Curse"] = 11 };
    /// <summary>
    /// Looked up by the whole type, not its first part: Attack_Slash has card type 1 and attack
    /// type 1, while a type that is not listed gets attack type 0.
    /// </summary>
    static readonly Dictionary<string, int> attackTypes = new() { ["Attack_Slash"] = 1, ["Attack_Blunt"] = 2, ["Attack_Pierce"] = 3, ["Attack_Magic"] = 4 };

    public void Add()
    {
        // An upgraded card gets no row of its own; it appears as InGamePlusID and PlusDescription
        // on the card that leads to it.
        var upgrades = Rows<CardData>().Select(card => card.Record.Upgrade).ToHashSet();
        ForAll("Card", Rows<CardData>().Where(card => !upgrades.Contains(card.Record.Cardid) && cardTypes.ContainsKey(KindOf(card.Record))), Card);
        ForAll("Potion", Rows<PotionData>(), potion => Item(potion.Potionname, potion.Rarity, null, GameResources.PotionIcons + potion.Artwork,
            new() { ["Description"] = TextOf(potion, potion.Description), ["Price"] = potion.Price }));
        ForAll("Talisman", Rows<RelicData>(), relic => Item(relic.Relicname, relic.Rarity, relic.Category, GameResources.TalismanIcons + relic.Artwork,
            new() { ["EffectDescription"] = TextOf(relic, relic.Description), ["ItemDescription"] = relic.Flavour, ["Price"] = relic.Price }));
        // The three sheets go in together because ForAll clears the table: a second call would
        // take the rows of the first for written ones and report them.
        ForAll("Equipment", [.. Rows<EquipmentRow>(typeof(WeaponData)), .. Rows<EquipmentRow>(typeof(ArmorData)), .. Rows<EquipmentRow>(typeof(AccessoryData))], Equipment);
        // the run finds an effect by what the home calls it
        ForAll("StrengthenEffect", Rows<EnchantData>(), enchant => new() { ["Description"] = TextOf(enchant, enchant.Description), ["Icon"] = $"icon_enchants/{enchant.Artwork}" }, "EffectName");
        // Ids follow the order of the source rows from 1. The count also moves on for a row whose
        // ID is written, though that row keeps its own.
        int number = 0;
        ForAll("EnemyGroup", Rows<EnemyGroupData>(), _ => new() { ["ID"] = ++number });
        // Materials are read from the card sheet, so just the written ones are looked up; the rest
        // of the cards do not become materials.
        ForWritten<CardData>("Material", InGameID, material => Item(material.Cardname, material.Rarity, null, null,
            new() { ["InGameDescription"] = material.Flavour, ["InventoryDescription"] = $"{material.Flavour}\n{TextOf(material, material.Description)}".TrimEnd() }));
        ForWritten<DungeonData>("Dungeon", "CampaignID", Dungeon);
    }

    JObject Card(CardData card)
    {
        // Without an upgrade this is null, and PlusDescription becomes an empty text.
        var upgrade = book.Run.Find(typeof(CardData), card.Upgrade ?? "")?.Record as CardData;
        return Item(card.Cardname, card.Rarity, card.Category, GameResources.GetCardArtworkPath(UtilEnum.QuickParse<EHero>(card.Category), card.Artwork ?? ""), new()
        {
            ["InGamePlusID"] = card.Upgrade,
            ["Description"] = TextOf(card, card.Description),
            ["PlusDescription"] = upgrade == null ? "" : TextOf(upgrade, upgrade.Description),
            ["CardType"] = cardTypes[KindOf(card)],
            ["AttackType"] = attackTypes.GetValueOrDefault(card.Type ?? ""),
            ["Price"] = card.Price,
            ["EnergyCost"] = BracketsGlossary.ExtractCardCost(card.Cost) is not "NA" and var cost ? cost : "",
            ["UnlockLevel"] = card.Unlocklevel,
        });
    }

    static JObject Equipment(EquipmentRow row)
    {
        // The last arm may cast, since Add passes weapons, armor and accessories and nothing else.
        var (name, position) = row switch { WeaponData weapon => (weapon.Weaponname, 1), ArmorData armor => (armor.Armorname, 2), _ => (((AccessoryData)row).Accessoryname, 3) };
        // An unknown rarity counts as C and so gets one slot.
        int slots = RarityOf(row.Rarity) switch { "SSR" => 3, "SR" => 2, _ => 1 };
        return Item(name, row.Rarity, row.Category, GameResources.GetSenguIconPath(UtilEnum.QuickParse<EHero>(row.Category), row.Artwork ?? ""),
            new() { ["EffectDescription"] = TextOf(row, row.Description), ["PositionID"] = position, ["SlotNum"] = slots });
    }

    JObject Dungeon(DungeonData dungeon)
    {
        // Ids that find no floor drop out here, which lowers the count below when the dungeon
        // states none.
        List<FloorData> floors = [.. dungeon.GetFloorList.Select(id => book.Run.Find(typeof(FloorData), id ?? "")?.Record).OfType<FloorData>()];
        int count = dungeon.Floors > 0 ? dungeon.Floors : floors.Count;
        string scenes = string.Join(',', dungeon.GetTalkPartList.Where(scene => !string.IsNullOrEmpty(scene)));
        // a dungeon's line is the text of the rule that bears its id
        var rule = book.Run.Find(typeof(DungeonRulesData), dungeon.Dungeonid!)?.Record as DungeonRulesData;
        // Rooms are summed over the counted floors: with Floors 2 and listed floors of 5, 6 and 7
        // lines, RoomNum is 11. Lines that are no whole number add 0.
        return new()
        {
            ["Name"] = dungeon.Dungeonname,
            ["Description"] = rule == null ? "" : TextOf(rule, rule.Description),
            ["StoryList"] = scenes == "" ? null : scenes,
            ["FloorNum"] = count,
            ["RoomNum"] = floors.Take(count).Sum(floor => int.TryParse($"{floor.Lines}", out int lines) ? lines : 0),
        };
    }

    static JObject Item(string? name, string? rarity, string? heroine, string? picture, JObject others)
    {
        // Rarity and Type are needed until the id is packed from them; HomeTableMaker.Tidy then
        // removes them. A category that is no known heroine becomes Any.
        var cells = new JObject { ["Name"] = name, ["Kana"] = name, [ItemTables.Rarity] = RarityOf(rarity), [ItemTables.Type] = ItemTables.Heroines.ContainsKey(heroine ?? "") ? heroine : "Any" };
        if (picture != null)
            cells["Icon"] = picture;
        cells.Merge(others);
        return cells;
    }

    static string RarityOf(string? rarity) => UtilEnum.QuickParse<ERarity>(rarity) switch { ERarity.Rare => "R", ERarity.SuperRare => "SR", ERarity.SSR => "SSR", _ => "C" };

    /// <summary>
    /// Attack_Slash gives Attack; a missing type gives an empty text, which no card type matches.
    /// </summary>
    static string KindOf(CardData card) => (card.Type ?? "").Split('_')[0];

    /// <summary>As the thing reads outside a fight, with the numbers that it has by itself.</summary>
    static string TextOf(AbilityRow row, string? description) =>
        RichText.RemoveInstruction(RichText.ColorizeKeywords(description + string.Concat(XlsxData.Abilities(row, "").Select(TextOf))))
            .Replace(RichText.TimerTag, "").Replace(RichText.HideTag, "").Trim();

    /// <summary>
    /// Fills in base values: with level 5 and 3 repetitions "() x ##" reads "5 x 3". With one
    /// repetition the mark "x ##" goes, which must happen before ## is replaced, or the pattern
    /// would no longer match. A missing repetition formula counts as 1, a missing or negative level
    /// as 0.
    /// </summary>
    static string TextOf(AbilityModel ability)
    {
        int times = (int)(ability.RepetitionFormula?.GetBaseValue() ?? 1);
        string text = RichText.ApplyCustomTags(ability.Description).Replace(RichText.EnergyTag, "【X】").Replace("()", $"{Math.Max(0, (int)(ability.LevelFormula?.GetBaseValue() ?? 0))}");
        return (times > 1 ? text : TimesMark().Replace(text, "")).Replace("##", $"{times}");
    }

    /// <summary>
    /// The sheet is given where records are read as a base type, as for the three kinds of
    /// equipment.
    /// </summary>
    IEnumerable<(SourceRow Source, T Record)> Rows<T>(Type? sheet = null) => book.Run.Rows(sheet ?? typeof(T)).Select(row => (row, (T)row.Record));

    /// <summary>Each of these has a row in the home, whether one is written or not.</summary>
    void ForAll<T>(string table, IEnumerable<(SourceRow Source, T Record)> sources, Func<T, JObject> cellsOf, string key = InGameID)
    {
        // Copied first, since the table is emptied and refilled in the order of the sources.
        List<HomeRow> written = [.. book[table]];
        book[table].Clear();
        foreach (var (source, record) in sources)
        {
            // A new row takes the file and line of its source, so later faults point there.
            HomeRow row = written.Find(row => row.Text(key) == source.Id) ?? new(table, source.File, source.Line);
            // Taking each matched row out leaves those without a source and second rows with the
            // same key, which are reported at the end.
            written.Remove(row);
            row.Set(key, source.Id);
            book[table].Add(Complete(row, cellsOf(record)));
        }
        book.Faults.AddRange(written.Select(row => row.Fault($"the run's tables have no '{row.Text(key)}', or it stands here twice", key)));
    }

    /// <summary>
    /// Keeps the table's rows and their order, and passes over the key Epilogue, which is not
    /// looked up in the run.
    /// </summary>
    void ForWritten<T>(string table, string key, Func<T, JObject> cellsOf)
    {
        foreach (HomeRow row in book[table].Where(row => row.Text(key) != "Epilogue"))
        {
            if (book.Run.Find(typeof(T), row.Text(key) ?? "") is { } source)
                Complete(row, cellsOf((T)source.Record));
            else
                book.Faults.Add(row.Fault(book.Run.Miss(typeof(T), row.Text(key) ?? ""), key));
        }
    }

    static HomeRow Complete(HomeRow row, JObject cells)
    {
        // A cell written as null counts as present, so a row can blank out what the run's tables
        // say.
        foreach (var (column, value) in cells)
            row.Cells.TryAdd(column, value);
        return row;
    }

    [GeneratedRegex(@"x\s*##")] private static partial Regex TimesMark();
}
