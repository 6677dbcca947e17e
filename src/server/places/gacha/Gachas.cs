/*
 * Lists the ordinary gachas and carries out their draws. Draw finds the pressed button, counts the
 * press, takes the payment, and then draws and grants one prize after another, since each can
 * change the odds of the next. CountPress and Remaining share Player.GachaPresses, where a count
 * is valid only for the period it was stored with. No job has to clear old counts: Remaining
 * passes over those of another day or round, and the next press overwrites them.
 */
using Composition = TekaFirebaseApi.GachaScreenComposition.Response;
using Drawn = TekaFirebaseApi.GachaLottery.States.Items;

namespace Server;

/// <summary>The owl's booth: what can be drawn, and the draw.</summary>
static class Gachas
{
    /// <summary>So many presses left tells the client that there is no limit.</summary>
    public const int Limitless = 11;

    [Function(ApiName.GachaScreenComposition)]
    static Composition List(Call call, GachaScreenComposition.Request request) => new()
    {
        gacha = new(call.Tables.All<GachaTableRow>().Select(gacha => KeyValuePair.Create($"{gacha.ID}", new Composition.GachaInfo
        {
            is_open = gacha.IsOpen(call.Now),
            type = gacha.Type,
            shop_list_id = (uint)gacha.Shop,
            shop_point_id = (uint)gacha.Points,
            purchase = new(gacha.Buttons().Select(button => KeyValuePair.Create(button.Key, new Composition.Purchase
            {
                remain = Remaining(call, gacha, button),
                max = button.Limit > 0 ? button.Limit : Limitless,
            }))),
            pickup_items = [],
        }))),
    };

    [Function(ApiName.GachaLottery)]
    public static GachaLottery.Response Draw(Call call, GachaLottery.Request request)
    {
        GachaTableRow gacha = call.Tables.Get<GachaTableRow>(request.gacha_id);
        Refusal.Unless(gacha.IsOpen(call.Now), "that gacha has closed", ApiErrorCode.Expired);
        // Only buttons that Buttons returns can be pressed, so a set of columns that is not in use
        // is refused here.
        GachaButton? button = gacha.Buttons().FirstOrDefault(each => each.Key == request.button_key);
        Refusal.Unless(button != null, "there is no such button");
        List<GachaOdds.Prize> prizes =
        [
            .. call.Tables.All<GachaPrizeTableRow>().Where(row => row.PrizeListID == gacha.PrizeTableID)
                .Select(row => new GachaOdds.Prize(row.ItemID, row.EmissionRate, row.EmissionNum)),
        ];
        // At least one prize must still have research to gain, or she would pay for nothing new.
        // The tutorial's gacha is exempt.
        Refusal.Unless(gacha.Type == "tutorial" || prizes.Exists(prize => call.Purse.Progress(prize.Item) < Purse.Researched), "she has all that it gives");
        // Comes before the payment, so that a button that is used up is refused before anything is
        // spent.
        CountPress(call, gacha, button);
        call.Purse.Spend(Payment.Of(button.Means, button.Price, item => call.Purse.Count(item)));

        List<Drawn> items = [];
        // The guarantee covers the last places: with 10 prizes and 1 guaranteed, places 0 to 8 are
        // free and place 9 is held to AtLeast.
        for (int place = 0; place < button.Prizes; place++)
        {
            // Worked out for each place: the one before may have finished a research.
            DataRarity atLeast = place >= button.Prizes - button.Guaranteed ? button.AtLeast : DataRarity.None;
            var (rarity, prize) = GachaOdds.Draw(GachaOdds.Of(prizes, gacha.RateOf, gacha.ExceededItemID, item => call.Purse.Progress(item), atLeast), call.Random);
            // Grants the prize at once, inside the loop, so that the odds of the next place see
            // the new progress.
            items.AddRange(Give(call, rarity, prize));
        }
        // Points are given for each prize, not for each press: 10 prizes at 2 points bring 20.
        if (gacha.Points != 0 && gacha.ShopPointEmissionNum > 0)
            call.Purse.Grant(gacha.Points, button.Prizes * gacha.ShopPointEmissionNum);
        call.Report(MissionType.Draw, button.Prizes, gacha.ID);
        return new GachaLottery.Response { states = new() { items = items }, userInfo = call.Changes };
    }

    /// <summary>The prize, and right behind it the tickets for research that went beyond its end.</summary>
    static List<Drawn> Give(Call call, DataRarity rarity, GachaOdds.Prize prize)
    {
        Granted got = call.Purse.Grant(prize.Item, prize.Count);
        var drawn = new Drawn
        {
            items_id = prize.Item,
            rarity = (int)rarity,
            add_num = prize.Count,
            picked = got.IsNew,
            progress = got.ProgressBefore,
            progress_add = (int)MathF.Round(got.ProgressAdded + got.ProgressBeyond),
            progress_overCent = (int)got.ProgressBeyond,
            progress_comp = call.Purse.Progress(prize.Item) >= Purse.Researched,
        };
        // What she got instead is listed as extra tickets only if the research went beyond its
        // end.
        return
        [
            drawn,
            .. got.Instead.Where(_ => got.ProgressBeyond > 0)
                .Select(lot => new Drawn { is_extra_ticket = true, items_id = lot.Item, rarity = PackedId.FetchRarity(lot.Item), add_num = lot.Count }),
        ];
    }

    static void CountPress(Call call, GachaTableRow gacha, GachaButton button)
    {
        int remaining = Remaining(call, gacha, button);
        Refusal.Unless(remaining > 0, "that button is used up");
        // The count is worked out from what remained: with a limit of 3 and 2 remaining, this is
        // press 2. In a new period all 3 remain, so the count starts again at 1. Buttons without a
        // limit leave no entry.
        if (button.Limit > 0)
            call.Player.GachaPresses[KeyOf(gacha, button)] = new GachaPresses(PeriodOf(call, gacha, button), button.Limit - remaining + 1);
    }

    static int Remaining(Call call, GachaTableRow gacha, GachaButton button)
    {
        // The value is above 0, so CountPress lets a button without a limit through every time.
        if (button.Limit <= 0)
            return Limitless;
        GachaPresses? presses = call.Player.GachaPresses.GetValueOrDefault(KeyOf(gacha, button));
        // No entry, or one from another period, counts as 0 presses. The floor of 0 matters when
        // the table lowers a limit below what was already pressed.
        return Math.Max(0, button.Limit - (presses?.Period == PeriodOf(call, gacha, button) ? presses.Count : 0));
    }

    /// <summary>
    /// A limit that is not counted anew has the fixed period 0, so its presses stay valid for good.
    /// </summary>
    static long PeriodOf(Call call, GachaTableRow gacha, GachaButton button) =>
        button.Reset switch { LimitReset.Daily => call.Today, LimitReset.EachRound => gacha.DayStart, _ => 0 };

    /// <summary>
    /// The gacha's id is needed because the button keys are the same in every gacha.
    /// </summary>
    static string KeyOf(GachaTableRow gacha, GachaButton button) => $"{gacha.ID} {button.Key}";
}

/// <param name="Period">The day or the round in which they were made.</param>
sealed record GachaPresses(long Period, int Count);

partial class Player
{
    /// <summary>How often she has pressed each gacha button that has a limit.</summary>
    public Dictionary<string, GachaPresses> GachaPresses { get; init; } = [];
}
