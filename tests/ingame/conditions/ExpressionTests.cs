/*
 * Tests the single comparisons that conditions are made of: counts, texts and enum members. The
 * first two kinds are parsed from text, the last is built directly.
 */
using static Teka.EMatchOperation;

namespace Tests.Conditions;

public class ExpressionTests
{
    /// <summary>
    /// The value must be of the same type, so 2f fails &gt;=2. Zero fails %2 although it divides
    /// evenly, and null fails even !=2. The sign is dropped in parsing: ==-3 matches 3.
    /// </summary>
    [Theory]
    [InlineData(">=2", 2, true)]
    [InlineData(">=2", 1, false)]
    [InlineData(">=2", 2f, false)] // of another kind
    [InlineData("%2", 4, true)]
    [InlineData("%2", 3, false)]
    [InlineData("%2", 0, false)]
    [InlineData("!=2", null, false)]
    [InlineData("2", null, true)] // no operation: any
    [InlineData("2", 7, true)]
    [InlineData("==-3", 3, true)] // counts have no sign
    public void Counts(string text, object? tested, bool expected) => Assert.Equal(expected, MatchExpression.CountExpression(text)!.IsMatch((IComparable?)tested));

    /// <summary>
    /// Order goes by character code, which puts "B" before "a". A text without an operation matches
    /// anything.
    /// </summary>
    [Theory]
    [InlineData("==灯り", "灯り", true)]
    [InlineData("==Lamp", "lamp", false)]
    [InlineData("⊇am", "Lamp", true)]
    [InlineData("!⊇am", "Lamp", false)]
    [InlineData("^la", "LAMP", true)] // a beginning may be written in any case, an end may not
    [InlineData("$MP", "lamp", false)]
    [InlineData("!$mp", "lamp", false)]
    [InlineData("!^la", "", true)]
    [InlineData("<b", "a", true)]
    [InlineData("<a", "B", true)]
    [InlineData("Lamp", "anything", true)]
    public void Texts(string text, string tested, bool expected) => Assert.Equal(expected, MatchExpression.StringExpression(text).IsMatch(tested));

    [Fact]
    public void Members_are_ordered_by_number_and_known_by_name()
    {
        Assert.True(new MatchExpression<ECharacterSize>(GreaterOrEqual, ECharacterSize.Large).IsMatch(ECharacterSize.Huge));
        // StartsWith compares names, not numbers: "Attack_Slash" begins with "Attack".
        Assert.True(new MatchExpression<ECardType>(StartsWith, ECardType.Attack).IsMatch(ECardType.Attack_Slash));
        // Even Any refuses a member of another enum.
        Assert.False(new MatchExpression<ECardType>(EMatchOperation.Any, ECardType.Any).IsMatch(EHero.Any));
        Assert.Equal("GreaterOrEqual Large", new MatchExpression<ECharacterSize>(GreaterOrEqual, ECharacterSize.Large).ToString());
    }

    [Fact]
    public void A_count_can_be_shifted_and_can_be_missing()
    {
        // The shift is added to the parsed number: 2 - 1 = 1.
        Assert.Equal(1, MatchExpression.CountExpression(">=2", -1)!.Value);
        Assert.Null(MatchExpression.CountExpression("only"));
        // Too large for an int, which gives null instead of an exception.
        Assert.Null(MatchExpression.CountExpression(">99999999999"));
    }
}
