using System.Numerics;
using engine.draw;
using engine.scene;
using model.config;
using model.content;
using views.kit.frames;
using BoosterType = model.content.boosters.TYPE;

namespace rewards;

/// <summary>An effect on the cell of a reward.</summary>
public enum RewardItemEffectType { Backglow, RewardTrail, EnableFromZeroScale, RewardBeforeFlyStart }

/// <summary>Pictures, effects and timing for all rewards. Shared by the whole game, and never cloned.</summary>
public sealed class RewardItemDatabase : Component
{
    public const int MaximumRewardsInOneRow = 6, MaximumShowRewards = 12;
    public const float DelayBetweenRewardsAppear = 0.1f;

    /// <summary>Sizes of cells outside lists, by the largest number of cells that they apply to.</summary>
    static readonly (int Count, float Size)[] RewardsSizes = [(1, 310), (2, 240), (3, 224), (4, 184), (int.MaxValue, 128)];

    [Bound] Dictionary<RewardSpriteType, RewardSpritesContainer> _sprites;
    [Bound] Dictionary<RewardItemEffectType, Node> _rewardEffectsPrefabs;

    [field: Bound] public ProfileFramePresenter ProfileFrame { get; private set; } = null!;
    [field: Bound] public CoefficientSticker CoefficientSticker { get; private set; } = null!;

    /// <summary>Effect at the point where a reward has landed.</summary>
    [field: Bound] public Node RewardFlyTargetEffect { get; private set; } = null!;

    /// <summary>Control point of the curve to a counter, as shares of the distance.</summary>
    [field: Bound] public Vector2 FlyPathMultiplier { get; private set; } = new(0.2f, 0.8f);

    /// <summary>Seconds per thousand units of distance.</summary>
    [field: Bound] public float ThousandMagnitudePassTime { get; private set; } = 1;

    [field: Bound] public float DelayBetweenRewardsFly { get; private set; } = 0.12f;

    public RewardSpriteProvider SpriteProvider => field ??= new RewardSpriteProvider(this);

    public static Vector2 GetRewardsSize(int count) => new(Array.Find(RewardsSizes, entry => count <= entry.Count).Size);

    public Node GetEffect(RewardItemEffectType type) => _rewardEffectsPrefabs[type];

    /// <summary>Returns a picture from this set, or else from any other one.</summary>
    internal Sprite? FindSprite(RewardSpriteType set, Func<RewardSpritesContainer, Sprite?> look) =>
        _sprites.OrderByDescending(entry => entry.Key == set).Select(entry => look(entry.Value)).FirstOrDefault(static sprite => sprite != null);
}

/// <summary>Pictures of rewards for one purpose.</summary>
public sealed class RewardSpritesContainer
{
    [field: Bound] public Dictionary<MoneyData.Types, Sprite> MoneyTypeSprites { get; private set; } = [];
    [field: Bound] public Dictionary<BoosterType, Sprite> GameBoosterTypeSprites { get; private set; } = [];
    [field: Bound] public Dictionary<BoosterType, Sprite> StartTypeSprites { get; private set; } = [];

    /// <summary>Pictures of all rewards other than money and boosters.</summary>
    [field: Bound] public Dictionary<RewardType, Sprite> UniqueRewardTypeSprites { get; private set; } = [];
}
