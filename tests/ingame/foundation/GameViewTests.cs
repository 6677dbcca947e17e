/*
 * Checks how GameView hands out views: pooled ones that grow in number, shared ones that exist
 * once, and one figure per heroine. Views are taken with Fetch and given back with Return, and
 * CountOf looks at what lies under the pools. Other tests cover the registry of templates, the
 * life of the root object, the curtain's fade and the scrolling of content by dragging.
 */
namespace Tests.Foundation;

public class GameViewTests : Fixture
{
    [Fact]
    public void A_template_that_does_not_load_is_missed_once_and_nothing_stands_in()
    {
        var row = new ViewInit(typeof(PopupView), "Prefabs/Nowhere", 1, 1);
        // The second Require runs only because the first gave null, and the single error shows
        // that a failed load is not reported again.
        Assert.Null(row.Require() ?? row.Require());
        Assert.Contains("Prefabs/Nowhere", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void A_pool_grows_when_it_has_run_dry()
    {
        var cards = new HashSet<CardView>();
        for (int i = 0; i < 52; i++)
            cards.Add(GameView.Fetch<CardView>()!);
        Assert.Equal((52, 52), (cards.Count, CountOf<CardView>()));
        // The 52 cards are all handed out, so this fetch makes the pool grow by 26, to 78.
        Assert.True(cards.Add(GameView.Fetch<CardView>()!));
        Assert.Equal(78, CountOf<CardView>());

        // Coming back twice makes it available once.
        CardView last = cards.Last();
        GameView.Return<CardView>(last);
        GameView.Return<CardView>(last);
        // Free now are the 25 cards left over from the growth and the returned one, so 26 fetches
        // meet it exactly once.
        Assert.Single(Enumerable.Range(0, 26).Select(_ => GameView.Fetch<CardView>()), last);
    }

    [Fact]
    public void A_shared_view_is_always_the_same()
    {
        HandView hand = GameView.Fetch<HandView>()!;
        Assert.Same(hand, GameView.Fetch<HandView>());
        GameView.Return<HandView>(hand);
        Assert.Same(hand, GameView.Fetch<HandView>());
        // A destroyed shared view must be replaced on the next fetch rather than handed out dead.
        hand.Object.Destroy();
        Assert.True(GameView.Fetch<HandView>().Exists());
    }

    [Fact]
    public void A_part_of_another_view_keeps_its_place()
    {
        // somebody else has asked for a hand of his own
        GameView.Fetch<HandView>();
        // This hand belongs to the battle view, so hiding and showing it through Hand must not
        // move it to another parent.
        HandView part = GameView.Fetch<BattleView>()!.HandView!;
        SceneObject place = part.Object.Parent!;
        var hand = new Hand(part);
        hand.HideView();
        hand.ShowView();
        Assert.Same(place, part.Object.Parent);
    }

    [Fact]
    public void Each_heroine_has_her_own_figure()
    {
        PlayerCharacterView avrel = GameView.FetchHero(EHero.Avrel)!;
        PlayerCharacterView nimsa = GameView.FetchHero(EHero.Nimsa)!;
        Assert.NotSame(avrel, nimsa);
        Assert.Equal("hero_nimsa", nimsa.Object.Name, ignoreCase: true);
    }

    [Fact]
    public void Every_kind_of_view_can_be_made()
    {
        GameView.Preload();
        // the lessons have their rows already, but not yet their templates
        Assert.All(ViewRegistry.Rows, row => Assert.Equal(row.ViewType, row.Prefab?.MainType));
        GameView? root = GameView.Instance;
        GameView.Trash();
        // IsNull has to be asked before Instance, since reading Instance after Trash brings up a
        // new root.
        Assert.True(GameView.IsNull);
        Assert.False(root.Exists());
        Assert.NotNull(GameView.Instance);
    }

    [Fact]
    public void The_curtain_falls()
    {
        Driver.Leaps = false;
        Graphic curtain = GameView.Instance!.Object.Find("curtain")!.Get<Graphic>()!;
        GameTick.RunCoroutine(GameView.Instance.FadeOutInGameCurtain(1));
        // The fade runs for one second, so the tint is near 0.5 halfway, with room for a frame
        // more or less. After 1.1 seconds it must stand at exactly 1.
        Driver.Play(0.5);
        Assert.InRange(curtain.Tint.A, 0.45f, 0.55f);
        Driver.Play(0.6);
        Assert.Equal(1, curtain.Tint.A);
        GameView.Instance.SetInGameCurtainTransparent();
        Assert.Equal(0, curtain.Tint.A);
    }

    /// <summary>
    /// A drag upwards moves the content only if an item lies below, here at -300. Any other drag,
    /// zero included, counts as downwards and needs an item above, here at 300.
    /// </summary>
    [Theory]
    [InlineData(10, 0, false)]
    [InlineData(10, -300, true)]
    [InlineData(-10, -300, false)]
    [InlineData(-10, 300, true)]
    [InlineData(0, 300, true)]
    public void Scrolling_goes_on_while_something_lies_beyond(float dragged, float item, bool moves)
    {
        var content = new SceneObject("content", GameView.CanvasTransform);
        _ = new SceneObject("item", content) { LocalPosition = new(0, item) };
        var scroller = new ViewScroller { ScrollableTransform = content };
        new SceneObject("area", GameView.CanvasTransform).Add(scroller);
        Driver.Next();
        scroller.OnDragMove(new() { Delta = new(5, dragged) });
        // The step depends only on the direction: 50 units per second times one frame, however far
        // the drag went. The sideways 5 is ignored.
        Assert.Equal(moves ? new Vector2(0, (dragged > 0 ? 50 : -50) * Clock.FrameTime) : default, content.LocalPosition);
        scroller.ResetScroll();
        Assert.Equal(default, content.LocalPosition);
    }

    /// <summary>
    /// Counts views that have been handed out as well, as long as they still hang under the pools.
    /// </summary>
    static int CountOf<T>() where T : EntityView => GameView.PoolsTransform!.GetAll<T>().Count();
}
