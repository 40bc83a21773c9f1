namespace engine.animation;

/// <summary>Something that happens at a moment of an animation.</summary>
/// <param name="Time">Seconds from the beginning.</param>
/// <param name="Name">What it is called; for elements of a view, the method it calls.</param>
/// <param name="Argument">A word that goes with it.</param>
public sealed record AnimationEvent(float Time, string Name, string? Argument = null);

/// <summary>A written animation of the parts of a character or of a view.</summary>
public sealed class AnimationClip
{
    internal AnimationClip(string name, float length, bool loops, PlacedTimeline[] timelines, IReadOnlyList<AnimationEvent> events) =>
        (Name, Length, Loops, Timelines, Events) = (name, length, loops, timelines, events);

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>Begins anew at its end, unless whoever plays it decides otherwise.</summary>
    public bool Loops { get; }

    public IReadOnlyList<AnimationEvent> Events { get; }

    internal PlacedTimeline[] Timelines { get; }
}
