/*
 * Takes a number of one material from the purse, grants its proceeds in PackedId.Giff and reports
 * the sale to the missions.
 */
namespace Server;

static class Selling
{
    [Function(ApiName.SellItem)]
    static User.Info Sell(Call call, SellItem.Request request)
    {
        MaterialRow material = call.Tables.Get<MaterialRow>(request.material_id);
        call.Purse.Spend(material.ID, request.num);
        call.Purse.Grant(PackedId.Giff, Sale.Proceeds(material.SellingPrice, request.num));
        call.Report(MissionType.Sell, request.num, material.ID);
        return call.Changes;
    }
}
