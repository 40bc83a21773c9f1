using core;
using engine;
using engine.tasks;
using level.panels;
using match3.model;
using match3.rules;
using match3.rules.board;
using model.config;
using sound;

namespace match3.control;

/// <summary>
/// What follows when the board has come to rest: the next move, or the end of the attempt. Every wait ends with the attempt.
/// </summary>
partial class GameFieldLogicController
{
    /// <summary>The text over an opened safe is seen so long.</summary>
    const float SafeTextEffectDuration = 0.6f;

    /// <summary>The panels leave in this time.</summary>
    const float PanelsFadeTime = 0.4f;

    /// <summary>For a look at what the saved moves have paid.</summary>
    const float PaymentPause = 0.4f;

    /// <summary>What the testers' board gives instead of a loss.</summary>
    const int DebugMoves = 5;

    /// <summary>Windows in the middle of which a level may end.</summary>
    static readonly Window[] WindowsOverBoard = [Window.BoosterPurchase, Window.PreloseWindow, Window.QuitLevelWindow, Window.Bank, Window.RewardsWindow];

    /// <summary>The last move is to be rewarded with a MULTI. Set by the game flow when it comes.</summary>
    public bool MultiPreLoseActive { get; set; }

    /// <summary>Raised when that move did not win the level, with whether a MULTI is there.</summary>
    public event Action<bool>? MultiPreLoseActivationResult;

    /// <summary>Coins for the moves and specials that were left.</summary>
    public int MagicTimeActivablesReward { get; private set; }

    public void LevelWinInvoke(float delay) => ExecuteInUpdate(() => _levelData?.LevelWinInvoke(), delay);

    public void ShowMultiPreLoseAnimation(int index) => ExecuteInUpdate(() => _viewController?.ShowChipShakeAnimation(index, 0, 0.5f, 0.5f, 2));

    /// <summary>Ends magic time, or all that is left of it, at once.</summary>
    public async Task SkipMagicTime(float duration)
    {
        if (Status is not (GameStatus.PLAY or GameStatus.MT)) return;
        Status = GameStatus.END;
        await Wait.Seconds(duration, AttemptEnd);
        await StopAndWinGame();
    }

    void EndStateLoop() => ExecuteInUpdate(EndStateLoopInUpdate);

    void EndStateLoopInUpdate()
    {
        ResetAutomatchCount();
        if (MkController.MkStatus == rules.GameFieldMkController.Status.Generated) MkController.StopChip();
        if (TestSwitches.Current.DebugMode && _logicCore.GameEndResult == LevelData.END_RESON.LOSE)
        {
            _logicCore.GameEndResult = LevelData.END_RESON.NONE;
            CheatMovesCount(DebugMoves);
        }
        else if (_logicCore.GameEndResult != LevelData.END_RESON.NONE) CheckGameEnd().Forget();
        else if (_tutorialIsOn) _baseController!.InvokeCheckTutorialNextStep();
        else GoOn();
    }

    async Task CheckGameEnd()
    {
        // Magic time that was skipped still comes to its end.
        if (Status == GameStatus.END) return;
        var views = SystemController.ViewManager;
        foreach (var window in WindowsOverBoard)
            if (views.IsShowing(window)) views.Hide(window);
        if (Status == GameStatus.PLAY || _levelData!.isBonus)
            await Wait.Seconds(Math.Max(0.1, _goalReachTime - GamefieldTime), AttemptEnd);

        if (_logicCore.GameEndResult == LevelData.END_RESON.LOSE) await Lose();
        else if (VersionOrigin.IsPlayTestVersion() || TestSwitches.Current.DebugMode) await EndGame();
        else if (Status == GameStatus.PLAY) Celebrate();
        else if (GetMagicTimeActivablesReward() is > 0 and var reward)
        {
            MagicTimeActivablesReward += reward;
            _logicCore.ContinueFromMagicTimeState();
        }
        else await EndGame();
    }

    async Task Lose()
    {
        Status = GameStatus.END;
        await CheckMultiPreLose();
        await _baseController!.LoseGame(0);
    }

    async Task CheckMultiPreLose()
    {
        if (!MultiPreLoseActive) return;
        MultiPreLoseActive = false;
        int index = _logicCore.FindMultiPreLoseIndex();
        MultiPreLoseActivationResult?.Invoke(index >= 0);
        if (index < 0) return;
        ShowMultiPreLoseAnimation(index);
        _logicCore.Recorder?.Rec(nameof(ShowMultiPreLoseAnimation), index);
        await Wait.Seconds(1, AttemptEnd);
    }

    /// <summary>The specials that are left pay out in magic time, the moves at once.</summary>
    void Celebrate()
    {
        int specials = GetMagicTimeActivablesReward(), moves = _logicCore.MovesCount * SystemModel.Balance.CoinsForMoves;
        MagicTimeActivablesReward = specials + moves;
        SoundManager.StopSoundsByType(AudioMixerType.Music, immediate: false);
        _baseController!.ShowWinSplashWindow(
            onClose: () =>
            {
                if (_disposed || Status != GameStatus.PLAY) return;
                if (specials == 0)
                {
                    EndWhenMovesHavePaid().Forget();
                    return;
                }
                Status = GameStatus.MT;
                ShowCoinsAsGoal();
                SystemController.ViewManager.Show(UiPanel.SkipMatch3Button);
                _logicCore.ContinueFromMagicTimeState();
            },
            onSkip: () => SkipMagicTime(0).Forget());
    }

    async Task EndWhenMovesHavePaid()
    {
        if (_logicCore.MovesCount > 0) await Wait.Seconds(ShowCoinsAsGoal() + PaymentPause, AttemptEnd);
        await EndGame();
    }

    /// <summary>The panel counts the coins of magic time on top of what the level pays anyway. Saved moves pay first, one after the other.</summary>
    /// <returns>Seconds until the last of them has paid.</returns>
    float ShowCoinsAsGoal()
    {
        if (_levelData!.isBonus) return 0;
        var coins = new GoalData { type = GoalData.GOAL_TYPE.BONUS, count = int.MaxValue };
        int levelReward = SystemModel.Balance.GetLevelReward(SystemController.GameController.StartLevelController.GetLevelDifficult());
        coins.Reach(levelReward, 0, null);
        _logicCore.GoalsController.SetMTGoal(coins);
        var panel = SystemController.ViewManager.Get<Match3GoalsPanelController>(UiPanel.Match3GoalsPanel);
        panel?.ChangeGoalToBonusOnMagicTimeStarted(coins);
        float end = 0;
        for (int move = 0; move < _logicCore.MovesCount; move++)
        {
            end = panel?.PayForMove(move, _logicCore.MovesCount) ?? 0;
            coins.Reach(SystemModel.Balance.CoinsForMoves, end, null);
        }
        return end;
    }

    /// <summary>What the specials now on the board are worth.</summary>
    int GetMagicTimeActivablesReward() => _logicCore.GetActivablesCount().Sum(kind => kind.count * MagicTimeActivableReward(kind.type));

    async Task EndGame()
    {
        if (Status == GameStatus.END) return;
        Status = GameStatus.END;
        await Wait.Seconds(Math.Max(0, Effects.Goals.GetLastSafeText() + SafeTextEffectDuration - GamefieldTime), AttemptEnd);
        Engine.Current.Clock.Scale = 1;
        SystemController.ViewManager.HidePanels(instant: false);
        await Wait.Seconds(PanelsFadeTime, AttemptEnd);
        await StopAndWinGame();
    }

    public async Task StopAndWinGame()
    {
        _logicCore.StopGame();
        // What the board has already asked for is counted; after that nothing must reach a level that is over.
        await Wait.NextFrame(AttemptEnd);
        _mainThread?.Close();
        Engine.Current.Clock.Scale = 1;
        _baseController!.WinGame();
    }
}
