using System.Collections;
using engine.scene;
using engine.tasks;

namespace gallery.kit;

/// <summary>Shows something every few seconds, with a different variation each time.</summary>
abstract class Repeater : Component
{
    [Bound] float _every = 2, _delay = 0.3f;

    /// <param name="round">Counts from 0.</param>
    protected abstract void Show(int round);

    protected override void OnFirstFrame() => Run(Repeat());

    IEnumerator Repeat()
    {
        yield return new Pause(_delay);
        for (int round = 0; ; round++)
        {
            Show(round);
            yield return new Pause(_every);
        }
    }
}
