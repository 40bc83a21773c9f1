using engine;
using engine.particles;
using engine.scene;

namespace spares.effects;

/// <summary>Lets the animation of an effect start and stop particles by the name of their element: <c>event Play sparks at 0.2</c>.</summary>
public sealed class VFXParticleController : Component
{
    /// <summary>Several of them can have the same name.</summary>
    [Bound] ParticleSystem[] _particles;

    Dictionary<string, List<ParticleSystem>> _particleDictionary = [];

    public void Play(string name) => GetParticles(name)?.ForEach(static system => system.Play());
    public void Stop(string name) => GetParticles(name)?.ForEach(static system => system.Stop());

    /// <summary>Logs an unknown name and returns null for it.</summary>
    public List<ParticleSystem>? GetParticles(string name)
    {
        if (!_particleDictionary.TryGetValue(name, out var systems)) Log.Warning($"Particle with name: {name} not found!");
        return systems;
    }

    protected override void OnCreate() =>
        _particleDictionary = _particles.GroupBy(static system => system.Node.Name).ToDictionary(static named => named.Key, static named => named.ToList());
}
