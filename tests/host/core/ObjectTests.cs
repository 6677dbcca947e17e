/*
 * Checks the life of scene objects, their place in the tree and the change of scenes, all run by a
 * headless driver. Tests build objects directly or through a defined scene and step frames with
 * `driver.Next`, since starting, updating and loading wait for a frame, while switching and
 * destroying act at once.
 */
using System.Numerics;

namespace Host.Tests.Core;

public class ObjectTests
{
    /// <summary>
    /// xUnit builds the class anew for each test, so every test begins with its own `Start`.
    /// </summary>
    readonly HeadlessDriver driver = HeadlessDriver.Start();

    /// <summary>
    /// Writes down each call of its life, so that one list shows both their order and their number.
    /// </summary>
    sealed class Diary : Component, IUpdate
    {
        public List<string> Days { get; } = [];
        protected override void OnCreate() => Days.Add("created");
        protected override void OnEnable() => Days.Add("enabled");
        protected override void OnStart() => Days.Add("started");
        protected override void OnDisable() => Days.Add("disabled");
        protected override void OnDestroy() => Days.Add("destroyed");
        public void Update() => Days.Add("updated");
    }

    [Fact]
    public void A_component_lives_in_order_and_sleeps_while_its_branch_is_off()
    {
        var parent = new SceneObject("parent");
        // The branch is off before the component is added, so not even "created" is written until
        // it is switched on.
        parent.Switch(false);
        Diary diary = new SceneObject("child", parent).Add<Diary>();
        driver.Next();
        Assert.Empty(diary.Days);
        parent.Switch(true);
        driver.Next();
        parent.Switch(false);
        driver.Next();
        // No frame follows this switch, so the list gets "enabled" from it and then "disabled" and
        // "destroyed" from `Destroy`, but no second "started" or "updated".
        parent.Switch(true);
        parent.Destroy();
        Assert.Equal(["created", "enabled", "started", "updated", "disabled", "enabled", "disabled", "destroyed"], diary.Days);
        Assert.False(diary.Exists() || parent.Exists());
        // Calls on a destroyed object must pass without throwing; nothing else is checked here.
        diary.Object.SetParent(null);
        diary.Object.Switch(false);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_place_on_the_screen()
    {
        var from = new SceneObject("from") { LocalPosition = new(100, 50), Turn = 30, Scale = new(2) };
        // Turn, scale, size and pivot all differ from the old parent's, so `SetParent` has to work
        // out new local values. Both scales are even, as uneven ones under a turn could call for a
        // skew.
        var to = new SceneObject("to") { LocalPosition = new(-400, 0), Turn = -45, Scale = new(0.5f), Size = new(600, 300), Pivot = new(0, 1) };
        var child = new SceneObject("child", from) { LocalPosition = new(10, 20), Turn = 15 };
        Matrix3x2 before = child.ToWorld;
        child.SetParent(to);
        Matrix3x2 after = child.ToWorld;
        // Rows 0 and 1 hold turn and scale, row 2 the position.
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 2; column++)
                Assert.Equal(before[row, column], after[row, column], 2);
        }
    }

    [Fact]
    public void Anchors_stretch_and_hold()
    {
        var parent = new SceneObject("parent") { Size = new(400, 200) };
        var child = new SceneObject("child", parent);
        child.Stretch();
        Assert.Equal(new(400, 200), child.Size);
        var corner = new SceneObject("corner", parent) { AnchorMin = Vector2.One, AnchorMax = Vector2.One, Pivot = Vector2.One, AnchoredPosition = new(-10, -10) };
        // The parent's upper right corner lies at (200, 100), and 10 less each way gives (190,
        // 90). At a width of 600 the corner moves to 300, hence 290 below.
        Assert.Equal(new(190, 90), corner.Position);
        parent.Size = new(600, 200);
        Assert.Equal((new Vector2(600, 200), new Vector2(290, 90)), (child.Size, corner.Position));
    }

    sealed class Usher : Component
    {
        /// <summary>
        /// Asks for the unloading from within its own destruction, which can happen while that
        /// scene is being taken down.
        /// </summary>
        protected override void OnDestroy() => Scenes.Unload("hall");
    }

    [Fact]
    public void What_ends_with_its_scene_may_ask_for_its_end()
    {
        Scenes.Define("hall", () => new SceneObject("usher").Add<Usher>());
        Scenes.Define("street", () => new SceneObject("lamp"));
        Scenes.Load("hall");
        Scenes.Load("street");
        driver.Next();
        Assert.Equal("lamp", Assert.Single(Scenes.AllRoots).Name);
    }

    [Fact]
    public void A_scene_ends_with_all_that_belongs_to_it_except_what_lasts()
    {
        Scenes.Define("first", () => new SceneObject("a"));
        Scenes.Define("second", () => new SceneObject("b"));
        var loads = new List<string>();
        Scenes.Loaded += (name, _) => loads.Add(name);
        Scenes.Load("first");
        driver.Next();
        SceneObject a = driver.Find("a")!;
        var lasting = new SceneObject("lasting");
        lasting.Persist();
        Scenes.Load("second");
        // `Load` only asks for the change; the old scene lives on until the next frame.
        Assert.True(a.Exists());
        driver.Next();
        Assert.False(a.Exists());
        Assert.True(lasting is { IsActive: true } && driver.Find("b") != null);
        Assert.Equal(["first", "second"], loads);
    }
}
