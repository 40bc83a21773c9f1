/*
 * Shows the next level's number and goals, lets the player pick boosters, and starts the level.
 * The same class serves as the window after a loss, which differs in how it is left. A booster's
 * selection is written straight to the user's stock, not held in the window until play is pressed.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using match3.model;
using model.config;
using model.user;
using server;
using ui.hud;
using views;
using BoosterType = model.content.boosters.TYPE;

namespace ui.level;

/// <summary>What the next level asks for, and the boosters that the player takes along. The same window offers another try.</summary>
public sealed class StartMatch3LevelWindowController : BaseUIController
{
    [Bound] Label _title;
    [Bound] Button _closeButton, _playButton;
    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] Node _goalsPanel;
    [Bound] Dictionary<BoosterType, BoosterPresenter> _boosters;

    /// <summary>The level itself is still open behind the window.</summary>
    bool IsRetry => ThisWindow == Window.LevelFailed;

    protected override void PrepareLinks()
    {
        _title.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Match3GoalsPanel_CurrentLevel, SystemController.User.gameData!.GetNextLevel());
        // Missing level data gives an empty list, and coffee goals are left out.
        foreach (var goal in SystemController.User.LevelData?.goals ?? [])
            if (goal.type != GoalData.GOAL_TYPE.COFFEE) _goalPrefab.Clone(goal, _goalsPanel, Match3GoalPresenter.Format.Remaining);
        // A button whose type has no entry in the user's stock is not set up and gets no click
        // handler.
        foreach (var (type, button) in _boosters)
            if (SystemController.User.start_boosters.Find(stock => stock.type == type) is { } stock) SetUp(button, stock);
        _playButton.Clicked.Add(() => Play().Forget());
        _closeButton.Clicked.Add(() => Leave().Forget());
    }

    static void SetUp(BoosterPresenter button, GameFieldUserStartBoosterData stock)
    {
        // A booster that the model doesn't know gets level 0 and so counts as unlocked.
        int unlockLevel = SystemController.SystemModel.Boosters.GetStartBoosterByType(stock.type)?.match3LevelToUnlock ?? 0;
        // The level to be played is one above the highest completed: with 9 completed, a booster
        // that unlocks at 10 is already available.
        button.IsAvailable = SystemController.User.MaxCompletedMatch3Level + 1 >= unlockLevel;
        button.Amount = stock.value;
        button.IsSelected = stock.IsSelected;
        if (stock.IsInfinite()) button.SetInfiniteTimer(stock.EndlessTimer);
        button.Clicked += () =>
        {
            // Locked, used up and endless boosters can't be toggled.
            if (!button.IsAvailable || stock.value <= 0 || stock.IsInfinite()) return;
            // The stock changes first and the button copies it, so the two can't disagree.
            stock.SetIsSelect(!stock.IsSelected);
            button.IsSelected = stock.IsSelected;
        };
    }

    async Task Play()
    {
        // Without a life the window gives way to the one that restores lives, and no level is
        // started.
        if (!LifeController.CanPlay())
        {
            SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, withHide: ThisWindow);
            return;
        }
        // Disabled before the await, so a double click can't start the level twice.
        _playButton.Interactable = false;
        await SystemController.GameController.StartLevelController.StartMatch3();
    }

    async Task Leave()
    {
        _closeButton.Interactable = false;
        // On a retry the level is still open and has to be left as well; before a first try there
        // is only the window to close.
        if (IsRetry) await SystemController.GameController.StartPlayController.LeaveLevel(ThisWindow);
        else Close();
    }
}
