using engine.scene;

namespace sales;

/// <summary>The window of a sale with a card for each of its packs.</summary>
public class TwoProductSaleWindowController : ProductSaleWindowBase
{
    [Bound] List<ProductSalePresenter> _salePresenters;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => _salePresenters;

    protected override bool Fits(ProductSaleControllerBase sale) => sale is TwoProductSaleController;
}
