/*
 * Builds small sheets of rows with TableMaker and checks the records read back from the products,
 * or the faults that are thrown. A test calls Write for its rows, then Make, then Read; where a
 * fault is expected it ends with Make. The folder starts empty, with no shipped rows, pictures,
 * sounds or templates, so whatever a row refers to is missing unless the test writes it.
 */
using Builder.Tables;
using LumiKDX;
using LumiKDX.DataConversion;

namespace Builder.Tests.Tables;

public sealed class TableMakerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Rows_reach_the_game_in_the_order_of_their_files()
    {
        // b.yaml is written before a.yaml, so the order expected below can only come from the
        // names of the files. The card in a.yaml also names one in b.yaml as its upgrade: such a
        // reference may point to a later file.
        Write("Tools/CardData/b.yaml", "- cardid: 紙\n  price: 30\n  cost: 【1】\n");
        Write("Tools/CardData/a.yaml", """
            - cardid: 灯り
              description: |
                ひと言。
                ふた言。
              upgrade: 紙
              action1: DealDamage
              actiontimes1: 1
            """);
        Write("Enemies/LootData/common.yaml", "- lootid: ふつう\n  card_common: 0.5\n");
        Make();

        CardData[] cards = [.. Read<CardData>()];
        Assert.Equal(["灯り", "紙"], cards.Select(card => card.Cardid));
        // The block text keeps the break between its lines but loses the one at its end.
        // Actiontimes1 is text, so the written 1 arrives as "1", and a column that was not written
        // arrives as null.
        Assert.Equal(("ひと言。\nふた言。", "紙", "1", null), (cards[0].Description, cards[0].Upgrade, cards[0].Actiontimes1, cards[0].Action2));
        Assert.Equal((30, "【1】"), (cards[1].Price, cards[1].Cost));
        Assert.Equal(0.5f, Assert.Single(Read<LootData>()).Card_common);
        // Every sheet gets a product, even those for which this test wrote no row.
        Assert.All(TableAssets.Sheets, sheet => Assert.True(File.Exists(FileOf(sheet)), sheet.Name));
    }

    [Fact]
    public void A_row_takes_what_it_does_not_write_from_those_it_is_like()
    {
        // The pattern gives values to other rows but is no card itself, so only two cards come
        // out. A row can only be like something that stands before it, and the underscore sorts
        // this file ahead of cards.yaml.
        Write("Tools/CardData/_patterns.yaml", "- {pattern: 安い, price: 10, cost: 【0】}");
        Write("Tools/CardData/cards.yaml", """
            - {cardid: 灯り, cardname: 灯り, flavour: あたたかい。, price: 50, cost: 【2】}
            - {cardid: 残り火, flavour: "", like: 灯り 安い, cost: 【1】}
            """);
        Make();

        // 残り火 takes its name from 灯り. Its price is 10 and not 50, because 安い is named after 灯り and
        // the later one wins. Its own cost 【1】 beats both, and its empty flavour counts as
        // written, so あたたかい。 is not taken over. The ?? lets that flavour come back as null or as
        // empty text.
        Assert.Equal([("灯り", "灯り", "あたたかい。", 50, "【2】"), ("残り火", "灯り", "", 10, "【1】")],
            Read<CardData>().Select(card => (card.Cardid, card.Cardname, card.Flavour ?? "", card.Price, card.Cost)));
    }

    /// <summary>
    /// The line is that of the cell at fault, or of the row's start where a cell is missing. "like:
    /// b" fails although b follows, since it looks backwards only. Many cases write "actiontimes1:
    /// 1" because an action without it is a fault of its own, which would get in the way of the one
    /// meant.
    /// </summary>
    [Theory]
    [InlineData("- cardid: a\n  like: b\n- cardid: b", 2, "like: no row or pattern 'b' stands before this one")]
    [InlineData("- cardid: a\n  colour: red", 2, "CardData has no column 'colour'")]
    [InlineData("- cardid: a\n  price: cheap", 2, "price: 'cheap' is no whole number")]
    [InlineData("- cardid: a\n  cost: 【1】\n  cost: 【2】", 3, "'cost' stands here twice")]
    [InlineData("- cardid: a\n- cardname: b", 2, "this row has no 'cardid'")]
    [InlineData("- cardid: a\n\n- cardid: a", 3, "'a' is already the row at")]
    [InlineData("- cardid: a\n  upgrade: a+", 2, "upgrade: CardData has no 'a+'")]
    [InlineData("- cardid: a\n  action1: Guard\n  actiontimes1: 1\n  actiontarget1: Owner\n  targetcondition1: hero(block>0)", 5, "targetcondition1: Owner and This are hit whatever")]
    [InlineData("- cardid: a\n  action2: Guard", 2, "action2: does nothing without 'actiontimes2: 1'")]
    [InlineData("- cardid: a\n  actionlevel3: 5", 2, "actionlevel3: there is no action3")]
    [InlineData("- cardid: a\n  playrequirement: hero(hp=5)", 2, "playrequirement: 'hp=5' is no comparison")]
    [InlineData("- cardid: a\n  action1: AddCard【card(typ==Skill)】\n  actiontimes1: 1", 2, "action1: 'typ==Skill' tests nothing")]
    [InlineData("cardid: a", 1, "rows are written as '- cardid: …'")]
    [InlineData("- cardid: a\n  cost: [1]", 2, "rows are written as")]
    [InlineData("- cardid: a\n  cost: 1", 2, "cost: a cost stands in brackets: 【1】")]
    [InlineData("- cardid: a\n  artwork: moon\n  category: Nimsa", 2, "artwork: there is no picture art/card_nimsa/moon.svg")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: DealDamge", 3, "action1: there is no action 'DealDamge'; did you mean 'DealDamage'?")]
    [InlineData("- cardid: a\n  rarity: Comon", 2, "rarity: 'Comon' is none of Basic, Common, Rare")]
    [InlineData("- cardid: a\n  flavour: <k>毒</k>", 2, "flavour: KeywordData has no '毒'")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: ApplyStatus【毒】", 3, "action1: StatusData has no '毒'")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: ChangeParameter【Strenght】", 3, "action1: 'Strenght' is none of None, Any, All, Level")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actionlevel1: 5+Agilty", 4, "actionlevel1: 'Agilty' is no number, stat or function")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actiontarget1: Hand", 4, "actiontarget1: 'Hand' selects nothing")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actiontrigger1: OnTurnStrat", 4, "actiontrigger1: there is no event 'OnTurnStrat'")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actionduration1: TurnsEnd【2】", 4, "actionduration1: there is no duration 'TurnsEnd【2】'")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actionvfx1: Gaurd_Paper", 4, "actionvfx1: there is no templates/VFX/Gaurd_Paper.xml")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Guard\n  actionsfx1: shh", 4, "actionsfx1: there is no audio/sfx/shh.sound")]
    [InlineData("- cardid: a\n  actiontimes1: 1\n  action1: Cut-In【CutIn_Nobody】", 3, "action1: there is no templates/Prefabs/BattleCutIn/CutIn_Nobody.xml")]
    public void What_is_wrong_is_told_with_its_place(string rows, int line, string message)
    {
        string file = Write("Tools/CardData/cards.yaml", rows);
        var fault = Assert.Throws<ContentException>(Make);
        // Write answers the full path, and the fault has to name the same one.
        Assert.Equal((file, line), (fault.File, fault.Line));
        // Only part of the message is compared; lists such as "none of Basic, Common, Rare" may go
        // on after it.
        Assert.Contains(message, fault.Message);
    }

    /// <summary>
    /// In the last case rows 1 to 2 get two cells each, but row 3 gets 0 to 2; since 0 is possible,
    /// the floor could have a row with no cell.
    /// </summary>
    [Theory]
    [InlineData("battle: often", "battle: 'often' is no row of groups")]
    [InlineData("camp: (2,1,Hihg,4)", "camp: '(2,1,Hihg,4)' is no row of groups")]
    [InlineData("shop: (1,0.5)(2)", "shop: '(1,0.5)(2)' is no row of groups")]
    [InlineData("normalspawn2: (1-3)", "normalspawn2: '(1-3)' is no row of groups")]
    [InlineData("cellrange: (1~2,2)(3,0~2)", "cellrange: row 3 may be left without a cell")]
    public void Floors_are_judged(string cell, string message)
    {
        Write("Enemies/FloorData/floors.yaml", $"- floorid: a\n  lines: 3\n  {cell}");
        var fault = Assert.Throws<ContentException>(Make);
        Assert.Equal(3, fault.Line);
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void An_enemy_needs_a_template_that_shows_its_figure()
    {
        // The temporary folder has no templates, so the figure cannot be found.
        Write("Enemies/EnemyData/mice.yaml", "- enemyid: ほっかむり鼠\n  sprite: thief");
        Assert.Contains("sprite: there is no templates/pref_enemies/thief.xml", Assert.Throws<ContentException>(Make).Message);
    }

    [Fact]
    public void All_faults_are_told_at_once()
    {
        // The five faults are a price that is no number, an upgrade that does not exist, two
        // skills and a sheet with an unknown name.
        Write("Tools/CardData/cards.yaml", "- cardid: a\n  price: x\n  upgrade: b");
        Write("Tools/Cards/cards.yaml", "- cardid: a");
        Write("Enemies/EnemyData/mice.yaml", "- enemyid: ほっかむり鼠\n  skill1: 盗む(5)(たくさん)\n  skill2: 逃げる");
        // The skill is declared with a number in brackets, so 盗む(5) is found and only the second
        // bracket, たくさん, is at fault.
        Write("Enemies/SkillsData/skills.yaml", "- skillid: 盗む(数)");
        string[] lines = Assert.Throws<ContentException>(Make).ToString().Split('\n');
        Assert.Equal(5, lines.Length);
        // The enemies' faults come before those of the cards, although the cards were written
        // first; the unknown sheet comes last.
        Assert.Contains("mice.yaml(2): error: skill1: 'たくさん' is no number such as 6, 6x2 or &2", lines[0]);
        Assert.Contains("mice.yaml(3): error: skill2: SkillsData has no '逃げる'", lines[1]);
        Assert.Contains("there is no sheet 'Tools/Cards', only ", lines[4]);
    }

    /// <summary>
    /// Takes a path below tables, with the sheet's folder in it, and creates that folder. The full
    /// path is returned for comparison with the file a fault names.
    /// </summary>
    string Write(string file, string text)
    {
        string path = Path.Combine(folder, "tables", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    /// <summary>
    /// Single relies on one job for all the sheets; this is also why faults from several sheets can
    /// arrive in one exception.
    /// </summary>
    void Make() => new TableMaker().Plan(folder).Single().Make(new Products(Path.Combine(folder, "assets")));

    /// <summary>
    /// Folder, name and extension come from TableAssets, so a change of naming there does not have
    /// to be repeated here.
    /// </summary>
    string FileOf(Type sheet) => Path.Combine(folder, "assets", TableAssets.Bundle, TableAssets.NameOf(sheet) + TableAssets.Extension);

    /// <summary>
    /// Reads a product back into the typed records, so a test sees the values after conversion and
    /// not the text that was written in the sheet.
    /// </summary>
    List<T> Read<T>() => LKDX.FromKDX<JsonXlsxAbleList<T>>(File.ReadAllBytes(FileOf(typeof(T))))!.Records!;
}
