/*
 * Looks up the particles' start colour in a bound array by colour number.
 */
using engine;
using engine.draw;
using engine.particles;
using engine.scene;
using match3.view;

namespace spares.colors;

/// <summary>Particles with a single tint for each colour.</summary>
public sealed class ColoredParticleMainColor : ColoredElementBase
{
    [Bound] ParticleSystem _particleSystem;
    [Bound] Color[] _colors;

    public override void Modify(uint color)
    {
        // Colours count from 1, so 3 takes _colors[2]; 0 keeps the previous tint.
        if (color > 0) _particleSystem.StartColor = Gradient.Of(_colors[color - 1]);
    }
}
