using events;
using model.config;
using model.events.local;
using popups;

namespace sales;

/// <summary>The sale of two packs. After buying one, the player is offered the other again.</summary>
[Runs(LocalEventType.TwoProduct)]
public class TwoProductSaleController(ProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    public override string StatisticsSendName => "two_product_sale_window";

    protected override string IconStatisticName => "two_product_sale_icon";
    protected override Priority WindowPriority => Priority.TwoProductSaleWindow;
}
