/*
 * Advances the registered tweens by scaled or unscaled time. A tween registers in its constructor
 * and leaves when it is killed or nested in a sequence, so paused or kept ones still count and can
 * be found here. The commands that take an id or target go through Each, which picks the matches.
 */
using engine.scene;

namespace engine.tweens;

/// <summary>All tweens that play on their own. They can be found by target or id.</summary>
public sealed class Tweens
{
    readonly CallList<Tween> _playing = new();
    readonly Clock _clock;

    internal Tweens(Clock clock) => _clock = clock;

    public int Count => _playing.Count;

    public void Kill(object idOrTarget, bool complete = false) => Each(idOrTarget, t => t.Kill(complete));
    public void Complete(object idOrTarget, bool withCallbacks = true) => Each(idOrTarget, t => t.Complete(withCallbacks));
    public void Restart(object idOrTarget) => Each(idOrTarget, static t => t.Restart());
    public void Rewind(object idOrTarget, bool withDelay = true) => Each(idOrTarget, t => t.Rewind(withDelay));

    public bool IsPlaying(object idOrTarget)
    {
        bool found = false;
        Each(idOrTarget, t => found |= t.IsPlaying);
        return found;
    }

    /// <summary>Kills all tweens except those for which <paramref name="spare"/> returns true.</summary>
    public void KillAll(Predicate<Tween>? spare = null) => _playing.Each(tween =>
    {
        if (spare?.Invoke(tween) != true) tween.Kill();
    });

    internal void Add(Tween tween) => _playing.Add(tween);
    internal void Remove(Tween tween) => _playing.Remove(tween);

    internal void Step() => _playing.Each(StepOne);

    void StepOne(Tween tween)
    {
        try
        {
            tween.Step(tween.Unscaled ? _clock.UnscaledDelta : _clock.Delta);
        }
        catch
        {
            // A tween whose step throws is removed before the exception goes on, so that it does
            // not throw again at the next step.
            tween.Kill();
            throw;
        }
    }

    void Each(object idOrTarget, Action<Tween> act) => _playing.Each(tween =>
    {
        // Targets match by identity, ids by value: an id of 5 is found with another boxed 5.
        if (tween.Target == idOrTarget || Equals(tween.Id, idOrTarget)) act(tween);
    });
}
