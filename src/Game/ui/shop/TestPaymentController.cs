/*
 * Stands in for a real payment: Ask puts a sheet on the canvas, waits for one of three buttons and
 * returns the matching billing code.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using services.store;
using views;

namespace ui.shop;

/// <summary>What the test store shows instead of a payment: the player chooses how it ends.</summary>
public sealed class TestPaymentController : BaseViewCoreController
{
    [Bound] Label _text;
    [Bound] Button _payButton, _refuseButton, _closeButton;

    public static async Task<BillingResponseCodes> Ask(StoreProduct product)
    {
        var views = SystemController.ViewManager;
        // If the sheet can't be created, the caller gets an answer at once and nothing is shown.
        if (SystemController.ResourceManager.InstantiatePrefabByName<TestPaymentController>("TestPayment", ResourceGroup.gui, views.Canvas) is not { } sheet)
            return BillingResponseCodes.BILLING_UNAVAILABLE;
        var answer = new TaskCompletionSource<BillingResponseCodes>();
        sheet._text.Text = string.Format(CultureInfo.CurrentCulture, LocalizationManager.GetTranslation("TestPayment_Text"), product.Price, product.Currency);
        // The first click decides. TrySetResult ignores later ones, where SetResult would throw.
        sheet._payButton.Clicked.Add(() => answer.TrySetResult(BillingResponseCodes.OK));
        sheet._refuseButton.Clicked.Add(() => answer.TrySetResult(BillingResponseCodes.ERROR));
        sheet._closeButton.Clicked.Add(() => answer.TrySetResult(BillingResponseCodes.USER_CANCELED));
        // There is no time limit: the sheet stays, and the caller waits, until a button is
        // clicked.
        var result = await answer.Task;
        sheet.Node.Destroy();
        return result;
    }
}
