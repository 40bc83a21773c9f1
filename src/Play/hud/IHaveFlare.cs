using views.kit.flares;

namespace hud;

/// <summary>An element that shines when a tutorial points at it.</summary>
public interface IHaveFlare
{
    UIFlare Flare { get; }
}
