/*
 * Fills the shop cell on its own node with the goods of the sale, adds the discount text, and
 * reports when the cell is shown, clicked and destroyed. A click is reported before it is passed
 * on to the purchase. If Init never ran, OnDestroy reports nothing.
 */
using core;
using engine.scene;
using engine.text;
using model.config;
using shop;
using views;

namespace sales;

/// <summary>Turns a cell of the shop into that of a sale, with its discount.</summary>
public sealed class BankEventPresenter : BaseViewCoreController
{
    const string StatisticName = "bank_sale";

    [Bound] Label _discountText;
    BankEventController? _sale;

    /// <summary>
    /// Gives 0 both for a bank that is not full and when there is no bank window. It is read again
    /// for each report, so a click can differ from the showing before it.
    /// </summary>
    static int IsFullBank => SystemController.ViewManager.Get<BankWindowController>(Window.Bank) is { IsFullBank: true } ? 1 : 0;

    /// <returns>This cell, ready to be shown.</returns>
    public BankItemPresenter Init(BankEventController sale, Action<BankGoods> buyProduct)
    {
        _sale = sale;
        _discountText.Text = $"{sale.Proto.Discount}% {ScriptLocalization.BankWindow_offer_sale.ToLowerInvariant()}";
        var cell = Node.Require<BankItemPresenter>();
        cell.Init(sale.Proto.bankGood!, goods =>
        {
            sale.SendStatistic(StatisticName, "click", IsFullBank, goods.Currency);
            buyProduct(goods);
        });
        sale.SendStatistic(StatisticName, "show", IsFullBank, "");
        return cell;
    }

    protected override void OnDestroy() => _sale?.SendStatistic(StatisticName, "hide", 0, "");
}
