namespace engine.animation;

/// <summary>Something that happens at a given time of an animation, such as a sound.</summary>
/// <param name="Time">Seconds from the start of the animation.</param>
/// <param name="Name">The name of the event. For elements of a view, the method to call.</param>
/// <param name="Argument">A word passed along with the event.</param>
public sealed record AnimationEvent(float Time, string Name, string? Argument = null);

/// <summary>A named animation of the parts of a character or a view.</summary>
public sealed class AnimationClip
{
    internal AnimationClip(string name, float length, bool loops, PlacedTimeline[] timelines, IReadOnlyList<AnimationEvent> events) =>
        (Name, Length, Loops, Timelines, Events) = (name, length, loops, timelines, events);

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>Whether it repeats, unless the caller decides otherwise.</summary>
    public bool Loops { get; }

    public IReadOnlyList<AnimationEvent> Events { get; }

    internal PlacedTimeline[] Timelines { get; }
}
