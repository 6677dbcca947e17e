/*
 * Shows one gacha as a ticket with a picture and keeps the master row that GachaTest reads.
 * GachaInfoTest has to run to its end first: it fetches the row, then sets the picture and decides
 * whether the ticket is seen. ShowChosen merely changes looks, so the owner calls it on the
 * banners that lose the choice too.
 */
using TekaFirebaseApi.Debug;
using TekaFirebaseTest;

namespace TekaGachaTest;

/// <summary>One gacha on the test screen. It is hidden until its row has come, and stays so outside its period.</summary>
sealed class GachaBanner
{
    readonly Image picture;

    public GachaBanner(SceneObject parent, int id, Action<int> pressed)
    {
        Id = id;
        Object = Pieces.Ticket(parent, $"{id}", default, new(560, 168), () => pressed(id));
        picture = Pieces.Picture(Object, null, default, new(500, 150));
        Object.Switch(false);
    }

    public int Id { get; }
    public SceneObject Object { get; }
    public GachaMaster.Row? MasterData { get; private set; }

    /// <summary>Asks for its row.</summary>
    public IEnumerator<Wait> GachaInfoTest()
    {
        var call = ApiTest.Unit.DevelopmentOnly.GachaMasterAsync(Id);
        yield return call.Done;
        // MasterData is overwritten even without a row, so null tells the waiting caller that
        // nothing came.
        if ((MasterData = call.Response?.gacha_master) is not { } row)
            yield break;
        picture.Sprite = Pieces.Sprite(row.Banner);
        Object.Switch(new Protocol.Rules.TimeWindow(row.DayStart, row.DayEnd).IsValid(new DateTimeOffset(Api.UtcServerTime).ToUnixTimeMilliseconds()));
    }

    public void ShowChosen(bool isChosen)
    {
        Object.Get<Image>()!.Sprite = Pieces.Sprite(isChosen ? "pieces/ticket" : "pieces/ticket#cream");
        picture.Tint = isChosen ? Colour.White : new(0.55f, 0.55f, 0.6f);
    }
}
