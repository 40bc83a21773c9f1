using views.kit.flares;

namespace ui.hud;

/// <summary>Shines when somebody points at it.</summary>
public interface IHaveFlare
{
    UIFlare Flare { get; }
}
