namespace Tests.Run;

/// <summary>The six lessons at the shipped tempo, by the pointer.</summary>
public sealed class LessonTests : RunFixture
{
    const ulong Seeds = 4;

    /// <summary>
    /// Ids of steps already checked for covering. xUnit makes a new instance for each test case,
    /// but both passes of the first test share this list, so the second pass does not check those
    /// steps again.
    /// </summary>
    readonly List<string> begun = [];

    /// <summary>
    /// No widget alone is not enough, since steps may still be waiting. All is also true for an
    /// empty collection, which is why Enter waits until there are sequences.
    /// </summary>
    static bool HasEnded => Tutorial.CurrrentWidget == null && TutorialDatabase.Sequences.Values.All(sequence => sequence.Steps.Count == 0);

    [Theory]
    [InlineData("c0-e0-0", "Tutorial_01_004")]
    [InlineData("c1-e1-1", "Tutorial_02_044")]
    [InlineData("c1-e1-2", "Tutorial_03_027")]
    [InlineData("c1-e1-3", "Tutorial_04_014")]
    [InlineData("c1-e1-4", "Tutorial_05_008")]
    [InlineData("c1-e2-1", "Tutorial_06_003")]
    public void Who_presses_where_the_game_points_hears_the_whole_lesson_and_is_let_go(string dungeon, string lastStep)
    {
        // The second time is like the first.
        for (int time = 0; time < 2; time++)
        {
            Enter(dungeon);
            Follow(() => HasEnded, AssertNothingIsCovered);
            Assert.Equal(lastStep, TutorialDatabase.CurrentStepID);
            Assert.False(GameSave.IsSaved());
            if (dungeon != Dungeon.brevikDungeon)
            {
                Assert.Equal((EGesture.Free, 0, true), (Tutorial.Wish.Gesture, Tutorial.Highlighted.Count, TutorialDatabase.CanShowKeywords()));
                Assert.True(TutorialDatabase.Hud!.OptionToggle!.Interactable);
                // Plays the rest of the run, so that the next pass can enter from between runs.
                Follow(() => !InGame.isInDungeon);
            }
            Assert.True(Driver.Until(() => Rehearsal.IsBetweenRuns, 10));
        }
    }

    [Theory]
    [InlineData("c0-e0-0")]
    [InlineData("c1-e1-1")]
    [InlineData("c1-e1-2")]
    [InlineData("c1-e1-3")]
    [InlineData("c1-e1-4")]
    [InlineData("c1-e2-1")]
    public void Who_presses_anything_at_any_moment_still_gets_to_its_end(string dungeon)
    {
        for (ulong seed = 1; seed <= Seeds; seed++)
        {
            // The same seed drives the program and the presses, so the seed in a failure message
            // is what is needed to repeat it.
            StartProgram(seed);
            var whim = new Chance(seed);
            Enter(dungeon);
            // Wild presses can lose the run, so leaving the dungeon stops the loop too; the next
            // line accepts that only if the hero is dead.
            Follow(() => HasEnded || !InGame.isInDungeon, () => Fidget(whim));
            Assert.True(HasEnded || Player.Hero?.IsDead() == true, $"seed {seed}: the run ended at {TutorialDatabase.CurrentStepID}");
        }
    }

    [Fact]
    public void The_first_enemy_stands_three_cuts_however_long_she_thinks_and_never_hurts_her()
    {
        Enter("c1-e1-1");
        Follow(() => TutorialDatabase.CurrentStepID == "Tutorial_02_036");
        Driver.Play(5);
        Assert.Equal((false, 1f), (Battle.IsEmpty(), Player.Hero!.GetHP()!.Ratio));
        Follow(() => HasEnded);
    }

    [Fact]
    public void A_press_completes_a_text_and_only_the_next_takes_it_away()
    {
        Enter("c1-e2-1");
        Until(() => Tutorial.CurrrentWidget != null);
        Driver.Play(0.5);
        SceneObject shop = Floor.GetCurrent()!.GetRow<ShopCell>(1)[0].GetTransform()!.Find("picture")!;
        // The step expected after each press. Press 1 completes 001, press 2 brings 002, press 3
        // completes it, press 4 brings 003 and press 5 completes that.
        foreach (string step in (string[])["Tutorial_06_001", "Tutorial_06_002", "Tutorial_06_002", "Tutorial_06_003", "Tutorial_06_003"])
        {
            Driver.Press(shop);
            Driver.Play(0.4);
            Assert.Equal(step, Tutorial.CurrrentWidget?.GetID());
        }
        // The sixth press removes the last text. She is still on the start cell, so none of the
        // presses on the shop moved her.
        Driver.Press(shop);
        Assert.True(HasEnded && Floor.CurrentCell is StartCell);
    }

    [Fact]
    public void The_potion_gives_its_mana_and_the_next_one_in_its_place_can_be_thrown_away()
    {
        Enter("c1-e1-2");
        Follow(() => TutorialDatabase.CurrentStepID == "Tutorial_03_022");
        Assert.Equal(4, Player.Hero!.Energy!.CurrentValue);
        // Stops at whichever comes first, so the next line fails if the enemy gets a turn.
        Follow(() => Battle.IsEmpty() || Round.GetCurrent() is EnemyRound);
        Assert.True(Battle.IsEmpty(), "she is told to finish him, and can");
        Follow(() => HasEnded);
        Assert.All(GameView.Instance!.Object.GetAll<PotionView>(), view => Assert.True(view.Object.Find("disposeButton")!.Get<Button>()!.Interactable));
    }

    [Fact]
    public void With_a_full_belt_the_potion_is_left_out_and_the_run_goes_on()
    {
        Enter("c1-e1-2");
        Until(() => Dungeon.IsReady);
        for (int i = 0; i < 3; i++)
            new Potion(DatabaseManager.Find<PotionModel>("火の小瓶")).ObtainImmediate();
        Follow(() => InGame.Result != null);
        Assert.Equal(EGameResult.PlayerWin, InGame.Result!.Result);
    }

    [Fact]
    public void A_lesson_that_cannot_go_on_lets_her_go()
    {
        Enter("c1-e1-1");
        Follow(() => TutorialDatabase.CurrentStepID == "Tutorial_02_007");
        // With 1 health the enemy dies sooner than the lesson expects, which leaves its remaining
        // steps impossible.
        Battle.FindEnemy(0)!.GetHP()!.CurrentValue = 1;
        Follow(() => InGame.Result != null);
        Assert.Equal(EGameResult.PlayerWin, InGame.Result!.Result);
        Assert.Contains("cannot go on", Assert.Single(Errors));
        Errors.Clear();
    }

    void Enter(string dungeon)
    {
        Rehearsal.Current.CreatePlayer("座長", dungeon, EHero.Avrel);
        Rehearsal.Current.StartGame();
        Until(() => InGame.isInDungeon && TutorialDatabase.Sequences.Count > 0);
    }

    /// <summary>
    /// The condition is tested before anything acts, so the game stops at the very state asked for,
    /// without one more press. At the limit of 900 the test fails and reports where it stood.
    /// </summary>
    void Follow(Func<bool> isDone, Action? eachFrame = null)
    {
        bool hasCome = Driver.Until(() =>
        {
            if (isDone())
                return true;
            eachFrame?.Invoke();
            Stand.Act();
            return false;
        }, 900);
        Assert.True(hasCome, $"stuck at {TutorialDatabase.CurrentStepID} (seed {Chance.Rules.Seed}): {Tutorial.CurrrentWidget?.GetID()} {Tutorial.Wish}, {GameState.GetFirst()}, windows {string.Join(' ', Window.OpenWindows)}");
        Stand.LetGo();
    }

    /// <summary>Now and then a burst of presses: on what takes one, wherever it lies, or on what the lesson points at.</summary>
    void Fidget(Chance whim)
    {
        if (Stand.IsPressing || whim.Value > 0.08f)
            return;
        // The stand-in does not close what it would never have opened.
        if (GameState.GetFirst() == EGameState.Inspector && EntityInspector.Inspector!.Object.Find("returnButton") is { } back && StandIn.IsWithinReach(back))
        {
            Driver.Press(back);
            return;
        }
        // The length of the burst is drawn once, but the run and the lesson are checked before
        // each press, as the last one may have ended either.
        for (int left = whim.Range(1, 5); left > 0 && InGame.isInDungeon && !HasEnded; left--)
        {
            List<SceneObject> takers = [.. HeadlessDriver.Active().Where(thing => thing.Get<IPointerClick>() != null)];
            // If the lesson wants a press, a draw below 0.4 goes to its point. Otherwise a random
            // taker is pressed in its middle, or the zero point if none is picked.
            Vector2 at = Tutorial.Wish is { Gesture: EGesture.Press } wish && whim.Value < 0.4f ? wish.At : whim.Pick(takers) is { } thing ? ScreenArea.Of(thing).Middle : default;
            Pointer.Press(at);
            Driver.Play(whim.Value < 0.1f ? 0.7 : 0.03);
            Pointer.Release(at);
            Driver.Play(whim.Range(0.02f, 0.15f));
        }
    }

    void AssertNothingIsCovered()
    {
        // A step that is still appearing is passed over without being noted, so a later frame
        // looks at it again.
        if (Tutorial.CurrrentWidget is not { RawView: TutorialStepView { IsShowComplete: true } view } step || begun.Contains(step.GetID()))
            return;
        begun.Add(step.GetID());
        // Checked first, because an empty pointer area would overlap nothing and pass the next
        // check.
        Assert.All(Tutorial.Pointers, pointer => Assert.False(pointer.Area.IsEmpty, $"{step.GetID()} points off the screen"));
        Assert.All(Tutorial.Pointers, pointer => Assert.True(view.Area.Within(pointer.Area).IsEmpty, $"{step.GetID()} covers {pointer.Aim}"));
    }
}
