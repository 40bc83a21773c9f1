using engine;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace views;

/// <summary>Darkens the picture behind a level.</summary>
public sealed class BackgroundComponentController : Component
{
    [Bound] WorldSprite _shade;

    /// <param name="light">From 0, black, to 1, the picture as it is.</param>
    public void DimmerTo(float light, float seconds)
    {
        Engine.Current.Tweens.Kill(_shade);
        _shade.TweenAlpha(1 - light, seconds);
    }
}
