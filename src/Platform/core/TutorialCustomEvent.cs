namespace core;

/// <summary>A moment in the game that a step of a tutorial may be waiting for.</summary>
public class TutorialCustomEvent
{
    public string EventName { get; init; } = "";
}

/// <summary>A moment in the game with which a tutorial may begin.</summary>
public sealed class TutorialCustomStartEvent : TutorialCustomEvent;
