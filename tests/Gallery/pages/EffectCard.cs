/*
 * Replays the particle systems below its node, on a click and, if an interval is set, again and
 * again.
 */
using System.Collections;
using engine.input;
using engine.particles;
using engine.scene;
using engine.tasks;

namespace gallery.pages;

/// <summary>Shows an effect repeatedly.</summary>
sealed class EffectCard : Component, IPointerClick
{
    /// <summary>Seconds between repetitions; 0 for a continuous effect.</summary>
    [Bound] float _every = 2.5f;

    public void OnPointerClick(PointerEvent pointer) => Play();

    protected override void OnFirstFrame()
    {
        // With 0 no routine runs, but a click still plays the effect.
        if (_every > 0) Run(Repeat());
    }

    IEnumerator Repeat()
    {
        while (true)
        {
            yield return new Pause(_every);
            Play();
        }
    }

    void Play()
    {
        // The loop already reaches the systems below, so each one is started without its own
        // descendants.
        foreach (var system in Node.AllBelow<ParticleSystem>()) system.Play(withBelow: false);
    }
}
