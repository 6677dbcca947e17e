using System.Collections.Frozen;
using System.Text.Json;

namespace TekaFirebaseApi;

/// <summary>The calls to the server. A function is named like its call, in snake case: renaming one changes the wire.</summary>
public enum ApiName
{
    GachaLottery = 0,
    GachaScreenComposition = 1,
    BoxGachaLottery = 2,
    BoxGachaScreenComposition = 3,
    GetCustomToken = 4,
    IsUserRegistered = 5,
    UserRegister = 6,
    Login = 7,
    SetIcon = 8,
    SetDegree = 9,
    ChangeName = 10,
    ResearchItem = 11,
    ResearchEquipment = 12,
    UpgradeEquipment = 13,
    ChangeEquipmentEffect = 14,
    SearchCampusStart = 15,
    SearchCampusStop = 16,
    RecoverBP = 17,
    DungeonStart = 18,
    DungeonFloorEnd = 19,
    DungeonEnd = 20,
    DungeonPay = 21,
    DungeonSkip = 22,
    FetchRanking = 23,
    OpenPresents = 24,
    GetMissionReward = 25,
    GetCategoryMissionReward = 26,
    GetMasterData = 27,
    CheckMasterData = 28,
    UnlockDungeon = 29,
    RecycleShopBuyItem = 30,
    SellItem = 32,
    GenerateTakeoverId = 33,
    Takeover = 34,
    MissionClear = 35,
    GetUserProfile = 36,
    ResetExam = 37,
    ValidateTermsVersion = 38,
    SetReviewStatus = 39,
    Ping = 40,

    // For development tools. Only a development server answers them.
    Unlock = 41,
    VerySlow = 42,
    GachaMaster = 43,
}

/// <summary>A function of the server.</summary>
public readonly record struct ApiDefine(string name);

public static class ApiNameExtensions
{
    static readonly FrozenDictionary<ApiName, string> functions = Enum.GetValues<ApiName>()
        .ToFrozenDictionary(call => call, call => JsonNamingPolicy.SnakeCaseLower.ConvertName(call.ToString()));

    static readonly FrozenDictionary<string, ApiName> calls = functions.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>Every call that the game makes.</summary>
    public static IEnumerable<ApiName> Served => functions.Keys.Where(call => !call.IsForDevelopment()).Order();

    public static bool IsForDevelopment(this ApiName call) => call is ApiName.Unlock or ApiName.VerySlow or ApiName.GachaMaster;

    public static ApiDefine ToDevelopmentDefine(this ApiName call) => new(functions[call]);

    public static ApiDefine ToApiDefine(this ApiName call) =>
        !call.IsForDevelopment() && functions.TryGetValue(call, out string? name) ? new ApiDefine(name)
            : throw new NotImplementedException($"{call} has no server function");

    /// <summary>The call behind a function's name, if there is one.</summary>
    public static ApiName? FromFunction(string name) => calls.TryGetValue(name, out ApiName call) ? call : null;
}
