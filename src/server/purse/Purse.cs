namespace Server;

/// <summary>
/// Everything that a player is given or pays goes through here. Ids may be signed or unsigned; what is not there or makes no sense refuses the call.
/// </summary>
sealed partial class Purse(Call call)
{
    public const int MostCurrency = 999_999_999, MostOfOthers = 999_999, MostCopies = 999;

    User.Info Info => call.Info;

    public int Stones => Count(PackedId.FreeStones) + Count(PackedId.PaidStones);

    /// <summary>How many she holds; 1 or 0 of what is owned once.</summary>
    public int Count(long item) => Stack(item, make: false)?.num ?? (Owns(item) ? 1 : 0);

    public bool HasRoomFor(long item, long count) => !IsCounted(item) || Count(item) + count <= LimitOf(item);

    /// <summary>Gives an item of any class. What passes the limit of a counted one waits in the present box.</summary>
    public Granted Grant(long item, long count = 1)
    {
        Check(item, count);
        Granted granted = IsCounted(item) ? Add((int)item, (int)count) : GiveOnce((int)item, (int)count);
        call.Report(MissionType.Obtain, count, item);
        return granted;
    }

    public void Grant(IEnumerable<Lot> lots)
    {
        foreach (Lot lot in lots)
            Grant(lot.Item, lot.Count);
    }

    /// <summary>Takes exactly this item. A price in stones goes through <see cref="SpendStones"/>.</summary>
    public void Spend(long item, long count = 1)
    {
        Check(item, count);
        User.Counted? stack = Stack(item, make: false);
        Refusal.Unless(stack != null && stack.num >= count, $"there is too little of {item}");
        stack.num -= (int)count;
        call.Report(MissionType.Spend, count, item);
    }

    /// <summary>Pays a recipe, whose empty places are passed over.</summary>
    public void Spend(IEnumerable<Lot> recipe, long times = 1)
    {
        Refusal.Unless(times >= 1, "an amount below one");
        foreach (Lot lot in recipe.Where(lot => lot.Item != 0 && lot.Count != 0))
            Spend(lot.Item, lot.Count * times);
    }

    /// <summary>Free stones first, then paid ones.</summary>
    /// <returns>How many of each.</returns>
    public Lot[] SpendStones(long count)
    {
        Refusal.Unless(count is >= 1 and <= MostCurrency, $"{count} is no amount");
        return Spend(Payment.InStones((int)count, item => Count(item)));
    }

    /// <returns>What it has taken.</returns>
    public Lot[] Spend(Payment payment)
    {
        Refusal.Unless(payment.CanBePaid, "she cannot pay for that");
        Lot[] taken = [.. payment.Lines.Select(line => new Lot(line.Item, line.Before - line.After))];
        Spend(taken);
        return taken;
    }

    /// <summary>Refuses what is no item of the game, and amounts that nobody could hold.</summary>
    public void Check(long item, long count)
    {
        Refusal.Unless(call.Tables.HasItem(item), $"there is no item {item}");
        Refusal.Unless(count >= 1 && count <= LimitOf(item), $"{count} is no amount");
    }

    Granted Add(int item, int count)
    {
        bool isNew = Stack(item, make: false) == null;
        User.Counted stack = Stack(item, make: true)!;
        int fits = Math.Min(count, LimitOf(item) - stack.num);
        stack.num += fits;
        if (fits < count)
            call.SendPresent(PresentKind.Other, [new Lot(item, count - fits)], "持ちきれなかった分です。");
        if (call.Tables.Find<CurrencyRow>(item) is { CloseAt: > 0, PostProcess: > 0 } closing)
            call.Player.ClosingCurrencies[item] = closing.CloseAt;
        return isNew ? Granted.New : Granted.Again;
    }

    Granted GiveOnce(int item, int copies)
    {
        bool isNew = !Owns(item);
        if (isNew)
            Take(item);
        int spare = isNew ? copies - 1 : copies;
        bool isOfEvent = call.Tables.Find<EquipmentRow>(item)?.EventID > 0;
        ServerDuplicateRow? worth = call.Tables.All<ServerDuplicateRow>().Where(row => row.OfEvent == isOfEvent)
            .Where(row => row.Class == PackedId.ClassOf(item).ToString() && (row.Rarity == DataRarity.None || row.Rarity == PackedId.RarityOf(item)))
            .MaxBy(row => row.Rarity);
        if (spare == 0 || worth == null)
            return new Granted(isNew, Progress(item), 0, []);
        if (worth.Progress > 0)
            return Research(item, spare * worth.Progress, ticketsForTheRest: true) with { IsNew = isNew };
        Grant(worth.ItemID, spare * worth.Num);
        return new Granted(isNew, Progress(item), 0, [new Lot(worth.ItemID, spare * worth.Num)]);
    }

    void Take(int item)
    {
        switch (PackedId.ClassOf(item))
        {
            case DataClass.Card:
                User.Card card = Info.card_list!.Entry((uint)item);
                (card.picked, card.picked_time) = (true, call.Now);
                card.is_attached = call.Tables.All<EquipmentRow>().Any(piece => piece.AttachedCardId == item);
                break;
            case DataClass.Potion:
                Info.potion_list!.Entry((uint)item).picked_time = call.Now;
                break;
            case DataClass.Equipment:
                TakeEquipment(item);
                break;
            case DataClass.Character:
                Welcome(item);
                break;
            default:
                Marks(item)![(uint)item] = true;
                break;
        }
    }

    /// <summary>A heroine brings her icon and her everyday costume.</summary>
    void Welcome(int heroine)
    {
        Info.character_list![(uint)heroine] = new User.Character { level = 1, exp = 0 };
        CostumeRow? costume = call.Tables.All<CostumeRow>().FirstOrDefault(row => PackedId.FetchType(row.ID) == PackedId.FetchType(heroine));
        TakeIfLacking(costume?.ID ?? 0);
        TakeIfLacking(call.Tables.Get<CharacterRow>(heroine).IconID);
    }

    void TakeIfLacking(int item)
    {
        if (call.Tables.HasItem(item) && !Owns(item))
            Take(item);
    }

    public bool Owns(long item) => PackedId.ClassOf(item) switch
    {
        DataClass.Card => Info.card_list!.GetValueOrDefault((uint)item)?.picked == true,
        DataClass.Potion => Info.potion_list!.ContainsKey((uint)item),
        DataClass.Equipment => Info.equip_list!.ContainsKey((uint)item),
        DataClass.Character => Info.character_list!.ContainsKey((uint)item),
        _ => Marks(item)?.GetValueOrDefault((uint)item) ?? Stack(item, make: false)?.num > 0,
    };

    OrderedDictionary<uint, bool>? Marks(long item) => PackedId.ClassOf(item) switch
    {
        DataClass.Icon => Info.icon_list,
        DataClass.Costume => Info.costume_list,
        DataClass.Skin => Info.skin_list,
        DataClass.Title => Info.degree_list,
        DataClass.Talisman => Info.talisman_list,
        _ => null,
    };

    /// <summary>A stack that was used up stays, at 0: the client keeps the old count of one that a reply does not name.</summary>
    User.Counted? Stack(long item, bool make)
    {
        User.Counted? In<T>(OrderedDictionary<uint, T>? list) where T : User.Counted, new() => make ? list!.Entry((uint)item) : list!.GetValueOrDefault((uint)item);
        return PackedId.ClassOf(item) switch
        {
            DataClass.Currency => In(Info.currency_list),
            DataClass.Material => In(Info.material_list),
            DataClass.Researchticket => In(Info.research_ticket_list),
            DataClass.GachaTicket => In(Info.gacha_ticket_list),
            DataClass.RecoveryItem => In(Info.recovery_ticket_list),
            DataClass.DungeonUnlockKey => In(Info.dungeon_unlock_key_list),
            DataClass.Strengthenticket => In(Info.strengthen_ticket_list),
            DataClass.DungeonSkipTicket => In(Info.skip_ticket_list),
            _ => null,
        };
    }

    static bool IsCounted(long item) => PackedId.ClassOf(item) is < DataClass.Icon or > DataClass.Talisman;

    static int LimitOf(long item) => PackedId.ClassOf(item) == DataClass.Currency ? MostCurrency : IsCounted(item) ? MostOfOthers : MostCopies;

    /// <summary>A currency that has closed becomes the one that its row names, one for one.</summary>
    [CatchUp]
    static void ExchangeClosedCurrencies(Call call)
    {
        foreach ((int coin, _) in call.Player.ClosingCurrencies.Where(closing => call.Now >= closing.Value).ToList())
        {
            call.Player.ClosingCurrencies.Remove(coin);
            if (call.Tables.Find<CurrencyRow>(coin) is not { PostProcess: > 0 } row || call.Purse.Stack(coin, make: false) is not { num: > 0 } stack)
                continue;
            call.Purse.Grant(row.PostProcess, stack.num);
            stack.num = 0;
        }
    }
}

partial class Player
{
    /// <summary>When each currency closes that she got in a round; its row may show the next round by the time she is back.</summary>
    public Dictionary<int, long> ClosingCurrencies { get; init; } = [];
}
