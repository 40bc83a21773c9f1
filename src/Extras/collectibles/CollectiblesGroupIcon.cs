/*
 * Draws one group of the album as a tile with cover, progress, reward and a badge for new cards.
 * Clone copies the prefab and initialises the copy, and UpdateGroupState derives the visible parts
 * from the album's state. A tap first tries to take the group's reward and opens the group only if
 * that fails. After a successful take the tile refreshes itself and then calls the collected
 * callback.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using sound;
using views;
using views.colors;
using views.kit.badges;
using views.kit.recipes;

namespace collectibles;

/// <summary>A group in the album, with its progress and reward. A tap opens it, or collects the reward.</summary>
public sealed class CollectiblesGroupIcon : BaseViewCoreController
{
    const int HighestCount = 9;
    const float AppearTime = 0.3f;

    [Bound] Button _trigger;
    [Bound] Slider _progress;
    [Bound] Label _progressText, _title;
    [Bound] Image _cover;
    [Bound] UiShaderHelper _ground;
    [Bound] RewardItemPresenter _rewardItemPresenter;
    [Bound] Notificator _notificator;
    [Bound] FastRewardsController _fastRewards;
    [Bound] RewardItemPresenter _fastRewardPrefab;

    /// <summary>Shown on a complete group before and after its reward is collected.</summary>
    [Bound] Node _collect, _checkMark;
    [Bound] Node _collectVfx;

    Action<CollectibleGroupModel> _open = static _ => { };
    Action _collected = static () => { };

    public CollectibleGroupModel Model { get; private set; } = new();

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    /// <param name="collected">Called when the reward has been collected.</param>
    public CollectiblesGroupIcon Clone(Node parent, CollectibleGroupModel group, Action<CollectibleGroupModel> open, Action collected)
    {
        var copy = Node.Clone(parent).Require<CollectiblesGroupIcon>();
        copy.Init(group, open, collected);
        return copy;
    }

    void Init(CollectibleGroupModel group, Action<CollectibleGroupModel> open, Action collected)
    {
        (Model, _open, _collected) = (group, open, collected);
        _ground.Color = group.ColorIndex;
        _cover.Sprite = SystemController.ResourceManager.GetSpriteByName(group.Sprite, ResourceGroup.expansion_29_collectibles_win);
        _title.Text = LocalizationManager.GetTranslation(group.GroupLocalization);
        _trigger.Clicked.Add(OnClick);
        // Matches only a reward with at least one item. The first item is the picture on the tile,
        // while the fast rewards get the whole reward.
        if (group.CollectCollectionReward is { rewards: [var first, ..] } reward)
        {
            _rewardItemPresenter.Init(first);
            _fastRewards.Init(reward, _fastRewardPrefab);
        }
        UpdateGroupState();
        Node.TweenScale(1, AppearTime).From(Vector2.Zero).WithEase(Ease.OutBack);
    }

    void UpdateGroupState()
    {
        bool isPaid = Album.IsGroupRewardReceived(Model), isReady = Album.CanReceiveReward(Model);
        _checkMark.ActiveSelf = isPaid;
        _collect.ActiveSelf = isReady;
        // The bar is shown only while the reward is neither received nor ready. The picture of the
        // reward stays until it is received.
        _progress.Node.ActiveSelf = !isPaid && !isReady;
        _rewardItemPresenter.Node.ActiveSelf = !isPaid;
        int collected = Album.GetCollectedCount(Model);
        // The cast avoids an integer division, which would give 0 until the last card: 3 of 9
        // cards give 0.33.
        _progress.Value = (float)collected / Model.Collectibles.Count;
        _progressText.Text = $"{collected}/{Model.Collectibles.Count}";
        int fresh = isPaid ? 0 : Model.Collectibles.Count(static card => Album.Data.NewCollectibles.Contains(card.Id));
        // The number stops at 9, so 12 new cards show 9. A paid group counts none, which disables
        // its badge.
        _notificator.SetNotificatorState(fresh > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled, Math.Min(fresh, HighestCount));
    }

    void OnClick()
    {
        // The result decides what the tap means: on false the group opens, on true the rest of the
        // method celebrates the reward. The fast rewards are passed as a callback, so
        // TakeGroupReward controls when they start.
        if (!Album.TakeGroupReward(Model, () => _fastRewards.Collect(new RewardStatisticData("collectibles", Model.GroupId)).Forget()))
        {
            Album.SendGroupStatistic("collection_window", "choose", Model.GroupId);
            _open(Model);
            return;
        }
        Album.SendGroupStatistic("collection_window", "collect", Model.GroupId);
        SoundManager.Play(AudioClipType.reward_jingle_v2);
        _collectVfx.ActiveSelf = true;
        // Must precede the bounce, because this call is what activates the check mark.
        UpdateGroupState();
        ReadyToUseAnimations.DoBounceInSequence(_checkMark, new Vector2(1.15f));
        _collected();
    }
}
