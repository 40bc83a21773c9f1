using clans;
using core;
using engine.tasks;
using events;
using model.config;
using model.events.local;

namespace sales;

/// <summary>Two packs for members of a clan. The sale ends when the player leaves it.</summary>
[Runs(LocalEventType.ClanOffer)]
public sealed class ClanOfferSaleController(ProductSaleModel proto) : TwoProductSaleController(proto)
{
    public override string StatisticsSendName => "clan_offer_sale_window";

    protected override string IconStatisticName => "two_product_sale_icon";

    public override void Init()
    {
        base.Init();
        Features.Get<ClansController>().LeftFromClan += OnLeftFromClan;
    }

    public override void Dispose()
    {
        Features.Get<ClansController>().LeftFromClan -= OnLeftFromClan;
        base.Dispose();
    }

    void OnLeftFromClan() => EndAfterPayment().Forget();

    /// <summary>The player may be put out of the clan while they pay.</summary>
    async Task EndAfterPayment()
    {
        if (IsPaying) await Wait.While(static () => IsPaying);
        if (HasGone) return;
        SystemController.ViewManager.AsyncHide(Proto.MainWindow).Forget();
        End();
    }
}
