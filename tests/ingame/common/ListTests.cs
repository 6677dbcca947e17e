/*
 * Pins down the list, rounding and character helpers at their edges: amounts and offsets beyond
 * the list, empty and null lists, halves, and the borders between scripts. Random picks are
 * compared by content and count, not by order.
 */
namespace Tests.OutgameServices;

public class ListTests
{
    static List<string> Letters => ["a", "b", "c", "d", "e"];

    /// <summary>
    /// PeekBottom counts from the end and returns the last item first. An offset of 7 on five
    /// letters makes Peek fall back to the last item, while PeekBottom returns nothing.
    /// </summary>
    [Theory]
    [InlineData(2, 0, "ab", "ed")]
    [InlineData(2, 1, "bc", "dc")]
    [InlineData(9, 3, "de", "ba")]
    [InlineData(2, 7, "e", "")]
    [InlineData(0, 0, "", "")]
    public void Peeks_take_from_either_end(int amount, int offset, string front, string back)
    {
        Assert.Equal(front, string.Concat(Letters.Peek(amount, offset)));
        Assert.Equal(back, string.Concat(Letters.PeekBottom(amount, offset)));
    }

    /// <summary>
    /// Shift moves the last item to the front, ShiftBack the first to the end. Seven shifts on five
    /// letters equal two, and a negative count changes nothing.
    /// </summary>
    [Theory]
    [InlineData(1, "eabcd", "bcdea")]
    [InlineData(7, "deabc", "cdeab")]
    [InlineData(-1, "abcde", "abcde")]
    public void Shifts_turn_the_list_round(int shifts, string forth, string back)
    {
        List<string> list = Letters, other = Letters;
        list.Shift(shifts);
        other.ShiftBack(shifts);
        Assert.Equal((forth, back), (string.Concat(list), string.Concat(other)));
    }

    [Fact]
    public void Chance_takes_every_element_once()
    {
        Chance.Rules.Seed = 3;
        List<string> list = ["a", "a", "b", "c"];
        // Uniqueness goes by position, so both "a" come up. The fifth pick finds nothing left and
        // is null, which the key "z" sorts last.
        Assert.Equal(["a", "a", "b", "c", null], list.GetRandom(5, unique: true).OrderBy(item => item ?? "z"));
        Assert.Equal(5, list.GetRandom(5, unique: false).Count(item => item != null));
        Assert.Equal(3, list.PeekRandom(3).Count);
        Assert.Equal(4, list.Count);

        // Randomize empties its source, unlike the picks and peeks before it.
        List<string> shuffled = list.Randomize();
        Assert.Empty(list);
        Assert.Equal(["a", "a", "b", "c"], shuffled.Order());
        Assert.NotNull(shuffled.PopRandom());
        Assert.Equal(3, shuffled.Count);
    }

    [Fact]
    public void Empty_and_missing_lists_answer_nothing()
    {
        foreach (List<string>? list in new[] { null, new List<string>() })
        {
            Assert.All([list.GetRandom(), list.LastItem(), list.Pop(), list.PopLast(), list.PopRandom()], Assert.Null);
            Assert.All<System.Collections.ICollection>([list.GetRandom(2, true), list.Peek(2), list.PeekBottom(2), list.PeekRandom(2), list.Invert()], each => Assert.Empty(each));
            Assert.Equal((true, false, -1), (list.IsNullOrEmpty(), list.IsValidIndex(0), list.ClampIndex(3)));
        }
    }

    [Theory]
    [InlineData(7, 3)]
    [InlineData(10, 0)]
    [InlineData(12, 3)]
    [InlineData(15, 0)]
    public void A_grid_is_filled_up(int have, int missing) => Assert.Equal(missing, MathHelper.GetFillRemainder(have, 5, 2));

    /// <summary>
    /// Math.Round would by default give 2 for 2.5 and 0 for -0.5.
    /// </summary>
    [Fact]
    public void Halves_round_away_from_zero() =>
        Assert.Equal([3, 2, 1, 0, -1, -3], new[] { 2.5f, 2.49f, 0.5f, 0.49f, -0.5f, -2.5f }.Select(value => value.TrueRound()));

    /// <summary>
    /// The long vowel and voicing marks belong to both kana, and half-width forms count as
    /// katakana.
    /// </summary>
    [Theory]
    [InlineData("ぁゖゟ", true, false, false)]
    [InlineData("ー゛゜", true, true, false)]
    [InlineData("ァヺㇰｱﾟ", false, true, false)]
    [InlineData("紙燈㐀", false, false, true)]
    [InlineData("aＡ1１、", false, false, false)]
    public void Scripts_are_told_apart(string text, bool hiragana, bool katakana, bool kanji) => Assert.All(text, c =>
        Assert.Equal((hiragana, katakana, kanji), (CharacterCodeHelper.IsHiragana(c), CharacterCodeHelper.IsKatakana(c), CharacterCodeHelper.IsKanji(c))));
}
