/*
 * Runs the box gachas of events, from earning their points to drawing and resetting boxes. Pay
 * grants points for a run, List shows each gacha and can first put a box aside, and Draw charges
 * for a button and takes lots out of the box. What a player has taken is kept in Player.Boxes;
 * PrizesOf finds the prize list for the box's number, and OpenBox.Left gives what remains of each
 * prize. Draw, Reset, Describe and the price of the endless boxes all rest on these two, so the
 * prizes must be looked up anew whenever the box number changes.
 */
using Composition = TekaFirebaseApi.BoxGachaScreenComposition.Response;
using Drawn = TekaFirebaseApi.BoxGachaLottery.States.Items;

namespace Server;

/// <summary>An event's gacha: every lot in a box is as likely as any other and is gone once it is drawn. An empty box gives way to the next.</summary>
static class BoxGachas
{
    /// <summary>Gives the points that a run has earned, while they can still be spent.</summary>
    /// <returns>How many she got.</returns>
    public static int Pay(Call call, EventRow held, int points)
    {
        // Gives 0 when there is nothing to pay, when the event has no box gacha, or when that
        // gacha is closed.
        if (points <= 0 || call.Tables.Find<BoxGachaTableRow>(call.Tables.Find<EventGachaRow>(held.ID)?.GachaID ?? 0) is not { } gacha || !gacha.IsOpen(call.Now))
            return 0;
        call.Purse.Grant(gacha.Points, points);
        return points;
    }

    [Function(ApiName.BoxGachaScreenComposition)]
    static Composition List(Call call, BoxGachaScreenComposition.Request request)
    {
        // A boxTableId other than 0 asks to put that box aside. It is done before the list is
        // built, so the answer already shows the next box.
        if (request.boxTableId != 0)
            Reset(call, request.boxTableId);
        return new() { gacha = new(call.Tables.All<BoxGachaTableRow>().Select(gacha => KeyValuePair.Create($"{gacha.ID}", Describe(call, gacha)))) };
    }

    [Function(ApiName.BoxGachaLottery)]
    static BoxGachaLottery.Response Draw(Call call, BoxGachaLottery.Request request)
    {
        BoxGachaTableRow gacha = call.Tables.Get<BoxGachaTableRow>(request.gacha_id);
        Refusal.Unless(gacha.IsOpen(call.Now), "that gacha has closed", ApiErrorCode.Expired);
        OpenBox box = call.Player.Boxes.Entry(gacha.ID);
        // The charge comes before the first draw, since for endless boxes the number of draws
        // depends on what is still in the box.
        int draws = Charge(call, gacha, box, request);

        List<Lot> lots = [];
        List<BoxGachaPrizeTableRow> prizes = PrizesOf(call, gacha, box);
        // One purchase can run over several boxes: with 10 draws and 3 lots left, 3 come from this
        // box and 7 from the next if it holds as many.
        while (lots.Count < draws)
        {
            // A box that the tables have shrunk may be empty before its first draw.
            if (call.Random.Weighted(prizes, box.Left) is { } prize)
            {
                // Lowers what Left returns, and so the weight of this prize in the next draw. A
                // prize with 3 left is three times as likely as one with 1 left.
                box.Taken[prize.ItemID] = box.Taken.GetValueOrDefault(prize.ItemID) + 1;
                lots.Add(new(prize.ItemID, prize.EmissionNum));
            }
            // Asked after the last draw too, so a box emptied by it is turned at once and the
            // answer speaks of the new box.
            if (prizes.Sum(box.Left) > 0)
                continue;
            box.TurnToNext();
            // The new number may fall into another range with a different prize list.
            prizes = PrizesOf(call, gacha, box);
        }
        call.Report(MissionType.Draw, draws, gacha.ID);
        // Lazy: Give, and with it the granting, runs only when the answer below reads this query.
        // It must be read exactly once, and before userInfo is taken from call.Changes.
        var items = lots.ToMap().SelectMany(lot => Give(call, lot.Key, lot.Value)).Select((item, place) => KeyValuePair.Create(place, item));
        return new() { states = new() { items = new(items), reset_button = CanReset(call, gacha, box) }, userInfo = call.Changes };
    }

    /// <returns>The draws that she has paid for.</returns>
    static int Charge(Call call, BoxGachaTableRow gacha, OpenBox box, BoxGachaLottery.Request request)
    {
        // The client names a button by its column in the table. The first one has a fixed price
        // and number of draws.
        if (request.button_key == nameof(gacha.Purchase1CurrencyID))
        {
            call.Purse.Spend(gacha.Points, gacha.Purchase1Price);
            return gacha.Purchase1Emission;
        }
        // The cast turns a negative key into a huge number, so one comparison refuses keys below 0
        // as well as those past the last step.
        Refusal.Unless(request.button_key == nameof(gacha.Purchase2CurrencyID) && (uint)request.emission_key < gacha.Steps.Length, "there is no such button");
        (int draws, int price) = gacha.Steps[request.emission_key];
        // From this box on the second button no longer follows its steps. It draws as many as
        // DrawsOfTheRest allows, each at the first button's price but paid in the second currency.
        if (box.Number >= Boxes.FirstEndless)
        {
            draws = DrawsOfTheRest(call, gacha, box);
            price = draws * gacha.Purchase1Price;
            Refusal.Unless(draws >= Boxes.LeastAtOnce, "that is too few for this button");
        }
        call.Purse.Spend(gacha.SecondPoints, price);
        return draws;
    }

    /// <summary>The prize, and behind it what she got in its place.</summary>
    static IEnumerable<Drawn> Give(Call call, int item, int count)
    {
        // progress_add is the difference of two whole numbers, so that the shown sum fits: from
        // 49.6 to 50.2 is 49 and then 1 more. Progress has to be read after the grant for this.
        Granted got = call.Purse.Grant(item, count);
        var drawn = new Drawn
        {
            items_id = item,
            rarity = PackedId.FetchRarity(item),
            add_num = count,
            picked = got.IsNew,
            isEquipment = PackedId.ClassOf(item) == DataClass.Equipment,
            progress = (int)got.ProgressBefore,
            progress_add = (int)call.Purse.Progress(item) - (int)got.ProgressBefore,
            progress_overCent = (int)got.ProgressBeyond,
            progress_comp = call.Purse.Progress(item) >= Purse.Researched,
        };
        return [drawn, .. got.Instead.Select(lot => new Drawn { items_id = lot.Item, rarity = PackedId.FetchRarity(lot.Item), add_num = lot.Count })];
    }

    static void Reset(Call call, int boxTable)
    {
        BoxGachaTableRow? gacha = call.Tables.All<BoxGachaTableRow>().FirstOrDefault(row => row.BoxTableID == boxTable);
        Refusal.Unless(gacha != null, "there are no such boxes");
        Refusal.Unless(gacha.IsOpen(call.Now), "that gacha has closed", ApiErrorCode.Expired);
        OpenBox box = call.Player.Boxes.Entry(gacha.ID);
        Refusal.Unless(CanReset(call, gacha, box), "that box cannot be put aside");
        // Whatever is left in the box is given up with it.
        box.TurnToNext();
    }

    /// <summary>Once its featured prizes are all hers.</summary>
    static bool CanReset(Call call, BoxGachaTableRow gacha, OpenBox box)
        => (gacha.ResetEndStart == 0 || box.Number < gacha.ResetEndStart)
            && PrizesOf(call, gacha, box).FindAll(prize => prize.IsPickUp != 0) is { Count: > 0 } featured && featured.Sum(box.Left) == 0;

    /// <summary>
    /// Works from three numbers: the lots left in the box, the second points she holds and the
    /// price of a single draw.
    /// </summary>
    static int DrawsOfTheRest(Call call, BoxGachaTableRow gacha, OpenBox box)
        => Boxes.DrawsOfTheRest(PrizesOf(call, gacha, box).Sum(box.Left), call.Purse.Count(gacha.SecondPoints), gacha.Purchase1Price);

    static List<BoxGachaPrizeTableRow> PrizesOf(Call call, BoxGachaTableRow gacha, OpenBox box)
    {
        // With ranges 1 to 3 and 4 to 0, box 3 uses the first and box 7 the second. The ranges
        // must cover each box number that can be reached, because First throws when none fits.
        int list = call.Tables.All<BoxGachaBoxTableRow>()
            .First(row => row.BoxID == gacha.BoxTableID && row.BoxCountStart <= box.Number && (row.BoxCountEnd == 0 || box.Number <= row.BoxCountEnd)).PrizeListID;
        return [.. call.Tables.All<BoxGachaPrizeTableRow>().Where(row => row.PrizeListID == list)];
    }

    static Composition.GachaInfo Describe(Call call, BoxGachaTableRow gacha)
    {
        // A player who has not drawn yet is shown a full first box, which is not stored.
        OpenBox box = call.Player.Boxes.GetValueOrDefault(gacha.ID) ?? new();
        List<BoxGachaPrizeTableRow> prizes = PrizesOf(call, gacha, box);
        OrderedDictionary<string, Composition.PrizeItem> Stock(bool isFeatured) => new(prizes.Where(prize => prize.IsPickUp != 0 == isFeatured)
            .Select(prize => KeyValuePair.Create($"{prize.ItemID}", new Composition.PrizeItem { remain = box.Left(prize), max = prize.RemainMax })));
        // The prize list needs at least one row, as its id is read from the first prize.
        return new()
        {
            is_open = gacha.IsOpen(call.Now),
            type = gacha.Type,
            box_num = box.Number,
            reset_button = CanReset(call, gacha, box),
            prize_list_id = prizes[0].PrizeListID,
            box_table_id = gacha.BoxTableID,
            pickup_items = Stock(isFeatured: true),
            prize_items = Stock(isFeatured: false),
            purchase = new() { ["1"] = new() { remain = Gachas.Limitless, max = Gachas.Limitless, emission = DrawsOfTheRest(call, gacha, box) } },
        };
    }
}
