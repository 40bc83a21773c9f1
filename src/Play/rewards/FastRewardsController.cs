using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.content;
using views;

namespace rewards;

/// <summary>Gives rewards where they are shown, without a window: they rise out of it one after the other and fade.</summary>
public sealed class FastRewardsController : BaseViewCoreController
{
    static readonly Vector2 Size = new(120);

    /// <summary>Sets them off from whatever they rise over.</summary>
    [Bound] Material _outline;

    [Bound] float _delayBetweenRewards = 0.5f, _startMoveDelay = 0.2f, _fadeOutDelay = 0.8f, _fadeDuration = 0.3f, _moveYDuration = 0.8f, _moveYOffset = 20;

    readonly List<RewardItemPresenter> _rewards = [];
    RewardModel _rewardModel = new();

    /// <summary>Gets the cells ready, unseen.</summary>
    /// <param name="rewardPrefab">What they are made from.</param>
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

    /// <summary>The player has them at once. Ends when they have been seen, even if the view goes meanwhile.</summary>
    /// <param name="customCollectLogic">Gives them in another way.</param>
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

    /// <summary>Only shows them, for rewards that the player has already.</summary>
    public async Task Rise()
    {
        var (parent, place) = (Node.Parent, Node.LocalPosition);
        // Above whatever the view lies in, which may cut it off.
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
