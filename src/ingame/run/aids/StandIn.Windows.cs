namespace Teka.TestDebug;

partial class StandIn
{
    /// <summary>What was tapped in the window that is open: a second tap would take it back.</summary>
    readonly HashSet<IPickable> tapped = [];

    /// <summary>Packs of which nothing is wanted.</summary>
    readonly HashSet<ILootItem> declined = [];

    void Answer(IBaseWindow window)
    {
        IEntity? shown = window as IEntity;
        switch (window)
        {
            case IPickupSelectWindow choice when Candidates(choice).FirstOrDefault(pickup => !tapped.Contains(pickup) && IsWithinReach(pickup.GetRawView()?.Object)) is { } pickup && !IsUsable(shown, "acceptButton"):
                tapped.Add(pickup);
                Press(pickup.GetRawView()?.Object);
                break;
            case IPickupSelectWindow when !IsUsable(shown, "acceptButton"):
                // less is there than the card asks for: it is taken back
                if (Hand.InPreview is { } asking)
                    refused.Add(asking);
                Press(shown, "closeButton");
                break;
            case ValueCompareWindow when GameState.IsOngoing(EGameState.IAP) && !InGamePurchases.CanPay(Home.Current.RevivalPrice):
                Press(shown, "cancelButton");
                break;
            case LootPackWindow pack:
                TakeFromPack(pack);
                break;
            case LootWindow:
                TakeLoot(shown);
                break;
            default:
                // one after the other: a window that says yes does not always close at once
                _ = IsUsable(shown, "acceptButton") ? Press(shown, "acceptButton") : Press(shown, "closeButton");
                break;
        }
    }

    void TakeLoot(IEntity? window)
    {
        foreach (LootItem item in Battle.GetCurrent()?.BattleLoot?.PickableItems ?? [])
            if (!declined.Contains(item) && Press(item, "getButton"))
            {
                if (item is ILootPack)
                    declined.Add(item);
                return;
            }
        Press(window, "leaveButton");
    }

    /// <summary>Takes the most precious thing; of common cards only as many as a small deck needs.</summary>
    void TakeFromPack(LootPackWindow window)
    {
        IPickable? best = window.Contents.Where(content => IsWithinReach(content.GetRawView()?.Object)).MaxBy(content => content.GetPrice());
        if (best is Card && best.GetPrice() < WorthyPrice && Player.Deck?.GetSize() > LargeDeck)
            Press(window, "closeButton");
        else
            Press(best?.GetRawView()?.Object);
    }

    static IEnumerable<IPickable> Candidates(IPickupSelectWindow window)
        => ((EZone[])[EZone.Hand, EZone.CombatDeck, EZone.DiscardPile, EZone.ExilePile, EZone.DungeonDeck, EZone.PotionZone])
            .SelectMany(zone => ZoneManager.GetZone(zone)?.GetEntities().OfType<IPickable>() ?? []).Where(window.Contains);

    static bool IsUsable(IEntity? on, string button) => on?.GetRawView() is { } view && view.Exists() && view.Object.Find(button)?.Get<Button>() is { IsActive: true, IsUsable: true };
}
