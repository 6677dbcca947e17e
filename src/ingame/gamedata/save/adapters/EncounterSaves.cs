/*
 * Records whichever camp, treasure, shop or happening is in progress, together with the backdrop,
 * and hands it back on loading. The EncounterSave constructor without parameters reads the game's
 * static state through Capture; the other wraps a saved record and shows each part as a small
 * adapter of its own, null where nothing was saved. Load passes these adapters to Camp, Treasure,
 * Shop and Happening, waiting for each before the next.
 */
namespace Teka.SaveSystem;

abstract class EncounterState<T>(T? data) : SaveState where T : EncounterSaveData
{
    public T? GetSaveData() => data;
}

/// <summary>The encounter in progress, if it is no battle.</summary>
class EncounterSave : EncounterState<EncounterSaveData>
{
    public EncounterSave() : base(Capture()) { }

    public EncounterSave(EncounterSaveData? data) : base(data) { }

    /// <summary>
    /// Depends on Dungeon.LoadedBackgroundSet: read before that is set, it gives null, and a later
    /// read tries again.
    /// </summary>
    public Sprite? Background => field ??= GetSaveData()?.Background is { } record ? Dungeon.LoadedBackgroundSet?.Load(record) : null;
    public CampSave? CampSave => field ??= GetSaveData()?.CampData is { } data ? new(data) : null;
    public TreasureSave? TreasureSave => field ??= GetSaveData()?.TreasureData is { } data ? new(data) : null;
    public ShopSave? ShopSave => field ??= GetSaveData()?.ShopData is { } data ? new(data) : null;
    public HappeningSave? HappeningSave => field ??= GetSaveData()?.HappeningData is { } data ? new(data) : null;

    /// <summary>
    /// Leaves the background out of account: saved during a battle, the record can hold a backdrop
    /// and still count as empty.
    /// </summary>
    public bool IsEmpty() => CampSave == null && TreasureSave == null && ShopSave == null && HappeningSave == null;

    public IEnumerator<Wait> Load(GameSave gameSave)
    {
        yield return Wait.For(Camp.Load(gameSave, CampSave));
        yield return Wait.For(Treasure.Load(gameSave, TreasureSave));
        yield return Wait.For(Shop.Load(gameSave, ShopSave));
        yield return Wait.For(Happening.Load(gameSave, HappeningSave));
    }

    static EncounterSaveData Capture()
    {
        // A happening is saved by its current model or, when there is none, by its outcome.
        var data = new EncounterSaveData
        {
            CampData = Of(EGameState.Camping, () => new CampData { IsSpent = Camp.IsSpent() }),
            TreasureData = Of(EGameState.InTreassure, CaptureTreasure),
            ShopData = Of(EGameState.Shopping, CaptureShop),
            HappeningData = Of(EGameState.InHappening, () => new HappeningSaveData { IsSpining = Happening.Spinning != null, HappeningModel = (Happening.CurrentModel ?? Happening.Outcome)?.ID }),
        };
        bool isShown = data.CampData != null || data.TreasureData != null || data.ShopData != null || data.HappeningData != null;
        // A battle, running or about to start, is no encounter here but still has its backdrop
        // saved. In other cases Background stays null.
        if (isShown || GameState.IsOngoing(EGameState.Battling) || Battle.Starting != null)
            data.Background = BackgroundSet.ToSaveData();
        return data;
    }

    /// <summary>
    /// The capture function is called only while its state is going on, so the statics of an idle
    /// encounter are not read.
    /// </summary>
    static T? Of<T>(EGameState state, Func<T> capture) where T : EncounterSaveData => GameState.IsOngoing(state) ? capture() : null;

    /// <summary>
    /// The last of Items is left out because ItemID stands for it: a, b, c are saved as a, b with
    /// ItemID c, and TreasureSave.Items puts c back at the end.
    /// </summary>
    static TreasureData CaptureTreasure()
        => new() { IsOpen = Treasure.IsOpen, ItemID = Treasure.Item?.GetID(), OtherItemIDs = [.. Treasure.Items.SkipLast(1).Select(relic => relic.GetID())] };

    static ShopData CaptureShop() => new()
    {
        CardList = Of(Shop.CardList),
        RelicList = Of(Shop.RelicList),
        PotionList = Of(Shop.PotionList),
        IsRemoveAvailable = Shop.IsRemoveAvailable,
    };

    /// <summary>
    /// A null item keeps its place in the list, as sold out and without an ID. Only cards can be
    /// saved as discounted.
    /// </summary>
    static List<ShopItemData> Of<T>(List<ShopItem<T>> items) where T : BaseEntity, IPickable
        => [.. items.Select(item => new ShopItemData { ItemID = item?.GetSampleItem()?.GetID(), IsSoldOut = item?.IsSoldOut ?? true, IsDiscount = typeof(T) == typeof(Card) && item?.IsOnSale == true })];
}

class CampSave(CampData? data) : EncounterState<CampData>(data)
{
    public bool IsSpent() => GetSaveData()?.IsSpent ?? false;
}

class TreasureSave(TreasureData? data) : EncounterState<TreasureData>(data)
{
    public bool IsOpen => GetSaveData()?.IsOpen ?? false;
    /// <summary>
    /// Relics whose model is not found drop out; the list is made once and kept.
    /// </summary>
    public List<Relic> Items
        => field ??= GetSaveData() is { } data ? [.. data.OtherItemIDs.Append(data.ItemID).Select(DatabaseManager.Find<RelicModel>).OfType<RelicModel>().Select(model => new Relic(model))] : [];
}

class ShopSave(ShopData? data) : EncounterState<ShopData>(data)
{
    public List<ShopItemData> CardList => GetSaveData()?.CardList ?? [];
    public List<ShopItemData> RelicList => GetSaveData()?.RelicList ?? [];
    public List<ShopItemData> PotionList => GetSaveData()?.PotionList ?? [];
    public bool IsRemoveAvailable => GetSaveData()?.IsRemoveAvailable ?? false;
}

class HappeningSave(HappeningSaveData? data) : EncounterState<HappeningSaveData>(data)
{
    public HappeningModel? HappeningModel => field ??= DatabaseManager.Find<HappeningModel>(GetSaveData()?.HappeningModel);
    public bool IsSpinning => GetSaveData()?.IsSpining ?? false;
}
