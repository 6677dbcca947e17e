namespace Teka.TestDebug;

// Between fights it does what a careful player would: rest when hurt, learn otherwise, buy what it can pay, and avoid elites with little life.
partial class StandIn
{
    /// <summary>
    /// LargeDeck is measured against Playables, so materials do not count. With 20 playable cards,
    /// a fifth material makes further ones ballast, as 5 * 4 reaches 20.
    /// </summary>
    const int WorthyPrice = 75, LargeDeck = 18, CardsForEachMaterial = 4;

    /// <summary>The shelves of the shop at hand that it has looked through.</summary>
    readonly HashSet<string> seenShelves = [];

    static int Materials => Player.Deck?.GetMaterialsID().Count ?? 0;

    static int Playables => (Player.Deck?.GetSize() ?? 0) - Materials;

    /// <summary>
    /// Without a hero, or with a maximum of 0, it counts as unhurt.
    /// </summary>
    static float Health => Player.Hero?.GetHP() is { MaxValue: > 0 } life ? (float)life.CurrentValue / life.MaxValue : 1;

    void WalkOn()
    {
        // a fight may end while it looks at a potion
        if (PlayerInventory.GetPotions().Exists(potion => Press(potion, "closeButton")))
            return;
        if (GameState.IsOngoing(EGameState.Inspector))
            ChooseFromDeck();
        else if (GameState.IsOngoing(EGameState.Camping))
            Rest(Camp.GetCurrent());
        else if (GameState.IsOngoing(EGameState.Shopping))
            Shopping(Shop.GetCurrent());
        else if (GameState.IsOngoing(EGameState.InTreassure))
            OpenChest(Treasure.GetCurrent());
        else if (GameState.IsOngoing(EGameState.InHappening))
            AnswerHappening(Happening.GetCurrent());
        else if (Dungeon.IsReady && CellNavigator.Entering == null)
            ChooseWay();
    }

    void ChooseWay()
    {
        // Only reached once no room is ongoing, so the next shop and the next loot start with
        // nothing remembered.
        seenShelves.Clear();
        declined.Clear();
        var open = Floor.CurrentCell?.GetBranches().Select(way => way.Destination).OfType<IDungeonCell>().Where(cell => cell.IsReachable() && !cell.IsFallen());
        // Chance adds up to 1, so a camp at 2 may lose to a cell at 1.5, but not to a treasure at
        // 4.
        if (open?.MaxBy(cell => Charm(cell) + mind.Range(0f, 1f)) is { } next)
            Press(next.GetRawView()?.Object.Find("picture"));
    }

    static float Charm(IDungeonCell cell) => cell.GetCellType() switch
    {
        EDungeonEncounter.Treassure => 4,
        EDungeonEncounter.Camp => Health < 0.7f ? 5 : 2,
        EDungeonEncounter.Shop => PlayerInventory.Gold >= WorthyPrice ? 3 : 1,
        EDungeonEncounter.Retreat => -2,
        EDungeonEncounter.Elite => Health > 0.8f ? 2 : 0,
        _ => 1.5f,
    };

    void Rest(Camp? camp)
    {
        if (!Camp.CanCamp())
            return;
        // Above 60% health, healing comes only after a relic and an upgrade.
        _ = Health < 0.6f && Press(camp, "healButton") || Press(camp, "findRelicButton") || Press(camp, "upgradeButton") || Press(camp, "healButton") || Press(camp, "leaveButton");
    }

    void OpenChest(Treasure? chest)
    {
        // a rich one holds several
        var tickets = chest?.GetRawView()?.Object.GetAll<Button>().Where(button => button.Object.Name == "getButton");
        if (Press(chest, "treasureButton") || Press(tickets?.FirstOrDefault(button => button.IsUsable)?.Object))
            return;
        // what was taken is still on its way
        if (Treasure.Item?.CanObtain() != true)
            Press(chest, "leaveButton");
    }

    void AnswerHappening(Happening? happening)
    {
        // A wheel goes before the options, and while it spins nothing is pressed.
        if (Happening.Spinning != null || Press(happening, "rouletteHandler"))
            return;
        var offered = happening?.OptionsHistory.Where(option => IsWithinReach(option.GetRawView()?.Object));
        // A penalty wins only when its draw is more than 1 higher: 1.4 beats another option's 1 +
        // 0.2.
        Press(offered?.MaxBy(option => (option.Category == EHappeningCategory.Penalty ? 0 : 1) + mind.Range(0f, 1.5f))?.GetRawView()?.Object);
    }

    /// <summary>Looks through the shelves one after the other and buys all that is worth its price.</summary>
    void Shopping(Shop? shop)
    {
        if (CardRemove.IsOngoing || Upgrader.IsUpgrading || shop?.GetRawView() is not ShopView view)
            return;
        // No price is compared: a buy button that can be pressed is enough.
        foreach (ShopItemView place in (IEnumerable<ShopItemView>)[.. view.Talismans, .. view.Potions, .. view.Cards])
            if ((!view.Cards.Contains(place) || Playables < LargeDeck && Favourites.Count == 0) && Press(place.Object.Find("buyButton")))
                return;
        foreach (string shelf in (string[])["talismansToggle", "potionsTab", "cardsToggle"])
            if (!seenShelves.Contains(shelf) && Press(shop, shelf))
            {
                // Noted only after the press has landed, so a shelf out of reach is tried again.
                seenShelves.Add(shelf);
                return;
            }
        // Noted before the press, so removal is tried once in each shop, whether or not it opens.
        if (seenShelves.Add("removal") && Press(shop, "removeCardButton"))
            return;
        Press(shop, "leaveButton");
    }

    /// <summary>Shows the best card to whoever improves one, and the worst to whoever removes one.</summary>
    void ChooseFromDeck()
    {
        bool isRemoval = GameState.IsOngoing(EGameState.RemoveSelection);
        if (isRemoval || GameState.IsOngoing(EGameState.UpgradeSelection))
        {
            if (GameState.IsOngoing(EGameState.RemoveWindow) || GameState.IsOngoing(EGameState.UpgradeWindow))
                return;
            // Only cards that a press would meet are compared, by price.
            var seen = Player.Deck?.GetEntities().Where(card => (isRemoval || card.IsUpgradable()) && IsWithinReach(card.GetRawView()?.Object));
            Press((isRemoval ? seen?.MinBy(card => card.GetPrice()) : seen?.MaxBy(card => card.GetPrice()))?.GetRawView()?.Object);
        }
        else
        {
            Press(EntityInspector.Inspector?.Object.Find("returnButton"));
        }
    }
}
