/*
 * Checks that local settings outlast a restart, that a damaged file still gives usable ones, and
 * that lists follow the saved SortConfig. Restart plays the next start: it may first replace the
 * file's text, then initialises a new store and returns it. A store from before is no longer the
 * current one, so tests go on with the returned one.
 */
using System.Text;
using Protocol;

namespace Outgame.Tests.Tables;

public sealed class LocalSettingsTests : TableTest
{
    static string Saved => Encoding.UTF8.GetString(PlayerFolder.Read(LocalDataStorage.FileName)!);

    static LocalDataStorage Restart(string? file = null)
    {
        if (file != null)
            PlayerFolder.Write(LocalDataStorage.FileName, Encoding.UTF8.GetBytes(file));
        new LocalDataStorage().Initialize();
        return LocalDataStorage.Instance;
    }

    [Fact]
    public void Settings_and_what_was_taken_along_outlast_a_restart_and_so_do_unknown_entries()
    {
        // The extra entry belongs to none of the settings, yet it has to be in the file after both
        // saves.
        LocalDataStorage store = Restart("{root: {'System.IO.FileInfo': {kept: 1}}}");
        store.Settings.BGM = 2;
        store.Layout.Save(3, 4, 7, 12, [8, 9]);
        store.Save(store.Settings);
        store.Save(store.Layout);

        store = Restart();
        Assert.Equal(2, store.Settings.BGM);
        Assert.Equal([8, 9], store.Layout.Load(3, 4, 7, 12)!);
        Assert.Null(store.Layout.Load(10, 4, 7, 12));
        Assert.Contains("kept", Saved);

        store.DestroyAllData();
        Assert.Equal(5, Restart().Settings.BGM);
    }

    /// <summary>
    /// What can't be read falls back to 5. The fifth case has the right shape but bad values:
    /// 'loud' leaves BGM at 5, while 400 is brought down to 10.
    /// </summary>
    [Theory]
    [InlineData("", 5)]
    [InlineData("{\"root\": {\"Outgame.UI.Data.GameSet", 5)]
    [InlineData("[1]", 5)]
    [InlineData("{root: 1}", 5)]
    [InlineData("{root: {'Outgame.UI.Data.GameSettings': {BGM: 'loud', SE: 400}}}", 10)]
    [InlineData("{root: {'Outgame.UI.Data.EquipmentLayout': {_savedEquipment: [[[[[1]]]]]}}}", 5)]
    [InlineData("{root: {'Outgame.UI.Data.EquipmentLayout': {_savedEquipment: [1, [2]]}}}", 5)]
    public void A_damaged_file_gives_usable_settings(string file, int effects)
    {
        LocalDataStorage store = Restart(file);
        // Saving must also work on top of a layout whose stored lists have the wrong shape.
        store.Layout.Save(9, 14, 7, 19, [1]);
        Assert.Equal((5, effects, 3), (store.Settings.BGM, store.Settings.SE, store.Settings.BPUsage));
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 0, 0, "dcba")]
    [InlineData(1, 1, 0, 0, 0, 0, "abcd")]
    [InlineData(1, 2, 9, 0, 0, 0, "adc")]
    [InlineData(1, 0, 0, 2, 0, 0, "b")]
    [InlineData(1, 0, 0, 16, 0, 0, "")]
    [InlineData(1, 0, 0, 0, 8, 0, "c")]
    [InlineData(1, 0, 0, 0, 0, 48, "abd")]
    public void A_list_is_filtered_and_ordered_as_it_was_saved(int order, int sort, int rarity, int category, int status, int character, string shown)
    {
        var cards = Fill<Card>($$"""
            {ID: {{Id(DataClass.Card, 1, 1, DataRarity.SSR)}}, Kana: 'c'}, {ID: {{Id(DataClass.Card, 2)}}, Kana: 'a'},
            {ID: {{Id(DataClass.Card, 3, 0, DataRarity.R)}}, Kana: 'b', CardType: 2}, {ID: {{Id(DataClass.Card, 4, 5)}}, Kana: 'd'},
            {ID: {{Id(DataClass.Card, 5, 6)}}, Kana: 'x'}
            """);
        cards.Rows[0].Progress = 100;
        // Category 2 leaves b, the one card with CardType 2; status 8 leaves c, the one with
        // Progress; rarity 9 drops b, the one made as R. The fifth card, x, is shown in no case,
        // not even without a filter.
        SortConfig.Save(101, order, sort, rarity, category, status, character, 0);
        Assert.Equal(shown, string.Concat(SortConfig.Sort(cards.GetItemsContainer(), 101).Select(card => card.GetKana())));
    }

    [Fact]
    public void Equipment_goes_by_where_it_is_worn_and_then_by_name()
    {
        var pieces = Fill<Equipment>("{ID: 1, PositionID: 2, Kana: 'a'}, {ID: 2, PositionID: 1, Kana: 'c'}, {ID: 3, PositionID: 1, Kana: 'b'}");
        // Nothing is saved for 203, and both keys run downwards: position 2 comes before 1, and
        // within position 1 c comes before b.
        Assert.Equal([1, 2, 3], SortConfig.SortEquipmentID(SortConfig.Sort(pieces.Rows, 203), 203).Select(piece => piece.ID));
    }
}
