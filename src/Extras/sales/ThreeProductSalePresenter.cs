using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.content;
using rewards;

namespace sales;

/// <summary>A card that turns over when it is bought, with a part of a picture on its back.</summary>
public sealed class ThreeProductSalePresenter : ProductSalePresenter
{
    /// <summary>Seconds at which only the edge of the card is visible.</summary>
    const float EdgeTime = 0.24f;

    const float FirstKeyTime = 8 / 60f, SecondKeyTime = FirstKeyTime / 0.75f;

    /// <summary>Seconds and scales of the turning card.</summary>
    static readonly (float Time, Vector2 Scale)[] Turn =
        [(0.08f, new(0.9f)), (0.16f, new(0.045f, 1.168f)), (0.04f, new(0.43f, 1.2f)), (0.08f, new(1.07f)), (0.12f, new(0.9f)), (0.2f, Vector2.One)];

    /// <summary>The front of the card.</summary>
    [Bound] Node _obtainingState;

    [Bound] Image _takenImage, _glow;

    /// <summary>Light over the picture while the parts are joined.</summary>
    [Bound] CanvasGroup _pictureAdditive;

    [Bound] FastRewardsController _fastRewardsController;

    public void SetPicture(Sprite? picture) => _takenImage.Sprite = picture;

    /// <summary>Hides the button of a card that is paid for and about to turn over.</summary>
    public void SetWillBeTurned() => BuyButton.Node.ActiveSelf = false;

    public override void SetSaleTaken()
    {
        base.SetSaleTaken();
        _obtainingState.ActiveSelf = false;
        _takenImage.Node.ActiveSelf = true;
    }

    /// <summary>Gives the rewards at once. Completes when the player has seen them.</summary>
    public Task CollectFastReward(RewardModel rewards, RewardStatisticData statistics)
    {
        _fastRewardsController.Init(rewards, RewardItemPrefab);
        return _fastRewardsController.Collect(statistics);
    }

    /// <summary>Returns an animation in which the card arrives from above.</summary>
    public Sequence MakeAppearAnimation()
    {
        var (place, whole) = (Node.LocalPosition, Node.Require<CanvasGroup>());
        (Node.LocalPosition, Node.Angle, Node.Scale, whole.Alpha) = (place + new Vector2(9.89f, 80.48f), 7, new Vector2(0.45f, 0.677f), 0);
        return new Sequence().WithTarget(this)
            .Insert(0, whole.TweenAlpha(1, FirstKeyTime + SecondKeyTime))
            .Insert(0, Node.TweenLocal(place + new Vector2(3.48f, 28.329f), FirstKeyTime)).Insert(0, Node.TweenAngle(5, FirstKeyTime))
            .Insert(0, Node.TweenScale(0.927f, FirstKeyTime))
            .Insert(FirstKeyTime, Node.TweenLocal(place, SecondKeyTime)).Insert(FirstKeyTime, Node.TweenAngle(0, SecondKeyTime))
            .Insert(FirstKeyTime, Node.TweenScale(1, SecondKeyTime));
    }

    public Sequence MakeCardTurningAnimation()
    {
        var turning = new Sequence().WithTarget(this);
        foreach (var (time, scale) in Turn) turning.Append(Node.TweenScale(scale, time));
        _glow.Node.ActiveSelf = true;
        return turning.InsertCall(EdgeTime, SetSaleTaken)
            .Insert(0, _glow.TweenAlpha(1, 0.08f).From(0)).Insert(0.32, _glow.TweenAlpha(0, 0.12f)).InsertCall(0.44, () => _glow.Node.ActiveSelf = false);
    }

    /// <summary>Moves the part to its neighbours.</summary>
    public void MakeCardSpliceAnimation(Sequence sequence, float way, float duration)
    {
        _pictureAdditive.Node.ActiveSelf = true;
        sequence.Insert(0, _pictureAdditive.TweenAlpha(1, duration).From(0)).Insert(0, Node.TweenBy(new Vector2(way, 0), duration));
    }
}
