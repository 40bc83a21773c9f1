using game.events.local;

namespace ui.hud;

/// <summary>The icon of the sale of a single pack.</summary>
public sealed class OneProductSaleIconPresenter : EventIconPresenter
{
    protected override void OnClick()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta || Controller is not OneProductSaleController sale) return;
        sale.SendStatistic("one_product_sale_icon", "open");
        sale.OpenSaleWindow();
    }
}
