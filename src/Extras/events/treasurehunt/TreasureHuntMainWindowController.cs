/*
 * Shows the treasure hunt as a scrolling strip of islands. PrepareLinks connects the buttons,
 * finds the running hunt, fills in the progress and builds the islands through CreateSteps.
 * MakeShowAnimation then puts the guide on one of these islands and lets it jump to the current
 * one, so the islands must exist by that time. Without a hunt or a current step both methods stop
 * early and the strip gets no islands.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using sound;
using views;
using views.kit.lists;
using views.texts;

namespace events.treasurehunt;

/// <summary>The map of the treasure hunt, with an island for every chest and a guide at the current one.</summary>
public sealed class TreasureHuntMainWindowController : BaseUIController
{
    /// <summary>
    /// The first two are seconds: the guide takes off at 0.7 and lands at 1.5 in the show sequence.
    /// </summary>
    const float FlyStart = 0.7f, FlyTime = 0.8f, FlyHeight = 150;

    [Bound] Button _closeButton, _playButton, _infoButton;
    [Bound] Image _goal;
    [Bound] Label _title, _timerText, _sliderText;
    [Bound] Slider _progressPresenter;
    [Bound] CustomScrollRect _progressPanel;
    [Bound] TreasureHuntMainWindowItemPresenter _stepPrefab;
    [Bound] SkeletonView _guide;

    /// <summary>Every second island is higher.</summary>
    [Bound] float _rise = 90;

    /// <summary>
    /// Filled in step order, so an index here equals the step number that GetPerch takes.
    /// </summary>
    readonly List<TreasureHuntMainWindowItemPresenter> _steps = [];
    TreasureHuntEventController? _hunt;

    /// <summary>
    /// The negated pattern also matches null, so the window counts as outdated when no hunt was
    /// found.
    /// </summary>
    public override bool IsOutdated => _hunt is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => AudioClipType.tropical_tournament_popup;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        // The lambda reads the field when it is called, so it may be registered before _hunt is
        // assigned below.
        _timerText.CountDown(() => _hunt?.GetRemainingTime());
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _playButton.Clicked.Add(() =>
        {
            Report("play");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
        _infoButton.Clicked.Add(() =>
        {
            Report("info");
            SystemController.ViewManager.Show(Window.TreasureHuntWindow, withHide: ThisWindow, leadsTo: ThisWindow);
        });
        _hunt = Features.Find<TreasureHuntEventController>();
        if (_hunt?.CurrentStep is not { } step) return;
        Report("show");
        _title.Text = _hunt.Title;
        _goal.Sprite = SystemController.ResourceManager.GetSpriteByName(_hunt.GoalSprite, _hunt.Proto.ResourceGroup);
        // The cast applies before the division; with integers, 3 of 10 goals would give 0 instead
        // of 0.3.
        _progressPresenter.Value = (float)_hunt.Data.collectedGoals / step.goalsCount;
        _sliderText.Text = $"{_hunt.Data.collectedGoals}/{step.goalsCount}";
        CreateSteps(_hunt);
    }

    /// <summary>Moves the guide from the island that the player last saw.</summary>
    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (_hunt is not { CurrentStep: not null } hunt) return;
        // Limited to the current step: a shown step of 2 with a current step of 3 flies from 2 to
        // 3, while 5 with 1 gives 1 for both and no flight.
        int from = Math.Min(hunt.ShownStep, hunt.Data.currentStep), to = hunt.Data.currentStep;
        // Stored before the flight plays, so that reopening the window does not repeat it.
        hunt.ShownStep = to;
        _guide.Node.AnchoredPosition = GetPerch(from);
        if (from == to) return;
        sequence.InsertCall(FlyStart, () =>
        {
            SoundManager.Play(AudioClipType.reward_fly);
            _guide.State.Set(0, "happy", loops: false);
            _guide.State.Add(0, "idle", loops: true);
        });
        // The guide already stands at the first perch, so adding the difference between the
        // perches to its local position gives the landing point.
        sequence.Insert(FlyStart, _guide.Node.Jump(GetPerch(to) - GetPerch(from) + _guide.Node.LocalPosition, FlyHeight, 1, FlyTime));
    }

    /// <summary>Scrolls to the current island, as far as possible.</summary>
    void CreateSteps(TreasureHuntEventController hunt)
    {
        var (strip, steps) = (_progressPanel.Content, hunt.Proto.StepsProto);
        // Islands that do not fill the view are centred: 3 of width 200 in a view of 800 give
        // length 800 and start 100, while 10 give 2000 and 0.
        float width = _stepPrefab.Node.Size.X, view = _progressPanel.Node.Size.X, length = Math.Max(width * steps.Count, view),
            start = (length - width * steps.Count) / 2;
        strip.SizeDelta = strip.SizeDelta with { X = length };
        foreach (var (i, model) in steps.Index())
        {
            var step = _stepPrefab.Node.Clone(strip).Require<TreasureHuntMainWindowItemPresenter>();
            step.Node.AnchoredPosition = new Vector2(start + i * width, GetHeight(i));
            step.Init(i, hunt.Data.currentStep, model, GetHeight(i + 1) - GetHeight(i), isLast: i == steps.Count - 1);
            step.Tapped += number => Report("chest", number);
            _steps.Add(step);
        }
        // The half step gives the middle of the island. With 10 islands of width 200 and a view of
        // 800, step 5 lies at 1100 and scrolls to -700; step 0 is clamped to 0 and step 9 to
        // -1200.
        float current = start + (hunt.Data.currentStep + 0.5f) * width;
        strip.AnchoredPosition = strip.AnchoredPosition with { X = -Math.Clamp(current - view / 2, 0, length - view) };
        _guide.Node.MoveToFront();
    }

    /// <summary>
    /// With a rise of 90, even steps lie at -45 and odd ones at 45.
    /// </summary>
    float GetHeight(int step) => step % 2 == 0 ? -_rise / 2 : _rise / 2;

    /// <summary>
    /// Adds the perch's offset within its island to the island's place. The step must have an
    /// island in _steps.
    /// </summary>
    Vector2 GetPerch(int step) => _steps[step].Node.AnchoredPosition + _steps[step].Perch.AnchoredPosition;

    void Report(string action, int step = 0) => _hunt?.SendStatistic("treasure_hunt_event_window", action, step, nameof(Window.TreasureHuntMainWindow));
}
