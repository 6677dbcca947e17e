/*
 * Checks the short messages that rise over a character: their wording, their order and their end.
 * Each anchor has its own queue, from which one popup is shown per frame as a child of that
 * anchor. Asking for a popup only puts it in line, so nothing is visible until Driver advances a
 * frame.
 */
namespace Tests.Presentation;

public class PopupTests : Fixture
{
    public PopupTests() => Driver.Leaps = false;

    /// <summary>
    /// Each row gives the case to run, the text shown and the animator state. The amounts passed
    /// below carry signs that the text does not copy: -7 damage reads `7`, a block gain of -4 reads
    /// `+4`, and a loss of 4 reads `-4`. A buff of zero shows an empty text.
    /// </summary>
    public static TheoryData<string, string, string> Kinds => new()
    {
        { "damage", "7", "Damage" }, { "great", "30!!", "GreatDamage" }, { "block", "+4", "BlockGain" }, { "lost", "-4", "BlockLoss" }, { "combo", " Combo 3", "Combo" }, { "none", "", "BuffUp" },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Says_what_has_happened(string what, string text, string kind)
    {
        SceneObject hero = Anchor();
        switch (what)
        {
            case "damage": Popup.DamagePopup(-7, hero); break;
            case "great": Popup.GreatDamagePopup(30, hero); break;
            case "block": Popup.BlockUpPopup(-4, hero); break;
            case "lost": Popup.BlockDownPopup(4, hero); break;
            case "combo": Popup.ComboPopup(3); break;
            case "none": Popup.BuffUpPopup(0, null, hero); break;
        }
        Driver.Frames(3);
        // Only active views count, since a popup that has finished is switched off and may remain
        // in the tree.
        PopupView view = Assert.Single(GameView.CanvasTransform!.GetAll<PopupView>(), view => view.Object.IsActive);
        Assert.Equal((text, kind), (view.MessageText!.Text, view.GetAnimator()!.State));
        Driver.Play(2);
        Assert.False(view.Object.IsActive);
    }

    [Fact]
    public void One_after_the_other_over_each_head()
    {
        SceneObject hero = Anchor(), enemy = Anchor();
        Popup[] hits = [Popup.DamagePopup(1, hero), Popup.DamagePopup(2, hero), Popup.DamagePopup(3, hero)];
        Popup other = Popup.DamagePopup(9, enemy);
        // Even the first is still in line here, because no frame has passed.
        Assert.All(hits, hit => Assert.True(Popup.IsInQueue(hit, hero)));
        for (int shown = 1; shown <= 3; shown++)
        {
            Driver.Frames(1);
            // After each frame the hero shows one more, so 1, 2, 3, with 2, 1, 0 left waiting. The
            // enemy's single popup comes in the first frame and is not held up by them.
            Assert.Equal((shown, 1), (Shown(hero), Shown(enemy)));
            Assert.Equal(3 - shown, hits.Count(hit => Popup.IsInQueue(hit, hero)));
        }
        Assert.False(Popup.IsInQueue(other, enemy));
    }

    [Fact]
    public void Nobody_waits_for_what_was_to_be_said_over_the_dead()
    {
        SceneObject enemy = Anchor();
        Popup first = Popup.DamagePopup(5, enemy), second = Popup.DamagePopup(5, enemy);
        enemy.Destroy();
        // Destroying the anchor frees its queue at once, before any frame. Code that waits for a
        // popup to leave the queue would otherwise hang.
        Assert.False(Popup.IsInQueue(first, enemy));
        Driver.Frames(3);
        Assert.False(Popup.IsInQueue(second, enemy));
        Assert.DoesNotContain(GameView.CanvasTransform!.GetAll<PopupView>(), view => view.Object.IsActive);
    }

    static SceneObject Anchor() => new("anchor", GameView.CanvasTransform);

    /// <summary>
    /// Counts direct children, which works because an anchor made here has no children but its
    /// popups.
    /// </summary>
    static int Shown(SceneObject anchor) => anchor.Children.Count(child => child.IsActive);
}
