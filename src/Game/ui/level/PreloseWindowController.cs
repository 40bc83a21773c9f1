/*
 * Offers more moves for money once the level has run out of them, and otherwise leads on to the
 * window of the lost level. The texts and the offer are filled in when the links are prepared,
 * from the level's goals and the PreloseController. Continue buys and hides the window, while
 * GiveUp reports the loss, loads and then swaps windows. Both share _closeInProgress, so only the
 * first of them to get through has any effect.
 */
using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using game.flow;
using match3.model;
using model.config;
using model.content;
using ui.hud;
using views;

namespace ui.level;

/// <summary>The moves are spent: more of them for money, or the level is lost.</summary>
public sealed class PreloseWindowController : BaseUIController<QuitLevelWindowArguments>
{
    const string TextKey = "Match3LevelPrefailedWindow_Text";

    [Bound] Button _giveUpButton, _continueButton;
    [Bound] Node _goalsPanel, _offer;
    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] Label _movesCountTextField, _price, _goalsDescription, _money;
    PreloseController _preloseController = null!;
    QuitLevelWindowArguments? _argument;
    /// <summary>
    /// Set by the first successful way out and not reset in this class.
    /// </summary>
    bool _closeInProgress;

    public override AudioClipType GetSoundOnopen() => AudioClipType.prelose_cloud_popup;

    /// <summary>How close the player has come.</summary>
    public static string GetVerdict(IReadOnlyList<GoalData> goals)
    {
        // Bonus goals count neither as open nor towards the share.
        var counted = goals.Where(static goal => goal.type != GoalData.GOAL_TYPE.BONUS).ToList();
        int reached = counted.Count(static goal => goal.IsGoalReached);
        // The cast keeps the fraction. Without counted goals this is 0 / 0, which gives NaN and no
        // exception, and the verdict is then settled by the number of open goals.
        double share = counted.Sum(static goal => (double)goal.Reached) / counted.Sum(static goal => (double)goal.count);
        // At most one open goal, or 90 percent of the total, is very close. Three goals of 10 that
        // stand at 10, 5 and 0 leave two open with a share of 0.5, so one reached goal makes it
        // "_close".
        return counted.Count - reached < 2 || share >= 0.9 ? TextKey + "_very_close" : reached > 0 ? TextKey + "_close" : TextKey;
    }

    protected override void PrepareLinks()
    {
        _preloseController = SystemController.GameController.PreloseController;
        foreach (var goal in SystemController.User.LevelData!.goals) _goalPrefab.Clone(goal, _goalsPanel, Match3GoalPresenter.Format.Prelose);
        _goalsDescription.Text = LocalizationManager.GetTranslation(GetVerdict(SystemController.User.LevelData.goals));
        ShowOffer(_preloseController.GetPrice());
        _continueButton.Clicked.Add(Continue);
        _giveUpButton.Clicked.Add(() => GiveUp().Forget());
    }

    protected override void HandleArguments(QuitLevelWindowArguments? argument) => _argument = argument;

    void ShowOffer(MovesPurchaseModel? offer)
    {
        // No offer hides both the panel and the continue button, which leaves giving up.
        _offer.ActiveSelf = _continueButton.Node.ActiveSelf = offer != null;
        if (offer == null) return;
        var money = SystemController.User.money;
        _movesCountTextField.Text = string.Create(CultureInfo.InvariantCulture, $"+{offer.RewardModel?.GetRewardByType(RewardType.moves)?.Value ?? 0}");
        _price.Text = offer.price.Value.ToString(CultureInfo.InvariantCulture);
        _money.Text = money.GetViewValue(MoneyData.Types.Hard).ToString(CultureInfo.InvariantCulture);
        // The price stays visible to a player who can't afford it; only the button is disabled.
        _continueButton.Interactable = money.EnoughMoney(offer.price);
    }

    void Continue()
    {
        // A failed purchase leaves the flag unset, so the player can try again or give up.
        if (_closeInProgress || !_preloseController.TryBuy()) return;
        _closeInProgress = true;
        StatisticController.SendActionsEvent("pre_lose", "buy_moves");
        SystemController.ViewManager.Hide(Window.PreloseWindow);
    }

    async Task GiveUp()
    {
        if (_closeInProgress) return;
        // Set before the await, so clicks during the loading are ignored.
        _closeInProgress = true;
        StatisticController.SendActionsEvent("pre_lose", "quit_close");
        _argument?.Callback?.Invoke();
        _preloseController.OnQuit("lose");
        await SystemController.GameController.StartLevelController.LoadNextLevel();
        // The window opened here reads the level data as it is prepared, so it must wait for the
        // loading.
        SystemController.ViewManager.Show(Window.LevelFailed, withHide: Window.PreloseWindow);
    }
}
