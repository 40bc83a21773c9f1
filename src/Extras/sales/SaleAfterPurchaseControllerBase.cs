using core;
using model.events.local;
using popups;
using shop;

namespace sales;

/// <summary>Answers a purchase in the bank, also one that came to nothing, with an offer. Once is enough.</summary>
public abstract class SaleAfterPurchaseControllerBase(ProductSaleModel proto) : ProductSaleControllerBase(proto)
{
    /// <summary>It never opens without a purchase.</summary>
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

    /// <summary>Takes note of a purchase.</summary>
    /// <param name="id">The goods that were bought, or nearly.</param>
    /// <returns>False when it calls for no offer.</returns>
    protected abstract bool TakeUp(string id);

    protected abstract void ShowOffer();

    void Check(string id)
    {
        if (Data.AlreadyShownFirstWindow || OnPause() || !TakeUp(id)) return;
        ActionSystemController.AddAction(WindowPriority, _ => Answer(), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    void Answer()
    {
        Data.AlreadyShownFirstWindow = true;
        ShowOffer();
    }
}
