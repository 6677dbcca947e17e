/*
 * Checks how the heroine on the home speaks, moves and is exchanged. Model, Said and HasBalloon
 * look their objects up anew at each use, so they follow a change of heroine or costume. The
 * speaking tests step the time by seconds and compare the phrase with balloon and pose; the
 * choosing tests press cells through PressBeside. The last test opens no screen and compares the
 * tables with each other, so that new episodes, phrases or costumes cannot leave a gap.
 */
using Outgame.UI.Screens;

namespace Tests.Screens;

public sealed class HeroineTests : HomeTest
{
    Puppet Model => Driver.Find("model")!.Get<Puppet>()!;

    CharacterPhrase.Item? Said => Visitor.Find<WidgetCharacterBaloon>().Get();

    /// <summary>
    /// The balloon fades, so it counts as shown from more than half its opacity.
    /// </summary>
    bool HasBalloon => Visitor.Find<PWidgetCharacterPhrases>().Get<CanvasGroup>()!.Alpha > 0.5f;

    void GoHome()
    {
        Driver.Leaps = false;
        Visitor.Open(LayoutEnumerations.MainMenu);
    }

    /// <summary>
    /// The words on the button decide the list: 交代する searches the heroines, anything else the
    /// costumes. The first visible cell with a label of exactly this name is taken, and First
    /// throws if there is none.
    /// </summary>
    void PressBeside(string name, string button) => Visitor.Press(Driver.Find(button == "交代する" ? "characterWidget" : "costumeWidget")!.Children
        .First(cell => cell.IsOn && cell.GetAll<Label>().Any(label => label.Text == name)).GetBelow<Button>()!.Object);

    [Theory]
    [InlineData(null, 0)]
    [InlineData("c2-e1-2", 10021)]
    public void After_three_seconds_she_speaks_of_where_the_story_stands(string? cleared, int block)
    {
        // With null the history stays as it is and the phrase belongs to block 0. The clear has to
        // be booked before the home opens.
        if (cleared != null)
            Visitor.Arrange(call => call.Info.dungeon_history![Table<Dungeon>().GetItem(cleared)!.ID] = new() { clear_count = 1 });
        GoHome();
        // She is still silent after 2 seconds and speaks by 3.5; at 9 seconds the balloon is gone
        // and she stands idle again.
        Driver.Play(2);
        Assert.Null(Said);
        Driver.Play(1.5);
        Assert.Equal((CharacterPhrase.Type.Timed, block), (Said!.DataType, Said.DungeonBlockID));
        Assert.True(HasBalloon && Model.Speaks && Visitor.Reads(Said.Text));

        Driver.Play(5.5);
        Assert.False(HasBalloon || Model.Speaks);
        Assert.Equal("idle", Model.Pose);
    }

    [Fact]
    public void Pressed_she_says_only_what_her_level_allows_and_is_not_interrupted()
    {
        Table<Character>().GetChosenCharacter()!.Level = 9;
        GoHome();
        HashSet<int> levels = [];
        // Thirty rounds give each allowed level its chance to come up. At level 9 just the phrases
        // for 1 and 5 may appear, and a single one from a higher level would break the comparison.
        for (int i = 0; i < 30; i++)
        {
            Visitor.Press("tapArea");
            CharacterPhrase.Item phrase = Said!;
            // The second press falls into the running phrase and must leave the same object in
            // place. The 5.5 seconds below let it end before the next round.
            Visitor.Press("tapArea");
            Assert.Same(phrase, Said);
            levels.Add(phrase.CharacterLevel);
            Driver.Play(5.5);
        }
        Assert.Equal([1, 5], levels.Order());
    }

    [Fact]
    public void What_she_says_is_heard()
    {
        Assert.All(Table<CharacterPhrase>().Rows, row => Assert.NotNull(row.VoicePath));
        GoHome();
        Visitor.Press("tapArea");
        // Voices are there only where the sounds have been built.
        if (Assets.Load<Sound>("sfx", "curtain") != null)
            Assert.Contains(Audio.Core.AudioManager.Instance.Object.GetAll<SoundSource>(), source => source is { IsPlaying: true, Sound: { } heard } && heard == Said!.Voice);
    }

    [Fact]
    public void A_heroine_and_her_costume_are_chosen_and_remembered()
    {
        Visitor.Give("ニムサ");
        Visitor.Give("黒猫の寝間着");
        GoHome();
        Visitor.Press("characterButton");
        Assert.False(Visitor.Reads("オストレル"));

        // The heroine is exchanged first and stands in her own stage costume; the nightclothes are
        // chosen after that, from the costumes then listed.
        PressBeside("ニムサ", "交代する");
        Assert.Equal("ニムサの舞台衣装", Visitor.Text("chosenCostume"));
        Assert.True(Visitor.Reads("2/3"));
        PressBeside("黒猫の寝間着", "着がえる");
        Assert.Same(Assets.Load<Figure>("heroines", "nimsa-cat"), Model.Figure);

        Visitor.Press("もどる");
        Visitor.Press("tapArea");
        Assert.Equal(Visitor.Item("ニムサ").GetID(), Said!.CharacterID);

        // A new login shows that the choice was kept and not merely displayed.
        Visitor.LogIn();
        GoHome();
        Assert.True(Visitor.Reads("アランビ　ニムサ"));
        Assert.Same(Assets.Load<Figure>("heroines", "nimsa-cat"), Model.Figure);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_choice_frees_the_pointer_even_if_nobody_can_change(bool isSheAway)
    {
        // The costume is given but loses its model, so putting it on cannot change the figure. The
        // second choice goes through only if the first one has let go of the pointer.
        Visitor.Give("夏祭りの浴衣");
        ((Costume.Item)Visitor.Item("夏祭りの浴衣")).BaseModel = null;
        Visitor.Open(LayoutEnumerations.LeftChara);
        if (isSheAway)
            UI.Close(ScreenEnumerations.ScreenMainMenuCharacter);
        Visitor.Settle();

        PressBeside("夏祭りの浴衣", "着がえる");
        PressBeside("アヴレルの舞台衣装", "着がえる");
        Assert.Equal(Costume.DefaultID, Table<Costume>().Chosen);
    }

    [Fact]
    public void Every_costume_has_every_gesture_and_every_episode_has_its_phrases()
    {
        // An episode is a dungeon ID without its last two digits, so 1002102 would give 10021.
        // Both bounds are exclusive, and 0 is added for the time before any episode is cleared.
        int[] episodes = [0, .. Table<Dungeon>().Rows.Where(row => row.ID is > 1000000 and < 1010000).Select(row => row.ID / 100).Distinct()];
        foreach (Character.Item heroine in Table<Character>().Rows)
        {
            List<CharacterPhrase.Item> hers = [.. Table<CharacterPhrase>().Rows.Where(row => row.CharacterID == heroine.ID)];
            // Except leaves the episodes for which this heroine has no timed phrase, and none may
            // remain.
            Assert.Empty(episodes.Except(hers.Where(row => row.DataType == CharacterPhrase.Type.Timed).Select(row => row.DungeonBlockID)));
            // Rows without a motion path are dropped before Motion is read, and OfType drops the
            // calls whose argument is no string.
            List<string> poses = [.. hers.Where(row => row.MotionPath != null).SelectMany(row => row.Motion!.Calls).Select(call => call.With).OfType<string>().Distinct()];
            // Figures are there only where the pictures have been built.
            foreach (Figure figure in Table<Costume>().Rows.Where(row => row.DataType == heroine.DataType).Select(row => row.Model).OfType<Figure>())
                Assert.All(poses, pose => Assert.NotNull(figure.Pose(pose)));
        }
    }
}
