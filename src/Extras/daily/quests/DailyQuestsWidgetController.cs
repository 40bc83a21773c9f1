using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using hud;
using model.config;
using sound;
using views;

namespace daily.quests;

/// <summary>
/// A small overview of the daily tasks. In the world it appears at the right edge and shows the progress from the last level; next to the window of a
/// level it shows the current state.
/// </summary>
public sealed class DailyQuestsWidgetController : BaseUIController, IPassingPanel
{
    const float StepBetweenItems = 0.4f, SlideTime = 0.6f, FadeTime = 0.2f, EdgeDistance = 20;

    [Bound] Button _openButton;
    [Bound] DailyQuestWidgetItemPresenter? _itemTemplate;
    [Bound] Node? _itemsContainer;

    /// <summary>Number of completed tasks, where there is no room for the tasks themselves.</summary>
    [Bound] Label? _done;

    /// <summary>Whether it is next to the window of a level.</summary>
    [Bound] bool _showWindowWidget;

    /// <summary>Makes the pictures grey while the widget ignores taps and only shows the state.</summary>
    [Bound] Material? _grayScale;

    readonly List<DailyQuestWidgetItemPresenter> _items = [];
    bool _hidesFast;

    public bool Interactable
    {
        set
        {
            _openButton.Interactable = value;
            foreach (var picture in _openButton.Node.AllBelow<Image>()) picture.Material = value ? null : _grayScale;
        }
    }

    static DailyQuestsController Quests => Features.Get<DailyQuestsController>();

    /// <summary>Animates the tasks with new progress, one by one.</summary>
    public Sequence GetMtSequence()
    {
        var timeline = new Sequence().WithTarget(this);
        float start = 0;
        foreach (var item in _items.FindAll(static item => item.HasProgress))
        {
            timeline.Insert(start, item.GetFillSequence());
            start += StepBetweenItems;
        }
        Quests.ResetOldQuestsCollectedValues();
        return timeline;
    }

    public void SpeedUpHide() => _hidesFast = true;

    protected override void PrepareLinks()
    {
        Report("show");
        _openButton.Clicked.Add(Open);
        if (_showWindowWidget) Quests.ResetOldQuestsCollectedValues();
        var quests = Quests.Data.quests;
        _done?.Text = $"{quests.Count(static quest => quest.collectedCount >= quest.targetCount)}/{quests.Count}";
        if (_itemTemplate == null || _itemsContainer == null) return;
        foreach (var quest in quests) _items.Add(_itemTemplate.Clone(_itemsContainer, quest));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        if (_showWindowWidget)
            sequence.Insert(0, CanvasGroup!.TweenAlpha(1, FadeTime).From(0))
                .Insert(0, Node.TweenScale(1, 2 * FadeTime).From(new Vector2(0.8f)).WithEase(Ease.OutBack))
                .InsertCall(0, static () => SoundManager.Play(AudioClipType.swap));
        else sequence.Insert(0, Node.TweenAnchoredX(-Node.Size.X - EdgeDistance, SlideTime).From(0).WithEase(Ease.OutBack));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        if (_showWindowWidget || _hidesFast) sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));
        else sequence.Insert(0, Node.TweenAnchoredX(0, SlideTime).WithEase(Ease.InBack));
    }

    protected override void OnDestroy() => Report("hide");

    void Open()
    {
        _hidesFast = true;
        Report("click");
        SystemController.ViewManager.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, _showWindowWidget, withHideCurrent: true);
    }

    void Report(string action) => Quests.SendStatistic("daily_quest_widget", action, place: _showWindowWidget ? "pre_start" : "hud_widget");
}
