using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui;
using model.config;
using model.content;
using views;
using views.kit.frames;

namespace rewards;

/// <summary>A single reward with its picture and amount, and the effects with which it appears and disappears.</summary>
public sealed class RewardItemPresenter : BaseViewCoreController
{
    /// <summary>Size of the cell that the effects are designed for. They scale with it.</summary>
    const float EffectsSize = 200;

    /// <summary>Area of the amount below the picture, as shares of the cell.</summary>
    static readonly Vector2 TextFrom = new(-0.1f, -0.38f), TextTo = new(1.1f, -0.02f);

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Image _rewardTypeImage;
    [Bound] Label _rewardCountText;

    /// <summary>Parent of the effects behind the picture.</summary>
    [Bound] Node _bottomEffectsContainer;

    /// <summary>Marks things that are unlimited for some time.</summary>
    [Bound] Node _infinityBoosterPanel;

    [Bound] RewardItemDatabase _database;
    [Bound] RewardSpriteType _spriteType = RewardSpriteType.Tooltip;

    /// <summary>Whether the amount keeps its position in the view, instead of moving below the picture.</summary>
    [Bound] bool _textUsePredefinedPos = true;

    readonly Dictionary<RewardItemEffectType, Node> _effects = [];

    /// <summary>Replaces the picture for frames and multipliers.</summary>
    Node? _visual;

    public IReward Reward { get; private set; } = null!;
    public CanvasGroup ItemCanvas => _canvasGroup;
    public Label RewardCountText => _rewardCountText;
    public Image RewardImage => _rewardTypeImage;

    /// <summary>Creates a copy for another reward.</summary>
    public RewardItemPresenter Clone(IReward reward, Node parent)
    {
        var copy = Node.Clone(parent).Require<RewardItemPresenter>();
        copy.Init(reward);
        return copy;
    }

    public void Init(IReward reward)
    {
        Reward = reward;
        _infinityBoosterPanel.ActiveSelf = reward is EndlessStartBoosterRewardItem or EndlessLiveRewardItem;
        _rewardCountText.Node.ActiveSelf = reward.Type.NeedsShowCount();
        if (!_textUsePredefinedPos) PutTextBelow();
        SetValue(reward.Value);
        _visual?.Destroy();
        _visual = CreateVisual(reward);
        _rewardTypeImage.Enabled = _visual == null;
        SetRewardImageSafely(_spriteType);
        FitVisual();
    }

    public void SetSize(Vector2 size)
    {
        Node.Size = size;
        FitVisual();
    }

    public void SetValue(int value) => _rewardCountText.Text = Reward.Type.IsTimingReward()
        ? TimeUtility.FormatMillisecondsToTwoTimeValues(TimeUtility.ConvertMinutesToMilliseconds(value))
        : (Reward.Type.NeedsX() ? "x" : "") + LocalizationManager.FormatNumber(value);

    /// <summary>Adds a plus sign to the amount.</summary>
    public void EnableCountTextPlus() => _rewardCountText.Text = "+" + _rewardCountText.Text.TrimStart('x', '+');

    /// <summary>Hides the cell if its picture is missing.</summary>
    public void SetRewardImageSafely(RewardSpriteType type)
    {
        try
        {
            var sprite = _database.SpriteProvider.Get(Reward, type);
            if (_visual?.Get<ProfileFramePresenter>() is { } frame) frame.ProfileImage.Sprite = sprite;
            else _rewardTypeImage.Sprite = sprite;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The picture of {Reward.SubType}");
            Node.ActiveSelf = false;
        }
    }

    /// <summary>Adds an effect above the picture.</summary>
    public Node AddTopEffect(RewardItemEffectType type, bool activeFromStart) => AddEffect(type, Node, activeFromStart);

    /// <summary>Adds an effect behind the picture.</summary>
    public Node AddBottomEffect(RewardItemEffectType type, bool activeFromStart) => AddEffect(type, _bottomEffectsContainer, activeFromStart);

    /// <summary>Returns null if the cell does not have this effect.</summary>
    public Node? GetExistingEffect(RewardItemEffectType type) => _effects.GetValueOrDefault(type);

    Node AddEffect(RewardItemEffectType type, Node parent, bool isActive)
    {
        var effect = _database.GetEffect(type).Clone(parent);
        effect.Scale *= Node.Size.X / EffectsSize;
        effect.ActiveSelf = isActive;
        return _effects[type] = effect;
    }

    void PutTextBelow()
    {
        var text = _rewardCountText.Node;
        (text.AnchorMin, text.AnchorMax, text.Pivot) = (TextFrom, TextTo, new Vector2(0.5f, 1));
        text.SizeDelta = text.AnchoredPosition = Vector2.Zero;
    }

    Node? CreateVisual(IReward reward)
    {
        switch (reward)
        {
            case GoldenFrameRewardItem frame: return CreateFrame(frame.frame);
            case UserIconRewardItem: return CreateFrame(UserFrame.Default);
            case RewardsMultiplierRewardItem multiplier:
                var sticker = Place(_database.CoefficientSticker.Node).Require<CoefficientSticker>();
                sticker.Initialize(multiplier.multiplier);
                return sticker.Node;
            default: return null;
        }
    }

    Node CreateFrame(UserFrame kind)
    {
        var frame = Place(_database.ProfileFrame.Node).Require<ProfileFramePresenter>();
        frame.ChangeFrame(kind);
        if (kind == UserFrame.SkillEvent) frame.ChangeSkillLevel(SystemController.User.newEvents.SkillLevel, add: true);
        return frame.Node;
    }

    Node Place(Node prefab)
    {
        var visual = prefab.Clone(Node);
        visual.SiblingIndex = _rewardTypeImage.Node.SiblingIndex;
        return visual;
    }

    void FitVisual() => _visual?.Scale = Node.Size / _visual.Size;
}
