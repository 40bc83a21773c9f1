/*
 * Sets the start colour of a particle system from the gradient at color - 1, so a colour beyond
 * the list throws.
 */
using engine.draw;
using engine.particles;
using engine.scene;

namespace match3.view;

/// <summary>Particles with a tint for each colour.</summary>
public sealed class ColoredParticleGradient : ColoredElementBase
{
    [Bound] ParticleSystem _particleSystem;
    [Bound] Gradient[] _gradients;

    public override void Modify(uint color)
    {
        if (color > 0) _particleSystem.StartColor = _gradients[color - 1];
    }
}
