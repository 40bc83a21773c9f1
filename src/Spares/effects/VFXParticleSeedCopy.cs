using engine;
using engine.particles;
using engine.scene;

namespace spares.effects;

/// <summary>Makes two particle systems emit the same random particles, with a different pattern at every activation.</summary>
public sealed class VFXParticleSeedCopy : Component
{
    [Bound] ParticleSystem _copyTo;

    protected override void OnEnable()
    {
        int seed = Engine.Current.Random.Next();
        foreach (var system in new[] { Node.Require<ParticleSystem>(), _copyTo })
        {
            system.Clear();
            system.Seed = seed;
            system.Play();
        }
    }
}
