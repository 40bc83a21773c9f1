using core;
using engine;
using engine.tasks;
using level.difficulty;
using match3.model;
using match3.rules;
using static match3.model.RuntimeModel;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>Starts the game, waits for moves, and continues after the player has bought more.</summary>
partial class GameFieldLogicController
{
    /// <summary>Seconds until the offer is repeated if the player's purchase contained no moves.</summary>
    const float RepeatedOfferDelay = 0.5f;

    /// <summary>Moves that the testers' board adds instead of losing.</summary>
    const int DebugMoves = 5;

    /// <summary>Called once per attempt, when the player sees the board.</summary>
    public void StartGame()
    {
        if (_disposed || Status != GameStatus.INIT) return;
        Log(0, $"{nameof(GameFieldLogicController)} start {_levelData!.levelName} {_mainLoopTime:F2}s");
        Engine.Current.Clock.Scale = GameFieldConfig.TimeScale;
        Status = GameStatus.PLAY;
        if (IsRecording && GameRecords.Controller.TryStartReplay(this))
        {
            Status = GameStatus.REPLAY;
            return;
        }
        if (!TestSwitches.Current.DebugMode) BoostersController.FillStartBoosters(_levelData);
        if (_tutorialIsOn) _baseController!.InvokeCheckTutorialNextStep();
        else BeginMoves();
    }

    /// <summary>Called at the end of the level's tutorial.</summary>
    public void TutorialComplete()
    {
        if (_disposed || !_tutorialIsOn) return;
        _tutorialIsOn = false;
        // After the tutorial of the shaker, the player still has to use it.
        if (InputController.ActivatedBooster == BoosterType.BOOSTER_3) return;
        BeginMoves();
    }

    public void ContinueGameAfterMovesPurchase()
    {
        if (_levelData is not { } level) return;
        if (level.MovesCount < 1)
        {
            LogError("ContinueGameAfterMovesPurchase: 0 moves purchased, rerun prelose");
            _baseController!.LoseGame(RepeatedOfferDelay).Forget();
            return;
        }
        _logicCore.MovesCount = level.MovesCount;
        _logicCore.GameEndResult = LevelData.END_RESON.NONE;
        _logicCore.Oysters.ResetOysterFlip();
        if (!TestSwitches.Current.DebugMode && !VersionOrigin.IsPlayTestVersion())
        {
            ClearRuntime();
            SetRuntimeAdjustment(SystemModel.Match3Levels.HelpAfterPurchaseAdjustment, "helpAfterPurchase");
        }
        Status = GameStatus.PLAY;
        BoostersController.FillBoughtAfterLoseBoosters(level);
        BeginMoves();
    }

    /// <summary>Sets moves that were granted outside the level.</summary>
    public void SetMovesCount(int count) => _logicCore.MovesCount = count;

    /// <summary>Sets the number of remaining moves. For test builds.</summary>
    public void CheatMovesCount(int count)
    {
        _logicCore.CheatMovesCount(count);
        _levelData?.MovesCount = count;
    }

    public void UserMove(bool swap)
    {
        Hints.CancelHints();
        Counters.ResetAutomatchCount();
        if (Status == GameStatus.REPLAY)
        {
            ExecuteInUpdate(() => _levelData?.MovesCount -= 1);
            return;
        }
        if (MkController.MkStatus == rules.GameFieldMkController.Status.Stoped && _logicCore.MovesCount <= 1)
            Hints.SetMKHint(MkController.Index, _logicCore.MovesCount == 1);
        ExecuteInUpdate(() =>
        {
            if (_levelData is not { } level) return;
            if (swap) level.swapCount++;
            else level.clickCount++;
            level.MovesCount = _logicCore.MovesCount;
        });
    }

    /// <summary>Changes what the generators favour for the rest of the attempt.</summary>
    /// <param name="source">Its name in statistics.</param>
    public void SetRuntimeAdjustment(Adjustment adjustment, string source)
    {
        if (TestSwitches.Current.DebugMode || GameRecords.Controller.ReplayFile != null) return;
        Log(0, $"SetRuntimeAdjustment {adjustment}, {source}");
        _logicCore.SetRuntimeAdjustment(adjustment, source);
    }

    /// <summary>Stops the generators from favouring anything.</summary>
    public void ClearRuntime()
    {
        if (!TestSwitches.Current.DebugMode && GameRecords.Controller.ReplayFile == null) _logicCore.ClearRuntime();
    }

    /// <summary>Returns how much of the board is left, from 0 to 1.</summary>
    public float FieldValueFractionLeft() => _logicCore.FieldValuePercentLeft() / 100;

    public void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset) =>
        ExecuteInUpdate(() =>
        {
            FieldValue = new FieldValueInfo(valuePercentLeft, runtimeActive, (Adjustment)adjustment, preset,
                SystemController.User.segmentationData.levelSegment, Features.Get<LevelDifficultController>().IsActive());
            InGameStats.AddAdditionalInfo(nameof(FieldValue), FieldValue.ToString());
        });

    /// <summary>Called when the last goal is reached. Builds without the town count no wins.</summary>
    void NoteWin()
    {
        if (Status == GameStatus.PLAY && !VersionOrigin.IsPlayTestVersion() && !TestSwitches.Current.DebugMode)
            ExecuteInUpdate(() => _baseController?.NoteWin());
    }

    void EndStateLoop() => ExecuteInUpdate(GoOnOrEnd);

    /// <summary>Continues with the next move, or ends the attempt. Called when the board has come to rest.</summary>
    void GoOnOrEnd()
    {
        Counters.ResetAutomatchCount();
        if (MkController.MkStatus == rules.GameFieldMkController.Status.Generated) MkController.StopChip();
        if (TestSwitches.Current.DebugMode && _logicCore.GameEndResult == LevelData.END_RESON.LOSE)
        {
            _logicCore.GameEndResult = LevelData.END_RESON.NONE;
            CheatMovesCount(DebugMoves);
        }
        else if (_logicCore.GameEndResult != LevelData.END_RESON.NONE) Ending.CheckGameEnd().Forget();
        else if (_tutorialIsOn) _baseController!.InvokeCheckTutorialNextStep();
        else GoOn();
    }

    void BeginMoves()
    {
        _logicCore.ReshuffleIfStuck();
        GoOn();
    }

    /// <summary>Places waiting boosters first.</summary>
    void GoOn()
    {
        if (!BoostersController.ContinuePlacement()) ContinueGame();
    }

    /// <summary>Lets the player make a move.</summary>
    void ContinueGame()
    {
        if (Status != GameStatus.REPLAY) _logicCore.ShowHints();
    }

    static int GetAdditionalMovesCount(LevelData level) => SystemController.SegmentationController?.GetAdditionalMovesCount(
        level.planDifficult, level.isBonus, level.tutorial != null, VersionUtility.IsMetaOffVersion(),
        level.runtime.Count > 0 && SystemModel.Match3Levels.Runtime is { RuntimeEnabled: true }) ?? 0;
}
