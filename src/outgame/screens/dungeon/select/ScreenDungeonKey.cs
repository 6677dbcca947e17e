/*
 * Lets the player spend a key to open a closed weekday block. The weekday page shows the dialog
 * with the block's id, its name and a callback for closing without a key. Choosing a key sends the
 * unlock request, and its answer is stored before the weekday page is updated and the dialog
 * closes.
 */
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Core;

sealed class PScreenDungeonKey : DialogProperties
{
    public DungeonUnlockKey DungeonUnlockKey = null!;

    public int DungeonBlockID;
    public string DungeonName = "";

    /// <summary>Runs when she closes it without using a key.</summary>
    public Action? CloseButtonCallback;
}

/// <summary>Opens a weekday's rehearsals on another day, for a key.</summary>
sealed class ScreenDungeonKey : DialogController<PScreenDungeonKey>
{
    [Authored(Required = true)] WidgetItemBoxDungeonKey WidgetKeys = null!;
    [Authored(Required = true), Format(1)] Label BodyText = null!;

    /// <summary>
    /// Only dismissal hands over the callback, with which the weekday page goes back to its earlier
    /// choice; a successful unlock ends in Close instead.
    /// </summary>
    public override void OnDismiss() => CloseWith(Properties.CloseButtonCallback);

    protected override void OnCreate() => WidgetKeys.Chosen.Add(key => UnlockDungeon(key!));

    protected override void OnPropertiesSet()
    {
        BodyText.Fill(Properties.DungeonName);
        WidgetKeys.Fill(Properties.DungeonUnlockKey.Rows);
    }

    void UnlockDungeon(DungeonUnlockKey.Item key)
        => ServerCall.Send<User.Info>(ApiName.UnlockDungeon, new UnlockDungeon.Request { dungeon_block_id = Properties.DungeonBlockID, dungeon_unlock_key_id = key.GetID() }, user =>
        {
            // Must come before UpdateScreen, because the page rebuilds its list from the block
            // table and would still find the block closed.
            NetworkDataStorage.Instance.Apply(user, Category.DungeonUnlockKey, Category.DungeonBlock, Category.Mission);
            AudioManager.Instance.PlaySE("lid");
            // The refreshed page looks for this id among its open blocks, so the day just opened
            // becomes the chosen one.
            UI.Record<PScreenDungeonSelect>().ChosenDungeonBlockID = Properties.DungeonBlockID;
            UI.UpdateScreen(ScreenEnumerations.ScreenDungeonSelect);
            Close();
        });
}

sealed class WidgetItemBoxDungeonKey : WidgetItemBox<DungeonUnlockKey.Item>;

sealed class PWidgetItemBoxDungeonKey : PWidgetItemBoxItem<DungeonUnlockKey.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label keyName = null!, time = null!, Number = null!;
    [Authored(Required = true)] Button use = null!;

    public override void Reset(DungeonUnlockKey.Item? row)
    {
        base.Reset(row);
        itemFace.Show(row);
        // Keys she has none of stay in the list: at 0 the face is grey and the button locked, from
        // 1 on both are normal.
        itemFace.IsGrey = row!.GetNumber() < 1;
        (keyName.Text, time.Text, Number.Text) = (row.Name, $"開放時間：{row.UnlockTimeMinute}分", $"×{row.GetNumber()}");
        use.UnlockButton(row.GetNumber() > 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        use.Clicked.Add(Choose);
    }
}
