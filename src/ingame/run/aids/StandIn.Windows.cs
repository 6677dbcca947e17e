using Teka.Abilities;
using Teka.ActionSystem;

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
            if (!declined.Contains(item) && !IsBallast(item) && Press(item, "getButton"))
            {
                if (item is ILootPack)
                    declined.Add(item);
                return;
            }
        Press(window, "leaveButton");
    }

    /// <summary>Materials are what she came for, but they clog the deck: it carries only so many.</summary>
    static bool IsBallast(LootItem item) => Battle.GetCurrent()?.BattleLoot?.MaterialLoot.Contains(item) == true && Materials * CardsForEachMaterial >= Playables;

    /// <summary>Takes a favourite, or else the most precious thing; of common cards only as many as a small deck needs.</summary>
    void TakeFromPack(LootPackWindow window)
    {
        IPickable? best = window.Contents.Where(content => IsWithinReach(content.GetRawView()?.Object)).MaxBy(Appeal);
        bool isChoosy = Playables >= LargeDeck || Favourites.Count > 0;
        if (best is Card && Appeal(best) < (isChoosy ? WorthyPrice : 1))
            Press(window, "closeButton");
        else
            Press(best?.GetRawView()?.Object);
    }

    int Appeal(IPickable thing) => thing switch
    {
        Card { Model.IsNoCost: true } => 0,
        Card card when Favourites.Contains(card.GetID().TrimEnd('+')) => card.GetPrice() + 2 * WorthyPrice,
        _ => thing.GetPrice(),
    };

    /// <summary>The least first where the card that asks takes something away, otherwise the best.</summary>
    static IEnumerable<IPickable> Candidates(IPickupSelectWindow window)
    {
        IEnumerable<IPickable> offered = ((EZone[])[EZone.Hand, EZone.CombatDeck, EZone.DiscardPile, EZone.ExilePile, EZone.DungeonDeck, EZone.PotionZone])
            .SelectMany(zone => ZoneManager.GetZone(zone)?.GetEntities().OfType<IPickable>() ?? []).Where(window.Contains);
        bool isLoss = Hand.InPreview?.GetAbilities().Find(ability => ability.Target is IPickupSelectTarget)?.Model?.Action is null or Discard or Exile or Consume or Replace<CardModel>;
        return isLoss ? offered.OrderBy(pickup => LikesToGo(pickup) ? -1 : pickup.GetPrice()) : offered.OrderByDescending(pickup => pickup.GetPrice());

        static bool LikesToGo(IPickable pickup) => pickup.GetAbilities().Exists(ability => ability.Trigger?.TriggerCategory is ETriggerCategory.OnDiscard or ETriggerCategory.OnExile);
    }

    static bool IsUsable(IEntity? on, string button) => on?.GetRawView() is { } view && view.Exists() && view.Object.Find(button)?.Get<Button>() is { IsActive: true, IsUsable: true };
}
