using hud;
using views;

namespace sales;

/// <summary>The icon of an endless offer. Notifies tutorials when it first appears.</summary>
public sealed class InfiniteOfferIconController : EventIconPresenter
{
    public override void Init(HudIcon source)
    {
        base.Init(source);
        if (source.Owner is EndlessSaleController { Data.AlreadyStarted: false }) BaseUIController.TriggerCustomEvent("EndlessStart");
    }
}
