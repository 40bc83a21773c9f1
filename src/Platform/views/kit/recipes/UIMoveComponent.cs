using System.Numerics;
using engine.scene;
using engine.tweens;

namespace views.kit.recipes;

/// <summary>How far and how fast an element makes room for a scenario.</summary>
public sealed class UIMoveComponent : Component
{
    [field: Bound] public Vector2 Offset { get; private set; }
    [field: Bound] public Ease Ease { get; private set; } = Ease.OutQuad;
    [field: Bound] public float Duration { get; private set; } = 0.5f;
}
