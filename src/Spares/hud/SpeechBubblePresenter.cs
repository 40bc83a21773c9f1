using System.Numerics;
using engine.scene;
using views.kit.recipes;

namespace spares.hud;

/// <summary>A speech bubble that stays next to a moving speaker.</summary>
public sealed class SpeechBubblePresenter : Component
{
    /// <summary>Opens the bubble; by default, the animation on its own element.</summary>
    [Bound] TweenAnimation? _animator;

    /// <summary>Distance from the speaker, in units of the world.</summary>
    [Bound] Vector2 _offset;

    /// <summary>The speaker. Without one, the bubble stays where it is.</summary>
    public Node? Bearer { get; set; }

    public void Hide() => (_animator ?? Node.Require<TweenAnimation>()).PlayBackwards();

    protected override void OnLateUpdate()
    {
        if (Bearer is { Exists: true } bearer) Node.Position = bearer.Position + _offset;
    }
}
