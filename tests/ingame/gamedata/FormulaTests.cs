/*
 * Checks how XlsxFormulaReader turns formula text into a tree of stat functions. ToStatFunction
 * gives that tree or null, GetBaseValue computes it without any stats, ToStat ties it to the
 * running game, and FindFault says in words what could not be read.
 */
namespace Tests.GameData;

public class FormulaTests
{
    /// <summary>
    /// A stat without an owner is neutral: 0 in "6+Strength" but 1 in "Strength*2". Base division
    /// drops the fraction, so 7/2 is 3, and dividing by zero gives 0. A range gives its upper end,
    /// and an unclosed bracket is tolerated.
    /// </summary>
    [Theory]
    [InlineData("3", 3f)]
    [InlineData("2*3", 6f)]
    [InlineData("1+2*3", 7f)]
    [InlineData("(1+2)*3", 9f)]
    [InlineData("1-2-3", -4f)]
    [InlineData("7/2", 3f)]
    [InlineData("7/0", 0f)]
    [InlineData("1.5", 1.5f)]
    [InlineData("-5+2", -3f)]
    [InlineData("-(1+2)", -3f)]
    [InlineData("12/-(4)", -3f)]
    [InlineData("12/-(-(2+1))", 4f)]
    [InlineData("(1+2)-2", 1f)]
    [InlineData("2 * -3", -6f)]
    [InlineData("6+Strength", 6f)]
    [InlineData("Strength*2", 2f)]
    [InlineData("10-Strength-2", 8f)]
    [InlineData("1~3", 3f)]
    [InlineData("5-", 5f)]
    [InlineData("【4】 and a word", 4f)]
    [InlineData("", null)]
    [InlineData("-", null)]
    [InlineData("5 Strength", null)]
    [InlineData("$count(card(type==Attack));", null)]
    [InlineData("(1+2", 3f)]
    [InlineData("強さ", null)]
    public void A_formula_has_a_value_without_anybodys_stats(string text, float? value) => Assert.Equal(value, XlsxFormulaReader.ToStatFunction(text)?.GetBaseValue());

    /// <summary>
    /// A leading minus also makes a product, and "&lt;" makes a range token rather than a
    /// comparison.
    /// </summary>
    [Theory]
    [InlineData("2*$count(Hand);", typeof(StatProduct))]
    [InlineData("-$count(Hand);", typeof(StatProduct))]
    [InlineData("$countrounds();", typeof(EventCount))]
    [InlineData("$status_sum(Debuff);", typeof(CountStacks<Status>))]
    [InlineData("$Stacks(毒);+1", typeof(StatSum))]
    [InlineData("1<Strength", typeof(RandomRangeToken))]
    public void Functions_count_what_is_in_the_run(string text, Type root) => Assert.Equal(root, XlsxFormulaReader.ToStatFunction(text)?.GetType());

    [Theory]
    [InlineData("6+Strenght", "'Strenght' is no number, stat or function; did you mean 'Strength'?")]
    [InlineData("$cuont(Hand);", "'cuont(Hand)' is no number, stat or function")]
    [InlineData("5 Strength", "'5 Strength' is no formula")]
    [InlineData("2*$count(Hand);", null)]
    public void What_is_left_out_is_told(string text, string? fault) => Assert.Equal(fault, XlsxFormulaReader.FindFault(text));

    /// <summary>
    /// Halves go to the even number: 3.5 and 4.5 both become 4. With Combo at 3, "2&lt;Combo" gives
    /// the smaller value and "2&gt;Combo" the larger.
    /// </summary>
    [Theory]
    [InlineData("7/2", 4)]
    [InlineData("7/(Combo-3)", 0)]
    [InlineData("1+Combo*2", 7)]
    [InlineData("10-Combo", 7)]
    [InlineData("-Combo", -3)]
    [InlineData("Combo*Combo*0.5", 4)]
    [InlineData("2<Combo", 2)]
    [InlineData("2>Combo", 3)]
    [InlineData("(1+Combo)/2", 2)]
    public void A_formula_follows_the_stats_that_it_names(string text, int value)
    {
        RunScope.Reset();
        BaseStat? stat = XlsxFormulaReader.ToStatFunction(text)?.ToStat(null, null);
        // The counter is set after the stat was made, so the stat must follow later changes.
        Combo.ComboCounter.CurrentValue = 3;
        Assert.Equal(value, stat?.Value);
        // The counter belongs to the shared run, and a leftover 3 would reach later tests.
        RunScope.Reset();
    }
}
