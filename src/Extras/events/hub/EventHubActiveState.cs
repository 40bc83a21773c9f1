/*
 * Places the presents of an episode along its progress bar and animates them in once the episode
 * is unlocked. CreateRewards has to run before ShowAsync, because the animation goes through the
 * presents collected in _rewards. The bar receives a gap for each present at the same relative
 * place, so both lists are built in one loop.
 */
using System.Numerics;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.events.hub;
using views.kit.progress;
using views.kit.recipes;

namespace events.hub;

/// <summary>The button that opens an episode, and the remaining rewards within it.</summary>
public sealed class EventHubActiveState : BaseEventHubItemPresenter
{
    const float Time = 0.5f, BarStart = 0.2f, RewardStep = 0.2f, RewardTime = 0.25f, BubbleTime = 0.7f, BubbleStep = 1.3f;

    /// <summary>Share of the bar that a present covers behind and in front of its centre.</summary>
    const float GapBehind = 0.07f, Gap = 0.02f, LastGap = 0.04f;

    [Bound] Button _playButton;
    [Bound] SliderWithOffsets _rewardsProgressBar;
    [Bound] Node _rewardsContainer;
    [Bound] EventHubItemProgressItemController _rewardPrefab;

    readonly List<EventHubItemProgressItemController> _rewards = [];

    public Button PlayButton => _playButton;

    public void CreateRewards(HubData card)
    {
        foreach (var reward in _rewards) reward.Node.Destroy();
        _rewards.Clear();
        // Counts received steps too, so the remaining presents keep their places as others are
        // collected. Without steps DefaultIfEmpty yields 0, where Max alone would throw.
        int last = card.StageSteps.Select(static step => step.Step).DefaultIfEmpty().Max();
        List<Vector3> offsets = [new(0, 0, GapBehind)];
        foreach (var step in card.StageSteps.Where(static step => !step.IsRewardReceived))
        {
            // With last = 4, step 1 sits at 2/5 = 0.4 of the width and step 4 at 1, the end of the
            // bar.
            float place = (step.Step + 1f) / (last + 1);
            var reward = _rewardPrefab.Node.Clone(_rewardsContainer).Require<EventHubItemProgressItemController>();
            reward.Node.AnchoredPosition = new Vector2(place * _rewardsContainer.Size.X, 0);
            reward.Init(step.RewardModel, isLast: step.Step == last);
            _rewards.Add(reward);
            offsets.Add(new Vector3(place, step.Step == last ? LastGap : Gap, GapBehind));
        }
        _rewardsProgressBar.SetOffsets(offsets);
        _rewardsProgressBar.Value = card.Progress / 100;
    }

    /// <summary>After an episode was unlocked, every present shows its content.</summary>
    public override async Task ShowAsync()
    {
        Node[] parts = [_playButton.Node, _rewardsProgressBar.Node, .. _rewards.Select(static reward => reward.Node)];
        // Scaled down before Show, so that the parts do not appear at full size before they grow.
        ReadyToUseAnimations.SetZeroScale(parts);
        Show();
        var sequence = new Sequence().WithTarget(this)
            .Insert(0, _playButton.Node.TweenScale(1, Time).WithEase(Ease.OutBack))
            .Insert(BarStart, _rewardsProgressBar.Node.TweenScale(1, Time).WithEase(Ease.OutBack));
        foreach (var (i, reward) in _rewards.Index())
        {
            // The bubbles start after the last present has begun to grow, one at a time. With 3
            // presents they open at 0.5 + 0.6 = 1.1, 2.4 and 3.7 seconds, and each closes 0.7
            // seconds later, before the next opens.
            float bubble = Time + RewardStep * _rewards.Count + i * BubbleStep;
            sequence.Insert(Time + i * RewardStep, reward.Node.TweenScale(1, RewardTime).WithEase(Ease.OutBack))
                .InsertCall(bubble, reward.ShowTooltip).InsertCall(bubble + BubbleTime, reward.HideTooltip);
        }
        await Wait.Seconds(sequence.Duration);
    }
}
