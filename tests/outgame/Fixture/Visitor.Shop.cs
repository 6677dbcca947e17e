using Outgame;
using Outgame.UI.Common;
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Screens;

namespace Tests;

// The stone shop as it would be if something were sold.
sealed partial class Visitor
{
    /// <summary>Lays products out on the shelves, and sets a till beside them at which everything is paid. The shop stands outside of the frame, which would close it.</summary>
    /// <param name="products">Rows of <see cref="Accounting"/> as JSON. Each costs its id times 1,001.</param>
    public void OpenStall(string products)
    {
        OutgameContext.Set<IInAppPurchase>(new Till(this));
        Tables.LoadMasterData(name => name == nameof(Accounting) ? $"{{container: [{products}], definitions: {{primary: [\"ID\"], unique: []}}}}" : null);
        foreach (Accounting.Item row in Tables.Get<Accounting>().Rows)
            (row.IsShow, row.PriceDecimal, row.PriceString) = (true, row.ID * 1001, $"{row.ID * 1001:n0}円");
        var stage = new SceneObject("stage") { Size = Screen.Size };
        stage.Add<Canvas>().Layer = "UIPanel";
        var shop = Assets.Load<Template>("screens_dialogs", "home_stoneshop")!.Make<ScreenHomeStoneShop>(stage)!;
        shop.Properties.Accounting = Tables.Get<Accounting>();
        shop.SetBoxItems();
        Settle();
    }

    sealed class Till(Visitor visitor) : IInAppPurchase
    {
        public void Purchase(Accounting.Item product, Action<bool> ended)
        {
            visitor.Give("有償雫石", product.DropstoneNum);
            ended(true);
        }
    }
}
