using model.config;

namespace services;

/// <summary>Replaces adverts, which do not exist on a desktop.</summary>
public sealed class MockAdvertisingController : BaseAdvertisingController
{
    public override bool IsAdAvailable(AdPlacementData data) => false;

    public override Task<BaseAdResult> ShowAd(ADPlacementState placement)
    {
        AdWatched(placement);
        return Task.FromResult(new BaseAdResult(Loaded: false, Shown: false, WithReward: true));
    }
}
