using core;
using engine.tasks;
using model.config;
using services;

namespace samples;

/// <summary>A provider that always has an advert. It shows nothing while the advert runs.</summary>
public sealed class SampleAdverts : BaseAdvertisingController
{
    /// <summary>Seconds.</summary>
    public const int Length = 2;

    /// <summary>How the next adverts end.</summary>
    public BaseAdResult Result { get; set; } = new(Loaded: true, Shown: true, WithReward: true);

    /// <summary>Number of adverts that have begun.</summary>
    public int Started { get; private set; }

    /// <summary>Replaces the game's provider. Also starts servers, because most adverts are only offered when their time is known.</summary>
    public static async Task<SampleAdverts> Join(ISystemController game)
    {
        await ClanSamples.StartServer(game);
        await game.ServerController.TrySyncTime();
        var adverts = new SampleAdverts();
        game.GameController.SetAdvertisingController(adverts);
        return adverts;
    }

    public override bool IsAdAvailable(AdPlacementData data) => true;

    public override async Task<BaseAdResult> ShowAd(ADPlacementState placement)
    {
        Started++;
        await Wait.Seconds(Length);
        if (Result.Shown) AdWatched(placement);
        return Result;
    }
}
