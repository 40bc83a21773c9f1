/*
 * Fills a purchase window from its argument and sells the element through the BankController.
 * HandleArguments writes the texts, count, price and picture, and ties the buy button to that
 * element. Buy then closes the window after a successful purchase, or else opens the shop.
 */
using System.Globalization;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using shop;
using views;

namespace spares.windows;

/// <summary>Sells anything with a picture and a price in coins. Features reuse it for their own windows.</summary>
public sealed class CommonElementPurchaseWindowController : BaseUIController<ElementPurchaseParameter>
{
    const float ImageHeight = 240;

    [Bound] Label _title, _description, _count, _priceText;
    [Bound] Image _image;
    [Bound] Button _closeButton, _buyButton;

    protected override void PrepareLinks() => _closeButton.Clicked.Add(Close);

    protected override void HandleArguments(ElementPurchaseParameter? argument)
    {
        if (argument is not { PurchaseElement: var element })
        {
            Close();
            return;
        }
        _title.Text = LocalizationManager.GetTranslation(argument.TitleKey);
        _description.Text = LocalizationManager.GetTranslation(argument.DescriptionKey);
        _count.Text = string.Create(CultureInfo.InvariantCulture, $"x{element.Count}");
        // A single item shows no count; from two on, the label reads x2, x3 and so on.
        _count.Node.ActiveSelf = element.Count > 1;
        _priceText.Text = element.getPrice().Value.ToString(CultureInfo.InvariantCulture);
        if (element.Image is { } picture)
        {
            _image.Sprite = picture;
            // Scales both sides by the same factor so that the height becomes 240: a sprite of 300
            // by 480 is shown at 150 by 240.
            _image.Node.Size = picture.Size * (ImageHeight / picture.Size.Y);
        }
        _buyButton.Clicked.Add(() => Buy(element));
    }

    /// <summary>Opens the shop if the player has too few coins.</summary>
    void Buy(PurchaseElement element)
    {
        // A tap while the window is already hiding must not buy again.
        if (HideInProcess) return;
        if (Features.Get<BankController>().TryPurchaseVirtualItem(element, 0)) Close();
        else Features.Get<BankController>().Open(new BankOpenParameters(), ThisWindow);
    }
}
