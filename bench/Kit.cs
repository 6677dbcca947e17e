namespace Bench;

/// <summary>
/// What an ordinary player brings to her first run in a chapter or in the free dungeon. <c>bench career</c> finds them out and prints them, one a line, as they stand in <c>kits.txt</c>;
/// <c>bench runs</c> packs them.
/// </summary>
/// <param name="Place">How its dungeons' ids begin, such as "c5".</param>
/// <param name="Level">The heroine's.</param>
/// <param name="Pieces">Weapon, armour and accessories, each with its effects; empty places are there, too.</param>
sealed record Kit(string Place, EHero Hero, int Level, IReadOnlyList<Sengu> Pieces, IReadOnlyList<string> Cards, IReadOnlyList<string> Potions)
{
    public const string Mark = "kit";

    const string Nothing = "-";

    static readonly Lazy<ILookup<(string, EHero), Kit>> all = new(()
        => File.ReadLines(Path.Combine(AppContext.BaseDirectory, "kits.txt")).Where(line => line.StartsWith(Mark, StringComparison.Ordinal)).Select(Read).ToLookup(kit => (kit.Place, kit.Hero)));

    /// <summary>One of those that were found out for her, by turns.</summary>
    public static Kit For(string place, EHero hero, int turn)
    {
        List<Kit> found = [.. all.Value[(place, hero)]];
        return found.Count > 0 ? found[turn % found.Count] : throw new FormatException($"kits.txt has nothing for {hero} in {place}");
    }

    public static Kit Of(InGameModel run, int level)
    {
        var worn = run.EquipmentModel;
        return new(run.DungeonID[..2], run.Hero, level, [worn.Weapon, worn.Armor, .. worn.Accessories], run.Deck[InGame.GetBaseCards(run.Hero, run.DungeonID).Count..], worn.Potions);
    }

    public void Pack(InGameModel.Options run)
    {
        run.Deck.AddRange(Cards);
        run.EquipmentModel = new(Pieces[0], Pieces[1], [.. Pieces.Skip(2)], [.. Potions], null);
    }

    public override string ToString() => $"{Mark} {Place} {Hero} {Level} | {Names(Pieces.Select(Named))} | {Names(Cards)} | {Names(Potions)}";

    static Kit Read(string line)
    {
        string[][] parts = [.. line.Split('|').Select(part => part.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        return new(parts[0][1], Enum.Parse<EHero>(parts[0][2]), int.Parse(parts[0][3]), [.. parts[1].Select(ReadPiece)], [.. parts[2].Where(IsSomething)], [.. parts[3].Where(IsSomething)]);
    }

    /// <summary>Such as 灯火の剣(力の刺繍,綿入れ).</summary>
    static string Named(Sengu piece) => piece.ID == null ? Nothing : $"{piece.ID}({string.Join(',', piece.Enchants.Where(effect => effect != ""))})";

    static Sengu ReadPiece(string text)
    {
        string[] words = text.Split('(', ',', ')');
        return IsSomething(text) ? new(words[0], [.. words[1..].Where(word => word != "")]) : new(null, null);
    }

    static string Names(IEnumerable<string> names) => string.Join(' ', names.DefaultIfEmpty(Nothing));

    static bool IsSomething(string word) => word != Nothing;
}
