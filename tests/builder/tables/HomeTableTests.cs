/*
 * Runs TableMaker on a copy of the shipped tables, to which a test adds one file, and checks the
 * JSON it writes or the fault it throws. The constructor prepares the folder, FileOf finds a table
 * source in it, Make builds and Rows reads a finished table back. The shipped rows take part in
 * every build, so the item and card numbers expected here depend on them.
 */
using Builder.Tables;
using Newtonsoft.Json.Linq;

namespace Builder.Tests.Tables;

/// <summary>On a copy of the shipped tables, to which each test adds a file.</summary>
public sealed class HomeTableTests : IDisposable
{
    /// <summary>
    /// The first test takes the last row of a table for its own, so the added file has to be read
    /// after the shipped ones.
    /// </summary>
    const string Added = "Home/zz.yaml", Numbers = "Home/numbers.txt";

    readonly string folder = Directory.CreateTempSubdirectory("home-").FullName;

    public HomeTableTests()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(root.FullName, "content", "tables")))
            root = root.Parent!;
        // The other content folders are linked, which is enough for checks such as whether a
        // picture exists. The tables are left out here and copied below, because tests write among
        // them.
        foreach (DirectoryInfo kind in root.GetDirectories("content")[0].GetDirectories().Where(kind => kind.Name != "tables"))
            Directory.CreateSymbolicLink(Path.Combine(folder, kind.Name), kind.FullName);
        string tables = Path.Combine(root.FullName, "content", "tables");
        foreach (string file in Directory.GetFiles(tables, "*", SearchOption.AllDirectories))
        {
            string copy = FileOf(Path.GetRelativePath(tables, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>
    /// A recursive delete removes the symbolic links themselves and does not follow them into the
    /// repository's content.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_is_said_briefly_is_written_out()
    {
        // Uses the short forms: "each" spreads one list ID over several rows, "all" stands for the
        // items that match, names stand for numbers, and a deck is written as cards with their
        // counts.
        File.WriteAllText(FileOf(Added), """
            GachaPrizeTable:
              - PrizeListID: 987
                each:
                  - {ItemID: {all: Material, SubRarity: 6}, EmissionRate: 1}
                  - {ItemID: 終幕の金, EmissionRate: 5}
            IntelligenceDeckOptions:
              - {ID: 987, Deck: {スラッシュ: 4, 燃える剣+: 1}}
            """);
        Make();

        // Two lines under "each" must become three rows, as "all" stands for more than one item.
        // ToDictionary throws on a repeated key, so this also proves that no item is listed twice.
        var prizes = Rows("gachaprizetable").Where(row => (int)row["PrizeListID"]! == 987).ToDictionary(row => (int)row["ItemID"]!, row => (int)row["EmissionRate"]!);
        Assert.Equal((3, 5, 1), (prizes.Count, prizes[69225472], prizes[69241856]));
        JToken deck = Rows("intelligencedeckoptions").Last();
        // The first card, with a count of 4, fills Num1 and is not plus; the "+" after the second
        // name becomes IsPlus2, while CardID2 holds the card's number.
        Assert.Equal((4, false, 80758796, true), ((int)deck["Num1"]!, (bool)deck["IsPlus1"]!, (int)deck["CardID2"]!, (bool)deck["IsPlus2"]!));
        // Looks through the whole card table, shipped rows included, for descriptions with empty
        // brackets or a doubled mark left in them.
        Assert.DoesNotContain(Rows("card"), card => ((string)card["Description"]!).Contains("()") || ((string)card["Description"]!).Contains("##"));
    }

    [Theory]
    [InlineData("DungeonMissionReward:\n- {ID: 987, ItemID: 鉄晶岩}", 2, "DungeonMissionReward.ItemID: nothing is called '鉄晶岩'")]
    [InlineData("DungeonMissionReward:\n- ID: 987\n  Reward: 1", 3, "DungeonMissionReward.Reward: there is no such column")]
    [InlineData("DungeonMissionReward:\n- ID: 987\n  RewardNum: 1.5", 3, "'1.5' is no Int32")]
    [InlineData("DungeonMissionReward:\n- {ID: 987}\n- {ID: 987}", 3, "another row has the same ID")]
    [InlineData("DungeonMissionRewards:\n- {ID: 987}", 2, "the game has no such table")]
    [InlineData("DungeonSkip:\n- {DungeonID: 987}", 2, "DungeonSkip.DungeonID: 987 is none of Dungeon")]
    [InlineData("RecoveryItem:\n- {Name: 新しいろうそく}", 2, "has no number yet")]
    [InlineData("Card:\n- {InGameID: ないカード}", 2, "the run's tables have no 'ないカード'")]
    [InlineData("StrengthenTable:\n- {ID: 987, UseMaterial: {カミツェレ: 1, 鉄晶石: 1}}", 2, "the ores first")]
    [InlineData("ResearchAchievement:\n- {ID: 987, Icon: things/nothing}", 2, "there is no picture art/things/nothing.svg")]
    [InlineData("ServerGift:\n- {Calendar: ない暦}", 2, "ServerCalendar has no such rule")]
    [InlineData("ServerCalendar:\n- {Name: 長すぎる祭, Every: 7, From: 1, To: 8}", 2, "it would come round before it has closed")]
    [InlineData("ServerCalendar:\n- {Name: はみ出す祭, Within: 顔見世, From: 10, To: 20}", 2, "a part lies within")]
    [InlineData("LoginBonus:\n- {ID: 987, Type: normal}", 2, "its prizes count from day 1")]
    public void A_fault_is_told_with_its_place(string written, int line, string message)
    {
        File.WriteAllText(FileOf(Added), written);
        var fault = Assert.Throws<ContentException>(Make);
        Assert.Contains(message, fault.Message);
        Assert.Equal(("zz.yaml", line), (Path.GetFileName(fault.File), fault.Line));
    }

    /// <summary>
    /// Gives the new item away as a reward. Without it the build refuses an item that nobody can
    /// get, as the fourth case below shows.
    /// </summary>
    const string Given = "DungeonMissionReward:\n- {ID: 987, ItemID: 新しいろうそく}";

    /// <summary>
    /// In the second case the item is renamed while Key keeps the old name; the reward still asks
    /// for the old one and must find it.
    /// </summary>
    [Theory]
    [InlineData($"RecoveryItem:\n- {{Name: 新しいろうそく, Rarity: R, Icon: things/bell}}\n{Given}", null)]
    [InlineData($"RecoveryItem:\n- {{Name: 改名, Key: 新しいろうそく, Rarity: R, Icon: things/bell}}\n{Given}", null)]
    [InlineData("RecoveryItem:\n- {Name: 新しいろうそく, Rarity: SR, Icon: things/bell}", "another type, rarity or number")]
    [InlineData("RecoveryItem:\n- {Name: 新しいろうそく, Rarity: R, Icon: things/bell}", "nobody can get '新しいろうそく'")]
    [InlineData("", "its row is gone")]
    public void A_number_that_was_issued_stays(string later, string? message)
    {
        File.WriteAllText(FileOf(Added), "RecoveryItem:\n- {Name: 新しいろうそく, Rarity: R, Icon: things/bell}");
        // Has to run while the file holds the first version of the row: the later text is judged
        // against the number issued here.
        Assert.Equal(1, TableMaker.IssueNumbers(folder, forgets: false));
        File.WriteAllText(FileOf(Added), later);
        if (message == null)
            Make();
        else
            Assert.Contains(message, Assert.Throws<ContentException>(Make).Message);
    }

    [Fact]
    public void A_number_cannot_be_changed_in_the_list()
    {
        // Alters a number that the list already holds, in the copy only. The space after it keeps
        // a longer number with the same beginning from matching.
        File.WriteAllText(FileOf(Numbers), File.ReadAllText(FileOf(Numbers)).Replace("80758796 ", "80758999 "));
        Assert.Contains("this line was changed", Assert.Throws<ContentException>(Make).Message);
    }

    string FileOf(string table) => Path.Combine(folder, "tables", table);

    /// <summary>
    /// Single holds the tests to one job for all the home tables, so one call brings up a fault in
    /// any of them.
    /// </summary>
    void Make() => new TableMaker().Plan(folder).Single().Make(new Products(Path.Combine(folder, "built")));

    /// <summary>
    /// Products are named after the table in lower case, and the rows lie under "container".
    /// </summary>
    JToken Rows(string table) => JObject.Parse(File.ReadAllText(Path.Combine(folder, "built", "hometables", $"{table}.json")))["container"]!;
}
