namespace Outgame.UI.Screens;

sealed class PScreenPanelGachaList : PanelProperties
{
    /// <summary>The chosen gacha, if any.</summary>
    public int? ItemID;

    /// <summary>What the server says of each gacha, by its id. Null until it has been asked.</summary>
    public OrderedDictionary<string, TekaFirebaseApi.GachaScreenComposition.Response.GachaInfo>? GachaInfo;
}
