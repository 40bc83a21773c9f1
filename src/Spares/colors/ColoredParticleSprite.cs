/*
 * Replaces the particle system's sprites with the one bound for the given colour.
 */
using engine.draw;
using engine.particles;
using engine.scene;
using match3.view;

namespace spares.colors;

/// <summary>Particles with a single picture for each colour.</summary>
public sealed class ColoredParticleSprite : ColoredElementBase
{
    [Bound] ParticleSystem _particleSystem;
    [Bound] Sprite[] _sprites;

    public override void Modify(uint color)
    {
        // Colour 1 takes the first sprite; 0 changes nothing.
        if (color > 0) _particleSystem.Sprites = [_sprites[color - 1]];
    }
}
