using System.Numerics;
using engine.particles;
using engine.scene;

namespace views.kit.recipes;

/// <summary>An effect of several particle systems, handled as one.</summary>
public sealed class VFXWrapper : Component
{
    public IReadOnlyList<ParticleSystem> ParticleSystems => field ??= Node.AllBelow<ParticleSystem>();

    /// <summary>For how many seconds new particles appear.</summary>
    public float AnimationDuration => ParticleSystems.Select(static system => system.Duration).DefaultIfEmpty().Max();

    public void SetTimeScale(float scale)
    {
        foreach (var system in ParticleSystems) system.TimeScale = scale;
    }

    public void SetScale(float scale) => Node.Scale = new Vector2(scale);
}
