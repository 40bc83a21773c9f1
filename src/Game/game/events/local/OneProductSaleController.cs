/*
 * Offers one pack in a window that receives the sale's id and hides the current one; readiness,
 * reminders, purchases and the end of the sale all run in the base class.
 */
using game.flow;
using model.events.local;
using ui.shop.sales;

namespace game.events.local;

/// <summary>The sale of a single pack.</summary>
public sealed class OneProductSaleController(ProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    public override string StatisticsSendName => "one_product_sale_window";

    protected override string IconStatisticName => "one_product_sale_icon";
    protected override Priority WindowPriority => Priority.OneProductSaleWindow;

    protected override void ShowSaleWindow() =>
        SystemController.ViewManager.Show<OneProductSaleWindowController, string>(Proto.MainWindow, Proto.Id, withHideCurrent: true);
}
