namespace Bench;

/// <summary>Who goes where, and with what.</summary>
/// <param name="Trial">The figure that the run counts towards.</param>
sealed record Venture(string Trial, string Dungeon, EHero Hero)
{
    /// <summary>A fair kit for one heroine, less than `career` has after a month: five pieces with an effect each, four cards and a potion.</summary>
    static readonly Dictionary<EHero, (string[] Pieces, string[] Cards)> kits = new()
    {
        [EHero.Avrel] = (["灯火の剣", "白紙のケープ", "火打ち石", "半券のお守り", "消しゴムの根付"], ["とび蹴り", "燃える剣", "火の輪", "マイティガード"]),
        [EHero.Nimsa] = (["三日月の短刀", "夜蛾のケープ", "蒐集家の標本箱", "半券のお守り", "小瓶のベルト"], ["大鍋", "十本の指", "お茶をどうぞ", "袖の札"]),
        [EHero.Ostrel] = (["月の杖", "革表紙の胸当て", "片めがね", "半券のお守り", "消しゴムの根付"], ["重い本", "薔薇窓", "封じ札", "長考"]),
    };

    static readonly string[] effects = ["力の刺繍", "守りの刺繍", "厚紙の裏地", "綿入れ", "飛び出すボタン"];

    public int Seed { get; init; }

    public bool IsEquipped { get; init; }

    /// <summary>She brings its first cards and goes for the others.</summary>
    public Way? Way { get; init; }

    /// <summary>The heroine's level: cards that a higher one unlocks are not found.</summary>
    public int Level { get; init; } = int.MaxValue;

    public void Pack(InGameModel.Options run)
    {
        run.Deck = [.. InGame.GetBaseCards(Hero, Dungeon), .. Way?.Brought ?? (IsEquipped ? kits[Hero].Cards : [])];
        run.LockedCards = [.. DatabaseManager.GetAll<CardModel>().Where(card => card.UnlockLevel > Level).Select(card => card.ID)];
        if (!IsEquipped)
            return;
        List<Sengu> worn = [.. kits[Hero].Pieces.Zip(effects, (piece, effect) => new Sengu(piece, [effect]))];
        run.EquipmentModel = new(worn[0], worn[1], worn[2..], ["若葉の小瓶"], null);
    }
}
