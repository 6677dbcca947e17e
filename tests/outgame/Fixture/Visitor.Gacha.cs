using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Screens;
using Protocol;
using TekaFirebaseApi;
using Drawn = TekaFirebaseApi.GachaLottery.States.Items;

namespace Tests;

// The owl's show.
sealed partial class Visitor
{
    /// <summary>Presses Skip again and again, until the prizes can be taken.</summary>
    public void SkipDraw()
    {
        Settle();
        for (int press = 0; press < 20 && Driver.Find("skipButton") != null; press++)
        {
            Press("skipButton");
            Driver.Play(0.4);
        }
    }

    /// <summary>A show as it is asked for, where luck would take too long. Nothing is booked.</summary>
    /// <param name="script">Rarities, each with the stage of its grade-up if it has one, and perhaps the moment of a freeze: "R SR:Stone SSR:Card", "SSR SSR SSR Mixer".</param>
    public void WatchDraw(string script)
    {
        string[][] words = [.. script.Split(' ').Select(word => word.Split(':'))];
        bool freezes = Enum.TryParse(words[^1][0], out GachaInfo.FreezeTiming freeze);
        string[][] prizes = freezes ? words[..^1] : words;
        List<Drawn> items = [.. prizes.Select((prize, place) => Piece(Enum.Parse<DataRarity>(prize[0]), place))];
        var plan = new GachaInfo(items, Chance.Looks) { Timing = freeze };
        foreach (var (card, prize) in plan.CardInfoList.Zip(prizes))
            card.Timing = prize is [_, var stage] ? Enum.Parse<GachaInfo.GradeUpTiming>(stage) : default;
        Show(new PScreenGachaMain { States = new GachaLottery.States { items = items } });
        Find<ScreenGachaMain>().Present(plan);

        // Those that carry a card come first.
        static Drawn Piece(DataRarity rarity, int place)
        {
            Equipment.Item[] pieces = [.. NetworkDataStorage.Table<Equipment>().Rows.Where(row => PackedId.RarityOf(row.ID) == rarity).OrderBy(row => row.AttachedCardId == 0)];
            return new() { items_id = pieces[place % pieces.Length].ID, rarity = (int)rarity, picked = place % 2 == 0 };
        }
    }
}
