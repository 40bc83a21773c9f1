/*
 * Lets the tester choose a payment's result on a sheet and translates the answer into a billing
 * code.
 */
using core;
using services.store;

namespace shop;

/// <summary>Replaces the payment in the test store.</summary>
public static class TestPaymentController
{
    /// <summary>
    /// Closing the sheet gives GivenUp, which the last case reports as cancelled.
    /// </summary>
    public static async Task<BillingResponseCodes> Ask(StoreProduct product) =>
        await TestSheetController.Ask("TestPayment", LocalizationManager.FormatPrice(product.Price, product.Currency)) switch
        {
            TestAnswer.Succeeded => BillingResponseCodes.OK,
            TestAnswer.Failed => BillingResponseCodes.ERROR,
            _ => BillingResponseCodes.USER_CANCELED,
        };
}
