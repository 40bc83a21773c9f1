/*
 * Reads the state of the season from the shared BattlePassController and turns it into the track,
 * the bar towards the next step, the timer and the pass button. Show marks the window as shown and
 * has the track built before the base class brings it in. PrepareLinks wires the buttons, fills in
 * the state and drops queued actions that are no longer needed. OnUpdate then keeps the timer
 * going and lets a press cut a running movement short.
 */
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using game.battlepass;
using game.flow;
using game.tutorial;
using model.config;
using model.content;
using model.user;
using ui.events;
using views;
using views.kit.lists;

namespace ui.battlepass;

/// <summary>The track of the season: a strip with all steps, what they pay, and how far the player has come.</summary>
public sealed partial class BattlePassProgressWindowController : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow
{
    const float FillTime = 0.7f;

    [Bound] Button _closeButton, _infoButton, _activateButton, _claimTooltipLeft, _claimTooltipRight;
    [Bound] Node _activatedText;
    [Bound] Slider _progressBar;
    [Bound] Label _progressText, _timerText;

    /// <summary>The step that the player is on his way to.</summary>
    [Bound] BattlePassStepIcon _middleIcon;

    [Bound] CustomScrollRect _progressPanel;
    [Bound] CanvasGroup _itemsContainer;
    [Bound] BattlePassProgressDividerController _dividerController;
    [Bound] BattlePassProgressStepController _stepPrefab;
    [Bound] BattlePassProgressWindowMoneybox _moneyBox;
    [Bound] BattlePassRewardBubblePresenter _topBubble, _downBubble;

    static BattlePassController Pass => SystemController.GameController.BattlePassController;
    static BattlePassData Data => Pass.Data;
    /// <summary>
    /// The exclamation mark only quiets the compiler: without a model, reading its steps or
    /// helpWindow throws.
    /// </summary>
    static BattlePassModel Model => Pass.Model!;

    public override Task Show()
    {
        Report("show");
        Data.progressWindowShown = true;
        TriggerCustomEvent("BattlePassProgressWindowInit");
        // Comes before the second event, which tells its listeners that the elements are there.
        CreateTrack();
        TriggerCustomEvent("battlePassElementsInited");
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(OnClose);
        _infoButton.Clicked.Add(OnInfo);
        _activateButton.Clicked.Add(() => ShowOffer("buy"));
        _claimTooltipLeft.Clicked.Add(() => ScrollToClaim(forward: true));
        _claimTooltipRight.Clicked.Add(() => ScrollToClaim(forward: false));
        _progressPanel.Changed.Add(_ => Scroll());
        _activateButton.Node.ActiveSelf = !Pass.HasBoughtPass();
        _activatedText.ActiveSelf = Pass.HasBoughtPass();
        UpdateTimer();
        InitProgress();
        Pass.SetRewardsSeen();
        if (!Pass.IsReceivedAnyFreeReward()) TriggerCustomEvent("BattlePassProgressWindowTutorialReady");
        // They need not open it any more.
        foreach (var priority in new[] { Priority.BattlePassShowCompletedWindow, Priority.BattlePassShowFirstWindow, Priority.BattlePassShowWindowAgain })
            ActionSystemController.RemoveAction(priority);
    }

    protected override void OnUpdate()
    {
        UpdateTimer();
        // The pattern also covers a null _moveAnim, so a press counts only while a movement is
        // running.
        if (_moveAnim is { IsActive: true } && InputManager.GetMouseButton(0)) SkipAnimation();
    }

    /// <summary>The medals towards the next step; a full bar when there is none.</summary>
    void InitProgress()
    {
        // passedStep is an index into steps. With 10 steps, a value of 3 leads to step 4: 4 unused
        // medals at a cost of 10 give "4/10" and a bar at 0.4. At 9 there is no further step, so
        // the cost stands on both sides and the bar fills up.
        bool isLast = Data.passedStep == Model.steps.Count - 1;
        int next = isLast ? Data.passedStep : Data.passedStep + 1, cost = Model.steps[next].Cost, medals = isLast ? cost : Data.notUsedItemCount;
        _middleIcon.Init(next, isPassed: isLast);
        _progressText.Text = $"{medals}/{cost}";
        // Without the cast, whole-number division would give 0 for an unfinished step.
        _progressBar.TweenValue((float)medals / cost, FillTime).From(0).After(0.3f);
    }

    void UpdateTimer()
    {
        long left = Pass.GetRemainingTime();
        _timerText.Text = left > 0 ? TimeUtility.FormatMillisecondsToTwoTimeValues(left, withNullValue: true)
            : Pass.HasBoughtPass() ? ScriptLocalization.EventTimerEnd
            : ScriptLocalization.bp_timer_end;
    }

    void OnClose()
    {
        // A second tap while the window is on its way out would report, close and ask for the next
        // window again.
        if (HideInProcess) return;
        Report("close");
        Close();
        Pass.TryToShowNextWindow();
    }

    void OnInfo()
    {
        Report("help");
        // Names this window as the one to come back to, since the call below hides it.
        var help = new HelpEventWindowParameters(Model.helpWindow, FromWindow: ThisWindow, NeedOpenWindowOnClose: true);
        SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(Model.helpWindow, help, withHide: ThisWindow);
    }

    void ShowOffer(string action)
    {
        Report(action);
        Pass.ShowBuyWindow();
    }

    static void Report(string action) => Pass.SendStatistic("battle_pass_main", action);
}
