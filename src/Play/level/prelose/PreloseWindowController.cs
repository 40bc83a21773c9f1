/*
 * Runs the window in which the player buys moves, watches an advert or gives the level up.
 * PrepareLinks reads the price and fills the offer, which adds up _movesCount; HandleArguments
 * needs that sum to decide on the animation of additional moves. MakeShowAnimation then brings in
 * the character, the goals and the event icons. Continue, GiveUp and ContinueAfterAd are the ways
 * out, and _closeInProgress lets only one of them proceed. Report sends the shared counters with
 * each action, so the order of reports and changes matters.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using hud;
using level.kinds;
using level.panels;
using match3.model;
using model.config;
using rewards;
using shop;
using sound;
using views;
using views.colors;
using views.kit.flares;
using views.kit.recipes;

namespace level.prelose;

/// <summary>Offers more moves when none are left. Otherwise the level is lost.</summary>
public sealed partial class PreloseWindowController : BaseUIController<QuitLevelWindowArguments>
{
    const string TextKey = "Match3LevelPrefailedWindow_Text";
    const float GoalsDelay = 0.25f, GoalsStep = 0.1f, PopTime = 0.3f, AddMovesDelay = 0.7f;

    [Bound] Button _giveUpButton, _continueButton;
    [Bound] ColorableWindow _colorableWindow;
    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] Node _goalsPanel, _offer, _rewards, _movesBonus, _vuz, _stake;
    [Bound] Label _movesCountTextField, _price, _goalsDescription, _giveUpText;
    [Bound] UIFlare _continueButtonFlare;
    [Bound] PreloseWindowAddMovesAnimationController _addMovesAnimation;
    [Bound] PreloseWindowStagesPanel _stages;
    [Bound] EventsIconsPanelController _events, _offers;
    MovesPurchaseModel? _currentPrice;
    /// <summary>
    /// _movesCount is the sum of moves in the offer. _quitTaps counts only the taps on giving up
    /// that were answered with another stage, and _stageIndex follows the stage shown last.
    /// </summary>
    int _movesCount, _quitTaps, _stageIndex;
    /// <summary>
    /// _closeInProgress is set by whichever way out comes first, and the others check it before
    /// they act.
    /// </summary>
    bool _closeInProgress, _hasStake;

    static PreloseController Controller => Features.Get<PreloseController>();
    static LevelData Level => SystemController.User.LevelData!;

    /// <summary>No sound here: <see cref="HandleArguments"/> plays the right one after the music has ended.</summary>
    public override AudioClipType GetSoundOnopen() => AudioClipType.None;

    /// <summary>Returns a text about how close the player was to winning.</summary>
    public static string GetVerdict(IReadOnlyList<GoalData> goals)
    {
        var counted = goals.Where(static goal => goal.type != GoalData.GOAL_TYPE.BONUS).ToList();
        int reached = counted.Count(static goal => goal.IsGoalReached);
        // Progress is pooled over the goals: 10 of 10 and 9 of 10 give 19 / 20 = 0.95, very close;
        // 10 of 10 and 2 of 10 give 0.6, which is close because one goal is reached. Without
        // counted goals, 0 / 0 is NaN, fails the comparison and leads to the plain text.
        double share = counted.Sum(static goal => (double)goal.Reached) / counted.Sum(static goal => (double)goal.count);
        // A single remaining goal may still be far from complete.
        return share >= 0.9 ? TextKey + "_very_close" : reached > 0 ? TextKey + "_close" : TextKey;
    }

    public override Task Show()
    {
        SystemController.ViewManager.Show(LevelKind.Current.LivesPanel);
        HardCurrencyPanelInitializer.InitHardCurrencyPanel(ThisWindow, () => Controller.ShowAgain(), isFirstSibling: false, Controller.BankCloseAction);
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        _stages.HideBubble();
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _colorableWindow.SetColor(LevelKind.Current.Color);
        // Must come before ShowOffer, which reads the price and leaves the offer hidden when it is
        // null.
        _currentPrice = Controller.GetPrice();
        ShowOffer();
        ShowAdOffer();
        // Before the stages choose what the later reports name.
        Report("show");
        if (!VersionUtility.IsMetaOffVersion()) _stages.Init();
        _goalsDescription.Text = LocalizationManager.GetTranslation(GetVerdict(Level.goals));
        _continueButton.Clicked.Add(Continue);
        _giveUpButton.Clicked.Add(() => GiveUp().Forget());
        // A level kind may add a stake with its own leave button. That button takes the same path
        // as the usual one, including the stages.
        if (LevelKind.Current.AddToOffer(_stake) is { } leaveButton)
        {
            _hasStake = true;
            leaveButton.Clicked.Add(() => GiveUp().Forget());
        }
    }

    protected override void HandleArguments(QuitLevelWindowArguments? argument)
    {
        // Kept in the controller until GiveUp calls it. Opening without an argument clears an
        // earlier callback.
        Controller.GiveUpCallback = argument?.Callback;
        // When the window comes back after an inner window, the sound and the additional moves are
        // not repeated. The flag is reset below, so it counts for one opening only.
        if (!Controller.AfterInnerWindow)
        {
            SoundManager.Play(AudioClipType.prelose_cloud_popup);
            int additionalMoves = SystemController.SystemModel.Balance.GetAdditionalMovesByAttempt(SystemController.User.gameData!.LevelAttempts);
            if (additionalMoves > 0 && _movesCount > 0) ShowAddMoves(additionalMoves).Forget();
        }
        Controller.AfterInnerWindow = false;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The character has its own animation, separate from the window.
        _vuz.ActiveSelf = true;
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlide(_vuz, delay: 0));
        float start = GoalsDelay;
        foreach (var goal in Level.goals)
        {
            // The goals pop in one after another, and the icons follow the last: three goals start
            // at 0.25, 0.35 and 0.45, the icons at 0.55 seconds.
            var presenter = _goalPrefab.Clone(goal, _goalsPanel, Match3GoalPresenter.Format.Prelose).Node;
            sequence.Insert(start, presenter.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
            start += GoalsStep;
        }
        // Possible losses replace the events.
        foreach (var icons in _hasStake ? [_offers] : new[] { _events, _offers }) sequence.InsertCall(start, () => icons.Show().Forget());
        FlareUtility.GetFlareSequence(sequence, _continueButtonFlare, firstStartDelay: 1);
        // Relies on ShowAdOffer having run, since that activates the button.
        if (_adsButton.Node.ActiveSelf) FlareUtility.GetFlareSequence(sequence, _watchAdsButtonFlare, firstStartDelay: 1.2f);
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_vuz, delay: 0, duration: 0.3f));
    }

    void ShowOffer()
    {
        _offer.ActiveSelf = _continueButton.Node.ActiveSelf = _currentPrice != null;
        _price.Text = _currentPrice?.price.Value.ToString(CultureInfo.InvariantCulture) ?? "";
        foreach (var item in _currentPrice?.RewardModel?.rewards ?? [])
        {
            // Moves are summed into one number, and other rewards get a picture each. The sum is
            // never reset here, so a second call would count the moves twice.
            if (item.Type == RewardType.moves) _movesCount += item.Value;
            else _rewardPrefab.Clone(item, _rewards);
        }
        ShowMoves(_movesCount);
    }

    void ShowMoves(int count) => _movesCountTextField.Text = string.Create(CultureInfo.InvariantCulture, $"+{count}");

    /// <summary>Gives more moves to players with many attempts, and lets them fly to the others. Blocks taps until they arrive.</summary>
    async Task ShowAddMoves(int additionalMoves)
    {
        // The additional moves are already part of the total. With 7 in the offer and 2 of them
        // additional, the label shows +5 until the badge lands, then +7.
        ShowMoves(_movesCount - additionalMoves);
        SystemController.ViewManager.SetInputEnabled(InputSource.PreloseWindowAddMoves, false);
        try
        {
            await Wait.Seconds(AddMovesDelay);
            // The window can go away during each wait. Returning inside the try still unblocks the
            // input in the finally block.
            if (!UiActive()) return;
            await _addMovesAnimation.ShowAnimation(additionalMoves, _movesBonus.Position);
            if (!UiActive()) return;
            ShowMoves(_movesCount);
            _movesBonus.PunchScale(new Vector2(-0.5f), 0.5f).WithEase(Ease.OutBack);
        }
        finally
        {
            SystemController.ViewManager.SetInputEnabled(InputSource.PreloseWindowAddMoves, true);
        }
    }

    void Continue()
    {
        if (_closeInProgress || HideInProcess || _currentPrice is not { } offer) return;
        // Sent before the purchase is tried, so it also counts taps that only lead to the bank.
        Report("buy_moves", Level.MovesPurchaseCount);
        if (!Features.Get<BankController>().TryPurchaseVirtualItem(offer, 0))
        {
            // _closeInProgress is still false here, so the player can tap again after the bank.
            Features.Get<BankController>().Open(Controller.GetBankOpenParameters(), ThisWindow);
            return;
        }
        _closeInProgress = true;
        Close();
        Controller.OnPurchaseSuccess();
    }

    async Task GiveUp()
    {
        if (_closeInProgress || HideInProcess) return;
        Report("quit_close");
        // While there is another stage, a tap only shows it. With one stage left, the first tap
        // reports 0 quit taps and shows it; the second reports 1 and leaves.
        if (_stages.TryShowNextStage())
        {
            _quitTaps++;
            _stageIndex = _stages.CurrentStageIndex;
            // The button now answers the question of the bubble.
            _giveUpText.Text = LocalizationManager.GetTranslation("Prelose_GiveUpAnyway");
            return;
        }
        // Set before the callback and the waits below, so that neither another tap nor a finished
        // advert can act on a level that is being left.
        _closeInProgress = LocalLock = true;
        Controller.GiveUpCallback?.Invoke();
        // Decided before OnQuit, so that nothing it changes can affect the branch below.
        bool canRetry = LevelKind.Current.CanRetry && !VersionUtility.IsMetaOffVersion();
        Controller.OnQuit("lose");
        SoundManager.Play(AudioClipType.level_start_after_lose);
        if (!canRetry)
        {
            await Features.Get<StartPlayController>().LeaveLevel(ThisWindow);
            return;
        }
        await Features.Get<StartLevelController>().LoadNextLevel();
        // Shown only after loading has finished; this window stays until then and is hidden by the
        // same call.
        SystemController.ViewManager.Show(Window.LevelFailed, withHide: ThisWindow);
    }

    /// <summary>
    /// The purchases argument is 0 except for buy_moves, while the level's own purchase count goes
    /// with every report.
    /// </summary>
    void Report(string action, int purchases = 0) =>
        StatisticController.SendActionsEvent("pre_lose", action, _quitTaps, purchases, _stageIndex, _movesCount,
            Level.MovesPurchaseCount, SystemController.User.gameData!.IsChallenge() ? 1 : 0, _stages.WinPointProviderName, ThisWindow.ToString());
}
