using engine.animation.elements;
using engine.scene;
using world.buildings;

namespace spares.world;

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
