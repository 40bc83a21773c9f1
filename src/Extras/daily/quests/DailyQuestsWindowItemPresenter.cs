/*
 * Presents one daily task as a copy of a template node. Clone makes the copy, and Init fills it
 * and derives CurrentState from the task's counts, which UpdateState turns into the group to show.
 * The button only hands the presenter to the claim callback. The reward is collected by
 * MakeCompleteAnimation, which puts CollectReward, the fades and ShowCompleted on the caller's
 * timeline, in that order.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.user;
using rewards;
using views;

namespace daily.quests;

/// <summary>A daily task with its progress, its reward, and a button to collect it.</summary>
public sealed class DailyQuestsWindowItemPresenter : BaseViewCoreController
{
    public enum StateType
    {
        Reward = 0,
        Progress = 1,
        Completed = 2,
    }

    /// <summary>Seconds at which the tick of a completed task has grown, and has settled.</summary>
    const float MarkUp = 5 / 60f, MarkDown = MarkUp + 4 / 60f, MarkRest = MarkDown + 6 / 60f;

    [Bound] Image _questIcon;
    [Bound] Label _description, _progressText;
    [Bound] Slider _progressBar;
    [Bound] EventPrize _prize;
    [Bound] Button _claimButton;
    [Bound] FastRewardsController _fastRewards;
    [Bound] RewardItemPresenter _fastRewardPrefab;
    [Bound] CanvasGroup _progressGroup, _rewardGroup, _completedGroup, _rewardCell;
    [Bound] Node _checkmark, _checkmarkVfx;
    [Bound] float _groupFadeDuration = 0.3f;

    /// <summary>
    /// Decides whether an earned reward appears as the button or as a filled progress bar.
    /// UpdateState and MakeCompleteAnimation both read it, so that the group that fades out is the
    /// one on screen.
    /// </summary>
    bool _canClaim;
    int _index;

    public DailyQuestData QuestData { get; private set; } = null!;
    public StateType CurrentState { get; private set; }
    public Node ClaimButton => _claimButton.Node;

    /// <summary>
    /// The count is tested first: 3 of 5 is Progress whatever HasReward says. At 5 of 5, HasReward
    /// separates Reward from Completed, so clearing that flag is what makes a finished task count
    /// as collected.
    /// </summary>
    public static StateType GetStateType(DailyQuestData quest) =>
        quest.collectedCount < quest.targetCount ? StateType.Progress : quest.HasReward ? StateType.Reward : StateType.Completed;

    /// <param name="index">The task's place among those of its day.</param>
    /// <param name="claim">Called once, by the button that collects the reward. Null if the window collects it, which needs no button.</param>
    public DailyQuestsWindowItemPresenter Clone(Node parent, DailyQuestData quest, int index, Action<DailyQuestsWindowItemPresenter>? claim)
    {
        var copy = Node.Clone(parent).Require<DailyQuestsWindowItemPresenter>();
        copy._index = index;
        copy.Init(quest, claim);
        return copy;
    }

    public void ShowAnimated(Sequence timeline, double time, float duration) =>
        timeline.Insert(time, Node.TweenScale(1, duration).From(Vector2.Zero).WithEase(Ease.OutBack, overshoot: 0.7f));

    public void HideAnimated(Sequence timeline, double time, float duration) =>
        timeline.Insert(time, Node.TweenScale(0, duration).WithEase(Ease.InBack));

    /// <summary>Changes a task with an earned reward to a completed one.</summary>
    /// <param name="applyReward">Whether the player gets the reward now. Otherwise they already have it, and only the counters are updated.</param>
    public void MakeCompleteAnimation(Sequence timeline, double start, bool applyReward)
    {
        // Sent before the state check, so listeners are told even if the task has no reward to
        // collect.
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = "claimDailyQuestReward" });
        if (CurrentState != StateType.Reward) return;
        // Set at once rather than on the timeline, so a second call or click during the fade is
        // ignored, and ShowCompleted later finds the new state.
        CurrentState = StateType.Completed;
        double done = start + _groupFadeDuration;
        // With start 0 and a fade of 0.3, the old group is gone at 0.3, where ShowCompleted
        // activates the completed group before its tweens need it. The tick reaches 1.4 at about
        // 0.38, 0.9 at 0.45 and rests at 1 at 0.55. The whole item dips to 0.99 from 0.45 and is
        // back at about 0.63.
        timeline
            .InsertCall(start, () => CollectReward(applyReward))
            .Insert(start, (_canClaim ? _rewardGroup : _progressGroup).TweenAlpha(0, _groupFadeDuration))
            .Insert(start, _rewardCell.TweenAlpha(0, _groupFadeDuration))
            .InsertCall(done, ShowCompleted)
            .Insert(done, _completedGroup.TweenAlpha(1, _groupFadeDuration).From(0))
            .Insert(done, _checkmark.TweenScale(1.4f, MarkUp).From(Vector2.Zero).WithEase(Ease.InOutQuad))
            .Insert(done + MarkUp, _checkmark.TweenScale(0.9f, MarkDown - MarkUp).WithEase(Ease.InOutQuad))
            .Insert(done + MarkDown, _checkmark.TweenScale(1, MarkRest - MarkDown).WithEase(Ease.InOutQuad))
            .InsertCall(done + MarkDown, () => _checkmarkVfx.ActiveSelf = true)
            .Insert(done + MarkDown, Node.TweenScale(0.99f, 0.05f).WithEase(Ease.InOutQuad))
            .Insert(done + MarkRest, Node.TweenScale(1, 0.08f).WithEase(Ease.InOutQuad));
    }

    void Init(DailyQuestData quest, Action<DailyQuestsWindowItemPresenter>? claim)
    {
        QuestData = quest;
        _canClaim = claim != null;
        CurrentState = GetStateType(quest);
        // Without a loaded picture, the copy keeps the template's sprite.
        if (quest.loadedImage is Sprite picture) _questIcon.Sprite = picture;
        _description.Text = LocalizationManager.GetTranslation(quest.locale ?? "");
        // The cast avoids integer division: 3 of 5 gives 0.6 instead of 0.
        _progressBar.Value = (float)quest.collectedCount / quest.targetCount;
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{quest.collectedCount}/{quest.targetCount}");
        UpdateState();
        // A task whose reward is null or empty stops here, so its prize and button are never set
        // up.
        if (quest.reward is not { rewards.Count: > 0 } model) return;
        _prize.Init(model);
        _prize.Tapped += static () => Features.Get<DailyQuestsController>().SendStatistic("daily_quest", "prize");
        _fastRewards.Init(model, _fastRewardPrefab);
        _claimButton.Clicked.Set(() =>
        {
            if (CurrentState == StateType.Reward) claim?.Invoke(this);
        });
    }

    void UpdateState()
    {
        // Exactly one of the three groups is active. An earned reward without a claim callback
        // keeps the progress group, while the reward cell stays until completion.
        bool hasButton = CurrentState == StateType.Reward && _canClaim;
        _rewardGroup.Node.ActiveSelf = hasButton;
        _progressGroup.Node.ActiveSelf = CurrentState != StateType.Completed && !hasButton;
        _completedGroup.Node.ActiveSelf = CurrentState == StateType.Completed;
        _rewardCell.Node.ActiveSelf = CurrentState != StateType.Completed;
    }

    /// <summary>
    /// Runs one fade after CollectReward, so HasReward is already false when the data is saved.
    /// </summary>
    void ShowCompleted()
    {
        UpdateState();
        SystemController.UserController.SaveUserData().Forget();
    }

    void CollectReward(bool applyReward)
    {
        // The day may have ended in the meantime, which gives all earned rewards.
        if (applyReward && !QuestData.HasReward) return;
        // Cleared before collecting, so a repeated call with applyReward returns at the check
        // above.
        QuestData.HasReward = false;
        _fastRewards.Collect(new RewardStatisticData("daily_quests", ""),
            applyReward ? null : static () => Features.Get<RewardController>().ReleaseReward(RewardSource.DAILY)).Forget();
        Features.Get<DailyQuestsController>().SendStatistic("daily_quest", "claim", index: _index, text: QuestData.type.ToString());
    }
}
