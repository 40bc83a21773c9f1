/*
 * Configures the shared sale logic for a single pack with its statistics names and the priority
 * under which its window is queued and cancelled.
 */
using events;
using model.config;
using model.events.local;
using popups;

namespace sales;

/// <summary>The sale of a single pack.</summary>
[Runs(LocalEventType.OneProduct)]
public sealed class OneProductSaleController(ProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    public override string StatisticsSendName => "one_product_sale_window";

    protected override string IconStatisticName => "one_product_sale_icon";
    protected override Priority WindowPriority => Priority.OneProductSaleWindow;
}
