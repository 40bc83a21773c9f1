using engine.scene;
using model.config;

namespace sales;

/// <summary>Packs with cards for the album. Whoever leaves them is asked whether he means it.</summary>
public sealed class CollectionsSaleWindowController : ProductSaleWindowBase
{
    [Bound] List<ProductSalePresenter> _salePresenters;

    protected override IReadOnlyList<ProductSalePresenter> SalePresenters => _salePresenters;
    protected override Window Farewell => Window.CollectionsSaleAcceptWindow;
}
