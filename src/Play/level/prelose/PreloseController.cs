using System.Globalization;
using analytics;
using core;
using engine;
using engine.tasks;
using level.difficulty;
using level.kinds;
using match3.control;
using match3.model;
using model.config;
using model.content;
using model.user;
using rewards;
using shop;

namespace level.prelose;

/// <summary>The end of an attempt that is not won: more moves for money, or leaving the level and a life behind.</summary>
public sealed class PreloseController : BaseController
{
    MovesPurchaseModel? _currentPrice;
    bool _hasLostLife;

    /// <summary>Raised when the player has given the level up or left it.</summary>
    public event Action? OnQuitEvent;

    /// <summary>The same for levels that cost something: a life when they are lost, or energy in advance.</summary>
    public event Action? LevelLost;

    /// <summary>The player comes back to the offer from another window.</summary>
    public bool AfterInnerWindow { get; set; }

    /// <summary>Called when the player gives the level up.</summary>
    public Action? GiveUpCallback { get; set; }

    /// <summary>The player is being asked. The window may still be on its way out when the world is there.</summary>
    public static bool IsShown => SystemController.ViewManager is { CurrentScene: Scene.Match3 } views && views.IsShowing(Window.PreloseWindow);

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

    /// <summary>Gives what the player has just paid for and lets play go on.</summary>
    public void OnPurchaseSuccess()
    {
        if (_currentPrice is not { } offer || Screen == null) return;
        int count = ++Level.MovesPurchaseCount;
        Features.Get<LuckyBuyController>().Activate();
        var items = offer.RewardModel?.rewards ?? [];
        var statistics = new RewardStatisticData("purchase_moves", count.ToString(CultureInfo.InvariantCulture));
        Features.Get<RewardController>().ApplyReward(
            new RewardModel { rewards = [.. items.Where(static item => item is not StartBoosterRewardItem)] },
            RewardSource.MOVES_PURCHASE, statistics, forceRelease: true);
        Level.ActivateStartBoosters(
            LevelData.StartBoosterSourceType.BoughtAfterLose, [.. items.OfType<StartBoosterRewardItem>().Select(static item => item.boosterType)]);
        Screen?.ContinueGameAfterMovesPurchase();
    }

    /// <summary>From the bank the player comes back to the offer, or goes on at once when he can now pay for it.</summary>
    public BankOpenParameters GetBankOpenParameters() => new(BankWindowCallback, BankCloseAction);

    /// <summary>Shows the offer again, without the noise of its first time.</summary>
    public void ShowAgain(Window withHide = Window.Empty)
    {
        if (Screen == null) return;
        AfterInnerWindow = true;
        SystemController.ViewManager.Show<PreloseWindowController, QuitLevelWindowArguments>(
            Window.PreloseWindow, new QuitLevelWindowArguments(GiveUpCallback), withHide: withHide);
    }

    public void BankCloseAction() => ShowAgain(Window.Bank);

    /// <param name="quitType">lose or quit.</param>
    public void OnQuit(string quitType)
    {
        var kind = LevelKind.Current;
        LifeController.SetLevelOpened(false);
        _hasLostLife = kind.CostsLife && !SystemController.User.additionalLives.IsEndless(LifeDataType.Default);
        if (kind.CostsLife) LifeController.SpendLife();
        StatisticController.SendLevelEvent(quitType);
        OnQuitEvent.Tell();
        if (!kind.IsFree) LevelLost.Tell();
        Features.Get<RewardsMultiplierController>().TryToDropSaved();
        Screen?.PrepareToRestart().Forget();
        kind.GiveUp();
        SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
    }

    /// <summary>Whether the last level has cost a life of which the player has not been told.</summary>
    public bool TakeLostLife()
    {
        bool has = _hasLostLife;
        _hasLostLife = false;
        return has;
    }

    void BankWindowCallback()
    {
        if (_currentPrice is { } offer && Features.Get<BankController>().TryPurchaseVirtualItem(offer, 0)) OnPurchaseSuccess();
        else ShowAgain();
    }
}
