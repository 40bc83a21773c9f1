/*
 * Passes each frame's elapsed time to the bound parts, which turn their own hands.
 */
using engine;
using engine.scene;

namespace spares.effects;

/// <summary>Turns the hands of a clock.</summary>
public sealed class AnimatedClock : Component
{
    [Bound] List<AnimatedClockPart> _parts;

    protected override void OnUpdate()
    {
        foreach (var part in _parts) part.Turn(Engine.Current.Clock.Delta);
    }
}
