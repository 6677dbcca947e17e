/*
 * Builds one page of buttons for each Mode and shows one page at a time. OnCreate lays the pages
 * out from the three tables of tests; the first button runs InitAsync, which signs in and then
 * opens the menu to the unit and sequence pages. A press on a test calls its function and hands
 * the result to ApiTest.Work, which logs a failure. Nothing waits for the end, so presses can
 * overlap on the same account.
 */
using static TekaFirebaseTest.ApiTest.Sequence;
using static TekaFirebaseTest.ApiTest.Unit;
using Test = (string Name, System.Func<TekaFirebaseApi.ApiResult>? Start);

namespace TekaFirebaseTest;

/// <summary>The panel: a button for every test. It shows no outcome and holds no test back; the development server tells the terminal what it answered.</summary>
sealed class FirebaseTest : Component
{
    /// <summary>
    /// Unit.DeviceId is stored under this key, so with a changed key the harness would come up as a
    /// new device.
    /// </summary>
    public const string PlayerPrefsKey_DeviceId = "__TEKA_FIREBASE_SAMPLE_DEVICE_ID__";

    /// <summary>
    /// Methods with optional parameters need a lambda, since they do not convert to a Func without
    /// arguments. Takeover sends a fixed id, and even when that is refused the stored device id is
    /// replaced. The page has room for 40 entries in four columns; a 41st would start at x 676,
    /// over the development column at 690.
    /// </summary>
    static readonly Test[] units =
    [
        ("MasterData", MasterDataAsync), ("IsUserRegistered", IsUserRegisteredAsync), ("UserRegister", () => UserRegisterAsync()), ("Login", LoginAsync),
        ("ChangeName", ChangeNameAsync), ("GachaLotteryTest", GachaLotteryAsync), ("GachaScreenComposition", GachaScreenCompositionAsync),
        ("SetIcon", SetIconAsync), ("SetDegree", SetDegreeAsync), ("ResearchItem", ResearchItemAsync), ("ResearchEquipment", ResearchEquipmentAsync),
        ("UpgradeEquipmentByMaterial", UpgradeEquipmentByMaterialAsync), ("UpgradeEquipmentByTicket", () => UpgradeEquipmentByTicketAsync()),
        ("ChangeEquipmentEffect", () => ChangeEquipmentEffectAsync()), ("SearchCampusStart", SearchCampusStartAsync), ("SearchCampusStop", SearchCampusStopAsync),
        ("RecoverBP", RecoverBPAsync), ("DungeonStart", () => DungeonStartAsync()), ("DungeonFloorEnd", DungeonFloorEndAsync), ("DungeonEnd", () => DungeonEndAsync()),
        ("DungeonSkip", () => DungeonSkipAsync()), ("FetchRanking", () => FetchRankingAsync()), ("OpenPresents", OpenPresentsAsync),
        ("GetMissionReward", GetMissionRewardAsync), ("GetCategoryMissionReward", GetCategoryMissionRewardAsync), ("UnlockDungeon", UnlockDungeonAsync),
        ("RecycleShopBuyItem", RecycleShopBuyItemAsync), ("SellItem", SellItemAsync), ("GenerateTakeoverId", GenerateTakeoverIdAsync), ("Takeover", () => TakeoverAsync("0000")),
        ("MissionClear", MissionClearAsync), ("GetUserProfile", () => GetUserProfileAsync()), ("ResetExam", ExamResetAsync),
        ("ValidateTermsVersion", ValidateTermsVersionAsync), ("SetReviewStatus", SetReviewStatusAsync), ("Ping", PingAsync),
        ("DungeonPay", DungeonPayAsync), ("BoxGachaLottery", BoxGachaLotteryAsync), ("BoxGachaScreenComposition", BoxGachaScreenCompositionAsync),
    ];

    /// <summary>
    /// An entry without a function gets a button with no action.
    /// </summary>
    static readonly Test[] developmentOnly =
        [("ErrorTest", null), ("OverrideTimeTest", null), ("VerySlow", () => DevelopmentOnly.VerySlowAsync()), ("Unlock", () => DevelopmentOnly.UnlockAsync())];

    static readonly Test[] sequences =
    [
        ("All", AllSequenceAsync), ("Login", () => LoginSequenceAsync()), ("Dungeon", DungeonSequenceAsync), ("SearchCampus", SearchCampusSequenceAsync),
        ("Gacha", GachaSequenceAsync), ("Research", ResearchSequenceAsync), ("UpgradeLoop", UpgradeLoopAsync), ("Takeover", TakeoverSequenceAsync),
        ("MarathonEvent", MarathonEventAsync), ("LeagueEvent", LeagueEventAsync), ("Exam", ExamSequenceAsync), ("ExamLoop", LoopExamSequenceAsync),
        ("ExamInfinityLoop", InfinityLoopExamSequenceAsyncMain),
    ];

    /// <summary>
    /// Filled by Sheet, one page for each mode; Show switches only what is in here.
    /// </summary>
    readonly Dictionary<Mode, SceneObject> pages = [];
    Label title = null!;
    string? uid;

    enum Mode { Init, Menu, Unit, Sequence }

    protected override void OnCreate()
    {
        title = Pieces.Part(Pieces.Page(Object, "", "hue-research"), "title");
        Pieces.Picture(Object, "gacha/cog", new(920, 512), new(44)).Object.Add<InfinityRotate>();
        Pieces.Ticket(Sheet(Mode.Init, new(760, 440)), "init firebase", default, new(440, 100), () => StartRoutine(InitAsync()), "ticket");

        // TEKA_SERVER chooses the server, when the program starts.
        (string, Action?)[] menu = [("Unit", () => Show(Mode.Unit)), ("Sequence", () => Show(Mode.Sequence)),
            ("FunctionsEmulator - Clear", null), ("UseFunctionsEmulator - Local", null), ("UseFunctionsEmulator - LAN", null)];
        SceneObject page = Sheet(Mode.Menu, new(860, 680));
        foreach (var (row, (name, pressed)) in menu.Index())
            Pieces.Ticket(page, name, new(0, 208 - row * 104), new(640, 88), pressed, "ticket");

        page = Sheet(Mode.Unit, new(1840, 940));
        Lay(page, units, new(-684, 328), new(336, 76), rows: 10);
        // The heading takes the place of a first row: its buttons begin at 250, one step of 78
        // below 328.
        Pieces.Part(Pieces.Piece(page, "heading", new(690, 328), new(320, 48)), "label").Text = "Development Only";
        Lay(page, developmentOnly, new(690, 250), new(320, 76), rows: 10, "ticket-red");
        Lay(Sheet(Mode.Sequence, new(1140, 840)), sequences, new(-244, 264), new(480, 88), rows: 7);
        foreach (Mode mode in new[] { Mode.Unit, Mode.Sequence })
            Pieces.Ticket(pages[mode], "<-", new(-820, 504), new(160, 64), () => Show(Mode.Menu), "ticket");
        // Comes last, because a page made after it would not be switched off.
        Show(Mode.Init);
    }

    /// <summary>Without it the call layer would take every refusal for a mistake of the program's.</summary>
    static void OnError(Exception failure)
    {
    }

    IEnumerator<Wait> InitAsync()
    {
        // Hides all pages, so the button cannot be pressed again while the sign-in runs.
        Show(null);
        // Removing first keeps the handler subscribed just once when a failed sign-in is tried
        // again; removing one that is absent does nothing.
        Api.OnError -= OnError;
        Api.OnError += OnError;
        ApiResult<string> init = Init(uid);
        ApiTest.Work(init);
        yield return init.Done;
        // Null after a failure, which brings the first page back for another try.
        uid = init.Response;
        Show(uid != null ? Mode.Menu : Mode.Init);
    }

    void Show(Mode? mode)
    {
        title.Text = mode switch { Mode.Unit => "Unit Test", Mode.Sequence => "Sequence Test", _ => "API Test" };
        foreach (var (each, page) in pages)
            page.Switch(each == mode);
    }

    SceneObject Sheet(Mode mode, Vector2 size)
    {
        SceneObject page = pages[mode] = Pieces.Group(Object, $"{mode} page");
        Pieces.Piece(page, "sheet", new(0, mode == Mode.Unit ? -20 : 0), size);
        return page;
    }

    /// <summary>Downwards, and then in the next column.</summary>
    static void Lay(SceneObject page, Test[] tests, Vector2 first, Vector2 size, int rows, string piece = "ticket-plain")
    {
        foreach (var (place, (name, start)) in tests.Index())
        {
            // Whole division gives the column and the remainder the row. With ten rows, unit 23
            // lands in column 2, row 3: x is -684 + 2 * 340 = -4 and y is 328 - 3 * 78 = 94.
            Vector2 at = first + new Vector2(place / rows * (size.X + 4), -(place % rows) * (size.Y + 2));
            // The function is called at the press and not here, so each press starts a new test.
            SceneObject ticket = Pieces.Ticket(page, name, at, size, start == null ? null : () => ApiTest.Work(start()), piece);
            Pieces.Part(ticket, "label").FontSize = size.X / 15;
        }
    }
}
