/*
 * Shows the battle's counters and leads the player on to a level, the town or the treasure.
 * PrepareLinks reads the counts the player last saw and stores the new number of survivors, and
 * the scene controller then calls either ProgressState to animate the change or ShowArrival for a
 * battle already won. After a won level the scene also schedules ProgressAnimation or
 * CompleteAnimation, which both end in OfferTap. Closing, tapping and playing share _isLeaving, so
 * the first of them to run blocks the others. OnUpdate meanwhile restores the close button after a
 * tutorial and reacts once when time runs out.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using sound;
using tutorial;
using views;
using views.kit.bubbles;
using views.texts;

namespace events.battleroyal;

/// <summary>The panel above the lake of lava: the player's progress, the number of remaining players, and a button to continue.</summary>
public sealed class BattleRoyalProgressPanel : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow
{
    const float GrowTime = 0.3f, CountTime = 1, Grown = 1.3f;

    /// <summary>Seconds before taps on the hint count.</summary>
    const float TapDelay = 0.3f;

    [Bound] Button _closeButton, _helpButton, _playButton, _tapToContinueButton;
    [Bound] Label _stagesText, _playersText, _timerText, _descText;
    [Bound] Node _tapToContinue, _stageVfx, _playersVfx, _description;
    [Bound] TextBubblePresenter _platformBubble, _rewardBubble;
    BattleRoyalEventController? _controller;
    /// <summary>
    /// Values last shown to the player, from which ProgressState starts counting. They are not
    /// changed after PrepareLinks.
    /// </summary>
    int _currentStageCount, _currentPlayersCount;

    /// <summary>Set as soon as a result is shown, so that taps on the lake no longer open explanations.</summary>
    bool _disableBubbles;

    /// <summary>
    /// One-way flags: _isTimeUp keeps OnUpdate from repeating the time-up change in each frame, and
    /// _isLeaving lets only one exit start.
    /// </summary>
    bool _isTimeUp, _isLeaving;

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>
    /// The three counters return the parent of their label, so a tutorial points at the whole box
    /// and not just at the text. Unknown names give null.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "stages" => _stagesText.Node.Parent,
        "players" => _playersText.Node.Parent,
        "timer" => _timerText.Node.Parent,
        "play" => _playButton.Node,
        _ => null,
    };

    /// <summary>Lets a tutorial hide the close button, which always returns at the end of the tutorial.</summary>
    public Task CustomTutorialAction(string parameter)
    {
        // The button stays hidden only while a tutorial is active, because OnUpdate shows it again
        // as soon as none is.
        if (parameter == "HideClose") _closeButton.Node.ActiveSelf = false;
        if (parameter == "ShowClose") ShowClose();
        return Task.CompletedTask;
    }

    /// <summary>Updates both numbers after a won level.</summary>
    public void ProgressState()
    {
        // Needs PrepareLinks to have run, because it animates from the fields set there to the
        // values in Data.
        if (_controller is not { } battle) return;
        _disableBubbles = true;
        _descText.Text = LocalizationManager.GetTranslation(battle.HasWon ? "lava_window_won" : "lava_stage_passed_text");
        _helpButton.Node.ActiveSelf = _playButton.Node.ActiveSelf = false;
        float stages = _currentStageCount, players = _currentPlayersCount;
        // By now PrepareLinks has replaced this value with the current number of survivors, so
        // despite its name it is the target of the count.
        int left = battle.Data.PreviousPlayersCount;
        // The stages count from second 1 to 2 and the players from 2.3 to 3.3. Each effect lands
        // 0.1 seconds before its count ends, and each label shrinks back 0.1 seconds after. Both
        // numbers are floats rounded on every update, so the labels show whole steps.
        new Sequence().WithTarget(this)
            .Insert(0.7, _stagesText.Node.TweenScale(Grown, GrowTime))
            .Insert(1, To.Value(() => stages, value => stages = value, battle.Data.CurrentStage, CountTime))
            .InsertCall(1.9, () => Land(_stageVfx))
            .Insert(2, _playersText.Node.TweenScale(Grown, GrowTime))
            .Insert(2.1, _stagesText.Node.TweenScale(1, GrowTime))
            .Insert(2.3, To.Value(() => players, value => players = value, left, CountTime))
            .InsertCall(3.2, () => Land(_playersVfx))
            .Insert(3.4, _playersText.Node.TweenScale(1, GrowTime))
            .OnUpdate(() => ShowCounts((int)MathF.Round(stages), (int)MathF.Round(players)));
    }

    /// <summary>Leads players who have already crossed the lava to the treasure.</summary>
    public void ShowArrival()
    {
        _descText.Text = LocalizationManager.GetTranslation("lava_window_won");
        _helpButton.Node.ActiveSelf = _playButton.Node.ActiveSelf = false;
        // Closing is blocked before the tap is offered, so that the treasure is the only way on.
        DisableButtons();
        CompleteAnimation();
    }

    /// <summary>Disables closing, because the player must collect the treasure.</summary>
    public void DisableButtons() => _closeButton.Interactable = false;

    /// <summary>Lets a tap lead back to the town.</summary>
    public void ProgressAnimation() => OfferTap(() => CloseHandler("continue"));

    /// <summary>Lets a tap lead to the treasure.</summary>
    public void CompleteAnimation() => OfferTap(ShowWinWindow);

    public void ShowPlatformBubble(Vector2 place) => Explain(_platformBubble, place, "lava_rock_tip");
    public void ShowRewardBubble(Vector2 place) => Explain(_rewardBubble, place, "lava_treasure_tip");

    protected override void PrepareLinks()
    {
        // Both this button and the tap use CloseHandler; the argument only tells the report which
        // one it was.
        _closeButton.Clicked.Add(() => CloseHandler("close"));
        _helpButton.Clicked.Add(HelpHandler);
        _playButton.Clicked.Add(() => PlayHandler().Forget());
        _controller = Features.Find<BattleRoyalEventController>();
        if (_controller is not { } battle) return;
        _timerText.CountDown(() => battle.GetRemainingTime(), battle.MainEventTimesLeftText);
        // The scene sets IsFirstSceneShow from ButtonShown before this panel opens, so setting
        // ButtonShown below does not hide the button now, only on later visits.
        _playButton.Node.ActiveSelf = Views.GetSceneController<BattleRoyalSceneController>() is { IsFirstSceneShow: true };
        var data = battle.Data;
        // Zero means that no count has been stored yet, so counting starts from the full list.
        // With 80 stored and 65 survivors, the panel opens with 80, stores 65 below, and
        // ProgressState counts from 80 down to 65.
        _currentPlayersCount = data.PreviousPlayersCount == 0 ? battle.Players.Count : data.PreviousPlayersCount;
        // Must be read before the scene sets PreviousStage to CurrentStage at the end of its Show,
        // or there would be no difference to count.
        _currentStageCount = data.PreviousStage;
        ShowCounts(_currentStageCount, _currentPlayersCount);
        // An empty list means that the players are unknown, so the stored count is kept instead of
        // being overwritten with zero.
        if (battle.Players.Count > 0) data.PreviousPlayersCount = battle.Survivors.Count;
        _descText.Text = LocalizationManager.GetTranslation("lava_window_text");
        data.ButtonShown = true;
    }

    protected override void OnUpdate()
    {
        // Stays above the early return below, which is taken in nearly every frame and would
        // otherwise leave the button hidden.
        if (!_closeButton.Node.ActiveSelf && !TutorialController.IsTutorialActive) ShowClose();
        if (_isTimeUp || _controller is not { IsTimeUp: true }) return;
        _isTimeUp = true;
        _playButton.Node.ActiveSelf = false;
        _descText.Text = LocalizationManager.GetTranslation("lava_desc_lose");
    }

    void ShowClose()
    {
        // Being active again also ends the condition in OnUpdate, so the entrance animation is not
        // restarted in each frame.
        _closeButton.Node.ActiveSelf = true;
        new Sequence().WithTarget(this).Insert(0, BasePanelView.GetShowSequence(_closeButton.Node, PanelOrientation.Top));
    }

    static void Land(Node effect)
    {
        effect.ActiveSelf = true;
        SoundManager.Play(AudioClipType.GoalScore);
    }

    void OfferTap(Action goOn)
    {
        // The scene calls this from its jump sequence, seconds after opening the panel, which may
        // be gone by then.
        if (!Exists) return;
        _disableBubbles = true;
        _description.ActiveSelf = true;
        _tapToContinue.ActiveSelf = true;
        // The handler is attached only after the delay, so a tap made just as the hint appears
        // does nothing.
        To.Call(TapDelay, () =>
        {
            if (UiActive()) _tapToContinueButton.Clicked.Add(goOn);
        }).WithTarget(this);
    }

    void ShowCounts(int stages, int players)
    {
        if (_controller is not { } battle) return;
        _stagesText.Text = string.Create(CultureInfo.InvariantCulture, $"{stages}/{battle.Proto.StagesCount}");
        // Without a connection, the number of players is unknown.
        _playersText.Text = battle.Players.Count == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"{players}/{battle.Players.Count}");
    }

    void Explain(TextBubblePresenter bubble, Vector2 place, string term)
    {
        // Once a result is shown, a tap on the lake is meant to continue and must not open a
        // bubble.
        if (_disableBubbles) return;
        bubble.Node.Position = place;
        bubble.Init(LocalizationManager.GetTranslation(term), autoHide: true);
        bubble.Show();
    }

    void ShowWinWindow() => Views.Show(Window.BattleRoyalWin, withHide: ThisWindow);

    void CloseHandler(string action)
    {
        if (_isLeaving) return;
        _isLeaving = true;
        // Once the battle is won, every way out leads to the treasure window. Otherwise the sounds
        // stop and the town opens.
        bool hasWon = _controller?.HasWon == true;
        _controller?.ReportWindow(action, hasWon ? "win" : "default");
        if (hasWon)
        {
            ShowWinWindow();
            return;
        }
        SoundManager.StopSoundsByType(AudioMixerType.Sound, immediate: true);
        Views.LeaveFor(ViewManager.BaseMetaScene, ThisWindow).Forget();
    }

    void HelpHandler()
    {
        HelpWindowController.Open(Window.BattleRoyalHelpWindow, ThisWindow);
        _controller?.ReportWindow("how_to_play", "default");
    }

    async Task PlayHandler()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        Views.DontUpdatePanels();
        // The town must have opened before the next level is started from there, so the order of
        // these two awaits matters.
        await Views.LeaveFor(ViewManager.BaseMetaScene, ThisWindow);
        await Features.Get<StartPlayController>().TryStartUsualLevel();
    }
}
