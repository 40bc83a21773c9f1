namespace engine.animation;

/// <summary>When something plays within an animation: once, or repeatedly throughout.</summary>
readonly record struct Placement(float Start, float Length, bool Repeats = false, float Speed = 1)
{
    /// <summary>Repeats at nearly its own speed, adjusted so that the end of the whole animation meets its beginning.</summary>
    public static Placement Fitting(float start, float length, float whole) =>
        length <= 0 || whole <= 0 ? new(0, whole) : new(start, length, true, Math.Max(1, MathF.Round(whole / length)) * length / whole);

    /// <summary>The local time at the given time of the animation, or null while this does not play.</summary>
    public float? GetTime(float time)
    {
        if (!Repeats) return time >= Start && time <= Start + Length ? time - Start : null;
        float inside = (time * Speed - Start) % Length;
        return inside < 0 ? inside + Length : inside;
    }
}

/// <summary>A timeline and the times at which it plays. Animations can be nested, so there may be several placements.</summary>
readonly record struct PlacedTimeline(Timeline Timeline, Placement[] Placements)
{
    public float? GetTime(float time)
    {
        foreach (var placement in Placements)
        {
            if (placement.GetTime(time) is not { } inner) return null;
            time = inner;
        }
        return time;
    }
}
