/*
 * Gives event tests short ways to play an event's dungeons and draw from its box. Play starts a
 * run and ends it at once with a score; Draw takes from the fair's box, and Standing and Box show
 * the result. These are server calls made afresh at each use, so a value to be compared later must
 * be stored first.
 */
namespace Tests.Backends;

/// <summary>A player at the events. The test begins on the marathon's first day.</summary>
public abstract class EventTest : BackendTest
{
    protected const int Fair = 4001, Marathon = 5001, League = 6001;

    protected int Tickets => Server.Id("まつりの福引券");

    protected User.MarathonEventData Standing => Player.Info.event_data!.marathon![Marathon];

    protected BoxGachaScreenComposition.Response.GachaInfo Box => Compose(reset: 0);

    /// <summary>
    /// The answer is keyed by the event's number as text.
    /// </summary>
    protected BoxGachaScreenComposition.Response.GachaInfo Compose(int reset)
        => Player.Call<BoxGachaScreenComposition.Response>(ApiName.BoxGachaScreenComposition, new BoxGachaScreenComposition.Request { boxTableId = reset }).gacha![$"{Fair}"];

    /// <summary>
    /// The dungeon's id is made of block and grade: 5001 and 1 give 500101. The player must own a
    /// character, since the first one is sent along.
    /// </summary>
    protected DungeonStart.Request Starting(int block, int bp = 0, int grade = 1)
        => new() { dungeon_id = block * 100 + grade, use_bp = bp, character_id = (int)Player.Info.character_list!.Keys.First() };

    /// <summary>
    /// Reports a cleared run, so a start must have come before it.
    /// </summary>
    protected DungeonEnd.DungeonReport End(int score, int gachaPoints = 0, int rooms = 10) => Player.Call<DungeonEnd.Response>(ApiName.DungeonEnd,
        new DungeonEnd.Request { status = DungeonEnd.Status.Clear, score = score, gachaPoint = gachaPoints, room_count = rooms }).dungeon_report!;

    /// <summary>
    /// Only the fair earns gacha points, worked out from the score with the shared rule; other
    /// events report 0.
    /// </summary>
    protected DungeonEnd.DungeonReport Play(int block, int score, int bp = 0, int grade = 1)
    {
        Player.Call(ApiName.DungeonStart, Starting(block, bp, grade));
        return End(score, block == Fair ? Scores.GachaPoints(score) : 0);
    }

    /// <param name="step">Of the second button; none for the single draw.</param>
    protected static BoxGachaLottery.Request Drawing(int? step = null)
        => new() { gacha_id = Fair, button_key = step == null ? "Purchase1CurrencyID" : "Purchase2CurrencyID", emission_key = step ?? 0 };

    /// <summary>
    /// Without a step this is the single draw on the first button; with one, the second button is
    /// pressed at that step.
    /// </summary>
    protected List<BoxGachaLottery.States.Items> Draw(int? step = null) => [.. Player.Call<BoxGachaLottery.Response>(ApiName.BoxGachaLottery, Drawing(step)).states!.items!.Values];
}
