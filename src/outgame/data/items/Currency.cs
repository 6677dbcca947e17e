using Protocol.Rules;
using TekaFirebaseApi;

namespace Outgame.UI.Data;

sealed class Currency : ItemTable<Currency.Item>
{
    public enum Type { StonesPaid = 1, StonesFree, Giff, MosselHeart, MemoryCrystal, PP, GachaPoints }

    public Item? GetItem(Type type) => Rows.FirstOrDefault(row => row.DataType == type);

    public Item? GetItem(Type type, int subID) => Rows.FirstOrDefault(row => row.DataType == type && row.UniqueNumber == subID);

    public override void FirebaseUserInfo(User.Info? info) => Count(info?.currency_list);

    public sealed class Item : ItemRow<Type>, ITimeItem
    {
        /// <summary>Both 0 for a currency without a deadline. Ask <see cref="HasDeadline"/> first: to the clock 0 is a time long past.</summary>
        public long OpenAt { get; set; }

        public long CloseAt { get; set; }
        public int Term { get; set; }

        /// <summary>The currency into which it is turned when it closes, or 0.</summary>
        public int PostProcess { get; set; }

        public TimeWindow Window => new(OpenAt, CloseAt);

        public bool HasDeadline => OpenAt != 0 && CloseAt != 0;

        public override string TypeAsString => DataType switch
        {
            Type.StonesPaid or Type.StonesFree => "雫石",
            Type.Giff => "Giff",
            _ => "通貨",
        };

        public override string GetDescription() => Description == "" ? Name : Description;

        public string GetPlateName() => DataType switch
        {
            Type.StonesPaid => "有償",
            Type.StonesFree => "無償",
            _ => Name,
        };

        public bool WillBeRecycled() => CloseAt != 0 && PostProcess != 0;
    }
}
