using System.Globalization;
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

/// <summary>One thing of a reward: its picture and how much of it there is. It carries the effects with which rewards come and go.</summary>
public sealed class RewardItemPresenter : BaseViewCoreController
{
    /// <summary>The size of a cell for which effects are made; they grow and shrink with it.</summary>
    const float EffectsSize = 200;

    /// <summary>Where the amount stands below the picture, as shares of the cell.</summary>
    static readonly Vector2 TextFrom = new(-0.1f, -0.38f), TextTo = new(1.1f, -0.02f);

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Image _rewardTypeImage;
    [Bound] Label _rewardCountText;

    /// <summary>For effects behind the picture.</summary>
    [Bound] Node _bottomEffectsContainer;

    /// <summary>The mark of what costs nothing for a while.</summary>
    [Bound] Node _infinityBoosterPanel;

    [Bound] RewardItemDatabase _database;
    [Bound] RewardSpriteType _spriteType = RewardSpriteType.Tooltip;

    /// <summary>The amount stays where the view has it, instead of below the picture.</summary>
    [Bound] bool _textUsePredefinedPos = true;

    readonly Dictionary<RewardItemEffectType, Node> _effects = [];

    /// <summary>Shown in place of a picture: a frame, or how many times something counts.</summary>
    Node? _visual;

    public IReward Reward { get; private set; } = null!;
    public CanvasGroup ItemCanvas => _canvasGroup;
    public Label RewardCountText => _rewardCountText;
    public Image RewardImage => _rewardTypeImage;

    /// <summary>A cell like this one for another reward.</summary>
    public RewardItemPresenter Clone(IReward reward, Node parent)
    {
        var copy = Node.Clone(parent).Require<RewardItemPresenter>();
        copy.Init(reward);
        return copy;
    }

    public void Init(IReward reward)
    {
        Reward = reward;
        _infinityBoosterPanel.ActiveSelf = reward is EndlessStartBoosterRewardItem;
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
        : (Reward.Type.NeedsX() ? "x" : "") + value.ToString(CultureInfo.InvariantCulture);

    /// <summary>The amount is one that is added to what the player has.</summary>
    public void EnableCountTextPlus() => _rewardCountText.Text = "+" + _rewardCountText.Text.TrimStart('x', '+');

    /// <summary>A cell whose picture cannot be found is hidden rather than shown with a wrong one.</summary>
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

    /// <summary>An effect above the picture.</summary>
    public Node AddTopEffect(RewardItemEffectType type, bool activeFromStart) => AddEffect(type, Node, activeFromStart);

    /// <summary>An effect behind the picture.</summary>
    public Node AddBottomEffect(RewardItemEffectType type, bool activeFromStart) => AddEffect(type, _bottomEffectsContainer, activeFromStart);

    /// <summary>Null when the cell does not carry it.</summary>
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
