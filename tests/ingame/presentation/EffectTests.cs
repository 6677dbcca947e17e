/*
 * Plays visual effects on a node under the canvas and checks how many live at once, when they
 * vanish, and which template a hit chooses. Coroutines are started through GameTick and only move
 * on when Driver advances frames or time, so the order of starting, advancing and asserting
 * decides what each test sees. Other tests look up the templates that are requested by name and
 * measure how long a tween trigger is waited for.
 */
namespace Tests.Presentation;

public class EffectTests : Fixture
{
    readonly SceneObject center;

    public EffectTests() => center = new("center", GameView.CanvasTransform);

    [Fact]
    public void Ten_are_played_by_name_at_once_and_all_come_back()
    {
        for (int i = 0; i < 14; i++)
            GameTick.RunCoroutine(VFX.PlayAt("Hit_Slash", center, default));
        // Fourteen were started but only ten may live, so this is the oldest survivor, not the
        // first one started.
        VFX oldest = VFX.ActiveEffects[0];
        Assert.Equal(10, VFX.ActiveEffects.Count);
        GameTick.RunCoroutine(VFX.PlayAt("Hit_Slash", center, default));
        // The displaced effect may be gone or playing again further back in the list; it only must
        // not still lead it.
        Assert.False(VFX.IsPlaying(oldest) && VFX.ActiveEffects[0] == oldest);
        Driver.Play(3);
        Assert.False(VFX.IsPlayingAny());
        Assert.Empty(center.Children);
    }

    [Fact]
    public void Ends_with_the_place_where_it_plays()
    {
        GameTick.RunCoroutine(VFX.PlayAt("Hit_Blunt", center, default));
        VFX effect = Assert.Single(VFX.ActiveEffects);
        center.Switch(false);
        Driver.Frames(2);
        Assert.False(VFX.IsPlaying(effect));
        Assert.Empty(center.Children);

        // Where nothing can be seen it would begin too late.
        GameTick.RunCoroutine(VFX.PlayAt("Hit_Blunt", center, default));
        // The refusal shows at once, without a frame going by, and switching the place on again
        // afterwards does not bring the effect back.
        Assert.False(VFX.IsPlayingAny());
        center.Switch(true);
        Driver.Frames(2);
        Assert.Empty(center.Children);
    }

    /// <summary>
    /// An index outside the list is no error: -1 gives the first template and 9 still finds
    /// `hit_slash_down`. A kind without effects gives null.
    /// </summary>
    [Theory]
    [InlineData("Slash", -1, "hit_slash")]
    [InlineData("Slash", 1, "hit_slash_back")]
    [InlineData("Slash", 9, "hit_slash_down")]
    [InlineData("LoseHp", 3, "hit_losehp")]
    [InlineData("None", 0, null)]
    public void Repeated_hits_go_through_their_list(string kind, int index, string? template)
        => Assert.Equal(template, VFX.DamageVfxSheet!.Find(Enum.Parse<EDamageVFX>(kind), index)?.Name);

    [Fact]
    public void Everything_that_the_game_asks_for_by_name_is_there()
    {
        // The empty suit is a case of its own and yields names that end in an underscore, such as
        // `FX_CutIn_Line_`. Four kinds and four suits make sixteen names.
        string[] suits = ["offense", "technique", "assist", ""], heroines = ["Avrel", "Nimsa", "Ostrel"];
        string[] names =
        [
            "VFX_Combo_offence", "VFX_Combo_tecnique", "VFX_Combo_assist", "VFX_CampHeal", "VFX_Card_Substantial", "VFX_Card_to_Shine",
            "FX_ShineTreasure", "FX_ShineTreasure_ssr", "FX_DropEffectsTreasure", "FX_DropEffectsTreasure_r", "FX_DropEffects", "FX_DropEffects_r",
            "VFX_Card_Moving_Green", "VFX_Card_Moving_Blue", "VFX_Card_Moving_Violet", "VFX_Card_Moving_Yellow",
            .. from kind in new[] { "Line", "Fragment", "Impact", "Flash" } from suit in suits select $"FX_CutIn_{kind}_{suit}",
            .. from part in new[] { "FX_FaceImpact_", "FX_Afterimage_", "FX_Impact_front_", "FX_CutIn_Eye_" } from heroine in heroines select part + heroine,
        ];
        Assert.All(names, name => Assert.NotNull(VFX.FindVFX(name)));
        Assert.All(heroines, heroine => Assert.NotNull(CutIn.FindCutIn($"CutIn_{heroine}")));
    }

    [Fact]
    public void Waits_for_the_longest_tween_of_its_moment()
    {
        var view = new SceneObject("view", center).Add<ComboView>();
        Add(0.3f, 0.2f);
        Add(0.4f, 0);
        double began = Clock.Now;
        Routine waiting = GameTick.RunCoroutine(GameAnimation.WaitFor(view, ETweenTrigger.OnAttack))!;
        Assert.True(Driver.Until(() => waiting.HasEnded));
        // Delay and duration add up: 0.3 + 0.2 = 0.5 beats 0.4 + 0. The three rounds do not
        // lengthen the wait, and the small margin allows for whole frames.
        Assert.InRange(Clock.Now - began, 0.49, 0.52);
        view.Object.Destroy();
        // Animations are registered under the view's id and the trigger's name; destroying the
        // view has to remove that entry.
        Assert.False(GameAnimation.Contains($"{view.GetUniqueID()}OnAttack"));

        void Add(float duration, float delay)
        {
            var part = new SceneObject("part", view.Object);
            // Kept off while it is put together, so that the components first become active with
            // tween and trigger already set.
            part.Switch(false);
            part.Add<TweenPlayer>().Tweens.Add(new() { Duration = duration, Delay = delay, Rounds = 3, Alpha = 0 });
            part.Add<InGameAnimation>().Trigger = ETweenTrigger.OnAttack;
            part.Switch(true);
        }
    }
}
