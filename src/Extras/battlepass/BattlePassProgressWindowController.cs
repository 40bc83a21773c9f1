/*
 * Connects the window's buttons, timer and tutorial events to the season's data, and counts medals
 * into the progress bar. Show builds the strip through CreateTrack, while PrepareLinks adds the
 * handlers and starts the bar through InitProgress. Both the bar and the strip start from
 * Data.oldStepAnimation, which CreateItems overwrites at its end, so InitProgress has to read it
 * before then. OnUpdate follows the state of the sale and lets a press skip the strip's advance.
 */
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using popups;
using sound;
using tutorial;
using views;
using views.kit.lists;
using views.texts;

namespace battlepass;

/// <summary>The track of the season: a strip with all steps, their rewards and the player's progress.</summary>
public partial class BattlePassProgressWindowController : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow
{
    /// <summary>
    /// In seconds, before TimeScale: each step takes 0.3 to fill and 0.2 for the icon's punch.
    /// </summary>
    const float FillStart = 0.6f, FillTime = 0.3f, PunchTime = 0.2f;

    [Bound] Button _closeButton, _infoButton, _activateButton, _claimTooltipLeft, _claimTooltipRight;
    [Bound] Node _activatedText;
    [Bound] Slider _progressBar;
    [Bound] Label _progressText, _timerText;

    /// <summary>The next step.</summary>
    [Bound] BattlePassStepIcon _middleIcon;

    /// <summary>Bursts behind the icon when the player reaches it.</summary>
    [Bound] Node _stepVfx;

    /// <summary>
    /// Index of the step whose cost the bar counts towards. ShowStepAhead must set it before
    /// ShowMedals reads it.
    /// </summary>
    int _stepAhead;

    [Bound] CustomScrollRect _progressPanel;
    [Bound] CanvasGroup _itemsContainer;
    [Bound] BattlePassProgressDividerController _dividerController;
    [Bound] BattlePassProgressStepController _stepPrefab;
    [Bound] BattlePassProgressWindowMoneybox _moneyBox;
    [Bound] BattlePassRewardBubblePresenter _topBubble, _downBubble;

    /// <summary>Event for tutorials when the player sees the track for the first time.</summary>
    protected virtual string WinReadyEvent => "BattlePassProgressWindowTutorialReady";

    /// <summary>Whether the player can skip the animation.</summary>
    protected virtual bool CanSkipAnimation => true;

    protected static BattlePassController Pass => Features.Get<BattlePassController>();
    static BattlePassData Data => Pass.Data;
    /// <summary>
    /// The window needs a loaded season, as nothing here handles a null model.
    /// </summary>
    static BattlePassModel Model => Pass.Model!;

    public override Task Show()
    {
        Report("show");
        Data.progressWindowShown = true;
        TriggerCustomEvent("BattlePassProgressWindowInit");
        CreateTrack();
        // The layout is ready at this point, but columns may still be missing, because CreateItems
        // adds them over several frames.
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
        _timerText.CountDown(
            static () => Pass.GetRemainingTime(), static () => Pass.IsOnSale() ? ScriptLocalization.bp_timer_end : ScriptLocalization.EventTimerEnd);
        _closeButton.Clicked.Add(OnClose);
        _infoButton.Clicked.Add(OnInfo);
        _activateButton.Clicked.Add(() => ShowOffer("buy"));
        // The arrows go to the first and the last collectable reward of the whole track, not to
        // the nearest one outside the view.
        _claimTooltipLeft.Clicked.Add(() => ScrollToClaim(toFirst: true));
        _claimTooltipRight.Clicked.Add(() => ScrollToClaim(toFirst: false));
        _progressPanel.Changed.Add(_ => Scroll());
        _activatedText.ActiveSelf = Pass.HasBoughtPass();
        InitProgress();
        Pass.SetRewardsSeen();
        // Sent at step 0, or while the uncollected free steps number passedStep + 1, such as 3 at
        // step 2.
        if (!Pass.Track.IsReceivedAnyFreeReward()) TriggerCustomEvent(WinReadyEvent);
        // These windows don't need to open automatically in this run of the game.
        foreach (var priority in new[] { Priority.BattlePassShowCompletedWindow, Priority.BattlePassShowFirstWindow, Priority.BattlePassShowWindowAgain })
            ActionSystemController.RemoveAction(priority);
    }

    protected override void OnUpdate()
    {
        // The season may end while the window is open.
        _activateButton.Node.ActiveSelf = _moneyBox.IsOnSale = Pass.IsOnSale();
        // A press before the advance starts or after it ends has no effect.
        if (CanSkipAnimation && _moveAnim is { IsActive: true } && InputManager.GetMouseButton(0)) SkipAnimation();
    }

    /// <summary>Fills the bar from the medals that the player last saw. Each step fills it once; at the end of the track it stays full.</summary>
    void InitProgress()
    {
        int seen = Math.Min(Data.oldStepAnimation, Data.passedStep), last = Model.steps.Count - 1, medals = Data.oldMedalAnimation;
        // The old count is already in medals, so the next opening can start from the current one.
        Data.oldMedalAnimation = Data.notUsedItemCount;
        ShowStepAhead(seen);
        ShowMedals(seen == last ? Model.steps[last].Cost : medals);
        if (seen == last) return;
        var counting = new Sequence().WithTarget(this).AppendInterval(FillStart);
        // Only the first count starts from the old medals. With 3 medals seen at step 2, step 4
        // reached, costs of 5 and 6, and 2 medals left, the bar counts 3 to 5, 0 to 6, then 0 to
        // 2.
        for (int step = seen + 1; step <= Data.passedStep; step++, medals = 0)
        {
            // The callback runs later and would see the loop variable's final value without this
            // copy.
            int reached = step;
            counting.Append(Count(medals, Model.steps[step].Cost)).AppendCall(CelebrateStep)
                .Append(_middleIcon.Node.PunchScale(new Vector2(0.3f), PunchTime, vibrato: 2)).AppendCall(() => ShowStepAhead(reached));
        }
        // Skipped at the last step, where counting the remaining medals would replace the full
        // bar.
        if (Data.passedStep < last) counting.Append(Count(medals, Data.notUsedItemCount));
        // Speed up long counts.
        counting.TimeScale = Math.Max(1, (Data.passedStep - seen) / 6f);
    }

    Tween Count(int from, int to) => To.Value(() => (float)from, ShowMedals, to, FillTime, this);

    void ShowStepAhead(int reached)
    {
        // At the end there is no next step, so the last one stays and is shown as passed.
        _stepAhead = Math.Min(reached + 1, Model.steps.Count - 1);
        _middleIcon.Init(_stepAhead, isPassed: _stepAhead == reached);
    }

    void ShowMedals(float medals)
    {
        int cost = Model.steps[_stepAhead].Cost;
        // The cast drops the fraction, so a medal is shown only when it has been counted
        // completely.
        _progressText.Text = $"{(int)medals}/{cost}";
        _progressBar.Value = medals / cost;
    }

    void CelebrateStep()
    {
        SoundManager.Play(AudioClipType.star);
        // Switching it off first restarts the effect when several steps are reached in a row.
        _stepVfx.ActiveSelf = false;
        _stepVfx.ActiveSelf = true;
    }

    void OnClose()
    {
        // Another click while the window is hiding would report and ask for the next window again.
        if (HideInProcess) return;
        Report("close");
        Close();
        Pass.Popups.TryToShowNextWindow();
    }

    void OnInfo()
    {
        Report("help");
        HelpWindowController.Open(Model.helpWindow, ThisWindow);
    }

    /// <summary>
    /// The action tells the statistics which button was used: "buy" for the main one, "buy_safe"
    /// for the money box.
    /// </summary>
    void ShowOffer(string action)
    {
        Report(action);
        Pass.ShowBuyWindow();
    }

    static void Report(string action) => Pass.SendStatistic("battle_pass_main", action);
}
