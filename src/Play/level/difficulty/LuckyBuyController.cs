using analytics;
using core;
using model.config;

namespace level.difficulty;

/// <summary>Marks attempts in which the player has bought moves, for the statistics.</summary>
public sealed class LuckyBuyController : BaseController, IAddToStatistics
{
    public LuckyBuyController()
    {
        if (IsAvailable()) StatisticController.SendActionsEvent("lucky_buy", "init");
    }

    public bool IsAvailable() => SystemModel.LuckyBuyModel is { available: true };

    public bool IsActive() => IsAvailable() && SystemController is { ViewManager.CurrentScene: Scene.Match3, User.LevelData.MovesPurchaseCount: > 0 };

    void IAddToStatistics.AddTo(BaseStatisticEvent one)
    {
        if (one is ExtendedStatisticEventWithLevelData played) played.is_lucky_purchase = IsActive() ? 1 : 0;
    }

    /// <summary>Called when the player has bought moves.</summary>
    public void Activate()
    {
        if (IsAvailable()) StatisticController.SendActionsEvent("lucky_buy", "activate");
    }
}
