using engine.scene;
using model.config;

namespace sales;

/// <summary>Packs with cards for the album. Asks for confirmation when the player closes the window.</summary>
public sealed class CollectionsSaleWindowController : ProductSaleWindowBase
{
    [Bound] List<ProductSalePresenter> _salePresenters;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => _salePresenters;
    protected override Window Farewell => Window.CollectionsSaleAcceptWindow;

    protected override bool Fits(ProductSaleControllerBase sale) => sale is TwoProductSaleController;
}
