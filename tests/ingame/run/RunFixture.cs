namespace Tests.Run;

/// <summary>A whole run at the shipped tempo, in a program that can be ended and started again.</summary>
public abstract class RunFixture : Fixture
{
    readonly string folder = Path.Combine(Path.GetTempPath(), $"run-{Guid.NewGuid():N}");

    protected RunFixture() => StartProgram(1);

    private protected StandIn Stand { get; private set; } = new();

    protected string FileOf(string name) => Path.Combine(folder, name);

    public override void Dispose()
    {
        // a new world waits until the last one has written all
        HeadlessDriver.Start();
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>Whatever ran before is cut off without a word.</summary>
    protected void StartProgram(ulong seed)
    {
        HeadlessDriver.Start(seed, folder);
        Rehearsal.Open();
        Scenes.Load(Home.Scene);
        Stand = new();
        Until(() => Rehearsal.IsBetweenRuns);
    }

    /// <summary>In a dungeon that offers a revival.</summary>
    protected void Begin(bool isAwaited = true)
    {
        List<string> offering = DatabaseManager.Find<DungeonRuleModel>("アンコール")!.ApplicableDungeons;
        Rehearsal.Current.CreatePlayer("座長", DatabaseManager.GetAll<DungeonModel>().First(dungeon => offering.Contains(dungeon.ID) && dungeon.FloorList.Count > 1).ID, EHero.Avrel);
        Rehearsal.Current.StartGame();
        if (isAwaited)
            Until(() => Dungeon.IsReady);
    }

    /// <summary>The window is closed; the next evening has other dice.</summary>
    protected void QuitAndGoOn()
    {
        Frame.Quit();
        GoOn();
    }

    protected void GoOn()
    {
        StartProgram(Chance.Rules.Seed + 77);
        Assert.True(Rehearsal.Current.HasOpenRun, "the run is gone");
        Rehearsal.Current.ContinueGame(false);
        Until(() => Dungeon.IsReady && !GameSave.IsLoading());
    }

    protected void Until(Func<bool> holds) => Assert.True(Driver.Until(holds), Where());

    protected void PlayUntil(Func<bool> holds)
    {
        Assert.True(Driver.Until(() =>
        {
            if (holds())
                return true;
            Stand.Act();
            return false;
        }, 600), Where());
        Stand.LetGo();
    }

    /// <summary>Presses what has that name as soon as a finger can reach it.</summary>
    protected void Press(string name) => Press(() => HeadlessDriver.Active().FirstOrDefault(thing => thing.Name == name && StandIn.IsWithinReach(thing)));

    protected void Press(Func<SceneObject?> find)
    {
        Until(() => StandIn.IsWithinReach(find()));
        Driver.Play(0.5);
        Driver.Press(find()!);
    }

    /// <summary>Up to the heroine's first turn in a fight on the next cell.</summary>
    private protected void Fight(string group)
    {
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>(group);
        Floor.CurrentCell!.GetBranches().Select(way => way.Destination).OfType<BattleCell>().First().Enter();
        Until(() => Turn.IsPlayAllowed() && Hand.CardCount > 0 && !ActionChain.IsBusy());
    }

    /// <summary>The enemies drop dead, and the loot lies there.</summary>
    protected void Win()
    {
        foreach (AiCharacter enemy in Battle.GetCurrent()!.EnemyGroup.GetEnemies())
            BaseAction.Post(new StartDying(Player.Hero, enemy, 100));
        Until(() => Battle.IsAllowLeave);
    }

    static string Where() => $"{GameState.GetFirst()}, {Round.GetCurrent()} {Round.GetCurrent()?.GetIndex()}, {Player.Hero?.GetHP()}, "
        + $"chain {string.Join(' ', ActionChain.Instance.All.Select(action => action.GetType().Name))}, windows {string.Join(' ', Window.OpenWindows)}";
}
