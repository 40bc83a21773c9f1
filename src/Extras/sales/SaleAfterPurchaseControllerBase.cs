using core;
using model.events.local;
using popups;
using shop;

namespace sales;

/// <summary>Makes a single offer after a purchase in the shop, even a cancelled one.</summary>
public abstract class SaleAfterPurchaseControllerBase(ProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    /// <summary>It only opens after a purchase.</summary>
    public override bool CanShowWindowReminder => false;

    public override void Init()
    {
        base.Init();
        Features.Get<BankController>().SuccessPurchasing += Check;
        Features.Get<BankController>().FailPurchasing += Check;
    }

    public override void Dispose()
    {
        Features.Get<BankController>().SuccessPurchasing -= Check;
        Features.Get<BankController>().FailPurchasing -= Check;
        base.Dispose();
    }

    /// <summary>Handles a purchase.</summary>
    /// <param name="id">Id of the goods that were bought, or almost bought.</param>
    /// <returns>False if no offer follows.</returns>
    protected abstract bool TakeUp(string id);

    protected abstract void ShowOffer();

    /// <summary>Queues the offer for the next time in the town. The purchase may come from a level that pauses all events.</summary>
    void Check(string id)
    {
        if (Data.AlreadyShownFirstWindow || !TakeUp(id)) return;
        ActionSystemController.AddAction(WindowPriority, _ => Answer(), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    void Answer()
    {
        Data.AlreadyShownFirstWindow = true;
        ShowOffer();
    }
}
