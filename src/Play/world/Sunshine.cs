using engine.draw;
using engine.scene;

namespace world;

/// <summary>The sun over a territory. It hides behind clouds during rain or snow.</summary>
public sealed class Sunshine : Component
{
    /// <summary>Seconds in which clouds appear or disappear.</summary>
    const float Change = 2;

    /// <summary>Share of sunlight that passes through clouds.</summary>
    const float Behind = 0.2f;

    [Bound] WorldSprite _rays, _disc, _pools, _clouds;
    (WorldSprite Light, float Strength)[] _lights = [];

    protected override void OnCreate() => _lights = [.. new[] { _rays, _disc, _pools }.Select(static light => (light, light.Color.A))];

    public void Cloud(bool isCloudy)
    {
        foreach (var (light, strength) in _lights) light.TweenAlpha(isCloudy ? strength * Behind : strength, Change);
        _clouds.TweenAlpha(isCloudy ? 1 : 0, Change);
    }
}
