/*
 * Draws one reward as a picture with an amount. An existing cell serves as the template: Clone
 * copies its node under a parent and fills the copy through Init.
 */
using System.Globalization;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using model.config;
using model.content;
using BoosterType = model.content.boosters.TYPE;

namespace ui.shop;

/// <summary>One thing of a reward: its picture and how much of it there is.</summary>
public sealed class RewardItemPresenter : Component
{
    [Bound] Image _rewardTypeImage;
    [Bound] Label _rewardCountText;

    /// <summary>
    /// The start booster pictures serve the endless boosters too.
    /// </summary>
    [Bound] Dictionary<BoosterType, Sprite> _gameBoosterSprites, _startBoosterSprites;

    /// <summary>Of everything that is no booster.</summary>
    [Bound] Dictionary<RewardType, Sprite> _uniqueRewardSprites;

    /// <summary>A cell like this one for another reward.</summary>
    public RewardItemPresenter Clone(IReward reward, Node parent)
    {
        var copy = Node.Clone(parent).Require<RewardItemPresenter>();
        copy.Init(reward);
        return copy;
    }

    public void Init(IReward reward)
    {
        _rewardTypeImage.Sprite = FindSprite(reward);
        // The text is still set below when the count is hidden.
        _rewardCountText.Node.ActiveSelf = reward.Type.NeedsShowCount();
        // Timed rewards hold minutes: 90 becomes 5,400,000 milliseconds and is then written as a
        // time. Other rewards show the plain number, as in "5", or "x5" where the type wants it.
        _rewardCountText.Text = reward.Type.IsTimingReward()
            ? TimeUtility.FormatMillisecondsToTwoTimeValues(TimeUtility.ConvertMinutesToMilliseconds(reward.Value))
            : (reward.Type.NeedsX() ? "x" : "") + reward.Value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Boosters are told apart by their class, because the picture depends on the booster's own
    /// type and not on the reward type. A picture missing from its table gives null, not an
    /// exception.
    /// </summary>
    Sprite? FindSprite(IReward reward) => reward switch
    {
        GamefieldBoosterRewardItem booster => _gameBoosterSprites.GetValueOrDefault(booster.boosterType),
        StartBoosterRewardItem booster => _startBoosterSprites.GetValueOrDefault(booster.boosterType),
        EndlessStartBoosterRewardItem booster => _startBoosterSprites.GetValueOrDefault(booster.boosterType),
        _ => _uniqueRewardSprites.GetValueOrDefault(reward.Type),
    };
}
