using views.kit.flares;

namespace hud;

/// <summary>Shines when somebody points at it.</summary>
public interface IHaveFlare
{
    UIFlare Flare { get; }
}
