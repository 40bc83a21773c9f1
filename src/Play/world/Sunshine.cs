using engine.draw;
using engine.scene;
using engine.tweens;

namespace world;

/// <summary>The sun over a territory. It hides behind clouds during rain or snow.</summary>
public sealed class Sunshine : Component
{
    /// <summary>Seconds in which clouds appear or disappear.</summary>
    const float Change = 2;

    /// <summary>Share of sunlight that passes through clouds.</summary>
    const float Behind = 0.2f;

    /// <summary>Share of the buildings' shadows that clouds take away, and the property of their material for it.</summary>
    const float Shadowless = 0.8f;
    const string ShadowlessProperty = "_Shadowless";

    [Bound] WorldSprite _rays, _disc, _pools, _clouds;
    [Bound] Material _shadows;
    (WorldSprite Light, float Strength)[] _lights = [];

    protected override void OnCreate() => _lights = [.. new[] { _rays, _disc, _pools }.Select(static light => (light, light.Color.A))];

    public void Cloud(bool isCloudy)
    {
        foreach (var (light, strength) in _lights) light.TweenAlpha(isCloudy ? strength * Behind : strength, Change);
        _clouds.TweenAlpha(isCloudy ? 1 : 0, Change);
        To.Value(() => _shadows.GetFloat(ShadowlessProperty), share => _shadows.Set(ShadowlessProperty, share), isCloudy ? Shadowless : 0, Change, Node);
    }

    protected override void OnDestroy() => _shadows.Set(ShadowlessProperty, 0);
}
