using engine.animation.elements;
using engine.draw;
using engine.scene;

namespace world.buildings;

/// <summary>Marks a group of effects that does not belong to an animated part.</summary>
public sealed class BuildingComponentGroup : Component;

/// <summary>Marks objects that are hidden while a territory is masked.</summary>
public sealed class DisablingMesh : Component;

/// <summary>Plays an additional animation during the construction of the building.</summary>
public sealed class BuildingAnimationComponent : BuildingComponent
{
    ClipPlayer? _animation;

    protected override void OnCreate() => _animation = Node.Get<ClipPlayer>();

    public override void Activate(VFXState state)
    {
        if (state == VFXState.Instantiate) _animation?.Play();
    }
}

/// <summary>Permanently changes the shape of a mask.</summary>
public sealed class BuildingSpriteMaskChanger : BuildingComponent
{
    [Bound] Sprite _maskToSwitchOn;
    [Bound] SpriteMask _spriteMask;

    public override void Activate(VFXState state) => _spriteMask.Sprite = _maskToSwitchOn;
}
