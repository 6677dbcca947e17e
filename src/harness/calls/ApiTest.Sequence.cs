/*
 * Strings the single calls of Unit into longer runs such as signing in, research, takeover and
 * exam. Each run is handed to InTurn, which asks for a step only when the one before has ended, so
 * the lambdas and iterators here start nothing early and can use earlier answers. Steps that Unit
 * tolerates do not stop a run when refused; registration, login and the takeover calls do.
 */
using TekaNetwork;
using static TekaFirebaseTest.ApiTest.Unit;

namespace TekaFirebaseTest;

static partial class ApiTest
{
    /// <summary>The calls in the orders in which the game makes them.</summary>
    public static class Sequence
    {
        const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

        /// <summary>
        /// infinityLoop is the wish, turned over by each call; isLooping says that a pass is under
        /// way and keeps a second loop from starting beside the first.
        /// </summary>
        static bool infinityLoop, isLooping;

        static Sequence() => ProgramScope.OnReset(static () => infinityLoop = isLooping = false);

        /// <summary>With a new account each time.</summary>
        public static ApiResult AllSequenceAsync() => InTurn(
            NewAccount, IsUserRegisteredAsync, ValidateTermsVersionAsync, () => LoginSequenceAsync(), () => DevelopmentOnly.UnlockAsync(), PingAsync,
            DungeonSequenceAsync, SearchCampusSequenceAsync, GachaSequenceAsync, ResearchSequenceAsync, ChangeNameAsync, SetIconAsync, SetDegreeAsync,
            OpenPresentsAsync, GetMissionRewardAsync, GetCategoryMissionRewardAsync, SellItemAsync, MissionClearAsync, ExamSequenceAsync, SetReviewStatusAsync, TakeoverSequenceAsync);

        /// <summary>
        /// Neither call is tolerated, so a refused registration ends the run before the login is
        /// sent, and its failure can be read from the result.
        /// </summary>
        public static ApiResult LoginSequenceAsync(string? name = null) => InTurn(() => UserRegisterAsync(name), LoginAsync);

        public static ApiResult DungeonSequenceAsync() => InTurn(UnlockDungeonAsync, () => DungeonStartAsync(), DungeonFloorEndAsync, () => DungeonEndAsync());

        public static ApiResult SearchCampusSequenceAsync() => InTurn(SearchCampusStartAsync, SearchCampusStopAsync);

        public static ApiResult GachaSequenceAsync() => InTurn(GachaScreenCompositionAsync, GachaLotteryAsync, RecycleShopBuyItemAsync);

        public static ApiResult ResearchSequenceAsync() =>
            InTurn(ResearchItemAsync, ResearchEquipmentAsync, UpgradeEquipmentByMaterialAsync, () => ChangeEquipmentEffectAsync(), () => Strengthen(1));

        /// <summary>
        /// Passes 0 to 9 give slots 1, 2, 3, 1 and so on, so slot 1 is strengthened four times and
        /// the others three.
        /// </summary>
        public static ApiResult UpgradeLoopAsync() => InTurn(Enumerable.Range(0, 10).Select(pass => Strengthen(pass % 3 + 1)));

        public static ApiResult TakeoverSequenceAsync() => InTurn(TakeOver());

        public static ApiResult MarathonEventAsync() => Play((TestData.Marathon, TestData.Heroine), 100000);

        public static ApiResult LeagueEventAsync() => Play((TestData.League, TestData.Heroine), Chance.Looks.Range(0, 100000));

        public static ApiResult ExamSequenceAsync() => InTurn(SitAndLookAround());

        public static ApiResult UserRegisterAndExamSequenceAsync() => InTurn(RegisterAndSit());

        public static ApiResult LoopExamSequenceAsync() => InTurn(Enumerable.Range(0, 3).Select(_ => Tolerated(UserRegisterAndExamSequenceAsync())));

        /// <summary>A switch: new accounts sit the exam until it is called again. The pass that is under way is finished.</summary>
        public static ApiResult InfinityLoopExamSequenceAsyncMain()
        {
            infinityLoop = !infinityLoop;
            return InTurn(Passes());

            static IEnumerable<ApiResult> Passes()
            {
                // Switched off and on again during one pass, the newest call finds isLooping set
                // and ends at once, while the first loop sees infinityLoop true again and carries
                // on.
                while (infinityLoop && !isLooping)
                {
                    isLooping = true;
                    yield return Tolerated(UserRegisterAndExamSequenceAsync());
                    isLooping = false;
                }
            }
        }

        /// <summary>On a device that is not remembered.</summary>
        static ApiResult NewAccount() => TekaFirebase.Instance.Init(null, NetworkManager.NewDeviceId());

        static ApiResult Strengthen(int slot) => InTurn(() => UpgradeEquipmentByTicketAsync(slotNumber: slot), () => ChangeEquipmentEffectAsync(slotNumber: slot));

        static ApiResult Play((int Dungeon, int Heroine) run, int score) => InTurn(
            () => DungeonStartAsync(new() { dungeon_id = run.Dungeon, character_id = run.Heroine, pickup_equipments = [], pickup_cards = [], pickup_potions = [], enemies = [] }),
            () => DungeonEndAsync(Cleared(score)));

        static IEnumerable<ApiResult> TakeOver()
        {
            var issued = GenerateTakeoverIdAsync();
            yield return issued;
            // Resumed only after issued has succeeded, so OrThrow has an answer to give.
            // TakeoverAsync also stores a new device id, which the Init below then signs in with.
            var taken = TakeoverAsync(issued.OrThrow().takeover_id);
            yield return taken;
            yield return Init(taken.OrThrow().uid);
        }

        static IEnumerable<ApiResult> SitAndLookAround()
        {
            yield return Play(TestData.TodaysExam(), Chance.Looks.Range(0, 100000));
            string? found = null;
            foreach (var (top, daysAgo) in new[] { (false, 0), (true, 0), (false, 1), (true, 1) })
            {
                var ranking = FetchRankingAsync(new() { ranking_id = TestData.ExamRanking, show_top = top, date_offset = daysAgo });
                yield return ranking;
                // Response is null after a refused call, so the first of the four rankings that
                // has a record decides whose profile is fetched.
                found ??= ranking.Response?.records?.FirstOrDefault()?.support_id;
            }
            if (found != null)
                yield return GetUserProfileAsync(new() { support_id = found });
        }

        static IEnumerable<ApiResult> RegisterAndSit()
        {
            yield return NewAccount();
            ApiResult login;
            do
            {
                login = LoginSequenceAsync("BOTxx" + string.Concat(Enumerable.Range(0, 5).Select(_ => Alphabet[Chance.Looks.Range(0, Alphabet.Length)])));
                // Tolerated for the wait alone: a refusal must come back here, where login.Failure
                // decides whether another name is drawn, instead of ending the run.
                yield return Tolerated(login);
            }
            while (login.Failure is TekaFirebaseException { ErrorCode: ApiErrorCode.NgWord });
            // Any other TekaFirebaseException lets the exam go ahead; a failure of another kind
            // ends the run.
            if (login.Failure is not (null or TekaFirebaseException))
                throw login.Failure;
            yield return Play(TestData.TodaysExam(), Chance.Looks.Range(0, 10000));
        }
    }
}
