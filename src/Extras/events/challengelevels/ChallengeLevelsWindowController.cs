/*
 * Shows the event in one of three states: in progress, all won, or ended without the grand prize.
 * The state is chosen when the window is prepared, and ShowState derives the texts, medals, prize
 * and buttons from it. While the window is open, only the end of the time can change it, from
 * progress to failed. Leaving through either the close or the claim button asks the controller to
 * settle the event, whereas the play button starts a challenge or an ordinary level.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using popups;
using rewards;
using tutorial;
using views;
using views.texts;

namespace events.challengelevels;

/// <summary>The window of the Town Games: a medal for every challenge, the possible prizes, and the wins until the next challenge.</summary>
public sealed class ChallengeLevelsWindowController : BaseUIController
{
    enum State { Progress, Reward, Failed }

    const float MedalsStart = 0.5f, MedalStep = 0.08f, MedalTime = 0.35f;

    [Bound] Button _closeButton, _infoButton, _playButton, _claimButton;
    [Bound] Label _title, _timerText, _text, _sliderText, _claimButtonText;
    [Bound] Slider _progressBar;
    [Bound] EventPrize _prize;
    [Bound] Node _medals, _token;
    [Bound] ChallengeMedal _medalPrefab;

    ChallengeLevelsEventController? _games;
    State _state;

    /// <summary>
    /// True both when no controller was found and when the event has gone.
    /// </summary>
    public override bool IsOutdated => _games is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => AudioClipType.win_jingle;

    protected override void PrepareLinks()
    {
        _timerText.CountDown(() => _games?.GetRemainingTime());
        // Drops a queued invitation or a second request for this window, which would otherwise
        // still run after it is shown.
        ActionSystemController.RemoveAction(Priority.ChallengeLevelsPreview);
        _closeButton.Clicked.Add(() => Leave("close"));
        _claimButton.Clicked.Add(() => Leave("claim"));
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("how_to_play");
            HelpWindowController.Open(Window.ChallengeLevelsHelpWindow, ThisWindow);
        });
        _playButton.Clicked.Add(Play);
        _prize.Tapped += () => ReportAction("chest");
        _games = Features.Find<ChallengeLevelsEventController>();
        if (_games is not { } games) return;
        // The reward is tested first, because winning everything also means that every step was
        // played. With three steps, 3 wins give Reward even after the time is up, while 2 wins and
        // a defeat give Failed.
        _state = games.HasReward ? State.Reward : games.IsMax() || games.GetRemainingTime() <= 0 ? State.Failed : State.Progress;
        ShowState(games);
    }

    protected override void ReportAction(string action) => _games?.SendStatistic("challenge_window", action, _state.ToString());

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The medals pop up one after another: the third one, with index 2, starts at 0.5 + 2 *
        // 0.08 = 0.66 seconds.
        foreach (var (i, medal) in _medals.Children.Index())
            sequence.Insert(MedalsStart + i * MedalStep, medal.TweenScale(1, MedalTime).From(default).WithEase(Ease.OutBack));
        // The prize changes after the first defeat.
        if (_state != State.Progress || _games is not { Data: { failedTooltipMainWindowShown: false } data } || data.winCount >= data.currentStep) return;
        // Stored in the event data, so the prize is opened by itself only once and not each time
        // the window appears.
        data.failedTooltipMainWindowShown = true;
        sequence.AppendCall(_prize.ShowContent);
    }

    protected override void OnUpdate()
    {
        if (_state != State.Progress || _games is not { } games || games.GetRemainingTime() > 0) return;
        // The state changes before the redraw, which reads it, and this also keeps the next update
        // from redrawing again.
        _state = State.Failed;
        ShowState(games);
    }

    void ShowState(ChallengeLevelsEventController games)
    {
        var (data, steps) = (games.Data, games.Proto.steps);
        _title.Text = _state == State.Failed ? LocalizationManager.GetTranslation("challenges_results_title")
            : Format("challenges_preview_window_title", Math.Min(data.currentStep + 1, steps.Count), steps.Count);
        // ShowState runs a second time when the time runs out, so the earlier medals have to go
        // first.
        _medals.DestroyChildren();
        for (int i = 0; i < steps.Count; i++) _medalPrefab.Node.Clone(_medals).Require<ChallengeMedal>().Init(i, data, _state == State.Progress);

        // The current step counts the challenges already played, so 2 wins at step 3 mean one
        // defeat. The grand prize is then out of reach, and the reward of the next challenge is
        // shown instead.
        bool wasLost = data.winCount < data.currentStep, isOn = _state == State.Progress;
        _prize.Init(_state == State.Failed ? null : isOn && wasLost ? games.GetRewardLevel(data.currentStep) : games.Proto.finalReward);
        _text.Text = _state == State.Failed ? Format("challenges_progress_text", data.winCount, steps.Count)
            : LocalizationManager.GetTranslation(
                _state == State.Reward ? "challenges_all_won" : wasLost ? "challenges_start_window_text" : "challenges_start_window_tooltip_text");
        _playButton.Node.ActiveSelf = _progressBar.Node.ActiveSelf = _token.ActiveSelf = isOn;
        _claimButton.Node.ActiveSelf = !isOn;
        _claimButtonText.Text = LocalizationManager.GetTranslation(_state == State.Reward ? "General_Button_Claim" : "General_Button_Continue");
        // Past this point the current step must exist, which only the progress state guarantees:
        // once all are played, the index equals the number of steps.
        if (!isOn) return;
        int needed = steps[data.currentStep].levelCount;
        _progressBar.Value = (float)data.passedLevelCount / needed;
        _sliderText.Text = $"{data.passedLevelCount}/{needed}";
        TriggerCustomEvent(games.ChallengeLevelIsAvailable() ? "ChallengeLevelsWindowAvailable" : "ChallengeLevelsFirstOpen");
    }

    void Play()
    {
        ReportAction("play");
        if (_games?.ChallengeLevelIsAvailable() == true) _games.OpenLevel(ThisWindow).Forget();
        else Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }

    /// <summary>Ends the event if it is decided.</summary>
    void Leave(string action)
    {
        // A second tap while the window is closing must not settle the event again.
        if (HideInProcess) return;
        ReportAction(action);
        Close();
        // Settling does nothing while the event is undecided. After a full victory it gives the
        // grand prize, even if the player used the close button.
        _games?.Settle();
    }

    static string Format(string term, int number, int total) =>
        string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation(term), number, total);
}
