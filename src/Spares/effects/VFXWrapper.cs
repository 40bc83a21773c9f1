using System.Numerics;
using engine.particles;
using engine.scene;

namespace spares.effects;

/// <summary>Combines several particle systems into one effect.</summary>
public sealed class VFXWrapper : Component
{
    public IReadOnlyList<ParticleSystem> ParticleSystems => field ??= Node.AllBelow<ParticleSystem>();

    /// <summary>Seconds during which new particles appear.</summary>
    public float AnimationDuration => ParticleSystems.Select(static system => system.Duration).DefaultIfEmpty().Max();

    public void SetTimeScale(float scale)
    {
        foreach (var system in ParticleSystems) system.TimeScale = scale;
    }

    public void SetScale(float scale) => Node.Scale = new Vector2(scale);
}
