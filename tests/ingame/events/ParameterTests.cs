/*
 * Checks the small badge that shows a stat, and the details panel that a long press opens on it.
 * NewStat makes a strength stat whose Parameter owns the view; tests show that view, change the
 * stat and read labels by name through TextOf. HasDetails tells whether the panel is on. Both
 * helpers need a view that is being shown.
 */
namespace Tests.Events;

public class ParameterTests : Fixture
{
    [Fact]
    public void A_badge_is_there_while_its_stat_is_not_neutral()
    {
        ViewableStat power = NewStat(3);
        power.Parameter.ShowView(GameView.CanvasTransform);
        Assert.Equal(("3", "攻撃力"), (TextOf(power, "value"), TextOf(power, "nameText")));
        power.RawValue = 0;
        power.Parameter.RefreshView();
        // At zero the refresh removes the view altogether instead of showing a 0.
        Assert.Null(power.Parameter.RawView);
    }

    /// <summary>
    /// Additions are split by affinity: -1 appears as the total and as a plain 1 under debuffs. A
    /// multiplication leaves both parts at 0 and shows its factor, as 3 × 2 gives 6 and x2.
    /// </summary>
    [Theory]
    [InlineData(0, 2, EModifierType.Addition, EEffectAffinity.Buff, "2", "2", "0", "")]
    [InlineData(0, -1, EModifierType.Addition, EEffectAffinity.Debuff, "-1", "0", "1", "")]
    [InlineData(3, 2, EModifierType.Multiplication, EEffectAffinity.Buff, "6", "0", "0", "x2")]
    public void A_badge_tells_what_changes_its_stat(int raw, float value, object type, object affinity, string total, string buff, string debuff, string multiplier)
    {
        ViewableStat power = NewStat(raw);
        // Added before the view exists, so the very first drawing has to include the modifier.
        power.AddModifier(new Modifier(EStat.Strength, value, (EModifierType)type, (EEffectAffinity)affinity));
        power.Parameter.ShowView(GameView.CanvasTransform);
        Assert.Equal([total, buff, debuff, multiplier], new[] { "value", "buffValue", "debuffValue", "multipierValue" }.Select(part => TextOf(power, part)));
    }

    [Fact]
    public void Only_one_badge_tells_its_details()
    {
        ViewableStat power = NewStat(3), defence = NewStat(2);
        power.Parameter.ShowView(GameView.CanvasTransform);
        defence.Parameter.ShowView(GameView.CanvasTransform);
        power.Parameter.OnLongPress(null);
        Assert.True(HasDetails(power));
        defence.Parameter.OnLongPress(null);
        // Opening the second panel has closed the first, without a call on the first badge.
        Assert.Equal((false, true), (HasDetails(power), HasDetails(defence)));
        // The same event raised from elsewhere, for no badge in particular, closes the open panel
        // too.
        GameEvents.RaiseEvent(new ShowDetailsEvent());
        Assert.False(HasDetails(defence));
    }

    [Fact]
    public void A_row_tells_of_its_entity()
    {
        ViewableStat power = NewStat(3);
        power.Parameter.ShowView(GameView.CanvasTransform);
        var row = new Profile<Parameter>(power.Parameter);
        row.ShowView(GameView.CanvasTransform);
        Assert.Equal("攻撃力", row.RawView!.Object.Find("entityName")!.Get<Label>()!.Text);
        row.OnDragBegin(new(row.RawView, new()));
        row.OnLongPress(null);
        // The long press on the row opens the panel on the stat's own badge, which is why that
        // badge was shown first. A drag that has begun does not prevent it.
        Assert.True(HasDetails(power));
    }

    static ViewableStat NewStat(int value) => new(new("攻撃力", "more", "less", null, null), null, EStat.Strength, value);

    static string TextOf(ViewableStat stat, string part) => stat.Parameter.RawView!.Object.Find(part)!.Get<Label>()!.Text;

    static bool HasDetails(ViewableStat stat) => stat.Parameter.RawView!.Object.Find("detailsPanel")!.IsOn;
}
