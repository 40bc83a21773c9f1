using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.content;
using views;

namespace rewards;

/// <summary>Gives rewards without a window: they rise from where they are shown, one by one, and fade out.</summary>
public sealed class FastRewardsController : BaseViewCoreController
{
    static readonly Vector2 Size = new(120);

    /// <summary>Makes them stand out from the background.</summary>
    [Bound] Material _outline;

    [Bound] float _delayBetweenRewards = 0.5f, _startMoveDelay = 0.2f, _fadeOutDelay = 0.8f, _fadeDuration = 0.3f, _moveYDuration = 0.8f, _moveYOffset = 20;

    readonly List<RewardItemPresenter> _rewards = [];
    RewardModel _rewardModel = new();

    /// <summary>Creates the cells, hidden.</summary>
    /// <param name="rewardPrefab">Template for the cells.</param>
    public void Init(RewardModel rewardModel, RewardItemPresenter rewardPrefab)
    {
        _rewardModel = rewardModel;
        foreach (var old in _rewards) old.Node.Destroy();
        _rewards.Clear();
        foreach (var reward in rewardModel.rewards)
        {
            var cell = rewardPrefab.Clone(reward, Node);
            cell.ItemCanvas.Alpha = 0;
            cell.SetSize(Size);
            cell.RewardImage.Material = _outline;
            cell.EnableCountTextPlus();
            _rewards.Add(cell);
        }
    }

    /// <summary>Gives the rewards at once. Completes when they have been shown, even if the view is destroyed by then.</summary>
    /// <param name="customCollectLogic">Replaces the usual way of giving them.</param>
    public async Task Collect(RewardStatisticData rewardStatisticData, Action? customCollectLogic = null)
    {
        if (customCollectLogic != null) customCollectLogic();
        else
        {
            _rewardModel.Apply(SystemController.User, delay: 0, SystemController);
            RewardController.SendRewardStatistics(rewardStatisticData, _rewardModel.rewards, isFast: true);
        }
        await Rise();
    }

    /// <summary>Only shows rewards that the player already has.</summary>
    public async Task Rise()
    {
        var (parent, place) = (Node.Parent, Node.LocalPosition);
        // Move it above the views around it, which might clip it.
        Node.SetParent(SystemController.ViewManager.Canvas);
        var rising = new Sequence().WithTarget(Node);
        for (int i = 0; i < _rewards.Count; i++) Rise(rising, _rewards[i], i * _delayBetweenRewards);
        await rising.Done;
        if (!Exists) return;
        if (parent is not { Exists: true })
        {
            Node.Destroy();
            return;
        }
        Node.SetParent(parent);
        Node.LocalPosition = place;
    }

    void Rise(Sequence sequence, RewardItemPresenter cell, float start) => sequence
        .Insert(start, cell.ItemCanvas.TweenAlpha(1, _fadeDuration))
        .Insert(start + _startMoveDelay, cell.Node.TweenBy(new Vector2(0, _moveYOffset), _moveYDuration))
        .Insert(start + _fadeOutDelay, cell.ItemCanvas.TweenAlpha(0, _fadeDuration));
}
