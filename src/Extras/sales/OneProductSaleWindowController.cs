using engine.scene;

namespace sales;

/// <summary>The window of the sale of a single pack.</summary>
public sealed class OneProductSaleWindowController : ProductSaleWindowBase
{
    [Bound] ProductSalePresenter _productSalePresenter;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => [_productSalePresenter];
}
