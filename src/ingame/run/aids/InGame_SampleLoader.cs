#if DEBUG
using Teka.Theatre;

namespace Teka;

enum EDebugDeck
{
    None = 0,
    DungeonDeck = 1,
    /// <summary>The listed cards come on top of the starter deck.</summary>
    Expand = 2,
    /// <summary>The listed cards are the whole deck.</summary>
    Override = 3,
}

/// <summary>Starts a run straight away, with whatever a developer wants to try. Its options are its fields, written as name=value.</summary>
class InGame_SampleLoader : Component
{
    public const string Scene = "Sample";

    /// <summary>Between several things in one option, and between a piece of equipment and its enchants.</summary>
    const char ListMark = ',', EnchantMark = ':';

    string dungeonID = "c1-e2-2", playerName = "座長";
    List<MissionData> missionList = [new("A", true), new("B", false), new("C", false)];
    EHero hero = EHero.Avrel;
    bool isContinue, isForceTutorial, debugLogin;
    EDebugDeck deckMode = EDebugDeck.DungeonDeck;
    List<string> cardlist = [], lockedCards = [], potions = [], relics = [];
    Sengu weapon, armor;
    List<Sengu> accessories = [];

    /// <summary>Brings a session up as somebody new and calls back if that has worked. The run knows no server: the program puts this here.</summary>
    public static Action<Action>? SignIn { get; set; }

    public static void DebugLogin(Action onCompleted) => (SignIn ?? throw new InvalidOperationException("there is no server to sign in to"))(onCompleted);

    /// <exception cref="ArgumentException">There is no such option, or no such value.</exception>
    public void Set(string option)
    {
        string[] parts = option.Split('=', 2);
        string value = parts.Length > 1 ? parts[1] : bool.TrueString;
        switch (parts[0])
        {
            case nameof(dungeonID): dungeonID = value; break;
            case nameof(playerName): playerName = value; break;
            case nameof(missionList): missionList = [.. List(value).Select(goal => new MissionData(goal, false))]; break;
            case nameof(hero): hero = Enum.Parse<EHero>(value, ignoreCase: true); break;
            case nameof(isContinue): isContinue = bool.Parse(value); break;
            case nameof(isForceTutorial): isForceTutorial = bool.Parse(value); break;
            case nameof(debugLogin): debugLogin = bool.Parse(value); break;
            case nameof(deckMode): deckMode = Enum.Parse<EDebugDeck>(value, ignoreCase: true); break;
            case nameof(cardlist): cardlist = List(value); break;
            case nameof(lockedCards): lockedCards = List(value); break;
            case nameof(potions): potions = List(value); break;
            case nameof(relics): relics = List(value); break;
            case nameof(weapon): weapon = Piece(value); break;
            case nameof(armor): armor = Piece(value); break;
            case nameof(accessories): accessories = [.. List(value).Select(Piece)]; break;
            default: throw new ArgumentException($"a sample run has no option '{parts[0]}'");
        }
    }

    protected override void OnStart()
    {
        InGameModel model = MakeModel();
        // the scene of the run ends this one with all its routines
        void Start() => CoroutineHandler.StartStaticCoroutine(Begin(model, isContinue));
        if (debugLogin)
            DebugLogin(Start);
        else
            Start();
    }

    static IEnumerator<Wait> Begin(InGameModel model, bool isContinue)
    {
        if (isContinue && InGame.CanContinue(""))
        {
            yield return Wait.For(InGame.Continue(model, "", 0, false));
        }
        else
        {
            InGame.Start(model);
            InGame.StartAutoSave("");
        }
        // nobody answers for a server
        Floor.IsNotifyFloorStart = false;
        Intermission.Open();
    }

    InGameModel MakeModel()
    {
        List<string> starter = InGame.GetBaseCards(hero, dungeonID);
        List<string> deck = deckMode switch
        {
            EDebugDeck.Expand => [.. starter, .. cardlist],
            EDebugDeck.Override when cardlist.Count > 0 => cardlist,
            _ => starter,
        };
        return new(new()
        {
            DungeonID = dungeonID,
            PlayerName = playerName,
            Hero = hero,
            Deck = deck,
            LockedCards = lockedCards,
            EquipmentModel = new(weapon, armor, accessories, potions, relics),
            IsForceTutorial = isForceTutorial,
            MissionGoals = missionList,
        });
    }

    static List<string> List(string value) => [.. value.Split(ListMark, StringSplitOptions.RemoveEmptyEntries)];

    static Sengu Piece(string value) => value.Split(EnchantMark) is [var id, .. var enchants] ? new(id, [.. enchants]) : default;
}
#endif
