using System.Numerics;
using collectibles;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;
using level;
using model.config;
using model.user;
using popups;
using rewards;
using tutorial;
using views;
using views.texts;
using static daily.quests.DailyQuestsWindowItemPresenter;

namespace daily.quests;

/// <summary>
/// Today's tasks. When all are complete, their rewards are collected automatically, and on a new day new tasks replace the old ones. The argument
/// says whether the player was about to play a level, to which they return.
/// </summary>
public sealed class DailyQuestsWindowController : BaseUIController<bool>, IWindowClosedCallbackReceiver, ITutorialWindowTarget
{
    enum AnimationState
    {
        Nothing = 0,
        ShowCompletedStep = 1,
        ResetStep = 2,
        WaitForNewStep = 3,
    }

    /// <summary>Seconds to wait for the pictures of a new day, and seconds between the steps of an animation.</summary>
    const float IconsPatience = 3, BeforeChange = 0.5f, AfterRewards = 1.5f;

    /// <summary>Shorter than <see cref="AfterRewards"/>, because the player wants to see today's tasks.</summary>
    const float AfterRewardsOfYesterday = 1.1f;

    const float MoveStart = 0.6f, MoveTime = 0.35f;

    [Bound] Button _infoButton, _closeButton;
    [Bound] DailyQuestsWindowItemPresenter _itemTemplate;
    [Bound] Column _itemsContainer;
    [Bound] Localize _title;
    [Bound] Node _timer;
    [Bound] Label _timerText;

    /// <summary>Replaces the tasks when all are complete.</summary>
    [Bound] CanvasGroup _noMoreQuests;

    /// <summary>Covers the screen behind everything else. When nothing is left to do, any tap closes the window.</summary>
    [Bound] Button _anywhereButton;

    /// <summary>Seconds between rows, for a row to appear or disappear, and before the first one.</summary>
    [Bound] float _delta = 0.1f, _duration = 0.2f, _rowsDelay = 0.4f;

    readonly List<DailyQuestsWindowItemPresenter> _items = [];

    /// <summary>Positions of the rows, from the top.</summary>
    float[] _places = [];

    AnimationState _animationState;
    bool _returnToMatch3, _comesBack;

    static DailyQuestsController Quests => Features.Get<DailyQuestsController>();

    /// <summary>Whether the window collects the rewards itself, and then replaces the tasks.</summary>
    bool CollectsRewards => _animationState is AnimationState.ShowCompletedStep or AnimationState.ResetStep;

    public override async Task Show()
    {
        Quests.SendStatistic("daily_quest", "show");
        Quests.SetWindowShown();
        Quests.RenewRewards();
        Quests.OpenState.SetOpen(false);
        Quests.TakeBackBubbles();
        ActionSystemController.RemoveAction(Priority.DailyQuestsReward);
        CanvasGroup!.Alpha = 0;
        var patience = Wait.Seconds(IconsPatience);
        if (Quests.ReloadInProgress) await Wait.While(() => Quests.ReloadInProgress && !patience.IsCompleted);
        Quests.ResetOldQuestsCollectedValues();
        CanvasGroup.Alpha = 1;
        await base.Show();
    }

    public override async Task Hide()
    {
        Quests.SendStatistic("daily_quest", "hide");
        await base.Hide();
        if (_returnToMatch3 && !_comesBack) await Features.Get<StartPlayController>().TryStartMatch3();
    }

    /// <summary>Handles a change of day while the window is open: shows the earned rewards, and then the new tasks.</summary>
    public void ReloadWindowOnQuestsChange()
    {
        var timeline = new Sequence().WithTarget(this);
        foreach (var item in _items) item.MakeCompleteAnimation(timeline, 0, applyReward: false);
        timeline.OnComplete(() =>
        {
            // Includes rewards of tasks that were completed while the window was open, because their rows don't show them.
            Features.Get<RewardController>().ReleaseReward(RewardSource.DAILY);
            ComeBack(Window.DailyQuestsWindow);
        });
    }

    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful)
    {
        if (window == Window.DailyQuestsHelpWindow) ComeBack(window);
    }

    public Node? GetTutorialElement(string elementName) =>
        elementName == "ReadyToClaim" ? _items.Find(static item => item.CurrentState == StateType.Reward)?.ClaimButton : Node;

    protected override void PrepareLinks()
    {
        _timerText.CountDown(static () => Quests.GetRemainingTime());
        _noMoreQuests.Node.ActiveSelf = false;
        foreach (var button in new[] { _closeButton, _anywhereButton }) button.Clicked.Add(Leave);
        _infoButton.Clicked.Add(ShowHelp);
    }

    protected override void HandleArguments(bool argument) => _returnToMatch3 = argument;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _animationState = TakeAnimation(out var quests);
        if (_animationState == AnimationState.ResetStep)
        {
            _title.Term = "DailyQuestsWindow_Yesterday";
            _timer.ActiveSelf = false;
        }
        CreateRows(quests);
        Quests.Data.IsNew = false;
        for (int i = 0; i < _items.Count; i++) _items[i].ShowAnimated(sequence, _rowsDelay + i * _delta, _duration);
        if (_animationState == AnimationState.WaitForNewStep) sequence.InsertCall(_rowsDelay, ShowNoMoreQuests);
        if (_animationState == AnimationState.Nothing) sequence.InsertCall(sequence.Duration, static () => TriggerCustomEvent("DailyQuestSimpleWin"));
        if (!CollectsRewards) return;

        double change = sequence.Duration + BeforeChange;
        var rewarded = _items.FindAll(static item => item.CurrentState == StateType.Reward);
        foreach (var item in rewarded) item.MakeCompleteAnimation(sequence, change, applyReward: _animationState == AnimationState.ShowCompletedStep);
        if (rewarded.Count > 0) change += _animationState == AnimationState.ResetStep ? AfterRewardsOfYesterday : AfterRewards;
        for (int i = 0; i < _items.Count; i++) _items[i].HideAnimated(sequence, change + i * _delta, _duration);
        sequence.InsertCall(change + _items.Count * _delta + _duration, _animationState == AnimationState.ResetStep ? ShowNewQuests : ShowNoMoreQuests);
    }

    /// <summary>Returns the animation to show, which is shown only once.</summary>
    AnimationState TakeAnimation(out IReadOnlyList<DailyQuestData> quests)
    {
        quests = Quests.Data.quests;
        switch (Quests.DailyQuestsWindowParameters)
        {
            case { ShowQuestsChangeAnimation: true } change:
                change.ShowQuestsChangeAnimation = false;
                return AnimationState.ShowCompletedStep;
            case { ShowQuestsResetAnimation: true } reset:
                reset.ShowQuestsResetAnimation = false;
                // Without rewards to hand over, only today's tasks matter.
                if (reset.OldQuests.Count == 0) return AnimationState.Nothing;
                quests = reset.OldQuests;
                return AnimationState.ResetStep;
        }
        if (!Quests.IsCompleted() || quests.Any(static quest => quest.HasReward)) return AnimationState.Nothing;
        quests = [];
        return AnimationState.WaitForNewStep;
    }

    /// <summary>Creates the rows: first those with a reward to collect, last the completed ones.</summary>
    void CreateRows(IReadOnlyList<DailyQuestData> quests)
    {
        Action<DailyQuestsWindowItemPresenter>? claim = CollectsRewards ? null : Claim;
        foreach (var item in _items) item.Node.Destroy();
        _items.Clear();
        foreach (var (index, quest) in quests.Index().OrderBy(static entry => GetStateType(entry.Item)))
            _items.Add(_itemTemplate.Clone(_itemsContainer.Node, quest, index, claim));
        _itemsContainer.Enabled = true;
        LayoutStage.Rebuild(_itemsContainer.Node);
        _places = [.. _items.Select(static item => item.Node.AnchoredPosition.Y)];
    }

    void ShowNewQuests()
    {
        _animationState = AnimationState.Nothing;
        _title.Term = "DailyQuestsWindow_Title";
        _timer.ActiveSelf = true;
        CreateRows(Quests.Data.quests);
        var timeline = new Sequence().WithTarget(this);
        timeline.Insert(0, _timer.TweenScale(1, _duration).From(Vector2.Zero).WithEase(Ease.OutBack));
        for (int i = 0; i < _items.Count; i++) _items[i].ShowAnimated(timeline, i * _delta, _duration);
    }

    void Leave()
    {
        Quests.SendStatistic("daily_quest", "close");
        var cards = Features.Get<CollectionsRewardMTController>();
        // Earned cards replace the window, unless the player returns to a level. Closing gives those that were still to be collected.
        if (_returnToMatch3 || !cards.CheckNeedToShowMT()) Close();
        if (!_returnToMatch3) cards.ShowMT().Forget();
    }

    void ShowNoMoreQuests()
    {
        _noMoreQuests.Node.ActiveSelf = _anywhereButton.Node.ActiveSelf = true;
        new Sequence().WithTarget(this)
            .Insert(0, _noMoreQuests.Node.TweenScale(1, _duration).From(new(0.8f)).WithEase(Ease.OutBack))
            .Insert(0, _noMoreQuests.TweenAlpha(1, _duration / 2).From(0));
    }

    /// <summary>Collects a reward. The completed task moves below the others.</summary>
    void Claim(DailyQuestsWindowItemPresenter item)
    {
        item.MakeCompleteAnimation(new Sequence().WithTarget(item), 0, applyReward: true);
        if (_items.TrueForAll(static other => other.CurrentState == StateType.Completed)) return;
        _itemsContainer.Enabled = false;
        DailyQuestsWindowItemPresenter[] order = [.. _items.OrderBy(static other => other.CurrentState)];
        _items.Clear();
        _items.AddRange(order);
        var moving = new Sequence().WithTarget(this);
        for (int i = 0; i < _items.Count; i++) moving.Insert(MoveStart, _items[i].Node.TweenAnchoredY(_places[i], MoveTime).WithEase(Ease.InOutQuad));
    }

    void ShowHelp()
    {
        Quests.SendStatistic("daily_quest", "how_to_play");
        _comesBack = true;
        SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.DailyQuestsHelpWindow, new HelpEventWindowParameters(Window.DailyQuestsHelpWindow), receiver: this, withHide: Window.DailyQuestsWindow);
    }

    void ComeBack(Window withHide)
    {
        _comesBack = true;
        SystemController.ViewManager.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, _returnToMatch3, withHide: withHide);
    }
}
