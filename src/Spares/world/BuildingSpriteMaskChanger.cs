/*
 * Gives the mask the bound sprite at each Activate, whatever the state; repeated calls change
 * nothing more.
 */
using engine.draw;
using engine.scene;
using spares.effects;
using world.buildings;

namespace spares.world;

/// <summary>Permanently changes the shape of a mask.</summary>
public sealed class BuildingSpriteMaskChanger : BuildingComponent
{
    [Bound] Sprite _maskToSwitchOn;
    [Bound] SpriteMask _spriteMask;

    public override void Activate(VFXState state) => _spriteMask.Shape.Sprite = _maskToSwitchOn;
}
