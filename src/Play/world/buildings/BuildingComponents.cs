using engine.animation.elements;
using engine.draw;
using engine.scene;

namespace world.buildings;

/// <summary>Marks effects that belong together and to no animated part.</summary>
public sealed class BuildingComponentGroup : Component;

/// <summary>Marks what is not shown while a territory is behind a mask.</summary>
public sealed class DisablingMesh : Component;

/// <summary>Plays an animation of elements beside the building's own as it rises.</summary>
public sealed class BuildingAnimationComponent : BuildingComponent
{
    ClipPlayer? _animation;

    protected override void OnCreate() => _animation = Node.Get<ClipPlayer>();

    public override void Activate(VFXState state)
    {
        if (state == VFXState.Instantiate) _animation?.Play();
    }
}

/// <summary>Gives a mask another shape from then on.</summary>
public sealed class BuildingSpriteMaskChanger : BuildingComponent
{
    [Bound] Sprite _maskToSwitchOn;
    [Bound] SpriteMask _spriteMask;

    public override void Activate(VFXState state) => _spriteMask.Sprite = _maskToSwitchOn;
}
