using core;
using engine.scene;
using views;

namespace events.challengelevels;

/// <summary>The medal of a challenge, next to the goals of the level.</summary>
public sealed class ChallengeLevelsMatch3GoalsPanel : BaseUIController
{
    [Bound] ChallengeMedal _medal;

    protected override void PrepareLinks()
    {
        if (Features.Find<ChallengeLevelsEventController>() is { Data: var games }) _medal.Init(games.currentStep, games, isRunning: true);
    }
}
