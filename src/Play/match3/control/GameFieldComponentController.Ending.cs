using System.Globalization;
using System.Numerics;
using core;
using engine.tasks;
using engine.tweens;
using level;
using level.prelose;
using match3.model;
using model.config;
using sound;

namespace match3.control;

/// <summary>What follows an attempt: the reward, the offer of more moves, or another attempt.</summary>
partial class GameFieldComponentController
{
    /// <summary>Seconds for which the "out of moves" banner is shown.</summary>
    const float OutOfMovesTime = 1.5f;

    const float PanelsFadeTime = 0.4f;

    /// <summary>Whether no moves are left, and the player has not yet chosen between buying more and giving up.</summary>
    public bool IsOutOfMoves { get; private set; }

    /// <summary>Whether the level is won, even if pieces are still moving.</summary>
    public bool IsWon =>
        _gameFieldLogicController.LogicCore.GameEndResult == LevelData.END_RESON.WIN || SystemController.User.LevelData is { winReward: not null };

    /// <summary>Whether the player can give up. Not during a tutorial, or after a win.</summary>
    public bool MayQuit() => !IsTutorialActive && !IsWon;

    public void NoteWin() => WinController.Begin(Level, CountCoins(Level));

    public void ShowWinSplashWindow(Action onClose, Action onSkip)
    {
        WinController.Store(Level, CountCoins(Level));
        _gameFieldViewController.Dance();
        SystemController.ViewManager.ShowPanels = false;
        SystemController.ViewManager.Show<Match3WinSplashWindow, Match3WinSplashWindowParams>(
            Window.Match3WinSplashWindow, new Match3WinSplashWindowParams(onClose, onSkip));
    }

    /// <summary>Called when the player skips magic time.</summary>
    public void SkipMagicTime()
    {
        SystemController.ViewManager.HidePanels(instant: false);
        SeeOff(PanelsFadeTime);
        _gameFieldLogicController.Ending.SkipMagicTime(PanelsFadeTime).Forget();
    }

    /// <summary>Lets the board drop out of the screen.</summary>
    public void SeeOff(float duration) => _gamefield.TweenBy(new Vector2(0, -VisibleHeight * CellSize * 1.5f), duration).WithEase(Ease.InBack);

    public void WinGame()
    {
        DeActivateBooster();
        SystemController.ViewManager.SetInputEnabled(InputSource.GameFieldProcessChest, true);
        TakeWin();
        SoundManager.StopSoundsByType(AudioMixerType.Any, immediate: false);
        if (VersionUtility.IsMetaOffVersion()) RestartPlaytest().Forget();
        else ShowNextWindow().Forget();
    }

    /// <summary>Counts a win that is still being celebrated when the player closes the game.</summary>
    public void CountWin()
    {
        if (_gameFieldLogicController.LogicCore is { GameEndResult: LevelData.END_RESON.WIN }) TakeWin();
    }

    public async Task LoseGame(float delay)
    {
        var views = SystemController.ViewManager;
        SoundManager.StopSoundsByType(AudioMixerType.Music, immediate: false);
        SoundManager.Play(AudioClipType.sss);
        views.Show(UiPanel.Match3OutOfMovesPanel);
        await Wait.Seconds(delay + OutOfMovesTime, _gameFieldLogicController.AttemptEnd);
        views.Hide(UiPanel.Match3OutOfMovesPanel);
        DeActivateBooster();
        views.SetInputEnabled(InputSource.GameFieldProcessChest, true);
        IsOutOfMoves = true;
        views.Show<PreloseWindowController, QuitLevelWindowArguments>(Window.PreloseWindow, new QuitLevelWindowArguments());
    }

    /// <summary>Continues the game after the player has bought moves.</summary>
    public void ContinueGameAfterMovesPurchase()
    {
        IsOutOfMoves = false;
        SystemController.User.restoredMovesCount = 0;
        _gameFieldLogicController.ContinueGameAfterMovesPurchase();
        SoundManager.Play(VeilmarkSoundController.GetActualMusicClipType(), AudioMixerType.Music);
    }

    /// <summary>Ends the attempt and clears the board, for another attempt or because the player leaves.</summary>
    public Task PrepareToRestart() => _preparing ??= ClearBoard();

    /// <summary>Whether the player has lost or left the level and the board is gone, so that another attempt or scene comes next.</summary>
    public bool IsAttemptLost => _preparing != null && _destroying == null && _restarting is not { IsCompleted: false };

    public Task Restart() => _restarting is { IsCompleted: false } ? _restarting : _restarting = StartNextAttempt();

    async Task StartNextAttempt()
    {
        await PrepareToRestart();
        if (_destroying != null) return;
        _preparing = null;
        IsOutOfMoves = false;
        Node.LocalPosition = default;
        Node.ActiveSelf = true;
        var level = Level;
        PrepareField(level);
        Features.Get<StartLevelController>().ActivateCheatBoosters();
        VfxController?.Activate(HasGoldenMultis);
        BeginAttempt(level, isRestart: true);
        _gameFieldViewController.ShowEntrance(0);
        GetReady(0).Forget();
    }

    async Task ClearBoard()
    {
        EndAttempt();
        for (int i = 0; i < 3; i++) await Wait.NextFrame();
        await _gameFieldViewController.Dispose(isRestart: true);
        VfxController?.MoveAllToPool();
        Node.ActiveSelf = false;
        await Wait.Seconds(0.2);
    }

    void TakeWin() => WinController.Take(Level, CountCoins(Level));

    /// <summary>Returns the coins that the level has paid so far.</summary>
    int CountCoins(LevelData level) => level.isBonus
        ? level.goals.Find(static goal => goal.type == GoalData.GOAL_TYPE.BONUS)?.Reached ?? 0
        : SystemController.SystemModel.Balance.GetLevelReward(Features.Get<StartLevelController>().GetLevelDifficult())
            + _gameFieldLogicController.Ending.MagicTimeActivablesReward;

    async Task ShowNextWindow()
    {
        var views = SystemController.ViewManager;
        if (views.IsShowing(Window.PreloseWindow)) views.Hide(Window.PreloseWindow);
        if (!Features.All<IHaveWinWindow>().Any(feature => feature.TryShowWinWindow(Level, ShowReward))) ShowReward(Window.Empty);
        await Destroy();

        void ShowReward(Window hidden) => views.Show(Window.CompletedLevelMagicTime, withHide: hidden);
    }

    /// <summary>Without a world to return to, starts the next level, or repeats the current one.</summary>
    async Task RestartPlaytest()
    {
        if (TestSwitches.Current.AutosaveReplay && GameRecords.Controller.ReplayFile == null) GameRecords.Controller.SaveMatch3Replay().Forget();
        while (TestSwitches.Current.PlayList.TryDequeue(out string? name))
        {
            if (!await TryLoad(name)) continue;
            await SystemController.ViewManager.Show(Scene.Match3, needToRestartScene: true);
            return;
        }
        if (TestSwitches.Current.PlayNextAutomatically > 0
            && int.TryParse(Path.GetFileNameWithoutExtension(Level.levelName), CultureInfo.InvariantCulture, out int number))
        {
            await TryLoad((number + TestSwitches.Current.PlayNextAutomatically).ToString(CultureInfo.InvariantCulture));
            await SystemController.ViewManager.Show(Scene.Match3, needToRestartScene: true);
            return;
        }
        await Restart();

        static Task<bool> TryLoad(string name) => Features.Get<StartLevelController>().TryLoadLevelByNameOrPath(name);
    }
}
