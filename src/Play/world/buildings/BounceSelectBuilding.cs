using engine.scene;
using engine.tweens;

namespace world.buildings;

/// <summary>Briefly enlarges a part of a building when the player selects it.</summary>
public sealed class BounceSelectBuilding : Component
{
    [Bound] float _scale = 1.05f;

    public void PlayBounce(float duration)
    {
        var scale = Node.Scale;
        new Sequence().WithTarget(Node)
            .Append(Node.TweenScale(scale * _scale, duration * 0.7f))
            .Append(Node.TweenScale(scale, duration * 0.3f));
    }
}
