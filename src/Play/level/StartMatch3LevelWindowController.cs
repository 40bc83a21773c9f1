using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using hud;
using level.doublewheel;
using level.kinds;
using level.panels;
using level.prelose;
using match3.model;
using model.config;
using rewards;
using views;
using views.colors;

namespace level;

/// <summary>
/// Shows the goals of the next level and lets the player choose boosters, also for another attempt. Bonus levels have no goals and need no boosters.
/// </summary>
public sealed partial class StartMatch3LevelWindowController : BaseUIController, ITutorialWindowTarget
{
    const float StickerDelay = 0.6f;

    /// <summary>Number of places on the tray, including the drawer's handle.</summary>
    const int PlacesOnTray = 6;

    /// <summary>With more goals than this, all are smaller, so that the sticker of a hard level does not cover them.</summary>
    const int MostLargeGoals = 3;

    const float SmallGoals = 0.84f;

    /// <summary>The panel of the character next to the window.</summary>
    [Bound] UiPanel _character = UiPanel.MascotStartMatch3;

    [Bound] Label _title;
    [Bound] Button _closeButton, _playButton;
    [Bound] ColorableWindow _colorableWindow;
    [Bound] Match3GoalPresenter? _goalPrefab;
    [Bound] Node? _goalsPanel, _goalsLabel, _hardLabel, _veryHardLabel;

    /// <summary>Below the window; shows what the level counts for: events, tasks, chests, the crystal ball.</summary>
    [Bound] Node _tray;
    [Bound] Node _dailyQuestWidgetContainer, _doubleWheelContainer, _hubKeysContainer;

    /// <summary>Next to the window: the daily tasks, on screens that are wide enough, and an offer above them.</summary>
    [Bound] Node _dailyQuestsBeside, _offerBeside;

    /// <summary>Holds additional rewards of the level.</summary>
    [Bound] Node? _rewardsContainer;
    [Bound] RewardItemPresenter? _rewardItemPresenter;

    [Bound] StartBoostersPanel? _boostersPanel;
    [Bound] HardLevelStickerPresenter _rewardSticker;

    /// <summary>The events that the level counts for, and the large widget that can replace the character.</summary>
    [Bound] EventsIconsPanelController _events, _eventWidget, _gamesWidget;

    /// <summary>The chests for consecutive wins.</summary>
    [Bound] BaseUIController _startBoosters;

    /// <summary>Only shown if the level has just been lost.</summary>
    [Bound] PreloseLifeLostAnimation? _lifeLost;

    BaseUIController? _seasonOffer;

    /// <summary>Null until it is known whether an event replaces the character.</summary>
    bool? _hasCharacter;

    /// <summary>A level that is starting waits until all windows have closed, so none may lead back here.</summary>
    public override bool IsOutdated => Features.Get<StartLevelController>().levelLoading;

    /// <summary>Whether the level itself is still open behind the window.</summary>
    bool IsRetry => ThisWindow == Window.LevelFailed;

    public override Task Hide()
    {
        SystemController.ViewManager.Hide(_character);
        SystemController.ViewManager.Hide(UiPanel.AttemptsContainer);
        _seasonOffer?.Hide().Forget();
        return base.Hide();
    }

    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "playButton" => _playButton.Node,
        "dailyLevelInfo" => _infoButton?.Node,
        "boostersPanel" => _boostersPanel?.Node,
        "eventInfo" => IsRetry || _events.IsEmpty ? null : _events.Node,
        "winningStreak" => _startBoosters.Node.ActiveSelf ? _startBoosters.Node : null,
        _ => _boostersPanel?.GetTutorialElement(elementName),
    };

    /// <summary>Reports the player's actions before a level, the charge of the crystal ball, and whether they have just lost the level.</summary>
    /// <param name="values">None or four, so that the name of the window always has the same place.</param>
    internal void Report(string action, params ReadOnlySpan<StatisticValue> values)
    {
        if (values.IsEmpty) values = ["", "", "", ""];
        StatisticController.SendActionsEvent("pre_start", action,
            [.. Features.Get<MetaMechanicController>().ReportCharge(), IsRetry ? "after_lose" : "pre_start", .. values, ThisWindow.ToString()]);
        LevelKind.Current.ReportStart(action, values is [{ Text: { } subject }, ..] ? subject : "");
    }

    protected override void PrepareLinks()
    {
        int difficulty = Features.Get<StartLevelController>().GetLevelDifficult();
        _colorableWindow.SetColor(LevelKind.Current.Color);
        _title.Text = LevelKind.Current.Title;
        _goalsLabel?.ActiveSelf = difficulty == 0;
        _hardLabel?.ActiveSelf = difficulty == 1;
        _veryHardLabel?.ActiveSelf = difficulty > 1;
        if (_goalsPanel != null) ShowGoals(_goalsPanel);
        _boostersPanel?.Init(this);
        _rewardSticker.Init(difficulty, SystemController.SystemModel.Balance.GetLevelReward(difficulty));
        _playButton.Clicked.Add(() => Play().Forget());
        _closeButton.Clicked.Add(() => Leave().Forget());
        foreach (var reward in LevelKind.Current.Prize?.rewards.Where(static item => item.IsView && item.CanDisplay(SystemController)) ?? [])
            _rewardItemPresenter?.Clone(reward, _rewardsContainer!);
        PrepareTray();
        PrepareDailyLinks();
    }

    protected override void ReportAction(string action) => Report(action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _boostersPanel?.AddShowAnimation(sequence);
        sequence.Insert(StickerDelay, _rewardSticker.GetShowAnimation().OnComplete(_rewardSticker.ShowBubbleAtFirst));
        sequence.InsertCall(0, () =>
        {
            if (IsRetry && Features.Get<PreloseController>().TakeLostLife() && _lifeLost != null) ShowLostLife(_lifeLost).Forget();
            if (LevelKind.Current.HasEvents)
            {
                _eventWidget.Show().Forget();
                if (!IsRetry) _gamesWidget.Show().Forget();
            }
            PlaceCharacter();
            // The widget joined earlier, so it is notified first.
            EventAggregator.AddListener<HudIconsChanged>(this, _ => PlaceCharacter());
            if (LevelAttemptsPresenter.GetItems().Count > 0) SystemController.ViewManager.Show(UiPanel.AttemptsContainer);
            if (LevelKind.Current.HasEvents) OfferSeason();
        });
    }

    /// <summary>Shows the season's offer above the daily tasks, or instead of them if an event needs the room above.</summary>
    void OfferSeason()
    {
        bool isTaken = !_gamesWidget.IsEmpty || _rewardsContainer != null;
        if (isTaken) _offerBeside.AnchoredPosition = _dailyQuestsBeside.AnchoredPosition;
        var window = ThisWindow;
        _seasonOffer = Features.Find<IOfferBeside>()?.OfferBesideStart(_offerBeside, window, () => SystemController.ViewManager.Show(window));
        if (isTaken && _seasonOffer != null) _dailyQuestsBeside.ActiveSelf = false;
    }

    /// <summary>Shows the character, or hides it while an event uses its place. The event may end while the window is open.</summary>
    void PlaceCharacter()
    {
        if (!UiActive() || _hasCharacter == _eventWidget.LeavesRoomForCharacter) return;
        _hasCharacter = _eventWidget.LeavesRoomForCharacter;
        if (_hasCharacter == true) SystemController.ViewManager.Show(_character);
        else SystemController.ViewManager.Hide(_character);
    }

    void ShowGoals(Node panel)
    {
        GoalData[] goals = [.. (SystemController.User.LevelData?.goals ?? []).Where(static goal => goal.type != GoalData.GOAL_TYPE.COFFEE)];
        foreach (var goal in goals) _goalPrefab?.Clone(goal, panel, Match3GoalPresenter.Format.Remaining);
        if (goals.Length > MostLargeGoals) panel.Scale = new Vector2(SmallGoals);
    }

    static async Task ShowLostLife(PreloseLifeLostAnimation life)
    {
        life.Node.ActiveSelf = true;
        await life.Show();
        if (life.Exists) life.Node.ActiveSelf = false;
    }

    void PrepareTray()
    {
        _tray.SetParent(Node, keepWorldPlace: false);
        _tray.MoveToBack();
        if (_startBoosters is IMayStayAway { CanShow: true }) _startBoosters.Show().Forget();
        else _startBoosters.Node.ActiveSelf = false;
        if (DoubleWheelProgressContainer.CanShow)
            _doubleWheelContainer.ActiveSelf = SystemController.ResourceManager.InstantiatePrefabByName<DoubleWheelProgressContainer>(
                "DoubleWheelStartMatch3", ResourceGroup.double_wheel_charge, _doubleWheelContainer) != null;
        foreach (var feature in Features.All<IShowOnTray>())
            feature.ShowOnTray(feature.TrayPlace switch
            {
                TrayPlace.HubKeys => _hubKeysContainer,
                TrayPlace.BesideWindow => _dailyQuestsBeside,
                _ => _dailyQuestWidgetContainer,
            });
        Node[] others = [_startBoosters.Node, _doubleWheelContainer, _dailyQuestWidgetContainer, _hubKeysContainer];
        // The chests are as wide as two icons.
        int taken = others.Count(static one => one.ActiveSelf) + (_startBoosters.Node.ActiveSelf ? 1 : 0);
        if (LevelKind.Current.HasEvents) _events.ShowBeside(PlacesOnTray - taken);
        _tray.ActiveSelf = taken > 0 || !_events.IsEmpty;
    }

    async Task Play()
    {
        _playButton.Interactable = _closeButton.Interactable = false;
        var (kind, levels) = (LevelKind.Current, Features.Get<StartLevelController>());
        // Before players pay for lives, too: they may have continued on another computer.
        bool canContinue = await SystemController.StateConflictController.CanContinue();
        if (canContinue && !kind.CanPlay())
        {
            kind.OfferLives(withHide: ThisWindow);
            return;
        }
        if (canContinue) kind.ReportStart("play");
        if (canContinue && await levels.LoadNextLevel())
        {
            kind.Pay();
            await levels.StartMatch3();
        }
        // Without a level, the player stays here.
        else _playButton.Interactable = _closeButton.Interactable = true;
    }

    async Task Leave()
    {
        _playButton.Interactable = _closeButton.Interactable = false;
        foreach (var booster in SystemController.User.start_boosters) booster.IsSelected = false;
        Report("close");
        if (IsRetry) await Features.Get<StartPlayController>().LeaveLevel(ThisWindow);
        else
        {
            Close();
            LevelKind.Current.Decline();
        }
    }
}
