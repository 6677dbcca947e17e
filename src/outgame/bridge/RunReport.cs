using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Core;

/// <summary>Where the player and her heroine stand, and which of the dungeon's stars are hers.</summary>
readonly record struct Standing(int Rank, int RankPoints, int BP, int Level, int Experience, int Stars)
{
    public static Standing Of(Party party)
    {
        UserInfo player = NetworkDataStorage.Table<UserInfo>();
        return new(player.UserLevel ?? 1, player.UserExp ?? 0, player.BP ?? 0, Math.Max(1, party.Hero.Level), party.Hero.Experience, party.Dungeon.MissionFlags);
    }
}

/// <summary>All that the result screens tell of a run. It outlives the login that lies between the run and them.</summary>
sealed record RunReport(Party Party, Dungeon.Item.DungeonResult Result)
{
    public Standing Before { get; init; } = Standing.Of(Party);
    public Standing After { get; init; }

    public List<DungeonScore.Item> Lines { get; init; } = [];
    public int TotalScore => (int)Lines.Sum(line => line.TotalValue);

    /// <summary>In a gacha event's dungeon: what the score is worth, and the same with the boost of her cards, which is in percent.</summary>
    public int GachaPoint { get; init; }
    public int GachaCardPoint { get; init; }
    public int CardBoost { get; init; }

    /// <summary>What the server has booked.</summary>
    public DungeonEnd.DungeonReport Earned { get; init; } = new();

    /// <summary>The stamina that has multiplied its rewards.</summary>
    public int BoostBP => Scores.Boosting(Party.BP, Result == Dungeon.Item.DungeonResult.Lose);

    public bool RankBPBonus => BoostBP >= 1 && Party.Kind is not (DungeonBlock.Item.Type.Story or DungeonBlock.Item.Type.Gacha or DungeonBlock.Item.Type.Marathon or DungeonBlock.Item.Type.League);
}
