/*
 * Checks how dialogs open, queue, hide, close and survive scene changes, and how blocked input
 * holds presses back. Props supplies the dialogs A and B, and a PropDialog notes each stage of its
 * life in Moments, which makes the order testable. UI.Show only starts the entrance, so tests that
 * act during it call UI directly and let Visitor.Settle finish it afterwards.
 */
using static Tests.Screens.Props;

namespace Tests.Screens;

public sealed class DialogTests : StageTest
{
    readonly Props props;

    /// <summary>
    /// Built in the constructor because field initialisers run before the base constructor, and the
    /// props need the stage that it sets up.
    /// </summary>
    public DialogTests() => props = new();

    static PropDialog Dialog(ScreenEnumerations id) => (PropDialog)UI.Find(id)!;

    [Fact]
    public void A_dialog_goes_through_its_moments_and_ignores_what_makes_no_sense()
    {
        // Calls that do not fit the state must leave no moment: an update before the show, a close
        // during the entrance, a second show, and an update after the end.
        UI.UpdateScreen(A);
        UI.Show(A);
        Assert.True(Pointer.IsBlocked);
        UI.Close(A);
        Visitor.Settle();
        UI.Show(A);
        UI.UpdateScreen(A);
        Visitor.PressBeside();
        UI.UpdateScreen(A);
        Assert.Equal(["set", "stands", "updated", "goes", "gone"], Dialog(A).Moments);
        Assert.False(Dialog(A).Object.IsActive);
    }

    [Fact]
    public void A_forced_close_waits_for_the_entrance_and_hides_once()
    {
        UI.Show(A);
        UI.ForceClose(A);
        // The entrance is still running, so the close is kept until the dialog stands; asking
        // twice must not add a second "goes".
        UI.ForceClose(A);
        Visitor.Settle();
        Assert.Equal(["set", "stands", "goes", "gone"], Dialog(A).Moments);
    }

    [Fact]
    public void Dialogs_come_in_turn_and_the_later_one_lies_in_front_whatever_its_layer()
    {
        props.Screen(B, LayerType.Dialog, """<PropDialog size="600 400" with="Veil" canvasLayer="UIDialogHigh"/>""");
        UI.Show(B);
        UI.Show(A);
        // A was asked for while B was still entering, so it has not even been set up yet.
        Assert.Empty(Dialog(A).Moments);
        Visitor.Settle();
        // A lies on top although B's canvas layer is the high one, and the press beside closes A
        // alone.
        Assert.Same(Dialog(A).Object, Pointer.Find(default));
        Visitor.PressBeside();
        Assert.Equal((false, true), (Visitor.IsOpen(A), Visitor.IsOpen(B)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hidden_dialog_comes_back_after_the_next_unless_it_is_forgotten(bool forgets)
    {
        Visitor.Show(A);
        UI.Hide(A);
        Visitor.Show(B);
        Assert.False(Visitor.IsOpen(A));
        // Clearing the call stack drops the hidden A, so closing B brings nothing back.
        if (forgets)
            UI.CleanCallStack();
        Visitor.PressBeside();
        Assert.Equal(!forgets, Visitor.IsOpen(A));
    }

    [Theory]
    [InlineData("""clickBackgroundToClose="false" """, true)]
    [InlineData("""blocker="false" """, false)]
    public void A_template_can_keep_a_press_beside_it_from_closing_it(string attribute, bool dims)
    {
        props.Screen(A, LayerType.Dialog, $"<PropDialog {attribute}/>");
        Visitor.Show(A);
        Visitor.PressBeside();
        Assert.True(Visitor.IsOpen(A));
        // The first attribute keeps the dark layer and only stops it from closing the dialog; the
        // second removes the layer itself.
        Assert.Equal(dims, Driver.Find("Blacking") != null);
    }

    [Fact]
    public void A_record_has_the_tables_that_the_stores_hold_at_each_update()
    {
        Visitor.Show(A);
        // Replaces the tables while the dialog is open. The record must take up the new ones at
        // the update and not hold on to the old.
        NetworkDataStorage.Instance.InitBaseClasses();
        UI.UpdateScreen(A);
        Assert.Same(NetworkDataStorage.Table<Currency>(), Dialog(A).Properties.Currency);
        Assert.Same(LocalDataStorage.Instance.Settings, Dialog(A).Properties.Settings);
    }

    [Fact]
    public void Screens_outlive_scenes_and_those_cleared_away_for_a_run_are_made_anew()
    {
        Visitor.Show(A);
        Visitor.PressBeside();
        Visitor.Show(B);
        // Kept to show that the collection destroyed the closed dialog; B was open and has to
        // outlive both it and the new scene.
        PropDialog closed = Dialog(A);
        UI.OutgameGarbageCollect();
        Scenes.Define("elsewhere", static () => { });
        Scenes.Load("elsewhere");
        Visitor.Show(A);
        Assert.False(closed.Exists());
        Assert.True(Dialog(A).Object.IsActive && Dialog(B).Object.IsActive);
    }

    [Theory]
    [InlineData(0, 5, true)]
    [InlineData(1, 0.05, true)]
    [InlineData(1, 0.35, true)]
    [InlineData(1, 0.45, false)]
    [InlineData(2, 0.25, true)]
    [InlineData(2, 0.35, false)]
    public void A_block_lasts_as_its_type_says(int type, double after, bool isBlocked)
    {
        Visitor.Show(A);
        // With 0.3 seconds given, type 0 still blocks after 5, type 1 runs a little over, blocking
        // at 0.35 but not at 0.45, and type 2 is over by 0.35.
        InputManager.Instance.AddBlockingEvent((InputManager.BlockerType)type, "key", 0.3f);
        Driver.Play(after);
        // The press must fall at this very moment, not after the screen has settled.
        Visitor.Settles = false;
        Visitor.PressBeside();
        Assert.Equal(isBlocked, Dialog(A).IsBeingShown);
    }

    [Fact]
    public void A_key_that_was_removed_blocks_again_at_once_and_disabled_input_outlasts_all_blocks()
    {
        InputManager input = InputManager.Instance;
        input.AddBlockingEvent(InputManager.BlockerType.Etc, "key", 0.1f);
        input.RemoveBlockingEvents("key");
        // Added without a time, so it still blocks a second later. What was left of the removed
        // block's 0.1 seconds must not end the new one.
        input.AddBlockingEvent(InputManager.BlockerType.Etc, "key");
        Driver.Play(1);
        Assert.True(Pointer.IsBlocked);
        InputManager.IsDisable = true;
        input.RemoveAllBlockingEvents();
        Visitor.Show(ScreenEnumerations.ScreenProfilePlayerName);
        // No blocks are left and a dialog is open, yet nothing is found until IsDisable is taken
        // back.
        Assert.Null(Pointer.Find(default));
        InputManager.IsDisable = false;
        Assert.NotNull(Pointer.Find(default));
    }
}
