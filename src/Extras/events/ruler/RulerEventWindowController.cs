/*
 * Shows the ruler and animates the progress made since the player last saw it. PrepareLinks finds
 * the event; Show then places the bar at the old position, sets up the pinatas, lets the window
 * appear and calls Fill to move the bar on. OnUpdate keeps the texts in step with time and rewards
 * until _isLeaving is set by one of the buttons. Bar positions come from the pinatas, not from the
 * step numbers, so CalcProgress translates between the two.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using services;
using sound;
using views;
using views.kit.flares;
using views.kit.progress;
using views.kit.recipes;
using views.texts;

namespace events.ruler;

/// <summary>The ruler with its pinatas, the player's progress, and the button that breaks reached pinatas.</summary>
public sealed partial class RulerEventWindowController : BaseUIController
{
    /// <summary>Distance from the end of the bar at which a pinata lights up.</summary>
    const float LightDistance = 0.05f;

    /// <summary>
    /// FullFillTime is the time for the whole bar; shorter ways take their share of it.
    /// </summary>
    const float FillDelay = 0.3f, FullFillTime = 1.5f;

    [Bound] Button _closeButton, _claim;
    [Bound] Label _claimButtonText, _timerText, _speechBubbleText;
    [Bound] Dictionary<string, RulerEventWindowPinata> _pinataDictionary;
    [Bound] SliderWithOffsets _slider;
    [Bound] UIFlare _buttonFlare;

    /// <summary>Kept because the event may end while the window is open.</summary>
    RulerEventController? _event;

    /// <summary>Whether the player has chosen how to continue.</summary>
    bool _isLeaving;

    public override AudioClipType GetSoundOnopen() => AudioClipType.None;

    public override async Task Show()
    {
        if (_event is not { } ruler)
        {
            await base.Show();
            return;
        }
        Report("show");
        // Closed before the progress is calculated, because GetRange picks an earlier section
        // while it is open. At step 12 with marks 5, 10 and 20, that would be 5 to 10 in place of
        // 10 to 20.
        ruler.OpenState.SetOpen(false);
        ruler.SetRewardsSeen();
        ruler.Data.AlreadyShownFirstWindow = true;
        RulerEventController.ClearActionsOnWindowShow();
        // Read before MainWindowShown overwrites it at the end of this method.
        int shown = ruler.Data.WinLastShownStep;
        float before = CalcProgress(ruler, shown), now = CalcProgress(ruler, -1);
        _speechBubbleText.Text = ruler.NewStepTextBubble || ruler.HaveAnyReward() || ruler.Data.CompletedSteps == ruler.GetTotalSteps()
            ? ScriptLocalization.ice_cream_event_description_reward
            : WithLevels(ScriptLocalization.ice_cream_event_description_noreward_singular, ScriptLocalization.ice_cream_event_description_noreward);
        _slider.Value = before;
        InitPinatas(ruler, before);
        bool hasMoved = ruler.Data.CompletedSteps != shown;
        // Locked only if the bar will move, because Fill is what unlocks it again.
        _claim.Interactable = !hasMoved;
        await base.Show();
        if (hasMoved) Fill(before, now);
        // The introduction plays the bubbles itself, so they are not started a second time here.
        if (!_hasIntro) Run(ShowBubbles(ruler));
        ruler.MainWindowShown();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    /// <summary>Keeps the window open while the last reward is animated.</summary>
    public override bool IsOutdated => !_isLeaving && _event is not { HasGone: false };

    protected override void PrepareLinks()
    {
        // Reads the fields at each call, so the event may be assigned after this line.
        _timerText.CountDown(() => _isLeaving ? null : _event?.GetRemainingTime());
        _event = Features.Find<RulerEventController>();
        _closeButton.Clicked.Add(() => CloseWindow().Forget());
        _claim.Clicked.Add(() => ClaimReward().Forget());
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(1, () => FlareUtility.GetFlareSequence(_buttonFlare));
    }

    protected override void OnUpdate()
    {
        // Once the player has chosen, the texts stay as they are, even though paying a reward
        // changes the state behind them.
        if (_isLeaving || _event is not { } ruler) return;
        SkipIntro();
        long left = ruler.GetRemainingTime();
        bool hasReward = ruler.HaveAnyReward();
        _claimButtonText.Text = hasReward ? ScriptLocalization.ice_cream_button_reward
            : left > 0 ? ScriptLocalization.StartMatch3LevelWindow_Button_Play
            : ScriptLocalization.General_Button_Continue;
        // Until the time is up, the speech bubble keeps the text chosen in Show.
        if (left > 0) return;
        _speechBubbleText.Text = hasReward ? ScriptLocalization.ice_cream_event_description_reward
            : WithLevels(ScriptLocalization.ice_cream_event_description_end_reward_singular, ScriptLocalization.ice_cream_event_description_end_reward);
    }

    void InitPinatas(RulerEventController ruler, float progress)
    {
        int index = 0;
        foreach (var (step, model) in ruler.Proto.StepsProto)
        {
            // Marks without a pinata are skipped before the index grows, so the shown pinatas are
            // numbered from 1 without gaps.
            if (FindPinata(step) is not { } pinata) continue;
            pinata.Init(model.rewardModel, ++index, step, static clicked =>
            {
                TriggerCustomEvent("onPinataClick");
                clicked.ShowBubble();
            });
            if (ruler.IsRewardReceived(step)) pinata.SetOpened();
            else if (ruler.NeedToReceiveReward(step) && progress > pinata.SliderPos - LightDistance) pinata.SetVfxActive(withAnim: false);
        }
    }

    /// <summary>Continues the bar from the progress that the player last saw, and lights up the pinatas that it passes.</summary>
    void Fill(float before, float now)
    {
        // A separate list, because the callback removes each pinata once it is lit and so triggers
        // it only once.
        var ahead = _pinataDictionary.Values.Where(pinata => pinata.SliderPos > before && pinata.SliderPos <= now).ToList();
        // Moving from 0.2 to 0.5 takes 0.45 seconds, so the speed is the same for short and long
        // ways.
        float duration = (now - before) * FullFillTime;
        ReadyToUseAnimations.DOValueWithOffsets(_slider, now, duration, slowDownAtEnd: true).After(FillDelay).OnUpdate(() =>
        {
            if (ahead.Find(pinata => pinata.SliderPos - LightDistance < _slider.unchangedValue) is not { } reached) return;
            ahead.Remove(reached);
            if (!reached.Opened) reached.ReachedVfx();
        });
        SoundManager.Play(AudioClipType.progressbar);
        // The button returns after the bar has stopped: with a duration of 0.45 seconds, the bar
        // ends at 0.75 and the button works from 1.45.
        var end = new Sequence().WithTarget(this).InsertCall(duration + 1, () => _claim.Interactable = true);
        if (_event!.Data.CompletedSteps == _event.GetTotalSteps()) end.InsertCall(duration + FillDelay, VibrationController.Pulse);
    }

    /// <summary>
    /// Null for a position that is not a mark, such as the start, and for a mark whose preview
    /// names no pinata here. Needs _event to be set.
    /// </summary>
    RulerEventWindowPinata? FindPinata(int step) =>
        _event!.Proto.StepsProto.TryGetValue(step, out var model) ? _pinataDictionary.GetValueOrDefault(model.preview ?? "") : null;

    /// <summary>
    /// Interpolates between the pinatas at both ends of the section, as their spacing need not
    /// match the steps. Step 7 between 5 at 0.3 and 10 at 0.6 has a share of 0.4 and gives 0.42. An
    /// end without a pinata counts as 0, and a step of -1 means the current one.
    /// </summary>
    float CalcProgress(RulerEventController ruler, int step)
    {
        var (from, to) = ruler.GetRange(step);
        return float.Lerp(FindPinata(from)?.SliderPos ?? 0, FindPinata(to)?.SliderPos ?? 0, ruler.NormalizedProgress(step));
    }

    /// <summary>Returns the text with a highlighted number of wins.</summary>
    string WithLevels(string one, string many)
    {
        int levels = _event!.GetLevelsToNextReward();
        // The inner pair of placeholders around the number is for the size call, and the outer
        // pair is left for the material call below, so the size has to be applied first. With 3
        // levels, the inner text is {0}3{1}.
        string text = levels == 1 ? one : many.Replace("{0}", "{0}" + TextTagsSetter.GetFormatterSizeText($"{{0}}{levels}{{1}}", 120) + "{1}");
        return TextTagsSetter.GetFormattedMaterialText(text, MaterialNames.MaterialDarkGreen);
    }

    void Report(string action) => _event?.SendStatistic("ruler_event_window", action);
}
