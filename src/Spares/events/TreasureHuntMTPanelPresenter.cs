/*
 * Prepares hidden pictures of collected items and offers sequences that reveal a glow and one big
 * picture. Init has to run first, as it creates the item images and chooses the sprite. The caller
 * animates the images in GoalImages and decides when each sequence plays.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using AdditionalGoalType = match3.model.LevelData.AdditionalGoalType;

namespace spares.events;

/// <summary>Shows the items from a level, one by one and then as a large number.</summary>
public sealed class TreasureHuntMTPanelPresenter : EventMTPanelPresenter
{
    const float FadeTime = 0.2f, GlowTime = 0.5f, GlowLeavesTime = 0.4f, GlowScale = 0.5f, GlowAlpha = 0.45f;

    [Bound] Dictionary<AdditionalGoalType, Sprite> _prototypeSprites;
    [Bound] Image _goalPrototype, _goalBigImage, _glow;
    [Bound] Node _container;

    /// <summary>One for each collected item, hidden until animated.</summary>
    public List<Image> GoalImages { get; } = [];

    /// <summary>
    /// Each call appends its clones to GoalImages without removing earlier ones; a count of 0 adds
    /// none.
    /// </summary>
    public void Init(AdditionalGoalType reward, int goalsCount)
    {
        var sprite = _prototypeSprites.GetValueOrDefault(reward);
        // A reward without a bound sprite keeps the picture that is already set.
        _goalBigImage.Sprite = sprite ?? _goalBigImage.Sprite;
        _goalBigImage.Alpha = 0;
        for (int i = 0; i < goalsCount; i++)
        {
            var image = _goalPrototype.Node.Clone(_container).Require<Image>();
            image.Sprite = sprite ?? image.Sprite;
            image.Node.ActiveSelf = true;
            // Scale and alpha both start at 0, so an animation has to raise both before the item
            // can be seen.
            image.Node.Scale = Vector2.Zero;
            image.Alpha = 0;
            GoalImages.Add(image);
        }
    }

    public Sequence ShowGlow() => new Sequence().WithTarget(this)
        .Insert(0, _glow.Node.TweenScale(GlowScale, GlowTime).From(Vector2.Zero)).Insert(0, _glow.TweenAlpha(GlowAlpha, GlowTime));

    /// <summary>
    /// Takes 0.4 seconds and starts from the glow's current size and alpha, unlike ShowGlow, which
    /// restarts the size from zero.
    /// </summary>
    public Sequence HideGlow() => new Sequence().WithTarget(this)
        .Insert(0, _glow.Node.TweenScale(0, GlowLeavesTime)).Insert(0, _glow.TweenAlpha(0, GlowLeavesTime));

    public Sequence ShowBigImage() => new Sequence().WithTarget(this).Append(_goalBigImage.TweenAlpha(1, FadeTime));
    public Sequence HideBigImage() => new Sequence().WithTarget(this).Append(_goalBigImage.TweenAlpha(0, FadeTime));

    protected override void PrepareLinks()
    {
        // The base class connects the tap that closes the panel, so this call must stay.
        base.PrepareLinks();
        _glow.Alpha = 0;
    }
}
