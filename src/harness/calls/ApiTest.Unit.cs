/*
 * Sends single server calls, filled with the rows named in TestData. Calls that go through Send
 * are tolerated: when refused they still end well, with a null Response, so a sequence can run on.
 * Registration, login and the takeover pair skip that, because what follows needs their answer or
 * their failure. Init signs in with the stored DeviceId, and TakeoverAsync replaces it, so a later
 * Init comes from a different device.
 */
using TekaFirebaseApi.Debug;
using TekaNetwork;
using static TekaFirebaseTest.TestData;
using Floor = System.Collections.Generic.OrderedDictionary<int, System.Collections.Generic.OrderedDictionary<int, int>>;

namespace TekaFirebaseTest;

static partial class ApiTest
{
    /// <summary>A refusal goes to <see cref="Api.OnError"/>. It fails only those tests whose answer something depends on.</summary>
    public static class Unit
    {
        /// <summary>Made when it is first needed, and never the game's own.</summary>
        public static string DeviceId
        {
            // A missing id is written through the setter, which saves it before it is first handed
            // out; later reads give the same one until TakeoverAsync stores another.
            get
            {
                if (Preferences.GetText(FirebaseTest.PlayerPrefsKey_DeviceId) == "")
                    DeviceId = NetworkManager.NewDeviceId();
                return Preferences.GetText(FirebaseTest.PlayerPrefsKey_DeviceId);
            }
            private set
            {
                Preferences.Set(FirebaseTest.PlayerPrefsKey_DeviceId, value);
                Preferences.Save();
            }
        }

        /// <param name="uid">None: whoever this device was last, or else somebody new.</param>
        public static ApiResult<string> Init(string? uid) => TekaFirebase.Instance.Init(uid, DeviceId);

        /// <summary>Brings the cache up to date and reads all its tables at once.</summary>
        public static ApiResult MasterDataAsync() => ApiResult<Unread>.Start(ReadMasterData);

        /// <summary>
        /// This call and the two after it go straight to Api.CallAsync, so their failures reach the
        /// caller and end an InTurn run.
        /// </summary>
        public static ApiResult<IsUserRegistered.Response> IsUserRegisteredAsync() => Api.CallAsync<IsUserRegistered.Response>(ApiName.IsUserRegistered);

        public static ApiResult<UserRegister.Response> UserRegisterAsync(string? name = null) =>
            Api.CallAsync<UserRegister.Response>(ApiName.UserRegister, new UserRegister.Request { name = name ?? "testuser" });

        public static ApiResult<Login.Response> LoginAsync() => Api.CallAsync<Login.Response>(ApiName.Login);

        public static ApiResult ChangeNameAsync() => Send<ChangeName.Response>(ApiName.ChangeName, new ChangeName.Request { name = "てすとゆーざー" });

        public static ApiResult GachaLotteryAsync() =>
            Send<GachaLottery.Response>(ApiName.GachaLottery, new GachaLottery.Request { gacha_id = Gacha, button_key = "Purchase3CurrencyID" });

        public static ApiResult GachaScreenCompositionAsync() => Send<GachaScreenComposition.Response>(ApiName.GachaScreenComposition, new GachaScreenComposition.Request());

        public static ApiResult BoxGachaLotteryAsync() =>
            Send<BoxGachaLottery.Response>(ApiName.BoxGachaLottery, new BoxGachaLottery.Request { gacha_id = BoxGacha, button_key = "Purchase1CurrencyID" });

        public static ApiResult BoxGachaScreenCompositionAsync() =>
            Send<BoxGachaScreenComposition.Response>(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Request());

        public static ApiResult SetIconAsync() => Send<SetIcon.Response>(ApiName.SetIcon, new SetIcon.Request { my_icon = Icon });

        public static ApiResult SetDegreeAsync() => Send<SetDegree.Response>(ApiName.SetDegree, new SetDegree.Request { my_degree_01 = FrontWord, my_degree_02 = RearWord });

        public static ApiResult ResearchItemAsync() => Send(ApiName.ResearchItem, new ResearchItem.Request { item_id = Potion });

        public static ApiResult ResearchEquipmentAsync() =>
            Send(ApiName.ResearchEquipment, new ResearchEquipment.Request { item_id = Equipment, use_ticket_list = new() { [ResearchTicket] = 10 } });

        /// <summary>
        /// Leaves ticket_id unset; the ticket version below sends the same call with it filled in.
        /// </summary>
        public static ApiResult UpgradeEquipmentByMaterialAsync() => Send(ApiName.UpgradeEquipment, new UpgradeEquipment.Request { item_id = Equipment, slot_number = 1 });

        public static ApiResult UpgradeEquipmentByTicketAsync(uint itemId = Equipment, int slotNumber = 1, int ticketId = StrengthenTicket) =>
            Send(ApiName.UpgradeEquipment, new UpgradeEquipment.Request { item_id = itemId, slot_number = slotNumber, ticket_id = ticketId });

        public static ApiResult ChangeEquipmentEffectAsync(uint itemId = Equipment, int slotNumber = 1, bool doChange = true) =>
            Send(ApiName.ChangeEquipmentEffect, new ChangeEquipmentEffect.Request { item_id = itemId, slot_number = slotNumber, do_change = doChange });

        public static ApiResult SearchCampusStartAsync() => Send(ApiName.SearchCampusStart, new SearchCampusStart.Request
        {
            campus_id = Campus,
            character_id = Heroine,
            search_hours = SearchCampusStart.SearchHours._1,
            use_bp = SearchCampusStart.UseBP._1,
        });

        public static ApiResult SearchCampusStopAsync() => Send<SearchCampusStop.Response>(ApiName.SearchCampusStop, new SearchCampusStop.Request { campus_id = Campus });

        /// <summary>
        /// Tries both ways of paying, the ticket first. Send tolerates a refusal, so the drop
        /// stones are offered even when the ticket was refused.
        /// </summary>
        public static ApiResult RecoverBPAsync() => InTurn(
            static () => Send(ApiName.RecoverBP, new RecoverBP.Request { ticket_id = Candle }),
            static () => Send(ApiName.RecoverBP, new RecoverBP.Request { use_drop_stone = 100 }));

        /// <summary>
        /// A request that is handed in replaces the default whole; nothing is merged. Play relies
        /// on this to start with no enemies, where the default sends the table from Enemies.
        /// </summary>
        public static ApiResult DungeonStartAsync(DungeonStart.Request? request = null) => Send(ApiName.DungeonStart, request ?? new()
        {
            dungeon_id = FreeDungeon,
            character_id = Heroine,
            pickup_equipments = [],
            pickup_cards = [],
            use_drop_stone_cards = [],
            pickup_potions = [],
            use_drop_stone_potions = [],
            enemies = Enemies(),
        });

        public static ApiResult DungeonFloorEndAsync() => Send(ApiName.DungeonFloorEnd, new DungeonFloorEnd.Request { enemies = Enemies() });

        public static ApiResult DungeonPayAsync() => Send(ApiName.DungeonPay, new DungeonPay.Request { cause = DungeonPay.Cause.Revive });

        public static ApiResult DungeonEndAsync(DungeonEnd.Request? request = null) => Send<DungeonEnd.Response>(ApiName.DungeonEnd, request ?? Cleared(1000));

        /// <summary>
        /// Skips sets both skip_count here and what Stock asks for: 12 tickets and 13 bp. Changing
        /// the constant keeps the two in step, whereas a larger number written here alone would
        /// name more tickets than Stock adds.
        /// </summary>
        public static ApiResult DungeonSkipAsync(DungeonSkip.Request? request = null) => Send<DungeonSkip.Response>(ApiName.DungeonSkip,
            request ?? new() { dungeon_id = Rehearsal, character_id = Heroine, skip_ticket_id = SkipTicket, skip_count = Skips, use_bp = 1 });

        /// <summary>
        /// Keeps the typed answer for SitAndLookAround, which reads the records and has to expect a
        /// null Response after a refusal.
        /// </summary>
        public static ApiResult<FetchRanking.Response> FetchRankingAsync(FetchRanking.Request? request = null) =>
            Send<FetchRanking.Response>(ApiName.FetchRanking, request ?? new() { ranking_id = ExamRanking, use_details = true });

        public static ApiResult OpenPresentsAsync() => Send(ApiName.OpenPresents, new OpenPresents.Request { present_id = "" });

        public static ApiResult GetMissionRewardAsync() => Send(ApiName.GetMissionReward, new GetMissionReward.Request { mission_id = LoginMission });

        public static ApiResult GetCategoryMissionRewardAsync() =>
            Send(ApiName.GetCategoryMissionReward, new GetCategoryMissionReward.Request { category_id = MissionCategory.Weekly });

        public static ApiResult UnlockDungeonAsync() => Send(ApiName.UnlockDungeon, new UnlockDungeon.Request { dungeon_block_id = RehearsalBlock, dungeon_unlock_key_id = DungeonKey });

        public static ApiResult RecycleShopBuyItemAsync() =>
            Send(ApiName.RecycleShopBuyItem, new RecycleShopBuyItem.Request { shop_id = Shop, shop_item_id = ShopOffer, item_id = ShopItem });

        public static ApiResult SellItemAsync() => Send(ApiName.SellItem, new SellItem.Request { material_id = Material, num = 10 });

        /// <summary>
        /// Not tolerated, because the takeover has nothing to send without the id. The password
        /// comes from the same TestData setting as in TakeoverAsync, so the two requests match.
        /// </summary>
        public static ApiResult<GenerateTakeoverId.Response> GenerateTakeoverIdAsync() =>
            Api.CallAsync<GenerateTakeoverId.Response>(ApiName.GenerateTakeoverId, new GenerateTakeoverId.Request { Password = Password });

        /// <summary>The harness is a new device afterwards, however it went.</summary>
        public static ApiResult<Takeover.Response> TakeoverAsync(string? takeoverId)
        {
            return ApiResult<Takeover.Response>.Start(TakeOver);

            IEnumerator<Wait> TakeOver(ApiResult<Takeover.Response> result)
            {
                // The new id stays in the request while the call runs; until that has ended,
                // DeviceId and so Init still use the old one.
                var request = new Takeover.Request { takeover_id = takeoverId, device_id = NetworkManager.NewDeviceId(), Password = Password };
                var call = Api.CallAsync<Takeover.Response>(ApiName.Takeover, request);
                yield return call.Done;
                // Stored before OrThrow, which leaves the routine when the call has failed; the
                // other way round, a refused takeover would keep the old device id.
                DeviceId = request.device_id;
                result.Succeed(call.OrThrow());
            }
        }

        public static ApiResult MissionClearAsync() => Send(ApiName.MissionClear, new MissionClear.Request { sub_id = ApiRequestMissionType.Tutorial });

        public static ApiResult GetUserProfileAsync(GetUserProfile.Request? request = null) =>
            Send<GetUserProfile.Response>(ApiName.GetUserProfile, request ?? new() { support_id = SupportId });

        public static ApiResult ExamResetAsync() => Send(ApiName.ResetExam, null);

        public static ApiResult ValidateTermsVersionAsync() => Send<ValidateTermsVersion.Responce>(ApiName.ValidateTermsVersion, null);

        public static ApiResult SetReviewStatusAsync() => Send(ApiName.SetReviewStatus, new SetReviewStatus.Request { status = User.Review.Status.CancelButtonWasPressed });

        /// <summary>
        /// Goes round Send, which would ask for a User.Info as the answer, but is tolerated all the
        /// same.
        /// </summary>
        public static ApiResult PingAsync() => Tolerated(Api.CallAsync(ApiName.Ping));

        /// <summary>A run of half an hour in which nothing was found.</summary>
        public static DungeonEnd.Request Cleared(int score) =>
            new() { status = DungeonEnd.Status.Clear, score = score, room_count = 13, hold_item_list = [], picked_item_list = [], killed_enemies = new(), time = 1_800_000 };

        /// <summary>
        /// A call that names no response type has its answer read as a User.Info.
        /// </summary>
        static ApiResult Send(ApiName name, object? request) => Send<User.Info>(name, request);

        /// <summary>
        /// Turns a refusal into a good ending with a null Response, which lets a sequence go on
        /// past it. Without Tolerated here, a run would stop at its first refused step.
        /// </summary>
        static ApiResult<T> Send<T>(ApiName name, object? request) where T : class => Tolerated(Api.CallAsync<T>(name, request));

        /// <summary>
        /// Three outer keys, 0 to 2, each holding 0, 1 and 2 with the value 1: nine entries in all.
        /// Each call builds new dictionaries, so no two requests share one.
        /// </summary>
        static Floor Enemies() => new(Enumerable.Range(0, 3).Select(column => KeyValuePair.Create(column, new OrderedDictionary<int, int> { [0] = 1, [1] = 1, [2] = 1 })));

        static IEnumerator<Wait> ReadMasterData(ApiResult<Unread> result)
        {
            var master = new MasterData();
            master.Initialize();
            // HasData and JsonDataNames are asked only after this wait, when the initialization
            // begun above is over.
            yield return Wait.For(master.WaitForInitialize());
            // The spread runs the Select to its end, so all errands are started before the first
            // is waited for; a lazy sequence would read the tables one after another. Without data
            // the list is empty and the test still succeeds.
            List<Errand<string>> readings = master.HasData ? [.. master.JsonDataNames.Select(name => Errand.Start(() => master.GetJsonData(name)))] : [];
            foreach (Errand<string> reading in readings)
            {
                yield return reading.Done;
                _ = reading.Result;
            }
            // There is no answer to hand over, but this call is what ends the test well for those
            // who wait on Done.
            result.Succeed(null);
        }

        /// <summary>The calls that only a development server answers.</summary>
        public static class DevelopmentOnly
        {
            /// <summary>
            /// Tolerated, so AllSequenceAsync goes on where the server refuses it; the later steps
            /// then have only what the account already holds. Without a request, all of Stock is
            /// asked for.
            /// </summary>
            public static ApiResult UnlockAsync(Unlock.Request? request = null) => Tolerated(Call<User.Info>(ApiName.Unlock, request ?? Stock()));

            /// <summary>
            /// The timeout travels in the request, for the server to read; it sets no limit on the
            /// wait on this side.
            /// </summary>
            public static ApiResult VerySlowAsync(int timeout = 60000) => Tolerated(Call<VerySlow.Response>(ApiName.VerySlow, new VerySlow.Request { timeout = timeout }));

            public static ApiResult<GachaMaster.Response> GachaMasterAsync(int gachaId) =>
                Call<GachaMaster.Response>(ApiName.GachaMaster, new GachaMaster.Request { gacha_id = gachaId });

            /// <summary>
            /// Differs from Send in two ways: the name passes through ToDevelopmentDefine first,
            /// and a failure is kept, so each caller above chooses whether to tolerate it.
            /// </summary>
            static ApiResult<T> Call<T>(ApiName name, object request) where T : class => Api.CallAsync<T>(name.ToDevelopmentDefine(), request);
        }
    }
}
