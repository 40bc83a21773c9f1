using System.Globalization;
using analytics;
using core;
using engine.tasks;
using match3.control;
using match3.model;
using model.config;
using model.content;
using model.user;
using server;

namespace game.flow;

/// <summary>The end of an attempt that is not won: more moves for money, or leaving the level and a life behind.</summary>
public sealed class PreloseController : BaseController
{
    MovesPurchaseModel? _currentPrice;

    static LevelData Level => SystemController.User.LevelData!;

    static GameFieldComponentController? Screen => SystemController.ViewManager.GetSceneController<GameFieldComponentController>();

    /// <summary>The present offer. Each purchase in an attempt leads to the next one; who has tried the level often gets more.</summary>
    public MovesPurchaseModel? GetPrice()
    {
        var offers = SystemModel.Balance.MovesPrices;
        if (offers.Count == 0) return _currentPrice = null;
        var offer = offers[Math.Min(Level.MovesPurchaseCount, offers.Count - 1)];
        _currentPrice = new MovesPurchaseModel { price = offer.price, itemType = offer.itemType, RewardModel = offer.RewardModel?.Copy() };
        if (_currentPrice.RewardModel?.GetRewardByType(RewardType.moves) is { } moves)
            moves.Value += SystemModel.Balance.GetAdditionalMovesByAttempt(SystemController.User.gameData!.LevelAttempts);
        return _currentPrice;
    }

    /// <summary>Pays for the offer and lets play go on; false when the player cannot afford it.</summary>
    public bool TryBuy()
    {
        if (_currentPrice is not { } offer || !SystemController.User.money.SpendMoney(offer.price, 0)) return false;
        int count = ++Level.MovesPurchaseCount;
        var items = offer.RewardModel?.rewards ?? [];
        var statistics = new RewardStatisticData("purchase_moves", count.ToString(CultureInfo.InvariantCulture));
        SystemController.GameController.RewardController.ApplyReward(
            new RewardModel { rewards = [.. items.Where(static item => item is not StartBoosterRewardItem)] }, RewardSource.MOVES_PURCHASE, statistics, forceRelease: true);
        Level.ActivateStartBoosters(LevelData.StartBoosterSourceType.BoughtAfterLose, [.. items.OfType<StartBoosterRewardItem>().Select(static item => item.boosterType)]);
        Screen?.ContinueGameAfterMovesPurchase();
        return true;
    }

    /// <summary>Leaving an ordinary level costs a life. Daily ones and those of events do not.</summary>
    public bool CostsLife() => !Level.isDaily && !SystemController.User.gameData!.IsCustomLevel()
        && LifeController.GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene) == LifeDataType.Default;

    /// <param name="quitType">lose or quit.</param>
    public void OnQuit(string quitType)
    {
        LifeController.SetLevelOpened(false);
        if (CostsLife()) LifeController.SpendLife();
        StatisticController.SendLevelEvent(quitType, Screen?.LogicController.GetStatistics());
        Screen?.PrepareToRestart().Forget();
    }
}
