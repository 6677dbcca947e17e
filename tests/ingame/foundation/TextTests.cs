/*
 * Checks the text helpers: RegexUtils cuts symbols, brackets and numbers out of strings, RichText
 * turns written marks into display tags and separates instructions from descriptions, and UtilEnum
 * reads enum members by name. Most tests set an input against its exact result, and null input has
 * to give an empty result instead of throwing.
 */
namespace Tests.Foundation;

public class TextTests
{
    /// <summary>
    /// Longer symbols go before their parts, so "&gt;=" is not read as "&gt;". Position does not
    /// decide: "a&lt;b==c" gives "==" although "&lt;" comes first.
    /// </summary>
    [Theory]
    [InlineData("hp>=10", ">=")]
    [InlineData("hp>10", ">")]
    [InlineData("name!$ing", "!$")]
    [InlineData("cost%2", "%")]
    [InlineData("a<b==c", "==")]
    [InlineData("costxx", "xx")]
    [InlineData("tags!⊇fire", "!⊇")]
    [InlineData("name^fire", "^")]
    [InlineData("plain", "")]
    [InlineData(null, "")]
    public void A_clause_has_one_comparison(string? clause, string symbol) => Assert.Equal(symbol, RegexUtils.ExtractLogicSymbols(clause));

    [Fact]
    public void Brackets_are_cut_open()
    {
        Assert.Equal(["b", "d", "e"], RegexUtils.ExtractAllBetween("a(b)c(d)(e)", '(', ')'));
        // A semicolon splits the content into two entries, and empty brackets add none.
        Assert.Equal(["b", "c"], RegexUtils.ExtractAllBetween("(b;c)()", '(', ')'));
        // A line break inside the brackets prevents a match.
        Assert.Empty(RegexUtils.ExtractAllBetween("(a\nb)", '(', ')'));
        // The span runs to the first closing bracket, "b(c", and loses the bracket inside it.
        Assert.Equal("bc", RegexUtils.ExtractBetween("a(b(c)d)", '(', ')'));
        Assert.Equal("", RegexUtils.ExtractBetween("a)b(", '(', ')'));
        Assert.Equal("a()d", RegexUtils.RemoveBetween("a(bc)d", '(', ')'));
        Assert.Equal("b(c)d", RegexUtils.ExtractBetweenOutermost("a(b(c)d)e", '(', ')'));
        Assert.Equal("c", RegexUtils.ExtractBetweenInnermost("a(b(c)d)e", '(', ')'));
        // Without an opening bracket followed by a closing one, these two return the whole text,
        // whereas ExtractBetween returns an empty one.
        Assert.All(["plain", ")a(", "a(", ")"], text =>
        {
            Assert.Equal(text, RegexUtils.ExtractBetweenOutermost(text, '(', ')'));
            Assert.Equal(text, RegexUtils.ExtractBetweenInnermost(text, '(', ')'));
        });
    }

    [Fact]
    public void Numbers_are_found_in_texts()
    {
        // A foreign character after a digit becomes a dot, so "5%" ends as "5.", while anything
        // before the first digit is dropped, the minus included.
        Assert.Equal(["2019.01.05", "1.2.3", "0.5", "5.", ""], new[] { "2019/01/05", "ver1.2.3", "-0.5", "5%", "" }.Select(RegexUtils.DotNumbers));
        Assert.Equal(("12", "-12", ""), (RegexUtils.Numbers("hp-12/3"), RegexUtils.SignedNumbers("hp-12/3"), RegexUtils.Numbers(null)));
    }

    /// <summary>
    /// Several spellings lead to one tag: "&lt;/tr&gt;", "&lt;=tr&gt;" and "&lt;timer&gt;" all
    /// become "&lt;timer&gt;". The mark "&lt;imerge&gt;" disappears altogether.
    /// </summary>
    [Theory]
    [InlineData("Deal <k>Burn</k>.<br>{Twice}", "Deal <color=keyword>Burn</color>.\n<color=keyword>Twice</color>")]
    [InlineData("</tr><=tr><timer> <int></intensity> </energy> <imerge><=hide>", "<timer><timer><timer> <intensity><intensity> <energy> <hide>")]
    [InlineData("plain", "plain")]
    [InlineData(null, "")]
    public void Marks_become_tags(string? written, string shown) => Assert.Equal(shown, RichText.ColorizeKeywords(written));

    /// <summary>
    /// An instruction stands between "¿" and "?" or between "&lt;?&gt;" and "&lt;/?&gt;". A
    /// question mark alone opens none, so "Really?" stays in the description.
    /// </summary>
    [Theory]
    [InlineData("Gain 3.¿Tap twice?", "Gain 3.", "Tap twice")]
    [InlineData("Gain 3.<?>Gain<br>twice</?> Really?", "Gain 3. Really?", "Gain\ntwice")]
    [InlineData("Really?", "Really?", "")]
    [InlineData(null, "", "")]
    public void An_instruction_is_no_part_of_the_description(string? written, string description, string instruction)
    {
        Assert.Equal(description, RichText.RemoveInstruction(written));
        Assert.Equal(instruction, RichText.ExtractInstruction(written));
    }

    [Fact]
    public void Keywords_are_known_by_their_marks()
    {
        Assert.Equal(["burn"], RichText.ExtractKeywordsID("<k>Burn</k> and {burn}", unique: true));
        // Ids come in lower case and in the order of the text, repeats included, and the empty
        // braces are passed over.
        Assert.Equal(["burn", "draw", "burn"], RichText.ExtractKeywordsID("<K>Burn</k>{draw}{}{burn}", unique: false));
        Assert.Empty(RichText.ExtractKeywordsID(null, unique: true));
        Assert.Equal("red", RichText.CleanTags("<color=#fff>r</color>ed<br>"));
    }

    /// <summary>
    /// Enum.TryParse would accept "3" and "Boss, Elite"; this reader refuses both, but it trims the
    /// text and ignores case. On failure the out value is the default member.
    /// </summary>
    [Theory]
    [InlineData(" boss ", ECharacterCategory.Boss)]
    [InlineData("3", null)]
    [InlineData("Boss, Elite", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Only_names_name_a_member(string? text, object? member)
    {
        Assert.Equal(member != null, UtilEnum.TryParse(text, out ECharacterCategory read));
        Assert.Equal(member ?? default(ECharacterCategory), read);
        Assert.Equal(member != null, UtilEnum.IsDefined<ECharacterCategory>(text));
    }

    [Fact]
    public void Other_names_of_a_member_are_read_and_never_written()
    {
        // "YES" is read as the member with value 2, which is written back as "Upgraded".
        Assert.Equal((EUpgradeType)2, UtilEnum.QuickParse<EUpgradeType>("YES"));
        Assert.Equal("Upgraded", UtilEnum.NameOf((EUpgradeType)2));
        Assert.Equal(ECardType.Attack, UtilEnum.QuickParse<ECardType>("no card"));
        Assert.False(UtilEnum.IsDefined<ECardType>("attack", ignoreCase: false));
    }
}
