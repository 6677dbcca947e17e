namespace Teka;

/// <summary>A condition on a turn, a round, a battle or the dungeon: how many there were, and what its log book says.</summary>
abstract class SectionMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : BaseMatch
{
    /// <summary>Sections of all actors count, not only those of the one that is tested.</summary>
    public bool IsGlobal { get; } = isGlobal;
    public int Index { get; } = index;

    /// <summary>Reads what stands between the brackets of "turn(…)" and its like: elements parted by ";", each a condition of its own.</summary>
    public static BaseMatch New(EArchiveTarget archive, int index, string? argumentString, bool isGlobal)
    {
        var all = new AND();
        if (argumentString?.Contains("),") == true)
            ConditionFaults.Report($"'{argumentString}' is parted by ';', not by ','");
        foreach (string piece in (argumentString ?? "").Trim().Replace("),", ";").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            int opening = piece.IndexOf('('), closing = piece.LastIndexOf(')');
            string head = opening < 0 ? piece : piece[..opening].Trim(), tail = closing < 0 ? "==1" : piece[(closing + 1)..].Trim();
            LogBookMatch? log = null;
            MatchExpression<int>? count = null, totalCount = null;
            MatchExpression<string>? id = null, name = null;
            // Writers count from 1.
            switch (head.ToLowerInvariant())
            {
                case "count": count = MatchExpression.CountExpression(tail, -1); break;
                case "totalcount": totalCount = MatchExpression.CountExpression(tail, -1); break;
                case "getid": id = MatchExpression.StringExpression(tail); break;
                case "getname": name = MatchExpression.StringExpression(tail); break;
                default: log = LogBookMatch.Parse(archive, index, piece); break;
            }
            BaseMatch? match = archive switch
            {
                EArchiveTarget.Turn => new TurnMatch(index, log, count, totalCount, isGlobal),
                EArchiveTarget.Round => new RoundMatch(index, log, count, totalCount, isGlobal),
                EArchiveTarget.Combat => new BattleMatch(index, log, count, totalCount, isGlobal),
                EArchiveTarget.Dungeon => new DungeonMatch(id, name, index, log, count, totalCount, isGlobal),
                _ => null,
            };
            if (match != null)
                all.Add(match);
            if (match == null || (log, count, totalCount) is (null, null, null) && (archive != EArchiveTarget.Dungeon || (id, name) is (null, null)))
                ConditionFaults.Report($"'{piece.Trim()}' tests nothing of a {UtilEnum.NameOf(archive)}");
        }
        return all;
    }

    /// <summary>Without a section both counts are 0 and no log is asked.</summary>
    protected bool IsMatch(IGameSection? section)
        => (section == null || logMatch == null || logMatch.IsMatch(section.GetLog()))
            && countMatch.IsMatchOrEmpty(section?.GetIndex() ?? 0) && totalCountMatch.IsMatchOrEmpty(section?.GetTotalCount() ?? 0);
}

/// <summary>Tests the turn of an event; asked about a character or a turn, one of the turns of that character.</summary>
class TurnMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal)
{
    public override bool IsMatch(IMatchable? matchable)
    {
        ICharacter? actor = IsGlobal ? null : (matchable as Turn)?.Actor;
        return IsMatch(Index switch
        {
            0 when IsGlobal => Turn.GetCurrent(),
            0 => Turn.GetPreviousFor(0, matchable as ICharacter ?? actor),
            > 0 => Turn.GetAtFor(Index - 1, actor),
            _ => Turn.GetPreviousFor(-Index, actor),
        });
    }

    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch(gameplayEvent is BaseTurnEvent turnEvent ? turnEvent.Turn : Turn.GetCurrent());
    public override bool TryManualMatch(IMatchable? source) => IsMatch(Turn.GetCurrent());
}

/// <summary>Tests the round of an event; asked about anything but a round, the current one or one before it.</summary>
class RoundMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal)
{
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as Round ?? Index switch
    {
        0 => Round.GetCurrent(),
        > 0 => Round.GetAt(Index - 1),
        _ => Round.GetPrevious(-Index),
    });

    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch(gameplayEvent is BaseRoundEvent roundEvent ? roundEvent.Round : Round.GetCurrent());
    public override bool TryManualMatch(IMatchable? source) => IsMatch(Round.GetCurrent());
}

/// <summary>Tests the battle of a combat event and fails on all others. Objects are no battles: only a round or a turn has a log to test.</summary>
class BattleMatch(int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal)
{
    public override bool IsMatch(IMatchable? matchable) => IsMatch(matchable as CombatSection);
    public override bool IsMatch(GameplayEvent? gameplayEvent) => gameplayEvent is BaseCombatEvent combatEvent && IsMatch(combatEvent.Battle);
    public override bool TryManualMatch(IMatchable? source) => IsMatch(Battle.GetCurrent());
}

/// <summary>Tests the dungeon of the run, whatever it is asked about.</summary>
class DungeonMatch(MatchExpression<string>? idMatch, MatchExpression<string>? nameMatch, int index = 0, LogBookMatch? logMatch = null, MatchExpression<int>? countMatch = null, MatchExpression<int>? totalCountMatch = null, bool isGlobal = false)
    : SectionMatch(index, logMatch, countMatch, totalCountMatch, isGlobal)
{
    public override bool IsMatch(IMatchable? matchable) => IsMatch();
    public override bool IsMatch(GameplayEvent? gameplayEvent) => IsMatch();
    public override bool TryManualMatch(IMatchable? source) => IsMatch();

    bool IsMatch() => Dungeon.GetCurrent() is { } dungeon && idMatch.IsMatchOrEmpty(dungeon.GetID()) && nameMatch.IsMatchOrEmpty(dungeon.GetName()) && IsMatch((IGameSection)dungeon);
}
