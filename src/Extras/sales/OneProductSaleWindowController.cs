/*
 * Hands its one card to the shared sale window as a list, and accepts only a
 * OneProductSaleController.
 */
using engine.scene;

namespace sales;

public sealed class OneProductSaleWindowController : ProductSaleWindowBase
{
    [Bound] ProductSalePresenter _productSalePresenter;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => [_productSalePresenter];

    protected override bool Fits(ProductSaleControllerBase sale) => sale is OneProductSaleController;
}
