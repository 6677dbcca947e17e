using Entry = TekaFirebaseApi.GachaScreenComposition.Response.GachaInfo;

namespace Outgame.UI.Screens;

sealed class PScreenPanelGachaList : PanelProperties
{
    public GachaTable GachaTable = null!;

    /// <summary>The chosen gacha, if any.</summary>
    public int? ItemID;

    /// <summary>What the server says of each gacha, by its id. Null until it has been asked.</summary>
    public OrderedDictionary<string, Entry>? GachaInfo;

    public GachaTable.Item? GachaItem() => ItemID is { } id ? NetworkDataStorage.Table<GachaTable>().GetItem(id) : null;

    public Entry? GetGachaInfo(int tableId) => GachaInfo?.GetValueOrDefault($"{tableId}");
}
