using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Teka;
using Teka.Abilities;
using Teka.ActionSystem;
using Teka.Cards;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.Encounters;
using Teka.EventSystem;
using Teka.GameCycle;
using Teka.TestDebug;
using Teka.TutorialSystem;
using TekaTalkPart;

namespace Viewer;

/// <summary>Plays the real game without a window, step by step, and takes photographs of it: what happens in a second can be looked at for an hour.</summary>
sealed partial class Camera
{
    const int FilmWidth = 446, LessonWidth = 596;
    /// <summary>
    /// Limits for Await, on the game's clock: for somebody playing towards a goal, for something to
    /// open or a turn to come round, and for a whole lesson.
    /// </summary>
    const double LongestPlay = 3000, LongestEntry = 100, LongestLesson = 600;

    public const string Usage = $"""
        usage: tools/film STEP… [-o OUT.png]
          fight GROUP HEROINE    begins a fight
          have ID                puts a card into the hand, a talisman or a potion among the belongings
          run DUNGEON HEROINE    begins a run, on its map
          meet WHAT              Camp, Shop, Treasure, Happening or the page of one, straight from the map
          play SECONDS | STATE   somebody plays for so long, or until the game is about Looting, Shopping, Camping, InTreassure, InHappening, BattleResults …
          lesson                 follows the lesson of the run to its end, with a photograph of each step
          tell                   writes from now on which card, status or talisman does what
          wait SECONDS
          press NAME             presses a card in hand, an enemy, the heroine (Avrel), a potion, or whatever else has that name or reads so
          press PART@NAME        of several parts, the one nearest to NAME
          hold NAME, point NAME  a long press on it; the pointer rests on it
          lay STATUS STACKS WHO  lays a status on the heroine or an enemy
          walk ROW               somebody who cannot fall plays until she is back on the map, that far along
          turn                   ends her turn, and tells how long she waits for the next one
          fell                   the enemies drop dead
          story NAME             begins a scene of content/stories
          read LINES             reads so many of its lines, with a small photograph of each; the last one stays
          shot                   one photograph
          film SECONDS           ten a second
        {HomeUsage}
        as in: tools/film home give Giff 500 show ScreenProfilePlayerName type 紙ふぶき shot press 変更する film 0.5
           or: tools/film fight こぼれたインク Avrel press スラッシュ wait 0.6 press インクスライム film 1.5
        """;

    readonly HeadlessDriver driver;
    readonly StandIn player = new();
    readonly List<Photograph> taken = [];
    readonly double start;

    /// <summary>
    /// Read anew at each use, because the battle changes between steps. Without a battle it is an
    /// empty list, so lookups pass on to the next kind of thing instead of failing.
    /// </summary>
    static List<AiCharacter> Enemies => Battle.GetCurrent()?.EnemyGroup.GetEnemies() ?? [];

    /// <summary>
    /// The content folder is set before the driver starts the game. The start time is kept because
    /// the names of photographs and the lines of Tell count seconds from here, not from the clock's
    /// zero.
    /// </summary>
    public Camera(string content)
    {
        Assets.Folder = content;
        driver = HeadlessDriver.Start();
        driver.Leaps = false;
        start = Clock.Now;
    }

    /// <summary>Why it could not go on. The last photograph shows where.</summary>
    public string? Obstacle { get; private set; }

    public IReadOnlyList<Photograph> Follow(IEnumerable<string> steps)
    {
        // One queue for steps and arguments alike: a step that takes a word too few or too many
        // makes the next step begin at the wrong word.
        var words = new Queue<string>(steps);
        try
        {
            while (words.TryDequeue(out string? step))
            {
                if (!TakeAtHome(step, words))
                    Take(step, words);
            }
        }
        catch (Exception fault) when (fault is FormatException or InvalidOperationException or ArgumentException)
        {
            // A missing argument ends here too, since Dequeue on an empty queue throws
            // InvalidOperationException. Other kinds of exception pass through to the caller. The
            // photograph that follows also means that a failed film has at least one print, which
            // the caller needs before it reports the obstacle.
            Obstacle = fault.Message;
            Photograph((int)Screen.Size.X);
        }
        return taken;
    }

    void Take(string step, Queue<string> words)
    {
        switch (step)
        {
            case "fight":
                string group = words.Dequeue();
                // Looked up before anything is opened, so that a misspelt id is reported by name
                // while the game is still where it was.
                if (DatabaseManager.Find<EnemyGroupModel>(group) == null)
                    throw new FormatException($"{group}: no group of enemies has this id");
                Rehearsal.Open();
                BattleTrial.Begin(group, Enum.Parse<EHero>(words.Dequeue()));
                // Beginning the battle does not make it playable at once: cards must be in hand,
                // play allowed and the turn able to end, or a following press would come too
                // early.
                Await(() => Hand.CardCount > 0 && Turn.IsPlayAllowed() && Battle.CanEndTurn(), LongestEntry, step);
                driver.Play(1);
                break;
            case "have":
                string id = words.Dequeue();
                if (!BattleTrial.Give(id))
                    throw new FormatException($"{id}: no card, talisman or potion has this id");
                driver.Play(1.5);
                break;
            case "run":
                Rehearsal.Open();
                // Arguments are evaluated from left to right, so the dungeon is dequeued before
                // the heroine, as the usage text has them.
                Rehearsal.Current.CreatePlayer("", words.Dequeue(), Enum.Parse<EHero>(words.Dequeue()));
                Rehearsal.Current.StartGame();
                Await(() => Dungeon.IsReady, LongestEntry, step);
                driver.Play(3);
                break;
            case "meet":
                Meet(words.Dequeue(), step);
                driver.Play(2);
                break;
            // Enum.TryParse also accepts numbers, so "play 3" would be taken for the state with
            // value 3. The digit check leaves it to the next case, which plays three seconds. The
            // word is only peeked at, so that case still finds it.
            case "play" when Enum.TryParse(words.Peek(), out EGameState state) && !char.IsAsciiDigit(words.Peek()[0]):
                words.Dequeue();
                // The player acts before the state is tested, once for each check, so even a state
                // that holds already gets one act.
                Await(() =>
                {
                    player.Act();
                    return GameState.IsOngoing(state);
                }, LongestPlay, $"{step} {state}");
                player.LetGo();
                break;
            case "play":
                Watch(Seconds(words), player.Act);
                player.LetGo();
                break;
            case "lesson":
                FollowLesson();
                break;
            case "tell":
                GameEvents.AddEventListener<ActionRessolvedEvent>(Tell);
                break;
            case "wait":
                driver.Play(Seconds(words));
                break;
            case "press":
                driver.Press(Find(words.Dequeue()));
                break;
            case "hold":
                driver.Hold(Find(words.Dequeue()));
                break;
            case "point":
                Pointer.Move(HeadlessDriver.Middle(Find(words.Dequeue())));
                driver.Play(0.5);
                break;
            case "lay":
                // The status and its stacks are dequeued in this line, the carrier in the next.
                // Stacks are cut to a whole number: 2.9 lays 2.
                var status = new Status(DatabaseManager.Find<StatusModel>(words.Dequeue()), (int)Seconds(words));
                string who = words.Dequeue();
                // A name that no enemy bears means the heroine, whatever the word is, so a
                // misspelt enemy lays the status on her. Of enemies with the same id the first is
                // taken.
                ICharacter carrier = Enemies.Find(enemy => enemy.GetID() == who) ?? (ICharacter)Player.Hero!;
                // The status is laid by a coroutine, so the half second after it gives the game
                // time to carry it out before the next step.
                GameTick.RunCoroutine(carrier.GetPermanentCollection().AddPermanent(carrier, status, silent: true));
                driver.Play(0.5);
                break;
            case "walk":
                int row = (int)Seconds(words);
                // Her health is filled up before each act, which keeps her going through the
                // fights. Reaching the row is not enough: the cell must be cleared and the game
                // idle, so that she stands on the map again and not in an encounter.
                Await(() =>
                {
                    Player.Hero?.GetHP()?.CurrentValue = Player.Hero.GetHP()!.MaxValue;
                    player.Act();
                    return Floor.CurrentCell is { } cell && cell.GetRow() >= row && cell.IsCleared() && GameState.GetFirst() == EGameState.Idle;
                }, LongestPlay, step);
                player.LetGo();
                driver.Play(1.5);
                break;
            case "turn":
                driver.Press(Find("ターンエンド"));
                // Taken once the press has returned, so the time printed leaves out what the press
                // itself took.
                double ended = Clock.Now;
                driver.Next();
                // Cards in hand and leave to play are not enough here; the chain of actions must
                // have run out as well, or the wait would be measured too short.
                Await(() => Hand.CardCount > 0 && Turn.IsPlayAllowed() && !ActionChain.IsBusy(), LongestEntry, step);
                Console.WriteLine($"{Clock.Now - ended:0.00} s until she can play again");
                break;
            case "fell":
                Enemies.ForEach(enemy => BaseAction.Post(new StartDying(Player.Hero, enemy, 100)));
                Await(() => Battle.IsAllowLeave, LongestEntry, step);
                driver.Play(2.5);
                break;
            case "story":
                string scene = words.Dequeue();
                // Checked before the scene is begun, so a wrong name stops the film with a clear
                // message.
                if (Story.Find(scene) == null)
                    throw new FormatException($"{scene}: no scene has this name");
                visitor?.SkipsStories = false;
                InGame.DefineScene();
                TalkPartBoot.Instance.BeginTalkPart(scene, null, null);
                break;
            case "read":
                Read((int)Seconds(words), step);
                break;
            case "shot":
                Photograph((int)Screen.Size.X);
                break;
            case "film":
                double next = Clock.Now;
                Watch(Seconds(words), () =>
                {
                    if (Clock.Now < next)
                        return;
                    Photograph(FilmWidth);
                    // Counted on from the planned time, not from the present one, so a frame that
                    // comes a little late does not push back the rest. "film 1.5" gives about
                    // fifteen photographs.
                    next += 0.1;
                });
                break;
            default:
                throw new FormatException($"{step}: no such step");
        }
    }

    void FollowLesson()
    {
        TutorialStep? seen = null;
        Await(() =>
        {
            // Steps are compared by reference with the last one photographed, so a step that stays
            // for many frames is taken once. Those with nothing to tap, show or point at are
            // passed over, and nothing is taken in the middle of a press.
            if (!player.IsPressing && Tutorial.CurrrentWidget is { } step && step != seen && (step.WaitsForTap || step.RawView != null || Tutorial.Pointers.Count > 0))
            {
                seen = step;
                driver.Play(1.5);
                // Holds at once for a step without a view or with another kind of view; only a
                // TutorialStepView that is still appearing is waited for.
                driver.Until(() => step.RawView is not TutorialStepView { IsShowComplete: false });
                taken.Add(new(step.GetID(), HeadlessDriver.Picture(LessonWidth)));
            }
            player.Act();
            return !InGame.isInDungeon || Tutorial.CurrrentWidget == null && TutorialDatabase.Sequences.Values.All(sequence => sequence.Steps.Count == 0);
        }, LongestLesson, "lesson");
        player.LetGo();
    }

    void Read(int lines, string step)
    {
        // The press comes before the wait, so the last line read is still on the stage afterwards.
        // On the first pass there may be nothing to press yet, and the loop only waits for the
        // line. It stops early when the talk ends.
        for (; lines > 0 && TalkPartBoot.Instance.Talking; lines--)
        {
            if (TalkPartBehaviour.Engine is { AwaitsPress: true })
                driver.Press("onward");
            Await(() => TalkPartBehaviour.Engine is { AwaitsPress: true } || !TalkPartBoot.Instance.Talking, LongestEntry, step);
            driver.Play(0.3);
            Photograph(FilmWidth);
        }
    }

    void Meet(string what, string step)
    {
        switch (what)
        {
            case nameof(Camp): Camp.Enter(null); break;
            case nameof(Shop): Shop.Enter(null); break;
            case nameof(Treasure): Treasure.Enter(null); break;
            case nameof(Happening): Happening.Enter(null); break;
            default:
                // The page is looked up first, so an unknown name throws before the happening is
                // entered.
                HappeningModel page = DatabaseManager.Find<HappeningModel>(what) ?? throw new FormatException($"{what}: nothing of that name can be met");
                Happening.Enter(null);
                // The happening's list can be reached only once it is under way, and the page is
                // added to that list before the roulette is started on it.
                Await(() => GameState.IsOngoing(EGameState.InHappening), LongestEntry, step);
                Happening.GetCurrent()!.HappeningList.Add(page);
                Happening.StartRoulette(page);
                Await(() => Happening.CurrentModel == page && Happening.GetCurrent()!.OptionsHistory.Count > 0, LongestEntry, step);
                break;
        }
    }

    /// <summary>Of several parts with one name, the one that lies nearest to something else.</summary>
    SceneObject FindNear(string what, string part)
    {
        // The landmark may be anything Find knows, a card or an enemy as well. Where no active
        // object has the part's name, MinBy gives null and the part is sought as an ordinary name.
        Vector2 place = HeadlessDriver.Middle(Find(what));
        return HeadlessDriver.Active().Where(thing => thing.Name == part).MinBy(thing => Vector2.Distance(HeadlessDriver.Middle(thing), place)) ?? Find(part);
    }

    /// <summary>
    /// The first match wins, in this order: card in hand, enemy, heroine, potion, named object,
    /// words on the screen. With two equal cards in hand the first is pressed. Only a name with
    /// exactly one @ is split.
    /// </summary>
    SceneObject Find(string name)
        => name.Split('@') is [var part, var what] ? FindNear(what, part)
        : Hand.Instance?.GetEntities().Find(card => card.GetID() == name)?.GetTransform()
        ?? Enemies.Find(enemy => enemy.GetID() == name)?.GetTransform()
        ?? (Player.Hero?.GetID() == name ? Player.Hero.GetTransform() : null)
        ?? PlayerInventory.GetPotions().Find(potion => potion.GetID() == name)?.GetTransform()
        ?? driver.Find(name) ?? driver.FindWords(name) ?? throw new FormatException($"{name}: nothing of that name can be seen");

    void Tell(ActionRessolvedEvent resolved)
    {
        // An action without an ability or a source behind it is put down to "the game".
        BaseAction action = resolved.Action;
        Console.WriteLine($"{Clock.Now - start,6:0.0}  {action.SourceAbility?.Source?.GetID() ?? "the game"}: {action.GetType().Name} {action.Intensity}");
    }

    void Watch(double seconds, Action eachFrame)
    {
        // The callback runs before the frame advances, so it sees the present frame first; zero
        // seconds do nothing at all.
        for (double end = Clock.Now + seconds; Clock.Now < end; driver.Next())
            eachFrame();
    }

    void Await(Func<bool> holds, double atMost, string what)
    {
        // Until gives false when the time runs out. The exception's type matters: Follow catches
        // FormatException and makes an obstacle of it.
        if (!driver.Until(holds, atMost))
            throw new FormatException($"{what}: it never came to that");
    }

    void Photograph(int width) => taken.Add(new($"{Clock.Now - start:0.0}", HeadlessDriver.Picture(width)));

    /// <summary>
    /// Read with a point as decimal mark whatever the machine's language. Steps that need whole
    /// numbers cast the result.
    /// </summary>
    static double Seconds(Queue<string> words) => double.Parse(words.Dequeue(), CultureInfo.InvariantCulture);
}
