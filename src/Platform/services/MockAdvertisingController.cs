using model.config;

namespace services;

/// <summary>Replaces adverts, which do not exist on a desktop.</summary>
public sealed class MockAdvertisingController : BaseAdvertisingController
{
    public override bool IsAdAvailable(AdPlacementData data) => false;

    public override BaseAdResult ShowAd(ADPlacementState placement)
    {
        AdWatched(placement);
        return new BaseAdResult(Loaded: false, Shown: false, WithReward: true);
    }
}
