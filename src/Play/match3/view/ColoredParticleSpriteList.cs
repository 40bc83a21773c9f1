/*
 * Swaps the whole picture set of a particle system for the one at color - 1; colour 2 takes the
 * second set.
 */
using engine.draw;
using engine.particles;
using engine.scene;

namespace match3.view;

/// <summary>Particles with pictures for each colour.</summary>
public sealed class ColoredParticleSpriteList : ColoredElementBase
{
    [Bound] ParticleSystem _particleSystem;
    [Bound] Sprite[][] _sprites;

    public override void Modify(uint color)
    {
        if (color > 0) _particleSystem.Sprites = _sprites[color - 1];
    }
}
