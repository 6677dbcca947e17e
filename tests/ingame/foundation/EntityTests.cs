/*
 * Drives a small entity, Toy, through showing, hiding and trashing its view, and through taps,
 * holds and drags. The constructor registers the views that toys draw from before any test runs.
 * Toy writes gesture callbacks into Heard in the order they arrive, and the gesture tests compare
 * that list after moving the pointer and the frames. Those tests start from ToyOnStage, because a
 * toy hears nothing until its view is shown.
 */
namespace Tests.Foundation;

public class EntityTests : Fixture
{
    public EntityTests()
    {
        GameView.Add<ToyView>(Template.Of("toy", typeof(ToyView), typeof(Canvas), typeof(Veil)), 2, 1);
        Assert.NotNull(GameTick.Instance);
    }

    [Fact]
    public void A_view_comes_from_its_pool_and_goes_back()
    {
        var toy = new Toy(new("toy", "Top"));
        Assert.Null(toy.RawView);
        toy.ShowView(GameView.CanvasTransform);
        EntityView first = toy.RawView!;
        Assert.True(first.IsActive);
        Assert.Equal(1, toy.Refreshed);

        toy.HideView();
        // Hiding only deactivates the view and keeps it bound to the toy; trashing is what lets go
        // of it.
        Assert.Same(first, toy.RawView);
        Assert.False(first.IsActive);
        toy.TrashView();
        toy.TrashView();
        Assert.Null(toy.RawView);
        // It waits behind all others.
        toy.ShowView(GameView.CanvasTransform);
        Assert.NotSame(first, toy.RawView);

        // The scene object is destroyed without the toy being told, so RawView has to notice it
        // and read null, and the next ShowView has to bring a live view.
        toy.RawView!.Object.Destroy();
        Assert.Null(toy.RawView);
        toy.ShowView(GameView.CanvasTransform);
        Assert.True(toy.RawView!.IsActive);
    }

    [Fact]
    public void An_entity_without_anything_to_show_gives_its_view_away()
    {
        // ShowView calls RefreshView, and a shy toy trashes its view in there, so ShowView must
        // cope with losing the view halfway.
        var toy = new Toy(new("toy", "Top")) { IsShy = true };
        toy.ShowView(GameView.CanvasTransform);
        Assert.Null(toy.RawView);
        GameEvents.RaiseEvent(new TapEvent(null, null));
        Assert.Empty(toy.Heard);
    }

    [Fact]
    public void Copies_share_the_model()
    {
        var toy = new Toy(new("toy", " Top "));
        var copy = (Toy)toy.NewCopy()!;
        Assert.Same(toy.Model, copy.Model);
        // The name was given as " Top ", so GetName trims it.
        Assert.Equal("Top", copy.GetName());
        Assert.IsType<Toy>(BaseEntity.Instantiate(typeof(Toy), toy.Model));
        Assert.Null(BaseEntity.Instantiate<Toy>(null));
        Assert.Equal("Toy_WithoutModel", new Toy(null).GetID());
    }

    /// <summary>
    /// The hold is reported while the pointer is still down, somewhere between 0.3 and 0.8 seconds.
    /// Up to 0.8 seconds the release still counts as a tap, but at 1.3 seconds it is a long tap
    /// instead.
    /// </summary>
    [Theory]
    [InlineData(0.3f, "tap")]
    [InlineData(0.8f, "hold tap")]
    [InlineData(1.3f, "hold longtap")]
    public void A_press_is_a_tap_or_a_long_press(float seconds, string expected)
    {
        Toy toy = ToyOnStage();
        Pointer.Press(default);
        Driver.Next();
        Driver.Play(seconds);
        Pointer.Release(default);
        Driver.Next();
        Assert.Equal(expected, string.Join(' ', toy.Heard));
    }

    [Fact]
    public void Two_quick_taps_are_a_double_tap()
    {
        Toy toy = ToyOnStage();
        Driver.Press(toy.RawView!.Object);
        Driver.Press(toy.RawView!.Object);
        Driver.Play(1);
        Driver.Press(toy.RawView!.Object);
        // The first tap is reported at once, and the second becomes a double tap instead of
        // another tap. A second later the third press starts afresh as a plain tap.
        Assert.Equal(["tap", "doubletap", "tap"], toy.Heard);
    }

    [Fact]
    public void A_press_that_ends_elsewhere_leaves_nothing_behind()
    {
        Toy toy = ToyOnStage();
        List<ShowDetailsEvent> details = Hear<ShowDetailsEvent>();
        Pointer.Press(default);
        Driver.Next();
        Pointer.Move(new(500, 0));
        Driver.Next();
        Pointer.Release(new(500, 0));
        Driver.Next();
        // This press lands away from the toy and lasts a second, long enough for a hold. Heard
        // must not grow, which shows that the toy has let go of the first press.
        Pointer.Press(new(500, 0));
        Driver.Play(1);
        Assert.Equal(["dragbegin", "drag", "dragend"], toy.Heard);
        Assert.Equal(2, details.Count);
    }

    Toy ToyOnStage()
    {
        Driver.Leaps = false;
        var toy = new Toy(new("toy", "Top"));
        toy.ShowView(GameView.CanvasTransform);
        return toy;
    }

    sealed class ToyModel(string id, string name) : EntityModel(id, name);

    sealed class ToyView : EntityView;

    sealed class Toy(ToyModel? model) : Entity<ToyModel, ToyView>(model), IClickableEntity, IDraggableEntity
    {
        public List<string> Heard { get; } = [];
        public int Refreshed { get; private set; }
        public bool IsShy { get; init; }

        public override void RefreshView()
        {
            Refreshed++;
            if (IsShy)
                TrashView();
        }

        public void OnTap(TapEvent tap) => Heard.Add("tap");
        public void OnDoubleTap(DoubleTapEvent doubleTap) => Heard.Add("doubletap");
        public void OnLongTapRelease(LongTapEvent longTap) => Heard.Add("longtap");
        /// <summary>
        /// Enter and exit stay silent so that Heard holds only presses and drags.
        /// </summary>
        public void OnPointerEnter(PointerEnterEvent pointerEnter) { }
        public void OnPointerExit(PointerExitEvent pointerExit) { }
        public void OnLongPress(PointerDownEvent? press) => Heard.Add("hold");
        public void OnDragBegin(DragBeginEvent dragBegin) => Heard.Add("dragbegin");
        public void OnDragStay(DragStayEvent dragStay) => Heard.Add("drag");
        public void OnDragEnd(DragEndEvent dragEnd) => Heard.Add("dragend");
    }
}
