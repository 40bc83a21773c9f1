/*
 * Fills one shop cell from its goods. Clone copies the cell's node and calls Init on the copy,
 * which sets the texts and icon and ties the button to the goods. Init is virtual, so subclasses
 * add their own content in the same call.
 */
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using views;
using views.kit.flares;

namespace shop;

/// <summary>A cell of the shop: a pack of goods, its coins, and a button with the price.</summary>
public class BankItemPresenter : BaseViewCoreController
{
    /// <summary>
    /// Null where a cell has no such element; Init then leaves it out.
    /// </summary>
    [Bound] Image? _icon;
    [Bound] Label? _hardCurrencyValueText, _priceText;
    [Bound] Button _buyButton;

    [field: Bound] public UIFlare? ImageFlare { get; private set; }
    [field: Bound] public UIFlare? ButtonFlare { get; private set; }

    /// <summary>Creates a copy for other goods.</summary>
    public BankItemPresenter Clone(Node parent, BankGoods goods, Action<BankGoods> buyProduct)
    {
        var copy = Node.Clone(parent).Require<BankItemPresenter>();
        copy.Init(goods, buyProduct);
        return copy;
    }

    public virtual void Init(BankGoods goods, Action<BankGoods> buyProduct)
    {
        _hardCurrencyValueText?.Text = GetMoneyText(goods);
        _priceText?.Text = GetPriceText(goods);
        // Goods without a sprite name keep the icon that the cell already has.
        if (goods.SpriteName != "") _icon?.Sprite = SystemController.ResourceManager.GetSpriteByName(goods.SpriteName, ResourceGroup.core);
        _buyButton.Clicked.Set(() => buyProduct(goods));
    }

    public static string GetPriceText(BankGoods goods) => goods.IsAvailable()
        ? LocalizationManager.FormatPrice(goods.Price, goods.Currency)
        : ScriptLocalization.Moneybox_window_button_unavailable;

    /// <summary>
    /// Gives no text if the goods have no rewards or no coins among them.
    /// </summary>
    static string GetMoneyText(BankGoods goods) =>
        goods.RewardModel?.GetRewardByType(RewardType.money) is { Value: var coins } ? LocalizationManager.FormatNumber(coins) : "";
}
