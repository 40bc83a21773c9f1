using engine;
using engine.draw;
using engine.particles;
using engine.scene;
using match3.view;

namespace spares.colors;

/// <summary>Particles whose material has a strip of colours for each colour of a piece.</summary>
public sealed class ColoredParticleGradientMap : ColoredElementBase
{
    [Bound] ParticleSystem _particleSystem;

    public override void Modify(uint color) => _particleSystem.StartColor = Gradient.Of(new Color(ColorStrip.ColorIndexToRed(color), 0, 0));
}
