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
using services;
using shop;

namespace level.prelose;

/// <summary>Handles the end of an attempt without a win: the player buys more moves, or leaves the level and loses a life.</summary>
public sealed class PreloseController : BaseController
{
    MovesPurchaseModel? _currentPrice;
    bool _hasLostLife;

    /// <summary>Raised when the player has given up or left the level.</summary>
    public event Action? OnQuitEvent;

    /// <summary>Raised in the same cases, but only for levels that cost something: a life if lost, or energy in advance.</summary>
    public event Action? LevelLost;

    /// <summary>Whether the player returns to the offer from another window.</summary>
    public bool AfterInnerWindow { get; set; }

    /// <summary>Called when the player gives up the level.</summary>
    public Action? GiveUpCallback { get; set; }

    /// <summary>Whether the offer is open. The window may still be closing when the world is already shown.</summary>
    public static bool IsShown => SystemController.ViewManager is { CurrentScene: Scene.Match3 } views && views.IsShowing(Window.PreloseWindow);

    static LevelData Level => SystemController.User.LevelData!;

    static GameFieldComponentController? Screen => SystemController.ViewManager.GetSceneController<GameFieldComponentController>();

    /// <summary>Returns the current offer. Each purchase in an attempt leads to the next one, and players with many attempts get more moves.</summary>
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

    /// <summary>Adds the purchased moves and continues the level.</summary>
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

    /// <summary>Returns the place with the highest level that the player has completed; null if there is none. Places are listed by rising level.</summary>
    public static QuitLevelAdState? GetRightPlacementState()
    {
        int next = SystemModel.Match3Levels.GetNextLevelIdent(SystemController.User.MaxCompletedMatch3Level);
        return Features.Get<BaseAdvertisingController>().GetPlacementsState<QuitLevelAdState>()
            .Where(static place => place.GetModel() != null).TakeWhile(place => place.GetModel()!.MinLevel < next).LastOrDefault();
    }

    /// <summary>Whether moves are offered for an advert: once in an attempt, to players who cannot pay. Call <see cref="GetPrice"/> first.</summary>
    public bool CheckAdAvailable() =>
        _currentPrice is { } offer && !SystemController.User.money.EnoughMoney(offer.price) && GetRightPlacementState() is { } place
        && Features.Get<BaseAdvertisingController>().AdPlacementAvailable(place) && place.IsAvailableByTime() && !place.IsSameLevelKey(Level.levelKey);

    /// <summary>Adds the moves of an advert and continues the level. The price of more moves does not rise.</summary>
    public static void OnAdSuccess(QuitLevelAdState place)
    {
        Level.AddPurchasedMoves(place.GetModel()!.Moves);
        place.SetShownLevelKey(Level.levelKey);
        Screen?.ContinueGameAfterMovesPurchase();
    }

    /// <summary>Returns the player from the bank to the offer, or continues at once if they can now afford it.</summary>
    public BankOpenParameters GetBankOpenParameters() => new(BankWindowCallback, BankCloseAction);

    /// <summary>Shows the offer again, without the sounds of the first time.</summary>
    public void ShowAgain(Window withHide = Window.Empty)
    {
        if (Screen == null) return;
        AfterInnerWindow = true;
        SystemController.ViewManager.Show<PreloseWindowController, QuitLevelWindowArguments>(
            Window.PreloseWindow, new QuitLevelWindowArguments(GiveUpCallback), withHide: withHide);
    }

    public void BankCloseAction() => ShowAgain(Window.Bank);

    /// <param name="quitType">"lose" or "quit".</param>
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
        SystemController.UserController.SaveUserData().Forget();
    }

    /// <summary>Returns whether the last level cost a life that the player has not been shown yet, and marks it as shown.</summary>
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
