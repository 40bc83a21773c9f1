using events;
using model.config;
using model.events.local;
using popups;

namespace sales;

/// <summary>Three items that are parts of a picture. Players who have all of them can look at it until the sale is over.</summary>
[Runs(LocalEventType.ThreeProduct)]
public sealed class ThreeProductSaleController(ThreeProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    public override string StatisticsSendName => "three_product_sale_window";

    public ThreeProductSaleModel Picture => (ThreeProductSaleModel)Proto;

    /// <summary>Index of a card that is paid for but has not visibly turned over yet.</summary>
    public int? NeedsCardTurningAnimationIndex
    {
        get => (Data as ThreeProductSaleData)?.NeedsCardTurningAnimationIndex;
        set => (Data as ThreeProductSaleData)?.NeedsCardTurningAnimationIndex = value;
    }

    protected override string IconStatisticName => "three_product_sale_icon";
    protected override Priority WindowPriority => Priority.ThreeProductSaleWindow;
    protected override bool AlwaysShowWindowAfterBuy => true;

    public override void MarkGoodsPurchased(int position)
    {
        base.MarkGoodsPurchased(position);
        NeedsCardTurningAnimationIndex = position;
    }

    protected override ProductSaleData NewDataCreator(ProductSaleModel model) => new ThreeProductSaleData(model);
}
