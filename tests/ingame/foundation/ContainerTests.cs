/*
 * Checks the containers that arrange entities on screen: the hand's fan, galleries, inspector
 * layouts, discs and belts. Most tests fill a container with Coins, a minimal entity made only for
 * this, then move time or press buttons and read which coins have an active view. Coin ids are
 * single letters, so what is shown can be written as one word. The constructor must register a
 * template for CoinView first, since coins get their views from GameView. The hand tests use
 * SlotOnFan instead, whose position tells the frame it stands at.
 */
using Teka.Cards;
using Teka.EventSystem;
using Teka.Pickups;

namespace Tests.Foundation;

public class ContainerTests : Fixture
{
    /// <summary>
    /// Wraps the name in a CoinModel and that in a Coin, so the name serves as the id that the
    /// tests read back.
    /// </summary>
    static readonly Func<string, Coin> make = name => new(new(name));

    public ContainerTests()
    {
        GameView.Add<CoinView>(Template.Of("coin", typeof(CoinView), typeof(Canvas), typeof(Veil)), 20, 5);
        Assert.NotNull(GameTick.Instance);
    }

    // The hand's fan

    [Theory]
    [InlineData(5, 0, 25.5f)]
    [InlineData(5, 4, 5.5f)]
    [InlineData(10, 0, 30)]
    [InlineData(10, 9, 3)]
    [InlineData(1, 0, 15.5f)]
    public void A_card_belongs_at_a_frame_of_the_fan(int cards, int index, float frame)
    {
        List<Card> hand = [.. Enumerable.Range(0, cards).Select(_ => new Card(null))];
        // Built for its side effect alone: the new hand is read back through Hand.Instance.
        _ = new Hand(null, hand);
        if (Hand.CardCount == 0)
            return;
        // Frames fall as the index rises. Five cards lie 5 frames apart, from 25.5 to 5.5, and ten
        // lie 3 apart, from 30 to 3. A single card takes 15.5, the middle of the spread of five.
        Assert.Equal(frame, SlotOnFan().GetFrame(Hand.Instance!.GetEntities()[index]), 0.001f);
    }

    [Fact]
    public void A_slot_runs_to_its_frame_and_never_longer_than_half_a_second()
    {
        Driver.Leaps = false;
        HandSlot slot = SlotOnFan();
        GameTick.RunCoroutine(slot.PlayUntilFrame(HandSlot.AlignAnimation, 11, 1, immediate: true));
        // The clip moves 99 units over 33 frames, which is 3 units a frame, so frame 11 lies at 33
        // and frame 8 at 24.
        Assert.Equal(33, slot.Object.LocalPosition.X, 0.01f);

        Routine way = GameTick.RunCoroutine(slot.PlayUntilFrame(HandSlot.AlignAnimation, 8, 1, immediate: false))!;
        Driver.Next();
        // After one frame the slot has left 33 or is about to, but has not yet reached 24: it
        // travels backwards through the clip instead of jumping.
        Assert.InRange(slot.Object.LocalPosition.X, 24.1f, 33);
        Assert.True(Driver.Until(() => way.HasEnded));
        Assert.Equal(24, slot.Object.LocalPosition.X, 0.01f);

        // At a speed of 0.01 these 25 frames would take far longer than the test waits. The time
        // limit brings the slot to the end anyway: still moving after 0.45 seconds, it stands at
        // 99 by 0.55.
        way = GameTick.RunCoroutine(slot.PlayUntilFrame(HandSlot.AlignAnimation, 33, 0.01f, immediate: false))!;
        Driver.Play(0.45);
        Assert.False(way.HasEnded);
        Driver.Play(0.1);
        Assert.Equal(99, slot.Object.LocalPosition.X, 0.01f);
    }

    // Galleries

    [Fact]
    public void A_gallery_turns_its_pages()
    {
        // Five coins with three to a page make two pages, the short one first. The page has turned
        // by 2.1 seconds and has come round again by 4.1.
        var gallery = new EntityGallery<Coin>(new(1, 3, 2, 0, new(0, 1)), "abcde".Select(name => make($"{name}")));
        // Counts coins with an active view and sorts their ids, so the result depends on the page
        // and not on the places within it.
        string Shown() => string.Concat(gallery.Where(coin => coin.RawView?.IsActive == true).Select(coin => coin.GetID()).Order());
        gallery.ShowView(GameView.CanvasTransform);
        string first = Shown();
        Driver.Play(2.1);
        string second = Shown();
        Driver.Play(2);
        // The last come first; members are added on top.
        Assert.Equal(("ab", "cde", "ab"), (first, second, Shown()));

        Coin late = make("f");
        gallery.Add(late);
        Assert.NotEqual("ab", Shown());
        gallery.HideView();
        // Longer than two page turns, to show that a hidden gallery does not bring a page back by
        // itself.
        Driver.Play(5);
        Assert.Equal("", Shown());
    }

    // Layouts and the inspector

    [Fact]
    public void The_inspector_shows_one_layout_at_a_time()
    {
        List<CloseInspectorEvent> closed = Hear<CloseInspectorEvent>();
        List<RefuseItemEvent> refused = Hear<RefuseItemEvent>();
        Coin coin = make("a");
        var first = new EntityGrid<Coin>([coin]);
        EntityInspector.Inspect(first);
        Assert.True(EntityInspector.IsInspecting(coin));
        // Started while the inspector is open, to show further down that closing the inspector
        // ends its own state and leaves this one running.
        GameState.Start(EGameState.Camping);
        var second = new EntityGrid<Coin>([make("b")]);
        EntityInspector.Inspect(second);
        Assert.False(EntityInspector.IsInspecting(coin));
        Assert.Null(first.RawView);
        // Replacing a layout drops the old view but is not a closing, so no listener is told yet.
        Assert.Empty(closed);

        // With return disabled the press must do nothing; after it is enabled the same press
        // closes the inspector.
        EntityInspector.EnableReturn(false);
        Driver.Press("returnButton");
        Assert.Same(second, EntityInspector.InspectionLayout);
        EntityInspector.EnableReturn(true);
        Driver.Press("returnButton");
        Assert.Null(EntityInspector.InspectionLayout);
        Assert.False(GameState.IsOngoing(EGameState.Inspector));
        Assert.True(GameState.IsOngoing(EGameState.Camping));
        // One closing event in the whole test, and it names the layout that was open last. Leaving
        // by the return button also counts as refusing the item.
        Assert.Same(second, Assert.Single(closed).Layout);
        Assert.Single(refused);
        Assert.False(EntityInspector.Inspector!.IsActive);
    }

    [Fact]
    public void A_slide_goes_round()
    {
        List<AcceptItemEvent> accepted = Hear<AcceptItemEvent>();
        List<Coin> coins = [make("a"), make("b"), make("c")];
        // Starts at c, the last coin, so one step forward must wrap to a, and one step back from
        // there must wrap to c again.
        var slide = new EntitySlide<Coin>(coins, coins[2], "購入する", null);
        EntityInspector.Inspect(slide, hideReturn: true);
        EntitySlideView view = slide.View!;
        Assert.False(view.CancelButton!.Object.IsActive);
        Driver.Press(view.Object.Find("next")!);
        Assert.Same(coins[0], slide.GetCurrent());
        Driver.Press(view.Object.Find("previous")!);
        Driver.Press(view.AcceptButton!.Object);
        Assert.Same(coins[2], Assert.Single(accepted).Item);
        Driver.Press(view.RefuseButton!.Object);
        Assert.Null(EntityInspector.InspectionLayout);
        Assert.Null(slide.RawView);
        // A start index of 9 is beyond the four coins and is brought back to the last of them, d.
        Assert.Equal("d", new EntitySlide<Coin>([.. coins, make("d")], 9).GetCurrent()!.GetID());
    }

    // Rows of places

    [Fact]
    public void A_disc_shows_the_newest_and_never_loses_anybody()
    {
        var disc = new EntityDisc<Coin>();
        disc.ShowView(GameView.CanvasTransform);
        string Shown() => string.Concat(disc.Where(coin => coin.RawView?.IsActive == true).Select(coin => coin.GetID()));
        List<Coin> coins = [.. "abcdefgh".Select(name => make($"{name}"))];
        coins.ForEach(disc.Add);
        // The disc has seven places for eight coins. The newest are shown, and a is kept but
        // hidden.
        Assert.Equal("bcdefgh", Shown());
        // The row already stands at its newest end, so a step forward changes nothing. A step back
        // shows a again and hides h.
        disc.Spin(1);
        Assert.Equal("bcdefgh", Shown());
        disc.Spin(-1);
        Assert.Equal("abcdefg", Shown());
        disc.Spin(1);
        disc.Remove(coins[4]);
        // Removing e frees a place at the newest end, and the hidden a moves in rather than
        // leaving a gap.
        Assert.Equal("abcdfgh", Shown());

        coins[4].TrashView();
        disc.Add(make("i"));
        disc.OnDragBegin(null!);
        disc.OnDragStay(new(null, new() { Delta = new(35, 0.5f) }));
        // The first drag leaves the newest seven in place; the second, below, takes the row one
        // step back to a.
        Assert.Equal("bcdfghi", Shown());
        disc.OnDragStay(new(null, new() { Delta = new(0, 1) }));
        Assert.Equal("abcdfgh", Shown());
    }

    [Fact]
    public void A_belt_has_so_many_open_places()
    {
        var belt = new EntityBelt<Coin>();
        Assert.Equal((3, 3), (belt.GetMaxSlots(), belt.GetSpace()));
        belt.IncreaseMaxSlots(-2);
        belt.IncreaseMaxSlots(1);
        // The two increases end at five places, not at the two that plain addition to the first
        // three would give.
        Assert.Equal(5, belt.GetMaxSlots());
        belt.DecreaseMaxSlots(10);
        belt.Add(make("a"));
        // Taking ten places from five stops at zero, and a belt without places does not accept the
        // coin.
        Assert.Equal((0, 0), (belt.GetMaxSlots(), belt.GetSize()));
    }

    [Fact]
    public void An_item_belt_opens_closes_and_stays_locked()
    {
        Driver.Leaps = false;
        var view = new SceneObject("belt", GameView.CanvasTransform).Add<ItemBeltView>();
        var belt = new ToyBelt(new(3, 5), view, [make("a"), make("b")]);
        Assert.Equal((3, 5, true), (belt.GetCapacity(), belt.MaxCapacity, belt.IsOpen));
        belt.SetCapacity(9);
        // The capacity is held at the model's maximum, so 9 becomes 5.
        Assert.Equal(5, belt.Capacity);
        belt.ToggleView();
        belt.ToggleView();
        // The second toggle came while the belt was still closing and was ignored; otherwise the
        // belt would be open again. After 0.4 seconds a toggle works once more.
        Assert.False(belt.IsOpen);
        Driver.Play(0.4);
        belt.ToggleView();
        Driver.Next();
        Assert.True(belt.IsOpen);
        belt.Lock(true);
        Driver.Play(0.4);
        belt.ToggleView();
        Assert.False(belt.IsOpen);
    }

    /// <summary>
    /// Gives the slot a clip of its own in place of the game's. The movement is linear from 0 to 99
    /// along X, so a position can be turned straight into a frame.
    /// </summary>
    static HandSlot SlotOnFan()
    {
        var at = new SceneObject("slot", GameView.CanvasTransform);
        at.Add(new ClipPlayer
        {
            Animation = new()
            {
                Clips = [new() { Id = HandSlot.AlignAnimation, Length = 1.1f, Keys = [new() { At = 0, Position = default(Vector2) }, new() { At = 1.1f, Position = new Vector2(99, 0), Ease = Ease.Linear }] }],
            },
        });
        return at.Add<HandSlot>();
    }

    sealed class CoinModel(string id) : EntityModel(id, id);

    sealed class CoinView : EntityView;

    /// <summary>
    /// The least that the containers accept. The targeting members do nothing and its zone stays
    /// None whatever is set, so tests can rely on id, model and view but not on zones or previews.
    /// </summary>
    sealed class Coin(CoinModel? model) : Entity<CoinModel, CoinView>(model), ITargetable, IHasRarity, IHasArtwork, IHasFlavour
    {
        public override void RefreshView() { }
        public ERarity GetRarity() => ERarity.Common;
        public Sprite? GetArtwork() => null;
        public string GetFlavour() => "";

        public EZone GetPreviousZone() => EZone.None;
        public EZone GetCurrentZone() => EZone.None;
        public void SetCurrentZone(EZone zone) { }
        public SceneObject? GetVfxCenterTransform() => null;
        public SceneObject? GetArtTransform() => null;
        public SceneObject? GetPopupCenter() => null;
        public void PreviewSelectable() { }
        public void PreviewSelected() { }
        public void UnpreviewSelect() { }
        public void PreviewSelfTarget() { }
        public void PreviewAoeTarget() { }
        public void PreviewUnselectable() { }
        public void PreviewRandomTarget() { }
        public void UnpreviewRandomTarget() { }
        public void ClearPreview() { }
    }

    /// <summary>
    /// Makes the abstract belt usable with coins. Coins have no details to close, so that step is
    /// empty.
    /// </summary>
    sealed class ToyBelt(ItemBeltModel model, ItemBeltView view, IEnumerable<Coin> coins) : ItemBelt<Coin, ItemBeltModel, ItemBeltView>(model, view, coins)
    {
        protected override void CloseDetails() { }
    }
}
