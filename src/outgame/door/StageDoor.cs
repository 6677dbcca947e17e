/*
 * Prepares the page before a run: OnStart takes hero and dungeon from the last run's model, binds
 * the buttons and then opens the intermission. Choose and Turn change star and place, which Begin
 * reads to create the player and start the game; resume goes on with the open run instead. Both
 * ways out pass through Leave, which locks their buttons first. ShowPlace writes the dungeon's
 * name and lets SetUp exchange the backdrop.
 */
using Teka.Characters;
using Teka.Cards;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.TutorialSystem;

namespace Teka.Theatre;

/// <summary>The way into a run and back: who plays tonight, and where; what became of the last show; how loud it may be.</summary>
class StageDoor : Component
{
    const string playerName = "座長";

    [Authored(Required = true)] List<Candidate> cast = [];
    [Authored(Required = true)] Label heroName = null!, epithet = null!, words = null!, life = null!, ways = null!, dungeonName = null!, number = null!;
    [Authored(Required = true)] Button before = null!, after = null!, begin = null!, resume = null!, renew = null!, settings = null!;
    /// <summary>Takes the place of <see cref="renew"/> once that was pressed: the run that was left would be lost.</summary>
    [Authored(Required = true)] Button forsake = null!;
    /// <summary>Under it the chosen dungeon's place is set up; the cast stands on the boards before it.</summary>
    [Authored(Required = true)] SceneObject scenery = null!;
    [Authored(Required = true)] BackdropLayer boards = null!;
    [Authored(Required = true)] LastShow lastShow = null!;
    [Authored(Required = true)] VolumeSheet volumes = null!;
    /// <summary>For whoever has played to the end.</summary>
    [Authored(Required = true)] Particles confetti = null!;
    [Authored(Required = true)] SoundSource music = null!, voice = null!;

    List<DungeonModel> dungeons = [];
    /// <summary>
    /// Null only until OnStart has made the first choice.
    /// </summary>
    Candidate? star;
    /// <summary>
    /// The template of the backdrop that stands now, kept so that the same one is not built twice
    /// in a row.
    /// </summary>
    Template? shown;
    /// <summary>
    /// Index into dungeons; Turn wraps it round at both ends.
    /// </summary>
    int place;

    /// <summary>All is to be seen, and can be pressed.</summary>
    public bool Stands => Intermission.IsOver;

    protected override void OnStart()
    {
        Rehearsal session = Rehearsal.Current;
        dungeons = DatabaseManager.GetAll<DungeonModel>().FindAll(dungeon => !TutorialDatabase.DungeonID.Contains(dungeon.ID));
        InGameModel last = session.GenerateInGameModel();
        // FindIndex gives -1 when the last dungeon is not in the list, as after a tutorial; Max
        // turns that into the first one.
        place = Math.Max(0, dungeons.FindIndex(dungeon => dungeon.ID == last.DungeonID));
        foreach (Candidate candidate in cast)
        {
            candidate.Stand(false, 0);
            candidate.Clicked.Add(() => Choose(candidate));
        }
        // Zero seconds sets the hero without the step sound and the winning pose. If nobody
        // matches the last hero the first of the cast plays, so the cast must not be empty.
        Choose(cast.Find(candidate => candidate.Hero == last.Hero) ?? cast[0], 0);
        ShowPlace();
        before.Clicked.Add(() => Turn(-1));
        after.Clicked.Add(() => Turn(1));
        begin.Clicked.Add(Begin);
        resume.Clicked.Add(() => Leave(() => session.ContinueGame(false)));
        renew.Clicked.Add(() => StartRoutine(AskAgain()));
        forsake.Clicked.Add(Begin);
        // An open run offers resume and renew, no open run offers begin. Renew leads to forsake,
        // and only that one calls Begin.
        resume.Object.Switch(session.HasOpenRun);
        renew.Object.Switch(session.HasOpenRun);
        begin.Object.Switch(!session.HasOpenRun);
        settings.Clicked.Add(() => volumes.Open());
        lastShow.Tell(session.LastRun);
        volumes.Changed.Add(ShowVolumes);
        // Changed is raised only when a rider moves, so the stored volumes are applied once by
        // hand before the music starts.
        ShowVolumes();
        music.Play();
        Intermission.Open();
        if (InGame.Result?.Result == EGameResult.PlayerWin)
            StartRoutine(TakeBow());
        if (Pictures.Scale > 0)
            StartRoutine(ReadAhead());
    }

    IEnumerator<Wait> AskAgain()
    {
        renew.Object.Switch(false);
        forsake.Object.Switch(true);
        // a double click is no answer
        forsake.Interactable = false;
        yield return 0.4f;
        forsake.Interactable = true;
    }

    IEnumerator<Wait> TakeBow()
    {
        yield return 0.5f;
        confetti.Object.Switch(true);
        confetti.Play();
        Play("battle-win");
        if (star != null)
            yield return Wait.For(star.Pose("win", 3));
    }

    /// <summary>While the player chooses, another thread reads what every run needs.</summary>
    IEnumerator<Wait> ReadAhead()
    {
        while (!Stands)
            yield return Wait.Watching;
        _ = Task.Run(InGame.ReadAhead);
    }

    void Choose(Candidate candidate, float seconds = 0.35f)
    {
        // A press on the hero who already stands in the light changes nothing and makes no sound.
        if (star == candidate)
            return;
        star?.Stand(false);
        star = candidate;
        candidate.Stand(true, seconds);
        PlayerCharacterModel model = Heroes.GetModel(candidate.Hero);
        heroName.Text = model.Name;
        epithet.Text = candidate.Epithet;
        words.Text = candidate.Words;
        ways.Text = candidate.Ways;
        life.Text = $"{model.HpRange.Max}";
        if (seconds > 0)
            Play("step");
    }

    void Turn(int way)
    {
        // Adding Count keeps the remainder from going below zero. With 5 dungeons, a step back
        // from 0 gives (0 - 1 + 5) % 5 = 4, and a step on from 4 gives 10 % 5 = 0.
        place = (place + way + dungeons.Count) % dungeons.Count;
        ShowPlace();
        Play("page");
    }

    void ShowPlace()
    {
        if (dungeons.Count == 0)
            return;
        dungeonName.Text = dungeons[place].Name;
        number.Text = $"演目 {place + 1}／{dungeons.Count}";
        SetUp(dungeons[place].BackgroundSet);
        before.Object.Switch(dungeons.Count > 1);
        after.Object.Switch(dungeons.Count > 1);
    }

    /// <summary>The new place comes in before the old one.</summary>
    void SetUp(string backgrounds)
    {
        string? picture = ABResourceLoadFactory.Load<BackgroundSet>(BackgroundSet.Directory + backgrounds)?.BattleBackrounds.FirstOrDefault();
        Template? layers = picture == null ? null : Assets.Load<Template>("places", ABUtils.GetArchiveName(picture));
        // Without a picture or a template the old place stays, and so it does when the next
        // dungeon has the same template.
        if (layers == null || layers == shown)
            return;
        bool isFirst = shown == null;
        shown = layers;
        // Listed before the new backdrop is made under scenery; afterwards the list would hold
        // that one too, and the end of the fade would destroy it.
        List<SceneObject> before = [.. scenery.Children];
        if (layers.Make<Backdrop>(scenery) is not { } fresh)
            return;
        fresh.Carry(boards);
        if (isFirst)
            return;
        // The new place fades in over the old, which is destroyed only when the fade is done, so
        // that no gap shows between them. The first place has nothing to cover and appears at
        // once.
        CanvasGroup sheet = fresh.Object.Force<CanvasGroup>();
        sheet.Alpha = 0;
        Tweens.Fade(sheet, 1, 0.3f).Then(() => before.ForEach(old => old.Destroy()));
    }

    void Begin()
    {
        if (star == null || dungeons.Count == 0)
            return;
        StartRoutine(star.Pose("attack", 1));
        Leave(() =>
        {
            // The player must be created with dungeon and hero before the game is started.
            Rehearsal.Current.CreatePlayer(playerName, dungeons[place].ID, star.Hero);
            Rehearsal.Current.StartGame();
        });
    }

    void Leave(Action way)
    {
        Play("ticket");
        // Locked before way is called, against a second press while the run is being entered.
        begin.Interactable = resume.Interactable = forsake.Interactable = false;
        way();
    }

    /// <summary>
    /// The voice source plays this page's sound effects, so it follows SE and not Voice.
    /// </summary>
    void ShowVolumes() => (music.Volume, voice.Volume) = (SoundSettings.Share(SoundSettings.BGM), SoundSettings.Share(SoundSettings.SE));

    void Play(string sound) => voice.PlayOnce(Assets.Load<Sound>("sfx", sound));
}
